/*
 * Splits the blocks of a structure into normal and special ones by looking up each key in the
 * block table. If asked, it then moves replacement blocks over to the special blocks they stand
 * for, using a reverse map built once in the constructor.
 */
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"

namespace Nimb::Game {

using Blocks = StructureBlockTypeAnalyzeService::Blocks;

namespace {

// Goes to the end, with what was there already.
void AddSpecial(Blocks& special, BlockKeyAndAmount added) {
    // With A 2 and B 1 in the list, adding A 3 leaves B 1 and then A 5, so a key is not listed
    // twice.
    const auto found = std::ranges::find(special, added.Key, &BlockKeyAndAmount::Key);
    if (found != special.end()) {
        added.Amount += found->Amount;
        special.erase(found);
    }
    special.push_back(added);
}

}

StructureBlockTypeAnalyzeService::StructureBlockTypeAnalyzeService(const BlockDetailTable& blocks) : _blocks(blocks) {
    for (const BlockDetailInfo& block : blocks) {
        // A zero key means that the block has no replacement, and it must not enter the map.
        if (block.AltBlockKey != BlockKey::Zero) _specialByAlt.Set(block.AltBlockKey, block.Key);
    }
}

Blocks StructureBlockTypeAnalyzeService::GetBlockInfo(const StructureModel& structure,
                                                      const std::function<bool(BlockKey)>& predicate) {
    Blocks blocks = structure.GetBlockKeyAndAmounts();
    // Erasing keeps the order of the blocks that remain.
    std::erase_if(blocks, [&](const BlockKeyAndAmount& block) { return !predicate(block.Key); });
    return blocks;
}

Blocks StructureBlockTypeAnalyzeService::GetSpecialBlockInfo(const StructureModel& structure) const {
    return GetBlockInfo(structure, [this](BlockKey key) { return _blocks[key].IsSpecialBlock(); });
}

Blocks StructureBlockTypeAnalyzeService::GetNormalBlockInfo(const StructureModel& structure) const {
    return GetBlockInfo(structure, [this](BlockKey key) { return !_blocks[key].IsSpecialBlock(); });
}

StructureBlockTypeAnalyzeService::BlockInfos StructureBlockTypeAnalyzeService::GetBlockInfos(
    const StructureModel& structure, AltBlocks altBlocks) const {
    BlockInfos infos{GetNormalBlockInfo(structure), GetSpecialBlockInfo(structure)};
    if (altBlocks == AltBlocks::Stay) return infos;
    // The predicate also moves the amount. It runs once for each block, so nothing is added twice,
    // and returning true takes the replacement out of the normal blocks.
    std::erase_if(infos.Normal, [&](const BlockKeyAndAmount& block) {
        const BlockKey* special = _specialByAlt.Find(block.Key);
        if (special) AddSpecial(infos.Special, {*special, block.Amount});
        return special != nullptr;
    });
    return infos;
}

}
