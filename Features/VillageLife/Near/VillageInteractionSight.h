#pragma once

#include <vector>

#include "Engine/Core/Vector.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

// What somebody sees from where he stands. His own collider hides nothing from him.
struct VillageInteractionSight {
    using Colliders = std::vector<Handle<Collider>>;

    Vector3 Center;
    const Collider* Own = nullptr;

    // Along the straight line to any collider of the object, or else to the object itself. The largest float when
    // something stands before all of them.
    float DistanceTo(const SceneObject& object, const Colliders& colliders, float reach) const;
    // To the nearest point of it. Zero from within.
    Vector3 WayTo(const SceneObject& object, const Colliders& colliders) const;
};

}
