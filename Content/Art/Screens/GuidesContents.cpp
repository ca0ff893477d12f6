/*
 * Builds a popup that explains a feature in pages of a picture and words. Its presenter sits on
 * the root and gets its parts by path; arrows, swipes, buttons and the back key call it. The page
 * has an Animator of its own for turning, while the one on the root fades the whole popup. The
 * registration stores the popup with both sets of clips, and the presenter's fields repeat the
 * names of the turning clips.
 */
#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Explains a feature, page by page.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The dot stands for the root, where Popup puts the presenter, so these callbacks work just inside
// that popup.
constexpr std::string_view presenter = ".:UIContentsGuidePresenter";
constexpr Vector2 cardSize{1180, 860}, pictureSize{1084, 520};
// Both rows have this many dots and states, so a longer guide needs a higher number here.
constexpr int dotCount = 6;

// The one of the shown page is blue.
ScreenPart Dots(const char* name) {
    // Paths start at the popup's root, so they hold as long as the row lies right under Card.
    const std::string path = fmt::format("Card/{}", name);
    std::vector<std::string> dots, looks;
    ScreenPart row(name);
    row.At({0.5f, 0}, {0, 150}, {400, 24})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":16})");
    // A dot gets one colour for each page, and its own page has the blue. Dot 2 is blue in state 2
    // and grey in the other five.
    for (int dot = 0; dot < dotCount; ++dot) {
        std::vector<std::string> colors;
        for (int page = 0; page < dotCount; ++page) {
            colors.push_back(fmt::format(R"({{"Color":"{}"}})", page == dot ? blue : "#CBD8E0FF"));
        }
        row.Add(ScreenPart(fmt::format("Dot{}", dot))
                    .With("LayoutElement", R"({"PreferredWidth":20,"PreferredHeight":20})")
                    .With("UIImage", Plate(white, 10, R"("RaycastTarget":false)"))
                    .With("SimpleFSMGraphicColor",
                          fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", fmt::join(colors, ","))));
        dots.push_back(fmt::format(R"("{}/Dot{}")", path, dot));
        looks.push_back(fmt::format("{}/Dot{}:SimpleFSMGraphicColor", path, dot));
    }
    // One controller takes the looks of the six dots, so a single state number colours the whole
    // row.
    return row.With("SimpleFSMController", ManyStates(dotCount, looks))
        .With("UIContentsGuidePageIndicator",
              fmt::format(R"({{"_dotContainers":[{}],"_simpleFSMController":"@"}})", fmt::join(dots, ",")));
}

ScreenPart Arrow(const char* name, Vector2 side, std::string_view sign) {
    ScreenPart arrow(name);
    // The shift of 52 is half the width, so the button stands across the card's edge on either
    // side.
    arrow.At(side, {side.x > 0 ? 52.0f : -52.0f, 60}, {104, 104})
        .With("UIImage", Plate(white, 52, shadow))
        .Add(Glyph(sign, blue, 44));
    // The name also picks the handler: Prev gives HandleOnClickPrevButton, which a swipe to the
    // right calls too.
    return std::move(CallsOnClick(arrow, presenter, fmt::format("HandleOnClick{}Button", name)));
}

ScreenPart GotItButton() {
    ScreenPart button("GotIt");
    button.At({0.5f, 0}, {0, 32}, {340, 100})
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(ScreenPart("Label")
                 .Fill({40, 16})
                 .With("UIText", FittingWords(white, 40, "MiddleCenter"))
                 .With("LocalizedText", Translated("GotIt")));
    return std::move(CallsOnClick(button, presenter, "HandleOnClickGotItButton"));
}

ScreenPart Page() {
    // The height of 580 holds a frame of 440 and words of 120, with 20 between them.
    return ScreenPart("Page")
        .At({0.5f, 1}, {0, -116}, {pictureSize.x, 580})
        .With("CanvasGroup", "{}")
        .With("Animator", R"({"Controller":"ContentsGuidePageMoves"})")
        .With("TouchArea", "{}")
        .With("HorizontalSwipeGestureHandler",
              fmt::format(R"({{"_onLeftSwipe":{{"calls":[{}]}},"_onRightSwipe":{{"calls":[{}]}}}})",
                          Call(presenter, "HandleOnClickNextButton"), Call(presenter, "HandleOnClickPrevButton")))
        .Add(ScreenPart("Frame")
                 .At({0.5f, 1}, {}, {pictureSize.x, 440})
                 .With("UIImage", Plate("#7FB6DDFF", 32, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Picture")
                          .Fill({120, 120})
                          .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                          .With("UIElementImageAsync", R"({"_image":"@"})")))
        .Add(ScreenPart("Words")
                 .At({0.5f, 0}, {0, 0}, {pictureSize.x - 60, 120})
                 .With("UIText", FittingWords(text, 38, "MiddleCenter")));
}

ScreenPart Card() {
    ScreenPart close("Close");
    close.At({1, 1}, {20, 20}, {88, 88}).With("UIImage", Plate(white, 44, shadow)).Add(Glyph("Close", calm, 36));
    CallsOnClick(close, presenter, "Close");
    // The two rows of dots share one place, so showing both would lay one over the other. The
    // presenter has a field for each.
    return Paper(cardSize)
        .Add(ScreenPart("Title")
                 .At({0.5f, 1}, {0, -28}, {900, 64})
                 .With("UIText", FittingWords(text, 46, "MiddleCenter")))
        .Add(Page())
        .Add(Dots("Dots"))
        .Add(Dots("DotsOfEnd"))
        .Add(Arrow("Prev", {0, 0.5f}, "Back"))
        .Add(Arrow("Next", {1, 0.5f}, "Next"))
        .Add(GotItButton())
        .Add(std::move(close));
}

ScreenPart Popup() {
    return ScreenPart("")
        .Fill()
        .With("CanvasGroup", "{}")
        .With("Animator", R"({"Controller":"ContentsGuideMoves"})")
        .With("PopupAnimatorExitTask", R"({"_animator":"."})")
        .With("UIBuildTutorialPopupEvent", "{}")
        .With("BackKeyTriggerBehaviour", Triggers(presenter, "HandleBackKey"))
        .With("UIContentsGuidePresenter", R"({"_titleText":"Card/Title","_descText":"Card/Page/Words",
"_uiElementImageAsync":"Card/Page/Frame/Picture","_pageAnimator":"Card/Page","_hideToLeftAnimationName":"GotoNext",
"_hideToRightAnimationName":"GotoPrevious","_closeOnAnyPageIndicator":"Card/Dots",
"_closeOnEndOnlyPageIndicator":"Card/DotsOfEnd","_nextButton":"Card/Next","_prevButton":"Card/Prev",
"_gotItButton":"Card/GotIt","_closeButton":"Card/Close","_closeDelay":0.5,"_popupAnimatorExit":"."})")
        .Add(ScreenPart("Dark").Fill().With("UIImage", R"({"Color":"#00000080"})"))
        .Add(Card());
}

// The empty path means the part that holds the Animator. For the page, 0 is its place at rest.
std::string Slide(std::string_view keysOfPlace, std::string_view keysOfAlpha) {
    return Curve("", "RectTransform", "AnchoredPosition.x", keysOfPlace) +
           Curve("", "CanvasGroup", "Alpha", keysOfAlpha);
}

const RegisterScreens contentsGuides([](ScreenFolder& screens) {
    screens.Add("UIContentsGuidePopup", Popup());
    constexpr std::string_view comes = "[0,0,0,0],[0.15,1,0,0]", goes = "[0,1,0,0],[0.12,0,0,0]";
    // Going on, the page fades out toward -160 in 0.12, then comes in from 160 in 0.15. The jump
    // from one side to the other goes unseen, because alpha is 0 where the two clips meet. Idle
    // holds place 0 and alpha 1.
    AddMoves(screens.Art, "ContentsGuidePageMoves",
             {{"Idle", 1, Slide("[0,0,0,0]", "[0,1,0,0]")},
              {"GotoNext", 0.12, Slide("[0,0,0,0],[0.12,-160,0,0]", goes), "FromRight"},
              {"FromRight", 0.15, Slide("[0,160,0,0],[0.15,0,0,0]", comes), "Idle"},
              {"GotoPrevious", 0.12, Slide("[0,0,0,0],[0.12,160,0,0]", goes), "FromLeft"},
              {"FromLeft", 0.15, Slide("[0,-160,0,0],[0.15,0,0,0]", comes), "Idle"}});
    const auto alpha = [](std::string_view keys) { return Curve("", "CanvasGroup", "Alpha", keys); };
    // Closing fades for 0.2, within the _closeDelay of 0.5 that the presenter is given.
    AddMoves(screens.Art, "ContentsGuideMoves",
             {{"Idle", 1, alpha("[0,1,0,0]")}, {"Close", 0.2, alpha("[0,1,0,0],[0.2,0,0,0]")}});
});

}

}
