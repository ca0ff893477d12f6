/*
 * Holds one bubble per size and passes each call on to the one picked for the current reward.
 * LoadContents makes that choice, so the state and the animation reach a bubble only after it.
 */
#include "Game/Flows/Rewards/UIRewardBubbleGroupPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIRewardBubbleGroupPresenter::Init(const std::function<void(RewardState)>& onClickReward) {
    // Every bubble gets the callback, because the choice among them is made later and can change
    // with the next reward.
    for (const auto& [size, bubble] : _bubbleDic) bubble->Init(onClickReward);
}

void UIRewardBubbleGroupPresenter::LoadContents(const RewardPair& rewardPair) {
    using enum RewardBubbleSize;
    // The order decides: a block takes the large bubble if there is one, else the small one, which
    // accepts everything.
    for (const RewardBubbleSize size : {Large, Medium, Small}) {
        const auto* bubble = _bubbleDic.Find(size);
        if (!bubble || !(*bubble)->CanShow(rewardPair.Key)) continue;
        _sizeFSMController->SetStateWithoutTransition(static_cast<int>(size));
        _currentPresenter = *bubble;
        return _currentPresenter->LoadContents(rewardPair);
    }
}

void UIRewardBubbleGroupPresenter::LoadContents(const RewardItems& rewardItems) {
    // Needs at least one entry in the group.
    LoadContents(rewardItems.ToRewardGroup()[0]);
}

void UIRewardBubbleGroupPresenter::SetRewardState(RewardState rewardState) {
    if (_currentPresenter) _currentPresenter->SetRewardState(rewardState);
}

void UIRewardBubbleGroupPresenter::PlayActiveAnimation() {
    if (_currentPresenter) _currentPresenter->PlayActiveAnimation();
}

void UIRewardBubbleGroupPresenter::Describe(ComponentRecord<UIRewardBubbleGroupPresenter>& record) {
    using Self = UIRewardBubbleGroupPresenter;
    record.Fields<&Self::_bubbleDic, &Self::_sizeFSMController>();
}

namespace {
const RegisterComponent<UIRewardBubbleGroupPresenter> registeredUIRewardBubbleGroupPresenter;
}

}
