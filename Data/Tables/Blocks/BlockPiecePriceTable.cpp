/*
 * Adds up what a structure costs in block pieces, node by node, so a block placed three times
 * counts three times.
 */
#include "Data/Tables/Blocks/BlockPiecePriceTable.h"

namespace Nimb::Data {

BlockPiece BlockPiecePriceTable::operator[](BlockKey key) const {
    const BlockPiece price = _blocks[key].BlockPiecePrice;
    // The price is tested first, so free blocks need no replacement lookup.
    return price > BlockPiece::Zero && _replacements.IsReplacementBlock(key) ? BlockPiece::Zero : price;
}

BlockPiece BlockPiecePriceTable::Sum(const StructureModel& structure) const {
    BlockPiece sum;
    for (const BlockNode& node : structure) sum += (*this)[node.BlockKey];
    return sum;
}

}
