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

// Switches all of these together, each a component by its path from the part, between so many looks.
ScreenPart& Switches(ScreenPart& part, int states, const std::vector<std::string_view>& machines);
// The colour of a part in each state.
ScreenPart& Colored(ScreenPart& part, std::initializer_list<std::string_view> colors);
// The picture of each state.
ScreenPart Pictured(std::string_view name, std::initializer_list<std::string_view> sprites);

}
