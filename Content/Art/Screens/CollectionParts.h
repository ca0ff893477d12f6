#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the books of the collections and their popups are made of.
namespace Nimb::Content::CollectionParts {

using namespace ScreenKit;

constexpr float detailWidth = 564;

// All about a block. What it tells takes the same room anywhere, and the picture of the block all else. The path is
// that of the part.
ScreenPart BlockDetail(std::string_view path, float height);
// Turns the page, at the left (0) or the right (1) edge of its parent.
ScreenPart PageButton(std::string_view name, float end, std::string_view target, std::string_view operation);
// A plate with a sign before its words.
ScreenPart SignedPlate(std::string_view name, std::string_view sign, std::string_view key, float width,
                       std::string_view color = paper, std::string_view ink = text);

}
