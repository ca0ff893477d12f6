#pragma once

#include "Content/Art/Screens/HudParts.h"

// What the books of the collections and their popups are made of.
namespace Nimb::Content::CollectionParts {

using namespace HudParts;

constexpr float detailWidth = 564;

// All about a block. What it tells takes the same room anywhere, and the picture of the block all else. The path is
// that of the part.
ScreenPart BlockDetail(std::string_view path, float height);
// Turns the page, at the left (0) or the right (1) edge of its parent.
ScreenPart PageButton(std::string_view name, float end, std::string_view target, std::string_view operation);
// Equal cells in columns, as wide as the part allows. The first template is the address of a screen.
ScreenPart Grid(std::string_view name, std::string_view cellAddress, int columns, Vector2 spacing);
ScreenPart Image(std::string_view name);
// Fills from the left. The component beside it says how far.
ScreenPart Gauge(std::string_view name, Vector2 size);
// A plate with a sign before its words.
ScreenPart SignedPlate(std::string_view name, std::string_view sign, std::string_view key, float width,
                       std::string_view color = paper, std::string_view ink = text);

}
