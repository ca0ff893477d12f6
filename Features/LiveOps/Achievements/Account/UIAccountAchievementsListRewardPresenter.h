#pragma once

#include "Base/Records/RewardPair.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

// What one step of an achievement pays. A tap tells more of it, where there is more to tell.
class UIAccountAchievementsListRewardPresenter : public Component {
public:
    enum class State { Current, Received, Later };

    void LoadContents(const RewardPair& rewardPair);
    void SetState(State state) const;
    void HandleOnClick();
    static void Describe(ComponentRecord<UIAccountAchievementsListRewardPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<Framework::SimpleFSMController> _stateFSMController;
    RewardBubbleItemDetailOpener* _rewardBubbleItemDetailOpener = nullptr;
    RewardPair _rewardPair;
};

}
