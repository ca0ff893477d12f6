#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the screens of play rooms have in common.
namespace Nimb::Content::PlayMapParts {

using namespace ScreenKit;

// A place among the leaders. Its number is called "Number".
ScreenPart RankDisc(std::string_view name, float size);
// Fits the width of its words. The component gets its "Text" and itself.
ScreenPart ChatBubble(std::string_view name, std::string_view color, const TextLook& look, Vector2 size,
                      Vector2 margins = {44, 28});

}
