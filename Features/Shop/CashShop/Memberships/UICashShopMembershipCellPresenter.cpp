/*
 * Shows a subscription membership with its state, the time left, the count of payments and the
 * next reward. Loading takes one purchase record, derives a state from it and passes both to the
 * parts of the cell. The click handlers read the record afresh, so they do not rely on what was
 * true at loading. A purchase that is no longer possible refreshes the shop tab instead.
 */
#include "Features/Shop/CashShop/Memberships/UICashShopMembershipCellPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Platform/Device.h"
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"
#include "Features/Shop/CashShop/CashShopLoggingContextProvider.h"
#include "Features/Shop/CashShop/Memberships/MembershipPaymentRewards.h"
#include "Features/Shop/CashShop/Memberships/UICashShopMembershipNextRewardPresenter.h"
#include "Features/Shop/CashShop/Panel/UICashShopPanelPresenter.h"
#include "Features/Shop/CashShop/Purchases/SubscriptionPurchaseFlow.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Model/Events/VariousUrlCollectionConfig.h"
#include "Model/Records/Shops/MembershipRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopMembershipCellPresenter> registeredUICashShopMembershipCellPresenter;
}

MembershipPurchaseInfo UICashShopMembershipCellPresenter::GetPurchaseInfo() const {
    // Purchases are looked up by MembershipKey, whereas availability and logging use the product's
    // own Key. The two must not be mixed up.
    return _membershipRecord->GetPurchaseInfo(_merchandiseMembershipInfo.MembershipKey);
}

void UICashShopMembershipCellPresenter::LoadContents(const MerchandiseMembershipInfo& merchandiseMembershipInfo) {
    // Has to come first: GetPurchaseInfo, GetPurchaseState and ShowPayments all read the stored
    // product.
    _merchandiseMembershipInfo = merchandiseMembershipInfo;
    // Taken once, so that the button, state, timer and count all show the same moment.
    const MembershipPurchaseInfo purchase = GetPurchaseInfo();
    const PurchaseState state = GetPurchaseState(purchase);
    _cashShopPurchaseButton->LoadContents(merchandiseMembershipInfo, purchase, _fallbackIntroductoryPeriod);
    // The state goes over as a number, so the order of PurchaseState has to match the states of
    // the controller.
    _purchaseStateFSMController->SetStateWithoutTransition(static_cast<int>(state));
    ShowTimeLeft(purchase, state);
    ShowPayments(purchase.OrderCount);
    _loggingContexts->Context().ViewProduct(merchandiseMembershipInfo.Key, SeenAgain::Left);
}

UICashShopMembershipCellPresenter::PurchaseState UICashShopMembershipCellPresenter::GetPurchaseState(
    const MembershipPurchaseInfo& purchase) const {
    // A running benefit comes before everything else, so a member is not shown the play condition
    // even if it is unmet. The subscription status then decides between Ending and Renewed.
    if (purchase.IsBenefitAvailable(ClockUtils::Now(*_clock))) {
        return ShouldShowExpireTimer(purchase.SubscriptionStatus) ? PurchaseState::Ending : PurchaseState::Renewed;
    }
    const auto availability = _availabilityRepo->GetMembershipAvailability(_merchandiseMembershipInfo.Key);
    if (availability == MerchandiseMembershipAvailability::NeedPlayCondition) return PurchaseState::NeedPlayCondition;
    // Without a running benefit, past payments tell a former member from a new one: a count of 0
    // gives NeverOrdered, 1 or more OrderedBefore.
    return purchase.OrderCount > 0 ? PurchaseState::OrderedBefore : PurchaseState::NeverOrdered;
}

void UICashShopMembershipCellPresenter::ShowTimeLeft(const MembershipPurchaseInfo& purchase,
                                                     PurchaseState state) const {
    const bool isEnding = state == PurchaseState::Ending;
    _expireTimeLeftTimer->Owner().SetActive(isEnding);
    // The cell may be loaded again after it was Ending, so a timer from before has to be stopped
    // and not just hidden.
    if (!isEnding) return _expireTimeLeftTimer->Stop();
    _expireTimeLeftTimer->SetTimer(purchase.BenefitExpireTime, {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]});
}

void UICashShopMembershipCellPresenter::ShowPayments(std::int64_t orderCount) const {
    const auto describe = [this](std::int64_t count) {
        return TextRepoUtils::Format(*_textRepo, MembershipTextKeys::AccumulatedPaymentCountShortFormat, count);
    };
    TrySetText(_orderCountText, describe(orderCount));
    // The payment to come is one more than those made: with 3 payments the texts show 3 and 4.
    TrySetText(_nextOrderCountText, describe(orderCount + 1));
    // The presenter for the next reward is optional, and a cell without one shows only the counts.
    if (_nextRewardPresenter) {
        _nextRewardPresenter->LoadContents(_merchandiseMembershipInfo.AccumulatedPaymentRewardInfos, orderCount);
    }
}

void UICashShopMembershipCellPresenter::HandleOnClickPurchase() {
    const auto availability = _availabilityRepo->GetMembershipAvailability(_merchandiseMembershipInfo.Key);
    // Checked besides the availability, so that a product reported as Available still cannot be
    // joined while its benefit runs.
    const bool isRunning = GetPurchaseInfo().IsBenefitAvailable(ClockUtils::Now(*_clock));
    if (availability == MerchandiseMembershipAvailability::Available && !isRunning) {
        _purchases->JoinAsync(_merchandiseMembershipInfo);
        return;
    }
    // Reached when the product is not available or the benefit is already running. What the cell
    // shows is then out of date, so the whole tab is loaded again.
    _alert->Pop(CashShopTextKeys::RefreshExpiredPackage);
    GetComponentInParent<UICashShopPanelPresenter>()->RefreshCurrentTab();
}

void UICashShopMembershipCellPresenter::HandleOnClickOpenOrderCountRewardPopup() {
    // The count comes from the current record, not from the text on display, and is narrowed to
    // the int that the popup takes.
    _rewardPopupOpener->OpenAsync(_merchandiseMembershipInfo.AccumulatedPaymentRewardInfos,
                                  static_cast<int>(GetPurchaseInfo().OrderCount));
}

void UICashShopMembershipCellPresenter::HandleOnClickSubscriptionWithdrawalInfo() {
    const std::string& url = _variousUrlCollectionConfig->Membership.Get();
    // The address comes from configuration and may be empty. Then an error is logged and no page
    // is opened.
    if (url.empty()) return DebugLogger("UICashShopMembershipCellPresenter").Error("Url이 비어있습니다.");
    OpenUrl(url);
}

void UICashShopMembershipCellPresenter::Describe(ComponentRecord<UICashShopMembershipCellPresenter>& record) {
    using Self = UICashShopMembershipCellPresenter;
    record.Fields<&Self::_purchaseStateFSMController, &Self::_expireTimeLeftTimer, &Self::_orderCountText,
                  &Self::_nextOrderCountText, &Self::_cashShopPurchaseButton, &Self::_nextRewardPresenter,
                  &Self::_fallbackIntroductoryPeriod>();
    record.Operations<&Self::HandleOnClickPurchase, &Self::HandleOnClickOpenOrderCountRewardPopup,
                      &Self::HandleOnClickSubscriptionWithdrawalInfo>();
    record.Injects<&Self::_membershipRecord, &Self::_availabilityRepo, &Self::_purchases, &Self::_rewardPopupOpener,
                   &Self::_loggingContexts, &Self::_variousUrlCollectionConfig, &Self::_textRepo, &Self::_clock,
                   &Self::_alert>();
}

}
