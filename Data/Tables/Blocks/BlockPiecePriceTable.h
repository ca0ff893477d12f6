#pragma once

#include "Data/Tables/Blocks/ReplacementBlockTable.h"

namespace Nimb::Data {

// What blocks cost in buildings.
class BlockPiecePriceTable {
public:
    BlockPiecePriceTable(const BlockDetailTable& blocks, const ReplacementBlockTable& replacements)
        : _blocks(blocks), _replacements(replacements) {}

    // Nothing for replacements, since the player paid for the special block.
    BlockPiece operator[](BlockKey key) const;
    BlockPiece Sum(const StructureModel& structure) const;

private:
    const BlockDetailTable& _blocks;
    const ReplacementBlockTable& _replacements;
};

}
