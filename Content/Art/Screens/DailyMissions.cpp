/*
 * Builds the panel of the daily missions, with four mission rows, a card for all of them together
 * and a page for the season's pass, as well as the badge for the button that leads there. Rows and
 * card each have a controller whose states decide which button, check mark and colour are seen,
 * while another one switches the two pages. Clicks go by paths from the root to the presenter of
 * the row or the card. The movements of the gift are written as an animator controller that the
 * card names, so parameters, clip names and the part "Gift" must agree in both.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The missions of each day, in one panel with the pass of the season.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr std::string_view cream = "#FFE8C4FF", brown = "#A8690FFF";
// The sizes depend on each other: two rows of 901, one spacing of 14 and two paddings of 20 make
// 1856. In height, two rows with their spacing and padding take 326, and the card for all missions
// 158 and a padding below, which leaves 14 between them.
constexpr Vector2 cardSize{1856, 518}, rowSize{901, 146}, buttonSize{176, 96};
constexpr float padding = 20, spacing = 14;
// Used for building the rows and again for listing them to the panel's presenter, so both stay
// equal.
constexpr int rowCount = 4;

constexpr States missionStates{"Progress", "Complete", "ReceivedReward"};

// The presenter sits on the row and not on the button, so the click needs the path of the row. The
// button exists in one state only, which is why several can share the same place.
ScreenPart RowButton(const char* name, std::string_view key, std::string_view plate, std::string_view ink,
                     const std::string& row, std::string_view state) {
    ScreenPart button(name);
    button.At({1, 0.5f}, {-24, 0}, buttonSize)
        .With("UIImage", Plate(plate, 34, shadow))
        .Add(Says("Label", key, {ink, 30}).Fill({24, 16}));
    return missionStates.Show(
        std::move(CallsOnClick(button, row + ":UIDailyMissionCellPresenter", "HandleOnClickButton")), {state});
}

// The star that flies to the pass.
ScreenPart Experience() {
    ScreenPart experience("Experience");
    // The star ends 226 from the right edge, 26 beside the button, which takes 24 to 200.
    return experience.At({1, 0.5f}, {-226, 0}, {76, 116})
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_amount":"@/Amount","ShowTooltipOnLongPress":false})")
        .Add(Image("Icon").At({0.5f, 1}, {0, -6}, {68, 68}))
        .Add(Told("Amount", {text, 28})
                 .At({0.5f, 0}, {0, 2}, {76, 38})
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

ScreenPart MissionRow(int number) {
    const std::string name = fmt::format("Mission{}", number), path = "Content/Pages/Missions/" + name;
    const float column = static_cast<float>(number % 2), line = static_cast<float>(number / 2);
    ScreenPart row = Row(name, rowSize), gauge = Gauge("Gauge", {436, 18}), check("Done");
    gauge.At({0, 1}, {134, -92}, {436, 18});
    // The check mark replaces the button and shares its centre: 76 + 36 and 24 + 88 are both 112
    // from the right edge.
    check.At({1, 0.5f}, {-76, 0}, {72, 72}).With("UIImage", Plate(green, 36, unseen)).Add(Glyph("Check", white, 26));
    // Every state shows one of "Go", "Take" and "Done". The count is muted during progress and
    // green in the other two. The sign starts with the common mission icon, and the presenter gets
    // a list of kinds that have their own.
    return row.At({0, 1}, {padding + column * (rowSize.x + spacing), -padding - line * (rowSize.y + spacing)}, rowSize)
        .With("SimpleFSMController",
              missionStates.Switch({"@/Go:SimpleFSMSetActive", "@/Take:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive",
                                    "@/Count:SimpleFSMGraphicColor"}))
        .With("UIDailyMissionCellPresenter",
              R"({"_stateFSMController":"@","_descText":"@/Name","_progressText":"@/Count",
"_gauge":"@/Gauge/Fill","_rewardItem":"@/Experience","_effectStart":"@/Experience/Icon","_sign":"@/Sign",
"_signs":[{"Kind":"CollectProfitFromShopSegment","Icon":"Icon_Shop"},{"Kind":"BlueprintLikeCount","Icon":"Icon_Like"},
{"Kind":"CityRatingVisitStampCount","Icon":"Icon_Visit"},{"Kind":"CollectProfitFromCoinFountain","Icon":"Icon_Water"}]})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {21, 0}, {92, 92}).With("UIImage", Picture("Icon_Mission", white)))
        .Add(Told("Name", {text, 28, "MiddleLeft"}).At({0, 1}, {134, -34}, {362, 46}))
        .Add(Told("Count", {muted, 27, "MiddleRight"})
                 .At({0, 1}, {500, -34}, {70, 46})
                 .With("SimpleFSMGraphicColor", missionStates.Colors(green, {{"Progress", muted}})))
        .Add(std::move(gauge))
        .Add(Experience())
        .Add(RowButton("Go", "Quest.Go", white, blue, path, "Progress"))
        .Add(RowButton("Take", "Mail.Take", green, white, path, "Complete"))
        .Add(missionStates.Show(std::move(check), {"ReceivedReward"}));
}

// Of all missions together.
constexpr States dayStates{"Progress", "Complete", "ReceivedFree", "ReceivedAll"};

// Describes one of the two rewards for all missions. Due lists the states in which it can be
// taken, Taken those in which it is marked as done. No state should be in both, since button and
// mark would then cover each other. In "Progress" neither is seen.
struct RewardPlan {
    // Also the name of the part, so the paths in AllMissions begin with it.
    const char* Name;
    // From the right edge, and that of its icon from the left one.
    float Place, Icon;
    std::string_view Operation;
    std::vector<std::string_view> Due, Taken;
};

// What all missions pay: once free, and once more for the pass or an advertisement.
ScreenPart RewardButton(const RewardPlan& plan) {
    // The button stands still while its layers change: a green plate when due, then the item, then
    // a pale veil with a check mark when taken. They are added in that order so that the item lies
    // over the plate and the veil over the item.
    constexpr Vector2 size{236, 104};
    std::vector<States::Look> ink;
    // The amount turns white just in the states that show the green plate, and has the usual dark
    // ink in the others.
    for (const std::string_view state : plan.Due) ink.push_back({state, white});
    const std::string block = "Content/Pages/Missions/All:UIDailyMissionRewardGroupPresenter";
    ScreenPart button(plan.Name), plate("Ready"), item("Item");
    plate.Fill().With("UIImage", Plate(green, 34, shadow));
    // The click belongs to the plate and not to the whole button, so there is nothing to tap
    // unless the reward is due.
    CallsOnClick(plate, block, plan.Operation);
    item.Fill()
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Icon","_amount":"@/Amount","ShowTooltipOnLongPress":false})")
        .Add(Image("Icon").At({0, 0.5f}, {plan.Icon, 0}, {64, 64}))
        .Add(Told("Amount", {text, 36, "MiddleLeft"})
                 .At({0, 0.5f}, {plan.Icon + 74, 0}, {84, 56})
                 .With("SimpleFSMGraphicColor", dayStates.Colors(text, ink))
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
    // With 24 and 318 as places, the paid button takes 24 to 260 from the right and the free one
    // 318 to 554. The plus between them is 30 wide and has 14 on either side.
    return button.At({1, 0.5f}, {-plan.Place, 0}, size)
        .With("UIImage", Plate(white, 34, unseen))
        .Add(dayStates.Show(std::move(plate), plan.Due))
        .Add(std::move(item))
        .Add(dayStates.Show(ScreenPart("Done")
                                .Fill()
                                .With("UIImage", Plate("#FFFFFFB0", 34, unseen))
                                .Add(ScreenPart("Sign")
                                         .At({0.5f, 0.5f}, {}, {72, 72})
                                         .With("UIImage", Plate(green, 36, unseen))
                                         .Add(Glyph("Check", white, 26))),
                            plan.Taken));
}

// Both badges of the paid reward take this same place, 12 to 60 from the left. That is why its
// icon starts at 66 and that of the free one at 42.
ScreenPart Badge(const char* name, std::string_view sign, std::string_view color) {
    return ScreenPart(name)
        .At({0, 0.5f}, {12, 0}, {48, 48})
        .With("UIImage", Plate(color, 24, unseen))
        .Add(Glyph(sign, white, 18));
}

ScreenPart AllMissions() {
    // The paid reward is due in "ReceivedFree" as well, because taking the free one leaves it
    // open. Only "ReceivedAll" marks it as taken.
    ScreenPart all("All"),
        gauge = Gauge("Gauge", {1000, 20}),
        paid = RewardButton(
            {"Paid", 24, 66, "HandleOnClickReceiveSpecialRewardButton", {"Complete", "ReceivedFree"}, {"ReceivedAll"}});
    gauge.At({0, 0}, {174, 40}, {1000, 20});
    // Owners of the pass need no advertisement.
    paid.With("SimpleFSMController", TwoStates({"@/Pass:SimpleFSMSetActive"}))
        .Add(Badge("Advertisement", "Watch", blue))
        .Add(SeenIn(Badge("Pass", "Member", orange), "10"));
    // The controller reaches into both buttons, so a part that RewardButton shows by state must be
    // listed here. Animator and presenter share this part because an event in a clip is sent to
    // the components beside the animator.
    return all.At({0.5f, 0}, {0, padding}, {cardSize.x - 2 * padding, 158})
        .With("UIImage", Plate(cream, 32))
        .With("Animator", R"({"Controller":"DailyMissionAllMoves"})")
        .With(
            "SimpleFSMController",
            dayStates.Switch({"@/Free/Ready:SimpleFSMSetActive", "@/Free/Done:SimpleFSMSetActive",
                              "@/Paid/Ready:SimpleFSMSetActive", "@/Paid/Done:SimpleFSMSetActive",
                              "@/Free/Item/Amount:SimpleFSMGraphicColor", "@/Paid/Item/Amount:SimpleFSMGraphicColor"}))
        .With("UIDailyMissionRewardGroupPresenter", R"({"_stateFSMController":"@","_animator":"@",
"_completeParameter":"Complete","_transitionTrigger":"Finish","_gauge":"@/Gauge/Fill","_progressText":"@/Count",
"_freeItem":"@/Free/Item","_paidItem":"@/Paid/Item","_adBadge":"@/Paid/Advertisement"})")
        .Add(ScreenPart("Gift")
                 .At({0, 0.5f}, {28, 0}, {122, 122})
                 .With("UIImage", Picture("Icon_Item_PipoGacha", white)))
        .Add(Says("Name", "DailyMission.All", {text, 36, "MiddleLeft"}).At({0, 1}, {174, -30}, {420, 54}))
        .Add(Told("Time", {brown, 28, "MiddleLeft"})
                 .At({0, 1}, {610, -32}, {340, 50})
                 .With("UIElementTimer", R"({"_text":"@"})"))
        .Add(Told("Count", {brown, 34, "MiddleRight"}).At({0, 1}, {1034, -30}, {140, 54}))
        .Add(std::move(gauge))
        .Add(RewardButton(
            {"Free", 318, 42, "HandleOnClickReceiveFreeRewardButton", {"Complete"}, {"ReceivedFree", "ReceivedAll"}}))
        .Add(ScreenPart("Plus").At({1, 0.5f}, {-274, 0}, {30, 30}).With("UIImage", Picture("Glyph_Plus", brown)))
        .Add(std::move(paid));
}

ScreenPart Missions() {
    ScreenPart missions("Missions");
    missions.Fill().With("UIImage", Plate(card, 44, shadow));
    // The numbers from 0 to 3 become the names Mission0 to Mission3, which the panel lists again.
    for (int i = 0; i < rowCount; ++i) missions.Add(MissionRow(i));
    return missions.Add(AllMissions());
}

ScreenPart Leave() {
    ScreenPart button("Leave");
    button.At({0, 1}, {edge, -edge}, {104, 104}).With("UIImage", Plate(card, 32, shadow)).Add(Glyph("Back", blue, 44));
    return std::move(MakeButton(button, "DailyMissionLeave", "PanelExitActionBehaviour", "{}", "Execute"));
}

ScreenPart PageTabs() {
    // The dots are looked up inside the tabs, so "Today" and "Season" must stay the names in the
    // list below. The tabs leave 8 of the plate on all sides.
    return ScreenPart("Tabs")
        .At({0, 1}, {156, -edge}, {540, 104})
        .With("UIImage", Plate(card, 40, shadow))
        .With("DailyMissionRewardGreenDotFlagPresenter", R"({"_greenDot":"@/Buttons/Today/Free"})")
        .With("VeskPassRewardGreenDotFlagPresenter", R"({"_dot":"@/Buttons/Season/Free"})")
        .Add(Tabs("Buttons", {{"Today", "Mission", "DailyMission.Today"}, {"Season", "Member", "DailyMission.Season"}},
                  TabPlace::Above, {256, 88})
                 .At({0.5f, 0.5f}, {}, {524, 88}));
}

ScreenPart SeasonTime() {
    // The timer gets its colours as text. The normal one is the same that the words start with.
    return ScreenPart("SeasonTime")
        .At({1, 1}, {-edge, -48}, {270, 72})
        .With("UIImage", Plate(card, 36, shadow))
        .With("UIVeskPassSeasonTimer",
              fmt::format(R"({{"_timer":"@/Time","_normalColor":"{}","_notMuchTimeLeftColor":"{}"}})", text, red))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {30, 0}, {40, 40}).With("UIImage", Picture("Glyph_Time", calm)))
        .Add(Told("Time", {text, 30})
                 .At({1, 0.5f}, {-20, 0}, {174, 48})
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount1"})"));
}

ScreenPart DailyMissionPanel() {
    ScreenPart pages("Pages"), content("Content");
    // The pages lie in the same place and have the order of the tabs: first the missions, then the
    // pass.
    pages.At({0.5f, 0}, {0, edge}, cardSize).Add(Missions()).Add(Slot("UIVeskPassPage").Fill());
    MakeStates(pages, "Content/Pages", {"Missions", "UIVeskPassPage"});
    // The pages must be complete, with their states, before they are moved in here. Afterwards the
    // local is empty.
    content.Fill().With("SafeArea", safeArea).Add(Leave()).Add(PageTabs()).Add(SeasonTime()).Add(std::move(pages));
    std::string rows;
    for (int i = 0; i < rowCount; ++i) {
        rows += fmt::format(R"({}"Content/Pages/Missions/Mission{}")", i > 0 ? "," : "", i);
    }
    // The banner comes before the content and so lies behind it. The paths start at this root, and
    // the controller of the paid reward is handed over apart from that of the pages.
    return ScreenPart("")
        .Fill()
        .With("GlobalUIActiveBehaviour", "{}")
        .With("PanelExitOnBackKeyBehaviour", "{}")
        .With("DailyMissionPanelInstaller", "{}")
        .With("UIDailyMissionPanelPresenter",
              fmt::format(R"({{"_missionCells":[{}],"_rewardGroup":"Content/Pages/Missions/All",
"_remainTimer":"Content/Pages/Missions/All/Time","_seasonTimer":"Content/SeasonTime","_tabButtonGroup":"Content/Tabs/Buttons",
"_mainFSMController":"Content/Pages","_paidPassFSMController":"Content/Pages/Missions/All/Paid","_bannerSlot":"UIVeskPassBanner","_passPageSlot":"Content/Pages/UIVeskPassPage"}})",
                          rows))
        .Add(Slot("UIVeskPassBanner").Fill())
        .Add(std::move(content));
}

// The gift jumps when the last mission has paid, and then waits to be opened.
void WriteMoves(ArtFolder& art) {
    // The curves are set right before a closing bracket, so the last character, which would
    // separate them from a next one, is cut off. There has to be at least one curve, as an empty
    // text has nothing to cut.
    const auto scale = [](std::string_view keys) {
        std::string curves = ScaleCurves("Gift", "RectTransform", "xy", keys);
        curves.pop_back();
        return curves;
    };
    // The number "Complete" leads from "Progress" to "Complete" at 1 and back at 0. The trigger
    // "Finish" works from any state, plays its clip of 0.8 seconds and goes on to "Complete". In
    // it the gift shrinks to 0.82, jumps to 1.22 and settles, and the event at 0.6 comes on the
    // way up. The waiting clip rests for 1.4 seconds and then hops once, over and over. Both clips
    // begin and end at a scale of 1, so the change between them is not seen.
    art.AddSettings({"DailyMissionAllMoves"}, "AnimatorController",
                    fmt::format(R"({{"machine":{{"parameters":[{{"name":"Complete","kind":"Int"}},
{{"name":"Finish","kind":"Trigger"}}],"layers":[{{"name":"Base","states":[
{{"name":"Progress","loops":true,"transitions":[{{"to":"Complete","conditions":[{{"parameter":"Complete","test":"Equals","value":1}}]}}]}},
{{"name":"Finish","clip":"Finish","transitions":[{{"to":"Complete"}}]}},
{{"name":"Complete","clip":"Complete","loops":true,"transitions":[{{"to":"Progress","conditions":[{{"parameter":"Complete","test":"Equals","value":0}}]}}]}}],
"anyStateTransitions":[{{"to":"Finish","conditions":[{{"parameter":"Finish"}}]}}]}}]}},
"clips":[{{"name":"Finish","length":0.8,"events":[{{"time":0.6,"function":"HandleOnTransitionToActivateRewardButton"}}],"curves":[{}]}},
{{"name":"Complete","length":2,"curves":[{}]}}]}})",
                                scale("[0,1,0,0],[0.35,1,0,0],[0.5,0.82,0,0],[0.65,1.22,0,0],[0.8,1,0,0]"),
                                scale("[0,1,0,0],[1.4,1,0,0],[1.6,1.1,0,0],[1.8,0.96,0,0],[2,1,0,0]")));
}

// The green dots of the missions and of the pass, and a crown for those who bought it.
ScreenPart MissionBadge() {
    // The paths are names of direct children. "None" is an empty part, there because the presenter
    // takes one part for each case, and the crown is hidden at first.
    return ScreenPart("")
        .Fill()
        .With("DailyMissionRewardGreenDotFlagPresenter", R"({"_greenDot":"Missions"})")
        .With("VeskPassRewardGreenDotFlagPresenter", R"({"_dot":"Pass"})")
        .With("UIVeskPassButtonPresenter", R"({"_withoutPass":"None","_withPass":"Crown"})")
        .With("DeactivatePaidVeskPassTriggerBehaviour", Triggers(".:UIVeskPassButtonPresenter", "Show"))
        .Add(ScreenPart("None"))
        .Add(ScreenPart("Crown")
                 .At({0, 0}, {-4, -4}, {36, 36})
                 .Hidden()
                 .With("UIImage", Plate(orange, 18, fmt::format("{},{}", unseen, Border(white, 3))))
                 .Add(Glyph("Member", white, 14)))
        .Add(Dot("Missions", green))
        .Add(Dot("Pass", green));
}

// The controller is written together with the screens, under the name that the card's animator
// asks for.
const RegisterScreens dailyMissions([](ScreenFolder& screens) {
    WriteMoves(screens.Art);
    screens.Add("UIDailyMissionPanel", DailyMissionPanel());
    screens.Add("UIHudBadge_Mission", MissionBadge());
});

}

}
