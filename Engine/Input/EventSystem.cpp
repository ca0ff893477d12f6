#include "Engine/Input/EventSystem.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

std::vector<EventSystem*>& Enabled() {
    static std::vector<EventSystem*> systems;
    return systems;
}

}

EventSystem* EventSystem::Current() { return Enabled().empty() ? nullptr : Enabled().back(); }

void EventSystem::OnEnable() { Enabled().push_back(this); }
void EventSystem::OnDisable() { std::erase(Enabled(), this); }

void EventSystem::Select(SceneObject* object) {
    if (_selected == object) return;
    SceneObject* previous = _selected.Get();
    _selected = object;
    PointerEvents::Send(previous, &IDeselectHandler::OnDeselect);
    if (_selected == object) PointerEvents::Send(object, &ISelectHandler::OnSelect);
}

std::vector<RaycastResult> EventSystem::RaycastAll(Vector2 position) const {
    std::vector<RaycastResult> hits;
    for (Raycaster* raycaster : std::vector(Raycaster::All())) raycaster->Raycast(position, hits);
    std::ranges::stable_sort(hits, [](const RaycastResult& a, const RaycastResult& b) {
        return std::pair(a.SortingOrder, a.Depth) > std::pair(b.SortingOrder, b.Depth);
    });
    return hits;
}

}
