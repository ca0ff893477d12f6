#pragma once

#include "Content/Art/Screens/BuildModeWheel.h"

// What build mode is made of, for the activities that need it. Paths begin at the activity's root.
namespace Nimb::Content::BuildModeParts {

constexpr float blockBarHeight = 152, barBottom = 20;

// The screen of an activity: its content, and what belongs to the block in the player's hand.
ScreenPart Ground(ScreenPart content, BuildModeWheel::CopyButton copy = BuildModeWheel::CopyButton::Shown);
// What all activities do with a building. Its content is called "Ground".
ScreenPart Activity();
// The action is what the activity does then.
ScreenPart LeaveBuildingButton(std::string_view action);
// Beside that button.
ScreenPart BuildingName();
// What the button that saves looks like. It fills its place.
ScreenPart SaveLook(const char* name, std::string_view color);
// A block that turns, with what it costs or how many there are.
ScreenPart BlockPicture(std::string_view more = {});
// Blocks at hand, ten at most.
ScreenPart FavoriteBar(std::string_view path);
// All blocks, to fill the bar from. The path is that of the part.
ScreenPart Inventory(std::string_view path);

}
