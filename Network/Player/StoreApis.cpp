/*
 * Buys and sells items, deletes blueprints, buys time currencies, and reads buy counts and the
 * season currency. Each method fills a request, or sends an empty one, and gives Send a function
 * that builds a Transaction from the answer. What that function needs from the call, such as the
 * orders or the pay kind, it captures by value, since it runs later. The methods only build the
 * changes and do not apply them.
 */
#include "Network/Player/StoreApis.h"

#include "Model/Records/Wire/Amounts.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Conversions.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Network {

namespace {

// Counts the amounts gained, not the purchases: a currency gained by 5 adds 5. The name of the
// enum value is the sub key, so the currencies are counted apart.
void CountBoughtTimeCurrencies(CommandList& commands, const Protocol::ProtoItemUpdateResult& update) {
    for (const auto& currency : update.timecurrencyupdateresults()) {
        // An amount of zero or less is no gain and must not count as bought.
        if (currency.acquireamount() <= 0) continue;
        const auto type = Protocol::ToTimeCurrencyType(currency.timecurrencytype());
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_BuyTimeCurrency,
                                                          AccumulatedPropertySubKey(EnumName(type)),
                                                          static_cast<int>(currency.acquireamount()));
    }
}

}

Task<GetLimitedBuyLogListByStoreApiResult> ItemStoreApi::GetLimitedBuyLogListByStoreAsync(ItemStoreKey key) {
    Protocol::ProtoGetLimitedBuyLogListByStoreReq request;
    request.set_storekey(key.ToString());
    return Send(*_sender, Rpcs::GetLimitedBuyLogListByStore, request,
                [](const Protocol::ProtoGetLimitedBuyLogListByStoreRes& response) {
                    CommandList commands;
                    // Each log gives the count so far for a store and a sale key, where a purchase
                    // passes only its own amount. A log of 3 followed by an order for 2 makes 5.
                    for (const auto& log : response.temstorelimitedbuyloglist()) {
                        commands.Add<UpdateItemStoreBuyCountCommand>(
                            ItemStoreKey(log.storekey()), ItemStoreSalePoolKey(log.salekey()), log.buycount());
                    }
                    return Transaction(TransactionType::GetLimitedBuyLogListByStore, std::move(commands));
                });
}

// Only the sale key and the amount of an order are sent. Its store is used for the local count
// alone, so a wrong store would not show in the request but would raise the count in the wrong
// place.
Task<BuyItemFromStoreApiResult> ItemStoreApi::BuyItemFromStoreAsync(std::vector<StoreOrder> orders) {
    Protocol::ProtoBuyItemFromStoreReq request;
    for (const auto& order : orders) {
        auto& item = *request.add_buyitemlist();
        item.set_salekey(order.Item.ToString());
        item.set_amount(order.Count);
    }
    return Send(*_sender, Rpcs::BuyItemFromStore, std::move(request),
                [orders](const auto& response, UtcTime requestTime) {
                    CommandList commands;
                    // Two orders for the same item, with 2 and 3, get a command each and add 5
                    // together.
                    for (const auto& order : orders) {
                        commands.Add<IncreaseItemStoreBuyCountCommand>(order.Store, order.Item, order.Count);
                    }
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::BuyItemFromStore, std::move(commands));
                });
}

// Being a coroutine, it throws for a wrong kind inside its task, and then no request is sent.
Task<SellItemApiResult> InventoryApi::SellItemAsync(ItemKey itemKey, int amount) {
    const auto key = itemKey.TryCast<FunctionalItemKey>();
    if (!key) throw ArgumentOutOfRangeException("Nobody buys items of the kind " + EnumName(itemKey.Type) + ".");
    Protocol::ProtoSellItemReq request;
    request.set_itemkey(key->GetValue());
    request.set_amount(amount);
    // Agrees with the cast above, which lets only functional items through.
    request.set_inventorykind(Protocol::ProtoInventoryKind::FUNCTIONAL);
    co_return co_await Send(*_sender, Rpcs::SellItem, request,
                            [key = *key](const Protocol::ProtoSellItemRes& response) {
                                CommandList commands;
                                // Takes the final amount from the answer and does not subtract:
                                // with 10 items and 3 sold, an answer of 7 is stored as 7.
                                commands.Add<UpdateFunctionalItemAmountCommand>(key, response.finalitemamount());
                                // Block pieces change only if the answer carries an update for
                                // them.
                                if (response.has_blockpieceupdateres()) {
                                    UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::BlockPiece,
                                                                               response.blockpieceupdateres(), true);
                                }
                                return Transaction(TransactionType::SellItem, std::move(commands));
                            });
}

// The function takes no arguments and works with the captured guid alone. Its transaction has the
// type SellBlueprintItem, though no gain is read from the answer.
Task<DeleteBlueprintItemApiResult> InventoryApi::DeleteBlueprintItemAsync(BlueprintItemGuid guid) {
    Protocol::ProtoDeleteBlueprintItemReq request;
    request.set_blueprintitemguidbytes(guid.ToByteString());
    return Send(*_sender, Rpcs::DeleteBlueprintItem, request, [guid] {
        return Transaction::Of<RemoveBlueprintItemCommand>(TransactionType::SellBlueprintItem, guid);
    });
}

// The whole response goes to one command that sets up the counts, which BuyTimeCurrencyAsync later
// raises.
Task<GetTimeCurrencyPurchaseCountApiResult> TimeCurrencyApi::GetTimeCurrencyPurchaseCountAsync() {
    return Send(*_sender, Rpcs::GetTimeCurrencyPurchaseCount, {},
                [](const Protocol::ProtoGetTimeCurrencyPurchaseCountRes& response) {
                    return Transaction::Of<InitTimeCurrencyPurchaseCountCommand>(
                        TransactionType::GetTimeCurrencyPurchaseInfo, response);
                });
}

Task<BuyTimeCurrencyApiResult> TimeCurrencyApi::BuyTimeCurrencyAsync(TimeCurrencyPayKind payKind, TimeCurrencyType type,
                                                                     std::optional<std::string> adContextId) {
    Protocol::ProtoBuyTimeCurrencyReq request;
    request.set_paykind(Marshal(payKind));
    request.set_timecurrencytype(Protocol::ToProtoTimeCurrencyType(type));
    if (adContextId) request.set_adcontextid(*adContextId);
    co_return co_await Send(*_sender, Rpcs::BuyTimeCurrency, std::move(request),
                            [payKind, type](const Protocol::ProtoBuyTimeCurrencyRes& response, UtcTime requestTime) {
                                // The popup shows by itself how the new ones arrive.
                                constexpr auto shownAtOnce =
                                    FireUIChangeSignalFlag::All & ~FireUIChangeSignalFlag::MultiPlayToken;
                                CommandList commands;
                                // Counts the purchase by currency and pay kind, whatever amount
                                // arrives. A purchase that brings 5 is one purchase here, while
                                // the event count below rises by 5.
                                commands.Add<IncreaseTimeCurrencyPurchaseCountCommand>(type, payKind);
                                // The mask clears one flag from All, so the other signals still go
                                // out with the update.
                                AddItemUpdate(commands, response, shownAtOnce, requestTime);
                                CountBoughtTimeCurrencies(commands, response.itemupdateresult());
                                return Transaction(TransactionType::PurchaseTimeCurrency, std::move(commands));
                            });
}

// The request speaks of block mileage, and its answer replaces the season currency. Nothing is
// added up, so calling it again does no double counting.
Task<GetSeasonCurrencyApiResult> SeasonCurrencyApi::GetSeasonCurrencyAsync() {
    return Send(*_sender, Rpcs::GetSeasonBlockMileage, {}, [](const Protocol::ProtoGetSeasonBlockMileageRes& response) {
        return Transaction::Of<ReplaceSeasonCurrencyCommand>(TransactionType::GetSeasonCurrencyInfo, response);
    });
}

}
