/*
 * Declares a row for display only: it takes both rewards of a level as plain values, keeps none of
 * them, and has no taps or states to handle.
 */
#pragma once

#include "Base/Records/RewardPair.h"
#include "Engine/Objects/Component.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// What a level brings, for the popup that sells levels.
class UIUnlockVeskPassRewardGroupPresenter : public Component {
public:
    void LoadContents(const RewardPair& freeReward, const RewardPair& passReward, bool isSpecial);
    static void Describe(ComponentRecord<UIUnlockVeskPassRewardGroupPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _special;
    Handle<Framework::UIContentsLoaderItemInfo> _freeItem, _passItem;
};

}
