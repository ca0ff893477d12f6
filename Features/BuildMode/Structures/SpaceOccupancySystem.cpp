/*
 * Keeps the collision bounds of the blocks outside the selected group and answers what overlaps
 * them. Recalculate takes the snapshot that the tests for placing, vacancy and collisions read, so
 * it has to run again after blocks have moved, come or gone; GetBlocksAt reads the entities
 * instead. Bounds of building parts are also filed by ground cell, so that IsPlacable looks only
 * at the columns a cube touches, while decorations are gone through one by one.
 */
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

#include <algorithm>

#include "Features/BuildMode/Structures/BlockPropertyGetter.h"

namespace Nimb::Game {

namespace {

std::uint64_t ColumnOf(const UBlock2& cell) {
    const Vector2Int place = cell.Untype();
    // The casts to 32 bits keep a negative y from filling the upper half with ones: (1, -1)
    // becomes 0x00000001FFFFFFFF.
    return static_cast<std::uint64_t>(static_cast<std::uint32_t>(place.x)) << 32 | static_cast<std::uint32_t>(place.y);
}

}

void SpaceOccupancySystem::OnCreate() {
    // The cell component tells parts from decorations, so no block is in both queries and
    // GetBlocksAt lists none twice.
    _buildings =
        Query(With<const BuildingBlockTransformComponent, const BlockTransformComponent, const BlockGeometryComponent>()
                  .Without<BlockGroupComponent>());
    _decos = Query(With<const BlockTransformComponent, const BlockGeometryComponent>()
                       .Without<BuildingBlockTransformComponent, BlockGroupComponent>());
}

void SpaceOccupancySystem::Recalculate() {
    _buildingBounds.clear();
    _decoBounds.clear();
    _buildingBoundMap = NativeMultiHashMap<Column, BlockCube>(_buildings.Count());
    _buildings.ForEach([&](const BuildingBlockTransformComponent& cell, const BlockTransformComponent& pose,
                           const BlockGeometryComponent& geometry) {
        const BlockCube& bound = _buildingBounds.emplace_back(CollisionBoundOf(geometry, pose.Value));
        // Each part is filed once, under the column of its own cell, so the room for one entry per
        // part is enough.
        _buildingBoundMap.Add(ColumnOf(cell.WorldPosition.ToGround()), bound);
    });
    _decos.ForEach([&](const BlockTransformComponent& pose, const BlockGeometryComponent& geometry) {
        _decoBounds.push_back(CollisionBoundOf(geometry, pose.Value));
    });
}

std::vector<Entity> SpaceOccupancySystem::GetBlocksAt(const BlockCube& target) const {
    std::vector<Entity> found;
    const auto test = [&](const BlockTransformComponent& pose, const BlockGeometryComponent& geometry, Entity block) {
        if (CollisionBoundOf(geometry, pose.Value).Overlap(target)) found.push_back(block);
    };
    _buildings.ForEach(test);
    _decos.ForEach(test);
    return found;
}

bool SpaceOccupancySystem::IsPlacable(const BlockCube& cube) const {
    // Before the first Recalculate there is no map, and everything counts as free.
    if (!_buildingBoundMap.IsCreated()) return true;
    UBlock2 first, extent;
    UBlock2::MinMax(cube, first, extent);
    const Vector2Int size = extent.Untype();
    // Inclusive, as extent counts the steps beyond the first cell: an extent of 1 by 0 visits two
    // columns.
    for (int x = 0; x <= size.x; ++x) {
        for (int z = 0; z <= size.y; ++z) {
            for (const BlockCube& bound : _buildingBoundMap.Values(ColumnOf(first + UBlock2(x, z)))) {
                // Sharing a column is not enough, since parts may stand above one another.
                if (bound.Overlap(cube)) return false;
            }
        }
    }
    return true;
}

bool SpaceOccupancySystem::IsVacant(const BlockCube& cube) const {
    return IsPlacable(cube) &&
           std::ranges::none_of(_decoBounds, [&](const BlockCube& bound) { return bound.Overlap(cube); });
}

void SpaceOccupancySystem::CollectCollisions(std::span<const BlockCube> bounds,
                                             std::vector<BlockCube>& collisions) const {
    for (const BlockCube& bound : bounds) {
        for (const auto* others : {&_buildingBounds, &_decoBounds}) {
            for (const BlockCube& other : *others) {
                // Boxes that merely touch have no volume in common and are left out. Results are
                // added to what the list already holds, and a space shared with two blocks is
                // entered twice.
                const BlockCube common = bound.Intersect(other);
                if (common.Volumn() > 0) collisions.push_back(common);
            }
        }
    }
}

}
