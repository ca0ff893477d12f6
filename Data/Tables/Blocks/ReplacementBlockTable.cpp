/*
 * Leads from the blocks that stand in buildings back to the ones they replace. The constructor
 * indexes each row that has an alternative under that alternative's key, and everything else is a
 * lookup in this index, from one key up to a whole structure.
 */
#include "Data/Tables/Blocks/ReplacementBlockTable.h"

#include <algorithm>

namespace Nimb::Data {

ReplacementBlockTable::ReplacementBlockTable(const BlockDetailTable& blocks) {
    for (const BlockDetailInfo& block : blocks) {
        if (block.AltBlockKey != BlockKey::Zero) _originals.Add(block.AltBlockKey, block);
    }
}

BlockKey ReplacementBlockTable::GetOriginalBlockKey(BlockKey key) const {
    const BlockDetailInfo* original = _originals.Find(key);
    return original ? original->Key : key;
}

BlockNode ReplacementBlockTable::GetOriginalBlockNode(const BlockNode& node) const {
    return {GetOriginalBlockKey(node.BlockKey), node.Placement};
}

StructureModel ReplacementBlockTable::CreateStructureWithOriginalBlocks(const StructureModel& structure) const {
    std::vector<BlockNode> blocks;
    blocks.reserve(structure.Blocks().size());
    // Order and placements stay as they are, and only keys change.
    for (const BlockNode& node : structure) blocks.push_back(GetOriginalBlockNode(node));
    return StructureModel(std::move(blocks));
}

bool ReplacementBlockTable::HasAltBlock(const std::optional<StructureModel>& structure) const {
    // No structure gives false before its blocks are touched.
    return structure && std::ranges::any_of(structure->Blocks(),
                                            [&](const BlockNode& node) { return IsReplacementBlock(node.BlockKey); });
}

}
