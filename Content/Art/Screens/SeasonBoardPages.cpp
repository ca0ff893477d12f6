/*
 * Builds the cells and pages that fill the season board, and the moves of the cells. Grid cells
 * differ in their picture and in a second presenter for it; the row cell has neither. Both kinds
 * put the same named parts into a content, which MemberCell wraps in a card and connects to the
 * common presenter. The state of a cell picks its paper and its action together, by way of one
 * controller on its root. Pages refer to their cells by address, so those names have to match the
 * ones under which the cells are added.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/SeasonBoardParts.h"
#include "Content/Art/Tools/Movements.h"

// What the board asks for. A cell turns when its points are taken, and shows what comes next.
namespace Nimb::Content {

using namespace SeasonBoardParts;

namespace {

// Five cells and four gaps of 19 take 1656 of the 1672 that BoardPopup gives to the pages. A row
// has the 1640 that are left after the margin of 32 in its list.
constexpr Vector2 cellSize{316, 454}, rowSize{1640, 132};
constexpr std::string_view member = "UIAchievementBoardMemberBaseCellPresenter";

// MemberCell looks for Points/Text and Points/PointIcon, so these names are fixed. The icon ends
// at 52 and the text begins at 54 of the 148.
ScreenPart PointsToWin() {
    return ScreenPart("Points")
        .At({0, 1}, {12, -12}, {148, 50})
        .With("UIImage", Plate("#FFE7B8FF", 25, unseen))
        .Add(PointIcon(44).At({0, 0.5f}, {8, 0}, {44, 44}))
        .Add(Told("Text", {"#8A5A10FF", 28}).At({1, 0.5f}, {-12, 0}, {82, 42}));
}

// For what begins anew each day, or each week.
ScreenPart ResetSign() {
    // "None" has no sign, so both are hidden in state 0. Daily is shown in "010" and Weekly in
    // "001".
    constexpr States resets{"None", "StaticDaily", "StaticWeekly"};
    const auto sign = [&](const char* name, std::string_view color, std::string_view reset) {
        return resets.Show(
            ScreenPart(name).Fill().With("UIImage", Plate(color, 24, unseen)).Add(Glyph("Time", white, 16)), {reset});
    };
    return ScreenPart("Reset")
        .At({1, 1}, {-14, -13}, {48, 48})
        .With("SimpleFSMController", resets.Switch({"@/Daily:SimpleFSMSetActive", "@/Weekly:SimpleFSMSetActive"}))
        .Add(sign("Daily", orange, "StaticDaily"))
        .Add(sign("Weekly", blue, "StaticWeekly"));
}

// The presenter passes a number, so the order counts: 0, 1 and 2. Action, Paper and MemberCell
// share this constant and thereby agree on it.
constexpr States memberStates{"InProgress", "Receivable", "Received"};

// Leads there, takes the points, or tells that they are taken.
ScreenPart Action(std::string_view path, Vector2 size) {
    // An empty path stands for the root of the layout, where MemberCell puts the presenter.
    const std::string presenter = fmt::format("{}:{}", path.empty() ? "." : path, member);
    ScreenPart action("Action"), go("Go"), way("Way"), done("Done");
    way.Fill().With("UIImage", Plate(card, 30)).Add(Says("Label", "Quest.Go", {blue, 34}).Fill({40, 16}));
    // Go and Way are two parts because two controllers decide. Go is there while the cell is in
    // progress, and Way within it is there in the first state of the move controller. The label
    // with its click is thus seen when both agree. With a single part, one switch would undo the
    // other.
    go.Fill()
        .With("SimpleFSMController", TwoStates({"@/Way:SimpleFSMSetActive"}))
        .Add(SeenIn(std::move(CallsOnClick(way, presenter, "HandleOnClickMove")), "10"));
    done.Fill().Add(ScreenPart("Disc")
                        .At({0.5f, 0.5f}, {}, {76, 76})
                        .With("UIImage", Plate(green, 38, unseen))
                        .Add(Glyph("Check", white, 28)));
    return action.At({0.5f, 0}, {0, 16}, size)
        .Add(memberStates.Show(std::move(go), {"InProgress"}))
        .Add(memberStates.Show(MainButton("Take", "Mail.Take", green, presenter, "HandleOnClickReceive", size),
                               {"Receivable"}))
        .Add(memberStates.Show(std::move(done), {"Received"}));
}

// White and framed while its points wait.
ScreenPart Paper(ScreenPart content) {
    // Three plates lie on one another, and one of them is shown in each state. The content is
    // added last, so that no plate covers it. As the radius is a constant, the lambda can use it
    // without a capture.
    constexpr float radius = 28;
    const auto plate = [](const char* name, std::string_view color, std::string_view state) {
        return memberStates.Show(ScreenPart(name).Fill().With("UIImage", Plate(color, radius, unseen)), {state});
    };
    ScreenPart paper("Card");
    return paper.Fill()
        .Add(plate("Open", "#E8F4F9FF", "InProgress"))
        .Add(memberStates.Show(
            ScreenPart("Due").Fill().With(
                "UIImage", Plate(white, radius, fmt::format("{},{},{}", unseen, shadow, Border(green, 7)))),
            {"Receivable"}))
        .Add(plate("Over", "#E3E9EDFF", "Received"))
        .Add(std::move(content.Fill()));
}

// Each part has its place in the content.
ScreenPart MemberCell(Vector2 size, ScreenPart content) {
    // The paths are those of the parts that Paper, Action and the content name, so the content has
    // to bring Action, Reset, Description, Count, Points and Gauge, as GridCell and RowCell do.
    // The moves scale Card and leave the root alone, so the place of the cell in its page and its
    // touch area keep their size.
    return ScreenPart("")
        .At({0, 1}, {}, size)
        .With("TouchArea", "{}")
        .With("Animator", R"({"Controller":"BoardCellMoves"})")
        .With("SimpleFSMController",
              memberStates.Switch({"Card/Open:SimpleFSMSetActive", "Card/Due:SimpleFSMSetActive",
                                   "Card/Over:SimpleFSMSetActive", "Card/Content/Action/Go:SimpleFSMSetActive",
                                   "Card/Content/Action/Take:SimpleFSMSetActive",
                                   "Card/Content/Action/Done:SimpleFSMSetActive"}))
        .With(member, R"({"_mainFSMController":".","_moveFSMController":"Card/Content/Action/Go",
"_resetTypeFSMController":"Card/Content/Reset","_descText":"Card/Content/Description",
"_progressText":"Card/Content/Count","_pointRewardText":"Card/Content/Points/Text","_progressBar":"Card/Content/Gauge/Fill",
"_pointIcon":"Card/Content/Points/PointIcon","_swapAnimator":"."})")
        .Add(Paper(std::move(content)));
}

ScreenPart GridCell(ScreenPart picture) {
    // From the top of the cell the picture takes 40 to 230, the description 242 to 288 and the
    // count 294 to 340. The action begins at 342, as it is 96 high and stands 16 above the lower
    // edge of 454. Gauge and count have their middle at 317.
    ScreenPart content("Content");
    content.Add(std::move(picture.At({0.5f, 1}, {0, -40}, {270, 190})))
        .Add(PointsToWin())
        .Add(ResetSign())
        .Add(Told("Description", {text, 30}).At({0.5f, 1}, {0, -242}, {284, 46}))
        .Add(Gauge("Gauge", {178, 18}, green).At({0, 1}, {20, -308}, {178, 18}))
        .Add(Told("Count", {calm, 28, "MiddleRight"}).At({1, 1}, {-20, -294}, {90, 46}))
        .Add(Action("", {284, 96}));
    return MemberCell(cellSize, std::move(content));
}

// The click goes to the component on the root of the cell, so the caller has to put that component
// on the cell it returns.
ScreenPart& TellsMore(ScreenPart& picture, std::string_view component) {
    return CallsOnClick(picture.With("TouchArea", "{}"), fmt::format(".:{}", component), "HandleOnClick");
}

ScreenPart BlockCell() {
    constexpr std::string_view component = "UIAchievementBoardMemberBlockCellPresenter";
    ScreenPart picture("Picture"), lock("Lock");
    // Shown in state 0 of the controller on the picture, which the presenter knows as
    // _unlockedFSMController, and gone in state 1.
    lock.At({1, 0}, {-30, 8}, {48, 48}).With("UIImage", Plate(calm, 24, unseen)).Add(Glyph("Lock", white, 20));
    TellsMore(picture, component)
        .With("UIContentsLoaderItemInfo", R"({"_blockIcon":"@/Block","ShowTooltipOnLongPress":false})")
        .With("SimpleFSMController", TwoStates({"@/Lock:SimpleFSMSetActive"}))
        .Add(MeshView("Block", "UIContentsLoaderBlockMesh", "{}", 0.36f, -0.5f).Fill())
        .Add(SeenIn(std::move(lock), "10"));
    return GridCell(std::move(picture))
        .With(component, R"({"_itemInfo":"Card/Content/Picture","_unlockedFSMController":"Card/Content/Picture"})");
}

ScreenPart CostumeCell() {
    constexpr std::string_view component = "UIAchievementBoardMemberCostumeCellPresenter";
    ScreenPart picture("Picture");
    // The costume loses 30 in height and moves up by half of that, so its upper edge stays where
    // it was and the name gets the room below.
    TellsMore(picture, component)
        .Add(
            MeshView("Costume", "UIContentsLoaderCostume", R"({"_isRotate":true})", 0.5f, -0.9f).Fill({0, 30}, {0, 15}))
        .Add(Told("Name", {calm, 26}).At({0.5f, 0}, {0, -6}, {270, 38}));
    return GridCell(std::move(picture))
        .With(component, R"({"_costume":"Card/Content/Picture/Costume","_nameText":"Card/Content/Picture/Name"})");
}

ScreenPart PipoCell() {
    constexpr std::string_view component = "UIAchievementBoardMemberPipoCellPresenter";
    ScreenPart picture("Picture");
    // The presenter is given the picture and not the image. The pipe on the picture passes what it
    // receives on to the Portrait child, which loads it.
    TellsMore(picture, component)
        .With("PipelineDefComponent",
              Pipes({Pipe("PipoPortraitPlugDef", "",
                          R"({"type":"SetRawImageAsyncActionDef","ImageAsync":"@/Portrait"})")}))
        .Add(ScreenPart("Portrait")
                 .At({0.5f, 0.5f}, {}, {180, 180})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIElementRawImageAsync", R"({"_image":"@"})"));
    return GridCell(std::move(picture)).With(component, R"({"_portrait":"Card/Content/Picture"})");
}

ScreenPart RowCell() {
    // The second call of At replaces the place that a part got for the grid. From left to right
    // the points take 24 to 172, the sign 196 to 244, the description 268 to 868, the gauge 890 to
    // 1210, the count 1230 to 1330 and the action 1358 to 1622 of the 1640.
    ScreenPart content("Content");
    content.Add(PointsToWin().At({0, 0.5f}, {24, 0}, {148, 50}))
        .Add(ResetSign().At({0, 0.5f}, {196, 0}, {48, 48}))
        .Add(Told("Description", {text, 34, "MiddleLeft"}).At({0, 0.5f}, {268, 0}, {600, 56}))
        .Add(Gauge("Gauge", {320, 20}, green).At({1, 0.5f}, {-430, 0}, {320, 20}))
        .Add(Told("Count", {calm, 30, "MiddleLeft"}).At({1, 0.5f}, {-310, 0}, {100, 48}))
        .Add(Action("", {264, 96}).At({1, 0.5f}, {-18, 0}, {264, 96}));
    return MemberCell(rowSize, std::move(content));
}

ScreenPart GridPage(std::string_view component, std::string_view cell) {
    return Grid("", cell, 5, {19, 19}).Fill().With(component, R"({"_view":"."})");
}

void WritePages(ScreenFolder& screens) {
    // In NextMission the card narrows to 0.02 of its width at 0.18, half of its time, and the
    // marker comes at that moment, so the content can change while the card is too thin to read.
    // In CompleteMission the marker comes at 0.12, when the card is smallest at 0.92; it then
    // swells to 1.05 and settles at 1. Both go back to Still, which holds the scale at 1.
    AddMoves(screens.Art, "BoardCellMoves",
             {{"Still", 1, Scale("Card", "[0,1,0,0]")},
              {"NextMission", 0.36,
               ScaleCurves("Card", "Transform", "x", "[0,1,0,0],[0.18,0.02,0,0],[0.36,1,0,0]") +
                   ScaleCurves("Card", "Transform", "yz", "[0,1,0,0]"),
               "Still", 0.18, "HandleOnMarker"},
              {"CompleteMission", 0.4, Scale("Card", "[0,1,0,0],[0.12,0.92,0,0],[0.26,1.05,0,0],[0.4,1,0,0]"), "Still",
               0.12, "HandleOnMarker"}});
    screens.Add("UIAchievementBoardBlockCell", BlockCell());
    screens.Add("UIAchievementBoardCostumeCell", CostumeCell());
    screens.Add("UIAchievementBoardPipoCell", PipoCell());
    screens.Add("UIAchievementBoardRowCell", RowCell());
    screens.Add("UIAchievementBoardPage_Blocks",
                GridPage("UIAchievementBoardBlockGroupPresenter", "UIAchievementBoardBlockCell"));
    screens.Add("UIAchievementBoardPage_Clothes",
                GridPage("UIAchievementBoardCostumeGroupPresenter", "UIAchievementBoardCostumeCell"));
    screens.Add("UIAchievementBoardPage_Pipos",
                GridPage("UIAchievementBoardPipoGroupPresenter", "UIAchievementBoardPipoCell"));
    // The list is 20 lower than its place and moved down by 10, which leaves the whole 20 free at
    // the top.
    screens.Add("UIAchievementBoardPage_Neighbors",
                List("", "UIAchievementBoardRowCell", 14)
                    .Fill({32, 20}, {0, -10})
                    .With("UIAchievementBoardEventGroupPresenter", R"({"_view":"."})"));
}

const RegisterScreens seasonBoardPages(&WritePages);

}

}
