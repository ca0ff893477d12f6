/*
 * Fills the purchase button for periodic deals, memberships and lite memberships. Each overload
 * starts with ShowPlain, which clears what an earlier offer left on the button, and then sets
 * either a price or a countdown. Only a lite membership that can be bought sets _refreshPrice
 * again afterwards; the other contents stay as they are until the next load.
 */
#include "Base/Time/ClockUtils.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/Purchases/IInAppPurchaseService.h"
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"

// The purchase button of what lasts for days.
namespace Nimb::Game {

using Framework::PriceIcon, Framework::PurchasePriceModel;

void UICashShopPurchaseButton::ShowPlain(Tap tap) {
    // The same button may have shown a package before. Its callback, left in place, would draw the
    // package's price over this one when the player's crystals change.
    _refreshPrice = nullptr;
    // OnUpdate goes on deciding from this field whether the time limit is seen, so the expire time
    // of an earlier package must not stay here, or the badge hidden below could come back.
    _availability = {};
    _badge->LoadContentsNotUse();
    _timeLimitGO->SetActive(false);
    SetSound(tap);
}

void UICashShopPurchaseButton::LoadContents(const MerchandisePeriodicInfo& deal,
                                            const MerchandisePeriodicAvailability& availability) {
    ShowPlain(availability.IsActive ? Tap::DoesNothing : Tap::Buys);
    if (availability.IsActive) {
        // A deal that is running shows the time until it ends in place of its price.
        return _button->SetUpPrice(availability.ActiveUntil, (*_textRepo)[CashShopTextKeys::SubscriptionUntil]);
    }
    _button->SetUpPrice(_purchaseService->GetPrice(deal), "", PriceIcon::Hidden);
}

void UICashShopPurchaseButton::LoadContents(const MerchandiseMembershipInfo& membership,
                                            const MembershipPurchaseInfo& purchase,
                                            const std::string& fallbackIntroductoryPeriod) {
    ShowPlain(Tap::Buys);
    const auto show = [this](const std::string& price, const std::string& information) {
        _button->SetUpPrice(PurchasePriceModel::Cash(price), information, PriceIcon::Hidden);
    };
    // A trial shows fixed texts and returns before the purchase service is asked for billing
    // details.
    if (membership.IsTrial) {
        return show((*_textRepo)[CashShopTextKeys::Free],
                    TextRepoUtils::Format(*_textRepo, MembershipTextKeys::TrialDayFormat, membership.TrialDay));
    }
    const auto [payAfter, price] = _purchaseService->GetSubscriptionBillingInfo(membership, fallbackIntroductoryPeriod);
    // Whoever has ordered before sees the price of a month. With an OrderCount of 0, payAfter
    // takes the place of the price, and the price itself moves into the text beside it.
    if (purchase.OrderCount > 0) return show(price, (*_textRepo)[MembershipTextKeys::OneMonth]);
    show(payAfter, TextRepoUtils::Format(*_textRepo, MembershipTextKeys::OneMonthPriceFormat, price));
}

void UICashShopPurchaseButton::LoadContents(const MerchandiseLiteMembershipInfo& membership,
                                            const MerchandiseLiteMembershipAvailability& availability) {
    const auto type = availability.Availability;
    ShowPlain(type == MerchandiseLiteMembershipAvailabilityType::Available ? Tap::Buys : Tap::DoesNothing);
    const auto countDown = [&](const TextKey& text) {
        // value() throws on an empty optional, so the states that count down must come with an
        // ExpireTime.
        _button->SetUpPrice(availability.ExpireTime.value(), (*_textRepo)[text]);
    };
    switch (type) {
        using enum MerchandiseLiteMembershipAvailabilityType;
        case Available:
            // The membership is captured by copy, because the callback outlives the reference that
            // was passed in.
            _refreshPrice = [this, membership] { ShowLitePrice(membership); };
            return ShowLitePrice(membership);
        case Activated: return countDown(CashShopTextKeys::SubscriptionUntil);
        case NeedWaitForReset: return countDown(CashShopTextKeys::RestockTimeLeft);
        case NeedPlayCondition:
        // The button has nothing to show for these two states, so the caller must not load it with
        // them.
        case Closed: ThrowOutOfRange("Availability", static_cast<int>(type));
    }
}

void UICashShopPurchaseButton::ShowLitePrice(const MerchandiseLiteMembershipInfo& membership) const {
    const int count = membership.MonthlyPurchasableCount;
    // The count is asked for the present time at each call, so a refresh does not rely on the
    // number drawn before. With 3 purchases a month and 1 made, the text gets 2 and 3.
    const int bought =
        _liteMembershipRecord->GetPurchaseInfo(membership.Key).GetMonthlyBuyCount(ClockUtils::Now(*_clock));
    _button->SetUpPrice(_purchaseService->GetPrice(membership),
                        TextRepoUtils::Format(*_textRepo, CashShopTextKeys::MonthlyBuyCount, count - bought, count),
                        PriceIcon::Shown);
}

}
