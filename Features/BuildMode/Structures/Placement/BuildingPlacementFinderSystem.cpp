/*
 * Snaps the selected group onto a free hard magnet of another block or onto the building grid on
 * the ground, and turns it in quarter steps. The methods that attach or rotate move the whole
 * group through _transforms, while the two public Can methods ask the same question for a block
 * key and move nothing. Both ways share one magnet search and one space test, so a change there
 * alters the answer and the move alike. The space test relies on the snapshot in _space, so that
 * has to be recalculated beforehand.
 */
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"

#include <algorithm>
#include <limits>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

namespace Nimb::Game {

namespace {

// As plain numbers of quarter turns, so that three count more than one.
int GetAngleBetweenDir(Dir3 a, Dir3 b) {
    // A direction that is no side has no angle to compare. The large value loses to a real turn,
    // yet stays below the int maximum that RotationAt starts from.
    if (!IsSide(a) || !IsSide(b)) return std::numeric_limits<std::int16_t>::max();
    // The difference does not wrap round the circle: quarters 0 and 3 are 3 apart, though a single
    // turn joins them.
    return std::abs(GetAngleFromUp(a).RawValue - GetAngleFromUp(b).RawValue);
}

bool HasSideMagnet(const std::vector<HardMagnetElement>& magnets) {
    return std::ranges::any_of(magnets, IsSide, &HardMagnetElement::Direction);
}

}

// The first one that faces the ray decides, even when it is taken.
Entity BuildingPlacementFinderSystem::TryFindHardMagnet(Entity block, Dir3 normal, Magnets wanted) const {
    // Decorations are made without this buffer, so nothing can snap onto them here.
    const auto* magnets = Entities().TryGetComponent<HardMagnetElement>(block);
    if (!magnets) return Entity::Null;
    const auto facing = std::ranges::find_if(*magnets, [&](const HardMagnetElement& magnet) {
        // Direction is how the magnet lies in the unturned shape, WorldDirection how it lies after
        // the block's turn. Only the latter can be compared with the normal of the hit face.
        return (wanted == Magnets::All || magnet.Direction == Dir3::Up) &&
               Entities().GetComponent<HardMagnetTransformComponent>(magnet.Entity).WorldDirection == normal;
    });
    return facing != magnets->end() && IsFree(facing->Entity) ? facing->Entity : Entity::Null;
}

bool BuildingPlacementFinderSystem::CanPlaceInCoord(const UMeter3& size, const BuildingBlockCoord& cell) const {
    return _space.IsPlacable(BlockCube(cell.ToMin(), {UMeter(4), UMeter(4), size.Y}));
}

// Turns the nearest free side to the magnet. On top of another block nothing has to be turned.
FixedRotation BuildingPlacementFinderSystem::RotationAt(const HardMagnetTransformComponent& magnet) const {
    if (!IsSide(magnet.WorldDirection)) return Pose().Rotation;
    // The two sides have to face each other, so a magnet that looks right needs an own side that
    // looks left.
    const Dir3 needed = Invert(magnet.WorldDirection);
    int least = std::numeric_limits<int>::max();
    // Keeps its default value if every side of the group is taken.
    FixedAngle side;
    for (const HardMagnetElement& own : Entities().GetComponent<HardMagnetElement>(Representative())) {
        if (!IsSide(own.Direction) || !IsFree(own.Entity)) continue;
        const Dir3 facing = Entities().GetComponent<HardMagnetTransformComponent>(own.Entity).WorldDirection;
        // Strictly less, so of two sides with equal turns the first in the list wins.
        if (const int turn = GetAngleBetweenDir(facing, needed); turn < least) {
            least = turn;
            // The turn was measured in the world, but the result is a whole rotation counted from
            // the unturned shape, so the unturned direction is kept.
            side = GetAngleFromUp(own.Direction);
        }
    }
    // In quarter turns: an own side at 1 that has to face 3 gives 3 - 1 = 2.
    return {Dir3::Up, GetAngleFromUp(needed) - side};
}

bool BuildingPlacementFinderSystem::TryAttachToBlock(Entity block, Vector3, Dir3 normal) {
    const auto& own = Entities().GetComponent<HardMagnetElement>(Representative());
    // A group without side magnets can only be stacked, so only the upper magnet of the block is
    // offered to it.
    const Entity magnet = TryFindHardMagnet(block, normal, HasSideMagnet(own) ? Magnets::All : Magnets::Top);
    if (magnet == Entity::Null) return false;
    const HardMagnetTransformComponent place = Entities().GetComponent<HardMagnetTransformComponent>(magnet);
    if (!CanPlaceInCoord(Size(), place.Adjacent)) return false;
    _transforms.MoveGroup(BuildingBlockTransform{place.Adjacent, RotationAt(place)});
    return true;
}

bool BuildingPlacementFinderSystem::CanAttachToBlock(BlockKey key, Entity block, Vector3, Dir3 normal) {
    // Reads the shape from the table instead of the selected group, so the answer concerns the key
    // alone.
    const BlockTemplateInfo& shape = _blocks[key].Template;
    const bool hasSides = std::ranges::any_of(shape.HardMagnets, IsSide);
    const Entity magnet = TryFindHardMagnet(block, normal, hasSides ? Magnets::All : Magnets::Top);
    return magnet != Entity::Null &&
           CanPlaceInCoord(shape.Size, Entities().GetComponent<HardMagnetTransformComponent>(magnet).Adjacent);
}

bool BuildingPlacementFinderSystem::IsFreeGround(const UMeter3& size, const BuildingBlockCoord& cell) const {
    // Each part gets a lower magnet when it is made, so one found for this cell means that the
    // cell is already held.
    return _magnets.TryGetHardMagnet(cell, Dir3::Down) == Entity::Null && CanPlaceInCoord(size, cell);
}

void BuildingPlacementFinderSystem::AttachToGround(const UMeter2& floor) {
    const BuildingBlockCoord cell = BuildingBlockCoord::Round(floor.To3());
    // When the cell is not free the group stays where it is, and the caller is not told.
    if (IsFreeGround(Size(), cell)) {
        _transforms.MoveGroup(BuildingBlockTransform{cell, {Dir3::Up, DefaultRotation()}});
    }
}

bool BuildingPlacementFinderSystem::CanAttachToGround(const UMeter2& floor, BlockKey key) {
    return IsFreeGround(_blocks[key].Template.Size, BuildingBlockCoord::Round(floor.To3()));
}

bool BuildingPlacementFinderSystem::CanAttachBuilding(const BuildingBlockCoord& cell,
                                                      const FixedRotation& rotation) const {
    const auto& magnets = Entities().GetComponent<HardMagnetElement>(Representative());
    return std::ranges::any_of(magnets, [&](const HardMagnetElement& magnet) {
        // A block above cannot hold the group, so the upper magnet does not count as support.
        if (magnet.Direction == Dir3::Up) return false;
        const Dir3 direction = Rotate(magnet.Direction, rotation);
        // Looks for a counterpart that faces back: for an own magnet turned to the left, one that
        // faces right in the cell to the left.
        const Entity other = _magnets.TryGetHardMagnet(cell.GetAdjacent(direction, Size()), Invert(direction));
        return other != Entity::Null && IsFree(other);
    });
}

// Above the ground something has to hold the group after the turn.
bool BuildingPlacementFinderSystem::TryRotate(int direction) {
    const BuildingBlockCoord cell = Cell();
    const FixedRotation from = Pose().Rotation;
    // One, two and three quarters from the starting angle; a fourth would be the start again. The
    // first turn that holds is taken.
    for (int turn = 1; turn <= 3; ++turn) {
        const FixedRotation rotation(from.Axis, from.Angle + FixedAngle(turn * direction));
        if (cell.Height != UMeter(0) && !CanAttachBuilding(cell, rotation)) continue;
        _transforms.MoveGroup(BuildingBlockTransform{cell, rotation});
        return true;
    }
    // The group moves only right before success, so there is nothing to put back here.
    return false;
}

}
