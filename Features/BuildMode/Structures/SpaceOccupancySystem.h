#pragma once

#include <span>
#include <vector>

#include "Engine/Entities/ComponentSystem.h"
#include "Engine/Jobs/NativeMultiHashMap.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Knows which space is taken by blocks outside the selected group, as of the last time that somebody asked to find out.
class SpaceOccupancySystem : public ComponentSystem {
public:
    void Recalculate();

    // As they are now.
    std::vector<Entity> GetBlocksAt(const BlockCube& target) const;
    // Free of parts of the shell.
    bool IsPlacable(const BlockCube& cube) const;
    bool IsPlacable(const UMeter3& point) const { return IsPlacable(BlockCube(point, {1, 1, 1})); }
    // Free of everything.
    bool IsVacant(const BlockCube& cube) const;
    bool IsVacant(const UMeter3& point) const { return IsVacant(BlockCube(point, {1, 1, 1})); }
    // Adds the spaces that both have.
    void CollectCollisions(std::span<const BlockCube> bounds, std::vector<BlockCube>& collisions) const;

    std::span<const BlockCube> BuildingBounds() const { return _buildingBounds; }
    std::span<const BlockCube> DecoBounds() const { return _decoBounds; }

protected:
    void OnCreate() override;

private:
    // A grid cell on the ground in one number.
    using Column = std::uint64_t;

    EntityQuery _buildings, _decos;
    std::vector<BlockCube> _buildingBounds, _decoBounds;
    NativeMultiHashMap<Column, BlockCube> _buildingBoundMap;
};

}
