/*
 * Fills one cell of the tour list from an entry record. The entry's progress and the player's
 * tickets decide the cell's state, which is set before the texts and also decides whether the
 * village picture is loaded. The host's key is kept for the click.
 */
#include "Features/CityTour/Ways/Entry/UICityTourEntryCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Engine/Interface/UIText.h"
#include "Features/CityTour/Ways/Entry/CityTourTickets.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourEntryCellPresenter> registeredUICityTourEntryCellPresenter;
}

void UICityTourEntryCellPresenter::LoadContents(const CityTourEntryRecord& entry) {
    const UserInfoRecord& host = entry.UserInfoRecord;
    // The record itself is not kept, so a later click carries this key and the receiver looks the
    // entry up again.
    _host = host.Mid();
    const State state = GetEntryFSMState(entry);
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _profile->LoadContents(host);
    // A completed cell skips the picture and leaves the image view as it was.
    if (state != State::Completed) {
        _image->Load({_host, RepresentativeImageSlotType::Representative}, entry.RepresentativeImageUrl);
    }
    _nameText->Text = host.User.Name;
    _ticketText->Text = std::to_string(entry.NeedTicket.GetValue());
    _likeText->Text = ToStringInCommaStyle(entry.TotalLikeCount);
    _boxText->Text = std::to_string(entry.BoxCount);
    _pipoText->Text = std::to_string(CityTourEntryRecord::PipoCount);
}

UICityTourEntryCellPresenter::State UICityTourEntryCellPresenter::GetEntryFSMState(
    const CityTourEntryRecord& entry) const {
    // Completion is tested first, so a finished tour stays Completed whatever tickets are owned.
    if (entry.IsComplete()) return State::Completed;
    // A started tour has been paid for. With a price of 2 and no tickets left it still gives
    // CanEnter.
    const bool isPaid = entry.State == CityTourState::Started;
    return isPaid || _tickets->IsEnough(entry.NeedTicket) ? State::CanEnter : State::NotEnoughTicket;
}

void UICityTourEntryCellPresenter::Describe(ComponentRecord<UICityTourEntryCellPresenter>& record) {
    using Self = UICityTourEntryCellPresenter;
    record.Fields<&Self::_stateFSMController, &Self::_profile, &Self::_image, &Self::_nameText, &Self::_ticketText,
                  &Self::_likeText, &Self::_boxText, &Self::_pipoText>();
    record.Injects<&Self::_tickets>();
    record.Operations<&Self::HandleClickCell>();
}

}
