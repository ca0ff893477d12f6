/*
 * Builds two pages of daily gifts: UIEventPage_Gifts, a week of seven cells, and
 * UIEventPage_Train, a scrolling train whose wagons carry the days. Day makes the cell for both,
 * and memberStates switches its parts by the state of the gift. The week names its finished cells
 * to the group presenter, while the train hands over one hidden cell as a template. Gifts holds
 * two weeks and an animator that slides one out and the other in; its clips and the badge's are
 * registered together with the pages.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/EventTrackParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// Events that have a gift for each day.
namespace Nimb::Content {

using namespace EventTrackParts;

namespace {

constexpr std::string_view dayTaken = "#E6EEF2FF";

ScreenPart DoneBadge(float size) {
    return ScreenPart("Done")
        .At({0.5f, 0.5f}, {}, {size, size})
        .Hidden()
        .With("Animator", R"({"Controller":"EventDayDone"})")
        .With("UICompleteBadge", R"({"_animator":"@"})")
        .Add(ScreenPart("Disc")
                 .Fill()
                 .With("UIImage", Plate(green, size / 2, fmt::format("{},{}", unseen, Border(white, 5))))
                 .Add(Glyph("Check", white, size * 0.42f)));
}

// views is a run of JSON fields without braces, and must not be empty because a comma already
// stands before it. The gift has to bear the name that views points at. looks may bring machines
// for parts that the caller adds afterwards, as Train does with its wagon.
ScreenPart Day(std::string_view name, Vector2 size, std::string_view views, ScreenPart gift,
               std::vector<std::string> looks = {}) {
    constexpr float takeHeight = 64;
    ScreenPart day{std::string(name)}, paper("Paper"), title = Told("Day", {muted, 30});
    paper.Fill()
        .With("UIImage", Plate(card, 40, fmt::format("{},{}", unseen, shadow)))
        .With("SimpleFSMGraphicColor", memberStates.Colors(card, {{"Received", dayTaken}}));
    title.At({0.5f, 1}, {0, -18}, {size.x - 48, 44})
        .With("SimpleFSMGraphicColor", memberStates.Colors(muted, {{"Receivable", green}}));
    // Order is depth here: Due lies behind the paper and stands out 7 on each side, so its radius
    // is 40 + 7 = 47; Shade lies over the gift, and the badge over Shade. Shade has the colour
    // that the paper takes when Received, so it fades the gift and leaves the paper's colour as it
    // is.
    day.At({0, 1}, {}, size)
        .With("TouchArea", "{}")
        .With("UIEventAttendanceCellPresenter",
              fmt::format(R"({{"_simpleFSMController":"@","_dayCountText":"@/Day","_completeBadge":"@/Done",{}}})",
                          views))
        .Add(memberStates.Show(ScreenPart("Due").Fill({-14, -14}).With("UIImage", Plate(green, 47, unseen)),
                               {"Receivable"}))
        .Add(std::move(paper))
        .Add(std::move(title))
        .Add(std::move(gift))
        .Add(memberStates.Show(ScreenPart("Take")
                                   .At({0.5f, 0}, {0, 16}, {size.x - 48, takeHeight})
                                   .With("UIImage", Plate(green, 28, unseen))
                                   .Add(Says("Label", "Mail.Take", {white, 34}).Fill({24, 8})),
                               {"Receivable"}))
        .Add(
            memberStates.Show(ScreenPart("Shade").Fill().With("UIImage", Plate("#E6EEF2B8", 40, unseen)), {"Received"}))
        .Add(DoneBadge(92));
    // A part with a state component has to be listed here, or the controller would not switch it.
    looks.insert(looks.end(),
                 {"@/Due:SimpleFSMSetActive", "@/Paper:SimpleFSMGraphicColor", "@/Day:SimpleFSMGraphicColor",
                  "@/Take:SimpleFSMSetActive", "@/Shade:SimpleFSMSetActive"});
    day.With("SimpleFSMController", memberStates.Switch(looks));
    return std::move(CallsOnClick(day, "@:UIEventAttendanceCellPresenter", "HandleOnClick"));
}

constexpr std::string_view plainViews = R"("_itemInfo":"@/Gift")";
ScreenPart PlainGift(Vector2 day) {
    const float size = day.x * 0.42f;
    return Item("Gift", size).At({0.5f, 0.5f}, {0, 14}, {size, size * 1.36f});
}

// ---- A week: six days, and a seventh that brings more.
constexpr Vector2 daySize{284, 336};
constexpr float dayGap = 24, lastWidth = 430, weekHeight = daySize.y * 2 + dayGap;

// For blocks, and for a blueprint that comes alone.
ScreenPart SpecialGift(float size) {
    // Both views fill the same square and neither is hidden here; the presenter on Special is
    // given the paths of both.
    ScreenPart blueprint("Blueprint"), block("Block");
    blueprint.Fill()
        .With("UIBlueprintPresetPresenter", R"({"_buildingPreviewImage":"@/View","_nameText":"@/Name"})")
        .Add(ScreenPart("View")
                 .Fill({0, 60}, {0, 30})
                 .With("RawImage", "{}")
                 .With("BuildingPreviewImage", R"({"_settingsOverride":"BuildingPictureSettings"})"))
        .Add(Told("Name", {text, 32}).At({0.5f, 0}, {}, {size, 50}));
    block.Fill()
        .With("SimpleFSMController", "{}")
        .With("UIBlockUnlockCellPresenter",
              R"({"_itemInfo":"@/Gift","_simpleFSMController":"@","_newDot":"@/New","_blockIcon":"@/Gift/Block"})")
        .Add(Item("Gift", size * 0.74f))
        .Add(Dot("New", red));
    return ScreenPart("Special")
        .At({0.5f, 0.5f}, {0, 8}, {size, size})
        .With("UIEventSpecialRewardAttendance7ThPresenter",
              R"({"_blueprintPreset":"@/Blueprint","_specialBlocks":["@/Block"]})")
        .Add(std::move(blueprint))
        .Add(std::move(block));
}

ScreenPart Week(std::string_view name) {
    ScreenPart week{std::string(name)};
    std::string days;
    for (int i = 0; i < 6; ++i) {
        const std::string day = fmt::format("Day{}", i + 1);
        // Three to a row, and rows go down, so y is negative: i = 4 is Day5 and stands at x = 1 *
        // 308, y = -1 * 360.
        const Vector2 place{static_cast<float>(i % 3) * (daySize.x + dayGap),
                            static_cast<float>(i / 3) * -(daySize.y + dayGap)};
        week.Add(Day(day, daySize, plainViews, PlainGift(daySize)).At({0, 1}, place, daySize));
        // The entries end with a comma because Day7 is put behind them in the list, which is in
        // the order of the days.
        days += fmt::format(R"("@/{}",)", day);
    }
    constexpr Vector2 size{lastWidth, weekHeight};
    ScreenPart gift("Gift");
    // The outer Gift only holds the two views, so the paths for the seventh day go one level
    // deeper, to @/Gift/Gift and @/Gift/Special.
    gift.Fill().Add(PlainGift(daySize)).Add(SpecialGift(380));
    week.Add(Day("Day7", size, R"("_itemInfo":"@/Gift/Gift","_specialRewardPresenterBase":"@/Gift/Special")",
                 std::move(gift))
                 .At({1, 1}, {}, size));
    // Three columns of 308 and the last of 430 make 1354; Day7 hangs at the right edge and so
    // begins at 924, a gap of 24 after the third column. The CanvasGroup is there for the alpha
    // curves of AddWeekMoves.
    return week.At({0.5f, 0.5f}, {}, {(daySize.x + dayGap) * 3 + lastWidth, weekHeight})
        .With("CanvasGroup", "{}")
        .With("UIEventAttendanceCellGroupPresenter", fmt::format(R"({{"_attendanceCells":[{}"@/Day7"]}})", days));
}

ScreenPart Gifts() {
    ScreenPart body("Body");
    // Week is added after NextWeek and so is drawn over it. The curves in AddWeekMoves use both
    // names in their paths.
    body.Add(Week("NextWeek")).Add(Week("Week")).Add(Told("Days", {text, 34}).At({0.5f, 0}, {0, 12}, {700, 52}));
    return EventPage(
               "UIEventAttendancePagePresenter",
               R"({"_currentGroup":"Safe/Body/Week","_nextGroup":"Safe/Body/NextWeek","_daysText":"Safe/Body/Days",
"_animator":".","_changeAnimationTriggerName":"Change"})",
               Beach(), std::move(body))
        .With("Animator", R"({"Controller":"EventWeekMoves"})");
}

void AddWeekMoves(ArtFolder& art) {
    const auto alpha = [](std::string_view week, std::string_view keys) {
        return Curve(fmt::format("Safe/Body/{}", week), "CanvasGroup", "Alpha", keys);
    };
    const auto place = [](std::string_view week, std::string_view keys) {
        return Curve(fmt::format("Safe/Body/{}", week), "RectTransform", "AnchoredPosition.x", keys);
    };
    // A key begins with its time and its value. In Change, Week fades and goes 200 to the left
    // within 0.25, and NextWeek comes in from the right between 0.2 and 0.5. ReplaceGroup is
    // called at 0.55, when NextWeek rests in place, and before Still puts Week back at 0 with full
    // alpha and hides NextWeek.
    AddMoves(art, "EventWeekMoves",
             {{"Still", 1, alpha("Week", "[0,1,0,0]") + alpha("NextWeek", "[0,0,0,0]") + place("Week", "[0,0,0,0]")},
              {.Name = "Change",
               .Length = 0.6,
               .Curves = alpha("Week", "[0,1,0,0],[0.25,0,0,0]") + place("Week", "[0,0,0,0],[0.25,-200,0,0]") +
                         alpha("NextWeek", "[0.2,0,0,0],[0.5,1,0,0]") + place("NextWeek", "[0.2,200,0,0],[0.5,0,0,0]"),
               .Next = "Still",
               .Event = 0.55,
               .Operation = "ReplaceGroup"}});
}

// Springs up once, and stays.
void AddDoneMoves(ArtFolder& art) {
    std::string curves = Scale("", "[0,0,0,0],[0.2,1.25,0,0],[0.35,1,0,0]");
    // The curve text ends with a comma, which suits joining several but has to go before the
    // closing bracket of the list.
    curves.pop_back();
    art.AddSettings(
        {"EventDayDone"}, "AnimatorController",
        fmt::format(R"({{"machine":{{"layers":[{{"name":"Base","states":[{{"name":"Done","clip":"Done"}}]}}]}},
"clips":[{{"name":"Done","length":0.35,"curves":[{}]}}]}})",
                    curves));
}

// ---- A train, with a wagon for each day.
constexpr float wagonLength = 256;

// What is left of a picture's sides is empty, so that all of them are one train.
ScreenPart OnRails(ScreenPart picture) {
    // 256 / 0.9 is about 284, so some 14 on each side reach into the neighbours' places while the
    // drawn parts meet.
    constexpr float size = wagonLength / 0.9f;
    return std::move(picture.At({0.5f, 0}, {0, -230}, {size, size}));
}

ScreenPart Train() {
    constexpr Vector2 size{224, 284};
    ScreenPart day = Day("Day", size, plainViews, PlainGift(size), {"@/Wagon:SimpleFSMImage"}), days("Days"),
               train("Content");
    day.Hidden().Add(OnRails(Pictured("Wagon", memberStates.Looks(R"("Sprite":"EventWagon_Waiting")",
                                                                  {{"Receivable", R"("Sprite":"EventWagon_Due")"},
                                                                   {"Received", R"("Sprite":"EventWagon_Empty")"}}))));
    // Cards are 224 wide, so a spacing of 256 - 224 = 32 puts one wagon every 256.
    days.With("HorizontalLayoutGroup", fmt::format(R"({{"ChildAlignment":"MiddleLeft","Spacing":{},"ControlWidth":false,
"ControlHeight":false,"Padding":{{"Right":40}}}})",
                                                   wagonLength - size.x))
        .With("UIEventAttendanceCellGroupPresenter", R"({"_cellTemplate":"@/Day"})")
        .Add(std::move(day));
    train.Column(0, {}, 100)
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","ControlHeight":false})")
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(ScreenPart("Engine")
                 .At({0, 0.5f}, {}, size)
                 .With("LayoutElement", fmt::format(R"({{"PreferredWidth":{}}})", wagonLength))
                 .Add(OnRails(ScreenPart("Picture").With("UIImage", Picture("EventWagon_Engine", white)))))
        .Add(std::move(days));
    ScreenPart body("Body");
    body.Add(Track(std::move(train)));
    return EventPage("UIEventTrainAttendancePagePresenter",
                     R"({"_scrollRect":"Safe/Body/Track","_days":"Safe/Body/Track/Content/Days","_focusOffset":0})",
                     Beach(), std::move(body));
}

const RegisterScreens eventDays([](ScreenFolder& screens) {
    AddWeekMoves(screens.Art);
    AddDoneMoves(screens.Art);
    screens.Add("UIEventPage_Gifts", Gifts());
    screens.Add("UIEventPage_Train", Train());
});

}

}
