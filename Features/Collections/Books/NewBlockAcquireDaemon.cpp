/*
 * Turns unlock and inventory commands into marks for new blocks. The constructor subscribes to
 * four commands, each paired with the member of its result that lists the gained blocks. They all
 * end in AcquiredBlocks, which fills the registries and switches on the dots of the collection.
 */
#include "Features/Collections/Books/NewBlockAcquireDaemon.h"

#include <algorithm>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using namespace Model;

NewBlockAcquireDaemon::NewBlockAcquireDaemon(TransactionNotifier& notifier, Data::NewBlockRegistry& newBlocks,
                                             Data::BlockFirstUseRegistry& firstUses,
                                             Data::PreferenceCollection& preference,
                                             const Data::CollectingBookGroupMemberSetTable& members)
    : _newBlocks(newBlocks), _firstUses(firstUses), _preference(preference), _members(members) {
    Listen<UnlockBlockCommand>(notifier, &UnlockBlockCommitResult::NewlyUnlockedBlockKeys);
    Listen<TryUnlockBlockCommand>(notifier, &TryUnlockBlockCommitResult::NewlyAcquiredBlockKeys);
    // Result is named here, while in the two calls above it is deduced from the member pointer.
    Listen<UpdateSpecialBlockInventoryCommand, UpdateSpecialBlockInventoryCommitResult>(
        notifier, &UpdateSpecialBlockInventoryCommitResult::NewlyAcquiredBlockKeys);
    Listen<TryUpdateSpecialBlockCommand, TryUpdateSpecialBlockCommitResult>(
        notifier, &TryUpdateSpecialBlockCommitResult::NewlyAcquiredBlockKeys);
}

template <class Command, class Result>
void NewBlockAcquireDaemon::Listen(TransactionNotifier& notifier, std::vector<BlockKey> Result::* blocks) {
    _subscriptions += notifier.SubscribeResult<Command, Result>([this, blocks](const Result* result) {
        // A null result has no list to read, so it is passed over.
        if (result) AcquiredBlocks(result->*blocks);
    });
}

void NewBlockAcquireDaemon::AcquiredBlocks(const std::vector<BlockKey>& blocks) {
    if (blocks.empty()) return;
    bool isAnyNew = false;
    for (const BlockKey block : blocks) {
        // TryAdd stands on the left so that it runs for each block; on the right, || would skip it
        // after the first new one.
        isAnyNew = _newBlocks.TryAdd(block) || isAnyNew;
        _firstUses.AddToReserve(block);
    }
    _preference.EnableCollectionBookBridgeEncyclopediaNewDot.Set(true);
    _preference.EnableCollectionButtonNewDot.Set(true);
    // This dot needs at least one block that is a member of a book; the two above need none.
    if (std::ranges::any_of(blocks, [this](BlockKey block) { return _members.TryGet(block); })) {
        _preference.EnableCollectionBookBridgeBlockNewDot.Set(true);
    }
    // One flush covers the whole batch, and there is none when no block was added.
    if (isAnyNew) _newBlocks.Flush();
}

}
