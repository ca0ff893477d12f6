/*
 * Measures how far an object is from the eye in two ways: DistanceTo casts rays and so respects
 * what stands between, while WayTo is plain geometry on the bounds.
 */
#include "Features/VillageLife/Near/VillageInteractionSight.h"

#include <algorithm>
#include <limits>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"

namespace Nimb::Game {

namespace {
constexpr float hidden = std::numeric_limits<float>::max();
}

float VillageInteractionSight::DistanceTo(const SceneObject& object, const Colliders& colliders, float reach) const {
    if (colliders.empty()) return Distance(Center, object.GetTransform().Position());
    float nearest = hidden;
    for (const Handle<Collider>& collider : colliders) {
        // If all colliders are gone, the object counts as hidden.
        if (!collider) continue;
        const Ray ray{Center, (collider->WorldBounds().Center - Center).Normalized()};
        const auto hit = Physics::Raycast(ray, reach, {RaycastLayers, Triggers::Ignored, Own});
        // The first hit must be this very collider; another part of the same object in front
        // counts by its own ray.
        if (hit && collider == hit->Collider) nearest = std::min(nearest, hit->Distance);
    }
    return nearest;
}

Vector3 VillageInteractionSight::WayTo(const SceneObject& object, const Colliders& colliders) const {
    if (colliders.empty()) return object.GetTransform().Position() - Center;
    Vector3 nearest = Vector3::One * 1e6f;
    for (const Handle<Collider>& collider : colliders) {
        if (!collider) continue;
        const Bounds bounds = collider->WorldBounds();
        // Clamps the eye into the box: from (0, 1, 0) to a box from (2, 0, -1) to (4, 3, 1) gives
        // (2, 1, 0), so the way is (2, 0, 0).
        const Vector3 way = Min(Max(Center, bounds.Min()), bounds.Max()) - Center;
        if (way.SquaredLength() < nearest.SquaredLength()) nearest = way;
    }
    return nearest;
}

}
