/*
 * Draws one reward in the list and routes clicks on it. Unlike the icons on the bar, a cell works
 * out its own state from the threshold and the two amounts it is given. The list uses cells again
 * for other rewards, so LoadContents replaces the state and the reward that HandleOnClick relies
 * on.
 */
#include "Features/LiveOps/Achievements/Track/UIAchievementBoardRewardCellPresenter.h"

#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Game/Openers/Details.h"

namespace Nimb::Game {

void UIAchievementBoardRewardCellPresenter::LoadContents(const AchievementPointRewardInfo& rewardInfo,
                                                         AchievementPoint userLevel,
                                                         AchievementPoint lastReceivedLevel) {
    const AchievementPoint threshold = rewardInfo.AchievementPoint;
    // Both limits include the threshold itself. With 100 claimed and 250 in userLevel, which the
    // board fills with achievement points, a threshold of 100 is Received, 200 Active and 300
    // Disable. The claimed amount is asked first, as a claimed reward is also a reached one.
    _state = threshold <= lastReceivedLevel ? BubbleState::Received
             : threshold <= userLevel       ? BubbleState::Active
                                            : BubbleState::Disable;
    _mainFSMController->SetStateWithoutTransition(static_cast<int>(_state));
    _reward = rewardInfo.RewardItems.Single();
    const bool isBadge = _reward.Key.Type == ItemType::Badge;
    _badgeFSMController->SetStateWithoutTransition(isBadge);
    (isBadge ? _badgeItemInfo : _itemInfo)->LoadContents(_reward.Key, _reward.Amount);
    _pointText->Text = ToStringInCommaStyle(threshold.GetValue());
}

void UIAchievementBoardRewardCellPresenter::HandleOnClick() {
    // Claims everything that is reached, not just this reward, since the board binds ReceiveAll
    // here.
    if (_state == BubbleState::Active) return _onClick();
    // Badges show their details both before they are reached and after they are received; other
    // items do nothing.
    if (const auto badge = _reward.Key.TryCast<BadgeKey>()) _badgeDetailPopupOpener->OpenAsync({*badge}, 0);
}

void UIAchievementBoardRewardCellPresenter::PlayRewardReceiveAnimation() {
    // Changes only the animation. The received state itself comes from LoadContents, which the
    // board runs first.
    _animator->SetTrigger(_rewardReceivedTriggerName);
}

void UIAchievementBoardRewardCellPresenter::Describe(ComponentRecord<UIAchievementBoardRewardCellPresenter>& record) {
    using Self = UIAchievementBoardRewardCellPresenter;
    record.Fields<&Self::_mainFSMController, &Self::_badgeFSMController, &Self::_itemInfo, &Self::_badgeItemInfo,
                  &Self::_pointText, &Self::_animator, &Self::_rewardReceivedTriggerName>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_badgeDetailPopupOpener>();
}

namespace {
const RegisterComponent<UIAchievementBoardRewardCellPresenter> registeredUIAchievementBoardRewardCellPresenter;
}

}
