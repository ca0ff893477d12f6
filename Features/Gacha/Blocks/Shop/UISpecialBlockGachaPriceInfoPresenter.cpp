/*
 * Works out what the price area of a machine shows: the draws left today, the purchase button, the
 * discount, the membership bonus and the currencies at the top. LoadContentsInactive stores the
 * machine and two display modes and updates the currencies alone, while LoadContents goes on to
 * Refresh, which asks for counts and prices anew. Refresh also runs on a new game date, when the
 * paid pass expires and just after a discount ends, so it works from the stored fields without
 * parameters.
 */
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaPriceInfoPresenter.h"

#include <fmt/format.h>

#include "Base/Time/Calendar.h"
#include "Base/Types/Flags.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaResult.h"
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"
#include "Framework/Looks/Selection/ActiveSwitches.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Currencies/ShowTopCurrencyListBehaviour.h"
#include "Framework/Widgets/Currencies/UITopCurrencyList.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Shops/IMembershipChecker.h"

namespace Nimb::Game {

using Framework::PaidVeskPass, Framework::PriceIcon, Framework::PurchasePriceModel, Framework::UIPriceBadgeElement;
using Keys = SpecialBlockGachaMachineTextKeys;
using Toggle = Framework::UIElementToggleGroupActive::TargetType;

void UISpecialBlockGachaPriceInfoPresenter::Construct(Framework::GlobalEventBus& globalEvents,
                                                      GameEventBus& gameEvents) {
    _subscriptions += globalEvents.OnGameDatePassed.Subscribe([this](GameDate) {
        // The events can come before a machine is loaded, and Refresh dereferences it.
        if (!_machine) return;
        Refresh();
        // The loaded machine counts as seen on the new date too.
        _newDots->SetSeen(_machine->Key);
    });
    _subscriptions += gameEvents.OnPaidPassExpired.Subscribe([this] {
        if (_machine) OnDeactivatedPaidVeskPass();
    });
}

void UISpecialBlockGachaPriceInfoPresenter::LoadContents(const SpecialBlockGachaMachineInfo& machine,
                                                         TopCurrencyMileageCheckType mileageCheckType,
                                                         PriceBadgeAdditionalConditionType priceBadgeCondition) {
    LoadContentsInactive(machine, mileageCheckType, priceBadgeCondition);
    Refresh();
}

void UISpecialBlockGachaPriceInfoPresenter::LoadContentsInactive(
    const SpecialBlockGachaMachineInfo& machine, TopCurrencyMileageCheckType mileageCheckType,
    PriceBadgeAdditionalConditionType priceBadgeCondition) {
    _machine = &machine;
    _mileageCheckType = mileageCheckType;
    _priceBadgeCondition = priceBadgeCondition;
    UpdateMileageIcons();
}

void UISpecialBlockGachaPriceInfoPresenter::Refresh() {
    const RemainCount remaining = _prices->GetRemainCount(*_machine);
    const bool canDraw = remaining.Free > 0 || remaining.Advertisement > 0;
    ShowDailyCount(remaining);
    // A machine with a mileage shop gets B even when no draw is left; without one, 0 free and 0
    // advertisement draws give A.
    _toggleGroup->SetOn(canDraw || _machine->UseMileageShop ? Toggle::B : Toggle::A);
    const PurchasePriceModel price = _prices->Create(*_machine, remaining);
    // Free draws go first: 2 free and 3 advertisement draws pass on 2, 0 and 3 pass on 3, and with
    // none left the button gets 0 and shows the time until tomorrow.
    RefreshPickupButton(*_machine, price, *_x5Button, remaining.Free >= 1 ? remaining.Free : remaining.Advertisement);
    UpdateMileageIcons();
    ShowDiscount(price);
    if (_membershipBonusRoot) ShowMembershipBonus(remaining);
    AwaitEndOfDiscount();
}

// Sets one call for just after the end of the running discount. The Refresh it makes comes back
// here, finds the term over and sets no further call.
void UISpecialBlockGachaPriceInfoPresenter::AwaitEndOfDiscount() {
    // Comes before the return below, so that the call of an earlier machine is not left pending
    // when this one has no running discount.
    _endOfDiscount.Cancel();
    const auto& term = _machine->DiscountAvailableTerm.FromTo;
    if (!term || !term->Contains(_scheduler->Now())) return;
    // The end itself still belongs to it.
    _endOfDiscount.Set(*_scheduler, term->To() + Milliseconds(1), [this] { Refresh(); });
}

void UISpecialBlockGachaPriceInfoPresenter::ShowDailyCount(RemainCount remaining) const {
    _dailyCountRoot->SetActive(_machine->IsDailyResetMachine());
    if (!_machine->IsDailyResetMachine()) return;
    const bool isFree = remaining.Free > 0;
    const int free = _machine->DailyAvailableCount.value_or(0);
    // Without an advertisement count of its own the machine shows the free one as the limit: a
    // free count of 3 and no advertisement count give 3 for both kinds.
    const int limit = isFree ? free : _machine->DailyAdvertisementCount.value_or(free);
    std::string count = std::to_string(isFree ? remaining.Free : remaining.Advertisement);
    // With a table count of 1 and 2 free draws left, the 2 gets the bonus colour, and once 1 is
    // left it is plain again. Without a table count the fallback of 0 would colour any number,
    // hence the first check.
    if (_machine->DailyAvailableCount && free < remaining.Free) {
        count = fmt::format("<color={}>{}</color>", _bonusAppliedCountTextColor.ToHexRgba(), count);
    }
    _dailyCountText->Text = TextRepoUtils::Format(*_textRepo, Keys::FormatRemainDailyAvailableCount, count, limit);
}

void UISpecialBlockGachaPriceInfoPresenter::RefreshPickupButton(const SpecialBlockGachaMachineInfo& machine,
                                                                const PurchasePriceModel& price,
                                                                Framework::UIPurchaseButtonElement& target,
                                                                int dailyRemainCount) {
    // The branches below each set only a part of the button, so additions from an earlier call are
    // reset first.
    target.ResetAdditionalInfo();
    // Checked before the kind of price, since with no draw left the button shows the time until
    // tomorrow whatever the price would be.
    if (dailyRemainCount < 1) {
        return target.SetUpPrice(_calendar->GetBeginTimeOfTomorrow(),
                                 (*_textRepo)[Keys::FormatPurchaseButtonRemainTime]);
    }
    // The look of an advertisement price depends on the paid pass, which is why the expiry of the
    // pass leads to a Refresh.
    if (price.Type == PurchasePriceModel::PriceType::Advertisement) {
        return target.SetUpPrice(price, _veskPass->IsActivatedPaidVeskPass ? PaidVeskPass::Active : PaidVeskPass::None);
    }
    // Only a currency price that carries an original value gets the badge; the percentage comes
    // from the machine's row and not from the model.
    if (price.Type == PurchasePriceModel::PriceType::Currency && price.OriginalPriceValue) {
        target.SetUpBadge(UIPriceBadgeElement::ViewType::Discount, machine.Price.DiscountPercent());
    }
    target.SetUpPrice(price,
                      TextRepoUtils::Format(*_textRepo, Keys::FormatPurchaseButtonGachaCountInfo,
                                            static_cast<int>(SpecialBlockGachaCount::Five)),
                      PriceIcon::Shown);
}

void UISpecialBlockGachaPriceInfoPresenter::ShowDiscount(const PurchasePriceModel& price) const {
    const bool isOnButton = _priceBadgeCondition == PriceBadgeAdditionalConditionType::x5ButtonPrice;
    // In the mode x5ButtonPrice a running discount stays hidden while the next draw is not paid
    // with a currency; in the mode None the kind of price does not matter.
    const bool isShown = _machine->GetPriceInfo(*_clock).IsDiscounted &&
                         (!isOnButton || price.Type == PurchasePriceModel::PriceType::Currency);
    if (isShown && isOnButton) {
        // As a child of the button the badge follows it from now on, while its present place in
        // the world is kept.
        _priceBadge->GetTransform().SetParent(&_x5Button->GetTransform(), Keep::WorldPlace);
    }
    isShown ? _priceBadge->LoadContents(UIPriceBadgeElement::ViewType::Discount, _machine->Price.DiscountPercent())
            : _priceBadge->LoadContentsNotUse();
}

void UISpecialBlockGachaPriceInfoPresenter::ShowMembershipBonus(RemainCount remaining) const {
    // What the membership adds to the table's count: 3 with the bonus against 1 in the table gives
    // 2.
    const int bonus =
        _memberships->GetBlockGachaDailyAvailableCountWithBonus(*_machine) - _machine->DailyAvailableCount.value_or(0);
    // The bonus also disappears once the free draws are used up, even though the membership still
    // grants it.
    _membershipBonusRoot->SetActive(remaining.Free > 0 && bonus > 0);
    if (bonus <= 0) return;
    _membershipBonusText->Text =
        TextRepoUtils::Format(*_textRepo, MembershipTextKeys::MembershipBenefitAdditionalCountFormat, bonus);
}

UICurrencyType UISpecialBlockGachaPriceInfoPresenter::GetTopCurrencyFlag() const {
    using PriceType = GachaPriceInfo::PriceType;
    using enum TopCurrencyMileageCheckType;
    // The mode picks the question: whether a draw earns mileage, or whether the machine has a
    // mileage shop.
    const bool showsMileage = _mileageCheckType == AcquireMileage ? _machine->AcquireMileageAmount > BlockMileage::Zero
                                                                  : _machine->UseMileageShop;
    UICurrencyType shown = _machine->Price.Type == PriceType::Crystal      ? UICurrencyType::Crystal
                           : _machine->Price.Type == PriceType::BlockPiece ? UICurrencyType::BlockPiece
                                                                           : UICurrencyType::None;
    // Tickets are added to the currency of the price and do not replace it, so a Crystal price
    // with a ticket price above zero shows both.
    if (_machine->GetTicketPriceInfo(*_clock).Value > Ticket::Zero) {
        shown = shown | UICurrencyType::SpecialBlockGachaTicket;
    }
    return showsMileage ? shown | UICurrencyType::BlockMileage : shown;
}

void UISpecialBlockGachaPriceInfoPresenter::UpdateMileageIcons() {
    UICurrencyType shown = GetTopCurrencyFlag();
    const auto& season = _machine->SeasonBlockMileageKey;
    const bool isSeason = season && _seasonCurrencies->IsAvailable(*season);
    if (isSeason) {
        // The season's mileage takes the place of the common one: Crystal with BlockMileage
        // becomes Crystal with SeasonBlockMileage. It is added even where the common one was not
        // shown.
        shown = (shown & ~UICurrencyType::BlockMileage) | UICurrencyType::SeasonBlockMileage;
        // The list can be null here. Where there is one, it learns the season before the flag that
        // shows its mileage is set.
        if (auto* list = _topCurrencyList->Expose()) list->SetSeasonBlockMileage(*season);
    }
    _topCurrencyList->UpdateFlag(shown);
    // Without an available season the icon is loaded with none, so that it does not keep the
    // season of an earlier machine.
    if (_seasonCurrencyIcon) _seasonCurrencyIcon->LoadContents(isSeason ? season : std::nullopt);
}

void UISpecialBlockGachaPriceInfoPresenter::Describe(ComponentRecord<UISpecialBlockGachaPriceInfoPresenter>& record) {
    using Self = UISpecialBlockGachaPriceInfoPresenter;
    record.Fields<&Self::_topCurrencyList, &Self::_x5Button, &Self::_priceBadge, &Self::_seasonCurrencyIcon,
                  &Self::_toggleGroup, &Self::_dailyCountRoot, &Self::_dailyCountText, &Self::_membershipBonusRoot,
                  &Self::_membershipBonusText, &Self::_bonusAppliedCountTextColor>();
    record.Injects<&Self::_prices, &Self::_memberships, &Self::_veskPass, &Self::_seasonCurrencies, &Self::_newDots,
                   &Self::_clock, &Self::_calendar, &Self::_textRepo, &Self::_scheduler>();
    // The two event buses are needed only to subscribe, so they come as parameters of Construct
    // and have no fields.
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UISpecialBlockGachaPriceInfoPresenter> registeredUISpecialBlockGachaPriceInfoPresenter;
}

}
