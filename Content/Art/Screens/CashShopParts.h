#pragma once

#include <string>

#include "Content/Art/Screens/ScreenPart.h"

// What the cards and the popups of the shop have in common.
namespace Nimb::Content::CashShopParts {

inline constexpr Vector2 cardSize{400, 680};

// One of the shop's own texts.
std::string Said(std::string_view key);
// Where a package is seen, with what is said over it: a label, how much cheaper it is, and how long it lasts.
ScreenPart Window(float size);
// The same for what is no package: it always shows this picture, and has no label.
ScreenPart Window(float size, std::string_view sprite);
// Says what something costs, or why it cannot be bought.
ScreenPart PriceFace(Vector2 size, std::string_view color);
// Takes no taps. The sound is that of the object at the path, whose tap it stands for.
ScreenPart PurchaseButton(Vector2 size, std::string_view color, std::string_view window, std::string_view sound);
// Lies over such a button where the rest of its card does not buy.
ScreenPart PurchaseTap(std::string_view target, std::string_view operation = "HandleOnClickPurchase");
// What somebody gets, side by side.
ScreenPart Rewards(std::string_view name, float width);

}
