#pragma once

#include "Base/Geometry/BlockCoord.h"
#include "Base/Geometry/BlockPlacement.h"

namespace Nimb::Base {

// The box of a kind of block before any turn.
struct BlockGeometry {
    UMeter3 Size;
    // Only for parts of a building's shell: where the box lies in the grid cell of four metres.
    UMeter3 Offset;
    bool IsBuildingPart = false;
};

// A block by the smallest corner of its turned box, which is what draws, moves, collides and snaps.
struct BlockTransform {
    UMeter3 PosMin;
    FixedRotation Rotation;

    constexpr BlockTransform() = default;
    constexpr BlockTransform(const UMeter3& posMin, const FixedRotation& rotation)
        : PosMin(posMin), Rotation(rotation) {}
    static BlockTransform FromPlacement(const BlockPlacement& placement, const BlockGeometry& geometry);

    BlockPlacement ToPlacement(const BlockGeometry& geometry) const;
    // The point that a placement names, in metres.
    Vector3 GetTranslationInUnit(const BlockGeometry& geometry) const;
    Quaternion GetRotationInQuaternion() const { return Rotation.ToRotation(); }
    void GetPositionAndRotation(const BlockGeometry& geometry, Vector3& position, Quaternion& rotation) const;
    void Place(Transform& transform, const BlockGeometry& geometry) const;
    // The cell in the middle of the block's own bottom layer, and where that bottom now faces.
    UMeter3 CalculatePivot(const UMeter3& size, Dir3& direction) const;

    constexpr bool operator==(const BlockTransform&) const = default;
    constexpr int GetHashCode() const { return Rotation.GetHashCode() ^ PosMin.GetHashCode() * 397; }
    std::string ToString() const { return "(" + PosMin.ToString() + ", " + Rotation.ToString() + ")"; }
};

// A part of a building's shell.
struct BuildingBlockTransform {
    BuildingBlockCoord Position;
    FixedRotation Rotation;

    constexpr bool operator==(const BuildingBlockTransform&) const = default;
    std::string ToString() const { return Position.ToString() + " (" + Rotation.ToString() + ")"; }
};

}
