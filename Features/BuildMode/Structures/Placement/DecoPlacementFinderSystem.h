#pragma once

#include "Features/BuildMode/Structures/Placement/PlacementFinder.h"

namespace Nimb::Game {

// For a decoration, and what rests on it: all its root points need something to rest on.
class DecoPlacementFinderSystem : public PlacementFinder {
public:
    using PlacementFinder::PlacementFinder;

    bool TryAttachToBlock(Entity block, Vector3 hit, Dir3 normal) override;
    bool CanAttachToBlock(BlockKey key, Entity block, Vector3 hit, Dir3 normal) override;
    void AttachToGround(const UMeter2& floor) override;
    bool CanAttachToGround(const UMeter2& floor, BlockKey key) override;
    bool TryRotate(int direction) override;

private:
    struct Deco {
        std::vector<BlockFaceCoord> RootPoints;
        UMeter3 Size;
    };

    Deco Held() const;
    Deco Describe(BlockKey key) const;
    Entity TryFindSoftMagnet(Entity block, Vector3 hit, Dir3 normal) const;
    bool ValidatePlacement(const Deco& deco, const BlockTransform& pose) const;
    // Tries to put each cell of the lowest layer there.
    std::optional<BlockTransform> FindPose(const Deco& deco, const FixedRotation& rotation, const UMeter3& place) const;
    std::optional<BlockTransform> AttachToMagnet(const Deco& deco, FixedAngle angle, Entity magnet) const;
    std::optional<BlockTransform> FindPoseAt(const Deco& deco, Entity block, Vector3 hit, Dir3 normal) const;
    std::optional<BlockTransform> FindPoseBesideMagnets(const Deco& deco, FixedAngle angle) const;
};

// For decorations that hang together. They stand, but never hang on walls.
class DecoPackagePlacementFinderSystem : public DecoPlacementFinderSystem {
public:
    using DecoPlacementFinderSystem::DecoPlacementFinderSystem;

    std::optional<BlockKey> LastBlockKey() const override { return {}; }
    bool TryAttachToBlock(Entity block, Vector3 hit, Dir3 normal) override {
        return normal == Dir3::Up && DecoPlacementFinderSystem::TryAttachToBlock(block, hit, normal);
    }
    bool CanAttachToBlock(BlockKey key, Entity block, Vector3 hit, Dir3 normal) override {
        return normal == Dir3::Up && DecoPlacementFinderSystem::CanAttachToBlock(key, block, hit, normal);
    }
};

}
