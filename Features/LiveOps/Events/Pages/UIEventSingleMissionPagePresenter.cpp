/*
 * Shows the first mission of an event's first group, and lets the player go where it is done or
 * claim its reward. LoadContents picks the rows and the state that the click handlers and the
 * state machine rely on, so it must come first. Purge cancels a running claim, and the page can be
 * loaded again afterwards.
 */
#include "Features/LiveOps/Events/Pages/UIEventSingleMissionPagePresenter.h"

#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Missions/UIEventMissionCellPresenter.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Guides.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

void UIEventSingleMissionPagePresenter::LoadContents(const EventKey& eventKey) {
    _groupInfo = &_tables->EventMissionGroupTable[_tables->EventDataTable[eventKey].EventReferenceKeys.at(0)];
    _memberInfo = &_tables->EventMissionMemberTable[_groupInfo->EventMissionMemberKeys.at(0)];
    const bool isDone = _accountConditionChecker->GetProgress(_memberInfo->Key).IsFulfilled();
    // Received is tested first, since a claimed mission can still count as fulfilled and would
    // otherwise look claimable again.
    const EventMemberState state = _eventPanelServant->HasReceivedMemberReward(_memberInfo->Key)
                                       ? EventMemberState::Received
                                   : isDone ? EventMemberState::Receivable
                                            : EventMemberState::Progress;
    // The enum value is the state number: Progress 0, Receivable 1, Received 2. Reordering the
    // enum would show the wrong look.
    _fsmController->SetStateWithoutTransition(static_cast<int>(state));
    // The cell is optional, so a template may leave it out.
    if (_mission) _mission->LoadContents(*_memberInfo, state);
}

void UIEventSingleMissionPagePresenter::Purge() {
    _cts.CancelAndDispose();
    // A cancelled source stays cancelled, so the next claim needs a new one.
    _cts = CancellationSource();
}

void UIEventSingleMissionPagePresenter::OnClickGuide() {
    // A mission without a condition leads nowhere, and the click is ignored.
    if (const auto& condition = _memberInfo->Condition()) _forceUIMoveService->Move(*condition, true);
}

void UIEventSingleMissionPagePresenter::OnClickReceive() {
    _claim.Run([this] {
        // The keys of the whole group are passed, not just the mission shown.
        return _eventPanelServant->ReceiveMissionRewardAsync(
            _groupInfo->EventMissionMemberKeys, [this] { HandleOnAfterReceiveReward(); }, _cts.Token());
    });
}

void UIEventSingleMissionPagePresenter::HandleOnAfterReceiveReward() {
    // Here the change is played as a transition, while LoadContents sets the state directly.
    _fsmController->TransitionToState(static_cast<int>(EventMemberState::Received));
}

void UIEventSingleMissionPagePresenter::Describe(ComponentRecord<UIEventSingleMissionPagePresenter>& record) {
    using Self = UIEventSingleMissionPagePresenter;
    record.Fields<&Self::_fsmController, &Self::_mission>();
    record.Operations<&Self::OnClickGuide, &Self::OnClickReceive>();
    record.Injects<&Self::_forceUIMoveService, &Self::_eventPanelServant, &Self::_tables,
                   &Self::_accountConditionChecker>();
}

namespace {
const RegisterComponent<UIEventSingleMissionPagePresenter> registeredUIEventSingleMissionPagePresenter;
}

}
