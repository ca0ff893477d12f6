/*
 * Sorts an attraction's structure into normal blocks, special blocks and replacements, and keeps
 * count as the replacements are filled. After Reset, Fill moves a counter on from the front of
 * Alternates, FillToOriginal cuts from the back, and TakeUnsentBlocks hands out what Fill has done
 * since the last call. Counts and states are worked out from these lists and counters when asked
 * for.
 */
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"

#include <algorithm>
#include <tuple>

#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

namespace {

IndexedBlockNode AsSpecialBlock(IndexedBlockNode node, BlockKey key) {
    node.BlockNode.BlockKey = key;
    return node;
}

}

void FillSpecialBlockContext::Reset(const StructureModel& structure) {
    _normalBlocks.clear();
    _kinds.Clear();
    _acquireBlockPiece = {};
    for (int i = 0; i < structure.Count(); ++i) {
        const BlockNode& node = structure[i];
        const BlockKey special = _replacements.GetOriginalBlockKey(node.BlockKey);
        if (_replacements.IsReplacementBlock(node.BlockKey)) {
            _kinds[special].Alternates.push_back({i, node});
        } else if (_blocks[special].IsSpecialBlock()) {
            _kinds[special].Special.push_back(node);
            _acquireBlockPiece += _prices[special];
        } else {
            _normalBlocks.push_back(node);
        }
    }
}

int FillSpecialBlockContext::TotalCount() const {
    int count = 0;
    // Filling leaves the total as it is: 2 special blocks and 5 replacements make 7, and after one
    // Fill 3 are filled and 4 missing.
    for (const auto& [key, kind] : _kinds) count += GetMaxCount(key);
    return count;
}

int FillSpecialBlockContext::CurrentFilledCount() const {
    int count = 0;
    for (const auto& [key, kind] : _kinds) count += GetFilledCount(key);
    return count;
}

int FillSpecialBlockContext::GetFilledCount(BlockKey key) const {
    const Kind* kind = _kinds.Find(key);
    return kind ? static_cast<int>(kind->Special.size()) + kind->Filled : 0;
}

int FillSpecialBlockContext::GetFilledByHelpCount(BlockKey key) const {
    const Kind* kind = _kinds.Find(key);
    return kind ? kind->FilledByHelp : 0;
}

int FillSpecialBlockContext::GetRemainAltBlockCount(BlockKey key) const {
    const Kind* kind = _kinds.Find(key);
    return kind ? kind->Remaining() : 0;
}

int FillSpecialBlockContext::GetOwnedCount(BlockKey key) const {
    const Kind* kind = _kinds.Find(key);
    // The inventory still has what is filled but not sent. With 5 in it, 3 filled and 1 of those
    // sent, 3 are left.
    return _inventory[key] - (kind ? kind->Filled - kind->Sent : 0);
}

FillSpecialBlockContext::FilledState FillSpecialBlockContext::GetFilledState(BlockKey key) const {
    // Asked first, so that a kind that lacks nothing is complete even when the player has none
    // left.
    if (GetRemainAltBlockCount(key) < 1) return FilledState::Complete;
    return GetOwnedCount(key) < 1 ? FilledState::NotEnoughBlock : FilledState::Enable;
}

std::vector<BlockKey> FillSpecialBlockContext::GetSortedBlockKeys() const {
    const auto rank = [this](BlockKey key) {
        const FilledState state = GetFilledState(key);
        const bool isComplete = state == FilledState::Complete;
        // Negative, so that 4 owned blocks come before 1. For complete kinds the owned count plays
        // no part, and the key at the end decides ties.
        return std::tuple(state, isComplete ? 0 : -GetOwnedCount(key), GetRemainAltBlockCount(key), _blocks[key].SortBy,
                          key.GetValue());
    };
    std::vector<BlockKey> keys;
    for (const auto& [key, kind] : _kinds) keys.push_back(key);
    std::ranges::sort(keys, {}, rank);
    return keys;
}

std::vector<BlockNode> FillSpecialBlockContext::GetRemainAltBlockNodeList(BlockKey key) const {
    std::vector<BlockNode> nodes;
    if (const Kind* kind = _kinds.Find(key)) {
        for (auto node = kind->Alternates.begin() + kind->Filled; node != kind->Alternates.end(); ++node) {
            nodes.push_back(node->BlockNode);
        }
    }
    return nodes;
}

BlockNode FillSpecialBlockContext::Fill(BlockKey key) {
    Kind& kind = _kinds.At(key);
    _acquireBlockPiece += _prices[key];
    // Filled is both the count and the place of the next replacement, and at() throws when none is
    // left.
    return AsSpecialBlock(kind.Alternates.at(static_cast<std::size_t>(kind.Filled++)), key).BlockNode;
}

std::vector<IndexedBlockNode> FillSpecialBlockContext::FillToOriginal(BlockKey key, int amount) {
    Kind& kind = _kinds.At(key);
    std::vector<IndexedBlockNode> filled;
    // From the back, so that the first Filled places stay as they are. With 5 replacements, 2
    // filled and 2 given, places 3 and 4 go and one is still missing. An amount above the missing
    // ones would cut into those that the player has filled.
    for (auto node = kind.Alternates.end() - amount; node != kind.Alternates.end(); ++node) {
        filled.push_back(AsSpecialBlock(*node, key));
        kind.Special.push_back(filled.back().BlockNode);
        _acquireBlockPiece += _prices[key];
    }
    kind.Alternates.resize(kind.Alternates.size() - static_cast<std::size_t>(amount));
    kind.FilledByHelp += amount;
    return filled;
}

std::vector<IndexedBlockNode> FillSpecialBlockContext::TakeUnsentBlocks() {
    std::vector<IndexedBlockNode> unsent;
    for (auto& [key, kind] : _kinds) {
        // Filled blocks stay in Alternates, so the two counters mark what is new: 1 sent and 3
        // filled give places 1 and 2.
        for (; kind.Sent < kind.Filled; ++kind.Sent) {
            unsent.push_back(AsSpecialBlock(kind.Alternates[static_cast<std::size_t>(kind.Sent)], key));
        }
    }
    return unsent;
}

}
