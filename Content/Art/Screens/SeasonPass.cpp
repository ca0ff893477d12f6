/*
 * Describes the season pass as trees of ScreenPart, each carrying components whose settings are
 * JSON text. The building methods work from the inside out: cells and a line make a level, the
 * page holds the list of levels, and the banner holds the progress and one of three offers. Parts
 * find each other by path, where "@" is the part that carries the component and other paths start
 * at the screen's root. These paths are plain text, so renaming a part means changing every string
 * that names it. The constant at the end registers the finished screens and writes the animations
 * that they name.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The pass of a season: its head, its two tracks, and how it is sold.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Targets for clicks: a path, a colon, and the component that takes the call. The dot is the
// screen's root, so these work only in screens that carry that presenter on their root.
constexpr std::string_view banner = ".:UIVeskPassBannerPresenter", page = ".:UIVeskPassPanelPresenter";
// Colors end in two digits for alpha. RewardCell cuts a color after seven characters to set
// another alpha, so the "#" and six digits must come first.
constexpr std::string_view cream = "#FFE9C6FF", brown = "#8A5A12FF", bar = "#D5DEE6FF";

// ---- The tracks
constexpr float room = 20, trackHeight = 478, freeHeight = 186, paidHeight = 210, lineHeight = 82, headWidth = 196,
                levelWidth = 204, specialWidth = 252, between = 16;

// Where an item and its amount stand in a cell, above each other or side by side.
ScreenPart Places(float height) {
    // These parts draw nothing; they are rectangles for the item and the amount to copy. Item,
    // amount and a gap of 4 take 104 + 44 + 4 = 152, and the rest of the height is split above and
    // below: 17 each in a cell of 186, 29 each in one of 210. Side by side, both are centred 60
    // below the top, and the item ends at 102. That clears the button, which begins at 110 in the
    // lower cell (186 - 14 - 62).
    return ScreenPart("Places")
        .Fill()
        .Add(ScreenPart("Item").At({0.5f, 1}, {0, -(height - 152) / 2}, {104, 104}))
        .Add(ScreenPart("Amount").At({0.5f, 0}, {0, (height - 152) / 2}, {150, 44}))
        .Add(ScreenPart("ItemBeside").At({0.5f, 1}, {-46, -18}, {84, 84}))
        .Add(ScreenPart("AmountBeside").At({0.5f, 1}, {46, -38}, {92, 44}));
}

// Due and Take are shown in Activated and Done in Received, so a Locked cell shows none of the
// three.
constexpr States rewardStates{"Locked", "Activated", "Received"};

// Gives the target rectangle for each state. Only Activated has its own look, because only then
// does the button need the lower part of the cell.
std::string StandsAt(std::string_view cell, std::string_view part) {
    // The closing quote is left out on purpose, so that the next line can still lengthen the name.
    // For "Free" and "Item" the looks are "Free/Places/Item" and, when Activated,
    // "Free/Places/ItemBeside". A part named here therefore needs a twin in Places whose name ends
    // in Beside.
    const std::string place = fmt::format(R"("Target":"{}/Places/{})", cell, part);
    return rewardStates.Looks(place + '"', {{"Activated", place + R"(Beside")"}});
}

// Three views share one square, and the cell's loader is given the path of each. The negative
// margins make the block and the costume 24 larger than the square: 128 in one of 104, and 108
// once it has shrunk to 84.
ScreenPart Item(std::string_view cell) {
    return ScreenPart("Item")
        .At({0.5f, 0.5f}, {}, {104, 104})
        .With("SimpleFSMCopyRectTransform", StandsAt(cell, "Item"))
        .Add(Image("Icon").Fill())
        .Add(BlockView("Block").Fill({-24, -24}))
        .Add(CostumeView("Costume").Fill({-24, -24}));
}

// A tap on any that can be taken takes all.
ScreenPart RewardCell(std::string_view name, std::string_view type, std::string_view color, float height) {
    // The name also serves as the path from the root in StandsAt and Item, so a cell has to stand
    // directly under the root of its screen, as in Level.
    ScreenPart cell{std::string(name)}, take("Take");
    // A drawn plate with no call of its own; the click belongs to the whole cell. Its width comes
    // from the normal level, so it stays 168 wide in the special level too.
    take.At({0.5f, 0}, {0, 14}, {levelWidth - 36, 62})
        .With("UIImage", Plate(green, 24, unseen))
        .Add(Says("Text", "Mail.Take", {white, 32}).Fill({24, 8}));
    // Each path in the switch must name a child added below, and "Due" in the presenter's fields
    // must be the parameter's name in PassCellMoves. Done comes after the item and the amount so
    // that it lies over them, in the cell's own color with alpha A8: "#FFE9C6FF" becomes
    // "#FFE9C6A8".
    cell.With("UIImage", Plate(color, 28))
        .With("SimpleFSMController",
              rewardStates.Switch({"@/Due:SimpleFSMSetActive", "@/Item:SimpleFSMCopyRectTransform",
                                   "@/Amount:SimpleFSMCopyRectTransform", "@/Take:SimpleFSMSetActive",
                                   "@/Done:SimpleFSMSetActive"}))
        .With("UIContentsLoaderItemInfo", R"({"_icon":"@/Item/Icon","_blockIcon":"@/Item/Block",
"_costumeIcon":"@/Item/Costume","_amount":"@/Amount"})")
        .With("Animator", R"({"Controller":"PassCellMoves"})")
        .With("UIVeskPassRewardCellPresenter",
              fmt::format(R"({{"_stateController":"@","_item":"@","_button":"@","_animator":"@",
"_activatedParameter":"Due",{}"_type":"{}"}})",
                          type == "VeskPassReward" ? R"("_lock":"@/Lock",)" : "", type))
        .Add(rewardStates.Show(ScreenPart("Due").Fill({6, 6}).With(
                                   "UIImage", Plate(white, 26, fmt::format("{},{}", unseen, Border(green, 5)))),
                               {"Activated"}))
        .Add(Places(height))
        .Add(Item(name))
        .Add(Told("Amount", {text, 34})
                 .At({0.5f, 0}, {}, {150, 44})
                 .With("SimpleFSMCopyRectTransform", StandsAt(name, "Amount"))
                 .With("UIElementAmount", R"({"Text":"@","keepColor":true})"))
        .Add(rewardStates.Show(std::move(take), {"Activated"}))
        .Add(rewardStates.Show(ScreenPart("Done")
                                   .Fill()
                                   .With("UIImage", Plate(fmt::format("{}A8", color.substr(0, 7)), 28, unseen))
                                   .Add(Disc("Check", green, 64, Border(white, 4)).Add(Glyph("Check", white, 26))),
                               {"Received"}));
    // This test must agree with the one that writes the "_lock" field above, or the field would
    // name a part that isn't there. The lock is added last and so covers the rest of the cell.
    if (type == "VeskPassReward") {
        cell.Add(ScreenPart("Lock")
                     .Fill()
                     .With("UIImage", Plate("#FFF6E6A0", 28, unseen))
                     .Add(Disc("Sign", white, 44).At({1, 1}, {-10, -10}, {44, 44}).Add(Glyph("Lock", brown, 20))));
    }
    // The target starts with "@" because the presenter sits on the cell itself. A level has two
    // such cells, and each tap must reach its own presenter.
    return std::move(CallsOnClick(cell.Silent(), "@:UIVeskPassRewardCellPresenter", "HandleOnClick"));
}

// The bar leads on to the next level.
ScreenPart Line(float width, float node) {
    // The node is a circle because its corner radius is half its size. The Reached disc is 8
    // smaller, which leaves a white rim of 4. It is off in the first state and on in the second,
    // when the number turns from muted to white.
    ScreenPart level("Level");
    level.At({0.5f, 0.5f}, {}, {node, node})
        .With("UIImage", Plate(white, node / 2, fmt::format("{},{}", unseen, shadow)))
        .Add(SeenIn(Disc("Reached", orange, node - 8), "01"))
        .Add(Told("Text", {text, node * 0.46f}).Fill({10, 10}).With("SimpleFSMGraphicColor", TwoColors(muted, white)));
    // The line begins where the free cell ends, and is wider than its level by the list's padding:
    // 204 + 16 = 220. So the bars of neighbouring levels meet without a gap. Middle keeps the
    // level's own width, which holds the node at the centre of the cells and not of the longer
    // bar.
    return ScreenPart("Line")
        .At({0, 1}, {0, -freeHeight}, {width + between, lineHeight})
        .With("SimpleFSMController",
              TwoStates({"@/Middle/Level/Reached:SimpleFSMSetActive", "@/Middle/Level/Text:SimpleFSMGraphicColor"}))
        .Add(ScreenPart("Way")
                 .Share({0, 0.5f}, {1, 0.5f}, {0, 18})
                 .With("UIImage", Plate(bar, 0, unseen))
                 .Add(ScreenPart("Fill").Fill().With("SlicedFilledImage",
                                                     fmt::format(R"({{"Color":"{}","RaycastTarget":false}})", orange))))
        .Add(ScreenPart("Middle").At({0, 0.5f}, {}, {width, lineHeight}).Add(std::move(level)));
}

// Stacks the free cell, the line and the paid cell: 186 + 82 + 210 = 478, the height of the track.
// Change one of these and trackHeight must follow. "_reached" names Line because the two-state
// controller sits there, and the triggers "Unlock" and "Shown" must exist in PassLevelMoves.
ScreenPart Level(float width, float node) {
    return ScreenPart("")
        .At({0, 1}, {}, {width, trackHeight})
        .With("Animator", R"({"Controller":"PassLevelMoves"})")
        .With("UIVeskPassRewardGroupPresenter", R"({"_freeCell":"Free","_paidCell":"Paid",
"_levelText":"Line/Middle/Level/Text","_reached":"Line","_gaugeContainer":"Line/Way","_gauge":"Line/Way/Fill",
"_unlockAnimator":".","_unlockTrigger":"Unlock","_resetTrigger":"Shown"})")
        .Add(Line(width, node))
        .Add(RewardCell("Free", "NormalReward", inner, freeHeight).At({0, 1}, {}, {width, freeHeight}))
        .Add(RewardCell("Paid", "VeskPassReward", cream, paidHeight).At({0, 0}, {}, {width, paidHeight}));
}

// Leaves its own place and size open, so the caller has to give them: Page uses At for the free
// head and Fill for the two paid ones. The sign's picture is found by name, "Member" becoming
// "Glyph_Member".
ScreenPart TrackHead(std::string_view name, std::string_view sign, std::string_view key, std::string_view plate,
                     std::string_view ink) {
    return ScreenPart(std::string(name))
        .With("UIImage", Plate(plate, 28))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {0, 24}, {60, 60})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), ink)))
        .Add(Says("Text", key, {ink, 32}).At({0.5f, 0.5f}, {0, -36}, {headWidth - 24, 46}));
}

// The templates are found by the names under which seasonPass registers them, so both places must
// change together. Padding is the same constant by which Line is longer than its level. The tail
// has no padding, since it is itself an empty strip that wide. Doubled braces are fmt's way to
// print one.
ScreenPart Levels() {
    return ScrollView("Levels", "ListView",
                      fmt::format(R"({{"SnapSmoothTime":0.4,"SnapFinishThreshold":5,"ItemTemplates":[
{{"Original":"UIVeskPassLevel","Padding":{0}}},{{"Original":"UIVeskPassSpecialLevel","Padding":{0}}},
{{"Original":"UIVeskPassTail"}}]}})",
                                  between),
                      ScrollWay::Across)
        .Fill();
}

// In the room that it takes from the list.
ScreenPart MaxLevelReward() {
    // One row with a picture and a number. From the top, the price ends at 88 + 76 = 164, the
    // arrow takes 176 to 224, and the two gains start at 236 and 326. The last ends at 402, inside
    // the height of 478.
    const auto line = [](const char* name, std::string_view sign, std::string_view color, float place) {
        return ScreenPart(name)
            .At({0.5f, 1}, {0, place}, {230, 76})
            .Add(ScreenPart("Sign").At({0, 0.5f}, {8, 0}, {64, 64}).With("UIImage", Picture(sign, color)))
            .Add(Told("Text", {text, 36, "MiddleLeft"}).At({0, 0.5f}, {90, 0}, {136, 52}));
    };
    // Being 16 narrower and moved 8 to the right puts the whole gap on the left, towards the list,
    // while the right edge stays flush.
    ScreenPart paper("Paper");
    paper.Fill({between, 0}, {between / 2, 0})
        .With("UIImage", Plate(cream, 28, unseen))
        .Add(Says("Title", "VeskPass.EachTime", {brown, 30}).At({0.5f, 1}, {0, -20}, {250, 60}))
        .Add(line("Exp", "Icon_Misc_VeskPassExp", white, -88))
        .Add(ScreenPart("Arrow").At({0.5f, 1}, {0, -176}, {48, 48}).With("UIImage", Picture("Glyph_Down", brown)))
        .Add(line("BlockPiece", "Icon_Currency_BlockPiece", white, -236))
        .Add(line("Crystal", "Icon_Currency_Crystal", white, -326));
    // Starts hidden; the page hands it to its presenter as "_maxLevelReward". The presenter here
    // finds its three texts by paths from this part, so it doesn't matter where the part is hung.
    return ScreenPart("Again")
        .At({1, 0.5f}, {}, {300, trackHeight})
        .Hidden()
        .With(
            "UIVeskPassMaxLevelRewardPresenter",
            R"({"_blockPiece":"@/Paper/BlockPiece/Text","_crystal":"@/Paper/Crystal/Text","_priceExp":"@/Paper/Exp/Text"})")
        .Add(std::move(paper));
}

// Above the word in the head of its track.
ScreenPart PassPicture() {
    // The picture takes 10 to 118 from the top of a head 210 high. That covers the head's sign, at
    // 51 to 111, and ends just where the word begins.
    constexpr Vector2 size{164, 108};
    return ScreenPart("Season")
        .At({0.5f, 1}, {0, -10}, size)
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("UIElementRawImageAsync", R"({"_image":"@"})");
}

ScreenPart Page() {
    ScreenPart track("Track"), paid("Paid"), offer("Offer");
    // Fill takes the first pair off the size and moves the rest by the second. The width loses 196
    // + 20 + 16 + 12 = 244 and moves by 110, which leaves 122 + 110 = 232 on the left for the
    // heads and their gaps, and 122 - 110 = 12 on the right. The height loses 20 at each end, so a
    // level of 478 fills it when the page is 518 high.
    track.Fill({headWidth + room + between + 12, room * 2}, {(headWidth + room + between - 12) / 2, 0})
        .Add(Levels())
        .Add(MaxLevelReward());
    paid.At({0, 0}, {room, room}, {headWidth, paidHeight});
    // Whoever has no pass yet buys it here, too.
    offer = TrackHead("Offer", "Member", "VeskPass.Pass", cream, brown).Fill();
    // Only the offer gets a click; the owned head has none, so a tap there buys nothing.
    paid.Add(std::move(CallsOnClick(offer, page, "HandleOnClickBuyVeskPassButton")))
        .Add(TrackHead("Owned", "Member", "VeskPass.Pass", "#F7C66BFF", brown).Fill());
    // The state names must be the names of the two heads. The picture is added outside of them, so
    // it shows in both states, and last, so it lies over either head.
    MakeStates(paid, "Paid", {"Offer", "Owned"}).Add(PassPicture());
    return ScreenPart("")
        .Fill()
        .With("UIImage", Plate(card, 44, shadow))
        .With("UIVeskPassPanelPresenter",
              R"({"_paidState":"Paid","_listView":"Track/Levels","_seasonImage":"Paid/Season",
"_maxLevelReward":"Track/Again"})")
        .Add(TrackHead("Free", "Gift", "VeskPass.Free", inner, calm).At({0, 1}, {room, -room}, {headWidth, freeHeight}))
        .Add(std::move(paid))
        .Add(std::move(track));
}

// ---- The head
constexpr Vector2 offerPlace{40, -392}, offerSize{620, 104};

ScreenPart Progress() {
    // Experience flies to this disc, which is registered as the target for "VeskPassExp".
    // RepeatReward registers a second target of the same type for the time after the last level.
    ScreenPart disc = Disc("Circle", orange, 168, fmt::format("{},{}", Border(white, 8), shadow));
    disc.At({0, 1}, {0, 0}, {168, 168})
        .With("GainEffectTargetRegisterBehaviour", R"({"_targetType":"VeskPassExp"})")
        .Add(Says("Word", "Term.Level", {white, 26}).At({0.5f, 1}, {0, -26}, {130, 36}))
        .Add(Told("Level", {white, 76}).At({0.5f, 0}, {0, 22}, {130, 92}));
    // The gauge starts at 150, so 18 of it lie under the circle of 168 and the two look joined. It
    // ends at 150 + 470 = 620, the full width of Progress.
    ScreenPart gauge("Gauge");
    gauge.At({0, 1}, {150, -82}, {470, 58})
        .With("UIImage", Plate(paper, 29, fmt::format("{},{}", unseen, shadow)))
        .Add(Gauge("Bar", {410, 30}).At({1, 0.5f}, {-14, 0}, {410, 30}))
        .Add(Told("Exp", {text, 26}).At({1, 0.5f}, {-14, 0}, {410, 40}));
    // The disc must be added after the gauge to cover its left end. "LevelUp" is both the trigger
    // and the state, and has to match the name in PassProgressMoves.
    return ScreenPart("Progress")
        .At({0, 1}, {40, -196}, {620, 168})
        .With("Animator", R"({"Controller":"PassProgressMoves"})")
        .With("UIVeskPassLevelAndExpPresenter",
              R"({"_levelText":"@/Circle/Level","_expText":"@/Gauge/Exp","_gauge":"@/Gauge/Bar/Fill",
"_levelUpAnimator":"@","_levelUpTrigger":"LevelUp","_levelUpState":"LevelUp","_gainEffectTarget":"@/Circle"})")
        .Add(std::move(gauge))
        .Add(std::move(disc));
}

// One of the three faces of Offer. Its name is a state in Banner and part of the path to the
// price, and its click goes to the presenter on the banner's root.
ScreenPart BuyPass() {
    ScreenPart button("Pass");
    button.Fill()
        .With("UIImage", Plate(orange, 34, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {44, 0}, {52, 52}).With("UIImage", Picture("Glyph_Member", white)))
        .Add(Says("Text", "VeskPass.GetPass", {white, 38}).At({0, 0.5f}, {108, 0}, {300, 64}))
        .Add(Told("Price", {white, 34}).At({1, 0.5f}, {-28, 0}, {176, 56}));
    return std::move(CallsOnClick(button, banner, "HandleOnClickPurchaseVeskPassButton"));
}

ScreenPart SpecialReward() {
    ScreenPart button("Special");
    // The whole row is the button, and Unlock is only a plate drawn on it. The word is aligned
    // right and ends at 240, the number is aligned left from 252, so they read as one phrase
    // whatever their lengths. Unlock begins at 620 - 12 - 250 = 358, after the number's end at
    // 342.
    button.Fill()
        .With("UIImage", Plate(paper, 34, shadow))
        .Add(RewardTile("Item", 88).At({0, 0.5f}, {12, 0}, {88, 88}))
        .Add(Says("Word", "Term.Level", {text, 34, "MiddleRight"}).At({0, 0.5f}, {120, 0}, {120, 52}))
        .Add(Told("Level", {text, 38, "MiddleLeft"}).At({0, 0.5f}, {252, 0}, {90, 56}))
        .Add(ScreenPart("Unlock")
                 .At({1, 0.5f}, {-12, 0}, {250, 80})
                 .With("UIImage", Plate(orange, 28, unseen))
                 .Add(Says("Text", "VeskPass.UnlockVeskPassLevelButton", {white, 34}).Fill({32, 12})));
    return std::move(CallsOnClick(button, banner, "HandleOnClickUnlockNextSpecialRewardButton"));
}

// Experience flies here instead of into the bar, which is full.
ScreenPart RepeatReward() {
    // The place is counted from the right edge: -16 puts the crystals at 480 to 604 of 620, and
    // -150 puts the pieces at 346 to 470. The bar before them ends at 320.
    const auto gain = [](const char* name, std::string_view sign, float place) {
        return ScreenPart(name)
            .At({1, 0.5f}, {place, 0}, {124, 60})
            .Add(ScreenPart("Sign").At({0, 0.5f}, {0, 0}, {48, 48}).With("UIImage", Picture(sign, white)))
            .Add(Told("Text", {text, 30, "MiddleLeft"}).At({0, 0.5f}, {56, 0}, {68, 44}));
    };
    // Bar and Surplus share one rectangle, and the text comes later so that it lies on the bar.
    // The banner's presenter is given Exp as the target for experience at the highest level.
    return ScreenPart("Again")
        .Fill()
        .With("UIImage", Plate(paper, 34, shadow))
        .Add(ScreenPart("Exp")
                 .At({0, 0.5f}, {18, 0}, {68, 68})
                 .With("UIImage", Picture("Icon_Misc_VeskPassExp", white))
                 .With("GainEffectTargetRegisterBehaviour", R"({"_targetType":"VeskPassExp"})"))
        .Add(Gauge("Bar", {220, 34}).At({0, 0.5f}, {100, 0}, {220, 34}))
        .Add(Told("Surplus", {text, 26}).At({0, 0.5f}, {100, 0}, {220, 40}))
        .Add(gain("BlockPiece", "Icon_Currency_BlockPiece", -150))
        .Add(gain("Crystal", "Icon_Currency_Crystal", -16));
}

// The picture is as large as the widest and the highest screen.
ScreenPart SeasonImage() {
    // Fixed at the top and centred across, so a smaller screen loses the sides and the bottom but
    // not the top. At 1920 by 1080 units, 320 are cut from each side and 360 from below.
    return ScreenPart("Season")
        .At({0.5f, 1}, {}, {2560, 1440})
        .With("RawImage", R"({"RaycastTarget":false})")
        .With("UIElementRawImageAsync", R"({"_image":"@"})");
}

ScreenPart Banner() {
    ScreenPart offer("Offer"), safe("Safe");
    // The three faces fill the same place, and the states below show one at a time. Offer starts
    // at 392, which is 28 under the end of Progress at 196 + 168 = 364.
    offer.At({0, 1}, offerPlace, offerSize).Add(BuyPass()).Add(SpecialReward()).Add(RepeatReward());
    MakeStates(offer, "Safe/Offer", {"Pass", "Special", "Again"});
    // Texts and buttons keep inside the safe area, while the season's picture stays outside of it
    // to reach the screen's edges. The title starts 36 right of the circle, 40 + 168 + 36 = 244,
    // and ends at 274, just above the gauge at 278.
    safe.Fill()
        .With("SafeArea", safeArea)
        .Add(Told("Title", {text, 54, "MiddleLeft"}).At({0, 1}, {244, -196}, {640, 78}))
        .Add(Progress())
        .Add(std::move(offer));
    return ScreenPart("")
        .Fill()
        .With("TouchArea", "{}")
        .With("Animator", R"({"Controller":"PassBannerMoves"})")
        .With("UIVeskPassBannerPresenter",
              R"({"_animator":".","_attentionTrigger":"Attention","_offer":"Safe/Offer","_titles":["Safe/Title"],
"_seasonImage":"Season","_price":"Safe/Offer/Pass/Price","_specialLevel":"Safe/Offer/Special/Level",
"_specialReward":"Safe/Offer/Special/Item","_blockPiece":"Safe/Offer/Again/BlockPiece/Text",
"_crystal":"Safe/Offer/Again/Crystal/Text","_surplus":"Safe/Offer/Again/Surplus",
"_surplusGauge":"Safe/Offer/Again/Bar/Fill","_maxLevelGainEffectTarget":"Safe/Offer/Again/Exp"})")
        .Add(SeasonImage())
        .Add(std::move(safe));
}

// ---- Popups
ScreenPart Benefit(std::string_view sign, std::string_view key, float place) {
    // The sign gives both the glyph and the part's name, so use a sign once per card. Rows are 64
    // high and stand 76 apart in PurchasePopup, leaving 12 between them.
    return ScreenPart(std::string(sign))
        .At({0, 1}, {48, place}, {560, 64})
        .Add(Disc("Disc", orange, 56).At({0, 0.5f}, {}, {56, 56}).Add(Glyph(sign, white, 24)))
        .Add(Says("Text", key, {text, 32, "MiddleLeft"}).At({0, 0.5f}, {76, 0}, {484, 56}));
}

ScreenPart PurchasePopup() {
    constexpr Vector2 size{1240, 800};
    constexpr float picture = 380;
    ScreenPart paper = Card(size, "VeskPass.Title"), buy("Buy");
    // The button's lower edge is at 84, which leaves room for the line Once below it, from 32 to
    // 72.
    buy.At({1, 0}, {-48, 84}, {480, 124})
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(Told("Price", {white, 46}).Fill({48, 16}));
    // The picture ends at 136 + 380 = 516, ahead of the first benefit at 540. The buy button goes
    // through PaysOnClick, unlike the other buttons here.
    paper
        .Add(ScreenPart("Season")
                 .At({0.5f, 1}, {0, -136}, {size.x - 96, picture})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"))
        .Add(Benefit("Gift", "VeskPass.BringsRewards", -540))
        .Add(Benefit("Crystal", "VeskPass.BringsCrystals", -616))
        .Add(Benefit("Skip", "VeskPass.BringsQuiet", -692))
        .Add(Told("Left", {red, 28})
                 .At({1, 1}, {-48, -532}, {480, 44})
                 .With("UIElementTimer", R"({"_formatStyle":"WithUnitFixedCount2"})"))
        .Add(std::move(PaysOnClick(buy, ".:UIVeskPassPurchasePopupPresenter", "HandleOnClickPurchaseButton")))
        .Add(Told("Once", {muted, 26}).At({1, 0}, {-48, 32}, {480, 40}));
    return Popup("UIVeskPassPurchasePopupPresenter", R"({"_background":"Card/Season","_price":"Card/Buy/Price",
"_purchaseCount":"Card/Once","_remainingTime":"Card/Left"})",
                 std::move(paper));
}

ScreenPart ActivatedPopup() {
    ScreenPart paper = Card({900, 640}), go("Go");
    go.At({0.5f, 0}, {0, 44}, {440, mainButtonHeight})
        .With("UIImage", Plate(orange, 34, shadow))
        .Add(Says("Label", "BuildingDetail.Great", {white, 40}).Fill({48, 16}));
    // The shine goes in first to stay behind the crown. The button calls the closing component
    // directly, so this popup needs no presenter.
    paper.Add(CelebrationParts::Shine({0, 90}, 560))
        .Add(Disc("Crown", orange, 240, Border(white, 10))
                 .At({0.5f, 1}, {0, -84}, {240, 240})
                 .Add(Glyph("Member", white, 84)))
        .Add(Says("Text", "VeskPass.Activated", {text, 50}).At({0.5f, 0}, {0, 200}, {800, 76}))
        .Add(std::move(MakeButton(go, "PassActivatedButton", "PopupCloseActionBehaviour", "{}", "Execute")));
    return ScreenPart("").Fill().With("PopupConfigBehaviour", "{}").Add(std::move(paper));
}

// What a level brings, as a row of the popup that sells it.
ScreenPart LevelRewards() {
    constexpr float tile = 150;
    const auto reward = [](const char* name, std::string_view key, std::string_view color, float side) {
        return ScreenPart(name)
            .At({0.5f, 0.5f}, {side, 0}, {220, 226})
            .With("UIImage", Plate(color, 32, unseen))
            .Add(Says("Word", key, {text, 28}).At({0.5f, 1}, {0, -10}, {200, 40}))
            .Add(RewardTile("Item", tile).At({0.5f, 0}, {0, 14}, {tile, tile}));
    };
    // The size stands twice, in At and in LayoutElement, because a layout around the row asks the
    // latter. Keep them equal. Special is 16 larger each way than the Pass card and shares its
    // centre, so it shows as a rim of 8. It must come before Pass to stay behind it.
    ScreenPart rewards("");
    return rewards.At({0.5f, 0.5f}, {}, {560, 246})
        .With("LayoutElement", R"({"PreferredWidth":560,"PreferredHeight":246})")
        .With("SimpleFSMController", TwoStates({"Special:SimpleFSMSetActive"}))
        .With("UIUnlockVeskPassRewardGroupPresenter",
              R"({"_special":".","_freeItem":"Free/Item","_passItem":"Pass/Item"})")
        .Add(SeenIn(
            ScreenPart("Special").At({0.5f, 0.5f}, {122, 0}, {236, 242}).With("UIImage", Plate(orange, 38, unseen)),
            "01"))
        .Add(reward("Free", "VeskPass.Free", inner, -122))
        .Add(reward("Pass", "VeskPass.Pass", cream, 122));
}

void WriteMoves(ArtFolder& art) {
    // Makes a part swell to 1.12 and settle again, starting at the given second. From 0.25 it
    // rests until then, peaks at 0.40 and is back at 0.60, so a clip must last at least 0.35
    // longer than its latest start. Paths count from the part that carries the Animator.
    const auto pops = [](std::string_view path, double from) {
        return ScaleCurves(
            path, "RectTransform", "xy",
            fmt::format("[0,1,0,0],[{},1,0,0],[{},1.12,0,0],[{},1,0,0]", from, from + 0.15, from + 0.35));
    };
    // The node, the free cell and the paid cell swell one after another. The cells are refreshed
    // at 0.3, when the free one is at its largest, so the change of look falls into the movement.
    AddMoves(art, "PassLevelMoves",
             {{"Shown", 1, ""},
              {"Unlock", 0.7, pops("Line/Middle/Level", 0) + pops("Free", 0.15) + pops("Paid", 0.25), "Shown", 0.3,
               "HandleOnRefreshCells"}});
    // SetLevel comes at 0.15, the peak of the circle's swelling, and so the number changes while
    // the disc is largest. The banner below does the same with its offer.
    AddMoves(art, "PassProgressMoves",
             {{"Shown", 1, ""}, {"LevelUp", 0.6, pops("Circle", 0), "Shown", 0.15, "SetLevel"}});
    AddMoves(art, "PassBannerMoves",
             {{"Shown", 1, ""}, {"Attention", 0.6, pops("Safe/Offer", 0), "Shown", 0.15, "HandleOnRefresh"}});
    // Written out by hand because a lasting Bool drives it and not a trigger: the cell stays in
    // Due while the parameter is set and goes back to Rest once it is cleared. Take grows to 1.05
    // at 0.8 and is back at 1 at 1.6, so the loop has no jump.
    art.AddSettings({"PassCellMoves"}, "AnimatorController",
                    R"({"machine":{"parameters":[{"name":"Due","kind":"Bool"}],"layers":[{"name":"Base","states":[
{"name":"Rest","clip":"Rest","loops":true,"transitions":[{"to":"Due","conditions":[{"parameter":"Due"}]}]},
{"name":"Due","clip":"Due","loops":true,"transitions":[{"to":"Rest","conditions":[{"parameter":"Due","test":"IsNotSet"}]}],
"behaviours":[{"type":"PlayAnimationByGameTimeBehaviour","_targetStateName":"Due"}]}]}]},
"clips":[{"name":"Rest","length":1,"curves":[]},{"name":"Due","length":1.6,"curves":[
{"path":"Take","component":"RectTransform","field":"LocalScale.x","values":[[0,1,0,0],[0.8,1.05,0,0],[1.6,1,0,0]]},
{"path":"Take","component":"RectTransform","field":"LocalScale.y","values":[[0,1,0,0],[0.8,1.05,0,0],[1.6,1,0,0]]}]}]})");
}

// The only way into this code, as everything else has internal linkage. The names given here are
// those that the list's templates refer to.
const RegisterScreens seasonPass([](ScreenFolder& screens) {
    screens.Add("UIVeskPassPage", Page());
    screens.Add("UIVeskPassLevel", Level(levelWidth, 58));
    // Special levels differ only in width and in the size of their node; heights are shared, so
    // both kinds line up in one list.
    screens.Add("UIVeskPassSpecialLevel", Level(specialWidth, 70));
    screens.Add("UIVeskPassTail", ScreenPart("").At({0, 1}, {}, {between, trackHeight}));
    screens.Add("UIVeskPassBanner", Banner());
    screens.Add("UIVeskPassPurchasePopup", PurchasePopup());
    screens.Add("UIActivatedVeskPassPopup", ActivatedPopup());
    screens.Add("UIUnlockVeskPassReward", LevelRewards());
    WriteMoves(screens.Art);
});

}

}
