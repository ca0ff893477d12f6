/*
 * Builds the parts that show the player what to do next: the preview, the guide of the first drag,
 * and the signs for turning, counting, direction and help. Each function returns a part with its
 * component and the paths to its children, and the activity nests these parts into its own tree.
 * Clicks go to components by paths that start at the root of that activity, so the parts work only
 * under the names and in the places that these paths expect.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/BuildTutorialParts.h"
#include "Content/Art/Screens/ScreenKit.h"

// What helps players who build after a plan.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildModeParts;

namespace {

// Holds only while the preview is added to Ground under the name Preview.
constexpr std::string_view previewPresenter = "Ground/Preview:UIBuildTutorialPreviewPresenter";

// Turns the view faster for as long as it is held.
ScreenPart TurnButton(const char* name, float place, std::string_view operation) {
    // With a touch time of 0 the turning starts as soon as the finger lands, and Release ends it
    // when the finger lifts. At -80 and 80, the two buttons of 112 leave 48 between them. The name
    // also picks the glyph.
    return ScreenPart(name)
        .At({0.5f, 0}, {place, edge}, {112, 112})
        .With("UIImage", Plate(paper, 56, shadow))
        .With(
            "ObserverLongPointUpDownAndTouchTrigger",
            fmt::format(
                R"({{"_longTouchTime":0,"_longPointDownEvent":{{"calls":[{}]}},"_longPointUpEvent":{{"calls":[{}]}}}})",
                Call(previewPresenter, operation), Call(previewPresenter, "Release")))
        .Add(Glyph(name, blue, 52));
}

}

ScreenPart BuildTutorialParts::Preview() {
    ScreenPart tools("Tools");
    // The tools fill the view, so that they receive the taps beside the buttons. The back key
    // calls the same operation as such a tap, and so does the button with the eye.
    tools.Fill().With("SafeArea", safeArea).With("TouchArea", "{}");
    CallsOnClick(tools, ".:UIBuildTutorialPanelPresenter", "OpenPreview");
    tools.With("BackKeyTriggerBehaviour", Triggers(".:UIBuildTutorialPanelPresenter", "OpenPreview"))
        .Add(TurnButton("TurnLeft", -80, "PushForward"))
        .Add(TurnButton("TurnRight", 80, "PushBackward"));
    // The tools are seen in fewer states than the preview around them: in PreviewOnStart the
    // building is shown without the buttons, and no tap or back key reaches the tools.
    return ScreenPart("Preview")
        .Fill()
        .With("UIBuildTutorialPreviewPresenter", "{}")
        .Add(panelStates.Show(std::move(tools), {"Preview"}));
}

ScreenPart BuildTutorialParts::PreviewButton() {
    ScreenPart button("PreviewButton");
    button.At({0, 1}, {edge, -edge - 128}, {104, 104})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(Glyph("Eye", blue, 44))
        .Add(Label("Preview", -42));
    return std::move(CallsOnClick(button, ".:UIBuildTutorialPanelPresenter", "OpenPreview"));
}

ScreenPart BuildTutorialParts::FirstStep() {
    // Both names occur in the path of _uiFirstBlockMesh, "@/Guide/Carried/Block", and have to
    // agree with it.
    ScreenPart carried("Carried");
    carried.Add(BlockView("Block"));
    // The guide leads from the first cell of the bar to Place, which follows a point in the world.
    // Only the guide starts hidden; Place stays active, so that it can go on following.
    return ScreenPart("FirstStep")
        .Fill()
        .With("UIFirstStepDragGuidePresenter",
              R"({"_dragGuide":"@/Guide","_uiFirstBlockMesh":"@/Guide/Carried/Block",
"_fromUIPos":"Ground/Content/Work/Bar/Cell0","_toWorldPos":"@/Place"})")
        .Add(ScreenPart("Place").At({0.5f, 0.5f}, {}, {10, 10}).With("UIFollowWorldPositionBehaviour", "{}"))
        .Add(DragGuide("Guide", std::move(carried)).Hidden());
}

ScreenPart BuildTutorialParts::RotationSign() {
    // Only the inner Sign is hidden. The component sits on the outer part, which stays active,
    // because scripts on an inactive part get no updates.
    return ScreenPart("Turn")
        .Fill()
        .With("CameraRotationNeededSign", R"({"_rotationNeededSign":"@/Sign"})")
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0}, {0, barBottom + blockBarHeight + gap}, {520, 76})
                 .Hidden()
                 .With("UIImage", Plate(blue, 38, fmt::format("{},{}", unseen, shadow)))
                 .Add(ScreenPart("Sign").At({0, 0.5f}, {16, 0}, {52, 52}).Add(Glyph("Rotate", white, 0)))
                 .Add(ScreenPart("Words")
                          .At({0.5f, 0.5f}, {28, 0}, {420, 60})
                          .With("UIText", FittingWords(white, 30, "MiddleCenter"))
                          .With("LocalizedText",
                                R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.TurnCamera"})")));
}

ScreenPart BuildTutorialParts::Counter() {
    // The text in "more" follows the last value directly, so it has to bring its own comma, or be
    // empty as for Track.
    const auto ring = [](const char* name, std::string_view color, std::string_view more) {
        return ScreenPart(name).Fill({20, 20}).With(
            "UIImage", fmt::format(R"({{"Sprite":"Glyph_HoldRing","Color":"{}",{}{}}})", color, unseen, more));
    };
    // A radius of half the size makes the plate a circle. Progress lies over Track and starts with
    // a fill of 0, so only the track is seen at first.
    return ScreenPart("Counter")
        .At({0, 0}, {edge, barBottom}, {blockBarHeight, blockBarHeight})
        .With("UIImage", Plate(paper, blockBarHeight / 2, fmt::format("{},{}", unseen, shadow)))
        .With("SelectedTutorialBlockCounter",
              R"({"_progress":"@/Progress","_completeRatio":"@/Ratio","_blockMesh":"@/Block"})")
        .Add(ring("Track", "#D5E3ECFF", ""))
        .Add(ring("Progress", orange, R"(,"Type":"Filled","Direction":"Clockwise","FillAmount":0)"))
        .Add(MeshView("Block", "UIContentsLoaderBlockMesh", "{}", 0.22f, -0.2f))
        .Add(ScreenPart("Ratio")
                 .At({0.5f, 0}, {0, 22}, {90, 36})
                 .With("UIText", FittingWords(text, 26, "MiddleCenter")));
}

ScreenPart BuildTutorialParts::Direction() {
    ScreenPart arrow("Arrow");
    // The rotator is Turn and not the whole arrow, so the shadow of the plate keeps its side while
    // the glyph turns.
    arrow.At({0.5f, 0.5f}, {}, {104, 104})
        .With("UIImage", Plate(blue, 52, shadow))
        .Add(ScreenPart("Turn").Fill().Add(Glyph("Next", white, 44)));
    CallsOnClick(arrow, "Ground/Content/Work/Direction:UIBuildTutorialGuideDirection", "OnClickArrow");
    // The bar would hide both the place and the arrow.
    constexpr float bar = barBottom + blockBarHeight;
    // Taking bar off the height and raising the middle by half of it leaves the upper edge in
    // place and lifts the lower one by bar. Edge stays 120 away from each side, more than the 52
    // from the middle of the arrow to its rim.
    return ScreenPart("Direction")
        .Fill({0, bar}, {0, bar / 2})
        .With("UIBuildTutorialGuideDirection", R"({"_directionArrow":"@/Arrow","_directionArrowRotator":"@/Arrow/Turn",
"_visibleArea":"@","_focusedArea":"@/Edge","_distanceByArea":"BuildModeCameraDistance"})")
        .Add(ScreenPart("Edge").Fill({240, 240}))
        .Add(std::move(arrow));
}

ScreenPart BuildTutorialParts::HelpBubble() {
    // Well above the place, which stays free then. Plans need no copies, whose button leaves its room in the wheel.
    ScreenPart sign("Sign");
    // The lower rim of the sign is 170 - 56 = 114 above the point where the bubble stands.
    sign.At({0.5f, 0.5f}, {0, 170}, {112, 112})
        .With("UIImage", Plate(orange, 56, shadow))
        .Add(Glyph("Info", white, 44));
    CallsOnClick(sign, "Ground/Content/Work/Help:BlueprintHelpBubbleSpawner", "HandleOnClickBubble");
    return ScreenPart("Help")
        .Fill()
        .With("BlueprintHelpBubbleSpawner",
              R"({"_bubble":"@/Bubble","_sign":"@/Bubble/Sign","_roomInWheel":"Ground/Wheel/Copy"})")
        .Add(ScreenPart("Bubble").At({0.5f, 0.5f}, {}, {}).Add(std::move(sign)));
}

}
