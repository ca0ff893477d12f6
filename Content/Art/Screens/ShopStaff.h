#pragma once

#include "Content/Art/Screens/DetailParts.h"

// The Pipos of a shop, in its panel and in all that opens there. Each path is that of the part itself.
namespace Nimb::Content::ShopStaff {

using namespace DetailParts;

constexpr float staffTop = 168, staffHeight = 312, belowStaff = staffTop + staffHeight;

// A cell for each slot.
ScreenPart Slots(std::string_view path);
// A level, what it takes and what it brings.
ScreenPart MasteryRow(std::string_view name);
// The team with all its levels, in place of what the shop makes.
ScreenPart Board(std::string_view path, std::string_view detail);
// Who else could work in a slot, below the staff.
ScreenPart Inventory(std::string_view path, std::string_view details);
// One or two Pipos, beside the card.
ScreenPart Details(std::string_view name, std::string_view path, std::initializer_list<std::string_view> pipos);

}
