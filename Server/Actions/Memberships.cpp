/*
 * Starts and lengthens memberships in three ways: by a paid receipt, as a trial, or for items the
 * player owns. Subscribe and Try share one list under the player's payments and write to it
 * through Begin, while BuyDays keeps a separate list of its own. Each looks up its row in the
 * tables first, then changes the save, and copies the finished entry into the answer.
 */
#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Payments/Receipts.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Letters.h"

// Memberships: a month for money, some days for nothing, or a week for crystals.
namespace Nimb::Server {

using namespace Protocol;

namespace {

const Data::MerchandiseMembershipInfo& FindMembership(Caller& caller, const std::string& key) {
    const auto* row = caller.Rules.Get<Data::MerchandiseMembershipTable>().TryGetValue(MerchandiseMembershipKey(key));
    if (!row) throw Refusal(Receipts::NotGenuine);
    return *row;
}

// The pointer leads into the save itself, so changes made through it are kept. Null means that the
// player has no entry for this key. Expired entries are found too, as only the key is compared.
ProtoGameSubscriptionInfo* FindSubscription(Caller& caller, const MembershipKey& key) {
    auto& known = *caller.Player.mutable_payments()->mutable_memberships();
    const auto found = std::ranges::find(known, key.Text(), &ProtoGameSubscriptionInfo::membershipkey);
    return found == known.end() ? nullptr : &*found;
}

// Uses the entry that is there or adds one, so a key has one entry at most. The order count is
// left alone, because Subscribe goes on counting from it, and the status is for the caller of this
// function to set.
ProtoGameSubscriptionInfo& Begin(Caller& caller, const MembershipKey& key, UtcTime start, int days) {
    ProtoGameSubscriptionInfo* known = FindSubscription(caller, key);
    ProtoGameSubscriptionInfo& membership = known ? *known : *caller.Player.mutable_payments()->add_memberships();
    membership.set_membershipkey(key.Text());
    membership.set_starttime(start.GetValue());
    membership.set_expiretime(start.AddDays(days).GetValue());
    membership.set_benefitexpiretime(start.AddDays(days).GetValue());
    return membership;
}

void Subscribe(Caller& caller, const ProtoBuySubscriptionByCashReq& request, ProtoBuySubscriptionByCashRes& answer) {
    constexpr int daysInMonth = 30;
    const auto& row = FindMembership(caller, request.merchandisekey());
    // Comes before anything is changed, so an order that is refused here leaves the membership as
    // it was and sends no letters.
    const PaidOrder order = Receipts::Take(caller, request.paymentinfo(), row.ProductId.Google,
                                           "SVR_ERROR_30007_SUBSCRIPTION_RECEIPT_ALREADY_ACTIVE_DIFFERENT_MID");
    // The month runs from the time of purchase, not from that of the request. A purchase made at
    // noon on 1 March ends at noon on 31 March, even if the receipt arrives a day late.
    ProtoGameSubscriptionInfo& membership = Begin(caller, row.MembershipKey, UtcTime(order.purchaseTime), daysInMonth);
    membership.set_status(ProtoGameSubscriptionStatus::Active);
    membership.set_ordercount(membership.ordercount() + 1);
    SendMail(caller.Player, "Membership", Json::Write(row.InstantRewardItems), caller.Now);
    for (const auto& [count, reward] : row.AccumulatedPaymentRewardInfos) {
        // The count already includes this order and must be equal, not merely reached. A reward
        // for 3 orders is sent with the third and not again with the fourth.
        if (count == membership.ordercount()) SendMail(caller.Player, "Membership", Json::Write(reward), caller.Now);
    }
    *answer.mutable_gamesubscriptioninfo() = membership;
}

void Try(Caller& caller, const ProtoBuySubscriptionTrialReq& request, ProtoBuySubscriptionTrialRes& answer) {
    const auto& row = FindMembership(caller, request.merchandisekey());
    // Any entry for the key rules out a trial, whether it was paid for, tried or has long expired.
    if (!row.IsTrial || FindSubscription(caller, row.MembershipKey)) throw Refusal();
    ProtoGameSubscriptionInfo& membership = Begin(caller, row.MembershipKey, caller.Now, row.TrialDay);
    membership.set_status(ProtoGameSubscriptionStatus::Trial);
    *answer.mutable_gamesubscriptioninfo() = membership;
}

void BuyDays(Caller& caller, const ProtoBuyMembershipLiteReq& request, ProtoBuyMembershipLiteRes& answer) {
    const MerchandiseLiteMembershipKey key(request.membershiplitekey());
    const auto* row = caller.Rules.Get<Data::MerchandiseLiteMembershipTable>().TryGetValue(key);
    if (!row) throw Refusal();
    auto& known = *caller.Player.mutable_memberships();
    const auto found = std::ranges::find(known, key.Text(), &ProtoMembershipLiteInfo::membershiplitekey);
    // A new entry holds zeros, which the lines below can work with: its count is 0, its start lies
    // in a month long past, and its end is earlier than now.
    ProtoMembershipLiteInfo& membership = found == known.end() ? *known.Add() : *found;
    // The start is rewritten at each purchase, so this is the month after the last one. For a
    // purchase on 20 May the count starts afresh once June has begun.
    const UtcTime nextMonth = ClockUtils::GetBeginOfNextMonth(UtcTime(membership.starttimemillisec()));
    if (nextMonth <= caller.Now) membership.set_monthlybuycount(0);
    if (membership.monthlybuycount() >= row->MonthlyPurchasableCount) {
        throw Refusal("SVR_ERROR_53802_EXCEED_PURCHASABLE_COUNT");
    }
    Belongings belongings(caller);
    belongings.Pay(row->PriceItems);
    // Days that are left are not lost.
    const UtcTime end = UtcTime::Max(caller.Now, UtcTime(membership.expiretimemillisec())).AddDays(row->DurationDays);
    // The end was worked out from the old expiry, so it had to be read before the lines below
    // replace it. With 3 days left, a purchase of 7 days ends in 10, and after a lapse it ends 7
    // days from now.
    membership.set_membershiplitekey(key.Text());
    membership.set_starttimemillisec(caller.Now.GetValue());
    membership.set_expiretimemillisec(end.GetValue());
    membership.set_monthlybuycount(membership.monthlybuycount() + 1);
    *answer.mutable_itemupdateresult() = belongings.Changes();
    *answer.mutable_membershipliteinfo() = membership;
}

void AddMemberships(CallTable& calls) {
    calls.On(Rpcs::BuySubscriptionByCash, Subscribe);
    calls.On(Rpcs::BuySubscriptionTrial, Try);
    calls.On(Rpcs::BuyMembershipLite, BuyDays);
    calls.On(Rpcs::GetGameSubscriptionInfo, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_subscriptionlist() = caller.Player.payments().memberships();
    });
}

const RegisterCalls registeredMemberships(&AddMemberships);

}

}
