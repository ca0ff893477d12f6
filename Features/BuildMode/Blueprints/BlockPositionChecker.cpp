/*
 * Decides whether a placed block is held by the ground or by the magnets of its neighbours. A
 * building part needs one hold, a decoration needs all of its roots held.
 */
#include "Features/BuildMode/Blueprints/BlockPositionChecker.h"

#include <algorithm>

#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"

namespace Nimb::Game {

bool BlockPositionChecker::Check(const BlockPlacement& placement) const {
    const BlockTransform pose = BlockTransform::FromPlacement(placement, _shape);
    return _shape.IsBuildingPart ? IsPartHeld(pose) : IsDecorationHeld(pose);
}

bool BlockPositionChecker::IsPartHeld(const BlockTransform& pose) const {
    if (pose.PosMin.Y == UMeter(0)) return true;
    const auto holds = [&](Dir3 side) {
        const Dir3 direction = Rotate(side, pose.Rotation);
        // The side is turned with the block first. The neighbour's magnet must face back: a block
        // that looks down needs one that faces up.
        const BuildingBlockCoord beside = BuildingBlockCoord::Round(pose.PosMin).GetAdjacent(direction, _shape.Size);
        return _magnets.TryGetHardMagnet(beside, Invert(direction)) != Entity::Null;
    };
    // Down is tried even if the shape lists no magnet there.
    return holds(Dir3::Down) || std::ranges::any_of(_shape.HardMagnets, holds);
}

bool BlockPositionChecker::IsDecorationHeld(const BlockTransform& pose) const {
    // A shape without root points counts as held.
    return std::ranges::all_of(_shape.RootPoints, [&](const BlockFaceCoord& root) {
        Dir3 direction{};
        // Also fills in direction, which the next lines need.
        const UMeter3 cell = pose.PosMin + root.ToInnerCoord(pose.Rotation, _shape.Size, direction);
        const bool isOnGround = direction == Dir3::Down && pose.PosMin.Y == UMeter(0);
        return isOnGround || _magnets.TryGetSoftMagnet(cell, Invert(direction)) != Entity::Null;
    });
}

}
