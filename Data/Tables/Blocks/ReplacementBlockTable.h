#pragma once

#include <optional>

#include "Base/Records/StructureModel.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"

namespace Nimb::Data {

// Blocks that stand in buildings for special ones, and the special ones themselves.
class ReplacementBlockTable {
public:
    // Throws an ArgumentException when two blocks have the same replacement.
    explicit ReplacementBlockTable(const BlockDetailTable& blocks);

    bool IsReplacementBlock(BlockKey key) const { return _originals.Find(key); }
    // Throws a KeyNotFoundException for all other blocks.
    BlockKey GetOriginalBlockKeyByReplacementBlockKey(BlockKey key) const { return _originals.At(key).Key; }
    // All other blocks are their own originals.
    BlockKey GetOriginalBlockKey(BlockKey key) const;
    BlockNode GetOriginalBlockNode(const BlockNode& node) const;
    StructureModel CreateStructureWithOriginalBlocks(const StructureModel& structure) const;
    // Whether a building with this structure, or without one, holds replacements.
    bool HasAltBlock(const std::optional<StructureModel>& structure) const;

private:
    RowIndex<BlockKey, BlockDetailInfo> _originals;
};

}
