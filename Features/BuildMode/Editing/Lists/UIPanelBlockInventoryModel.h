/*
 * Keeps the selected category and the blocks marked as new, shared between the list and whatever
 * draws its cells. Each update replaces the marks with those blocks that the registry still gives
 * up as unused.
 */
#pragma once

#include <unordered_set>
#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// What the list of blocks shows now.
class UIPanelBlockInventoryModel : public Object {
public:
    explicit UIPanelBlockInventoryModel(BlockFirstUseRegistry& firstUses) : _blockFirstUseRegistry(firstUses) {}

    BlockCategoryKey SelectedCategoryKey;

    // Blocks are new in the first list that has them.
    void UpdateNewBlockKey(const std::vector<BlockKey>& blocks) {
        // Marks of the previous list are dropped first, so a block seen there is no longer new
        // here.
        _newBlockKeys.clear();
        for (const BlockKey block : blocks) {
            // The call both asks and takes the block out, so the next list with the same block
            // gets false for it.
            if (_blockFirstUseRegistry.TryRemoveToReserve(block)) _newBlockKeys.insert(block);
        }
    }
    void RemoveNewBlockKey(BlockKey block) { _newBlockKeys.erase(block); }
    bool IsNewBlock(BlockKey block) const { return _newBlockKeys.contains(block); }

private:
    BlockFirstUseRegistry& _blockFirstUseRegistry;
    std::unordered_set<BlockKey> _newBlockKeys;
};

}
