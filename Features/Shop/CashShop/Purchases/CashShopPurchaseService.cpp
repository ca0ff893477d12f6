/*
 * Works out prices for display and carries out purchases in two ways. What costs cash goes through
 * the in-app purchase service, with logging before and after. What is paid in the game goes to the
 * game server through CommitAsync(), under an interruption lock and after a check that the player
 * can pay. Trials go to the server as well, but without that check. The public purchase methods
 * only choose the way and hand back its answer.
 */
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Features/Purchases/IInAppPurchaseService.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Purchases/PurchaseFailurePopups.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/CashShopApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;

PurchasePriceModel CashShopPurchaseService::GetPrice(const MerchandisePackageInfo& package) const {
    // Only the Currency case depends on what the player owns. Cash asks the in-app purchase
    // service by product id, and the last two need no amount.
    switch (package.PriceType) {
        case CashShopPriceType::Currency: return GetCurrencyPrice(package.PriceItems);
        case CashShopPriceType::Cash:
            return PurchasePriceModel::Cash(_inAppPurchases.GetProductPrice(package.ProductId.Id()));
        case CashShopPriceType::Advertisement: return PurchasePriceModel::Advertisement();
        case CashShopPriceType::Free: return PurchasePriceModel::Free();
    }
    // A value outside the four cases ends here rather than being shown with a wrong price.
    ThrowOutOfRange("PriceType", static_cast<int>(package.PriceType));
}

PurchasePriceModel CashShopPurchaseService::GetPrice(const MerchandisePeriodicInfo& deal) const {
    return PurchasePriceModel::Cash(_inAppPurchases.GetProductPrice(deal.ProductId.Id()));
}

PurchasePriceModel CashShopPurchaseService::GetPrice(const MerchandiseLiteMembershipInfo& membership) const {
    return GetCurrencyPrice(membership.PriceItems);
}

PurchasePriceModel CashShopPurchaseService::GetCurrencyPrice(const RewardItems& price) const {
    // Items that ToPrice() cannot turn into one price are shown as a default Price.
    const Price first = price.ToPrice().value_or(Price());
    // The second argument is the part of the price that is already covered. With an amount of 100
    // and GetInsufficient() giving 30, it is 100 - 30 = 70; with nothing lacking it is the full
    // 100.
    return PurchasePriceModel::Currency(first, first.Amount - _enoughChecker.GetInsufficient(first));
}

SubscriptionBillingInfo CashShopPurchaseService::GetSubscriptionBillingInfo(
    const MerchandiseMembershipInfo& membership, const std::string& fallbackIntroductoryPeriod) const {
    return _inAppPurchases.GetSubscriptionBillingInfo(membership.ProductId.Id(), fallbackIntroductoryPeriod);
}

Task<std::optional<ItemUpdateCommitResult>> CashShopPurchaseService::PurchasePackageAsync(
    MerchandiseKey key, std::optional<std::string> adContextId) {
    const MerchandisePackageInfo& package = (*_script.MerchandisePackageTable)[key];
    // The advertisement context is used only on the way without cash; here it is dropped.
    if (package.RequireCash()) return BuyByCashAsync(key);
    return BuyByCurrencyAsync(key, package.PriceItems, std::move(adContextId));
}

Task<std::optional<ItemUpdateCommitResult>> CashShopPurchaseService::PurchasePeriodicAsync(MerchandiseKey key) {
    return BuyByCashAsync(key);
}

Task<std::optional<ItemUpdateCommitResult>> CashShopPurchaseService::BuyByCashAsync(MerchandiseKey key) {
    // The attempt is logged before the store is asked, and the completion only on success, with
    // the transaction id. A cancelled purchase therefore leaves an attempt without a completion.
    _loggingContexts.Context().TryPurchase(key);
    const InAppPurchaseResultInfo result = co_await _inAppPurchases.PurchaseAsync(key.Text());
    if (result.Success()) {
        _loggingContexts.Context().CompletePurchase(key, result.Context.TransactionId);
    } else {
        // The player is told of the failure here, so callers need no message of their own.
        _failures.HandlePurchaseFailure(result);
    }
    co_return result.Reward;
}

Task<std::optional<ItemUpdateCommitResult>> CashShopPurchaseService::BuyByCurrencyAsync(
    MerchandiseKey key, RewardItems price, std::optional<std::string> adContextId) {
    // Several may run at once, so each has a key of its own.
    const Object purchase;
    // Held until the coroutine ends, so it spans the check and the wait for the server and is
    // released on each co_return. Its key is declared before it and so is destroyed after it.
    const Subscription uninterrupted = _interruptionLock.BeginForceLockScope(purchase);
    // CanPay() has already told the player, so the caller gets nothing and need not explain. The
    // server is not asked.
    if (!CanPay(price)) co_return std::nullopt;
    const auto [answer, commits] = co_await CommitAsync(
        _transactor, _cashShopApi.BuyMerchandiseByCurrencyAsync(MerchandiseKind::Package, key, std::move(adContextId)));
    if (answer.Failed()) {
        // Not awaited: the caller gets its answer, and the lock ends, without waiting for the
        // player to close the popup. The error goes along as a string of its own because the
        // answer is gone by then.
        _failures.ShowErrorCodeAndCloseCashShopAsync(std::string(EnumName(*answer.TryGetError())));
        co_return std::nullopt;
    }
    co_return ItemUpdateCommitResult(answer.TryGetResponse()->itemupdateresult(), commits);
}

bool CashShopPurchaseService::CanPay(const RewardItems& price) const {
    // An empty price counts as payable without a check, so no popup can appear for it. Otherwise
    // true from CheckAndAlertNotEnough() means that something is lacking, hence the negation.
    return price.IsEmpty() || !_notEnoughOpener.CheckAndAlertNotEnough(price.ToRewardGroup());
}

Task<bool> CashShopPurchaseService::PurchaseLiteMembershipAsync(MerchandiseLiteMembershipKey key) {
    const Object purchase;
    const Subscription uninterrupted = _interruptionLock.BeginForceLockScope(purchase);
    // The same order as for packages: take the lock, check the price, and only then ask the
    // server.
    if (!CanPay(_liteMemberships[key].PriceItems)) co_return false;
    const auto [answer, commits] = co_await CommitAsync(_transactor, _cashShopApi.BuyLiteMembershipAsync(key));
    // Here too the popup is not awaited, and the result is given back while it may still be open.
    if (answer.Failed()) _failures.ShowErrorCodeAndCloseCashShopAsync(std::string(EnumName(*answer.TryGetError())));
    co_return !answer.Failed();
}

Task<bool> CashShopPurchaseService::PurchaseMembershipAsync(MerchandiseMembershipKey key) {
    // A trial goes straight to the game server. Neither the in-app purchase service nor the
    // purchase logging takes part, and the lock lasts until the server has answered.
    if ((*_script.MerchandiseMembershipTable)[key].IsTrial) {
        const Object purchase;
        const Subscription uninterrupted = _interruptionLock.BeginForceLockScope(purchase);
        co_await CommitAsync(_transactor, _cashShopApi.BuySubscriptionTrialAsync(key));
        co_return true;
    }
    _loggingContexts.Context().TryPurchase(key);
    const InAppPurchaseResultInfo result = co_await _inAppPurchases.SubscribeAsync(key.Text());
    if (result.Success()) {
        // Pairs with TryPurchase() above, as in BuyByCashAsync(), but with a membership key.
        _loggingContexts.Context().CompletePurchase(key, result.Context.TransactionId);
    } else {
        _failures.HandlePurchaseFailure(result);
    }
    co_return result.Success();
}

}
