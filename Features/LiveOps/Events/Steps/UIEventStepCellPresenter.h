#pragma once

#include <functional>

#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Game/Flows/Rewards/UIRewardBubbleGroupPresenter.h"

namespace Nimb::Game {

// A mission on a track, with its reward in a bubble above it.
class UIEventStepCellPresenter : public Component {
public:
    void Init(std::function<void()> onClickReceive);
    // Throws an ArgumentOutOfRangeException for a state that does not exist.
    void SetMissionState(ForwardOrderEventMissionState state);
    // With the look of a reward that is just leaving.
    void SetAsReceived();
    void HandleOnClickReceive(RewardState rewardState);
    static RewardState GetRewardState(ForwardOrderEventMissionState state);
    static void Describe(ComponentRecord<UIEventStepCellPresenter>& record);

protected:
    void LoadStep(const ForwardOrderEventMissionItem& item, int index);

private:
    // Its states are those of the mission.
    Handle<Framework::SimpleFSMController> _missionFSMController;
    Handle<UIRewardBubbleGroupPresenter> _rewardBubbleGroup;
    // Each is so much higher than the one before.
    Handle<RectTransform> _step;
    float _lowestStep = 0, _risePerStep = 0;

    std::function<void()> _onClickReceive;
    ForwardOrderEventMissionState _state{};
};

}
