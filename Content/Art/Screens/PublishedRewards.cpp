/*
 * Builds two reward screens as trees of named parts and registers them by name. Components on the
 * parts carry JSON settings that reach other parts by path: "@" starts at the part holding the
 * component, while "." and bare paths start at the root of the screen. Those strings are not
 * checked by the compiler, so renaming or moving a part means changing its paths too. One screen
 * repeats a cell in a sideways list above a gauge, the other lets a timeline drive its hidden
 * confetti and fireworks.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/StudioParts.h"

// Celebrates what blueprints have earned.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace CelebrationParts;
using StudioParts::Fact, StudioParts::Window;

namespace {

// The list takes this height plus 20, so a cell 400 high keeps 10 free above and below.
constexpr Vector2 cellSize{320, 400};

ScreenPart RewardCell() {
    // The Show calls below must repeat these names exactly. Exp is left out of them and of Switch,
    // so it stays visible whatever the state.
    constexpr States kinds{"Registration", "SellReward", "GradeUp"};
    ScreenPart cell("Cell");
    // Ties a phrase to one state: "Sold" reads PublishedBlueprint.Sold and shows in SellReward.
    // The three phrases can share one place because their states differ. A new one must also join
    // the targets of Switch.
    const auto kind = [&](const char* name, const char* phrase, std::string_view state) {
        return kinds.Show(
            Says(name, fmt::format("PublishedBlueprint.{}", phrase), {calm, 26}).At({0.5f, 0}, {0, 62}, {280, 40}),
            {state});
    };
    // Hidden because the list uses this part as its template.
    return cell.At({0, 0.5f}, {}, cellSize)
        .Hidden()
        .With("UIImage", Plate(card, 32, shadow))
        .With("SimpleFSMController",
              kinds.Switch({"@/Published:SimpleFSMSetActive", "@/Sold:SimpleFSMSetActive", "@/Grade:SimpleFSMSetActive",
                            "@/Sales:SimpleFSMSetActive", "@/Credit:SimpleFSMSetActive", "@/Stars:SimpleFSMSetActive"}))
        .With("UIPublishedBlueprintRewardCell",
              R"({"_previewImage":"@/Window/Building","_attractionNameText":"@/Name","_blueprintGrade":"@/Stars",
"_loadingImage":"@/Window/Loading","_fsmController":"@","_expText":"@/Exp/Text","_salesText":"@/Sales/Text",
"_creditText":"@/Credit/Text"})")
        .Add(Window("Window", 24).At({0.5f, 1}, {0, -14}, {292, 220}))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0}, {0, 108}, {280, 46})
                 .With("UIText", FittingWords(text, 32, "MiddleCenter")))
        .Add(kind("Published", "Registered", "Registration"))
        .Add(kind("Sold", "Sold", "SellReward"))
        .Add(kind("Grade", "GradeUp", "GradeUp"))
        .Add(kinds.Show(BlueprintGrade("Stars", 28).At({0.5f, 1}, {0, -196}, {140, 28}), {"GradeUp"}))
        .Add(kinds.Show(Fact("Sales", "Shop", blue, 110).At({0, 1}, {28, -180}, {110, 48}), {"SellReward"}))
        .Add(Fact("Exp", "Special", orange, 130).At({0, 0}, {28, 10}, {130, 48}))
        .Add(kinds.Show(Fact("Credit", "Studio", blue, 130).At({1, 0}, {-10, 10}, {130, 48}), {"SellReward"}));
}

// All of it at once, over the way that it makes the player go.
ScreenPart ReceiveAllPopup() {
    ScreenPart screen = TapScreen("UICreatorExpRewardGaugeLongTake", "HandleOnTap"), view("View"), gauge("Gauge");
    // ScrollRect and ListView on List look for View/Content/Cell, so these three names and their
    // nesting must stay in step with the paths below.
    view.Fill().Add(ScreenPart("Content").At({0, 0.5f}, {}, {10, cellSize.y}).Add(RewardCell()));
    // The grade picture starts 110 left of the bar and is 120 wide, so it overlaps the bar by 10.
    // Moving the bar 40 to the right makes up for part of that overhang.
    gauge.At({0.5f, 0}, {40, 170}, {900, 60})
        .With("UIImage", Plate("#15242FB0", 30, unseen))
        .Add(ScreenPart("Fill").Fill({8, 8}).With("SlicedFilledImage",
                                                  R"({"Color":"#F2A23AFF","CornerRadius":26,"RaycastTarget":false})"))
        .Add(ScreenPart("Text").Fill({40, 4}).With("UIText", FittingWords(white, 34, "MiddleCenter")))
        .Add(ScreenPart("Grade")
                 .At({0, 0.5f}, {-110, 0}, {120, 120})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"));
    // The gauge component added next must keep the name given to TapScreen above, since taps are
    // sent to it by that name.
    return screen.With("UIPublishedBlueprintRewardPopupPresenter", R"({"_listView":"List"})")
        .With("UICreatorExpRewardGaugeLongTake",
              R"({"_fill":"Gauge/Fill","_expText":"Gauge/Text","_creatorGradeSubLevelImage":"Gauge/Grade",
"_creatorGradeIconCatalog":"CreatorGradeIconCatalog"})")
        .Add(Night())
        .Add(Shine({0, 90}, 1700))
        .Add(Ribbon("Ribbon", "$client.PublishedBlueprint.Earned", {0, 360}, 640))
        .Add(ScreenPart("List")
                 .At({0.5f, 0.5f}, {0, 40}, {1700, cellSize.y + 20})
                 .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Vertical":false})")
                 .With("ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Cell","Padding":24}]})")
                 .Add(std::move(view)))
        .Add(std::move(gauge));
}

// For the highest grade.
ScreenPart Fireworks() {
    ScreenPart fireworks("Fireworks");
    fireworks.Fill().Hidden().Add(Shine({0, 60}, 2300, "#FFB52EFF"));
    for (int burst = 0; burst < 4; ++burst) {
        // Even bursts give -1 and odd ones 1, which puts them in turn at (-560, 60) and (560,
        // 180). The second argument of Confetti grows with the burst: 0, 0.35, 0.7, 1.05.
        const auto side = static_cast<float>(burst % 2 * 2 - 1);
        fireworks.Add(ScreenPart(fmt::format("Burst{}", burst))
                          .Fill()
                          .Add(Confetti({side * 560, 120 + 60 * side}, 0.35f * static_cast<float>(burst))));
    }
    return fireworks;
}

ScreenPart GradeUpPopup() {
    ScreenPart screen = TapScreen("UIPublishedBlueprintGradeUpPopupPresenter", "HandleOnTap");
    // The bindings join timeline tracks to parts by name. Confetti and Fireworks both start
    // hidden, so without their tracks nothing here would bring them up.
    return screen
        .With("Director",
              R"({"Timeline":"BlueprintGradeUpEntrance","AtEnd":"Hold","Bindings":[{"track":"Screen","target":"."},
{"track":"LowConfetti","target":"Confetti"},{"track":"TopFireworks","target":"Fireworks"}]})")
        .With("CutsceneReceiver", "{}")
        .With("SkippableTimelineDirectorStateBehaviour", R"({"_cutsceneReceiver":"."})")
        .With("TrackMuteBehaviour", R"({"_director":"."})")
        .With("UIPublishedBlueprintGradeUpPopupPresenter",
              R"({"_name":"Name","_previewImage":"Window/Building","_grade":"Stars","_directorStateBehaviour":".",
"_playableDirector":".","_trackMuteBehaviour":"."})")
        .Add(Night())
        .Add(Fireworks())
        .Add(Shine({0, 60}, 1700))
        .Add(std::move(Confetti({0, 220}, 0).Hidden()))
        .Add(Ribbon("Ribbon", "$client.PublishedBlueprint.GradeUp", {0, 380}, 640))
        .Add(StudioParts::Portrait("Window", 40).At({0.5f, 0.5f}, {0, 30}, {620, 460}))
        .Add(BlueprintGrade("Stars", 84).At({0.5f, 0.5f}, {0, -270}, {420, 84}))
        .Add(ScreenPart("Name")
                 .At({0.5f, 0.5f}, {0, -360}, {900, 70})
                 .With("UIText", FittingWords(white, 48, "MiddleCenter")))
        .Add(Hint());
}

// Nothing refers to this object by name; constructing it during static initialisation hands over
// the lambda, so it must not be removed as unused.
const RegisterScreens publishedRewards([](ScreenFolder& screens) {
    screens.Add("UIBlueprintRewardReceiveAllPopup", ReceiveAllPopup());
    screens.Add("UIBlueprintGradeUpPopup", GradeUpPopup());
});

}

}
