#pragma once

#include "Base/Geometry/BlockCoord.h"
#include "Base/Geometry/BlockCube.h"

namespace Nimb::Base {

// A cell on a face of a block, from the block's smallest corner. The axis across the face holds a mark instead of a
// cell: -1 on the side of the smallest cells, -2 on that of the largest. Sizes are those of the block before any turn.
struct BlockFaceCoord {
    UMeter X;
    UMeter Z;
    UMeter Y;

    constexpr BlockFaceCoord() = default;
    constexpr BlockFaceCoord(UMeter x, UMeter z, UMeter y) : X(x), Z(z), Y(y) {}
    constexpr BlockFaceCoord(int x, int z, int y) : X(x), Z(z), Y(y) {}
    constexpr explicit BlockFaceCoord(const UMeter3& v) : BlockFaceCoord(v.X, v.Z, v.Y) {}
    // On the bottom.
    constexpr explicit BlockFaceCoord(const UMeter2& cell) : BlockFaceCoord(cell.X, cell.Z, UMeter(-1)) {}
    constexpr explicit BlockFaceCoord(Vector3Int v) : BlockFaceCoord(v.x, v.z, v.y) {}
    // Where a point touches the face on that side of a block.
    static BlockFaceCoord FromContact(Vector3 contact, Dir3 dir);

    constexpr explicit operator UMeter3() const { return {X, Z, Y}; }
    constexpr Vector3Int ForceToUnit3() const { return UMeter3(*this).ToUnit(); }
    constexpr explicit operator Vector3Int() const { return ForceToUnit3(); }

    // Exactly one mark, and cells that the face has.
    bool IsValid(const UMeter3& size) const;

    // All below throw an ArgumentException when there is no mark.
    Dir3 GetNormal() const;
    UMeter3 GetMinCoordFromMin(const UMeter3& blockSize) const;
    // The middle of the cell.
    BlockCoord3 GetCoordFromMin(const UMeter3& blockSize) const;
    // The same cell once the block is turned.
    BlockFaceCoord Rotate(const FixedRotation& rotation, const UMeter3& unrotatedSize) const;
    // The cell of the turned block behind the face, and the one before it. Flat blocks have only the first.
    UMeter3 ToInnerCoord(const FixedRotation& rotation, const UMeter3& unrotatedSize, Dir3& dir) const;
    UMeter3 ToOuterCoord(const FixedRotation& rotation, const UMeter3& unrotatedSize, Dir3& dir) const;

    constexpr bool operator==(const BlockFaceCoord&) const = default;
    constexpr int GetHashCode() const { return UMeter3(*this).GetHashCode(); }
    std::string ToString() const { return UMeter3(*this).ToString(); }
};

}
