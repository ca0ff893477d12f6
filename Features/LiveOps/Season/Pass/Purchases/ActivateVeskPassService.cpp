/*
 * Buys a pass period through the in-app purchase service and turns the outcome into a reward or an
 * error. ActivateAsync refuses a period that has ended, tells the visit's logging context of the
 * attempt, and waits for the purchase. A failure goes to the failure popups before ReasonOf maps
 * it for the caller.
 */
#include "Features/LiveOps/Season/Pass/Purchases/ActivateVeskPassService.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Engine/Core/EnumNames.h"
#include "Features/Purchases/IInAppPurchaseService.h"
#include "Features/Shop/CashShop/Purchases/PurchaseFailurePopups.h"
#include "Game/Analytics/Shops/ShopLoggingContexts.h"
#include "Network/Player/VeskPassApi.h"

namespace Nimb::Game {

namespace {

ActivateVeskPassError ReasonOf(const InAppPurchaseResultInfo& failure) {
    using enum Network::BuyVeskPassByCashError;
    // The server's error arrives as text, and it counts only if the purchase failed at
    // verification.
    const auto is = [&](Network::BuyVeskPassByCashError error) {
        return failure.FailureReason == IAPFailureReason::VerifyError && failure.VerifyFailureReason == EnumName(error);
    };
    if (is(SVR_ERROR_53902_INVALID_VESK_PASS_KEY)) return ActivateVeskPassError::NotMatchedVeskPassKey;
    if (is(SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD)) return ActivateVeskPassError::NotExistVeskPassPeriod;
    return ActivateVeskPassError::IAPFailure;
}

}

std::string ActivateVeskPassService::GetPrice(const VeskPassPeriodInfo& period) const {
    const std::string& product = period.ProductId.Id();
    return product.empty() ? "5,900" : _inAppPurchases.GetProductPrice(product);
}

Task<ActivateVeskPassResult> ActivateVeskPassService::ActivateAsync(
    const VeskPassPeriodInfo& period, std::shared_ptr<const VeskPassPurchaseLoggingContext> visit) {
    // The end itself counts as over: with an end at 12:00:00, a try at 11:59:59 goes on and one at
    // 12:00:00 is refused.
    if (ToUtcTime(period.EndDate) <= ClockUtils::Now(_clock)) {
        co_return ActivateVeskPassResult{.Error = ActivateVeskPassError::NotMatchedVeskPassKey};
    }
    visit->TryPurchase();
    const InAppPurchaseResultInfo result = co_await _inAppPurchases.PurchaseAsync(period.MerchandiseKey.Text());
    if (!result.Success()) {
        _failures.HandlePurchaseFailure(result);
        co_return ActivateVeskPassResult{.Error = ReasonOf(result)};
    }
    visit->CompletePurchase(result.Context.TransactionId);
    // Success looks at Reward alone, so a purchase that reports no items still needs an empty
    // reward here, or it would pass for a failure.
    co_return ActivateVeskPassResult{.Reward = result.Reward.value_or(ItemUpdateCommitResult())};
}

}
