#pragma once

#include "Content/Art/Screens/ScreenStates.h"

namespace Nimb::Content {

// Of a UIRewardBubblePresenter.
constexpr ScreenKit::States rewardStates{"Lock", "Active", "Get", "Received"};

// The reward of a step, for a UIRewardBubblePresenter: pale while it is far away, framed when it can be taken, and
// checked afterwards.
ScreenPart RewardBubble(std::string_view name, float size = 180);

}
