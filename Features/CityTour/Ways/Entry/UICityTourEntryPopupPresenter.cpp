/*
 * Fills the popup that describes one host and the tour of his village. Creators get their licence
 * shown, others a profile and a name. The popup keeps a copy of the host for the profile button
 * and the action for the start button, so neither needs the entry record later.
 */
#include "Features/CityTour/Ways/Entry/UICityTourEntryPopupPresenter.h"

#include "Engine/Interface/UIText.h"
#include "Features/CityTour/Ways/Entry/CityTourTickets.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Profiles/ProfilePopupOpenActionBehaviour.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourEntryPopupPresenter> registeredUICityTourEntryPopupPresenter;
}

void UICityTourEntryPopupPresenter::LoadContents(const CityTourEntryRecord& entryRecord, std::function<void()> action) {
    _host = entryRecord.UserInfoRecord;
    _action = std::move(action);
    const bool isCreator = _host.User.HasCreatorLicense();
    // The bool serves as the state index: 0 for an ordinary host, 1 for a creator.
    _isCreatorFSMController->SetStateWithoutTransition(isCreator);
    // One of the two widgets is filled, the one that belongs to the state set above.
    if (isCreator) {
        _creatorLicense->LoadContents(_host);
    } else {
        _maker->LoadContents(_host);
        _makerNameText->Text = _host.User.Name;
    }
    _ticketText->Text = std::to_string(entryRecord.NeedTicket.GetValue());
    _boxText->Text = std::to_string(entryRecord.BoxCount);
    _pipoText->Text = std::to_string(CityTourEntryRecord::PipoCount);
    // Negated, so state 1 means that tickets are lacking, contrary to the field's name. A price of
    // 3 with 1 owned gives state 1; with 3 owned it gives 0.
    _hasTicketFSMController->SetStateWithoutTransition(!_tickets->IsEnough(entryRecord.NeedTicket));
}

void UICityTourEntryPopupPresenter::HandleOnClickProfileButton() {
    _profileOpener->OpenProfilePopup(_host, *_creatorLicense);
}

void UICityTourEntryPopupPresenter::Describe(ComponentRecord<UICityTourEntryPopupPresenter>& record) {
    using Self = UICityTourEntryPopupPresenter;
    record
        .Fields<&Self::_isCreatorFSMController, &Self::_hasTicketFSMController, &Self::_creatorLicense, &Self::_maker,
                &Self::_makerNameText, &Self::_ticketText, &Self::_boxText, &Self::_pipoText, &Self::_profileOpener>();
    record.Injects<&Self::_tickets>();
    record.Operations<&Self::HandleOnClickStart, &Self::HandleOnClickProfileButton>();
}

}
