/*
 * Turns receipts into goods: a package is handed over at once, while a deal gives an instant
 * reward and then mails one for each day until it ends. Both purchases look up the goods first,
 * then take the receipt, then hand out, so an unknown key is refused before the receipt is
 * touched. The state of a deal lives with the player, one entry per key, and is shared by the
 * purchase and the daily reward.
 */
#include <algorithm>

#include "Base/Time/GameDateConverter.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Payments/Receipts.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Letters.h"
#include "Server/Players/PackagePurchases.h"

// What players buy in the store of their phone: packages, and deals that pay each day.
namespace Nimb::Server {

using namespace Protocol;

namespace {

template <class Table, class Key>
const auto& FindSold(Caller& caller, const Key& key) {
    // A key that is not in the table is refused with the same reason as a bad receipt.
    const auto* row = caller.Rules.Get<Table>().TryGetValue(key);
    if (!row) throw Refusal(Receipts::NotGenuine);
    return *row;
}

ProtoPeriodicPurchaseInfo& DealOf(Caller& caller, const MerchandiseKey& key) {
    auto& deals = *caller.Player.mutable_payments()->mutable_deals();
    // Finds the deal or adds it. A new entry starts with its times at zero, so a deal that was
    // never bought has an end in the distant past and pays no daily reward.
    const auto found = std::ranges::find(deals, key.Text(), &ProtoPeriodicPurchaseInfo::key);
    ProtoPeriodicPurchaseInfo& deal = found == deals.end() ? *deals.Add() : *found;
    deal.set_key(key.Text());
    return deal;
}

UtcTime EndOf(const ProtoPeriodicPurchaseInfo& deal, const Data::MerchandisePeriodicInfo& row) {
    // Counts whole days from the start of the purchase day. A deal of 30 days bought at any hour
    // of day 100 ends when day 130 begins, so day 100 counts in full and day 129 is the last.
    const auto days = GameDateConverter::CreateBasePST();
    return days.GetBeginTimeOf(
        GameDate(days.GetDateOf(UtcTime(deal.purchasetimemillisec())).GetValue() + row.Duration));
}

void BuyDeal(Caller& caller, const ProtoBuyMerchandiseByCashReq& request, ProtoBuyMerchandiseByCashRes& answer) {
    const MerchandiseKey key(request.key());
    const auto& row = FindSold<Data::MerchandisePeriodicTable>(caller, key);
    Receipts::Take(caller, request.paymentinfo(), row.ProductId.Google);
    Belongings belongings(caller);
    belongings.Receive(row.InstantRewardItems);
    // The purchase time may lie in the future. If the running deal ends at the start of day 130,
    // paying again on day 120 stores that moment, and the new end becomes day 160.
    ProtoPeriodicPurchaseInfo& deal = DealOf(caller, key);
    // Who pays again too early loses no day.
    deal.set_purchasetimemillisec(UtcTime::Max(caller.Now, EndOf(deal, row)).GetValue());
    *answer.mutable_periodicpurchaseinfo() = deal;
    *answer.mutable_rewardresult() = belongings.Changes();
}

void BuyPackage(Caller& caller, const ProtoBuyMerchandiseByCashReq& request, ProtoBuyMerchandiseByCashRes& answer) {
    const MerchandiseKey key(request.key());
    const auto& row = FindSold<Data::MerchandisePackageTable>(caller, key);
    Receipts::Take(caller, request.paymentinfo(), row.ProductId.Google);
    Belongings belongings(caller);
    belongings.Receive(row.RewardItems);
    *answer.mutable_packagepurchaseinfo() = PackagePurchases::Count(caller, key);
    *answer.mutable_rewardresult() = belongings.Changes();
}

void PayDaily(Caller& caller, const ProtoReceiveDailyRewardOfMerchandisePeriodicReq& request,
              ProtoReceiveDailyRewardOfMerchandisePeriodicRes& answer) {
    const MerchandiseKey key(request.key());
    const auto& row = FindSold<Data::MerchandisePeriodicTable>(caller, key);
    ProtoPeriodicPurchaseInfo& deal = DealOf(caller, key);
    // A moment is right if it falls on another day than the last reward and before the end of the
    // deal. The moment found is stored instead of the current time, so the next request is
    // compared with the day that was really paid.
    const auto moment = Deeds::FindRightMoment(caller.Now, [&](UtcTime time) {
        return Deeds::IsOfAnotherDay(deal.lastdailyrewardreceivedtimemillisec(), time) && time < EndOf(deal, row);
    });
    if (!moment) throw Refusal();
    deal.set_lastdailyrewardreceivedtimemillisec(moment->GetValue());
    for (const Data::DailyReward& reward : row.DailyReward) {
        SendMail(caller.Player, "Deal", Json::Write(reward.RewardItems), caller.Now);
    }
    *answer.mutable_periodicpurchaseinfo() = deal;
}

void AddPayments(CallTable& calls) {
    calls.On(Rpcs::BuyMerchandiseByCash, [](Caller& caller, const auto& request, auto& answer) {
        // Every kind but PERIODIC is taken for a package. A key that does not fit the kind then
        // fails in the lookup.
        request.merchandisekind() == PERIODIC ? BuyDeal(caller, request, answer) : BuyPackage(caller, request, answer);
    });
    calls.On(Rpcs::ReceiveDailyRewardOfPeriodicMerchandise, PayDaily);
}

const RegisterCalls registeredPayments(&AddPayments);

}

}
