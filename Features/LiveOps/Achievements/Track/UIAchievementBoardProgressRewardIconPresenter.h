/*
 * Declares the icon for one reward on the board's bar. Its state is worked out by the board and
 * handed in, so the icon itself compares no points.
 */
#pragma once

#include <functional>

#include "Base/Records/RewardPair.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class UIContentsLoaderItemInfo;
}

namespace Nimb::Game {

struct IBadgeDetailPopupOpener;

// A reward on the bar. Badges are larger.
class UIAchievementBoardProgressRewardIconPresenter : public Component {
public:
    // The values are passed on as numbers to the state controller, so do not reorder them alone.
    // Locked_Next is the first reward out of reach, Locked those behind it.
    enum class State { Received, Receivable, Locked_Next, Locked };

    // Needed before a receivable icon is clicked, as calling an empty function throws.
    void Init(std::function<void()> onRewardReceiveClick) { _onRewardReceiveClick = std::move(onRewardReceiveClick); }
    void LoadContents(const AchievementPointRewardInfo& info, State state);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIAchievementBoardProgressRewardIconPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _mainFSMController, _iconScaleFSMController;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<UIText> _pointText;
    IBadgeDetailPopupOpener* _badgeDetailPopupOpener = nullptr;

    RewardPair _reward;
    // Locked until the first LoadContents, so an early click cannot start a claim.
    State _state = State::Locked;
    std::function<void()> _onRewardReceiveClick;
};

}
