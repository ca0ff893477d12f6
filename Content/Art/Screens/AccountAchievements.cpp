/*
 * Builds the list of lasting achievements, its rows, the toast for a single one and the badge on
 * the menu button. Small functions return parts, which are nested into cells, rows and panels and
 * registered by name at the end. Presenters find their parts through paths in JSON strings, so
 * renaming a part or moving it to another parent breaks them without an error from the compiler.
 * What a state shows is declared twice: in the Switch of the controller and in the Show around the
 * part.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What players achieve for good, two to a row.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Also a signal: Cell compares its colour with this one to choose the plate of the Go button.
constexpr std::string_view cream = "#FFF0D6FF";
// Shadows reach beyond the cells, which stand in line with the title.
constexpr float rowHeight = 260, tagRoom = 26, slotSize = 112, shadowRoom = 8;
// Sets both the slots that are built and the list that the presenter gets. Five end at 28 + 4 *
// 120 + 112 = 620 from the left, and the buttons take the last 260 of the cell, so a sixth needs
// another 120 of width.
constexpr int slots = 5;
// Show picks from these names by their spelling, here and in the rewards below.
constexpr States achievementStates{"CouldReceive", "Received", "InProgress"};
constexpr States rewardStates{"Current", "Received", "Later"};

// Taken, next, or still to come.
ScreenPart Slot(int place) {
    const auto frame = [](std::string_view name, std::string_view color, std::string_view edge, float width) {
        return ScreenPart(std::string(name))
            .Fill()
            .With("UIImage", Plate(color, 28, std::string(unseen) + "," + Border(edge, width)));
    };
    // Next and Taken are in the Switch list and wrapped in Show as well. For Later neither is
    // shown, which leaves the bare plate with its icon and amount. Taken is added last so that its
    // check lies above the icon.
    ScreenPart slot(fmt::format("Slot{}", place));
    slot.At({0, 0}, {28 + static_cast<float>(place) * (slotSize + 8), 24}, {slotSize, slotSize})
        .With("UIImage", Plate(inner, 28))
        .With("SimpleFSMController", rewardStates.Switch({"@/Next:SimpleFSMSetActive", "@/Taken:SimpleFSMSetActive"}))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_bigIcon":"@/Badge","_amount":"@/Amount"})")
        .With("UIAccountAchievementsListRewardPresenter", R"({"_itemInfo":"@","_stateFSMController":"@"})")
        .Add(rewardStates.Show(frame("Next", white, orange, 5), {"Current"}))
        .Add(Image("Icon").Fill({52, 52}, {0, 14}))
        .Add(Image("Badge").Fill({10, 10}).Hidden())
        .Add(Told("Amount", {text, 26})
                 .At({0.5f, 0}, {0, 8}, {slotSize - 16, 32})
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"))
        .Add(rewardStates.Show(frame("Taken", "#DDEEE2FF", "#DDEEE2FF", 0)
                                   .Add(Disc("Disc", green, 64, Border(white, 4)).Add(Glyph("Check", white, 26))),
                               {"Received"}));
    // CallsOnClick changes the part that it is handed, and the move spares a copy of the whole
    // slot on return.
    return std::move(CallsOnClick(slot, "@:UIAccountAchievementsListRewardPresenter", "HandleOnClick"));
}

// The path is that of the cell from the root of its row, at whose lower end there is room before the next one.
ScreenPart Cell(std::string_view name, float side, std::string_view color, float room) {
    const std::string presenter = fmt::format("{}:UIAccountAchievementsListCellPresenter", name);
    const auto button = [&](std::string_view called, std::string_view key, std::string_view plate, std::string_view ink,
                            std::string_view operation) {
        // Go and Take share this place and size. Go is there in every state, and Take, added after
        // it, covers it while a reward can be claimed. The height and the lower margin of 24 are
        // those of the slots, so all stand in one line.
        ScreenPart action{std::string(called)};
        action.At({1, 0}, {-28, 24}, {232, slotSize})
            .With("UIImage", Plate(plate, 36))
            .Add(Says("Words", key, {ink, 36}).Fill({28, 12}));
        return std::move(CallsOnClick(action, presenter, operation));
    };
    ScreenPart cell{std::string(name)}, gauge = Gauge("Gauge", {100, 20});
    std::string rewards;
    for (int i = 0; i < slots; ++i) {
        // The comma goes before every entry but the first. The order of the paths is that of the
        // places from left to right.
        rewards += fmt::format(R"({}"@/Slot{}")", i > 0 ? "," : "", i);
        cell.Add(Slot(i));
    }
    // Full lies over the gauge in green while the reward waits. The gauge itself is wrapped in
    // Show further down and is gone once the reward is received.
    gauge.Share({0, 1}, {1, 1}, {-56, 20}, {0, -84})
        .Add(achievementStates.Show(ScreenPart("Full").Fill().With("UIImage", Plate(green, 10, unseen)),
                                    {"CouldReceive"}));
    // Side 0 spans the left half of the row and side 1 the right. Size and shift together leave
    // shadowRoom at the outer edge and exactly one gap between the two cells. The lower edge comes
    // to lie at room above that of the row.
    return cell
        .Share({side / 2, 0}, {(side + 1) / 2, 0}, {-gap / 2 - shadowRoom, rowHeight},
               {(side - 0.5f) * (gap / 2 - shadowRoom), rowHeight / 2 + room})
        .With("UIImage", Plate(color, 36, shadow))
        .With("SimpleFSMController",
              achievementStates.Switch(
                  {"@/Gauge:SimpleFSMSetActive", "@/Gauge/Full:SimpleFSMSetActive", "@/Take:SimpleFSMSetActive"}))
        .With("UIAccountAchievementsListCellPresenter",
              fmt::format(
                  R"({{"_rewardList":[{}],"_gauge":"@/Gauge/Fill","_gaugeText":"@/Count","_descriptionText":"@/Name",
"_moveButton":"@/Go","_stateFSMController":"@"}})",
                  rewards))
        .Add(Told("Name", {text, 36, "MiddleLeft"}).Share({0, 1}, {1, 1}, {-236, 50}, {-90, -42}))
        .Add(Told("Count", {muted, 30, "MiddleRight"}).At({1, 1}, {-28, -18}, {170, 48}))
        .Add(achievementStates.Show(std::move(gauge), {"CouldReceive", "InProgress"}))
        .Add(button("Go", "AccountAchievement.Go", color == cream ? card : "#E1EDF9FF", blue, "HandleOnClickMove"))
        .Add(achievementStates.Show(button("Take", "AccountAchievement.Take", green, white, "HandleOnClickClaim"),
                                    {"CouldReceive"}));
}

// Hangs over the upper edge of a cell.
ScreenPart AlmostDone() {
    // The tag is 42 high and its top lies 20 above the cell, so 22 of it cover the cell. Row adds
    // tagRoom, 26, to its height for what stands out.
    return ScreenPart("AlmostDone")
        .At({0.5f, 1}, {0, tagRoom - 6}, {250, 42})
        .With("UIImage", Plate("#E08A1EFF", 21, unseen))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {24, 0}, {26, 26}).With("UIImage", Picture("Glyph_Flag", white)))
        .Add(Says("Words", "AccountAchievement.AlmostDone", {white, 25}).Fill({70, 4}, {16, 0}));
}

enum class RowKind { Usual, AlmostDone };

// Both cells get the same kind, so a row never mixes the two. A row that is almost done is 260 +
// 32 + 26 = 318 high. The names Left and Right are used by the double presenter and in the click
// paths of the cells.
ScreenPart Row(RowKind kind) {
    const bool isAlmostDone = kind == RowKind::AlmostDone;
    const std::string_view color = isAlmostDone ? cream : card;
    const float room = isAlmostDone ? 32 : gap;
    ScreenPart left = Cell("Left", 0, color, room), right = Cell("Right", 1, color, room);
    for (ScreenPart* cell : {&left, &right}) {
        if (isAlmostDone) cell->Add(AlmostDone());
    }
    return ScreenPart("")
        .Share({0, 1}, {1, 1}, {0, rowHeight + room + (isAlmostDone ? tagRoom : 0)})
        .With("UIAccountAchievementsListCellDoubleViewPresenter", R"({"_left":"Left","_right":"Right"})")
        .Add(std::move(left))
        .Add(std::move(right));
}

// The templates are names of screens registered below and must stay the same as there. The list is
// 16 wider than its parent, 8 on each side, which makes up for the shadowRoom that the cells leave
// at their outer edges.
ScreenPart List() {
    // On to the lower edge of the screen.
    return ScrollView("List", "ListView", R"({"ItemTemplates":[{"Original":"UIAccountAchievementRow"},
{"Original":"UIAlmostDoneAchievementRow"},{"Original":"UINoAlmostDoneAchievementRow"}]})")
        .Fill({-2 * shadowRoom, -edge}, {0, -edge / 2});
}

// All that was taken, beside the title.
ScreenPart Header() {
    // The bar starts 568 from the left, leaving that for the title, and ends flush on the right.
    // Within it the gauge runs from 230 on the left to 140 before the right end, between the
    // count, which ends at 202, and the rate.
    ScreenPart gauge = Gauge("Gauge", {100, 22});
    return ScreenPart("Header")
        .Share({0, 1}, {1, 1}, {-568, barHeight}, {284, 68})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(Told("Count", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {32, 0}, {170, 50}))
        .Add(std::move(gauge.Share({0, 0.5f}, {1, 0.5f}, {-370, 22}, {45, 0})))
        .Add(Told("Rate", {"#A85400FF", 36, "MiddleRight"}).At({1, 0.5f}, {-32, 0}, {110, 50}));
}

// At the upper edge, for a moment. The world goes on behind it.
ScreenPart Toast() {
    // This paper is the card and hides the colour of the same name that Header uses. Its part must
    // be called Card, as the presenter's paths begin with that. Texts end at 692, and the reward
    // starts at 860 - 20 - 116 = 724.
    ScreenPart paper("Card"), gauge = Gauge("Gauge", {100, 20});
    paper.At({0.5f, 1}, {0, -edge}, {860, 156})
        .With("UIImage", Plate(card, 40, shadow))
        .Add(
            Disc("Disc", orange, 96, Border(white, 6)).At({0, 0.5f}, {28, 0}, {96, 96}).Add(Glyph("Rating", white, 40)))
        .Add(Told("Name", {text, 36, "MiddleLeft"}).At({0, 1}, {152, -24}, {540, 52}))
        .Add(std::move(gauge.At({0, 0}, {152, 42}, {380, 20})))
        .Add(Told("Count", {muted, 30, "MiddleRight"}).At({0, 0}, {546, 28}, {146, 46}))
        .Add(RewardTile("Reward", 116).At({1, 0.5f}, {-20, 0}, {116, 116}));
    // The whole card is the button. The presenter sits on the root around it, hence the dot for
    // the path.
    CallsOnClick(paper, ".:UIAccountAchievementsPopupPresenter", "HandleOnClick");
    return ScreenPart("")
        .Fill()
        .With("SafeArea", safeArea)
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent","LockCharacterControl":false})")
        .With("UIAccountAchievementsPopupPresenter", R"({"_gauge":"Card/Gauge/Fill","_gaugeText":"Card/Count",
"_descriptionText":"Card/Name","_reward":"Card/Reward"})")
        .Add(std::move(paper));
}

// A constant of the namespace, so it is set up when the program starts and nothing here has to
// call it. The names Body, List and Header return in the paths given to the panel.
const RegisterScreens accountAchievements([](ScreenFolder& screens) {
    ScreenPart body("Body");
    body.Add(List()).Add(Header());
    screens.Add("UIAchievementPanel",
                Panel("UIAccountAchievementsListPanelPresenter",
                      R"({"_listView":"Content/Body/List","_progressGauge":"Content/Body/Header/Gauge/Fill",
"_rateText":"Content/Body/Header/Rate","_countText":"Content/Body/Header/Count"})",
                      "AccountAchievement.Title", std::move(body)));
    screens.Add("UIAchievementToast", Toast());
    screens.Add("UIAccountAchievementRow", Row(RowKind::Usual));
    screens.Add("UIAlmostDoneAchievementRow", Row(RowKind::AlmostDone));
    // Over the button of the menu.
    screens.Add("UIHudBadge_Menu",
                ScreenPart("").Fill().With("MenuButtonDotPresenter", R"({"_dot":"Reward"})").Add(Dot("Reward", green)));
    // An empty row of height 1: the list can show it where no achievement is almost done, and it
    // takes hardly any room.
    screens.Add("UINoAlmostDoneAchievementRow", ScreenPart("").Share({0, 1}, {1, 1}, {0, 1}));
});

}

}
