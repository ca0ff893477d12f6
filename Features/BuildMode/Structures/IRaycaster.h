#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Engine/Entities/Entity.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Where a ray of the world meets the structure, in the structure's own metres.
struct BlockHit {
    Entity Block;
    Vector3 Point;
    Dir3 Face{};
};

struct IRaycaster {
    virtual ~IRaycaster() = default;
    // The nearest first.
    virtual std::vector<BlockHit> RaycastToBlocks(const Ray& ray) const = 0;
    virtual std::optional<Vector3> TryRaycastToGround(const Ray& ray) const = 0;
};

}
