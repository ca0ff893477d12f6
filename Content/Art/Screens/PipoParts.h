#pragma once

#include "Content/Art/Screens/ScreenPart.h"

// Residents in lists, and how far they have come.
namespace Nimb::Content::PipoParts {

// As many of them are shown as the Pipo has levels.
ScreenPart LevelDots(Vector2 corner, Vector2 position);
// A list of them by their paths, for the field of a component.
std::string LevelDotsOf(std::string_view dots);
// 180 wide and 250 high.
ScreenPart Cell(std::string_view name);

}
