/*
 * Feeds finger and wheel events to the objects below them through one EventPointer per finger id,
 * and keeps the selected object. Enabled systems stand in a shared list whose last entry is
 * current; when another takes that place, the former one cancels its pointers. Handlers may call
 * back into the system, so lists are copied or emptied before they run, and pointers are shared.
 */
#include "Engine/Input/EventSystem.h"

#include <algorithm>

#include "Engine/Input/EventPointer.h"
#include "Engine/Input/InputEvents.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<EventSystem> registeredEventSystem;

// The current one is the last.
std::vector<EventSystem*>& EnabledSystems() {
    static std::vector<EventSystem*> systems;
    return systems;
}

}

EventSystem::EventSystem() = default;
EventSystem::~EventSystem() = default;

void EventSystem::Describe(ComponentRecord<EventSystem>& record) {
    using Self = EventSystem;
    record.Field("pixelDragThreshold", &Self::PixelDragThreshold);
    record.Field("sendsEvents", &Self::SendsEvents);
}

EventSystem* EventSystem::Current() { return EnabledSystems().empty() ? nullptr : EnabledSystems().back(); }

void EventSystem::MakeCurrent() {
    EventSystem* previous = Current();
    // Erasing nothing means that this one is not enabled, so it cannot become current. Past this
    // line the list held this and another, so previous is not null.
    if (previous == this || std::erase(EnabledSystems(), this) == 0) return;
    EnabledSystems().push_back(this);
    previous->CancelAll();
}

void EventSystem::OnEnable() {
    EventSystem* previous = Current();
    EnabledSystems().push_back(this);
    // Cancelled after the push, so handlers that ask for the current system already get the new
    // one.
    if (previous) previous->CancelAll();
}
void EventSystem::OnDisable() {
    std::erase(EnabledSystems(), this);
    CancelAll();
}

void EventSystem::Select(SceneObject* object) {
    if (_selected == object) return;
    const Handle<SceneObject> previous = std::exchange(_selected, object);
    PointerEvents::Send(previous.Get(), &IDeselectHandler::OnDeselect);
    // Unless the other one's handler selected something else.
    if (_selected == object) PointerEvents::Send(_selected.Get(), &ISelectHandler::OnSelect);
}

void EventSystem::BeginFrame() {
    if (!SendsEvents) return CancelAll();
    // Walks a copy, since a handler may end pointers and change the list.
    for (const auto& pointer : std::vector(_pointers)) pointer->BeginFrame();
}

void EventSystem::Take(const FingerEvent& event) {
    if (!SendsEvents) return;
    if (event.Phase == FingerPhase::Cancelled) return CancelPointer(event.Id);
    // Moves and releases create nothing: after CancelPointer the rest of that press finds no
    // pointer and is dropped.
    const bool isNew = event.Phase == FingerPhase::Hovered || event.Phase == FingerPhase::Pressed;
    const std::shared_ptr<EventPointer> pointer = isNew ? FindOrAdd(event) : Find(event.Id);
    if (!pointer) return;
    // Moves first, so that the press or release acts at the event's position.
    pointer->MoveTo(event.Position, PixelDragThreshold);
    // What it met on its way may have ended it.
    if (Find(event.Id) != pointer) return;
    if (event.Phase == FingerPhase::Pressed) pointer->Press(*this);
    if (event.Phase == FingerPhase::Released) Release(*pointer);
}

std::shared_ptr<EventPointer> EventSystem::Find(int id) const {
    const auto found = std::ranges::find(_pointers, id, [](const auto& pointer) { return pointer->Id(); });
    return found == _pointers.end() ? nullptr : *found;
}

std::shared_ptr<EventPointer> EventSystem::FindOrAdd(const FingerEvent& event) {
    if (auto pointer = Find(event.Id)) return pointer;
    return _pointers.emplace_back(std::make_shared<EventPointer>(event.Id, event.Position));
}

void EventSystem::Release(EventPointer& pointer) {
    pointer.Release();
    // The mouse goes on hovering, so its pointer stays. A finger's is taken out before Leave,
    // whose handlers then find it gone.
    if (pointer.Id() == Input::MouseId) return;
    std::erase_if(_pointers, [&](const auto& other) { return other.get() == &pointer; });
    pointer.Leave();
}

bool EventSystem::Scroll(Vector2 position, Vector2 notches) {
    const std::vector<RaycastResult> hits =
        SendsEvents ? Raycaster::RaycastAll(position) : std::vector<RaycastResult>();
    if (hits.empty()) return false;
    PointerEventData data;
    data.Position = position;
    data.ScrollDelta = notches;
    data.CurrentRaycast = hits.front();
    PointerEvents::Send(PointerEvents::FindTarget<IScrollHandler>(hits.front().Target.Get()), &IScrollHandler::OnScroll,
                        data);
    // Whatever was hit uses up the wheel, even if nothing there handles scrolling.
    return true;
}

void EventSystem::CancelPointer(int id) {
    const std::shared_ptr<EventPointer> pointer = Find(id);
    if (!pointer) return;
    std::erase(_pointers, pointer);
    pointer->Cancel();
    pointer->Leave();
}

void EventSystem::CancelAll() {
    // Empties the list first, so a nested call finds nothing left to cancel.
    for (const auto& pointer : std::exchange(_pointers, {})) {
        pointer->Cancel();
        pointer->Leave();
    }
}

}
