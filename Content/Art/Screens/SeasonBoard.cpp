/*
 * Puts together the popup of the season board and the button that opens the way to it, and
 * registers both under their addresses. The popup is a card with a head, tabs, an empty place for
 * the pages and the track of rewards. Its presenter finds them by paths from the root of the
 * popup, such as Card/Tabs, so the names of the parts and the fields have to be changed together.
 * The pages are layouts of their own and aren't added here.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/SeasonBoardParts.h"

// What players achieve in a season, and the way there from the village.
namespace Nimb::Content {

using namespace SeasonBoardParts;

namespace {

// The chosen one has the colours of the season.
ScreenPart PageTab() {
    // The hidden part is the template that PageTabs names in _tabTemplate. Its two states are
    // plain and chosen: in the second the gradient plate appears, and the text turns white to
    // stand out on it.
    constexpr float radius = 34;
    return ScreenPart("Tab")
        .At({0, 1}, {}, {300, 84})
        .Hidden()
        .With("LayoutElement", R"({"FlexibleWidth":1})")
        .With("UIImage", Plate("#DDEEF5FF", radius))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_text":"@/Text","_new":"@/New","_greenDot":"@/Free",
"_backgroundGradient":"@/Chosen")"))
        .With("SimpleFSMController", TwoStates({"@/Chosen:SimpleFSMSetActive", "@/Text:SimpleFSMGraphicColor"}))
        .Add(ScreenPart("Chosen")
                 .Fill()
                 .With("UIImage", Plate(white, radius, unseen))
                 .With("GradientEffect", R"({"Direction":"Horizontal"})")
                 .With("SimpleFSMSetActive", R"({"_target":"@","StateDefs":[{"Active":false},{"Active":true}]})"))
        .Add(Told("Text", {text, 32}).Fill({56, 16}).With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

// The tabs reach from 358 to 442 below the top of the board. Pages is 490 high and stands on the
// lower edge of a board of 940, so it begins at 450 and leaves a gap of 8.
ScreenPart PageTabs() {
    return ScreenPart("Tabs")
        .At({0.5f, 1}, {0, -headHeight - 16}, {boardSize.x - 72, 84})
        .With("HorizontalLayoutGroup", R"({"Spacing":14,"ControlHeight":false,"ExpandWidth":true})")
        .With("UIElementTabButtonGroup", R"({"_tabTemplate":"@/Tab"})")
        .Add(PageTab());
}

ScreenPart TimeLeft() {
    return ScreenPart("Time")
        .At({1, 1}, {-128, -28}, {270, 64})
        .With("UIImage", Plate(paper, 32, fmt::format("{},{}", unseen, shadow)))
        .With("UIElementTimer", R"({"_text":"@/Text","_formatStyle":"WithUnitFixedCount2"})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {22, 0}, {38, 38}).With("UIImage", Picture("Glyph_Time", calm)))
        .Add(Told("Text", {text, 30}).At({1, 0.5f}, {-20, 0}, {184, 46}));
}

ScreenPart BoardPopup() {
    // The order of the children is the order in which they are drawn. The track comes after the
    // pages because its unrolled list has to cover them, and the close button comes last to stay
    // on top. The track gets its own path, as its buttons call a presenter that they can reach
    // just by a path from the root.
    ScreenPart board("Card");
    board.At({0.5f, 0.5f}, {}, boardSize)
        .With("UIImage", Plate(card, 44, shadow))
        .Add(ScreenPart("Head")
                 .At({0.5f, 1}, {}, {boardSize.x, headHeight})
                 .With("UIImage", R"({"RaycastTarget":false})"))
        .Add(Image("Title").At({0, 1}, {36, -28}, {508, 110}))
        .Add(TimeLeft())
        .Add(PageTabs())
        .Add(ScreenPart("Pages").At({0.5f, 0}, {0, 0}, {boardSize.x - 48, bodyHeight - 108}))
        .Add(Track("Card/Track"))
        .Add(CloseButton());
    return Popup("UIAchievementBoardPopupPresenter",
                 R"({"_tabButtonGroup":"Card/Tabs","_tabContentRoot":"Card/Pages","_seasonTitleImage":"Card/Title",
"_progressPresenter":"Card/Track","_backgroundImage":"Card/Head","_backgroundColorImage":"Card","_timer":"Card/Time"})",
                 std::move(board))
        .With("AchievementBoardPopupInstaller", "{}");
}

ScreenPart BoardButton() {
    constexpr std::string_view presenter = "UIAchievementBoardRoamingModeButtonPresenter";
    // The presenter sits on the nameless outer part and gets the inner one as _buttonRoot, so it
    // can hide the button without hiding itself. In the path of the click "." is that outer part.
    ScreenPart button("Button"), place("");
    button.Fill().With("UIImage", Plate(paper, 40, shadow)).Add(Image("Icon").Fill({22, 22}));
    CallsOnClick(button, fmt::format(".:{}", presenter), "HandleOnClick").Add(Dot("New", red)).Add(Dot("Free", green));
    return place.Fill()
        .With("LayoutElement", "{}")
        .With("SceneObjectRegisterBehaviour", R"({"Id":"AchievementButton"})")
        .With(presenter, R"({"_seasonIconImage":"Button/Icon","_buttonRoot":"Button","_greenDotGO":"Button/Free",
"_newDotGO":"Button/New","_layoutElement":"."})")
        .Add(std::move(button));
}

const RegisterScreens seasonBoard([](ScreenFolder& screens) {
    screens.Add("UIAchievementBoardPopup", BoardPopup());
    screens.Add("UIAchievementButton", BoardButton());
});

}

}
