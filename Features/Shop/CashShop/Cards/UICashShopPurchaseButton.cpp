/*
 * Draws the price, discount, time limit and tap sound of a package. LoadContents keeps copies of
 * what it is given and sets _refreshPrice, which changes of the player's crystals or block pieces
 * and the end of a paid pass then call. The time limit depends on the clock instead, so OnUpdate
 * checks it. The availability is not asked for here: a refresh draws from the one last loaded, so
 * the owner must load the button again when it changes.
 */
#include "Features/Shop/CashShop/Cards/UICashShopPurchaseButton.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Features/Shop/CashShop/Purchases/CashShopPurchaseService.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayOneShotBehaviours.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;

namespace {

const RegisterComponent<UICashShopPurchaseButton> registeredUICashShopPurchaseButton;
// In the last three days of an offer, all players see how long it lasts.
constexpr int lastHours = 72;

}

void UICashShopPurchaseButton::Construct(DisplayRecordValue& display, GameEventBus& events) {
    // The three events may carry different arguments. The callback takes any of them and ignores
    // them, since the price is read anew.
    const auto refresh = [this](const auto&...) {
        // The callback is empty before the first load and for contents that do not change by
        // themselves.
        if (_refreshPrice) _refreshPrice();
    };
    _subscriptions += display.Crystal.SubscribeChanges(refresh);
    _subscriptions += display.BlockPiece.SubscribeChanges(refresh);
    // The end of the pass matters for packages paid by watching an advertisement, whose button
    // looks different for holders of the pass.
    _subscriptions += events.OnPaidPassExpired.Subscribe(refresh);
}

void UICashShopPurchaseButton::LoadContents(const MerchandiseGroupInfo& groupInfo,
                                            const MerchandisePackageInfo& packageInfo,
                                            const MerchandiseAvailability& availability,
                                            TimeLimitBadge timeLimitBadge) {
    // These are copies, because refreshes and OnUpdate read them long after the caller's
    // references may have gone.
    _groupInfo = groupInfo;
    _packageInfo = packageInfo;
    _availability = availability;
    _timeLimitBadge = timeLimitBadge;
    // This also replaces the callback of a lite membership that the button may have shown before.
    _refreshPrice = [this] { ShowPrice(); };
    ShowPrice();
    ShowDiscount();
    ShowTimeLimit();
    SetSound(availability.IsAvailable() ? Tap::Buys : Tap::DoesNothing);
}

void UICashShopPurchaseButton::SetSound(Tap tap) const {
    _soundPlayOneShotBehaviour->SetEvent(tap == Tap::Buys ? Framework::SoundEventNames::TapEnableButton
                                                          : Framework::SoundEventNames::TapDisableButton);
}

void UICashShopPurchaseButton::ShowPrice() {
    const TextRepo& texts = *_textRepo;
    const auto price = _purchaseService->GetPrice(_packageInfo);
    switch (_availability.Availability) {
        using enum MerchandiseAvailabilityType;
        case Available:
        // An offer whose period has ended keeps its normal price. ShowTimeLimit is what tells the
        // player that it is over.
        case AvailablePeriodEnded: return ShowEnabled(price);
        case NeedWaitForReset:
            // In place of the price, the button counts down to the time when the package can be
            // bought again.
            return _button->SetUpPrice(_availability.AvailableTime, texts[CashShopTextKeys::RestockTimeLeft]);
        case NeedMembership:
            // The message travels as a cash price, because the button takes its text from there.
            return ShowDisabled(PurchasePriceModel::Cash(texts[MembershipTextKeys::GoToMembershipPackage]));
        case Closed: return ShowDisabled(PurchasePriceModel::Cash(texts[CashShopTextKeys::PurchaseComplete]));
        case NeedWaitForOpen:
        case NeedPlayCondition:
        case PrevPackageNotPurchased: return ShowDisabled(price);
    }
}

void UICashShopPurchaseButton::ShowEnabled(const PurchasePriceModel& price) const {
    using FsmState = Framework::UIPurchaseButtonElement::FsmState;
    _button->SetUpPrice(price, GetPurchasableCountText(), Framework::PriceIcon::Shown);
    if (price.Type == PurchasePriceModel::PriceType::Free) _button->SetPriceFSMState(FsmState::Free);
    // Free and advertisement prices have states of their own; for other types no state is set
    // here.
    if (price.Type != PurchasePriceModel::PriceType::Advertisement) return;
    // Who has the pass need not watch it.
    _button->SetPriceFSMState(_veskPassRecord->IsActivatedPaidVeskPass ? FsmState::Pass : FsmState::Advertisement);
}

void UICashShopPurchaseButton::ShowDisabled(const PurchasePriceModel& price) const {
    _button->SetUpPrice(price, "", Framework::PriceIcon::Shown);
    _button->SetPriceFSMState(Framework::UIPurchaseButtonElement::FsmState::DisabledPrice);
}

std::string UICashShopPurchaseButton::GetPurchasableCountText() const {
    // A package without a limit has no count to show. This check also guards the dereferences
    // below.
    if (!_packageInfo.PurchasableCount) return "";
    const auto format = [this](const TextKey& key) {
        const int count = *_packageInfo.PurchasableCount;
        const int recent = _purchaseRecord->GetPackagePurchaseInfo(_packageInfo.Key).RecentPurchaseCount;
        // With a limit of 5 and 2 recent purchases, the text gets 3 and 5.
        return TextRepoUtils::Format(*_textRepo, key, count - recent, count);
    };
    switch (_groupInfo.PurchasableCountResetInfo.Type) {
        case PurchasableCountResetType::StaticDaily: return format(CashShopTextKeys::DailyBuyCount);
        case PurchasableCountResetType::StaticWeekly: return format(CashShopTextKeys::WeeklyBuyCount);
        case PurchasableCountResetType::None:
            // A limit of 1 that is never reset reads better as once per account than as 1 of 1. A
            // higher limit, such as 3, leaves the switch and gets the general text below.
            if (*_packageInfo.PurchasableCount == 1) return (*_textRepo)[CashShopTextKeys::SingleBuyPerAccount];
            break;
        case PurchasableCountResetType::Dynamic: break;
    }
    return format(CashShopTextKeys::BuyCountLeft);
}

void UICashShopPurchaseButton::ShowDiscount() const {
    using Badge = Framework::UIPriceBadgeElement::ViewType;
    const auto& [expression, value] = _packageInfo.DiscountInfo;
    // A discount is shown only while the package can be bought, so a sold out one does not
    // advertise it.
    if (!_availability.IsAvailable() || expression == DiscountExpressionType::None) {
        return _badge->LoadContentsNotUse();
    }
    // None is ruled out above, so whatever is not a discount rate is shown as a profit.
    _badge->LoadContents(expression == DiscountExpressionType::DiscountRate ? Badge::Discount : Badge::Profit, value);
}

void UICashShopPurchaseButton::ShowTimeLimit() {
    _timeLimitGO->SetActive(ShouldShowTimeLimitBadge());
    const std::string ended = (*_textRepo)[CashShopTextKeys::AvailablePeriodEnded];
    // A timer still running for an earlier offer could otherwise write over the text set below, or
    // go on where the new offer has no time limit at all.
    _timeLimitTimer->Stop();
    if (_availability.Availability == MerchandiseAvailabilityType::AvailablePeriodEnded) {
        _timeLimitTimer->ForceSetText(ended);
    } else if (_availability.IsAvailable() && _availability.ExpireTime) {
        _timeLimitTimer->SetTimer(*_availability.ExpireTime, {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]},
                                  [timer = _timeLimitTimer, ended] {
                                      // The timer may be gone when the time runs out, so its
                                      // handle is checked first. The callback holds copies of the
                                      // handle and the text and does not need the button itself.
                                      if (timer) timer->ForceSetText(ended);
                                  });
    }
}

// The order of the checks matters: an ended offer shows the badge even without an expire time, and
// the second line makes sure that there is one before the last line reads it.
bool UICashShopPurchaseButton::ShouldShowTimeLimitBadge() const {
    if (_availability.Availability == MerchandiseAvailabilityType::AvailablePeriodEnded) return true;
    if (!_availability.IsAvailable() || !_availability.ExpireTime) return false;
    // With WhenItMatters and no trigger condition, an offer that ends in 80 hours shows no badge
    // yet. Eight hours later exactly 72 are left, which is still not less than the limit, and
    // right after that the badge appears.
    return _timeLimitBadge == TimeLimitBadge::Always || _groupInfo.ActivateTriggerCondition ||
           *_availability.ExpireTime < ClockUtils::Now(*_clock).AddHours(lastHours);
}

// The badge has to appear when an offer enters its last hours, even if nothing is loaded again, so
// the clock is compared at each update.
void UICashShopPurchaseButton::OnUpdate() { _timeLimitGO->SetActive(ShouldShowTimeLimitBadge()); }

void UICashShopPurchaseButton::Describe(ComponentRecord<UICashShopPurchaseButton>& record) {
    using Self = UICashShopPurchaseButton;
    record.Fields<&Self::_button, &Self::_badge, &Self::_timeLimitGO, &Self::_timeLimitTimer,
                  &Self::_soundPlayOneShotBehaviour>();
    // These pointers are null until they are injected, and the LoadContents overloads use them
    // without checks, so no offer may be loaded earlier.
    record.Injects<&Self::_purchaseService, &Self::_purchaseRecord, &Self::_liteMembershipRecord,
                   &Self::_veskPassRecord, &Self::_textRepo, &Self::_clock>();
    record.Construct(&Self::Construct);
}

}
