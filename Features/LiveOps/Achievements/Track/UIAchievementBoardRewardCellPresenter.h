/*
 * Declares the cell for one reward in the board's list. Init sets the click handler once for the
 * life of the cell, while LoadContents runs again whenever the cell gets another reward or the
 * points change.
 */
#pragma once

#include <functional>
#include <string>

#include "Base/Records/RewardPair.h"
#include "Base/Types/Amounts.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class UIContentsLoaderItemInfo;
}

namespace Nimb::Game {

struct IBadgeDetailPopupOpener;

// A reward in the list of all.
class UIAchievementBoardRewardCellPresenter : public Component {
public:
    // Passed as a number to the main controller, so the order must fit its states. It differs from
    // the order of the icon's State, and the two cannot be exchanged.
    enum class BubbleState { Disable, Active, Received };

    // Called only from an Active cell, and must be set by then.
    void Init(std::function<void()> onClick) { _onClick = std::move(onClick); }
    void LoadContents(const AchievementPointRewardInfo& rewardInfo, AchievementPoint userLevel,
                      AchievementPoint lastReceivedLevel);
    void PlayRewardReceiveAnimation();
    void HandleOnClick();
    static void Describe(ComponentRecord<UIAchievementBoardRewardCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _mainFSMController, _badgeFSMController;
    // One for badges and one for all other items; a cell fills just one of them per load.
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo, _badgeItemInfo;
    Handle<UIText> _pointText;
    Handle<Animator> _animator;
    // Has to match a trigger of the animator.
    std::string _rewardReceivedTriggerName = "Received";
    IBadgeDetailPopupOpener* _badgeDetailPopupOpener = nullptr;

    RewardPair _reward;
    BubbleState _state = BubbleState::Disable;
    std::function<void()> _onClick;
};

}
