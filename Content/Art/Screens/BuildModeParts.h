#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What build mode is made of, for the activities that need it. Paths begin at the activity's root.
namespace Nimb::Content::BuildModeParts {

constexpr float edge = 32, gap = 24, barHeight = 152, barBottom = 20;

// Blocks at hand, ten at most.
ScreenPart FavoriteBar(std::string_view path);
// All blocks, to fill the bar from.
ScreenPart Inventory();

}
