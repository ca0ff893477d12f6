/*
 * Gives the placement finders their shared services, short ways to read the selected group, and a
 * memory of the last angle and block key. The representative is looked up anew on each call, so
 * the helpers follow a change of selection but need a group to exist. The memory changes only in
 * SetDefaultRotation and does not depend on the group afterwards.
 */
#pragma once

#include "Engine/Entities/ComponentSystem.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/IPlacementFinder.h"

namespace Nimb::Game {

// What the finders of all kinds of groups have in common. They work while a group is selected.
class PlacementFinder : public ComponentSystem, public IPlacementFinder {
public:
    PlacementFinder(const BlockRichTable& blocks, const IBuildArea& buildArea, BlockTransformSystem& transforms,
                    MagnetOccupancySystem& magnets, SpaceOccupancySystem& space)
        : _blocks(blocks), _buildArea(buildArea), _transforms(transforms), _magnets(magnets), _space(space) {}

    // Empty until SetDefaultRotation has been called.
    std::optional<BlockKey> LastBlockKey() const override { return _lastBlockKey; }
    FixedAngle DefaultRotation() const override { return _defaultRotation; }
    void SetDefaultRotation() override;

protected:
    Entity Representative() const { return Entities().GetSingleton<BlockGroupSingleton>().Representative; }
    // Refers to the component itself, so whoever needs the old pose after moving the group has to
    // copy it first.
    const BlockTransform& Pose() const {
        return Entities().GetComponent<BlockTransformComponent>(Representative()).Value;
    }
    const UMeter3& Size() const { return Entities().GetComponent<BlockGeometryComponent>(Representative()).Size; }
    // Of groups that a part of the shell stands for.
    const BuildingBlockCoord& Cell() const {
        return Entities().GetComponent<BuildingBlockTransformComponent>(Representative()).WorldPosition;
    }
    bool IsFree(Entity hardMagnet) const {
        return Entities().GetComponent<HardMagnetConnectionComponent>(hardMagnet).Attached == Entity::Null;
    }

    // Held by reference, so these have to outlive the finder.
    const BlockRichTable& _blocks;
    const IBuildArea& _buildArea;
    BlockTransformSystem& _transforms;
    MagnetOccupancySystem& _magnets;
    SpaceOccupancySystem& _space;

private:
    std::optional<BlockKey> _lastBlockKey;
    FixedAngle _defaultRotation;
};

}
