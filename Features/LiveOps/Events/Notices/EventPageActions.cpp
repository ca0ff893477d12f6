/*
 * Two actions for an event page, both of which look up the page's injected event key in the event
 * table when they run. One follows the event's acquisition guide and then leaves the panel, the
 * other opens the contents guide of the event.
 */
#include "Features/LiveOps/Events/Notices/EventPageActions.h"

#include "Data/Tables/Events/EventDataTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Guides/ContentsGuideOpener.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Game {

// Execute returns nothing, so the task is started here and nobody waits for it.
void EventAcquisitionGuideMoveActionBehaviour::Execute() { MoveAsync(); }

Task<> EventAcquisitionGuideMoveActionBehaviour::MoveAsync() {
    const AcquisitionGuide& guide = (*_eventDataTable)[*_eventKey].AcquisitionGuide;
    // The page can go away during this wait, and the next line reads a member, hence IfAlive.
    const bool isThere = co_await IfAlive(*this, _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(guide));
    // When the guide reports false, the panel stays open and the player remains on the page.
    if (isThere) _panelExit->ExitAsync();
}

void EventAcquisitionGuideMoveActionBehaviour::Describe(
    ComponentRecord<EventAcquisitionGuideMoveActionBehaviour>& record) {
    using Self = EventAcquisitionGuideMoveActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_acquisitionGuideService, &Self::_eventDataTable, &Self::_eventKey, &Self::_panelExit>();
}

void EventContentsGuideOpenActionBehaviour::Execute() {
    const auto guide = (*_eventDataTable)[*_eventKey].ContentsGuideOpenInfo();
    // An event without guide info makes this a click without effect.
    if (guide) _contentsGuideOpener->OpenAsync(guide->Key, guide->CanCloseOnAnyPage);
}

void EventContentsGuideOpenActionBehaviour::Describe(ComponentRecord<EventContentsGuideOpenActionBehaviour>& record) {
    using Self = EventContentsGuideOpenActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_contentsGuideOpener, &Self::_eventDataTable, &Self::_eventKey>();
}

namespace {
const RegisterComponent<EventAcquisitionGuideMoveActionBehaviour> registeredEventAcquisitionGuideMoveActionBehaviour;
const RegisterComponent<EventContentsGuideOpenActionBehaviour> registeredEventContentsGuideOpenActionBehaviour;
}

}
