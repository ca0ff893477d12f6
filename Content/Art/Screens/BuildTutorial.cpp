#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/BuildModeWheel.h"
#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

// Building after a plan.
namespace Nimb::Content {

using namespace HudParts;
using namespace BuildModeParts;

namespace {

constexpr float cellSize = 128;
// More than any step needs.
constexpr int cellCount = 10;
constexpr std::string_view quiet = R"("RaycastTarget":false)", cellColor = "#E1EDF4FF";

ScreenPart Cell(int index) {
    const std::string name = fmt::format("Cell{}", index);
    ScreenPart done("Done"), next("Next"), cell(name);
    next.Fill({-12, -12})
        .With("UIImage", Plate(blue, 32, quiet))
        .Add(ScreenPart("Inside").Fill({12, 12}).With("UIImage", Plate(cellColor, 26, quiet)));
    done.Fill()
        .With("UIImage", Plate("#E1EDF4C8", 26, quiet))
        .Add(ScreenPart("Mark")
                 .At({0.5f, 0.5f}, {}, {52, 52})
                 .With("UIImage", Plate(green, 26, quiet))
                 .Add(Glyph("Check", white, 16)));
    cell.At({0, 0.5f}, {}, {cellSize, cellSize})
        .With("UIImage", Plate(cellColor, 26))
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{0},"PreferredHeight":{0}}})", cellSize))
        .With("UIDragOutAndClick", "{}")
        .With("UIBuildTutorialItemCell", R"({"_dragOutAndClick":"@","_fsmController":"@","_blockItemCell":"@/Cell"})")
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"BuildTutorialBlock{}"}})", index))
        .Add(ScreenPart("Basic"))
        .Add(std::move(next))
        .Add(BlockPicture())
        .Add(std::move(done));
    return std::move(MakeStates(cell, "Ground/Content/Bar/" + name, {"Basic", "Next", "Done"}));
}

ScreenPart Bar() {
    ScreenPart bar("Bar");
    bar.At({0.5f, 0}, {0, barBottom}, {cellSize, barHeight})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":9,"Padding":{"Left":12,"Right":12,"Top":12,"Bottom":12}})");
    for (int i = 0; i < cellCount; ++i) bar.Add(Cell(i));
    return bar;
}

constexpr float line = 22;

// A step that has begun.
ScreenPart StepDot() {
    return ScreenPart("")
        .At({0.5f, 0.5f}, {}, {line, line})
        .With("UIImage", Plate("#A9BECBFF", line / 2, quiet))
        .With("UIBuildTutorialStepDot", R"({"_reached":"@/Reached"})")
        .Add(ScreenPart("Reached")
                 .At({0.5f, 0.5f}, {}, {34, 34})
                 .With("UIImage", Plate(green, 17, fmt::format("{},{}", quiet, Border(white, 3))))
                 .Add(Glyph("Check", white, 14)));
}

ScreenPart Progress() {
    const auto track = [](const char* name) { return std::move(ScreenPart(name).At({0.5f, 0}, {0, 24}, {694, line})); };
    return ScreenPart("Progress")
        .At({0.5f, 1}, {0, -edge}, {760, 116})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(ScreenPart("Step").At({0, 1}, {33, -12}, {400, 50}).With("UIText", FittingWords(text, 32, "MiddleLeft")))
        .Add(ScreenPart("Percentage")
                 .At({1, 1}, {-33, -12}, {200, 50})
                 .With("UIText", FittingWords(blue, 32, "MiddleRight")))
        .Add(track("Line").With("UIImage", Plate("#D5E3ECFF", line / 2, quiet)))
        .Add(track("Fill").With("SlicedFilledImage",
                                fmt::format(R"({{"Color":"{}","CornerRadius":{},{}}})", orange, line / 2, quiet)))
        .Add(track("Steps"));
}

ScreenPart SkipButton() {
    ScreenPart skip("Skip");
    skip.At({1, 1}, {-edge, -edge}, {270, 104})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(ScreenPart("Label")
                 .At({0.5f, 1}, {0, -10}, {230, 44})
                 .With("UIText", FittingWords(blue, 32, "MiddleCenter"))
                 .With("LocalizedText",
                       R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.TutorialSkipTitle"})"))
        .Add(ScreenPart("Gem")
                 .At({0.5f, 0}, {-36, 10}, {38, 38})
                 .With("UIImage", Picture("Icon_Currency_Crystal", white)))
        .Add(ScreenPart("Price")
                 .At({0.5f, 0}, {30, 8}, {90, 42})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft"))
                 .With("UIElementEnoughText", R"({"_text":"@"})"));
    return std::move(
        MakeButton(skip, "BuildTutorialSkipButton", "ActionButton", R"({"_actionType":"SkipAndClose"})", "OnClick"));
}

// Leads from the bar to the first place on the plot.
ScreenPart FirstStep() {
    ScreenPart carried("Carried");
    carried.Add(CelebrationParts::MeshView("Block", "UIContentsLoaderBlockMesh", "{}", 0.29f, -0.42f));
    return ScreenPart("FirstStep")
        .Fill()
        .With("UIFirstStepDragGuidePresenter",
              R"({"_dragGuide":"@/Guide","_uiFirstBlockMesh":"@/Guide/Carried/Block",
"_fromUIPos":"Ground/Content/Bar/Cell0","_toWorldPos":"@/Place"})")
        .Add(ScreenPart("Place").At({0.5f, 0.5f}, {}, {10, 10}).With("UIFollowWorldPositionBehaviour", "{}"))
        .Add(DragGuide("Guide", std::move(carried)));
}

// What will be, from all sides. Any tap ends it.
ScreenPart Preview() {
    ScreenPart preview("Preview");
    preview.Fill().Hidden().With("TouchArea", "{}").With("UIBuildTutorialPreviewPresenter", "{}");
    CallsOnClick(preview, ".:UIBuildTutorialPanelPresenter", "OpenPreview");
    return preview.With("BackKeyTriggerBehaviour", fmt::format(R"({{"_actions":{{"calls":[{}]}}}})",
                                                               Call(".:UIBuildTutorialPanelPresenter", "OpenPreview")));
}

ScreenPart PreviewButton() {
    ScreenPart button("PreviewButton");
    button.At({0, 1}, {edge, -edge - 128}, {104, 104})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(Glyph("Eye", blue, 44));
    return std::move(CallsOnClick(button, ".:UIBuildTutorialPanelPresenter", "OpenPreview"));
}

// Lies over the bar.
ScreenPart RotationSign() {
    return ScreenPart("Turn")
        .Fill()
        .With("CameraRotationNeededSign", R"({"_rotationNeededSign":"@/Sign"})")
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0}, {0, barBottom + barHeight + gap}, {520, 76})
                 .Hidden()
                 .With("UIImage", Plate(blue, 38, fmt::format("{},{}", quiet, shadow)))
                 .Add(ScreenPart("Sign").At({0, 0.5f}, {16, 0}, {52, 52}).Add(Glyph("Rotate", white, 0)))
                 .Add(ScreenPart("Words")
                          .At({0.5f, 0.5f}, {28, 0}, {420, 60})
                          .With("UIText", FittingWords(white, 30, "MiddleCenter"))
                          .With("LocalizedText",
                                R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.TurnCamera"})")));
}

// How many of a kind the step has.
ScreenPart Counter() {
    const auto ring = [](const char* name, std::string_view color, std::string_view more) {
        return ScreenPart(name).Fill({20, 20}).With(
            "UIImage", fmt::format(R"({{"Sprite":"Glyph_HoldRing","Color":"{}",{}{}}})", color, quiet, more));
    };
    return ScreenPart("Counter")
        .At({0, 0}, {edge, barBottom}, {barHeight, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, fmt::format("{},{}", quiet, shadow)))
        .With("SelectedTutorialBlockCounter",
              R"({"_progress":"@/Progress","_completeRatio":"@/Ratio","_blockMesh":"@/Block"})")
        .Add(ring("Track", "#D5E3ECFF", ""))
        .Add(ring("Progress", orange, R"(,"Type":"Filled","Direction":"Clockwise","FillAmount":0)"))
        .Add(CelebrationParts::MeshView("Block", "UIContentsLoaderBlockMesh", "{}", 0.22f, -0.2f))
        .Add(ScreenPart("Ratio")
                 .At({0.5f, 0}, {0, 22}, {90, 36})
                 .With("UIText", FittingWords(text, 26, "MiddleCenter")));
}

// At the edge of the view that is nearest to the next block.
ScreenPart Direction() {
    ScreenPart arrow("Arrow");
    arrow.At({0.5f, 0.5f}, {}, {104, 104})
        .With("UIImage", Plate(blue, 52, shadow))
        .Add(ScreenPart("Turn").Fill().Add(Glyph("Next", white, 44)));
    CallsOnClick(arrow, "Ground/Content/Direction:UIBuildTutorialGuideDirection", "OnClickArrow");
    return ScreenPart("Direction")
        .Fill()
        .With("UIBuildTutorialGuideDirection", R"({"_directionArrow":"@/Arrow","_directionArrowRotator":"@/Arrow/Turn",
"_visibleArea":"@","_focusedArea":"@/Edge"})")
        .Add(ScreenPart("Edge").Fill({240, 240}))
        .Add(std::move(arrow));
}

// Over the place that the player does not find.
ScreenPart HelpBubble() {
    ScreenPart bubble("Bubble");
    bubble.At({0.5f, 0.5f}, {}, {120, 120}).With("UIImage", Plate(orange, 60, shadow)).Add(Glyph("Info", white, 44));
    CallsOnClick(bubble, "Ground/Content/Help:BlueprintHelpBubbleSpawner", "HandleOnClickBubble");
    return ScreenPart("Help")
        .Fill()
        .With("BlueprintHelpBubbleSpawner", R"({"_bubble":"@/Bubble"})")
        .Add(std::move(bubble));
}

enum class Helper { None, Offered };

ScreenPart Panel(Helper helper) {
    ScreenPart content("Content");
    content.Fill()
        .With("SafeArea", safeArea)
        .With("CanvasGroup", "{}")
        .With("CanvasGroupFader", R"({"_canvasGroup":"@"})")
        .Add(LeaveBuildingButton("TemporarySaveAndClose"))
        .Add(Progress())
        .Add(SkipButton())
        .Add(BuildModeWheel::AltitudeSlider())
        .Add(PreviewButton())
        .Add(Direction())
        .Add(RotationSign())
        .Add(Counter())
        .Add(Bar())
        .Add(FirstStep());
    if (helper == Helper::Offered) content.Add(HelpBubble());
    return std::move(Ground(std::move(content)).Add(Preview()));
}

std::string Cells() {
    std::string cells;
    for (int i = 0; i < cellCount; ++i) cells += fmt::format(R"({}"Ground/Content/Bar/Cell{}")", i > 0 ? "," : "", i);
    return cells;
}

ScreenPart PlanActivity(Helper helper) {
    return Activity()
        .With("BlueprintBuildActivityInstaller",
              // Like blocks follow by themselves, and so do those that no hand can place.
              R"({"_afterBlockConfirmOptions":3})")
        .With("BuildTutorialMode", "{}")
        .With("BuildTutorialModeButtonClickHandleBehaviour", "{}")
        .With("UIBuildTutorialPanelPresenter", fmt::format(R"({{"_stepText":"Ground/Content/Progress/Step",
"_percentage":"Ground/Content/Progress/Percentage","_progressBar":"Ground/Content/Progress/Fill",
"_progressBarArea":"Ground/Content/Progress/Steps","_stepDot":"UIBuildTutorialStepDot",
"_list":"Ground/Content/Bar","_content":"Ground/Content","_preview":"Ground/Preview","_cells":[{}],"_skipButtonRoot":"Ground/Content/Skip",
"_skipPrice":"Ground/Content/Skip/Price"}})",
                                                           Cells()))
        .Add(Panel(helper));
}

const RegisterScreens buildTutorial([](ScreenFolder& screens) {
    screens.Add("UIBuildTutorialStepDot", StepDot());
    screens.Add("BuildTutorialModeActivity", PlanActivity(Helper::None));
    screens.Add("BlueprintBuildModeActivity", PlanActivity(Helper::Offered));
});

}

}
