/*
 * Builds the panel with a tab for rooms and a tab for maps, and defines the pieces that those tabs
 * share: tab buttons, search field, refresh button and a list that can give way to words.
 * SquarePanel puts both tabs into one body, whose two states decide which is seen, and lays the
 * tab buttons and the purse of tokens over it. Many paths are written from the panel's root,
 * beginning with Content/Body or Content/Tokens, so the shared pieces depend on where SquarePanel
 * places them.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PlaySquareParts.h"
#include "Content/Art/Screens/Screens.h"

// Where players find rooms and maps.
namespace Nimb::Content {

using namespace PlaySquareParts;

namespace {

// The search field and the refresh button also measure their distance from the right by this
// width, so they make room when the purse grows.
constexpr float purseWidth = 184;

ScreenPart TokenPurse() {
    // Built from the inside out, since a part is moved into its parent and can't be changed
    // through its old name afterwards. The sign's click goes to the component on its parent Add,
    // hence the full path from the panel's root instead of "@". The touch area reaches 60 beyond
    // the sign in each direction in total, which makes 44 into 104.
    ScreenPart sign("Sign"), icon("Icon");
    sign.Fill().With("UIImage", Plate(green, 22, Border(white, 3))).Add(Glyph("Plus", white, 16));
    CallsOnClick(sign, "Content/Tokens/Add:UIAddTimeCurrencyButton", "HandleOnClick")
        .Add(ScreenPart("Touch").Fill({-60, -60}).With("TouchArea", "{}"));
    icon.At({0, 0.5f}, {-3, 0}, {62, 62})
        .With("UIImage", Plate(red, 31, Border(white, 4)))
        .Add(Glyph("Token", white, 26));
    return ScreenPart("Tokens")
        .At({1, 1}, {-edge - 12, -55}, {purseWidth, 58})
        .With("UIImage", Plate(night, 29))
        .Add(std::move(icon))
        .Add(ScreenPart("Amount")
                 .At({1, 0.5f}, {-40, 0}, {84, 48})
                 .With("UIText", FittingWords(white, 28, "MiddleRight"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade)))
        .Add(ScreenPart("Add")
                 .At({1, 0.5f}, {12, 0}, {44, 44})
                 .With("UIAddTimeCurrencyButton",
                       R"({"_timeCurrencyType":"MultiPlayToken","_button":"@/Sign","_iconImage":"@/Sign"})")
                 .Add(std::move(sign)))
        .With("UITimeCurrencyRechargeTimer", R"({"_timer":"@/NextToken"})")
        .Add(ScreenPart("NextToken")
                 .At({0.5f, 0}, {0, -38}, {purseWidth, 34})
                 .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                 .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade))
                 .With("UIElementTimer", "{}"));
}

ScreenPart SquarePanel() {
    // The second tab starts 16 after the first, and the group is as wide as both with that gap:
    // 252 + 16 + 236 = 504.
    constexpr Vector2 roomTab{252, barHeight}, mapTab{236, barHeight};
    ScreenPart content("Content"), tabs("Tabs"), body("Body");
    tabs.At({0, 1}, {160, -44}, {roomTab.x + 16 + mapTab.x, barHeight})
        .With("UIElementTabButtonGroup", R"({"_tabs":["@/Rooms","@/Maps"]})")
        .Add(SkyTab("Rooms", "Social", "PlaySquare.Rooms", 0, roomTab))
        .Add(SkyTab("Maps", "Map", "PlaySquare.Maps", roomTab.x + 16, mapTab));
    // The strings hold one digit for each state: rooms are seen in the first, maps in the second.
    // Maps also start hidden, to agree with the first state before any switch.
    body.Fill()
        .With("SimpleFSMController", TwoStates({"@/Rooms:SimpleFSMSetActive", "@/Maps:SimpleFSMSetActive"}))
        .Add(SeenIn(RoomsTab(), "10"))
        .Add(SeenIn(MapsTab().Hidden(), "01"));
    // The body fills the panel and goes in first, so that tabs and purse are drawn over it and can
    // be reached.
    content.Add(std::move(body)).Add(std::move(tabs)).Add(TokenPurse());
    // The pipe writes the number of tokens into Content/Tokens/Amount, so that path has to follow
    // the purse.
    return ConnectPipes(
        MeadowPanel(
            "UIPlaySquarePanelPresenter",
            R"({"_playSquareRoomListPresenter":"Content/Body/Rooms","_playSquareMapPresenter":"Content/Body/Maps",
"_tabButtonGroup":"Content/Tabs","_tabFSMController":"Content/Body"})",
            std::move(content)),
        {Pipe("MultiPlayTokenChangePlugDef", "",
              R"({"type":"SetTimeCurrencyTextWithTweenActionDef","Text":"Content/Tokens/Amount"})")});
}

const RegisterScreens playSquare([](ScreenFolder& screens) { screens.Add("UIPlaySquarePanel", SquarePanel()); });

}

ScreenPart PlaySquareParts::SkyTab(std::string_view name, std::string_view sign, std::string_view key, float left,
                                   Vector2 size, float countWidth) {
    // With a sign, which runs from 30 to 74, the words start at 88; without one they start at 30.
    // The words also give up the count's width: a tab of 340 without a sign and with a count of
    // 100 leaves 340 - 30 - 24 - 100 = 186.
    const float wordsLeft = sign.empty() ? 30 : 88, wordSize = size.y * 0.4f;
    // Collects the colour changers the tab's controller has to switch. Sign and count are optional
    // and add themselves below, so the list is only complete, and handed to TwoStates, at the end.
    std::vector<std::string> colored{"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor"};
    ScreenPart tab{std::string(name)}, words = Says("Text", key, {text, wordSize, "MiddleLeft"});
    words.At({0, 0.5f}, {wordsLeft, 0}, {size.x - wordsLeft - 24 - countWidth, size.y * 0.6f})
        .With("SimpleFSMGraphicColor", TwoColors(text, white));
    tab.Add(std::move(words));
    if (!sign.empty()) {
        colored.push_back("@/Sign:SimpleFSMGraphicColor");
        tab.Add(ScreenPart("Sign")
                    .At({0, 0.5f}, {30, 0}, {44, 44})
                    .With("UIImage", Picture(fmt::format("Glyph_{}", sign), white))
                    .With("SimpleFSMGraphicColor", TwoColors(calm, white)));
    }
    // A width of 0 means no count at all, so a presenter may only ask for Count on tabs that were
    // given a width.
    if (countWidth > 0) {
        colored.push_back("@/Count:SimpleFSMGraphicColor");
        tab.Add(Told("Count", {muted, wordSize * 0.9f, "MiddleRight"})
                    .At({1, 0.5f}, {-24, 0}, {countWidth, size.y * 0.6f})
                    .With("SimpleFSMGraphicColor", TwoColors(muted, white)));
    }
    // Keeps the touch area 104 high whatever the tab's height: for 68 the margin is -36, and 68 +
    // 36 = 104.
    tab.Add(ScreenPart("Touch").Fill({0, size.y - 104}).With("TouchArea", "{}"));
    return tab.At({0, 0.5f}, {left, 0}, size)
        .With("UIImage", Plate(paper, size.y / 2, shadow))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields())
        .With("SimpleFSMController", TwoStates(colored))
        .With("SimpleFSMGraphicColor", TwoColors(paper, blue));
}

ScreenPart PlaySquareParts::SearchBesidePurse(std::string_view hintKey, const SearchCalls& calls) {
    // Its right end lies 218 - 122 = 96 to the left of the refresh button's, and the button's
    // width of barHeight has to fit into that.
    return SearchField("Search", hintKey, calls).At({1, 1}, {-edge - purseWidth - 218, -44}, {480, barHeight});
}

ScreenPart PlaySquareParts::RefreshButton() {
    // The sign is grey in the first state and blue in the second. The touch area is 16 wider and
    // 24 higher than the button, so 8 more at each side and 12 more above and below.
    ScreenPart button("Refresh");
    button.At({1, 1}, {-edge - purseWidth - 122, -44}, {barHeight, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("SimpleFSMController", TwoStates({"@/Sign:SimpleFSMGraphicColor"}))
        .With("UIRefreshButtonPresenter", R"({"_fsmController":"@"})")
        .Add(ScreenPart("Touch").Fill({-16, -24}).With("TouchArea", "{}"))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {}, {42, 42})
                 .With("UIImage", Picture("Glyph_Refresh", blue))
                 .With("SimpleFSMGraphicColor", TwoColors("#B9C4CCFF", blue)));
    return std::move(CallsOnClick(button, "@:UIRefreshButtonPresenter", "HandleOnClick"));
}

ScreenPart& PlaySquareParts::PlaceList(ScreenPart& part, float below) {
    // Taking the height away and moving the part down by half of it puts the whole gap at the top
    // and leaves the bottom edge in place. With 88 below, the list is 236 shorter and moves down
    // 118.
    const float top = 148 + below;
    // A little wider than the cells are, so that no column gets lost when the screen is scaled.
    return part.Share({0, 0}, {1, 1}, {-40, -top}, {4, -top / 2});
}

ScreenPart PlaySquareParts::ListOrWords(std::string_view name, std::string_view path, ScreenPart grid,
                                        std::string_view emptyKey) {
    // The path has to lead from the panel's root to this very list, because the controller looks
    // for Nothing there. The words are seen in the first state and gone in the second; the grid
    // isn't switched.
    ScreenPart list{std::string(name)}, none("Nothing");
    none.At({0.5f, 0.5f}, {}, {760, 110})
        .With("UIImage", Plate(paper, 55, shadow))
        .Add(Says("Text", emptyKey, {text, 36}).Fill({60, 20}));
    return list.With("SimpleFSMController", TwoStates({fmt::format("{}/Nothing:SimpleFSMSetActive", path)}))
        .Add(std::move(grid.Fill().With("DynamicLoopGridResizer", R"({"_alignCenter":false})")))
        .Add(SeenIn(std::move(none), "10"));
}

}
