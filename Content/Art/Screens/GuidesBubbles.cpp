/*
 * Builds a bubble with a face beside its words and stores it five times, tied to a different edge
 * or the middle of the screen. The presenter on the root reaches the text and picture by path and
 * has Show and Hide as its triggers, which are clips of GuideBubbleMoves. Touches pass through to
 * the explained screen.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Bubbles in which somebody explains the screen.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 bubbleSize{720, 176};
constexpr float faceSize = 140;

ScreenPart Face() {
    // The person, 315 by 290, is larger than the frame of 140, and the mask cuts off what reaches
    // over it.
    return ScreenPart("Face")
        .At({0, 0.5f}, {18, 0}, {faceSize, faceSize})
        .With("UIImage", Plate("#CDE9F5FF", 32, R"("RaycastTarget":false)"))
        .With("RectangleMask", "{}")
        .Add(ScreenPart("Person").At({0.5f, 1}, {0, 34}, {315, 290}));
}

// The words are 214 narrower than the bubble and move 75 to the right. So they start at 182, 24
// past the face, which ends at 158, and stop 32 before the edge.
ScreenPart Bubble(Vector2 side) {
    return ScreenPart("")
        .At(side, {}, bubbleSize)
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("Animator", R"({"Controller":"GuideBubbleMoves"})")
        .With("UIGuideDialoguePresenter", R"({"_text":"Card/Text","_animator":".","_showTrigger":"Show",
"_hideTrigger":"Hide","_thumbnail":"Card/Face/Person"})")
        .Add(ScreenPart("Card")
                 .Fill()
                 .With("UIImage", Plate(card, 40, fmt::format("{},\"RaycastTarget\":false", shadow)))
                 .Add(Face())
                 .Add(ScreenPart("Text")
                          .Fill({faceSize + 74, 32}, {faceSize / 2 + 5, 0})
                          .With("UIText", fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":38,
"IsBold":true,"Alignment":"MiddleLeft","BestFit":true,"BestFitMinSize":24,"BestFitMaxSize":38}}}})",
                                                      text))));
}

const RegisterScreens guideBubbles([](ScreenFolder& screens) {
    screens.Add("UIGuideDialogue_Top", Bubble({0.5f, 1}));
    screens.Add("UIGuideDialogue_Bottom", Bubble({0.5f, 0}));
    screens.Add("UIGuideDialogue_Left", Bubble({0, 0.5f}));
    screens.Add("UIGuideDialogue_Right", Bubble({1, 0.5f}));
    screens.Add("UIGuideDialogue_Center", Bubble({0.5f, 0.5f}));
    const auto alpha = [](std::string_view keys) { return Curve("", "CanvasGroup", "Alpha", keys); };
    // The root fades while the card alone swells, from 0.8 to 1.04 and back to 1.
    AddMoves(screens.Art, "GuideBubbleMoves",
             {{"Idle", 1, alpha("[0,1,0,0]")},
              {"Show", 0.25,
               alpha("[0,0,0,0],[0.15,1,0,0]") +
                   ScaleCurves("Card", "RectTransform", "xy", "[0,0.8,0,0],[0.18,1.04,0,0],[0.25,1,0,0]"),
               "Idle"},
              {"Hide", 0.2, alpha("[0,1,0,0],[0.2,0,0,0]")}});
});

}

}
