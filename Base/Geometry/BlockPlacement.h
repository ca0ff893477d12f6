#pragma once

#include <compare>

#include "Base/Geometry/BlockCoord.h"
#include "Base/Geometry/FixedRotation.h"
#include "Base/Geometry/SegmentBlock.h"
#include "Base/Types/BlockKeys.h"

namespace Nimb::Base {

// Where a block lies in its structure: the centre of its own bottom, wherever that has turned. For a part of a
// building's shell it is the bottom of the grid cell that holds it.
struct BlockPlacement {
    BlockCoord3 Pos;
    PackedFixedRotation Rot{};

    constexpr BlockPlacement() = default;
    constexpr BlockPlacement(const BlockCoord3& pos) : Pos(pos), Rot(FixedRotation::UpZero.Pack()) {}
    constexpr BlockPlacement(const BlockCoord3& pos, PackedFixedRotation rot) : Pos(pos), Rot(rot) {}

    void Place(Transform& transform) const;
    Matrix4x4 CreateTRS() const;

    constexpr bool operator==(const BlockPlacement&) const = default;
    constexpr int GetHashCode() const { return CombineHash(Pos.GetHashCode(), static_cast<int>(Rot)); }
    // "[[2, 4, 6], 4]"
    std::string ToString() const;
    static void Describe(Record<BlockPlacement>& record);
};

struct BlockNode {
    Base::BlockKey BlockKey;
    BlockPlacement Placement;

    constexpr BlockNode() = default;
    constexpr BlockNode(Base::BlockKey blockKey, const BlockPlacement& placement)
        : BlockKey(blockKey), Placement(placement) {}
    constexpr explicit BlockNode(const SegmentBlock& block)
        : BlockKey(block.BlockKey),
          Placement({block.PosX, block.PosZ, block.PosY}, static_cast<PackedFixedRotation>(block.Rotation)) {}

    // By the same order as the records of a building.
    static std::strong_ordering Compare(const BlockNode& a, const BlockNode& b);

    constexpr bool operator==(const BlockNode&) const = default;
    constexpr int GetHashCode() const {
        return static_cast<int>(Placement.Rot) ^ BlockKey.GetValue() * 661 ^ Placement.Pos.GetHashCode() * 397;
    }
    std::string ToString() const;
    static void Describe(Record<BlockNode>& record);
};

// A block with its place in the list of its structure, for updates of only some.
struct IndexedBlockNode {
    int Index = 0;
    Base::BlockNode BlockNode;

    constexpr bool operator==(const IndexedBlockNode&) const = default;
    constexpr int GetHashCode() const { return CombineHash(Index, BlockNode.GetHashCode()); }
};

}
