#pragma once

#include "Engine/Entities/EntityManager.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// What a block is. All but the two questions need one that exists.
class BlockPropertyGetter : public Object {
public:
    explicit BlockPropertyGetter(EntityManager& entities) : _entities(entities) {}

    const BlockComponent& GetBlockComponent(Entity block) const {
        return _entities.GetComponent<BlockComponent>(block);
    }
    const BlockGeometryComponent& GetBlockGeometry(Entity block) const {
        return _entities.GetComponent<BlockGeometryComponent>(block);
    }
    const BlockTransform& GetBlockTransform(Entity block) const {
        return _entities.GetComponent<BlockTransformComponent>(block).Value;
    }
    bool IsBuildingPart(Entity block) const { return _entities.HasComponent<BuildingBlockTransformComponent>(block); }
    bool IsSelected(Entity block) const { return _entities.HasComponent<BlockGroupComponent>(block); }

private:
    EntityManager& _entities;
};

// For all that turns poses into places that are saved, and back.
BlockGeometry ToGeometry(const BlockGeometryComponent& geometry);
// The box that keeps others off, as the block stands.
BlockCube CollisionBoundOf(const BlockGeometryComponent& geometry, const BlockTransform& pose);

}
