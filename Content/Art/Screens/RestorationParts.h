#pragma once

#include "Content/Art/Screens/HudParts.h"

// What the popups of robots and of the home are made of.
namespace Nimb::Content::RestorationParts {

using namespace HudParts;

// Paper in the middle of the screen that can be closed.
ScreenPart Card(Vector2 size);
// Its words fill it, but for some room at the right end.
ScreenPart ActionButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                        std::string_view operation, float room = 0);
// At the right end of such a button, beside what it says.
ScreenPart PriceTag();
ScreenPart Disc(std::string_view name, std::string_view color, float size, std::string_view more = {});
// Fills clockwise around what is added to it.
ScreenPart Gauge(std::string_view name, std::string_view color, float size, float width, std::string_view inside);

}
