#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the tabs of the square have in common. Paths begin at the panel's root.
namespace Nimb::Content::PlaySquareParts {

using namespace ScreenKit;

// A tab in the sky, with a sign if one is named, and a "Count" if there is to be room for it.
ScreenPart SkyTab(std::string_view name, std::string_view sign, std::string_view key, float left, Vector2 size,
                  float countWidth = 0);
// Beside the purse.
ScreenPart SearchBesidePurse(std::string_view hintKey, const SearchCalls& calls);
// Grey while it has to rest.
ScreenPart RefreshButton();
// Below the bar and this much more.
ScreenPart& PlaceList(ScreenPart& part, float below = 0);
// Shows its "Grid", which has more columns on wider screens, or these words as long as that is empty. The path is that
// of the part.
ScreenPart ListOrWords(std::string_view name, std::string_view path, ScreenPart grid, std::string_view emptyKey);

// How quickly a room answers, for a UIPlayRoomNetworkQualityPresenter. It takes 43 x 36.
ScreenPart Signal(std::string_view name);

ScreenPart RoomsTab();
ScreenPart MapsTab();

}
