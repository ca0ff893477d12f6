/*
 * Moves a group of shell parts as one, to a place where its layer at the representative's height
 * can stand. Both attach methods and TryRotate end in TryAttachToCoord, which has FindOrigin
 * search for an origin and calls MoveGroup when there is one. StandsAt answers from the magnet
 * maps as they were last recalculated; were the group Included there, its own parts could be in
 * its way.
 */
#include "Features/BuildMode/Structures/Placement/BuildingPackagePlacementFinderSystem.h"

#include <algorithm>

#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"

namespace Nimb::Game {

namespace {

BuildingBlockCoord Turn(const BuildingBlockCoord& cell, const TurnMatrix& turn) {
    return BuildingBlockCoord(turn * cell.ToNative());
}

// All cells of the rectangle around them, the nearest to the representative first.
std::vector<BuildingBlockCoord> OrderedPositions(const std::vector<BuildingBlockCoord>& relative) {
    Vector2Int min, max;
    for (const BuildingBlockCoord& cell : relative) {
        const Vector2Int place = cell.GetXZValue();
        min = {std::min(min.x, place.x), std::min(min.y, place.y)};
        max = {std::max(max.x, place.x), std::max(max.y, place.y)};
    }
    std::vector<BuildingBlockCoord> cells;
    for (int x = min.x; x <= max.x; ++x) {
        for (int z = min.y; z <= max.y; ++z) cells.emplace_back(x, z, 0);
    }
    // The order decides which fit is found first. For offsets (0, 0) and (2, 1) it is (0, 0), (0,
    // 1), (1, 0), (1, 1), (2, 0), (2, 1). Cells without a part are tried too.
    std::ranges::stable_sort(cells, {}, [](const BuildingBlockCoord& cell) {
        const Vector2Int place = cell.GetXZValue();
        return std::abs(place.x) + std::abs(place.y);
    });
    return cells;
}

}

Entity BuildingPackagePlacementFinderSystem::TryFindTopMagnet(Entity block) const {
    const auto* magnets = Entities().TryGetComponent<HardMagnetElement>(block);
    if (!magnets) return Entity::Null;
    // Takes the first magnet that faces up; if that one is not free, the block is refused without
    // a look at others.
    const auto top = std::ranges::find(*magnets, Dir3::Up, &HardMagnetElement::Direction);
    return top != magnets->end() && IsFree(top->Entity) ? top->Entity : Entity::Null;
}

std::vector<BuildingBlockCoord> BuildingPackagePlacementFinderSystem::GetMagnetRelativePositions() const {
    const BuildingBlockCoord origin = Cell();
    std::vector<BuildingBlockCoord> relative;
    Query(With<const BuildingBlockTransformComponent, const BlockGroupComponent>())
        .ForEach([&](const BuildingBlockTransformComponent& cell) {
            const BuildingBlockCoord offset = cell.WorldPosition - origin;
            // Parts above or below this layer are left out, so FindOrigin does not ask whether
            // they stand.
            if (offset.Height == UMeter(0)) relative.push_back(offset);
        });
    return relative;
}

bool BuildingPackagePlacementFinderSystem::StandsAt(const BuildingBlockCoord& cell) const {
    if (cell.Height == UMeter(0)) return _magnets.TryGetHardMagnet(cell, Dir3::Down) == Entity::Null;
    return cell.Height < UMeter(0) || _magnets.TryGetHardMagnet(cell, Dir3::Up) != Entity::Null;
}

std::optional<BuildingBlockCoord> BuildingPackagePlacementFinderSystem::FindOrigin(const BuildingBlockCoord& target,
                                                                                   int quarterTurns) const {
    const std::vector<BuildingBlockCoord> relative = GetMagnetRelativePositions();
    const TurnMatrix turn = FixedRotation::RotateY(quarterTurns);
    for (const BuildingBlockCoord& candidate : OrderedPositions(relative)) {
        // Offsets are of the group as it is now, so they are turned first. With target (5, 5) and
        // candidate (1, 0), unturned, the origin is (4, 5), and that cell comes to lie on the
        // target.
        const BuildingBlockCoord origin = target - Turn(candidate, turn);
        const auto stands = [&](const BuildingBlockCoord& cell) { return StandsAt(origin + Turn(cell, turn)); };
        if (std::ranges::all_of(relative, stands)) return origin;
    }
    return {};
}

bool BuildingPackagePlacementFinderSystem::TryAttachToCoord(const BuildingBlockCoord& target, int quarterTurns) {
    const std::optional<BuildingBlockCoord> origin = FindOrigin(target, quarterTurns);
    if (!origin) return false;
    // The turn is added to the present one, whereas FindOrigin was given the change alone.
    _transforms.MoveGroup(
        BuildingBlockTransform{*origin, {Dir3::Up, Pose().Rotation.Angle + FixedAngle(quarterTurns)}});
    return true;
}

bool BuildingPackagePlacementFinderSystem::TryAttachToBlock(Entity block, Vector3, Dir3 normal) {
    const Entity magnet = normal == Dir3::Up ? TryFindTopMagnet(block) : Entity::Null;
    if (magnet == Entity::Null) return false;
    return TryAttachToCoord(BuildingBlockCoord(Entities().GetComponent<HardMagnetTransformComponent>(magnet).Adjacent),
                            0);
}

bool BuildingPackagePlacementFinderSystem::CanAttachToBlock(BlockKey, Entity block, Vector3, Dir3) {
    // Asks for the free magnet alone; whether the layer can stand is found out in
    // TryAttachToBlock.
    return TryFindTopMagnet(block) != Entity::Null;
}

void BuildingPackagePlacementFinderSystem::AttachToGround(const UMeter2& floor) {
    // The result is dropped: if nothing fits, the group stays where it is.
    TryAttachToCoord(BuildingBlockCoord::Round(floor.To3()), 0);
}

bool BuildingPackagePlacementFinderSystem::CanAttachToGround(const UMeter2& floor, BlockKey) {
    return FindOrigin(BuildingBlockCoord::Round(floor.To3()), 0).has_value();
}

bool BuildingPackagePlacementFinderSystem::TryRotate(int direction) {
    const BuildingBlockCoord cell = Cell();
    // For a direction of -1 these are -1, -2 and -3 quarter turns, and the first that fits is
    // taken. The group may shift as well, since another of its cells can come to lie on this one.
    return TryAttachToCoord(cell, direction) || TryAttachToCoord(cell, 2 * direction) ||
           TryAttachToCoord(cell, 3 * direction);
}

}
