#pragma once

#include "Features/BuildMode/Structures/Placement/PlacementFinder.h"

namespace Nimb::Game {

// For a part of the shell: it snaps onto the hard magnets of others, and to the grid on the ground.
class BuildingPlacementFinderSystem : public PlacementFinder {
public:
    using PlacementFinder::PlacementFinder;

    bool TryAttachToBlock(Entity block, Vector3 hit, Dir3 normal) override;
    bool CanAttachToBlock(BlockKey key, Entity block, Vector3 hit, Dir3 normal) override;
    void AttachToGround(const UMeter2& floor) override;
    bool CanAttachToGround(const UMeter2& floor, BlockKey key) override;
    bool TryRotate(int direction) override;

private:
    enum class Magnets { Top, All };

    Entity TryFindHardMagnet(Entity block, Dir3 normal, Magnets magnets) const;
    bool CanPlaceInCoord(const UMeter3& size, const BuildingBlockCoord& cell) const;
    bool IsFreeGround(const UMeter3& size, const BuildingBlockCoord& cell) const;
    FixedRotation RotationAt(const HardMagnetTransformComponent& magnet) const;
    bool CanAttachBuilding(const BuildingBlockCoord& cell, const FixedRotation& rotation) const;
};

}
