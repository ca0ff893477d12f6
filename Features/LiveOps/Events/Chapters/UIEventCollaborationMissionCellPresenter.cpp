/*
 * Extends the mission cell with the player's progress and a button that leads to where the mission
 * is done. Init hands over the two services and must run before LoadContents, which uses both.
 * LoadContents lets the base class take the mission first and then adds the way and the progress
 * on top.
 */
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionCellPresenter.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayOneShotBehaviours.h"
#include "Game/Openers/Guides.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

void UIEventCollaborationMissionCellPresenter::Init(const IForceUIMoveService& forceUIMoveService,
                                                    const IAccountConditionChecker& accountConditionChecker,
                                                    OnClickAction onClickActionButton,
                                                    OnClickReceive onClickReceiveButton) {
    // Only the addresses are kept, so both services must outlive the cell.
    _forceUIMoveService = &forceUIMoveService;
    _accountConditionChecker = &accountConditionChecker;
    UIEventMissionCellPresenter::Init(std::move(onClickActionButton), std::move(onClickReceiveButton));
}

void UIEventCollaborationMissionCellPresenter::LoadContents(const EventMissionMemberInfo& missionMemberInfo,
                                                            EventMemberState state) {
    // Goes first, because ShowWay reads the mission through the inherited _missionMemberInfo,
    // which nothing in this class sets.
    UIEventMissionCellPresenter::LoadContents(missionMemberInfo, state);
    // In other states the move button and its sound are left as they are.
    if (state == EventMemberState::Progress) ShowWay();
    // Asked by the mission's key and shown in every state, so a finished mission keeps its text
    // and gauge too.
    const PlayConditionProgress progress = _accountConditionChecker->GetProgress(missionMemberInfo.Key);
    _progressText->Text = progress.ToDisplayString();
    _progressGauge->FillAmount = progress.GetProgressRate();
}

void UIEventCollaborationMissionCellPresenter::ShowWay() {
    const auto& condition = _missionMemberInfo->Condition();
    // A mission may have no condition; then there is nowhere to lead, and the service is not
    // asked.
    const bool canMove = condition && _forceUIMoveService->CanMove(*condition);
    // Inverted: state 0 is the button that can move, state 1 the one that cannot.
    _moveButtonFSMController->SetStateWithoutTransition(!canMove);
    // Chosen together with the look, so that what the player hears fits what the button shows.
    _playOneShotBehaviour->SetEvent(canMove ? Framework::SoundEventNames::TapEnableButton
                                            : Framework::SoundEventNames::TapDisableButton);
}

void UIEventCollaborationMissionCellPresenter::Describe(
    ComponentRecord<UIEventCollaborationMissionCellPresenter>& record) {
    using Self = UIEventCollaborationMissionCellPresenter;
    // Brings in what the base class describes, so only the additions are listed below.
    record.Extends<UIEventMissionCellPresenter>();
    record.Fields<&Self::_moveButtonFSMController, &Self::_progressGauge, &Self::_progressText,
                  &Self::_playOneShotBehaviour>();
}

namespace {
const RegisterComponent<UIEventCollaborationMissionCellPresenter> registeredUIEventCollaborationMissionCellPresenter;
}

}
