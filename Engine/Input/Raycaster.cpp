/*
 * Collects what the enabled raycasters find under a position and sorts it front to back.
 * Raycasters join a shared list in OnEnable and must leave it in OnDisable, since it holds plain
 * pointers that RaycastAll calls through.
 */
#include "Engine/Input/Raycaster.h"

#include <algorithm>

namespace Nimb::Engine {

namespace {

std::vector<Raycaster*>& EnabledRaycasters() {
    static std::vector<Raycaster*> raycasters;
    return raycasters;
}

std::vector<const Transform*> PathTo(const SceneObject& object) {
    std::vector<const Transform*> path;
    for (const Transform* at = &object.GetTransform(); at; at = at->Parent()) path.push_back(at);
    std::ranges::reverse(path);
    return path;
}

// Compares the paths from the root where they part. For root/a/x and root/b that is a against b:
// if a is the earlier sibling, x stands behind b, however deep x lies. An object does not stand
// behind itself, as the sort requires.
bool StandsBehind(const SceneObject& object, const SceneObject& other) {
    const auto path = PathTo(object), otherPath = PathTo(other);
    const auto [fork, otherFork] = std::ranges::mismatch(path, otherPath);
    // What lies on top of its own parents is in front of them.
    if (fork == path.end() || otherFork == otherPath.end()) return fork == path.end() && otherFork != otherPath.end();
    return (*fork)->SiblingIndex() < (*otherFork)->SiblingIndex();
}

bool IsInFront(const RaycastResult& hit, const RaycastResult& other) {
    if (hit.SortingOrder != other.SortingOrder) return hit.SortingOrder > other.SortingOrder;
    if (hit.Depth != other.Depth) return hit.Depth > other.Depth;
    // Swapped on purpose: the hit is in front when the other stands behind it. Both targets must
    // still exist.
    return StandsBehind(*other.Target, *hit.Target);
}

}

void Raycaster::OnEnable() { EnabledRaycasters().push_back(this); }
void Raycaster::OnDisable() { std::erase(EnabledRaycasters(), this); }

std::vector<RaycastResult> Raycaster::RaycastAll(Vector2 position) {
    std::vector<RaycastResult> hits;
    for (Raycaster* raycaster : EnabledRaycasters()) raycaster->Raycast(position, hits);
    // Stable, so hits that compare equal keep the order in which they were found.
    std::ranges::stable_sort(hits, IsInFront);
    return hits;
}

}
