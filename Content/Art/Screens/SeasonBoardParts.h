#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the board of a season is made of.
namespace Nimb::Content::SeasonBoardParts {

using namespace ScreenKit;

constexpr Vector2 boardSize{1720, 940};
constexpr float headHeight = 342, bodyHeight = boardSize.y - headHeight;

// Looks different in each season.
ScreenPart PointIcon(float size);
// The points on their way from reward to reward, with the list of all rewards. It fills the board.
ScreenPart Track(std::string_view path);

}
