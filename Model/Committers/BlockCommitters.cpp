/*
 * Commits changes to the special and mannequin block inventories and to the record of unlocked
 * blocks that all three committers share. Keys enter that record through one helper, which also
 * notes those that were locked until then. Handlers that unlock return these keys in their commit
 * result, so that new blocks can be told from known ones. Changes to special blocks also raise an
 * event, after the inventory has been written.
 */
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"

namespace Nimb::Model {

namespace {

// Adds those that were locked to the list.
void UnlockNew(BlockUnlockInfoRecord& unlockedBlocks, BlockKey key, std::vector<BlockKey>& newlyUnlocked) {
    // Because of this early return, a key that comes twice in one command is reported only once:
    // the first pass has already unlocked it.
    if (unlockedBlocks.IsUnlocked(key)) return;
    unlockedBlocks.Unlock(key);
    newlyUnlocked.push_back(key);
}

// A block that the player owns can be used from then on.
template <class Result>
Result UpdateOwnedBlocks(const ItemList<BlockKey>& items, InventoryBase<BlockKey>& inventory,
                         BlockUnlockInfoRecord& unlockedBlocks) {
    // Result is a template parameter so that each inventory command can return its own result
    // type. The type only needs a NewlyAcquiredBlockKeys list.
    Result result;
    for (const auto& [key, amount] : items) {
        // The amounts are new totals, not differences: with 5 owned, an item of 3 leaves 3.
        inventory.Set(key, amount);
        // An amount of zero is stored but unlocks nothing. It does not lock the block again
        // either, so a block that has been used up stays unlocked.
        if (amount >= 1) UnlockNew(unlockedBlocks, key, result.NewlyAcquiredBlockKeys);
    }
    return result;
}

class SpecialBlockCommandCommitter : public Object, public ICommandCommitter {
public:
    SpecialBlockCommandCommitter(SpecialBlockInventory& inventory, BlockUnlockInfoRecord& unlockedBlocks,
                                 const BlockDetailTable& blocks, GameEventBus& eventBus)
        : _inventory(inventory), _unlockedBlocks(unlockedBlocks), _blocks(blocks), _eventBus(eventBus) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    TryUpdateSpecialBlockCommitResult AddSpecialBlocks(const ItemList<BlockKey>& blocks);

    SpecialBlockInventory& _inventory;
    BlockUnlockInfoRecord& _unlockedBlocks;
    const BlockDetailTable& _blocks;
    GameEventBus& _eventBus;
};

class MannequinBlockCommandCommitter : public Object, public ICommandCommitter {
public:
    MannequinBlockCommandCommitter(MannequinBlockInventory& inventory, PipoMannequinRecordSet& mannequins,
                                   BlockUnlockInfoRecord& unlockedBlocks)
        : _inventory(inventory), _mannequins(mannequins), _unlockedBlocks(unlockedBlocks) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    MannequinBlockInventory& _inventory;
    PipoMannequinRecordSet& _mannequins;
    BlockUnlockInfoRecord& _unlockedBlocks;
};

class BlockUnlockCommandCommitter : public Object, public ICommandCommitter {
public:
    BlockUnlockCommandCommitter(BlockUnlockInfoRecord& unlockedBlocks, const BlockDetailTable& blocks)
        : _unlockedBlocks(unlockedBlocks), _blocks(blocks) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    BlockUnlockInfoRecord& _unlockedBlocks;
    const BlockDetailTable& _blocks;
};

const RegisterCommitter<SpecialBlockCommandCommitter> registeredSpecialBlockCommitter;
const RegisterCommitter<MannequinBlockCommandCommitter> registeredMannequinBlockCommitter;
const RegisterCommitter<BlockUnlockCommandCommitter> registeredBlockUnlockCommitter;

}

std::vector<CommitMethod> SpecialBlockCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const UpdateSpecialBlockItemAmountCommand& command) {
            // Changes the amount alone. Unlike the inventory update below, this does not unlock
            // the block.
            _inventory.Set(command.Key, command.Amount);
            // Raised after the write, so that listeners who read the inventory find the new
            // amount.
            _eventBus.OnSpecialBlockAmountUpdate.Invoke();
        }),
        BuildCommitMethod([this](const UpdateSpecialBlockInventoryCommand& command) {
            // The result is kept in a local variable so that the event can still be raised before
            // it is returned.
            auto result =
                UpdateOwnedBlocks<UpdateSpecialBlockInventoryCommitResult>(command.Items, _inventory, _unlockedBlocks);
            _eventBus.OnSpecialBlockAmountUpdate.Invoke();
            return result;
        }),
        BuildCommitMethod([this](const ReplaceSpecialBlockInventoryCommand& command) {
            // Replaces the contents without touching the unlock record.
            _inventory.DebugReplace(command.Items);
            _eventBus.OnSpecialBlockAmountUpdate.Invoke();
        }),
        BuildCommitMethod([this](const TryUpdateSpecialBlockCommand& command) {
            auto result = AddSpecialBlocks(command.BlockKeyAndAmount);
            // Raised even if every entry was skipped and the inventory is unchanged.
            _eventBus.OnSpecialBlockAmountUpdate.Invoke();
            return result;
        }),
    };
}

// Adds to the inventory, where UpdateOwnedBlocks overwrites it, and reports both what was added
// and what became unlocked.
TryUpdateSpecialBlockCommitResult SpecialBlockCommandCommitter::AddSpecialBlocks(const ItemList<BlockKey>& blocks) {
    TryUpdateSpecialBlockCommitResult result;
    for (const BlockKeyAndAmount& block : blocks) {
        // Ordinary blocks are passed over here, while TryUnlockBlockCommand passes over the
        // special ones. A mixed list can thus go to both, and each entry is handled by exactly one
        // of them.
        if (!_blocks[block.Key].IsSpecialBlock()) continue;
        // The amount is a difference here: with 5 owned, an entry of 3 leaves 8. The inventory is
        // read again for each entry, so a key listed twice adds up.
        _inventory.Set(block.Key, _inventory[block.Key] + block.Amount);
        // Tests the amount being added, not the total that results.
        if (block.Amount >= 1) UnlockNew(_unlockedBlocks, block.Key, result.NewlyAcquiredBlockKeys);
        // Holds the added amount rather than the new total, and includes blocks that were unlocked
        // long before.
        result.AddedBlockKeyAndAmounts.push_back(block);
    }
    return result;
}

std::vector<CommitMethod> MannequinBlockCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const UpdateMannequinBlockItemAmountCommand& command) {
            // Changes to mannequin blocks raise no event, in contrast to special blocks.
            _inventory.Set(command.Key, command.Amount);
        }),
        BuildCommitMethod([this](const UpdateMannequinBlockInventoryCommand& command) {
            return UpdateOwnedBlocks<UpdateMannequinBlockInventoryCommitResult>(command.Items, _inventory,
                                                                                _unlockedBlocks);
        }),
        BuildCommitMethod(
            [this](const ReplaceMannequinBlockInventoryCommand& command) { _inventory.DebugReplace(command.Items); }),
        BuildCommitMethod([this](const UpdateAttractionMannequinsCommand& command) {
            _mannequins.Update(command.SegmentGuid, command.MannequinStates);
        }),
        BuildCommitMethod([this](const RemovePiposFromMannequinCommand& command) {
            // The removal itself happens in this call, and what it returns becomes the commit
            // result.
            return RemovePiposFromMannequinCommitResult(_mannequins.RemoveAllPipo(command.PerkKeys));
        }),
    };
}

std::vector<CommitMethod> BlockUnlockCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod([this](const UnlockBlockCommand& command) {
            UnlockBlockCommitResult result;
            for (const BlockKey key : command.UnlockedBlockKeys) {
                // Keys that are unlocked already are left out of the result, so an empty list
                // means that the command changed nothing.
                UnlockNew(_unlockedBlocks, key, result.NewlyUnlockedBlockKeys);
            }
            return result;
        }),
        BuildCommitMethod([this](const TryUnlockBlockCommand& command) {
            TryUnlockBlockCommitResult result;
            for (const auto& [key, amount] : command.BlockKeyAndAmount) {
                // Special blocks are left to TryUpdateSpecialBlockCommand, which adds them to the
                // inventory as well.
                if (_blocks[key].IsSpecialBlock()) continue;
                // Takes every ordinary key, even one unlocked before, while the second list takes
                // only those that were locked. For keys 1 and 2 with 1 already unlocked, this list
                // gets both and the second gets only 2. The amount plays no part in either.
                result.UnlockedBlockKeys.push_back(key);
                UnlockNew(_unlockedBlocks, key, result.NewlyAcquiredBlockKeys);
            }
            return result;
        }),
        BuildCommitMethod([this](const ResetAllBlockUnlockInfoCommand&) { _unlockedBlocks.Clear(); }),
    };
}

}
