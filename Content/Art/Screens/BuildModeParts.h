#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What build mode is made of, for the activities that need it. Paths begin at the activity's root.
namespace Nimb::Content::BuildModeParts {

constexpr float edge = 32, gap = 24, barHeight = 152, barBottom = 20;

// The screen of an activity: its content, and what belongs to the block in the player's hand.
ScreenPart Ground(ScreenPart content);
// The action is what the activity does then.
ScreenPart LeaveBuildingButton(std::string_view action);
// A block that turns, with what it costs or how many there are.
ScreenPart BlockPicture(std::string_view more = {});
// Blocks at hand, ten at most.
ScreenPart FavoriteBar(std::string_view path);
// All blocks, to fill the bar from.
ScreenPart Inventory();

}
