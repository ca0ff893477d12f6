/*
 * Turns the item and currency updates of an answer into collecting commands, one pass per list,
 * added to the end of the caller's CommandList. Functional items give one command per update,
 * while both currency methods first drop updates that consumed nothing.
 */
#include "Model/Transactions/Commands/CollectingCommands.h"

#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Commands/CurrencyItems.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model {

namespace {
using ItemUpdates = ProtoList<Protocol::ProtoItemInventoryUpdateInfo>;
}

void IncreaseCollectingFunctionalItemCommand::Appends(CommandList& commands, const ItemUpdates& updates) {
    for (const auto& update : updates) {
        // GetDelta gives the change, so the amount can be below 0 when items were used.
        commands.Add<IncreaseCollectingFunctionalItemCommand>(FunctionalItemKey(update.itemkey()), GetDelta(update));
    }
}

void IncreaseCollectingSpendFunctionalItemCommand::Appends(CommandList& commands, const ItemUpdates& updates) {
    for (const auto& update : updates) {
        // Takes the consumed amount and not the delta: 3 used up gives 3.
        commands.Add<IncreaseCollectingSpendFunctionalItemCommand>(FunctionalItemKey(update.itemkey()),
                                                                   update.consumeamount());
    }
}

void IncreaseCollectingSpendCurrencyCommand::TryAppend(CommandList& commands,
                                                       const ProtoList<Protocol::ProtoCurrencyUpdatePair>& updates) {
    for (const auto& update : updates) {
        // Pure gains are no spending and must not count.
        if (update.updateresult().consumeamount() < 1) continue;
        // With 30 consumed and nothing gained, the amount is -30; it has to fit an int.
        commands.Add<IncreaseCollectingSpendCurrencyCommand>(ToItemCurrencyType(update.currencytype()),
                                                             static_cast<int>(GetDelta(update.updateresult())));
    }
}

void IncreaseCollectingSpendTimeCurrencyCommand::TryAppend(
    CommandList& commands, const ProtoList<Protocol::ProtoTimeCurrencyUpdateResult>& updates) {
    for (const auto& update : updates) {
        // Same rule as for currencies: a consumed amount of 0 adds no command, 1 does.
        if (update.consumeamount() < 1) continue;
        commands.Add<IncreaseCollectingSpendTimeCurrencyCommand>(
            Protocol::ToTimeCurrencyType(update.timecurrencytype()), static_cast<int>(GetDelta(update)));
    }
}

}
