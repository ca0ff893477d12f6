#pragma once

#include <optional>

#include "Content/Art/Screens/HudParts.h"

// What the game's screens are made of. Whoever writes a new one takes its parts from here, so that all look and answer
// alike:
//     Popup("UIMailBoxPopupPresenter", R"({"_tabs":"Card/Tabs"})", Card({1440, 920}, "Mail.Title").Add(...))
// Texts are named by their keys below "client.", and places by paths from the root of the screen.
namespace Nimb::Content::ScreenKit {

using namespace HudParts;

constexpr float edge = 32, gap = 24, barHeight = 80, mainButtonHeight = 112;

// A picture that the program loads.
ScreenPart Image(std::string_view name);

enum class Currency { GreenEssence, BlockPiece, Crystal };
// Full screen, with an arrow that leaves it, a title, and what the player has of these currencies. The content fills it
// below the bar, and its path is "Content/Body".
ScreenPart Panel(std::string_view component, std::string_view fields, std::string_view titleKey, ScreenPart body,
                 std::initializer_list<Currency> purse = {});
// Before the darkened game. The back key closes it.
ScreenPart Popup(std::string_view component, std::string_view fields, ScreenPart card);
// Paper in the middle of the screen, called "Card", with a title where there is a key, and a button that closes it.
ScreenPart Card(Vector2 size, std::string_view titleKey = {});

struct TabPlan {
    std::string_view Name, Sign, Key;
};
enum class TabPlace { Above, AtTheLeft };
// For a UIElementTabButtonGroup. The dots of a tab are called "New" and "Free". It is as long as its tabs are.
ScreenPart Tabs(std::string_view name, std::initializer_list<TabPlan> plans, TabPlace place = TabPlace::Above,
                Vector2 size = {248, 80});

// In which something stands beside its name. As wide as the list that holds it.
ScreenPart Row(std::string_view name, Vector2 size);
// Rows or cells that scroll and are made for as many entries as there are. The original is the address of a screen.
ScreenPart List(std::string_view name, std::string_view original, float spacing = 12);
ScreenPart Grid(std::string_view name, std::string_view original, int columns, Vector2 spacing = {gap, gap});
// Scrolls what is written into its "View/Content", which is as high as its parts.
ScreenPart Scroll(std::string_view name, ScreenPart content);

// Fills from the left: its "Fill" is a SlicedFilledImage.
ScreenPart Gauge(std::string_view name, Vector2 size, std::string_view color = orange);
// An item and how many of it, for a UIContentsLoaderItemInfo.
ScreenPart RewardTile(std::string_view name, float size);
// Says what it does. Orange is for the one main action of a screen, green for all that is taken, blue for the rest.
ScreenPart MainButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                      std::string_view operation, Vector2 size = {440, mainButtonHeight});
// With a price in place of words, for a UIElementPrice called "Price".
ScreenPart PriceButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                       std::string_view operation, Vector2 size = {440, mainButtonHeight});
// Shows a sign alone, where that is known from elsewhere.
ScreenPart SignButton(std::string_view name, std::string_view sign, std::string_view target, std::string_view operation,
                      float size = 104);

}
