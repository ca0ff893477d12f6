#include "Engine/Input/Raycaster.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

std::vector<Raycaster*>& Enabled() {
    static std::vector<Raycaster*> raycasters;
    return raycasters;
}

}

void Raycaster::OnEnable() { Enabled().push_back(this); }
void Raycaster::OnDisable() { std::erase(Enabled(), this); }

std::vector<RaycastResult> Raycaster::RaycastAll(Vector2 position) {
    std::vector<RaycastResult> hits;
    for (Raycaster* raycaster : Enabled()) raycaster->Raycast(position, hits);
    std::ranges::stable_sort(hits, [](const RaycastResult& a, const RaycastResult& b) {
        return std::pair(a.SortingOrder, a.Depth) > std::pair(b.SortingOrder, b.Depth);
    });
    return hits;
}

}
