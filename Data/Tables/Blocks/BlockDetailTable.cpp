/*
 * Holds the block catalogue and finds a block by its key or by its model. Guides are completed
 * before the base takes the rows, and both indexes are then built from the rows it holds.
 */
#include "Data/Tables/Blocks/BlockDetailTable.h"

#include <limits>

#include "Base/Types/Hashing.h"

namespace Nimb::Data {

namespace {

// Below zero, where no block has its key.
BlockKey HashToKey(std::string_view artAsset) {
    // Sets the sign bit, so a hash of 5 becomes -2147483643.
    return BlockKey(Djb2::HashInt(artAsset) | std::numeric_limits<int>::min());
}

std::vector<BlockDetailInfo> GuideToMachines(std::vector<BlockDetailInfo> rows) {
    for (BlockDetailInfo& row : rows) row.InitAcquisitionGuide();
    return rows;
}

}

BlockDetailTable::BlockDetailTable(std::vector<BlockDetailInfo> rows)
    : RowList(GuideToMachines(std::move(rows))), _byKey(IndexRows<BlockDetailTable>(Rows(), &BlockDetailInfo::Key)) {
    for (const BlockDetailInfo& row : *this) {
        // Colour variants share a model with their base block, so the first row keeps it and later
        // ones are passed over.
        if (!_byArtAsset.Find(row.ArtAsset)) _byArtAsset.Add(row.ArtAsset, row);
    }
}

const BlockDetailInfo& BlockDetailTable::operator[](BlockKey key) const {
    return FindOrMakeUp<BlockDetailTable>(_byKey, key);
}

const BlockDetailInfo& BlockDetailTable::GetByArtAsset(std::string_view artAsset) const {
    if (const BlockDetailInfo* row = TryGetByArtAsset(artAsset)) return *row;
    const BlockKey key = HashToKey(artAsset);
    DebugLogger("BlockDetailTable")
        .KeyNotFound("아트애셋에 해당하는 데이터가 없습니다. 해쉬값을 블록키로 사용합니다: artAsset=" +
                     std::string(artAsset) + " blockKey=" + key.ToString());
    // The model index never learns of error rows, so a second request for the same model comes
    // here again and must not add its key twice.
    const BlockDetailInfo* before = _byKey.Find(key);
    return before ? *before : _byKey.AddMadeUp(key, CreateErrorInfo(key));
}

BlockPiece BlockDetailTable::CalculateBlockPiecePrice(std::span<const BlockKeyAndAmount> blocks) const {
    BlockPiece price;
    for (const auto& [key, amount] : blocks) price += (*this)[key].BlockPiecePrice * amount;
    return price;
}

const RegisterTable<BlockDetailTable> registeredBlockDetailTable("ItemTable_Block");

}
