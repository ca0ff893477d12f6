#pragma once

#include "Features/BuildMode/Structures/Placement/PlacementFinder.h"

namespace Nimb::Game {

// For many parts of a shell that hang together: their lowest layer has to stand on the ground or on other blocks.
class BuildingPackagePlacementFinderSystem : public PlacementFinder {
public:
    using PlacementFinder::PlacementFinder;

    std::optional<BlockKey> LastBlockKey() const override { return {}; }
    FixedAngle DefaultRotation() const override { return {}; }
    void SetDefaultRotation() override {}

    bool TryAttachToBlock(Entity block, Vector3 hit, Dir3 normal) override;
    bool CanAttachToBlock(BlockKey key, Entity block, Vector3 hit, Dir3 normal) override;
    void AttachToGround(const UMeter2& floor) override;
    bool CanAttachToGround(const UMeter2& floor, BlockKey key) override;
    bool TryRotate(int direction) override;

private:
    Entity TryFindTopMagnet(Entity block) const;
    // Of the lowest layer, from the representative.
    std::vector<BuildingBlockCoord> GetMagnetRelativePositions() const;
    bool StandsAt(const BuildingBlockCoord& cell) const;
    std::optional<BuildingBlockCoord> FindOrigin(const BuildingBlockCoord& target, int quarterTurns) const;
    bool TryAttachToCoord(const BuildingBlockCoord& target, int quarterTurns);
};

}
