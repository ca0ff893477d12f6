/*
 * Gives a mission cell its height, its rewards and its state, and passes on a tap when the reward
 * can be received. LoadStep and SetAsReceived both go through SetMissionState, which keeps the
 * bubble, the state controller and _state in agreement. Init has to be called before a tap can
 * arrive, since an empty callback throws when called.
 */
#include "Features/LiveOps/Events/Steps/UIEventStepCellPresenter.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIEventStepCellPresenter::Init(std::function<void()> onClickReceive) {
    _onClickReceive = std::move(onClickReceive);
    _rewardBubbleGroup->Init([this](RewardState state) { HandleOnClickReceive(state); });
}

void UIEventStepCellPresenter::LoadStep(const ForwardOrderEventMissionItem& item, int index) {
    // Only the height changes. With a lowest step of 40 and a rise of 10, index 2 becomes 60 high.
    _step->SetSizeDelta({_step->SizeDelta().x, _lowestStep + static_cast<float>(index) * _risePerStep});
    _rewardBubbleGroup->LoadContents(item.first->PaidItems());
    SetMissionState(item.second);
}

void UIEventStepCellPresenter::SetMissionState(ForwardOrderEventMissionState state) {
    // An unknown state throws here, before the controller or _state has changed.
    _rewardBubbleGroup->SetRewardState(GetRewardState(state));
    // The enum value is used as the controller's state number, so reordering the enum would change
    // the looks.
    _missionFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _state = state;
}

void UIEventStepCellPresenter::SetAsReceived() {
    SetMissionState(ForwardOrderEventMissionState::Received);
    _rewardBubbleGroup->PlayActiveAnimation();
}

void UIEventStepCellPresenter::HandleOnClickReceive(RewardState) {
    // The argument is ignored in favour of the cell's own state, so a tap after SetAsReceived does
    // nothing.
    if (_state == ForwardOrderEventMissionState::Receivable) _onClickReceive();
}

RewardState UIEventStepCellPresenter::GetRewardState(ForwardOrderEventMissionState state) {
    switch (state) {
        case ForwardOrderEventMissionState::Progress:
        case ForwardOrderEventMissionState::Locked: return RewardState::Lock;
        case ForwardOrderEventMissionState::Receivable: return RewardState::Active;
        case ForwardOrderEventMissionState::Received: return RewardState::Received;
    }
    // Reached only by a value outside the enum, such as one made by a cast.
    throw ArgumentOutOfRangeException("state");
}

void UIEventStepCellPresenter::Describe(ComponentRecord<UIEventStepCellPresenter>& record) {
    using Self = UIEventStepCellPresenter;
    record.Fields<&Self::_missionFSMController, &Self::_rewardBubbleGroup, &Self::_step, &Self::_lowestStep,
                  &Self::_risePerStep>();
}

}
