/*
 * Builds the screen for building after a plan and registers it twice, once with a spawner for the
 * first tutorial, along with the dot for its line of steps. Smaller parts are nested into Work and
 * Panel, and PlanActivity hangs the presenters on the root. These find their parts by path, such
 * as "Ground/Content/Work/Bar", so a part that is renamed or moved needs its paths changed as
 * well. What is seen depends on two sets of states, one for the panel and one for each cell.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/BuildModeWheel.h"
#include "Content/Art/Screens/BuildTutorialParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Building after a plan.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildModeParts;

namespace {

constexpr float cellSize = 128;
// More than any step needs.
constexpr int cellCount = 10;

// The parts say themselves in which states they are seen.
std::string Shows(std::initializer_list<std::string_view> parts) {
    // Lists the SimpleFSMSetActive of each part, so that a controller can pass its state on to
    // them. A part that is missing here does not follow the state. "@/Next" becomes
    // "@/Next:SimpleFSMSetActive".
    std::string machines;
    for (const std::string_view part : parts) {
        machines += fmt::format(R"({}"{}:SimpleFSMSetActive")", machines.empty() ? "" : ",", part);
    }
    return fmt::format(R"({{"_fsmListToControl":[{}]}})", machines);
}

// It is next, or something stands in for it, or both, or there are enough.
ScreenPart Cell(int index) {
    // Both selected states show Next and both replacement states show StandIn, so
    // ReplacementSelected shows the two together. Basic shows just the picture.
    constexpr States cells{"Basic", "Selected", "Replacement", "ReplacementSelected", "Complete"};
    const std::string name = fmt::format("Cell{}", index);
    ScreenPart done("Done"), next("Next"), standIn("StandIn"), cell(name);
    // Next is 12 larger than the cell in width and height, and Inside takes the 12 off again. That
    // leaves a blue rim 6 wide, which is also the difference between the radii 32 and 26.
    next.Fill({-12, -12})
        .With("UIImage", Plate(blue, 32, unseen))
        .Add(ScreenPart("Inside").Fill({12, 12}).With("UIImage", Plate(ScreenLooks::cell, 26, unseen)));
    standIn.At({1, 1}, {6, 6}, {44, 44}).With("UIImage", Plate(orange, 22, unseen)).Add(Glyph("Info", white, 14));
    done.Fill()
        .With("UIImage", Plate("#E1EDF4C8", 26, unseen))
        .Add(ScreenPart("Mark")
                 .At({0.5f, 0.5f}, {}, {52, 52})
                 .With("UIImage", Plate(green, 26, unseen))
                 .Add(Glyph("Check", white, 16)));
    // Children are drawn in the order in which they are added: Next has to lie under the picture,
    // StandIn and Done over it. The size is given twice, to the rectangle and to the layout of the
    // bar.
    return cell.At({0, 0.5f}, {}, {cellSize, cellSize})
        .With("UIImage", Plate(ScreenLooks::cell, 26))
        .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{0},"PreferredHeight":{0}}})", cellSize))
        .With("UIDragOutAndClick", "{}")
        .With("SimpleFSMController", Shows({"@/Next", "@/StandIn", "@/Done"}))
        .With("UIBuildTutorialItemCell", R"({"_dragOutAndClick":"@","_fsmController":"@","_blockItemCell":"@/Cell"})")
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"BuildTutorialBlock{}"}})", index))
        .Add(cells.Show(std::move(next), {"Selected", "ReplacementSelected"}))
        .Add(BlockPicture())
        .Add(cells.Show(std::move(standIn), {"Replacement", "ReplacementSelected"}))
        .Add(cells.Show(std::move(done), {"Complete"}));
}

ScreenPart Bar() {
    ScreenPart bar("Bar");
    // The fitter makes the bar as wide as its active cells need: three take 3 * 128 + 2 * 9 + 24 =
    // 426, and ten take 1385. The width given here is just where it starts.
    bar.At({0.5f, 0}, {0, barBottom}, {cellSize, blockBarHeight})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":9,"Padding":{"Left":12,"Right":12,"Top":12,"Bottom":12}})");
    // This count leads to the names Cell0 to Cell9, and Cells lists the same ones for the
    // presenter. The guide of the first step starts at Cell0, so that name has to stay.
    for (int i = 0; i < cellCount; ++i) bar.Add(Cell(i));
    return bar;
}

constexpr float line = 22;

// A step that has begun.
ScreenPart StepDot() {
    // A dot is as high as the line, 22. Reached measures 34 and so stands out by 6 all round.
    return ScreenPart("")
        .At({0.5f, 0.5f}, {}, {line, line})
        .With("UIImage", Plate("#A9BECBFF", line / 2, unseen))
        .With("UIBuildTutorialStepDot", R"({"_reached":"@/Reached"})")
        .Add(ScreenPart("Reached")
                 .At({0.5f, 0.5f}, {}, {34, 34})
                 .With("UIImage", Plate(green, 17, fmt::format("{},{}", unseen, Border(white, 3))))
                 .Add(Glyph("Check", white, 14)));
}

ScreenPart Progress() {
    // In Skip the rest of the progress stays, but these words go, since the player has nothing
    // left to do.
    ScreenPart how("How");
    how.At({0.5f, 1}, {12, -12}, {444, 50})
        .With("UIText", FittingWords(calm, 28, "MiddleCenter"))
        .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.StepHow"})");
    // The tracks share one place, and 694 leaves 33 at each side of the 760 of the panel, like the
    // words above them. The return type is deduced as a value, so the part is moved out before the
    // temporary that it was chained on ends.
    const auto track = [](const char* name) { return std::move(ScreenPart(name).At({0.5f, 0}, {0, 24}, {694, line})); };
    // Line, Fill and Steps are drawn in this order: the fill covers the empty line, and the dots
    // cover both. The middle of End lies 11 + 22 = 33 from the right and 13 + 22 = 35 from below,
    // exactly where the line ends.
    return ScreenPart("Progress")
        .At({0.5f, 1}, {0, -edge}, {760, 116})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(ScreenPart("Step").At({0, 1}, {33, -12}, {130, 50}).With("UIText", FittingWords(text, 32, "MiddleLeft")))
        .Add(BuildTutorialParts::panelStates.Show(std::move(how), {"Normal", "PreviewOnStart"}))
        .Add(ScreenPart("Percentage")
                 .At({1, 1}, {-33, -12}, {110, 50})
                 .With("UIText", FittingWords(blue, 32, "MiddleRight")))
        .Add(track("Line").With("UIImage", Plate("#D5E3ECFF", line / 2, unseen)))
        .Add(track("Fill").With("SlicedFilledImage",
                                fmt::format(R"({{"Color":"{}","CornerRadius":{},{}}})", orange, line / 2, unseen)))
        .Add(track("Steps"))
        .Add(ScreenPart("End")
                 .At({1, 0}, {-11, 13}, {44, 44})
                 .With("UIImage", Plate(white, 22, fmt::format("{},{}", unseen, Border("#A9BECBFF", 4))))
                 .Add(Glyph("Flag", calm, 18)));
}

ScreenPart FastForward(std::string_view color) {
    ScreenPart sign("Sign");
    sign.At({0, 0.5f}, {20, 0}, {60, 44});
    // Only the first pair names its type, and the second takes it over. The glyphs are 40 wide and
    // start 20 apart, so they overlap by half and fill the 60 of the sign.
    for (const auto& [name, place] : {std::pair{"First", 0.0f}, {"Second", 20.0f}}) {
        sign.Add(ScreenPart(name).At({0, 0.5f}, {place, 0}, {40, 40}).With("UIImage", Picture("Glyph_Next", color)));
    }
    return sign;
}

ScreenPart SkipButton() {
    ScreenPart skip("Skip");
    // Price gets no words here. The presenter of the panel reaches it as _skipPrice.
    skip.At({1, 1}, {-edge, -edge}, {270, 104})
        .With("UIImage", Plate(paper, edge, shadow))
        .Add(FastForward(blue))
        .Add(ScreenPart("Label")
                 .At({0, 1}, {92, -10}, {160, 44})
                 .With("UIText", FittingWords(blue, 32, "MiddleLeft"))
                 .With("LocalizedText",
                       R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.TutorialSkipTitle"})"))
        .Add(ScreenPart("Gem").At({0, 0}, {92, 10}, {38, 38}).With("UIImage", Picture("Icon_Currency_Crystal", white)))
        .Add(ScreenPart("Price")
                 .At({0, 0}, {140, 8}, {112, 42})
                 .With("UIText", FittingWords(text, 30, "MiddleLeft"))
                 .With("UIElementEnoughText", R"({"_text":"@"})"));
    return std::move(
        MakeButton(skip, "BuildTutorialSkipButton", "ActionButton", R"({"_actionType":"SkipAndClose"})", "OnClick"));
}

// Shows the end at once while the game builds the rest.
ScreenPart EndButton() {
    ScreenPart end("End");
    // Takes the corner of the skip button. The two do not meet, because that one goes away with
    // Work when the state turns to Skip.
    end.At({1, 1}, {-edge, -edge}, {104, 104}).With("UIImage", Plate(paper, edge, shadow)).Add(FastForward(blue));
    return std::move(
        MakeButton(end, "BuildTutorialEndButton", "ActionButton", R"({"_actionType":"SkipAutoPlay"})", "OnClick"));
}

// Over the bar, while the finger carries a block out of it that the player has none of.
ScreenPart StandInSign() {
    // Starts hidden and is handed to the process presenter as _warningTooltip. It has the same
    // place as the sign for turning but is wider, 720 against 520, and comes later in Work, so it
    // covers that sign if both are seen.
    return ScreenPart("StandInSign")
        .At({0.5f, 0}, {0, barBottom + blockBarHeight + gap}, {720, 76})
        .Hidden()
        .With("UIImage", Plate(orange, 38, fmt::format("{},{}", unseen, shadow)))
        .Add(ScreenPart("Words")
                 .Fill({60, 12})
                 .With("UIText", FittingWords(white, 30, "MiddleCenter"))
                 .With("LocalizedText", R"({"Text":"@","_overrideKey":true,"_key":"$client.BuildMode.StandInBlock"})"));
}

ScreenPart Work() {
    ScreenPart work("Work");
    // The later a part is added, the higher it lies. The guide of the first step has to come after
    // the bar, because it starts on a cell and would otherwise be drawn beneath it.
    work.Fill()
        .Add(SkipButton())
        .Add(BuildModeWheel::AltitudeSlider())
        .Add(BuildTutorialParts::PreviewButton())
        .Add(BuildTutorialParts::Direction())
        .Add(BuildTutorialParts::RotationSign())
        .Add(BuildTutorialParts::Counter())
        .Add(Bar())
        .Add(StandInSign())
        .Add(BuildTutorialParts::FirstStep())
        .Add(BuildTutorialParts::HelpBubble());
    return work;
}

ScreenPart Panel() {
    using BuildTutorialParts::panelStates;
    // Normal shows the way out, the progress and the work. PreviewOnStart keeps the first two, and
    // Skip keeps the progress and adds the end button. Preview and Dialogue show nothing of the
    // content.
    ScreenPart content("Content");
    content.Fill()
        .With("SafeArea", safeArea)
        .With("CanvasGroup", "{}")
        .With("CanvasGroupFader", R"({"_canvasGroup":"@"})")
        .Add(panelStates.Show(LeaveBuildingButton("TemporarySaveAndClose"), {"Normal", "PreviewOnStart"}))
        .Add(panelStates.Show(Progress(), {"Normal", "PreviewOnStart", "Skip"}))
        .Add(panelStates.Show(EndButton(), {"Skip"}))
        .Add(panelStates.Show(Work(), {"Normal"}));
    // The preview lies beside Content and not in it, so it does not fade with the content. For the
    // same reason its tools bring a safe area of their own.
    return std::move(Ground(std::move(content), BuildModeWheel::CopyButton::Hidden)
                         .Add(panelStates.Show(BuildTutorialParts::Preview(), {"Preview", "PreviewOnStart"})));
}

std::string Cells() {
    // These paths start at the root of the activity, while "@" elsewhere stands for the part that
    // bears the component. They have to change with the names in Panel, Work, Bar and Cell.
    std::string cells;
    for (int i = 0; i < cellCount; ++i) {
        cells += fmt::format(R"({}"Ground/Content/Work/Bar/Cell{}")", i > 0 ? "," : "", i);
    }
    return cells;
}

ScreenPart PlanActivity() {
    // The list for the controller names the parts that panelStates switches, also those inside
    // others, such as How and Tools. A new one has to be added there too, or it keeps the look it
    // was built with.
    return Activity()
        .With("BlueprintBuildActivityInstaller",
              // Like blocks follow by themselves, and so do those that no hand can place.
              R"({"_afterBlockConfirmOptions":3})")
        .With("BuildTutorialMode", "{}")
        // Ghosts show where blocks go. Whatever else could hold them would only mislead.
        .With("MagnetRenderMaskSetBehaviour", R"({"_renderMask":4})")
        .With("BuildTutorialModeButtonClickHandleBehaviour", "{}")
        .With("SimpleFSMController",
              Shows({"Ground/Content/Leave", "Ground/Content/Progress", "Ground/Content/Progress/How",
                     "Ground/Content/End", "Ground/Content/Work", "Ground/Preview", "Ground/Preview/Tools"}))
        .With("UIBuildTutorialPanelPresenter", R"({"_simpleFSMController":".","_previewPresenter":"Ground/Preview",
"_firstStepDragGuide":"Ground/Content/Work/FirstStep","_previewButton":"Ground/Content/Work/PreviewButton",
"_skipButtonRoot":"Ground/Content/Work/Skip","_skipPrice":"Ground/Content/Work/Skip/Price",
"_hintBotRoot":"Ground/Content/Work/Help"})")
        .With("UIBuildTutorialProcessPresenter", fmt::format(R"({{"_stepText":"Ground/Content/Progress/Step",
"_text":"Ground/Content/Progress/Percentage","_progressBar":"Ground/Content/Progress/Fill",
"_progressBarArea":"Ground/Content/Progress/Steps","_stepDot":"UIBuildTutorialStepDot",
"_listRectTransform":"Ground/Content/Work/Bar","_warningTooltip":"Ground/Content/Work/StandInSign","_cells":[{}]}})",
                                                             Cells()))
        .Add(Panel());
}

const RegisterScreens buildTutorial([](ScreenFolder& screens) {
    // The process presenter asks for the dot by this name in _stepDot.
    screens.Add("UIBuildTutorialStepDot", StepDot());
    // Only the lesson gets the spawner, whose template comes from BuildReaction.cpp. The other
    // activity starts from a fresh PlanActivity and so stays without it.
    ScreenPart lesson = PlanActivity();
    lesson.With("FirstTutorialBuildReactionSpawner", R"({"_buildReactionTemplate":"FirstTutorialBuildReaction"})");
    screens.Add("BuildTutorialModeActivity", lesson);
    screens.Add("BlueprintBuildModeActivity", PlanActivity());
});

}

}
