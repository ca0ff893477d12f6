#pragma once

#include "Content/Art/Screens/ScreenPart.h"

namespace Nimb::Content {

// Colours to choose from: a row with buttons to the others, and one that shows all of them over what lies below.
constexpr Vector2 blockPaletteSize{640, 104};
// The path is that of the part.
ScreenPart BlockPalette(std::string_view path);

}
