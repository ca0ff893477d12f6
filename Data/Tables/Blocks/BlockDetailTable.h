#pragma once

#include <span>

#include "Base/Records/KeyAndAmount.h"
#include "Data/Tables/Blocks/BlockDetailInfo.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// All kinds of blocks. A miss is logged, and its error row then answers for the key, though it is no row of the table.
class BlockDetailTable : public RowList<BlockDetailInfo> {
public:
    // Throws an ArgumentException when a key comes twice.
    explicit BlockDetailTable(std::vector<BlockDetailInfo> rows);
    static BlockDetailInfo CreateErrorInfo(BlockKey key) { return BlockDetailInfo::CreateErrorInfo(key); }

    using RowList::operator[];
    const BlockDetailInfo& operator[](BlockKey key) const;
    bool Contains(BlockKey key) const { return _byKey.Find(key); }

    // The first block with that model.
    const BlockDetailInfo& GetByArtAsset(std::string_view artAsset) const;
    // Null when there is none.
    const BlockDetailInfo* TryGetByArtAsset(std::string_view artAsset) const { return _byArtAsset.Find(artAsset); }

    BlockPiece CalculateBlockPiecePrice(std::span<const BlockKeyAndAmount> blocks) const;
    const std::vector<BlockDetailInfo>& Expose() const { return Rows(); }

private:
    mutable RowIndex<BlockKey, BlockDetailInfo> _byKey;
    RowIndex<std::string_view, BlockDetailInfo> _byArtAsset;
};

}
