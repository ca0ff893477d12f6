/*
 * Builds a hint that shows a drag: a finger and a carried part fade in, travel from one place to
 * another and fade out. DragGuide makes the parts, for other screens too, while the registration
 * stores a plain one and the DragGuideMoves clips that its Animator names.
 */
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

std::string Alpha(std::string_view keys) { return Curve("", "CanvasGroup", "Alpha", keys); }

const RegisterScreens guides([](ScreenFolder& screens) {
    screens.Add("DragGuide", DragGuide("", ScreenPart("Carried")));
    // It presses, goes from the first place to the second one, and lets go.
    const std::string way = Curve("", "PositionConstraint", "weights.x", "[0.4,1,0,0],[1.4,0,0,0]") +
                            Curve("", "PositionConstraint", "weights.y", "[0.4,0,0,0],[1.4,1,0,0]");
    // The finger is down at 0.3, before the way begins at 0.4, and lifts from 1.5, after it ends
    // at 1.4. The two weights add up to 1 throughout, so at 0.9 the hint is halfway.
    const std::string press =
        ScaleCurves("Hand", "RectTransform", "xy", "[0,1.2,0,0],[0.3,1,0,0],[1.5,1,0,0],[1.8,1.2,0,0]");
    AddMoves(screens.Art, "DragGuideMoves",
             {{"Show", 2, way + press + Alpha("[0,0,0,0],[0.2,1,0,0],[1.6,1,0,0],[1.9,0,0,0]")},
              // While the player does it himself.
              {"DragBegin", 0.15, Alpha("[0,1,0,0],[0.15,0,0,0]")},
              {"DragEnd", 0.3, Alpha("[0,0,0,0],[0.3,0,0,0]"), "Show"},
              {"Complete", 0.2, Alpha("[0,1,0,0],[0.2,0,0,0]")},
              {"Abort", 0.2, Alpha("[0,1,0,0],[0.2,0,0,0]")}});
});

}

// The presenter looks for @/Carried, so the caller must give the part that name. Its place and
// size are set anew here.
ScreenPart ScreenKit::DragGuide(std::string_view name, ScreenPart carried) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {120, 120})
        .With("CanvasGroup", R"({"Interactable":false,"BlocksRaycasts":false})")
        .With("PositionConstraint", "{}")
        .With("Animator", R"({"Controller":"DragGuideMoves"})")
        .With("UIDragGuidePresenter", R"({"Animator":"@","_dragPreviewAnchor":"@/Carried","_positionConstraint":"@"})")
        .Add(std::move(carried.At({0.5f, 0.5f}, {}, {120, 120})))
        .Add(ScreenPart("Hand")
                 .At({0.5f, 0.5f}, {16, -52}, {112, 112})
                 .With("UIImage", Picture("Glyph_Finger", white))
                 .With("OutlineEffect", R"({"EffectColor":"#1F3140FF","EffectDistance":[4,4]})"));
}

}
