/*
 * Builds the shop's detail panel and the popup for a risen team level, and registers both together
 * with their movements. In the panel's body, the presenter on Team is the hub: it is given the
 * texts, bar and timer of Store, the target for collected pieces and the state machine on States.
 * That machine switches parts of Store, the collect button and the shine around it by the state of
 * production. Board and Inventory lie in the same card, with their details beside it. The parts
 * are tied together by full paths in strings, so names and nesting must stay in step with them.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/ShopStaff.h"
#include "Content/Art/Tools/Movements.h"

namespace Nimb::Content {

using namespace ShopStaff;

namespace {

// Production starts with the same path as root and goes on to the presenter on Team, so both
// change together if Body moves.
constexpr std::string_view root = "Safe/Card/Body", production = "Safe/Card/Body/Team:UIShopProductionDetailPresenter";

// The looks and colors below pick their states from these names, so a name changed here has to be
// changed there.
constexpr States productionStates{"EmptyPipo", "EmptyPipoAndPossibleSettlement", "Progress", "PossibleSettlement",
                                  "MaxProduce"};
struct ProductionLook {
    // Owned, as most of these paths are put together while the screen is built.
    std::string Part;
    // Views of names that must outlive the look; the callers here use literals.
    std::vector<std::string_view> SeenIn;
};
// They stand in one place, and switch parts anywhere.
ScreenPart ProductionLooks(std::string_view path, const std::vector<ProductionLook>& looks, std::string moreMachines) {
    ScreenPart states("States");
    // The caller's machine takes the first place, even if its string is empty, so one that exists
    // must be given.
    std::vector<std::string> machines{std::move(moreMachines)};
    for (const ProductionLook& look : looks) {
        // Counts from 0 although the list already holds the caller's machine: at first its size is
        // 1, which gives Look0, and the eighth look becomes Look7.
        const std::string name = fmt::format("Look{}", machines.size() - 1);
        states.Add(ScreenPart(name).With("SimpleFSMSetActive", productionStates.Seen(look.Part, look.SeenIn)));
        // Must repeat the way to the part just added, under States, or the controller would not
        // reach its look.
        machines.push_back(fmt::format("{}/States/{}", path, name));
    }
    return states.With("SimpleFSMController", productionStates.Switch(machines));
}

ScreenPart Team() {
    constexpr States pointStates{"Calm", "", "Increasing"};
    ScreenPart level("Level"), team("Team");
    // A corner of 34 on a side of 68 makes a full circle.
    level.At({0, 0.5f}, {16, 0}, {68, 68})
        .With("UIImage", Plate(blue, 34))
        .Add(ScreenPart("Text").Fill().With("UIText", Words("0", white, 34, "MiddleCenter")))
        .Add(Dot("New", red));
    // Has to happen before level is moved into team below; after that the variable no longer holds
    // the part.
    TakesGains(level, "MasteryPoint");
    ScreenPart points("Points");
    points.At({0, 0}, {104, 12}, {300, 36})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":8})")
        .Add(ScreenPart("Number").With("UIText", Words("0", muted, 25, "MiddleLeft")))
        .Add(Says("Word", "BuildingDetail.Points", {muted, 26, "MiddleLeft"}));
    // The row starts 24 below the staff: 168 + 312 + 24 = 504. Only state 0 is given a duration,
    // so the background eases back to its plain color over 0.4. In the presenter, "@/" leads to
    // children of this row, while the paths from Safe lead to Store, States and the balance, which
    // are built elsewhere.
    team.At({0.5f, 1}, {0, -504}, {rowWidth, 96})
        .With("UIImage", Plate(inner, 32))
        .With("SimpleFSMController", R"({"_fsmListToControl":["@:SimpleFSMGraphicColor"],
"_transitions":[{"State":0,"Duration":0.4,"Ease":"OutQuad"},{"State":1},{"State":2}]})")
        .With("SimpleFSMGraphicColor", pointStates.Colors(inner, {{"Increasing", "#FBE6C6FF"}}))
        .With("Animator", R"({"Controller":"ShopTeamMoves"})")
        .With("UIShopProductionDetailPresenter",
              R"({"_productionStateFSM":"Safe/Card/Body/States","_masteryPointBackgroundColorFSMController":"@",
"_teamMasteryLevelText":"@/Level/Text","_teamMasteryPointText":"@/Points/Number","_teamMasteryLevelNewDot":"@/Level/New",
"_produceBlockPiecePer24HourText":"@/PerDay","_bonusBlockPieceRatioText":"@/Bonus",
"_totalProduceTimeText":"Safe/Card/Body/Store/Total","_remainProduceTimer":"Safe/Card/Body/Store/Rest/Time",
"_progressGaugeBar":"Safe/Card/Body/Store/Bar","_accumulatedBlockPieceText":"Safe/Card/Body/Store/Pieces/Ready",
"_maxBlockPieceText":"Safe/Card/Body/Store/Pieces/Most","_topInfoAnimator":"@","_receiptAnimator":"Safe/Card/Body/Store",
"_normalTeamMasteryPointColor":"#6B7B8AFF","_bonusTeamMasteryPointColor":"#3B9A59FF",
"_collectEffectAppearTransform":"Safe/Card/Body/Store/Coin","_topCurrencyTarget":"Safe/Free/Beside/Balance"})")
        .Add(std::move(level))
        .Add(Says("Title", "BuildingDetail.TeamLevel", {text, 30, "MiddleLeft"}).At({0, 1}, {104, -12}, {300, 40}))
        .Add(std::move(points))
        .Add(ScreenPart("PerDay")
                 .At({1, 1}, {-70, -12}, {320, 40})
                 .With("UIText", FittingWords(text, 30, "MiddleRight")))
        .Add(ScreenPart("Bonus")
                 .At({1, 0}, {-70, 12}, {320, 36})
                 .With("UIText", Words("", "#3B9A59FF", 25, "MiddleRight")))
        .Add(ScreenPart("Sign").At({1, 0.5f}, {-16, 0}, {44, 44}).With("UIImage", Picture("Glyph_Next", calm)));
    // The dot is the root of the screen, where the panel's presenter sits.
    return CallsOnClick(team, ".:UIShopDetailPanelPresenter", "HandleOnClickStaffBoardButton");
}

ScreenPart Pieces() {
    // Starts 18 to the right of the coin, which ends at 20 + 60 = 80. The group sets the three
    // texts one after another, so a longer number pushes the rest along.
    return ScreenPart("Pieces")
        .At({0, 1}, {98, -18}, {440, 64})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":10})")
        .Add(ScreenPart("Ready").With("UIText", Words("0", text, 46, "MiddleLeft")))
        .Add(Says("Of", "BuildingDetail.Of", {muted, 32, "MiddleLeft"}))
        .Add(ScreenPart("Most").With("UIText", Words("0", muted, 31, "MiddleLeft")));
}

// How long the shop needs, or why it does not go on.
ScreenPart Rest() {
    // Clock with Time, Full and Nobody share this row. The looks in Body show just one of these
    // three choices in each of the five states, and without them the words would stand side by
    // side.
    return ScreenPart("Rest")
        .At({1, 1}, {-24, -18}, {360, 64})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleRight","Spacing":10})")
        .Add(ScreenPart("Clock")
                 .With("UIImage", Picture("Glyph_Time", muted))
                 .With("LayoutElement", R"({"PreferredWidth":30,"PreferredHeight":30})"))
        .Add(ScreenPart("Time")
                 .With("UIText", Words("", muted, 27, "MiddleRight"))
                 .With("UIElementTimer", R"({"_text":"@","_formatStyle":"WithUnitFixedCount2"})"))
        .Add(Says("Full", "BuildingDetail.Full", {orange, 32, "MiddleRight"}))
        .Add(Says("Nobody", "BuildingDetail.NobodyWorks", {muted, 28, "MiddleRight"}));
}

ScreenPart Store() {
    // The bar's own full path: its timer calls SetFillAmount on the progress bar of the same part,
    // which then fills Gauge.
    constexpr std::string_view bar = "Safe/Card/Body/Store/Bar:UIElementProgressBar";
    ScreenPart store("Store");
    // Follows Team with a gap of 24, as 504 + 96 + 24 = 624. At the bottom, Total reaches from 4
    // to 34 and the bar begins at 38, so they do not touch.
    return store.At({0.5f, 1}, {0, -624}, {rowWidth, 176})
        .With("UIImage", Plate(inner, 32))
        .With("Animator", R"({"Controller":"ShopStoreMoves"})")
        .Add(ScreenPart("Coin")
                 .At({0, 1}, {20, -20}, {60, 60})
                 .With("UIImage", Plate(orange, 30, Border(white, 5)))
                 .Add(Glyph("BlockPiece", white, 24)))
        .Add(Pieces())
        .Add(Rest())
        .Add(ScreenPart("Bar")
                 .At({0.5f, 0}, {0, 38}, {rowWidth - 44, 32})
                 .With("UIImage", Plate("#D5DEE4FF", 16))
                 .With("UIElementProgressBar", R"({"_bar":"@/Gauge"})")
                 .With("UIElementTimerFill",
                       fmt::format(R"({{"_progressChangeEvent":{{"calls":[{}]}}}})", Call(bar, "SetFillAmount")))
                 .Add(ScreenPart("Gauge").Fill().With(
                     "SlicedFilledImage",
                     fmt::format(R"({{"Color":"{}","CornerRadius":16,"RaycastTarget":false}})", orange))))
        .Add(
            ScreenPart("Total").At({1, 0}, {-26, 4}, {300, 30}).With("UIText", FittingWords(muted, 22, "MiddleRight")));
}

ScreenPart Collect() {
    ScreenPart collect("Collect"), words("Words");
    words.Fill()
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleCenter","Spacing":18})")
        .Add(ScreenPart("Sign")
                 .With("UIImage", Picture("Glyph_BlockPiece", white))
                 .With("LayoutElement", R"({"PreferredWidth":56,"PreferredHeight":56})"))
        .Add(Says("Label", "BuildingDetail.Collect", {white, 42, "MiddleLeft"}));
    // Orange in each state but Progress, where it turns grey. That color has a machine of its own,
    // which Body must hand to ProductionLooks for it to follow the state. The click goes to the
    // presenter on Team, and the call is the same in whichever state.
    collect.At({0.5f, 0}, {0, side}, {rowWidth, 154})
        .With("UIImage", Plate(orange, 36, shadow))
        .With("SimpleFSMGraphicColor", productionStates.Colors(orange, {{"Progress", "#B4C0CAFF"}}))
        .Add(std::move(words));
    return CallsOnClick(collect, production, "HandleOnClickCollectProductButton");
}

// Shines around the button when the store is full.
ScreenPart Breath() {
    // Larger than the button by 8 on every side, with the corner grown from 36 to 44 to match. It
    // takes no touches, so it cannot catch those near the button. The CanvasGroup is there for the
    // movement, which changes its alpha.
    return ScreenPart("Breath")
        .At({0.5f, 0}, {0, side - 8}, {rowWidth + 16, 154 + 16})
        .With("UIImage", Plate(orange, 44, R"("RaycastTarget":false)"))
        .With("CanvasGroup", "{}")
        .With("Animator", R"({"Controller":"ShopBreath"})");
}

ScreenPart Body() {
    ScreenPart staff("Staff"), body("Body");
    // The path given to Slots must be where they really end up, as the cells build their click
    // calls from it. Staff is a part of its own because the panel names it as the parent of the
    // list in the normal state.
    staff.At({0.5f, 1}, {0, -staffTop}, {rowWidth, staffHeight}).Add(Slots(fmt::format("{}/Staff/Slots", root)));
    const std::string store = fmt::format("{}/Store", root), collect = fmt::format("{}/Collect", root);
    // Leaves out only EmptyPipo, so there the bar, the total time and the button are all gone.
    const std::vector<std::string_view> isRunning{"Progress", "PossibleSettlement"},
        hasProduced{"EmptyPipoAndPossibleSettlement", "Progress", "PossibleSettlement", "MaxProduce"};
    // Breath comes before Collect, so the button covers all of it but the rim. As an example,
    // MaxProduce shows Full, Bar, Total, Collect and Breath, and hides Nobody, Clock and Time.
    // Progress shows Clock, Time, Bar, Total and the button in grey.
    return body.Fill()
        .Add(Team())
        .Add(Store())
        .Add(Breath())
        .Add(Collect())
        .Add(std::move(staff))
        .Add(ProductionLooks(root,
                             {{store + "/Rest/Nobody", {"EmptyPipo", "EmptyPipoAndPossibleSettlement"}},
                              {store + "/Rest/Clock", isRunning},
                              {store + "/Rest/Time", isRunning},
                              {store + "/Rest/Full", {"MaxProduce"}},
                              {store + "/Bar", hasProduced},
                              {store + "/Total", hasProduced},
                              {collect, hasProduced},
                              {fmt::format("{}/Breath", root), {"MaxProduce"}}},
                             fmt::format("{}:SimpleFSMGraphicColor", collect)));
}

ScreenPart ShopPanel() {
    ScreenPart beside("Beside"), card = Card();
    // Balance is also where Team's presenter sends the collected currency, by its full path.
    // Inventory has details for two Pipos, Board for one.
    beside.Fill()
        .Add(ScreenPart("Balance")
                 .At({1, 1}, {4, -20}, {360, 128})
                 .With("ShowTopCurrencyListBehaviour",
                       R"({"_container":"@","_currencyFlags":"BlockPiece","_childAlignment":"MiddleRight"})"))
        .Add(Details("Inventory", "Safe/Free/Beside/Inventory", {"Left", "Right"}))
        .Add(Details("Board", "Safe/Free/Beside/Board", {"Pipo"}));
    // Each of the two gets its own path and that of the details with the same name in Beside.
    card.Add(Body())
        .Add(Board("Safe/Card/Board", "Safe/Free/Beside/Board"))
        .Add(Inventory("Safe/Card/Inventory", "Safe/Free/Beside/Inventory"));
    // The fields come without outer braces, as Panel is handed just the inside of the object.
    ScreenPart panel = Panel("UIShopDetailPanelPresenter", R"("_root":"Safe/Card/Body",
"_staffPipoList":"Safe/Card/Body/Staff/Slots","_teamMastery":".","_productionDetailPresenter":"Safe/Card/Body/Team",
"_staffBoardPresenter":"Safe/Card/Board","_pipoInventory":"Safe/Card/Inventory",
"_normalStateStaffListParent":"Safe/Card/Body/Staff","_openedInventoryStaffListParent":"Safe/Card/Inventory/Staff")",
                             std::move(card), std::move(beside));
    // Belongs on the root, because the panel's presenter looks for the team mastery at ".".
    return panel.With("ShopDetailPanelInstaller", "{}")
        .With("UIShopTeamMasteryPresenter",
              R"({"_production":"Safe/Card/Body/Team","_staff":"Safe/Card/Body/Staff/Slots",
"_teamMasteryLevelUpIcon":"Glyph_Rise","_teamMasteryLevelDownIcon":"Glyph_Down","_productionDisabledIcon":"Glyph_Sleep",
"_addedPipoSkillIcon":"Glyph_Special"})");
}

ScreenPart LevelUpPopup() {
    ScreenPart card("Card"), done("Done"), popup("");
    done.At({0.5f, 0}, {0, 40}, {360, 104})
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(Says("Label", "BuildingDetail.Great", {white, 38}).Fill());
    CallsOnClick(done, ".:UIMasteryLevelUpPopupPresenter", "HandleOnClose");
    // The medal stands out 70 above the card and springs from 0.3 of its size to the full one. The
    // group places the two rows without changing their size. Before and Now are named again in the
    // popup's presenter.
    card.At({0.5f, 0.5f}, {}, {880, 760})
        .With("UIImage", Plate(ScreenLooks::card, 48, shadow))
        .Add(ScreenPart("Medal")
                 .At({0.5f, 1}, {0, 70}, {210, 210})
                 .With("UIImage", Plate(blue, 105, fmt::format("{},{}", shadow, Border("#FFE29AFF", 12))))
                 .With("TweenAnimation",
                       R"({"Kind":"Scale","IsFrom":true,"Vector":[0.3,0.3,1],"Duration":0.5,"Ease":"OutBack"})")
                 .Add(ScreenPart("Level").Fill().With("UIText", Words("1", white, 110, "MiddleCenter"))))
        .Add(Says("Title", "BuildingDetail.TeamRises", {text, 46}).At({0.5f, 1}, {0, -160}, {800, 60}))
        .Add(ScreenPart("Shop")
                 .At({0.5f, 1}, {0, -222}, {800, 44})
                 .With("UIText", FittingWords(muted, 32, "MiddleCenter")))
        .Add(ScreenPart("Levels")
                 .At({0.5f, 1}, {0, -296}, {rowWidth, 224})
                 .With("VerticalLayoutGroup",
                       R"({"ChildAlignment":"MiddleCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
                 .Add(MasteryRow("Before"))
                 .Add(MasteryRow("Now")))
        .Add(std::move(done));
    // The usual popup sound is off since the jingle plays as soon as the popup is enabled;
    // otherwise both would sound at once.
    return popup.Fill()
        .With("PopupConfigBehaviour", R"({"UseDefaultPopupSound":false})")
        .With(
            "UIMasteryLevelUpPopupPresenter",
            R"({"_buildingNameText":"Card/Shop","_currentLevelText":"Card/Medal/Level","_prevMasteryInfoRoot":"Card/Levels/Before",
"_prevMasteryInfoCellPresenter":"Card/Levels/Before","_currentMasteryInfoCellPresenter":"Card/Levels/Now"})")
        .With("SoundPlayOneShotBehaviour", R"({"_triggerType":"Enabled","_event":"event:/se/jingle/level_up"})")
        .Add(std::move(card));
}

void WriteShopMoves(ArtFolder& art) {
    // Each key starts with time and value: from half the size to 1.12 at 0.2, then back to 1 at
    // 0.35. The last key fits the length of the moves below, so they end at the normal size.
    const auto pop = [](std::string_view path) {
        return ScaleCurves(path, "RectTransform", "xy", "[0,0.5,0,0],[0.2,1.12,0,0],[0.35,1,0,0]");
    };
    // Paths of moves start at the part with the Animator: "Work" is a child of the cell, and the
    // empty path in the next set is the talent itself. Shown comes first and is also what each
    // move leads back to.
    AddMoves(art, "ShopStaffMoves", {{"Shown", 1, ""}, {"Place", 0.35, pop("Work"), "Shown"}});
    AddMoves(art, "ShopTalentMoves", {{"Shown", 1, ""}, {"Place", 0.35, pop(""), "Shown"}});
    AddMoves(art, "ShopStoreMoves", {{"Shown", 1, ""}, {"Receipt", 0.35, pop("Coin"), "Shown"}});
    // Calls the handler at 0.34, just inside the move's length of 0.35, when the level has almost
    // settled. An event later than the length would lie outside the move.
    AddMoves(art, "ShopTeamMoves",
             {{"Shown", 1, ""}, {"Rise", 0.35, pop("Level"), "Shown", 0.34, "HandleOnRefreshProductionContents"}});
    // Alpha starts and ends at 0, so the loop repeats without a jump.
    AddLoop(art, "ShopBreath", 1.6, Curve("", "CanvasGroup", "Alpha", "[0,0,0,0],[0.8,0.6,0,0],[1.6,0,0,0]"));
}

// Nothing uses this object by name; its construction is what hands over the function. The
// controllers named in the screens are written here too, and those names have to agree.
const RegisterScreens shops([](ScreenFolder& screens) {
    screens.Add("UIShopDetailPanel", ShopPanel());
    screens.Add("UIMasteryLevelUpPopup", LevelUpPopup());
    WriteShopMoves(screens.Art);
});

}

}
