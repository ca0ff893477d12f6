/*
 * Turns the various wallet and inventory commands of transactions into one kind of notice, an item
 * and its amount. The constructor subscribes to every command type it handles, and each handler
 * ends in Notify, which calls those who follow that item. Amounts are passed on as the command
 * gives them, with no comparison to an earlier one.
 */
#include "Game/Rules/Items/ItemAmountChangeNotifier.h"

#include "Base/Records/ItemCurrencies.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

template <class Amount>
std::int64_t ToNumber(const Amount& amount) {
    // Chosen at compile time: an amount type that offers a total gives that, and any other its
    // plain value.
    if constexpr (requires { amount.GetTotalValue(); }) {
        return amount.GetTotalValue();
    } else {
        return amount.GetValue();
    }
}

}

// For commands that each stand for one currency and do not name it, so the constructor supplies
// it.
template <class Command>
void ItemAmountChangeNotifier::Follow(TransactionNotifier& notifier, ItemCurrencyType currency) {
    _subscriptions += notifier.Subscribe<Command>(
        [this, currency](const Command& command) { Notify(currency, ToNumber(command.FinalAmount)); });
}

template <class Command, class Read>
void ItemAmountChangeNotifier::FollowAll(TransactionNotifier& notifier, Read read) {
    // The reader is captured by value, since the handler runs long after the constructor has
    // returned.
    _subscriptions += notifier.Subscribe<Command>([this, read](const Command& command) {
        for (const auto& [item, amount] : read(command)) Notify(item, amount);
    });
}

ItemAmountChangeNotifier::ItemAmountChangeNotifier(TransactionNotifier& notifier) {
    using enum ItemCurrencyType;
    Follow<UpdateGreenEssenceCommand>(notifier, GreenEssence);
    Follow<UpdateCrystalCommand>(notifier, Crystal);
    Follow<UpdateBlockPieceCommand>(notifier, BlockPiece);
    Follow<UpdateTourTokenCommand>(notifier, TourToken);
    Follow<UpdateCreatorCreditCommand>(notifier, CreatorCredit);
    Follow<UpdateBlockMileageCommand>(notifier, BlockMileage);
    Follow<UpdateCostumeMileageCommand>(notifier, CostumeMileage);
    _subscriptions += notifier.Subscribe<UpdateTimeCurrencyCommand>(
        [this](const UpdateTimeCurrencyCommand& command) { Notify(command.Type, command.FinalAmount); });
    _subscriptions += notifier.Subscribe<UpdateSeasonCurrencyCommand>(
        [this](const UpdateSeasonCurrencyCommand& command) { Notify(command.Key, command.FinalAmount); });
    _subscriptions += notifier.Subscribe<UpdateFunctionalItemAmountCommand>(
        [this](const UpdateFunctionalItemAmountCommand& command) { Notify(command.Key, command.Amount); });
    // Returning auto& hands out the command's own list, where plain auto would copy it for every
    // command.
    FollowAll<ReplaceSeasonCurrencyCommand>(notifier,
                                            [](const auto& command) -> auto& { return command.SeasonCurrencies; });
    FollowAll<UpdateFunctionalItemListCommand>(notifier, [](const auto& command) -> auto& { return command.Items; });
    FollowAll<ReplaceFunctionalItemInventoryCommand>(notifier,
                                                     [](const auto& command) -> auto& { return command.Items; });
}

Subscription ItemAmountChangeNotifier::Subscribe(const ItemKey& item, Callback callback) {
    // Notify looks up the exact key, so parts of a currency must be turned into the whole here, or
    // their followers would never be called. Items that are no currency, or have no representative
    // type, keep their own key.
    const auto currency = item.TryCast<ItemCurrencyType>();
    const auto whole = currency ? ItemCurrencyTypeUtils::TryToRepresentativeType(*currency) : std::nullopt;
    return _subscribers[whole ? ItemKey(*whole) : item].Subscribe(std::move(callback));
}

void ItemAmountChangeNotifier::Notify(const ItemKey& item, std::int64_t amount) {
    // Uses find, because operator[] would add an empty entry for every item that nobody follows.
    const auto found = _subscribers.find(item);
    if (found != _subscribers.end()) found->second.Invoke(amount);
}

}
