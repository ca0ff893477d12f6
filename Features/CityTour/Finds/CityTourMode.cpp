/*
 * Keeps the control panel hidden and the character locked while a pickup or a dialogue runs, and
 * tells the player once when the tour is complete. Start events lead to HideControlPanel and end
 * events to ShowControlPanel, which share a count. When it is back at zero, the panel returns and
 * the tour is checked for completion.
 */
#include "Features/CityTour/Finds/CityTourMode.h"

#include "Engine/Objects/SceneObject.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Ways/CityTourEntryRewardNotiOpener.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CityTourMode> registeredCityTourMode;
}

void CityTourMode::OnStart() {
    _controlPanelActiveStack.emplace(*_controlPanel, true);
    for (Event<>* start : {&_eventBus->OnStartPickupPipoFlow, &_eventBus->OnStartPickupRewardFlow,
                           &_eventBus->OnStartCityTourNpcPlayDialogue}) {
        start->Add(*this, &CityTourMode::HideControlPanel);
    }
    for (Event<>* end : {&_eventBus->OnEndPickupPipoFlow, &_eventBus->OnEndPickupRewardFlow,
                         &_eventBus->OnEndCityTourNpcPlayDialogue}) {
        end->Add(*this, &CityTourMode::ShowControlPanel);
    }
    _villageInteractionObjectEventBus->OnStartDialogue.Add(*this, &CityTourMode::HandleOnStartDialogue);
    _villageInteractionObjectEventBus->OnEndDialogue.Add(*this, &CityTourMode::HandleOnEndDialogue);
}

void CityTourMode::HideControlPanel() {
    // Flows may overlap, so only the first start hides and only the last end shows. If a pickup
    // starts during a dialogue, the count goes 1, 2, 1, 0, and the panel returns at 0. Each start
    // needs its end for this.
    if (_hideCount++ > 0) return;
    _controlPanelActiveStack->Set(*this, false);
    _standing.emplace(*_characterControllerLock);
}

void CityTourMode::ShowControlPanel() {
    if (--_hideCount > 0) return;
    _controlPanelActiveStack->Unset(*this);
    _standing.reset();
    // Checked only here, after the last flow, so the notice does not open over a film or a
    // dialogue.
    TryNotify();
}

void CityTourMode::TryNotify() {
    if (IsEnabledNotify()) Notify();
}

bool CityTourMode::IsEnabledNotify() const {
    const CityTourRecord& tour = *_tour->CityTourRecord;
    // Whoever comes back to a tour may have taken the Pipo before, who does not open the popup again.
    const bool hasMetPipo = !tour.PickUpPerkPipoKey || tour.HasMetInThisSessionPerkPipo ||
                            tour.PerkPipoStatus == CityTourPerkPipoStatus::Done;
    // Needs no rewards left and the Pipo met, where a tour without a Pipo passes.
    return !_isCityTourDoneNotify && tour.TotalRemainRewardCount() <= 0 && hasMetPipo;
}

void CityTourMode::Notify() {
    // Set before the notice opens, so a further TryNotify cannot open a second one.
    _isCityTourDoneNotify = true;
    _notices->OpenAsync(CityTourNotice::Completion);
}

void CityTourMode::Describe(ComponentRecord<CityTourMode>& record) {
    using Self = CityTourMode;
    record.Fields<&Self::_controlPanel>();
    record.Operations<&Self::TryNotify>();
    record.Injects<&Self::_eventBus, &Self::_villageInteractionObjectEventBus, &Self::_tour, &Self::_notices,
                   &Self::_characterControllerLock>();
}

}
