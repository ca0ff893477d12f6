/*
 * Sells functional items for BlockPiece, and sells play tokens for crystals or for advertisements
 * within a daily limit. Goods and currencies change through Belongings, which also supplies the
 * figures for the answer. The purchase counts lie in the save beside the time of the last purchase
 * and hold only for the day of that time. They are therefore reached through PurchasesOn, which
 * empties them when another day is asked for.
 */
#include <algorithm>

#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/EventCounts.h"

// What players sell, and the currencies that come back by themselves.
namespace Nimb::Server {

using namespace Protocol;

namespace {

void Sell(Caller& caller, const ProtoSellItemReq& request, ProtoSellItemRes& answer) {
    const auto* item = caller.Rules.Get<Data::FunctionalItemTable>().TryGet(FunctionalItemKey(request.itemkey()));
    // The order matters: the row and its Sell part are tested before they are used, and the lines
    // below rely on both being there.
    const bool isForSale = request.inventorykind() == FUNCTIONAL && item && item->Sell && item->Sell->CanSell();
    // An amount below 1 has to be refused, because a negative one would turn the sale round,
    // adding items and taking BlockPiece.
    if (!isForSale || request.amount() < 1) throw Refusal();
    Belongings belongings(caller);
    belongings.Change(FUNCTIONAL, request.itemkey(), -request.amount());
    // The price is widened to 64 bits before it is multiplied. A price of 50 for 100,000,000 items
    // makes 5,000,000,000, which a 32-bit product could not hold.
    belongings.Change(ProtoCurrencyType::BlockPiece,
                      std::int64_t{item->Sell->BlockPiecePrice.GetValue()} * request.amount());
    answer.set_finalitemamount(belongings.CountOf(FUNCTIONAL, request.itemkey()));
    *answer.mutable_blockpieceupdateres() = belongings.ChangeOf(ProtoCurrencyType::BlockPiece);
}

// Gives the one entry that holds the counts, and makes it if it is missing. Clearing does not
// touch the time of the last purchase, which BuyTokens writes when the purchase is done.
ProtoTimeCurrencyPurchaseCount& PurchasesOn(Caller& caller, UtcTime day) {
    if (Deeds::IsOfAnotherDay(caller.Player.lasttimecurrencypurchase(), day)) {
        caller.Player.clear_timecurrencypurchases();
    }
    if (caller.Player.timecurrencypurchases().empty()) caller.Player.add_timecurrencypurchases();
    return *caller.Player.mutable_timecurrencypurchases(0);
}

// Now, or soon for players whose clocks are ahead, and who see all of the next day's already.
UtcTime FindMomentOfPurchase(const Caller& caller, int count, int limit) {
    // Below the limit any time will do. At the limit only a time on another day than the last
    // purchase fits: with 3 of 3 bought, the purchase is refused unless such a moment is found.
    const auto moment = Deeds::FindRightMoment(caller.Now, [&](UtcTime time) {
        return count < limit || Deeds::IsOfAnotherDay(caller.Player.lasttimecurrencypurchase(), time);
    });
    if (!moment) throw Refusal();
    return *moment;
}

void BuyTokens(Caller& caller, const ProtoBuyTimeCurrencyReq& request, ProtoItemUpdateResult& answer) {
    const auto& currency = caller.Rules.Get<Data::TimeCurrencyTable>()[TimeCurrencyType::MultiPlayToken];
    const auto& recharge = currency.Recharge;
    const bool isForCrystals = request.paykind() == TIME_CURRENCY_PAY_KIND_CRYSTAL;
    const ProtoTimeCurrencyPurchaseCount& today = PurchasesOn(caller, caller.Now);
    const UtcTime moment =
        isForCrystals
            ? FindMomentOfPurchase(caller, today.crystalpurchasecount(), recharge.Crystal.PurchasableCount)
            : FindMomentOfPurchase(caller, today.advertisementpurchasecount(), recharge.Advertisement.PurchasableCount);
    // The counts are fetched again for the chosen moment. If that falls on the next day, they
    // start from nothing and this purchase is the first of that day.
    ProtoTimeCurrencyPurchaseCount& purchases = PurchasesOn(caller, moment);
    Belongings belongings(caller);
    if (isForCrystals) {
        purchases.set_crystalpurchasecount(purchases.crystalpurchasecount() + 1);
        belongings.Change(ProtoCurrencyType::Crystal, -recharge.Crystal.Price.GetValue());
        belongings.ChangeTokens(recharge.Crystal.RewardCount);
    } else {
        purchases.set_advertisementpurchasecount(purchases.advertisementpurchasecount() + 1);
        belongings.ChangeTokens(recharge.Advertisement.RewardCount);
    }
    // What is counted is the number of tokens, not of purchases: one purchase that brings 5 tokens
    // adds 5.
    EventCounts::Add(caller, PlayEventType::Event_BuyTimeCurrency,
                     isForCrystals ? recharge.Crystal.RewardCount : recharge.Advertisement.RewardCount);
    // A day that has begun early does not begin again.
    caller.Player.set_lasttimecurrencypurchase(std::max(caller.Player.lasttimecurrencypurchase(), moment.GetValue()));
    // Gathered last, so that the answer holds the crystals that were paid as well as the tokens.
    answer = belongings.Changes();
}

void AddItems(CallTable& calls) {
    calls.On(Rpcs::SellItem, Sell);
    calls.On(Rpcs::BuyTimeCurrency, [](Caller& caller, const auto& request, auto& answer) {
        BuyTokens(caller, request, *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GetTimeCurrencyPurchaseCount, [](Caller& caller, const auto&, auto& answer) {
        // Called for its effect alone: counts of another day are emptied and an entry exists
        // before the list is copied into the answer.
        PurchasesOn(caller, caller.Now);
        *answer.mutable_timecurrencypurchasecountlist() = caller.Player.timecurrencypurchases();
    });
}

const RegisterCalls registeredItems(&AddItems);

}

}
