#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// What shows creators and their blueprints, as parts of many screens.
namespace Nimb::Content {

// The card of a creator, 560 x 220. Without counts it leaves their place empty.
ScreenPart CreatorLicense(const char* name);
// Five stars in a row, five times as wide as they are high.
ScreenPart BlueprintGrade(const char* name, float height);
// How much ground a building takes, 150 x 52. A lock tells when the player may not build on so much yet.
ScreenPart BuildingSize(const char* name);
// How many normal and special blocks it takes, 340 x 64.
ScreenPart BlockAmounts(const char* name);

// Fly from what the player likes, or has chosen, once.
ScreenPart LikeSparks(std::string_view color = "#FF9C92FF");
// The same as soon as they are shown.
ScreenPart SparksOnShow(std::string_view color);

}
