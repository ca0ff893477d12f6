/*
 * Switches a purchase button between its faces and fills the parts that they show. The ways to set
 * up a price first store or clear PriceModel and end by moving the state machine, so an owner can
 * read both afterwards. Badge and time limit are independent of that state and depend on the usage
 * flags of the button. A time limit that has not begun waits in a scheduled call, which has to be
 * cancelled before another one is set up.
 */
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"

#include "Base/Interface/Texts.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

namespace {

const RegisterComponent<UIPurchaseButtonElement> registeredUIPurchaseButtonElement;

using FsmState = UIPurchaseButtonElement::FsmState;

// The pass matters for advertisements alone: with an active pass they give Pass, otherwise
// Advertisement. FunctionalItem leaves the switch and reaches the throw, as would a value outside
// the enum.
FsmState StateOf(PurchasePriceModel::PriceType type, PaidVeskPass pass) {
    using PriceType = PurchasePriceModel::PriceType;
    switch (type) {
        case PriceType::Currency:
        case PriceType::Cash: return FsmState::Price;
        case PriceType::Advertisement: return pass == PaidVeskPass::Active ? FsmState::Pass : FsmState::Advertisement;
        case PriceType::Free: return FsmState::Free;
        case PriceType::FunctionalItem: break;
    }
    throw ArgumentOutOfRangeException("PriceType: " + LogText(type));
}

}

FsmState UIPurchaseButtonElement::FSMState() const { return static_cast<FsmState>(_fsmController->CurrentState()); }

void UIPurchaseButtonElement::SetPriceFSMState(FsmState state) {
    // The controller counts states as plain integers, so the values of FsmState are its indices.
    _fsmController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIPurchaseButtonElement::SetUpPrice(const PurchasePriceModel& price, const std::string& purchaseInfoText,
                                         PriceIcon icon) {
    PriceModel = price;
    _price->LoadContents(price, icon);
    SetText(_purchasableCountText, purchaseInfoText);
    SetPriceFSMState(FsmState::PriceWithPurchaseInfo);
}

void UIPurchaseButtonElement::SetUpPrice(const PurchasePriceModel& price, PaidVeskPass pass) {
    PriceModel = price;
    SetPriceFSMState(StateOf(price.Type, pass));
}

void UIPurchaseButtonElement::SetUpPrice(UtcTime resetTime, const std::string& textFormat) {
    PriceModel.reset();
    _needToResetTimer->SetTimer(resetTime, {.Text = textFormat});
    SetPriceFSMState(FsmState::DisabledWithTimer);
}

void UIPurchaseButtonElement::SetUpDisablePrice(const std::string& text) {
    PriceModel.reset();
    // Replaces the amount alone; an icon stays as the last LoadContents left it.
    _price->SetForceAmountText(text);
    SetPriceFSMState(FsmState::DisabledPrice);
}

bool UIPurchaseButtonElement::Uses(UsageAdditionalFlag flag) const {
    // Flags are single bits: with Badge | TimeLimitWarning, which is 3, both tests succeed, while
    // with 2 the one for Badge gives 0.
    return (_additionalFlag & flag) != UsageAdditionalFlag::None;
}

void UIPurchaseButtonElement::SetUpBadge(UIPriceBadgeElement::ViewType type, int valuePercent) {
    if (Uses(UsageAdditionalFlag::Badge)) {
        _badge->LoadContents(type, valuePercent);
    } else {
        _badge->LoadContentsNotUse();
    }
}

void UIPurchaseButtonElement::SetupTimeLimitWarning(UtcTime startTime, UtcTime endTime) {
    // A start that is still pending from an earlier call would otherwise set up its old period
    // over the new one.
    TryCancelTimeLimitStart();
    if (!Uses(UsageAdditionalFlag::TimeLimitWarning)) return HideTimeLimit();
    // Before the period begins, the same method is scheduled for its start. By then startTime is
    // no longer later than now, so that second run goes on to the timer.
    if (startTime > ClockUtils::Now(*_clock)) {
        return _timeLimitStart.Set(*_scheduler, startTime,
                                   [this, startTime, endTime] { SetupTimeLimitWarning(startTime, endTime); });
    }
    // The callback holds a handle and checks it first, as the button may be gone when the time
    // runs out.
    _timeLimitTimer->SetTimer(endTime, {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]}, [self = Handle(this)] {
        if (self) self->SetTimeLimitEnd();
    });
}

void UIPurchaseButtonElement::SetTimeLimitEnd() {
    _timeLimitTimer->ForceSetText((*_textRepo)[CashShopTextKeys::AvailablePeriodEnded]);
}

void UIPurchaseButtonElement::HideTimeLimit() {
    _timeLimitTimer->Stop();
    _timeLimitGO->SetActive(false);
}

void UIPurchaseButtonElement::ResetAdditionalInfo() {
    // A pending start would otherwise bring the time limit back after the reset.
    TryCancelTimeLimitStart();
    HideTimeLimit();
    _badge->LoadContentsNotUse();
}

void UIPurchaseButtonElement::Describe(ComponentRecord<UIPurchaseButtonElement>& record) {
    using Self = UIPurchaseButtonElement;
    // In the order of FsmState, whose values select the state: Free is the sixth entry here and
    // has the value 5. A new state has to go to the same place in both.
    record.Field<&Self::_fsmController>().With(States{{{"Price", {"_price"}},
                                                       {"Price with information", {"_price", "_purchasableCountText"}},
                                                       {"Disabled with a timer", {"_needToResetTimer"}},
                                                       {"Disabled", {"_price"}},
                                                       {"Advertisement", {"_price"}},
                                                       {"Free", {"_price"}},
                                                       {"Pass", {"_price"}}}});
    record.Fields<&Self::_price, &Self::_purchasableCountText, &Self::_additionalFlag, &Self::_needToResetTimer,
                  &Self::_badge, &Self::_timeLimitGO, &Self::_timeLimitTimer>();
    record.Injects<&Self::_clock, &Self::_textRepo, &Self::_scheduler>();
}

}
