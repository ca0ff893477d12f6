/*
 * Runs around the dialogue with a Pipo met for the first time. Before it the server is told,
 * unless the record already notes a meeting in this session; after it the status moves on from
 * NotHaveMet to NotOwned.
 */
#include "Features/CityTour/Finds/Pipos/CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo.h"

#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Finds/CityTourApiProcessor.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Finds/PickUp/CityTourPickupPipoNoticeOpener.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

using FirstMeeting = CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo;

Task<> FirstMeeting::OnBeforeStartDialogue() {
    // Held in a local until the request is through, so a failure releases it on the way out and
    // _dialogue stays as it was.
    Subscription dialogue = _eventBus.RunNpcPlayDialogue();
    if (!_tour.CityTourRecord->HasMetInThisSessionPerkPipo) co_await IfAlive(*this, RequestAsync());
    _dialogue = std::move(dialogue);
}

Task<> FirstMeeting::RequestAsync() {
    const Framework::InputIgnoreFlagScope input(_inputIgnoreFlag, *this);
    co_await IfAlive(*this, _cityTourApiProcessor.AddHaveMetPipoAsync(_perkKey));
    CityTourRecord& tour = *_tour.CityTourRecord;
    // Set after the server call has succeeded, so a failed request is made again at the next
    // dialogue.
    tour.HasMetInThisSessionPerkPipo = true;
    if (tour.PerkPipoStatus != CityTourPerkPipoStatus::NotHaveMet) co_return;
    _noticeOpener.Open(CityTourTextKeys::MeetNewPipoNoti);
    _soundPlayer.PlayOneShot("event:/se/city_tour/citytour_pipo_new_notice");
}

void FirstMeeting::OnAfterEndDialogue() {
    CityTourRecord& tour = *_tour.CityTourRecord;
    // The status changes before the subscription is disposed, so whatever its end sets off already
    // finds the new one.
    if (tour.HasMetInThisSessionPerkPipo && tour.PerkPipoStatus == CityTourPerkPipoStatus::NotHaveMet) {
        tour.PerkPipoStatus = CityTourPerkPipoStatus::NotOwned;
    }
    _dialogue.Dispose();
}

}
