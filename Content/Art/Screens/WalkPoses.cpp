/*
 * Builds the pose button in two variants, one screen for the city tour and one for multiplay, and
 * the fading moves both share. PoseButton puts the button and a ready Choice under a nameless
 * root, whose component opens and closes the choice. Inside the choice, the GridView copies the
 * hidden cell from PoseCell. The parts find each other by the names in their JSON paths, so a part
 * and the paths to it have to be renamed together.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What lets those who walk with others wave, sit down and cheer.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr float buttonSize = 140, buttonBottom = 225, cellSize = 112, gap = 12;

// The template has to keep the name that Choice gives as "@/Pose". Its frame and picture take no
// raycasts, so a tap on them reaches the cell, which handles the click.
ScreenPart PoseCell() {
    ScreenPart cell("Pose");
    cell.At({0, 1}, {}, {cellSize, cellSize})
        .Hidden()
        .With("UIImage", Plate("#E1EDF4FF", 30))
        .With("UIPipoAnimationCell", R"({"_poseImage":"@/Picture","_selectObject":"@/Selected"})")
        .Add(ScreenPart("Selected")
                 .Fill()
                 .Hidden()
                 .With("UIImage", Plate("#E1EDF4FF", 30, fmt::format(R"("RaycastTarget":false,{})", Border(blue, 6)))))
        .Add(ScreenPart("Picture")
                 .Fill({24, 24})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})"));
    return std::move(CallsOnClick(cell, "@:UIPipoAnimationCell", "HandleOnClick"));
}

// Above its button. A drag shows more than there is room for.
ScreenPart Choice(int columns, int rows, std::string_view target) {
    // One gap before each cell and one behind the last: 1 cell takes 136, 2 take 260, 3 take 384.
    const auto lengthOf = [](int cells) { return static_cast<float>(cells) * (cellSize + gap) + gap; };
    const Vector2 size{lengthOf(columns), lengthOf(rows)};
    ScreenPart view("View");
    view.Fill().With("RectangleMask", "{}").Add(ScreenPart("Content").At({0, 1}, {}, size));
    return ScreenPart("Choice")
        .At({1, 0}, {-305 - (buttonSize - cellSize) / 2 + gap, buttonBottom + buttonSize + 18}, size)
        .Hidden()
        .With("UIImage", Plate(paper, 40, shadow))
        .With("CanvasGroup", "{}")
        .With("Animator", R"({"Controller":"PoseChoiceMoves"})")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Horizontal":false})")
        .With("GridView",
              fmt::format(R"({{"ItemTemplates":[{{"Original":"@/Pose"}}],"FixedCount":{1},"ItemPadding":[{0},{0}],
"Padding":{{"Left":{0},"Top":{0},"Bottom":{0}}}}})",
                          gap, columns))
        .With("UIPipoAnimationSelectionPresenter",
              fmt::format(R"({{"_animator":"@","_loopGridView":"@","_target":"{}"}})", target))
        .Add(std::move(view))
        .Add(PoseCell());
}

// The component sits on the root, hence "." in the click target; "@" would look for it on the
// button itself.
ScreenPart PoseButton(ScreenPart choice) {
    ScreenPart button("Button");
    button.At({1, 0}, {-305, buttonBottom}, {buttonSize, buttonSize})
        .With("UIImage", Plate(paper, buttonSize / 2, fmt::format("{},{}", shadow, Border(white, 6))))
        .With("SceneObjectRegisterBehaviour", R"({"Id":"WalkPoseButton"})")
        .Add(Glyph("Pose", blue, 60));
    CallsOnClick(button, ".:UIPipoAnimationButton", "HandleOnClickPoseSelectionToggle");
    return ScreenPart("")
        .Fill()
        .With("UIPipoAnimationButton", R"({"_pipoPoseButton":"Button/Glyph","_onPoseSprite":"Glyph_Close",
"_offPoseSprite":"Glyph_Pose","_pipoAnimationSelectionPresenter":"Choice"})")
        .Add(std::move(choice))
        .Add(std::move(button));
}

// Doubled braces come out of fmt as single ones. The last key lies at 0.15, the same as the
// length, so change both together.
std::string Fade(std::string_view name, int from, int to) {
    return fmt::format(
        R"({{"name":"{}","length":0.15,"curves":[{{"path":"","component":"CanvasGroup","field":"Alpha","values":[[0,{},0,0],[0.15,{},0,0]]}}]}})",
        name, from, to);
}

// Choice names this controller in its Animator, and the clip names have to match those in the
// states.
const RegisterScreens walkPoses([](ScreenFolder& screens) {
    screens.Art.AddSettings({"PoseChoiceMoves"}, "AnimatorController",
                            fmt::format(R"({{"machine":{{"layers":[{{"name":"Base","states":[
{{"name":"Open","clip":"Open"}},{{"name":"Close","clip":"Close"}}]}}]}},"clips":[{},{}]}})",
                                        Fade("Open", 0, 1), Fade("Close", 1, 0)));
    // Columns come first: this is 136 wide and 384 high, the other 260 by 260. The right edge
    // stays at -307 for both, so a second column grows to the left and the right one stays
    // centered above the button.
    screens.Add("UIPipoAnimationButton", PoseButton(Choice(1, 3, "CityTour")));
    // Below the player's own line in the ranking, which stands under the round map.
    screens.Add("UIPipoAnimationButton_MultiPlay", PoseButton(Choice(2, 2, "MultiPlay")));
});

}

}
