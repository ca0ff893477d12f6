/*
 * Builds the panel in which the player looks through published blueprints, takes what they earned
 * and deletes them. The same blueprints can be seen in two lists, one with large cells in columns
 * and one with rows, and a controller shows one list at a time. Cells of both kinds go through
 * MakeOwn, which gives them the same presenters and the mark for deleting. Buttons call the
 * panel's presenter at the root, which also gets its texts and controllers by path. A part that is
 * renamed or moved therefore needs its paths changed too.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlueprintCards.h"
#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/CreatorLadderParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/StudioParts.h"

// The player's own blueprints, and what each has earned.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace BuildingCatalogParts;
using namespace StudioParts;
using BlueprintCards::cellGap, BlueprintCards::cellWidth, BlueprintCards::columnHeight;

namespace {

constexpr std::string_view panel = ".:UIPublishedBlueprintManagementPanelPresenter";
constexpr float rowWidth = 1780, rowHeight = 168;

// Pops up, and shrinks away when it is taken.
ScreenPart Reward(Vector2 size) {
    constexpr float lines = 96;
    // The two lines need 96: 40 for the text, 48 for the gains, and the 6 and 2 that are added to
    // their places. What is left is shared between above, between and below. At a height of 116
    // that is 20 / 3, or about 6.7; at 96 it is nothing, and a lower plate would make the lines
    // overlap.
    const float margin = (size.y - lines) / 3;
    // What was earned decides whether the plate is seen and whether credit stands beside the
    // experience. The experience is not switched by itself, so it shows whenever the plate does.
    constexpr States kinds{"None", "GradeUp", "SellReward", "Registration"};
    constexpr States movements{"Idle", "In", "Out"};
    ScreenPart plate("Plate"), gains("Gains"), reward("Reward");
    gains.At({0.5f, 0}, {0, margin + 2}, {size.x - 40, 48})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .Add(Fact("Exp", "Special", white, 110))
        .Add(kinds.Show(Fact("Credit", "Studio", white, 110), {"SellReward"}));
    // A second controller, apart from the one for the kind of reward, so that the plate can move
    // without its content changing. States 0, 1 and 2 are Idle, In and Out. Idle and In both have
    // full size, so the plate grows only when it comes from Out, where its scale is 0.
    plate.Fill()
        .With("UIImage", Plate(orange, 28, fmt::format("{},{}", unseen, shadow)))
        .With("SimpleFSMTransformLocalScale", movements.Looks(R"("Scale":[1,1])", {{"Out", R"("Scale":[0,0])"}}))
        .With("SimpleFSMController",
              R"({"_fsmListToControl":["@:SimpleFSMTransformLocalScale"],"_transitions":[{"State":0},
{"State":1,"Duration":0.25,"Ease":"OutBack"},{"State":2,"Duration":0.25,"Ease":"InBack"}]})")
        .Add(ScreenPart("Text")
                 .At({0.5f, 1}, {0, -margin - 6}, {size.x - 40, 40})
                 .With("UIText", FittingWords(white, 28, "MiddleCenter")))
        .Add(std::move(gains));
    return reward
        .With("SimpleFSMController",
              kinds.Switch({"@/Plate:SimpleFSMSetActive", "@/Plate/Gains/Credit:SimpleFSMSetActive"}))
        .Add(kinds.Show(std::move(plate), {"GradeUp", "SellReward", "Registration"}));
}

// How often it was sold, and how far it is to the next grade.
ScreenPart Sales(float width) {
    ScreenPart sales("Sales"), gauge("Gauge");
    // The count beside it takes 140 of the 150 left over, which keeps 10 between them. In a row,
    // where the width is 420, the gauge gets 270.
    gauge.At({1, 0.5f}, {}, {width - 150, 34})
        .With("UIImage", Plate("#D5DEE4FF", 17, unseen))
        .Add(ScreenPart("Fill").Fill().With("SlicedFilledImage",
                                            R"({"Color":"#2F80C9FF","CornerRadius":17,"RaycastTarget":false})"))
        .Add(
            ScreenPart("Next").At({1, 0.5f}, {-14, 0}, {90, 30}).With("UIText", FittingWords(calm, 24, "MiddleRight")));
    return sales.With("SimpleFSMController", TwoStates({"@/Gauge:SimpleFSMSetActive"}))
        .Add(Fact("Count", "Shop", blue, 140).At({0, 0.5f}, {}, {140, 48}))
        .Add(SeenIn(std::move(gauge), "10"));
}

// Shared by the mark and by the controller that MakeOwn puts on the cell. By default there is no
// mark, NotSelected shows the empty ring, and Selected fills it.
constexpr States cellStates{"Default", "NotSelected", "Selected"};

// Offers to choose it while blueprints are being deleted.
ScreenPart Choice() {
    ScreenPart sign = Glyph("Check", white, 20);
    return ScreenPart("Choice")
        .At({0, 1}, {24, -24}, {72, 72})
        .With("UIImage", Plate("#1F3140A0", 36, fmt::format("{},{}", unseen, Border(white, 5))))
        .Add(cellStates.Show(ScreenPart("Chosen")
                                 .Fill()
                                 .With("UIImage", Plate(red, 36, fmt::format("{},{}", unseen, Border(white, 5))))
                                 .Add(std::move(sign)),
                             {"Selected"}));
}

// Expects a cell that already has its Window, Name, Stars, Likes, Sales and Reward, because the
// presenters look for them by these names. The mark and the sign for new ones are added here,
// after the rest, so that they lie on top. All three presenters sit on the cell itself: the first
// points to the other two, and the one for rewards to the one for sales.
ScreenPart MakeOwn(ScreenPart cell) {
    return std::move(
        CallsOnClick(cell, "@:UIPublishedBlueprintCellPresenter", "HandleOnSelect")
            .With("SimpleFSMController",
                  cellStates.Switch({"@/Choice:SimpleFSMSetActive", "@/Choice/Chosen:SimpleFSMSetActive"}))
            .With("UIPublishedBlueprintCellPresenter",
                  R"({"_previewImage":"@/Window/Building","_attractionNameText":"@/Name","_blueprintGrade":"@/Stars",
"_loadingImage":"@/Window/Loading","_likeCountText":"@/Likes/Text","_newDot":"@/New","_modeFSMController":"@",
"_rewardPresenter":"@","_purchasePresenter":"@"})")
            .With("UIPublishedBlueprintCellPurchasePresenter",
                  R"({"_purchasedFSMController":"@/Sales","_purchasedCountText":"@/Sales/Count/Text",
"_purchasedNextGradeText":"@/Sales/Gauge/Next","_sellingGauge":"@/Sales/Gauge/Fill"})")
            .With("UIPublishedBlueprintCellRewardPresenter",
                  R"({"_rewardTypeFSMController":"@/Reward","_rewardStateFSMController":"@/Reward/Plate",
"_rewardBubbleText":"@/Reward/Plate/Text","_rewardCreatorExp":"@/Reward/Plate/Gains/Exp/Text",
"_rewardSellCreatorCredit":"@/Reward/Plate/Gains/Credit/Text","_purchasePresenter":"@"})")
            .Add(cellStates.Show(Choice(), {"NotSelected", "Selected"}))
            .Add(NewMark("New")));
}

ScreenPart OwnCell(const char* name, Vector2 size) {
    ScreenPart cell(name);
    // In a small cell it stands before the counts, so that the building is seen.
    const bool isSmall = size.y < columnHeight;
    // In a small cell the plate keeps 14 to the sides and to the bottom, and covers the counts
    // while it is there. In a large one it is at most 400 wide and stands at 204. The window ends
    // 204 / 2 + 88 = 190 above the bottom, so the plate lies on the picture, 14 above its lower
    // edge.
    const Vector2 reward = isSmall ? Vector2{size.x - 28, 116} : Vector2{std::min(size.x - 60, 400.0f), 96};
    cell.At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate(card, 28, shadow))
        .Add(Window("Window", 20).Fill({28, 204}, {0, 88}))
        .Add(ScreenPart("Name")
                 .Share({0, 0}, {1, 0}, {-40, 52}, {0, 160})
                 .With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(BlueprintGrade("Stars", 30).At({0, 0}, {20, 94}, {150, 30}))
        .Add(Fact("Likes", "Like", red, 130).At({1, 0}, {-10, 84}, {130, 48}))
        .Add(Sales(size.x - 40).At({0, 0}, {20, 20}, {size.x - 40, 52}))
        .Add(Reward(reward).At({0.5f, 0}, {0, isSmall ? 14.0f : 204.0f}, reward));
    return MakeOwn(std::move(cell));
}

ScreenPart Column(const char* name, float width, std::initializer_list<const char*> cells) {
    // Two cells share the column with one gap between them, so together they are as high as a
    // single one.
    const float height = cells.size() > 1 ? (columnHeight - cellGap) / 2 : columnHeight;
    ScreenPart column(name);
    std::string presenters;
    // The first cell hangs from the top at 1, the second stands on the bottom at 0. A third would
    // get -1 and lie outside the column, so two is the limit. Within this function the name hides
    // the margin called edge that the lists use.
    float edge = 1;
    for (const char* cell : cells) {
        presenters += fmt::format(R"({}"@/{}")", presenters.empty() ? "" : ",", cell);
        column.Add(OwnCell(cell, {width, height}).At({0.5f, edge--}, {}, {width, height}));
    }
    return column.At({0, 0.5f}, {}, {width, columnHeight})
        .Hidden()
        .With("UIPublishedBlueprintDoubleCellPresenter", fmt::format(R"({{"_presenters":[{}]}})", presenters));
}

// The direction is the one that is switched off, not the one in which the list moves: "Vertical"
// makes a list that scrolls sideways. The content has to be called Content, as the scrolling, the
// list and its presenter all look for it at View/Content. The templates are parts inside it, which
// start hidden.
ScreenPart MakeList(const char* name, ScreenPart content, std::string_view direction, std::string_view templates,
                    bool areCellsAsLargeAsBuildings) {
    ScreenPart view("View"), list(name);
    view.Fill().Add(std::move(content.With("MovingDetectBehaviour", "{}")));
    list.With("TouchArea", "{}")
        .With("ScrollRect", fmt::format(R"({{"Content":"@/View/Content","Viewport":"@/View","{}":false}})", direction))
        .With("ListView", fmt::format(R"({{"DistanceForNew":400,"ItemTemplates":[{}]}})", templates))
        .With("UIPublishedBlueprintListPresenter",
              fmt::format(R"({{"_listView":"@","_endMovingDetectBehaviour":"@/View/Content",
"_shownIndexPresenter":"@","_useHalf":{}}})",
                          areCellsAsLargeAsBuildings))
        .Add(std::move(view));
    return std::move(TellPosition(list));
}

ScreenPart DetailList() {
    ScreenPart content("Content");
    content.At({0, 0.5f}, {}, {10, columnHeight})
        .Add(Column("Normal", cellWidth, {"Cell"}))
        .Add(Column("Half", cellWidth, {"Upper", "Lower"}))
        .Add(Column("Double", 2 * cellWidth + cellGap, {"Cell"}));
    // Takes all of the 1080 but columnHeight off the height, so the view is just as high as its
    // columns, and sits 60 below the middle. The double column spans two normal ones and the gap
    // between them.
    return MakeList("Detail", std::move(content), "Vertical",
                    fmt::format(R"({{"Original":"@/View/Content/Normal","Padding":{0}}},
{{"Original":"@/View/Content/Half","Padding":{0}}},{{"Original":"@/View/Content/Double","Padding":{0}}})",
                                cellGap),
                    true)
        .Fill({2 * edge, 1080 - columnHeight}, {0, -60});
}

ScreenPart Row() {
    ScreenPart cell("Cell"), row("Row");
    // The fields follow one another without touching: the window ends at 214, the name runs from
    // 240 to 760, the sales from 800 to 1220, and the reward begins at 1780 - 40 - 400 = 1340. So
    // the reward hides no counts here, unlike in a small cell.
    cell.Fill()
        .With("UIImage", Plate(card, 28, shadow))
        .Add(Window("Window", 20).At({0, 0.5f}, {14, 0}, {200, 140}))
        .Add(ScreenPart("Name").At({0, 1}, {240, -22}, {520, 60}).With("UIText", FittingWords(text, 38, "MiddleLeft")))
        .Add(BlueprintGrade("Stars", 32).At({0, 0}, {240, 28}, {160, 32}))
        .Add(Fact("Likes", "Like", red, 140).At({0, 0}, {440, 20}, {140, 48}))
        .Add(Sales(420).At({0, 0.5f}, {800, 0}, {420, 52}))
        .Add(Reward({400, 100}).At({1, 0.5f}, {-40, 0}, {400, 100}));
    // A row holds one cell but uses the presenter of the columns, with a list of one.
    return row.At({0.5f, 1}, {}, {rowWidth, rowHeight})
        .Hidden()
        .With("UIPublishedBlueprintDoubleCellPresenter", R"({"_presenters":["@/Cell"]})")
        .Add(MakeOwn(std::move(cell)));
}

ScreenPart ListedList() {
    ScreenPart content("Content");
    content.At({0.5f, 1}, {}, {rowWidth, 10}).Add(Row());
    return MakeList("Listed", std::move(content), "Horizontal", R"({"Original":"@/View/Content/Row","Padding":16})",
                    false)
        .Fill({2 * edge, 172}, {0, -86});
}

ScreenPart SmallButton(const char* name, const char* sign, std::string_view color, float position) {
    return ScreenPart(name)
        .At({1, 1}, {position, -44}, {barHeight, barHeight})
        .With("UIImage", Plate(paper, 32, shadow))
        .Add(Glyph(sign, color, 32));
}

// The number is that of the list a tap leads to, and the digits say in which list the button is
// seen. The two buttons thus take turns in one place: the first list shows the one that sends 1,
// the second the one that sends 0.
ScreenPart ListChoice(const char* name, const char* sign, int other, float position, std::string_view states) {
    return SeenIn(SmallButton(name, sign, blue, position)
                      .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{{"target":"{}",
"operation":"HandleOnChangedList","argument":{}}}]}}}})",
                                                  panel, other)),
                  states);
}

// Its sign says what a tap does now.
ScreenPart DeleteMode(float position) {
    constexpr States modes{"Default", "Delete", "Disabled"};
    ScreenPart button("DeleteMode");
    button.At({1, 1}, {position, -44}, {barHeight, barHeight})
        .With("UIImage", Plate(paper, 32, shadow))
        .With("SimpleFSMController", modes.Switch({"@/Delete:SimpleFSMSetActive", "@/Done:SimpleFSMSetActive",
                                                   "@/Nothing:SimpleFSMSetActive"}));
    // The signs are all that changes with the mode. The button itself calls the panel in each of
    // them, also when it is disabled.
    const auto sign = [&](const char* name, const char* glyph, std::string_view color, std::string_view mode) {
        return modes.Show(ScreenPart(name).Fill().Add(Glyph(glyph, color, 32)), {mode});
    };
    return std::move(CallsOnClick(button, panel, "HandleOnClickDeleteModeButton")
                         .Add(sign("Delete", "Trash", red, "Default"))
                         .Add(sign("Done", "Close", blue, "Delete"))
                         .Add(sign("Nothing", "Trash", locked, "Disabled")));
}

ScreenPart ReceiveAll(float position) {
    constexpr States gains{"Nothing", "Exp", "ExpAndCredit"};
    ScreenPart button("Receive");
    button.At({1, 1}, {position, -44}, {496, barHeight})
        .With("UIImage", Plate(orange, barHeight / 2, shadow))
        .With("SimpleFSMController", gains.Switch({"@/Nothing:SimpleFSMSetActive", "@/Exp:SimpleFSMSetActive",
                                                   "@/Credit:SimpleFSMSetActive"}));
    // The grey plate comes first and covers the orange one, while the label stays readable above
    // it. Experience keeps its place when there is no credit: it ends 164 from the right, and
    // credit takes the last 12 + 146 = 158.
    return std::move(
        CallsOnClick(button, panel, "HandleOnClickReceiveAllButton")
            .Add(gains.Show(ScreenPart("Nothing").Fill().With("UIImage", Plate(locked, barHeight / 2, unseen)),
                            {"Nothing"}))
            .Add(Says("Label", "PublishedBlueprint.ReceiveAll", {white, 30, "MiddleLeft"})
                     .At({0, 0.5f}, {34, 0}, {150, 50}))
            .Add(gains.Show(Fact("Exp", "Special", white, 146).At({1, 0.5f}, {-164, 0}, {146, 48}),
                            {"Exp", "ExpAndCredit"}))
            .Add(
                gains.Show(Fact("Credit", "Studio", white, 146).At({1, 0.5f}, {-12, 0}, {146, 48}), {"ExpAndCredit"})));
}

ScreenPart Delete() {
    ScreenPart button("Delete");
    button.At({0.5f, 0}, {0, 40}, {460, 108}).Hidden().With("UIImage", Plate(red, 36, shadow));
    // The words end at 40 + 250 = 290 and lean to the right, the number begins at 306 and leans to
    // the left, so they read as one line however long the number is.
    return std::move(
        CallsOnClick(button, panel, "HandleOnClickDeleteButton")
            .Add(Says("Label", "PublishedBlueprint.DeletePublishedBlueprintButtonMessage", {white, 40, "MiddleRight"})
                     .At({0, 0.5f}, {40, 0}, {250, 60}))
            .Add(ScreenPart("Count")
                     .At({0, 0.5f}, {306, 0}, {110, 60})
                     .With("UIText", FittingWords(white, 40, "MiddleLeft"))));
}

ScreenPart Nothing() {
    ScreenPart build("Build"), cover("Empty");
    build.At({0.5f, 0}, {0, 44}, {460, 104}).With("UIImage", Plate(orange, 36, shadow));
    CallsOnClick(build, panel, "HandleOnClickOpenEmptyAttractionCatalog")
        .Add(Says("Label", "PublishedBlueprint.NewAttraction", {white, 38}).Fill({40, 24}));
    return cover.At({0.5f, 0.5f}, {0, -40}, {900, 330})
        .Hidden()
        .With("UIImage", Plate(card, 44, shadow))
        .Add(Says("Text", "PublishedBlueprint.NoBlueprints", {text, 38}).At({0.5f, 1}, {0, -50}, {780, 90}))
        .Add(std::move(build));
}

// The player's grade, and how many blueprints he has.
ScreenPart Standing() {
    // The text is not among the things its presenter gets: the panel writes the number of
    // blueprints there. The dot on the icon is seen in the second state.
    ScreenPart standing("Standing"), icon = CreatorLadderParts::GradeIcon("Grade");
    icon.At({0, 0.5f}, {14, 0}, {84, 84}).Add(SeenIn(Dot("Next", red), "01"));
    return standing.At({0, 1}, {156, -32}, {460, 104})
        .With("UIImage", Plate(paper, 52, shadow))
        .With("SimpleFSMController", TwoStates({"@/Grade/Next:SimpleFSMSetActive"}))
        .With("UICreatorStandingPresenter", R"({"_creatorGradeIcon":"@/Grade","_creatorUpgradeStateFSMController":"@",
"_creatorExpSimpleGaugeBehaviour":"@/Gauge"})")
        .Add(std::move(TakesGains(icon, "CreatorExp")))
        .Add(ScreenPart("Text").At({0, 1}, {116, -8}, {310, 42}).With("UIText", FittingWords(text, 32, "MiddleLeft")))
        .Add(CreatorLadderParts::ExpGauge("Gauge").At({0, 0}, {112, 12}, {318, 38}));
}

// Warns when there is little room for more.
ScreenPart Room() {
    // The controller and the presenter sit on the outer part, since the sign is switched off while
    // there is room enough. A tap on the sign goes to the presenter by its path from the root. The
    // dot begins at 600 and overlaps the plate of the standing, which ends at 616, so it has to be
    // added after that.
    ScreenPart dot("Room");
    dot.At({0, 1}, {600, -30}, {56, 56})
        .With("SimpleFSMController", dotStates.Switch({"@/Sign:SimpleFSMSetActive"}))
        .With("UIBlueprintTotalCountDotPresenter", R"({"_fsmController":"@","_tooltipTarget":"@"})");
    ScreenPart sign("Sign");
    sign.Fill().With("UIImage", Plate(red, 28, Border(white, 4))).Add(Glyph("Archive", white, 20));
    CallsOnClick(sign, "Content/Room:UIBlueprintTotalCountDotPresenter", "HandleOnClick");
    return dot.Add(dotStates.Show(std::move(sign), {"AlmostFull", "Full"}));
}

ScreenPart ManagementPanel() {
    ScreenPart content("Content"), lists("Lists");
    // One controller switches the lists and the two buttons that lead from one to the other. The
    // lists are its own children, the buttons hang beside it and need paths from the root.
    lists.Fill()
        .With("SimpleFSMController",
              TwoStates({"@/Detail:SimpleFSMSetActive", "@/Listed:SimpleFSMSetActive",
                         "Content/ToListed:SimpleFSMSetActive", "Content/ToDetail:SimpleFSMSetActive"}))
        .Add(SeenIn(DetailList(), "10"))
        .Add(SeenIn(ListedList(), "01"));
    // The lists go in first so that all else lies above them. The places in the bar are counted
    // from the right edge: the button for receiving ends at -286 and, being 496 wide, begins at
    // -782, 16 after the place given to the sort order.
    content.Add(std::move(lists))
        .Add(Nothing())
        .Add(Standing())
        .Add(Room())
        .Add(DeleteMode(-1150))
        .Add(ListChoice("ToListed", "Menu", 1, -1054, "10"))
        .Add(ListChoice("ToDetail", "Apps", 0, -1054, "01"))
        .Add(SortOrder({-798, -44}))
        .Add(ReceiveAll(-286))
        .Add(Amount("CreatorCredit", "Studio", blue, {-edge - 12, -55}))
        .Add(Delete());
    // The credit is missing from the presenter's paths because a pipe writes it straight into the
    // text of the amount.
    return ConnectPipes(
        MeadowPanel("UIPublishedBlueprintManagementPanelPresenter",
                    R"({"_listFSMController":"Content/Lists","_detailListPresenter":"Content/Lists/Detail",
"_listedListPresenter":"Content/Lists/Listed","_deleteModeButtonFSMController":"Content/DeleteMode","_deleteButton":"Content/Delete",
"_deleteCountText":"Content/Delete/Count","_emptyListCover":"Content/Empty","_blueprintAmountText":"Content/Standing/Text",
"_creatorStanding":"Content/Standing",
"_sortDropDown":"Content/Sort","_totalCountDotPresenter":"Content/Room","_rewardTypeFSMController":"Content/Receive",
"_receiveAllCreatorExpAmount":"Content/Receive/Exp/Text","_receiveAllCreditAmount":"Content/Receive/Credit/Text"})",
                    std::move(content)),
        {Pipe("CreatorCreditPlugDef", "",
              R"({"type":"SetCurrencyTextWithTweenActionDef","Text":"Content/CreatorCredit/Amount"})")});
}

const RegisterScreens publishedBlueprints([](ScreenFolder& screens) {
    screens.Add("UIPublishedBlueprintManagementPanel", ManagementPanel());
});

}

}
