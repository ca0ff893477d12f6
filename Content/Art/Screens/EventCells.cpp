/*
 * Builds the cells that event pages share: items, mission rows and reward cards. The caller's path
 * serves twice, its last piece as the part's name and the whole as the target of clicks. Rows and
 * cards hold a controller with the three member states; Switch lists the components that it
 * drives, and Show says in which states a part is seen. A part that is shown by state therefore
 * needs both.
 */
#include "Content/Art/Screens/EventCells.h"

#include <fmt/format.h>

namespace Nimb::Content::EventCells {

namespace {

// "Originals/Mission" gives "Mission". Without a slash rfind returns npos, which wraps to 0 when 1
// is added, so the whole path is kept, even an empty one.
std::string NameIn(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }
std::string Target(std::string_view path, std::string_view component) {
    return fmt::format("{}:{}", path.empty() ? "." : path, component);
}
// The comma comes first because the fields follow others in a JSON object. Empty fields give no
// comma, which would break the JSON.
std::string More(std::string_view fields) { return fields.empty() ? "" : fmt::format(",{}", fields); }

ScreenPart DoneSign(float size) {
    return ScreenPart("Done")
        .At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(green, size / 2, fmt::format("{},{}", unseen, Border(white, 5))))
        .Add(Glyph("Check", white, size * 0.4f));
}

// In the right end of a row.
ScreenPart RowButton(const char* name, std::string_view key, std::string_view color, std::string_view ink,
                     std::string_view target, std::string_view operation) {
    ScreenPart button(name);
    button.At({1, 0.5f}, {-14, 0}, {200, 104})
        .With("UIImage", Plate(color, 34, shadow))
        .Add(Says("Label", key, {ink, 36}).Fill({32, 16}));
    // CallsOnClick hands back the button that it was given, so the move spares a copy of the whole
    // part.
    return std::move(CallsOnClick(button, target, operation));
}

}

namespace {

// A long press on the target tells more of it.
ScreenPart ItemOn(std::string_view target, std::string_view name, float size, std::string_view color) {
    // The amount gets a strip of 42% below the picture: a size of 76 gives 31.92 for words and
    // 107.92 in all. Icon, block and costume share the same square above it.
    const float words = size * 0.42f;
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size + words})
        .With("UIContentsLoaderItemInfo",
              fmt::format(R"({{"_icon":"@/Icon","_blockIcon":"@/Block","_costumeIcon":"@/Costume","_amount":"@/Amount",
"_tooltipLongPressTarget":"{}"}})",
                          target))
        .Add(Image("Icon").At({0.5f, 1}, {}, {size, size}))
        .Add(BlockView("Block").At({0.5f, 1}, {}, {size, size}))
        .Add(CostumeView("Costume").At({0.5f, 1}, {}, {size, size}))
        .Add(Told("Amount", {color, words * 0.95f})
                 .At({0.5f, 0}, {}, {size * 1.5f, words})
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"));
}

}

ScreenPart Item(std::string_view name, float size, std::string_view color) {
    // The item is its own target for the long press, so it needs a TouchArea to feel it.
    return ItemOn("@", name, size, color).With("TouchArea", "{}");
}

ScreenPart MissionRow(std::string_view path, std::string_view component, MissionProgress progress,
                      std::string_view furtherFields) {
    // Space kept free at both ends of the row. Untold, the text is 1396 - 504 = 892 wide and moved
    // by -120, so it runs from 132 to 1024. Told, it gives up 140 more on the right, ending at
    // 884, and the count of 132 fits between 892 and 1024.
    constexpr float wordsLeft = 132, wordsRight = 372;
    const bool isTold = progress == MissionProgress::Told;
    const std::string target = Target(path, component);
    ScreenPart row = Row(NameIn(path), missionSize);
    std::vector<std::string> looks{"@/Go:SimpleFSMSetActive", "@/Take:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive"};
    // Listed just when the part is made below, or the path would lead nowhere.
    if (isTold) looks.push_back("@/Full:SimpleFSMSetActive");
    row.With("SimpleFSMController", memberStates.Switch(looks))
        .With(component, fmt::format(R"({{"_simpleFSMController":"@","_icon":"@/Icon","_missionText":"@/Text",
"_itemInfo":"@/Reward"{}}})",
                                     More(furtherFields)))
        .Add(Image("Icon").At({0, 0.5f}, {20, 0}, {88, 88}))
        .Add(Told("Text", {text, 34, "MiddleLeft"})
                 .Share({0, 0.5f}, {1, 0.5f}, {-wordsLeft - wordsRight - (isTold ? 140.0f : 0.0f), 52},
                        {(wordsLeft - wordsRight - (isTold ? 140.0f : 0.0f)) / 2, isTold ? 18.0f : 0.0f}));
    if (isTold) {
        // Gauge and Full get the same place, so that the full bar, added later, covers the gauge
        // once the mission is done.
        const auto place = [](ScreenPart gauge) {
            return std::move(
                gauge.Share({0, 0.5f}, {1, 0.5f}, {-wordsLeft - wordsRight, 18}, {(wordsLeft - wordsRight) / 2, -28}));
        };
        row.Add(Told("Count", {muted, 30, "MiddleRight"}).At({1, 0.5f}, {-wordsRight, 18}, {132, 48}))
            .Add(place(Gauge("Gauge", {10, 18})))
            .Add(memberStates.Show(place(ScreenPart("Full")).With("UIImage", Plate(green, 9, unseen)),
                                   {"Receivable", "Received"}));
    }
    ScreenPart go =
        memberStates.Show(RowButton("Go", "Quest.Go", card, blue, target, "HandleOnClickActionButton"), {"Progress"});
    if (isTold) {
        // This second controller belongs to the button and sets its colour. The row's controller
        // still decides whether the button is seen.
        go.With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
            .With("SimpleFSMGraphicColor", TwoColors(card, "#FFFFFF60"))
            .With("SoundPlayOneShotBehaviour", "{}");
    }
    // The item ends 326 from the right edge, clear of the text, which stops at 372. The done sign
    // is centred 114 from the edge, just where the middle of the buttons lies.
    return row.Add(Item("Reward", 76).At({1, 0.5f}, {-250, 0}, {76, 108}))
        .Add(std::move(go))
        .Add(memberStates.Show(RowButton("Take", "Mail.Take", green, white, target, "HandleOnClickReceiveButton"),
                               {"Receivable"}))
        .Add(memberStates.Show(DoneSign(76).At({1, 0.5f}, {-76, 0}, {76, 76}), {"Received"}));
}

ScreenPart RewardCard(std::string_view path, std::string_view furtherFields, Vector2 size) {
    constexpr std::string_view component = "UIEventRewardCellPresenter";
    const float item = size.x * 0.46f;
    ScreenPart reward{NameIn(path)};
    // Later parts lie over earlier ones, so the order counts: the shade covers the item, and the
    // done sign stays bright above the shade.
    reward.At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(card, 30, shadow))
        .With("SimpleFSMController", memberStates.Switch({"@/Due:SimpleFSMSetActive", "@/Take:SimpleFSMSetActive",
                                                          "@/Shade:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive"}))
        .With(component, fmt::format(R"({{"_rewardFSMController":"@","_itemLoader":"@/Item"{}}})", More(furtherFields)))
        .Add(memberStates.Show(ScreenPart("Due")
                                   .Fill({-12, -12})
                                   .With("UIImage", Plate(orange, 36, unseen))
                                   .Add(ScreenPart("Paper").Fill({12, 12}).With("UIImage", Plate(card, 30, unseen))),
                               {"Receivable"}))
        .Add(Told("Title", {muted, 30}).At({0.5f, 1}, {0, -14}, {size.x - 24, 44}))
        // It must not keep taps from the card.
        .Add(ItemOn(path.empty() ? "." : path, "Item", item, text).At({0.5f, 0.5f}, {0, -10}, {item, item * 1.42f}))
        .Add(memberStates.Show(ScreenPart("Take")
                                   .At({0.5f, 0}, {0, -34}, {size.x - 16, 68})
                                   .With("UIImage", Plate(green, 34, fmt::format("{},{}", unseen, Border(white, 4))))
                                   .Add(Says("Label", "Mail.Take", {white, 34}).Fill({32, 12})),
                               {"Receivable"}))
        .Add(
            memberStates.Show(ScreenPart("Shade").Fill().With("UIImage", Plate("#E4EBEFB0", 30, unseen)), {"Received"}))
        .Add(memberStates.Show(DoneSign(72), {"Received"}));
    // The whole card takes the tap. The Take label has no call of its own.
    return std::move(CallsOnClick(reward, Target(path, component), "HandleOnClickReceiveButton"));
}

}
