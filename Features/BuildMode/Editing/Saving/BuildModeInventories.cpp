/*
 * Keeps a running difference between the stock that the player owns and what he has placed since
 * the structure was loaded. Adding a block lowers the change of its key, removing one raises it,
 * and the count is the owned amount plus that change. The listeners are off while a structure
 * loads, so its own blocks are not charged.
 */
#include "Features/BuildMode/Editing/Saving/BuildModeInventories.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

CountedBlockInventory::CountedBlockInventory(BuildModeModel& model, const BuildModeFlagCollection& flags,
                                             const BlockRichTable& blocks, const Owned& owned)
    : _model(model), _flags(flags), _blocks(blocks), _owned(owned) {
    // The old listeners go before the load, or the blocks that it brings and takes would be booked
    // as edits.
    _subscriptions += model.BeforeLoadStructure.Subscribe([this] {
        _structure.Dispose();
        Clear();
    });
    _subscriptions += model.AfterLoadStructure.Subscribe([this] { Listen(); });
}

void CountedBlockInventory::Listen() {
    StructureManagerSystem& blocks = _model.Manager();
    // With 2 lamps owned, placing one gives a change of -1 and a count of 1; removing it brings
    // them back to 0 and 2.
    _structure += blocks.AfterAdd.Subscribe([this](const auto& block, Entity) { Add(block.Key, -1); });
    _structure += blocks.BeforeRemove.Subscribe([this](const auto& block, Entity) { Add(block.Key, 1); });
    // Many blocks may come or go at once.
    _structure += blocks.AfterBlockCountChanged.Subscribe([this] {
        // The flag is read and reset in one step: a batch with several counted blocks gives one
        // event, a batch without any gives none.
        if (std::exchange(_isChanged, false)) OnChangeInventory();
    });
}

void CountedBlockInventory::Add(BlockKey key, int amount) {
    if (_flags.PauseCountingBlocks || !IsCounted(_blocks[key].Detail)) return;
    _changes[key] += amount;
    _isChanged = true;
}

// Raises no event and does not look at the pause flag, unlike Add.
void CountedBlockInventory::Put(const Dictionary<BlockKey, int>& blocks) {
    for (const auto& [key, amount] : blocks) {
        if (IsCounted(_blocks[key].Detail)) _changes[key] += amount;
    }
}

// Nothing clamps the sum, so it falls below zero when more is placed than owned.
int CountedBlockInventory::Count(BlockKey key) const {
    const int* change = _changes.Find(key);
    return _owned[key] + (change ? *change : 0);
}

BuildModeActivityInventory::BuildModeActivityInventory(BuildModeModel& model, const BuildModeFlagCollection& flags,
                                                       const BlockRichTable& blocks,
                                                       const SpecialBlockInventory& inventory,
                                                       TransactionNotifier& notifier)
    : CountedBlockInventory(model, flags, blocks, inventory) {
    // The owned amount can change while he builds. That touches no entry in the changes, so the
    // event is raised directly.
    const auto notify = [this] { OnChangeInventory(); };
    _subscriptions += notifier.Subscribe<UpdateSpecialBlockInventoryCommand>(notify);
    _subscriptions += notifier.Subscribe<TryUpdateSpecialBlockCommand>(notify);
}

bool BuildModeActivityInventory::IsCounted(const Data::BlockDetailInfo& block) const { return block.IsSpecialBlock(); }

}
