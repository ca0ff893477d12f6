/*
 * Turns play events and the server's item updates into counting commands. The two Appends methods
 * walk the same list of updates and differ only in the amount they read, acquired or consumed.
 * Both hand each update to one helper, which drops empty amounts and adds the command to the
 * caller's list.
 */
#include "Model/Transactions/Commands/ProgressCommands.h"

#include "Base/Types/DebugLogger.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

namespace {

using Updates = ProtoList<Protocol::ProtoItemInventoryUpdateInfo>;

// The item key becomes the sub key as decimal text: item 1203 with amount 5 gives sub key "1203"
// and Amount 5. Equal items are not merged, so two updates of one item add two commands.
void AppendAchievementCount(CommandList& commands, UtcTime requestTime, PlayEventType eventType, int itemKey,
                            int amount) {
    // An update that only consumed has nothing acquired, and the other way round. Without this
    // check it would add a command that counts nothing.
    if (amount < 1) return;
    commands.Add<IncreaseAchievementCollectingCountCommand>(requestTime, eventType,
                                                            AccumulatedPropertySubKey(std::to_string(itemKey)), amount);
}

}

// The counter's key is made from the name of the event, so a change to what EnumName returns
// addresses another counter. SubKey stays empty.
IncreaseAccumulatedCountCommand::IncreaseAccumulatedCountCommand(PlayEventType event)
    : AccumulatedCountCommand(AccumulatedPropertyKey(EnumName(event)), 1) {}

void IncreaseAchievementCollectingCountCommand::AppendsCollect(CommandList& commands, const Updates& updates,
                                                               UtcTime requestTime, PlayEventType eventType) {
    for (const auto& update : updates) {
        AppendAchievementCount(commands, requestTime, eventType, update.itemkey(), update.acquireamount());
    }
}

// An update with acquired 0 and consumed 4 adds a command with Amount 4 here and none in
// AppendsCollect. The amount is positive although the items are gone.
void IncreaseAchievementCollectingCountCommand::AppendsSpend(CommandList& commands, const Updates& updates,
                                                             UtcTime requestTime, PlayEventType eventType) {
    for (const auto& update : updates) {
        AppendAchievementCount(commands, requestTime, eventType, update.itemkey(), update.consumeamount());
    }
}

}
