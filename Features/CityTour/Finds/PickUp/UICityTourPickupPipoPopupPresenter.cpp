/*
 * Offers the Pipo for a price in presents and settles one result for the flow that opened it.
 * LoadContents must come first, since the price, the films and the result rest on the key and
 * status it stores. A click either sends the request, plays a film and closes the popup, or, with
 * too few presents, offers the way to the shop. Whatever has happened by then, OnDestroy completes
 * the result, so that the waiting flow is not left hanging.
 */
#include "Features/CityTour/Finds/PickUp/UICityTourPickupPipoPopupPresenter.h"

#include <algorithm>

#include "Base/Scenes/Directors.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Timelines/Director.h"
#include "Features/CityTour/Finds/CityTourApiProcessor.h"
#include "Features/CityTour/Finds/PickUp/ChangeDayNightPerkPipoPickupBehaviour.h"
#include "Features/CityTour/Finds/PickUp/UICityTourPickupButton.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Flows/Pipos/UIFullImagePipoBasePopup.h"
#include "Game/Flows/Prompts/CommonPopupBuilderExtension.h"
#include "Game/Openers/Shops.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICityTourPickupPipoPopupPresenter> registeredUICityTourPickupPipoPopupPresenter;

// One group serves both for counting what the player owns and for choosing the item shown when he
// lacks some.
constexpr auto presents = FunctionalDefinitionGroup::PipoPickup;

// Keeps just the ways that lead to the cash shop. The guide is taken by value, so the entry in the
// item table stays whole.
AcquisitionGuide WaysToTheShop(AcquisitionGuide guide) {
    std::erase_if(guide, [](const AcquisitionGuideEntry& entry) {
        return entry.Type != AcquisitionGuideType::CashShopGroup &&
               entry.Type != AcquisitionGuideType::CashShopPeriodic &&
               entry.Type != AcquisitionGuideType::CashShopMembership;
    });
    return guide;
}

}

void UICityTourPickupPipoPopupPresenter::LoadContents(PerkKey perkKey, CityTourPerkPipoStatus perkPipoStatus) {
    _perkKey = perkKey;
    _pipoState = perkPipoStatus;
    const auto owned = _pipos->TryGet(perkKey);
    // Ownership is asked first, so a Pipo missing from the player's records counts as new whatever
    // the status says, and is shown at level One. One owned at level Two with the status Owned is
    // shown at Two, before his rise.
    const PipoGainState state = !owned                                                 ? PipoGainState::New
                                : perkPipoStatus == CityTourPerkPipoStatus::IsMaxLevel ? PipoGainState::MaxLevel
                                                                                       : PipoGainState::BeforeLevelUp;
    _fullImagePipoGainPopupPresenter->LoadContents({perkKey, owned ? owned->Level : Level::One}, state);
    _pipo->LoadContents(perkKey, false, [this] { _pipo->PlayAnimation(_onClickAnimation); });
    _pipo->PlayAnimation(_idleAnimation);
    // The number of presents can change while the popup is open, for example after a purchase. The
    // value passed in is ignored and the count is taken from the inventory again.
    _changes = _display->PipoPickup.Subscribe([this](int) { RefreshButton(); });
    RefreshButton();
    if (_changeDayNightPerkPipoPickupBehaviour) _changeDayNightPerkPipoPickupBehaviour->Init(perkKey);
}

// The price depends on the grade of the Pipo alone, not on his level.
int UICityTourPickupPipoPopupPresenter::GetNeedPickupItemAmount() const {
    const PerkPipoGrade grade = (*_details)[_perkKey].Grade;
    switch (grade) {
        case PerkPipoGrade::Master: return _settings->PipoPickupPrice.Master;
        case PerkPipoGrade::Expert: return _settings->PipoPickupPrice.Expert;
        case PerkPipoGrade::Citizen: return _settings->PipoPickupPrice.Citizen;
    }
    ThrowOutOfRange("grade", static_cast<int>(grade));
}

int UICityTourPickupPipoPopupPresenter::GetOwnedPickupItemAmount() const {
    return FunctionalItemUtils::GetTotalAmounts(presents, *_inventory, *_functionalItemTable);
}

void UICityTourPickupPipoPopupPresenter::RefreshButton() const {
    _cityTourPickupButton->LoadContents(GetOwnedPickupItemAmount(), GetNeedPickupItemAmount());
}

void UICityTourPickupPipoPopupPresenter::HandleOnClickAcceptButton() {
    _flow.Run([this] {
        // Counted anew at the click, by the same rule as the button's text, so the choice does not
        // hang on what was last drawn.
        const bool isEnough = GetOwnedPickupItemAmount() >= GetNeedPickupItemAmount();
        return isEnough ? AcceptAsync() : AskAndMoveAsync();
    });
}

Task<> UICityTourPickupPipoPopupPresenter::AcceptAsync() {
    // Input stays ignored until this coroutine ends, through the request and the film.
    const Framework::InputIgnoreFlagScope input(*_inputIgnoreFlag, *this);
    // Stored before the film, so that a popup destroyed halfway through still reports what was
    // received and not a refusal. If the request throws, nothing is stored.
    _accepted = Classify(co_await IfAlive(*this, _cityTourApiProcessor->ReceiveCityTourPickUpPipoAsync()));
    co_await IfAlive(*this, TryPlayAsync(PlayFilmAsync()));
    // Set before the exit. OnDestroy tries again later, which changes nothing once a result is
    // there.
    _result.TrySetResult(*_accepted);
    _popupExit->ExitAsync();
}

Task<> UICityTourPickupPipoPopupPresenter::PlayFilmAsync() {
    // The state is the one from before the request: an owned Pipo who can still rise gets the film
    // of his new level.
    if (_pipoState == CityTourPerkPipoStatus::Owned) {
        co_return co_await _fullImagePipoGainPopupPresenter->PlayLevelUpTimelineAsync();
    }
    // The other owned states have no film. What follows is for a Pipo who is new to the player.
    if (IsOwned(_pipoState)) co_return;
    co_await IfAlive(*this, _fullImagePipoGainPopupPresenter->PlayCompleteTimelineAsync());
    // Stops the turns of day and night, which would otherwise go on changing the light during the
    // long take.
    if (_changeDayNightPerkPipoPickupBehaviour) _changeDayNightPerkPipoPickupBehaviour->Exit();
    _takeHomeLongTake->Owner().SetActive(true);
    // The film has a Pipo of its own, who needs his contents before he can be animated. The empty
    // action means that a click on him does nothing.
    _filmPipo->LoadContents(_perkKey, false, {});
    _filmPipo->PlayAnimation(_onClickAnimation);
    co_await IfAlive(*this, PlayAsync(*_takeHomeLongTake));
}

PickupPipoPopupResult UICityTourPickupPipoPopupPresenter::Classify(ItemUpdateCommitResult got) const {
    // Tours without a server change nothing.
    if (got.UnlockedPipos.empty()) return PickupPipoPopupResult::NewPipo(_perkKey, std::move(got.RewardGroup));
    // Copied out of the list, so the values hold while parts of the result are moved away. Just
    // the first unlocked Pipo is looked at.
    const auto [pipo, before, after] = got.UnlockedPipos.front();
    // The order of the tests matters: a new Pipo ends at level One and must be caught before the
    // test for a rise. From One to Two is a rise, and starting at the highest level falls through
    // to the end.
    if (after == Level::One) return PickupPipoPopupResult::NewPipo(_perkKey, std::move(got.RewardGroup));
    if (before < Const::PerkPipoMaxLevel) {
        return PickupPipoPopupResult::LevelUp(_perkKey, std::move(got.RewardGroup), before);
    }
    // He was at his highest level already, so he is taken out and the group keeps what else was
    // given.
    got.RewardGroup.Remove(pipo);
    return PickupPipoPopupResult::IsMaxLevel(_perkKey, std::move(got.RewardGroup));
}

Task<> UICityTourPickupPipoPopupPresenter::AskAndMoveAsync() {
    const FunctionalItemKey present = _functionalItemTable->GetRepresentativeItemKey(presents);
    // The guide service may be null, which is treated like having no way to the shop.
    const auto action =
        _acquisitionGuideService
            ? _acquisitionGuideService->TryGetAction(WaysToTheShop((*_functionalItemTable)[present].AcquisitionGuide))
            : std::nullopt;
    if (!action) co_return TellMissing();
    const auto popup = _commonPopupOpener->Open(FormattedTextKey(CityTourTextKeys::NotEnoughItemForPresentTitle));
    // This branch is taken with fewer presents than the price, so the difference is above zero: 3
    // owned at a price of 5 shows 2 missing.
    CommonPopupBuilderExtension::ShowNotEnoughItem(popup, present,
                                                   GetNeedPickupItemAmount() - GetOwnedPickupItemAmount(), *_container);
    popup.ShowDescription(FormattedTextKey(CityTourTextKeys::NotEnoughItemForPresentDesc));
    const auto button = popup.ShowActionButton(FormattedTextKey(NotEnoughTextKeys::GoToCashShop));
    // If the player turns the offer down, the pickup popup stays open and he can choose again.
    if (!co_await IfAlive(*this, button.WaitAsync())) co_return;
    // Set before the move, because going to the shop may destroy this popup, and OnDestroy reads
    // the flag.
    _moveToAcquisition = true;
    co_await action->ExecuteAsync();
}

// Used when no way to the shop is found. The words follow what the present would have brought: the
// Pipo himself, his next level, or a gift to one at his highest.
void UICityTourPickupPipoPopupPresenter::TellMissing() const {
    switch (_pipoState) {
        case CityTourPerkPipoStatus::NotHaveMet:
        case CityTourPerkPipoStatus::NotOwned: return _alert->Pop(CityTourTextKeys::NotEnoughItemForGetPipo);
        case CityTourPerkPipoStatus::Owned: return _alert->Pop(CityTourTextKeys::NotEnoughItemForUnlockSecret);
        case CityTourPerkPipoStatus::IsMaxLevel: return _alert->Pop(CityTourTextKeys::NotEnoughItemForPresent);
        case CityTourPerkPipoStatus::Done: return;
    }
}

void UICityTourPickupPipoPopupPresenter::OnDestroy() {
    // Ends the updates first, so that no change of the count reaches a button that is going away.
    _changes.Dispose();
    // A pickup that went through outranks a move to the shop, and a popup closed without either
    // counts as a refusal.
    _result.TrySetResult(_accepted            ? *_accepted
                         : _moveToAcquisition ? PickupPipoPopupResult::MoveAcquisition(_perkKey)
                                              : PickupPipoPopupResult::Refuse(_perkKey));
}

void UICityTourPickupPipoPopupPresenter::Describe(ComponentRecord<UICityTourPickupPipoPopupPresenter>& record) {
    using Self = UICityTourPickupPipoPopupPresenter;
    record.Fields<&Self::_fullImagePipoGainPopupPresenter, &Self::_pipo, &Self::_filmPipo, &Self::_takeHomeLongTake,
                  &Self::_cityTourPickupButton, &Self::_idleAnimation, &Self::_onClickAnimation>();
    // May be left out of the popup, so each use checks it first.
    record.Field<&Self::_changeDayNightPerkPipoPickupBehaviour>().With(LeftOut{});
    record.Operations<&Self::HandleOnClickAcceptButton>();
    record.Injects<&Self::_settings, &Self::_details, &Self::_functionalItemTable, &Self::_inventory, &Self::_display,
                   &Self::_pipos, &Self::_cityTourApiProcessor, &Self::_popupExit, &Self::_inputIgnoreFlag,
                   &Self::_alert, &Self::_commonPopupOpener, &Self::_container, &Self::_acquisitionGuideService>();
}

}
