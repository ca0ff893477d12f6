/*
 * Buys periodic deals and memberships. The public methods do no buying themselves: they wrap the
 * work in a lambda and hand it to the shared purchase flow, which runs the matching InTurn method.
 * That method buys through the service, shows nothing when the purchase did not go through, and
 * otherwise opens what fits the product.
 */
#include "Features/Shop/CashShop/Purchases/SubscriptionPurchaseFlow.h"

#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Features/Shop/CashShop/Memberships/MembershipSubscribedPopup.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseFlow.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"
#include "Features/Shop/CashShop/Purchases/PeriodicRewardService.h"
#include "Game/Gains/GainFlow.h"

namespace Nimb::Game {

Task<> SubscriptionPurchaseFlow::BuyDealAsync(MerchandiseKey deal, Vector2 place) {
    return _purchases.RunAsync([=, this] { return BuyDealInTurnAsync(deal, place); });
}

Task<> SubscriptionPurchaseFlow::BuyDealInTurnAsync(MerchandiseKey deal, Vector2 place) {
    const auto bought = co_await _service.PurchasePeriodicAsync(deal);
    if (!bought) co_return;
    _dailyRewards.RequestPeriodicRewardAsync(deal);
    co_await _gains.RunAsync(RewardGroup(bought->RewardGroup.ConvertToDisplayRewardPairs()), place);
    // Comes last, so that the mail is announced after the gains have been shown.
    _dailyRewards.AnnounceMail();
}

Task<> SubscriptionPurchaseFlow::JoinAsync(const MerchandiseMembershipInfo& membership) {
    const auto daysToTry = membership.IsTrial ? std::optional(membership.TrialDay) : std::nullopt;
    // Copies the key and the days, because the caller's membership may be gone when the turn
    // comes.
    return _purchases.RunAsync([=, this, key = membership.Key] { return JoinInTurnAsync(key, daysToTry); });
}

Task<> SubscriptionPurchaseFlow::JoinInTurnAsync(MerchandiseMembershipKey key, std::optional<int> daysToTry) {
    if (!co_await _service.PurchaseMembershipAsync(key)) co_return;
    // Tests whether there is a number, not its value: a trial of 0 days would still open the trial
    // popup.
    co_await (daysToTry ? _popups.OpenAsync_Trial(*daysToTry) : _popups.OpenAsync_Cash());
}

Task<> SubscriptionPurchaseFlow::JoinAsync(const MerchandiseLiteMembershipInfo& membership) {
    return _purchases.RunAsync(
        [this, key = membership.Key, days = membership.DurationDays] { return JoinInTurnAsync(key, days); });
}

Task<> SubscriptionPurchaseFlow::JoinInTurnAsync(MerchandiseLiteMembershipKey key, int days) {
    if (co_await _service.PurchaseLiteMembershipAsync(key)) co_await _popups.OpenAsync_Lite(days);
}

}
