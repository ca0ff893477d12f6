/*
 * Turns what the server reports as gained and spent into commands that count toward event
 * missions. The currency and time currency parts go through AppendChange, which drops amounts
 * below 1 and converts the wire type to the game's own. The item and block parts add a command for
 * each entry, even for an amount of 0. Entries are taken in the order they come and are not
 * summed, so the same key twice gives two commands. Nothing is kept between calls, as all output
 * goes to the caller's list.
 */
#include "Model/Transactions/Commands/EventCommands.h"

#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Commands/CurrencyItems.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {

using CurrencyUpdates = ProtoList<Protocol::ProtoCurrencyUpdatePair>;
using TimeCurrencyUpdates = ProtoList<Protocol::ProtoTimeCurrencyUpdateResult>;
using ItemUpdates = ProtoList<Protocol::ProtoItemInventoryUpdateInfo>;

// The caller names Command, and the type of the second argument picks between this overload and
// the one for time currency. An entry with 50 acquired and 0 consumed gives a Get command of 50
// and no Spend command.
template <class Command>
void AppendChange(CommandList& commands, Protocol::ProtoCurrencyType type, std::int64_t amount) {
    // The conversion runs after the check, so an unknown currency throws when it has an amount but
    // is passed over when it has none.
    if (amount >= 1) commands.Add<Command>(ToItemCurrencyType(type), static_cast<int>(amount));
}

template <class Command>
void AppendChange(CommandList& commands, Protocol::ProtoTimeCurrencyType type, std::int64_t amount) {
    // This also keeps negative amounts out, as Amount must not go below 0.
    if (amount >= 1) commands.Add<Command>(Protocol::ToTimeCurrencyType(type), static_cast<int>(amount));
}

}

// Reads the gained side alone. The Spend command reads the other side of the same updates, so a
// caller that wants both counts must call both.
void IncreaseEventCollectingGetCurrencyCommand::TryAppend(CommandList& commands, const CurrencyUpdates& updates) {
    for (const auto& update : updates) {
        AppendChange<IncreaseEventCollectingGetCurrencyCommand>(commands, update.currencytype(),
                                                                update.updateresult().acquireamount());
    }
}

void IncreaseEventCollectingSpendCurrencyCommand::TryAppend(CommandList& commands, const CurrencyUpdates& updates) {
    for (const auto& update : updates) {
        AppendChange<IncreaseEventCollectingSpendCurrencyCommand>(commands, update.currencytype(),
                                                                  update.updateresult().consumeamount());
    }
}

void IncreaseEventCollectingGetTimeCurrencyCommand::TryAppend(CommandList& commands,
                                                              const TimeCurrencyUpdates& updates) {
    for (const auto& update : updates) {
        AppendChange<IncreaseEventCollectingGetTimeCurrencyCommand>(commands, update.timecurrencytype(),
                                                                    update.acquireamount());
    }
}

void IncreaseEventCollectingSpendTimeCurrencyCommand::TryAppend(CommandList& commands,
                                                                const TimeCurrencyUpdates& updates) {
    for (const auto& update : updates) {
        AppendChange<IncreaseEventCollectingSpendTimeCurrencyCommand>(commands, update.timecurrencytype(),
                                                                      update.consumeamount());
    }
}

void IncreaseEventCollectingGetFunctionalItemCommand::Appends(CommandList& commands, const ItemUpdates& updates) {
    for (const auto& update : updates) {
        // An entry that was merely spent still gives a Get command here, with the amount it
        // reports as acquired, such as 0.
        commands.Add<IncreaseEventCollectingGetFunctionalItemCommand>(FunctionalItemKey(update.itemkey()),
                                                                      update.acquireamount());
    }
}

void IncreaseEventCollectingSpendFunctionalItemCommand::Appends(CommandList& commands, const ItemUpdates& updates) {
    for (const auto& update : updates) {
        commands.Add<IncreaseEventCollectingSpendFunctionalItemCommand>(FunctionalItemKey(update.itemkey()),
                                                                        update.consumeamount());
    }
}

void IncreaseEventCollectingSpendSpecialBlockCommand::Appends(CommandList& commands, const ItemUpdates& updates) {
    for (const auto& update : updates) {
        // Items and blocks share one message type and nothing here tells them apart, so the caller
        // must pass updates of blocks.
        commands.Add<IncreaseEventCollectingSpendSpecialBlockCommand>(BlockKey(update.itemkey()),
                                                                      update.consumeamount());
    }
}

// A drawn block has a single amount, with no split into gained and spent.
void IncreaseEventCollectingCollectSpecialBlockCommand::Appends(
    CommandList& commands, const ProtoList<Protocol::ProtoGachaPickUpSpecialBlockInfo>& blocks) {
    for (const auto& block : blocks) {
        commands.Add<IncreaseEventCollectingCollectSpecialBlockCommand>(BlockKey(block.blockkey()), block.amount());
    }
}

// Passing the same blocks through both overloads would add two commands for them.
void IncreaseEventCollectingCollectSpecialBlockCommand::Appends(CommandList& commands, const ItemUpdates& updates) {
    for (const auto& update : updates) {
        commands.Add<IncreaseEventCollectingCollectSpecialBlockCommand>(BlockKey(update.itemkey()),
                                                                        update.acquireamount());
    }
}

}
