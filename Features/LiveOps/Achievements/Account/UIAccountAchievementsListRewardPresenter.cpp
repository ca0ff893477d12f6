/*
 * Shows the reward of one achievement step together with the state of that step. The cell calls
 * LoadContents and then SetState for each slot in use, and a click asks for the detail of the
 * reward loaded last.
 */
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsListRewardPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Flows/Rewards/RewardBubbleItemDetailOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIAccountAchievementsListRewardPresenter> registeredUIAccountAchievementsListRewardPresenter;
}

void UIAccountAchievementsListRewardPresenter::LoadContents(const RewardPair& rewardPair) {
    // Kept as a copy for HandleOnClick, which runs long after the caller's pair was passed in.
    _rewardPair = rewardPair;
    _itemInfo->LoadContents(rewardPair.Key, rewardPair.Amount);
}

void UIAccountAchievementsListRewardPresenter::SetState(State state) const {
    // The enumerator's position is the state number: Current 0, Received 1, Later 2.
    _stateFSMController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIAccountAchievementsListRewardPresenter::HandleOnClick() {
    _rewardBubbleItemDetailOpener->TryOpenDetail(_rewardPair.Key);
}

void UIAccountAchievementsListRewardPresenter::Describe(
    ComponentRecord<UIAccountAchievementsListRewardPresenter>& record) {
    using Self = UIAccountAchievementsListRewardPresenter;
    record.Fields<&Self::_itemInfo, &Self::_stateFSMController>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_rewardBubbleItemDetailOpener>();
}

}
