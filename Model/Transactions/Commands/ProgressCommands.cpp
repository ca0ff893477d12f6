#include "Model/Transactions/Commands/ProgressCommands.h"

#include "Base/Types/DebugLogger.h"
#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/CurrencyItems.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

namespace {

using Updates = ProtoList<Protocol::ProtoItemInventoryUpdateInfo>;

void AppendAchievementCount(CommandList& commands, UtcTime requestTime, PlayEventType eventType, int itemKey,
                            int amount) {
    if (amount < 1) return;
    commands.Add<IncreaseAchievementCollectingCountCommand>(requestTime, eventType,
                                                            AccumulatedPropertySubKey(std::to_string(itemKey)), amount);
}

}

IncreaseAccumulatedCountCommand::IncreaseAccumulatedCountCommand(PlayEventType event)
    : AccumulatedCountCommand(AccumulatedPropertyKey(EnumName(event)), 1) {}

void IncreaseAchievementCollectingCountCommand::AppendsCollect(CommandList& commands, const Updates& updates,
                                                               UtcTime requestTime, PlayEventType eventType) {
    for (const auto& update : updates) {
        AppendAchievementCount(commands, requestTime, eventType, update.itemkey(), update.acquireamount());
    }
}

void IncreaseAchievementCollectingCountCommand::AppendsSpend(CommandList& commands, const Updates& updates,
                                                             UtcTime requestTime, PlayEventType eventType) {
    for (const auto& update : updates) {
        AppendAchievementCount(commands, requestTime, eventType, update.itemkey(), update.consumeamount());
    }
}

void IncreaseCollectingFunctionalItemCommand::Appends(CommandList& commands, const Updates& updates) {
    for (const auto& update : updates) {
        commands.Add<IncreaseCollectingFunctionalItemCommand>(FunctionalItemKey(update.itemkey()), GetDelta(update));
    }
}

void IncreaseCollectingSpendFunctionalItemCommand::Appends(CommandList& commands, const Updates& updates) {
    for (const auto& update : updates) {
        commands.Add<IncreaseCollectingSpendFunctionalItemCommand>(FunctionalItemKey(update.itemkey()),
                                                                   update.consumeamount());
    }
}

void IncreaseCollectingSpendCurrencyCommand::TryAppend(CommandList& commands,
                                                       const ProtoList<Protocol::ProtoCurrencyUpdatePair>& updates) {
    for (const auto& update : updates) {
        if (update.updateresult().consumeamount() < 1) continue;
        commands.Add<IncreaseCollectingSpendCurrencyCommand>(ToItemCurrencyType(update.currencytype()),
                                                             static_cast<int>(GetDelta(update.updateresult())));
    }
}

void IncreaseCollectingSpendTimeCurrencyCommand::TryAppend(
    CommandList& commands, const ProtoList<Protocol::ProtoTimeCurrencyUpdateResult>& updates) {
    for (const auto& update : updates) {
        if (update.consumeamount() < 1) continue;
        commands.Add<IncreaseCollectingSpendTimeCurrencyCommand>(
            Protocol::ToTimeCurrencyType(update.timecurrencytype()), static_cast<int>(GetDelta(update)));
    }
}

}
