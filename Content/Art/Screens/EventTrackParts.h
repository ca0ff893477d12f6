#pragma once

#include "Content/Art/Screens/EventCells.h"
#include "Content/Art/Screens/EventParts.h"

// What pages of events are made of whose missions or days stand in a row.
namespace Nimb::Content::EventTrackParts {

using namespace EventCells;
using namespace EventParts;

// By the sea, on a summer day.
ScreenPart Beach();
// Scrolls sideways, also below the tabs. The content is as wide as its parts, and called "Content".
// A short one stands in the middle, in this width.
ScreenPart Track(ScreenPart content, float width = 0);
// For a UIRewardBubbleGroupPresenter. Its lower edge points to what it pays for.
ScreenPart RewardBubbles();

// The picture of each state, for which the looks name a "Sprite".
ScreenPart Pictured(std::string_view name, std::string_view looks);

}
