/*
 * Builds the track in the head of the season board: the points, a bar with a reward at each step,
 * and a list of all rewards that unrolls over the pages. One presenter on the track gets all these
 * parts, and both the toggle and the fold button call it. It drives an Animator on the same part,
 * whose clips fade the list and turn the arrow. The rewards on the bar and in the list are hidden
 * templates with states of their own. The moves are written apart from the layout and are found by
 * name.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/SeasonBoardParts.h"
#include "Content/Art/Tools/Movements.h"

// The rewards of the board.
namespace Nimb::Content {

using namespace SeasonBoardParts;

namespace {

constexpr std::string_view track = "UIAchievementBoardProgressPresenter";
// From the left edge of the board, and from its top.
constexpr float barStart = 262, barEnd = 1512, barDepth = 236, iconSize = 104;

ScreenPart Points() {
    ScreenPart points("Points");
    points.At({0, 1}, {36, 42 - barDepth}, {232, 84})
        .With("UIImage", Plate(card, 42, shadow))
        .Add(PointIcon(60).At({0, 0.5f}, {18, 0}, {60, 60}))
        .Add(Told("Text", {text, 42}).At({1, 0.5f}, {-24, 0}, {122, 60}));
    // The call gives back a reference to the local part, and moving from it spares a copy of the
    // whole tree.
    return std::move(TakesGains(points, "AchievementPoint"));
}

// What it is, and how many of it. Badges have no number. In the due state it can be taken.
ScreenPart RewardPicture(std::string_view name, float size, const States& states, std::string_view due) {
    // The track and the list have different names for the state in which a reward can be taken,
    // hence the argument. Both need a state called "Received", or Show throws.
    const float radius = size / 4;
    ScreenPart frame("Due"), taken("Taken");
    // The frame is 6 larger in all, which is 3 on each side, so its radius grows by 3 to keep the
    // corners parallel to those of the picture.
    frame.Fill({-6, -6}).With("UIImage",
                              Plate("#FFFFFF00", radius + 3, fmt::format("{},{}", unseen, Border(green, 7))));
    // The disc is half as large as the picture, so the radius of the picture, a quarter of its
    // size, makes it round.
    taken.Fill()
        .With("UIImage", Plate("#FFFDF7C8", radius, unseen))
        .Add(ScreenPart("Disc")
                 .At({0.5f, 0.5f}, {}, {size / 2, size / 2})
                 .With("UIImage", Plate(green, radius, unseen))
                 .Add(Glyph("Check", white, size * 0.18f)));
    return ScreenPart(std::string(name))
        .Fill()
        .With("UIImage", Plate(card, radius, shadow))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_bigIcon":"@/Large","_amount":"@/Amount"})")
        .Add(Image("Icon").Fill({size * 0.36f, size * 0.36f}, {0, size * 0.1f}))
        .Add(Image("Large").Fill({size * 0.04f, size * 0.04f}))
        .Add(Told("Amount", {text, size * 0.25f})
                 .At({0.5f, 0}, {0, size * 0.04f}, {size * 0.9f, size * 0.3f})
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"))
        .Add(states.Show(std::move(frame), {due}))
        .Add(states.Show(std::move(taken), {"Received"}));
}

// How many points it takes.
ScreenPart Price(std::string_view colors, float size) {
    return ScreenPart("Points")
        .At({0.5f, 0}, {0, -size - 8}, {size * 2.6f, size})
        .With("UIImage", Plate(text, size / 2))
        .With("SimpleFSMGraphicColor", colors)
        .Add(Told("Text", {white, size * 0.7f}).Fill({14, 2}));
}

ScreenPart TrackReward() {
    constexpr States states{"Received", "Receivable", "Locked_Next", "Locked"};
    ScreenPart reward("Reward"), face("Face");
    // Face has a controller of its own, because the size changes apart from the main state. It
    // fills the reward, so a SizeDelta of 32 makes it 136 instead of 104, and the picture in it
    // grows along. The price hangs on the reward itself and keeps its size.
    face.Fill()
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMRectTransform"}))
        .With("SimpleFSMRectTransform", R"({"_target":"@","StateDefs":[{"SizeDelta":[0,0]},{"SizeDelta":[32,32]}]})")
        .Add(RewardPicture("Item", iconSize, states, "Receivable"));
    // Hidden because the track presenter takes it as _iconTemplate. Here the click goes to "@",
    // the reward itself, as it lies deep in the layout and not at the root.
    reward.At({0.5f, 0.5f}, {}, {iconSize, iconSize})
        .Hidden()
        .With("TouchArea", "{}")
        .With("SimpleFSMController",
              states.Switch({"@/Face/Item/Due:SimpleFSMSetActive", "@/Face/Item/Taken:SimpleFSMSetActive",
                             "@/Points:SimpleFSMGraphicColor"}))
        .With("UIAchievementBoardProgressRewardIconPresenter", R"({"_mainFSMController":"@",
"_iconScaleFSMController":"@/Face","_itemInfo":"@/Face/Item","_pointText":"@/Points/Text"})")
        .Add(std::move(face))
        .Add(Price(states.Colors(calm, {{"Receivable", green}, {"Locked_Next", text}, {"Locked", "#1F3140B0"}}), 36));
    return std::move(CallsOnClick(reward, "@:UIAchievementBoardProgressRewardIconPresenter", "HandleOnClick"));
}

// Its beginning is coloured as soon as there are any points.
ScreenPart Bar() {
    // Both ends have no width and mark places that the presenter gets as _startDot and _endDot.
    // The first also has a plate, which is grey in state 0 and orange in state 1.
    const auto end = [](const char* name, float side) { return ScreenPart(name).At({side, 0.5f}, {}, {0, 20}); };
    return ScreenPart("Bar")
        .At({0, 1}, {barStart, 12 - barDepth}, {barEnd - barStart, 24})
        .With("UIImage", Plate("#D5DEE6FF", 12, fmt::format("{},{}", unseen, Border(white, 4))))
        .Add(ScreenPart("Fill").Fill().With(
            "SlicedFilledImage", fmt::format(R"({{"Color":"{}","CornerRadius":0,"RaycastTarget":false}})", orange)))
        .Add(end("Start", 0)
                 .With("UIImage", Plate(orange, 0, unseen))
                 .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
                 .With("SimpleFSMGraphicColor", TwoColors("#D5DEE6FF", orange)))
        .Add(end("End", 1))
        .Add(TrackReward());
}

ScreenPart ListReward() {
    constexpr float size = 224;
    constexpr States states{"Disable", "Active", "Received"};
    ScreenPart reward("Reward"), place("Place"), kinds("Kinds");
    // Item and Badge share one place, and this controller shows the first in state 0 and the
    // second in state 1. The main controller switches the frames and checks of both, so whichever
    // is shown has the right look.
    kinds.Fill()
        .With("SimpleFSMController", TwoStates({"@/Item:SimpleFSMSetActive", "@/Badge:SimpleFSMSetActive"}))
        .Add(SeenIn(RewardPicture("Item", size, states, "Active"), "10"))
        .Add(SeenIn(RewardPicture("Badge", size, states, "Active"), "01"));
    place.At({0.5f, 0.5f}, {0, 30}, {size, size})
        .Add(std::move(kinds))
        .Add(Price(states.Colors(text, {{"Active", green}, {"Received", calm}}), 48));
    // Serves as the template of the ListView in AllRewards. The moves scale Place and not this
    // part, so the room that the cell takes in the list stays the same while picture and price
    // swell.
    reward.At({0, 0.5f}, {}, {300, 420})
        .Hidden()
        .With("TouchArea", "{}")
        .With("Animator", R"({"Controller":"BoardRewardMoves"})")
        .With(
            "SimpleFSMController",
            states.Switch({"@/Place/Points:SimpleFSMGraphicColor", "@/Place/Kinds/Item/Due:SimpleFSMSetActive",
                           "@/Place/Kinds/Item/Taken:SimpleFSMSetActive", "@/Place/Kinds/Badge/Due:SimpleFSMSetActive",
                           "@/Place/Kinds/Badge/Taken:SimpleFSMSetActive"}))
        .With("UIAchievementBoardRewardCellPresenter",
              R"({"_mainFSMController":"@","_badgeFSMController":"@/Place/Kinds",
"_itemInfo":"@/Place/Kinds/Item","_badgeItemInfo":"@/Place/Kinds/Badge","_pointText":"@/Place/Points/Text","_animator":"@"})")
        .Add(std::move(place));
    return std::move(CallsOnClick(reward, "@:UIAchievementBoardRewardCellPresenter", "HandleOnClick"));
}

// Lies over the pages once it is unrolled.
ScreenPart AllRewards(std::string_view path) {
    ScreenPart all("All"), list("List"), view("View"), cells("Cells"), close("Fold");
    // The path to the template in the ListView follows this nesting: View, Cells, Reward.
    cells.At({0, 0.5f}, {}, {10, 420}).Add(ListReward());
    view.Fill().With("RectangleMask", "{}").Add(std::move(cells));
    list.Fill({48, 100}, {0, 50})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Cells","Viewport":"@/View","Vertical":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"@/View/Cells/Reward","Padding":24}]})")
        .Add(std::move(view));
    close.At({0.5f, 0}, {0, 20}, {104, 84}).With("UIImage", Plate(inner, 42)).Add(Glyph("Up", blue, 34));
    // Starts transparent and lets touches through to the pages, until the Unroll clip changes
    // both. It is as high as the body, 598, so the head with the bar stays in sight above it.
    return all.At({0.5f, 0}, {}, {boardSize.x, bodyHeight})
        .With("UIImage", Plate(card, 44))
        .With("CanvasGroup", R"({"Alpha":0,"BlocksRaycasts":false})")
        .Add(std::move(list))
        .Add(std::move(CallsOnClick(close, fmt::format("{}:{}", path, track), "HandleOnClickCollapse")));
}

void WriteTrackMoves(ArtFolder& art) {
    // From and to are 0 or 1 and serve three curves: the alpha, the switch for touches, and the
    // arrow's angle in half turns. The switch has its final value from the start, so a list that
    // folds lets touches through while it is still fading.
    const auto clip = [](const char* name, int from, int to) {
        const std::string fade = fmt::format("[0,{},0,0],[0.2,{},0,0]", from, to);
        std::string curves =
            Curve("All", "CanvasGroup", "Alpha", fade) +
            Curve("All", "CanvasGroup", "BlocksRaycasts", fmt::format("[0,{},0,0]", to)) +
            Move("Toggle/Glyph", "LocalEulerAngles.z", fmt::format("[0,{},0,0],[0.2,{},0,0]", from * 180, to * 180));
        // The curves are joined by the comma that ends each of them, and the last one has to go
        // before they are put in an array.
        curves.pop_back();
        return fmt::format(R"({{"name":"{}","length":0.2,"curves":[{}]}})", name, curves);
    };
    // Still has no clip, so nothing fades when the board opens. Setting Expanded leads to Unrolled
    // and clearing it to Folded; from then on the two alternate, and no transition leads back to
    // Still. The names of the clips have to match those in the states.
    art.AddSettings(
        {"BoardPageMoves"}, "AnimatorController",
        fmt::format(
            R"({{"machine":{{"parameters":[{{"name":"Expanded","kind":"Bool"}}],"layers":[{{"name":"Base","states":[
{{"name":"Still","transitions":[{{"to":"Unrolled","conditions":[{{"parameter":"Expanded"}}]}}]}},
{{"name":"Folded","clip":"Fold","transitions":[{{"to":"Unrolled","conditions":[{{"parameter":"Expanded"}}]}}]}},
{{"name":"Unrolled","clip":"Unroll","transitions":[{{"to":"Folded","conditions":[{{"parameter":"Expanded","test":"IsNotSet"}}]}}]}}]}}]}},
"clips":[{},{}]}})",
            clip("Fold", 1, 0), clip("Unroll", 0, 1)));
    AddMoves(art, "BoardRewardMoves",
             {{"Still", 1, Scale("Place", "[0,1,0,0]")},
              {"Received", 0.4, Scale("Place", "[0,1,0,0],[0.14,1.14,0,0],[0.4,1,0,0]"), "Still"}});
}

}

// Callers set the place again with At, but the name has to stay, as MemberCell refers to it.
ScreenPart SeasonBoardParts::PointIcon(float size) {
    return ScreenPart("PointIcon")
        .At({0, 0.5f}, {}, {size, size})
        .With("UIImage", R"({"PreserveAspect":true})")
        .With("UIAchievementPointIconPresenter", R"({"_iconImage":"@"})");
}

ScreenPart SeasonBoardParts::Track(std::string_view path) {
    // The clips find All and Toggle/Glyph from this part, which holds the Animator, so those names
    // are fixed too. All is added first and is therefore drawn beneath the bar, the points and the
    // toggle.
    ScreenPart whole("Track"), toggle("Toggle");
    toggle.At({0, 1}, {1608, 42 - barDepth}, {84, 84})
        .With("UIImage", Plate(card, 42, shadow))
        .Add(Glyph("Down", blue, 36));
    return whole.Fill()
        .With("Animator", R"({"Controller":"BoardPageMoves"})")
        .With(track, R"({"_pointText":"@/Points/Text","_startDotFSMController":"@/Bar/Start","_startDot":"@/Bar/Start",
"_endDot":"@/Bar/End","_barRoot":"@/Bar","_bar":"@/Bar/Fill","_rewardListView":"@/All/List","_pageAnimator":"@",
"_iconTemplate":"@/Bar/Reward"})")
        .Add(AllRewards(path))
        .Add(Bar())
        .Add(Points())
        .Add(std::move(CallsOnClick(toggle, fmt::format("{}:{}", path, track), "HandleOnToggleClick")));
}

namespace {
// Writes the moves alone. The layout of the track goes into the popup, when BoardPopup calls
// Track.
const RegisterScreens seasonBoardTrack([](ScreenFolder& screens) { WriteTrackMoves(screens.Art); });
}

}
