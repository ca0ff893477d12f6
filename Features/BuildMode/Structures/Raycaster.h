#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Entities/EntityQuery.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Structures/IRaycaster.h"

namespace Nimb::Game {

// Meets the whole size of blocks, which may be more than what keeps them apart.
class Raycaster : public Object, public IRaycaster {
public:
    using Interfaces = Types<IRaycaster>;

    Raycaster(const IStructureRootProvider& root, EntityManager& entities);

    std::vector<BlockHit> RaycastToBlocks(const Ray& ray) const override;
    std::optional<Vector3> TryRaycastToGround(const Ray& ray) const override;

private:
    Ray ToStructure(const Ray& ray) const;

    const IStructureRootProvider& _root;
    EntityQuery _blocks;
};

}
