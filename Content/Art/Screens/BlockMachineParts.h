#pragma once

#include "Content/Art/Screens/ScreenKit.h"

// What the screens of block machines are made of.
namespace Nimb::Content::BlockMachineParts {

using namespace ScreenKit;

constexpr Vector2 drawButtonSize{620, 120};

// The player's currencies. Machines add their own.
ScreenPart Purse(std::string_view alignment, int currencies = 0);
// With the price behind its words. It tells by itself how the next draw is paid.
ScreenPart DrawButton(std::string_view name, std::string_view key, std::string_view target, std::string_view operation,
                      std::string_view color = orange);
// Below what a draw has brought. Whoever still hurries that on does not pay for the next one.
ScreenPart AgainButton(std::string_view name, std::string_view target, std::string_view operation);
// A draw button with all that there is to say above it.
ScreenPart PriceInfo(std::string_view name, std::string_view purse, ScreenPart drawButton);
// Of a machine that has some grades only.
ScreenPart GradeOnlyBadge(std::string_view name);
// Of the season, if there is one.
ScreenPart MileageIcon(std::string_view name);
ScreenPart DiscountBadge(std::string_view name);
// How long a discount or a season lasts.
ScreenPart TimeLimit(std::string_view name);
// Hidden outside of a season.
ScreenPart Season(std::string_view name);

// Only the cameras of draws see what is on it.
constexpr int stageLayer = 17;
ScreenPart Thing(std::string name, std::string_view mesh, std::string_view material = "StagePalette");

}
