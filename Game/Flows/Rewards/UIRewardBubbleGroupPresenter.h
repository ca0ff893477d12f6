#pragma once

#include "Base/Records/RewardItems.h"
#include "Engine/Core/Dictionary.h"
#include "Game/Flows/Rewards/UIRewardBubblePresenter.h"

namespace Nimb::Game {

// Bubbles of several sizes for one reward. The largest that suits it is shown.
class UIRewardBubbleGroupPresenter : public Component {
public:
    void Init(const std::function<void(RewardState)>& onClickReward);
    void LoadContents(const RewardPair& rewardPair);
    // The first of them.
    void LoadContents(const RewardItems& rewardItems);
    // These two do nothing before there is a reward.
    void SetRewardState(RewardState rewardState);
    void PlayActiveAnimation();
    Vector3 RewardIconPosition() const { return _currentPresenter->RewardIconPosition(); }
    static void Describe(ComponentRecord<UIRewardBubbleGroupPresenter>& record);

private:
    Dictionary<RewardBubbleSize, Handle<UIRewardBubblePresenter>> _bubbleDic;
    Handle<Framework::SimpleFSMController> _sizeFSMController;
    Handle<UIRewardBubblePresenter> _currentPresenter;
};

}
