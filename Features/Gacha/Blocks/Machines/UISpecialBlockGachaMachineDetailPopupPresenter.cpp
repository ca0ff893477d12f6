/*
 * Runs the popup of one machine: it fills in the texts, badges and prices, starts a draw on a tap,
 * and opens the block list, the chances and the mileage shop. LoadContents must run before a tap
 * or a refresh, since the rest reads the machine that it stores. A tap on the draw button passes a
 * chain of checks on the button's price model before the draw flow starts. Mileage left from a
 * season that is over is fetched anew and explained to the player.
 */
#include "Features/Gacha/Blocks/Machines/UISpecialBlockGachaMachineDetailPopupPresenter.h"

#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/ShopTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaFlow.h"
#include "Features/Gacha/Blocks/Entrances/SpecialBlockMachineNewDotService.h"
#include "Features/Gacha/Blocks/Machines/SpecialBlockMachineBlockListPopupOpener.h"
#include "Features/Gacha/Blocks/Machines/SpecialBlockProbabilityInfoPopupOpener.h"
#include "Features/Gacha/Blocks/Results/ResultWidgets.h"
#include "Features/Gacha/Blocks/Shop/MachineWidgets.h"
#include "Features/Gacha/Blocks/Shop/UISpecialBlockGachaPriceInfoPresenter.h"
#include "Features/Gacha/Mileage/MileageShopPopupOpener.h"
#include "Framework/Looks/Selection/ActiveSwitches.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Time/SeasonCurrencyService.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/StoreApis.h"

namespace Nimb::Game {

using ButtonState = Framework::UIPurchaseButtonElement::FsmState;

void UISpecialBlockGachaMachineDetailPopupPresenter::OnStart() {
    // The popup may still be open when the date passes. The prices are then loaded again and the
    // machine is marked as seen once more; both read _machine, so it must be set by then.
    _newDay = _globalEvents->OnGameDatePassed.Subscribe([this](GameDate) {
        RefreshPriceInfos();
        _newDots->SetSeen(_machine->Key);
    });
}

void UISpecialBlockGachaMachineDetailPopupPresenter::LoadContents(const SpecialBlockGachaMachineInfo& machine,
                                                                  Sprite* background) {
    // Comes first, as RefreshPriceInfos and the mileage check at the end read the stored pointer.
    _machine = &machine;
    _newDots->SetSeen(machine.Key);
    _timeLimit->LoadContents(machine);
    _season->LoadContents(machine);
    _gradeOnlyBadge->LoadContents(machine.SpecialBadgeIcon);
    _titleText->Text = (*_textRepo)[machine.Name];
    _descriptionText->Text = (*_textRepo)[machine.Desc];
    _backgroundImage->Sprite = background;
    _mileageShopButton->SetActive(machine.UseMileageShop);
    RefreshPriceInfos();
    CheckAndRefreshSeasonBlockMileage();
}

void UISpecialBlockGachaMachineDetailPopupPresenter::RefreshPriceInfos() {
    using Info = UISpecialBlockGachaPriceInfoPresenter;
    _remainToggle->SetOn(Framework::UIElementToggleGroupActive::TargetType::B);
    _priceInfo->LoadContents(*_machine, Info::TopCurrencyMileageCheckType::UseMileageShop,
                             Info::PriceBadgeAdditionalConditionType::None);
}

void UISpecialBlockGachaMachineDetailPopupPresenter::CheckAndRefreshSeasonBlockMileage() {
    const auto& season = _machine->SeasonBlockMileageKey;
    // All three must hold: the machine has a season key, that season is no longer available, and
    // some of its mileage is left. With 30 left the player gets the message, with 0 there is
    // nothing to tell. The key is tested first because the other two dereference it.
    if (season && !_seasonCurrencyService->IsAvailable(*season) && (*_seasonCurrencies)[*season] != 0) {
        RefreshSeasonCurrenciesAsync();
    }
}

Task<> UISpecialBlockGachaMachineDetailPopupPresenter::RefreshSeasonCurrenciesAsync() {
    // The order matters: the new amounts are committed first, the message then waits for the
    // player, and the prices are loaded last, so that they follow the new amounts.
    co_await IfAlive(*this, CommitAsync(*_transactor, _seasonCurrencyApi->GetSeasonCurrencyAsync()));
    co_await IfAlive(*this, _commonPopupOpener->Open(MileageShopTextKeys::ExpiredSeasonBlockMileageTitle)
                                .ShowDescription(MileageShopTextKeys::ExpiredSeasonBlockMileageMessage)
                                .ShowCloseButton(TermTextKeys::OK)
                                .WaitAsync());
    RefreshPriceInfos();
}

void UISpecialBlockGachaMachineDetailPopupPresenter::HandleOnClickPickup5() {
    _drawing.Run([this] { return ProcessGachaPickUpAsync(); });
}

Task<> UISpecialBlockGachaMachineDetailPopupPresenter::ProcessGachaPickUpAsync() {
    // A function and not a stored value, so that the second test sees the price model as it stands
    // after the refresh.
    const auto isFree = [this] {
        return _x5Button->PriceModel && _x5Button->PriceModel->Type == Framework::PurchasePriceModel::PriceType::Free;
    };
    if (isFree()) {
        // Draws that come with a membership may have ended with it.
        RefreshPriceInfos();
        // No longer free: the tap ends here with the prices loaded anew, so a player who tapped a
        // free draw doesn't pay for it.
        if (!isFree()) co_return;
    }
    const ButtonState state = _x5Button->FSMState();
    // Comes before the price check, so a disabled button answers with this alert and not with the
    // notice about too little currency.
    if (state == ButtonState::DisabledWithTimer || state == ButtonState::DisabledPrice) {
        _alert->Pop(SpecialBlockGachaMachineTextKeys::AlertNotEnoughDailyAvailableCount);
        co_return;
    }
    if (!_x5Button->PriceModel) co_return;
    SpecialBlockGachaFlow::Payment payment{*_x5Button->PriceModel};
    if (!payment.Price.IsEnough()) {
        _notEnoughOpener->CheckAndAlertNotEnough(*payment.Price.Price);
        co_return;
    }
    if (payment.Price.Type == Framework::PurchasePriceModel::PriceType::Advertisement) {
        // Only an ad that was rewarded leads on to the draw, and its context id travels with the
        // payment. Each wait in this method goes through IfAlive, as the code after it uses
        // members of the component.
        const AdResult seen = co_await IfAlive(*this, _advertisements->LoadAndShowAdAsync(AdPlacementId::VeskGacha));
        if (!seen.IsRewarded) co_return;
        payment.AdContextId = seen.AdContextId;
    }
    if (co_await IfAlive(*this, _flow->RunAsync(*_machine, std::move(payment)))) RefreshPriceInfos();
}

void UISpecialBlockGachaMachineDetailPopupPresenter::HandleOnClickShowDetail() {
    _showing.Run([this] { return _blockListPopupOpener->OpenAsync(_machine->GachaPoolKey); });
}
void UISpecialBlockGachaMachineDetailPopupPresenter::HandleOnClickShowProbabilityTemp() {
    _showing.Run([this] { return _probabilityPopupOpener->OpenAsync(_machine->GachaPoolKey); });
}
// Takes the machine's own key, whereas the two openers above take the key of its pool.
void UISpecialBlockGachaMachineDetailPopupPresenter::HandleOnClickShowMileageShop() {
    _showing.Run([this] { return _mileageShopPopupOpener->OpenAsync(_machine->Key); });
}

// A new handle, service or tap handler must be added to these lists too, as nothing else here sets
// those pointers. State that the code fills by itself, such as _machine, stays out.
void UISpecialBlockGachaMachineDetailPopupPresenter::Describe(
    ComponentRecord<UISpecialBlockGachaMachineDetailPopupPresenter>& record) {
    using Self = UISpecialBlockGachaMachineDetailPopupPresenter;
    record.Fields<&Self::_priceInfo, &Self::_season, &Self::_timeLimit, &Self::_gradeOnlyBadge, &Self::_backgroundImage,
                  &Self::_titleText, &Self::_descriptionText, &Self::_x5Button, &Self::_mileageShopButton,
                  &Self::_remainToggle>();
    record.Injects<&Self::_flow, &Self::_newDots, &Self::_blockListPopupOpener, &Self::_probabilityPopupOpener,
                   &Self::_mileageShopPopupOpener, &Self::_commonPopupOpener, &Self::_notEnoughOpener,
                   &Self::_advertisements, &Self::_seasonCurrencyService, &Self::_seasonCurrencies,
                   &Self::_seasonCurrencyApi, &Self::_transactor, &Self::_alert, &Self::_globalEvents,
                   &Self::_textRepo>();
    record.Operations<&Self::HandleOnClickPickup5, &Self::HandleOnClickShowDetail,
                      &Self::HandleOnClickShowProbabilityTemp, &Self::HandleOnClickShowMileageShop>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaMachineDetailPopupPresenter>
    registeredUISpecialBlockGachaMachineDetailPopupPresenter;
}

}
