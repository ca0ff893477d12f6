/*
 * Builds the views that open from a shop's staff: the board with the team's levels, the inventory
 * to choose from, and cards with the details of a single pipo. Only the inventory's cell is
 * registered as a template; the rest is returned to callers, who place it in their own. Callers
 * pass in the path at which a part will stand, because click targets and state controllers are
 * addressed from the template's root, while fields that start with @ are found from the part
 * itself. A path that doesn't match the real place leaves those targets pointing elsewhere.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/PipoParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/ShopStaff.h"

// What opens when players look closer at the staff.
namespace Nimb::Content {

using namespace ShopStaff;

namespace {

// Detail places its parts by plain numbers that add up to this height. From the top, the window
// ends at 288, the name at 344, the perk at 378 and the points at 430; the talent then takes 440
// to 570 and the buttons 588 to 680.
constexpr Vector2 detailSize{348, 700};
constexpr float detailGap = 20, rowHeight = 104;

// Below the staff, over whatever the card shows there.
ScreenPart Drawer(std::string_view name) {
    // Fill takes the sum of both margins and then a shift. Cutting top from the height and moving
    // down by half of it puts the whole gap above and none below: with a top of 400 in a height of
    // 1000, the drawer covers 400 to 1000.
    constexpr float top = belowStaff + 12;
    return ScreenPart(std::string(name)).Fill({0, top}, {0, -top / 2}).With("UIImage", Plate(card, 44));
}

// The operation is passed in because the two owners name theirs differently: HandleOnClose for the
// board, Close for the inventory.
ScreenPart CloseSign(std::string_view target, std::string_view operation) {
    ScreenPart close("CloseList");
    close.At({1, 1}, {-side, -8}, {72, 72}).With("UIImage", Plate(inner, 36)).Add(Glyph("Close", text, 28));
    return CallsOnClick(close, target, operation);
}

// The hidden Row is the pattern the list copies, found by its path under View and Content. The
// margins of 88 + side, shifted down by (88 - side) / 2, come out as 88 above for the title and
// side below.
ScreenPart LevelList() {
    return ScrollView("Levels", "ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Row","Padding":12}]})",
                      ScreenPart("Content").At({0, 1}, {}, {rowWidth, 10}).Add(MasteryRow("Row").Hidden()))
        .Fill({side * 2, 88 + side}, {0, -(88 - side) / 2});
}

// Cells come from the registered template, so its name here and in RegisterScreens have to stay
// the same. The grid starts 88 down and reaches the drawer's bottom, with 24 of padding after the
// last cell. Four cells of 180 with gaps of 24 and 8 on the left need 800 in width.
ScreenPart PipoGrid() {
    return ScrollView("Pipos", "GridView", R"({"ItemTemplates":[{"Original":"UIShopPipoInventoryCell"}],"FixedCount":4,
"Padding":{"Top":10,"Left":8,"Bottom":24},"ItemPadding":[24,16]})",
                      ScreenPart("Content").At({0, 1}, {}, {rowWidth, 10}))
        .Fill({side * 2, 88}, {0, -44});
}

// Idle and Placed are empty on purpose of showing nothing: they exist because each state needs a
// child of its name, and only Working has a sign. The path is just State, since the cell is the
// root of its template.
ScreenPart InventoryCell() {
    ScreenPart state("State"), cell("");
    state.At({1, 1}, {0, -2}, {52, 52})
        .Add(ScreenPart("Idle"))
        .Add(ScreenPart("Working")
                 .Fill()
                 .With("UIImage", Plate(green, 26, Border(white, 4)))
                 .Add(Glyph("Check", white, 18)))
        .Add(ScreenPart("Placed"));
    MakeStates(state, "State", {"Idle", "Working", "Placed"});
    return cell.At({0, 1}, {}, {180, 250})
        .With("UIShopPipoInventoryCellPresenter", R"({"_pipoCell":"Pipo","_stateFSMController":"State"})")
        .Add(PipoParts::Cell("Pipo"))
        .Add(std::move(state));
}

// The path is that of the parent, to which the name of this part is added. More and Less lie in
// the same spot, one for each state, while Points is not among the states and so is left out of
// the switching.
ScreenPart Change(std::string_view path) {
    ScreenPart more("More"), less("Less"), change("Change");
    more.At({0, 0.5f}, {}, {34, 34}).With("UIImage", Picture("Glyph_Rise", green));
    less.At({0, 0.5f}, {}, {34, 34}).With("UIImage", Picture("Glyph_Fall", red));
    change.At({1, 0.5f}, {-16, 0}, {96, 40})
        .Add(std::move(more))
        .Add(std::move(less))
        .Add(ScreenPart("Points").At({1, 0.5f}, {}, {56, 40}).With("UIText", Words("", text, 28, "MiddleRight")));
    return std::move(MakeStates(change, fmt::format("{}/Change", path), {"More", "Less"}));
}

// The name serves three times: for the part, for the state in Buttons and for the text key, so
// Hire reads BuildingDetail.Hire. The path is that of the whole detail card, as its presenter
// takes the click.
ScreenPart Action(const char* name, std::string_view color, std::string_view path, std::string_view operation) {
    ScreenPart button(name);
    button.Fill()
        .With("UIImage", Plate(color, 30, shadow))
        .Add(Says("Label", fmt::format("BuildingDetail.{}", name), {white, 32}).Fill());
    return CallsOnClick(button, fmt::format("{}:UIShopPipoDetailPresenter", path), operation);
}

// All three children fill the same area, and the state picks the one to be seen. None is only a
// text and can't be clicked.
ScreenPart Buttons(std::string_view path) {
    ScreenPart buttons("Buttons");
    buttons.At({0.5f, 0}, {0, 20}, {detailSize.x - 40, 92})
        .Add(Says("None", "BuildingDetail.AtWork", {muted, 30}).Fill())
        .Add(Action("Hire", orange, path, "HandleOnClickPlaceInShopButton"))
        .Add(Action("Dismiss", red, path, "HandleOnClickRemoveFromShopButton"));
    return std::move(MakeStates(buttons, fmt::format("{}/Buttons", path), {"None", "Hire", "Dismiss"}));
}

// Its two states change nothing but the colour of its own plate. The presenter of the detail card
// switches them through _talentFSMController, and the icon and texts are filled by the presenter
// on this part.
ScreenPart Talent() {
    return ScreenPart("Talent")
        .At({0.5f, 0}, {0, 130}, {detailSize.x - 40, 130})
        .With("UIImage", Plate(inner, 24, unseen))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, "#E3EFF9FF"))
        .With("UISimplePipoTalentPresenter", R"({"_icon":"@/Icon","_titleText":"@/Title","_descText":"@/Text"})")
        .Add(ScreenPart("Icon")
                 .At({0, 1}, {12, -12}, {44, 44})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("UIElementImageAsync", R"({"_image":"@"})")
                 .With("UIPerkTalentIcon",
                       R"({"_iconImage":"@","_showTooltipOnClick":false,"_emptyTalentIcon":"Icon_Pipo"})"))
        .Add(ScreenPart("Title").At({0, 1}, {66, -12}, {232, 44}).With("UIText", FittingWords(text, 26, "MiddleLeft")))
        .Add(
            ScreenPart("Text")
                .At({0.5f, 0}, {0, 8}, {284, 62})
                .With(
                    "UIText",
                    fmt::format(
                        R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":22,"Alignment":"UpperLeft","Horizontal":"Wrap","Vertical":"Truncate"}}}})",
                        muted)));
}

ScreenPart Window() {
    return ScreenPart("Window")
        .At({0.5f, 1}, {0, -20}, {detailSize.x - 40, 268})
        .With("UIImage", Plate(white, 28, unseen))
        .With("GradientEffect", R"({"FirstColor":"#9FD4F2FF","SecondColor":"#E3F5DCFF"})")
        .Add(ScreenPart("Pipo")
                 .At({0.5f, 0}, {}, {308, 268})
                 .With("RawImage", "{}")
                 .With("PipoPreviewImage", "{}")
                 .With("UIPipoInteractionPresenter", "{}")
                 .With("UIPipoFullImageRenderPresenter", "{}"));
}

// Takes its own full path and hands it on, so that for a detail at Details/Left the controller in
// Change is addressed as Details/Left/Points/Change. The dots have to be found as Levels below
// this part, where Detail looks for them.
ScreenPart Points(std::string_view path) {
    return ScreenPart("Points")
        .At({0.5f, 1}, {0, -382}, {detailSize.x - 40, 48})
        .Add(PipoParts::LevelDots({0, 0.5f}, {}))
        .Add(ScreenPart("Star").At({0, 0.5f}, {132, 0}, {34, 34}).With("UIImage", Picture("Glyph_Rating", orange)))
        .Add(ScreenPart("Number").At({0, 0.5f}, {172, 0}, {50, 40}).With("UIText", Words("", text, 30, "MiddleLeft")))
        .Add(Change(path));
}

// The path has to end in the name, as Details sees to. The click of the close button needs the
// full path, while the presenter's fields use @ and would work anywhere. Name and Perk are not
// among those fields, because the pipeline sets their texts.
ScreenPart Detail(std::string_view name, std::string_view path) {
    ScreenPart close("Close"), detail{std::string(name)};
    close.At({1, 1}, {14, 14}, {68, 68}).With("UIImage", Plate(white, 34, shadow)).Add(Glyph("Close", calm, 26));
    CallsOnClick(close, fmt::format("{}:UIShopPipoDetailPresenter", path), "HandleOnClickCloseButton");
    // The card stands in a horizontal layout, which reads its size from the preferred one given
    // here.
    return detail
        .With("LayoutElement",
              fmt::format(R"({{"PreferredWidth":{},"PreferredHeight":{}}})", detailSize.x, detailSize.y))
        .With("UIImage", Plate(card, 40, shadow))
        .With("PipelineDefComponent",
              Pipes({Pipe("PerkPipoFullNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("PerkNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Perk"})")}))
        .With("UIShopPipoDetailPresenter",
              fmt::format(R"({{"_pipoSkeletonImage":"@/Window/Pipo","_pipelineDefComponent":"@",
"_buttonTypeFSMController":"@/Buttons","_talentFSMController":"@/Talent","_masteryPointText":"@/Points/Number",
"_pipoLevel":{},"_deltaMasteryPointRoot":"@/Points/Change","_deltaMasteryPointTypeFSMController":"@/Points/Change",
"_deltaMasteryPointText":"@/Points/Change/Points","_pipoTalentInfoPresenter":"@/Talent"}})",
                          PipoParts::LevelDotsOf("@/Points/Levels")))
        .Add(Window())
        .Add(
            ScreenPart("Name").At({0.5f, 1}, {0, -298}, {308, 46}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(ScreenPart("Perk")
                 .At({0.5f, 1}, {0, -344}, {308, 34})
                 .With("UIText", FittingWords(muted, 24, "MiddleLeft")))
        .Add(Points(fmt::format("{}/Points", path)))
        .Add(Talent())
        .Add(Buttons(path))
        .Add(std::move(close));
}

// The cell has no name of its own; this one is what PipoGrid asks for.
const RegisterScreens shopPipos([](ScreenFolder& screens) { screens.Add("UIShopPipoInventoryCell", InventoryCell()); });

}

namespace ShopStaff {

// Marks a row by switching three colours together: the plate turns from inner to blue, and both
// texts from text to white to stay readable on it. The level's badge is not listed and remains
// blue on white. Each part listed in the controller needs a SimpleFSMGraphicColor of its own.
ScreenPart MasteryRow(std::string_view name) {
    const auto reads = [](const char* part, float size, Vector2 corner, Vector2 place, Vector2 area,
                          const char* alignment) {
        return ScreenPart(part)
            .At(corner, place, area)
            .With("UIText", FittingWords(text, size, alignment))
            .With("SimpleFSMGraphicColor", TwoColors(text, white));
    };
    ScreenPart row{std::string(name)};
    return row.At({0, 1}, {}, {rowWidth, rowHeight})
        .With("UIImage", Plate(inner, 30, unseen))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Points:SimpleFSMGraphicColor",
                                                "@/PerDay:SimpleFSMGraphicColor"}))
        .With("UIShopMasteryInfoCellPresenter", R"({"_simpleFSMController":"@","_levelText":"@/Level/Text",
"_masteryPointText":"@/Points","_produceBlockPieceAmountPer24HourText":"@/PerDay"})")
        .Add(ScreenPart("Level")
                 .At({0, 0.5f}, {18, 0}, {68, 68})
                 .With("UIImage", Plate(white, 34, unseen))
                 .Add(ScreenPart("Text").Fill().With("UIText", Words("1", blue, 34, "MiddleCenter"))))
        .Add(ScreenPart("Star").At({0, 0.5f}, {112, 0}, {36, 36}).With("UIImage", Picture("Glyph_Rating", orange)))
        .Add(reads("Points", 32, {0, 0.5f}, {158, 0}, {120, 44}, "MiddleLeft"))
        .Add(reads("PerDay", 32, {1, 0.5f}, {-28, 0}, {400, 44}, "MiddleRight"));
}

// The path has to end in Board, the fixed name of this part. The detail path is that of a part
// made by Details with a pipo named Pipo, since the presenter looks for that child. The board
// starts hidden.
ScreenPart Board(std::string_view path, std::string_view detail) {
    const std::string self = fmt::format("{}:UIShopStaffBoardPresenter", path);
    ScreenPart staff("Staff"), levels = Drawer("Drawer"), board("Board");
    staff.At({0.5f, 1}, {0, -staffTop}, {rowWidth, staffHeight}).Add(Slots(fmt::format("{}/Staff/Slots", path)));
    // From the right, the sign to close takes 72, the points start after a gap of 20, and the star
    // stands 8 to their left.
    levels.Add(Says("Title", "BuildingDetail.TeamLevel", {text, 34, "MiddleLeft"}).At({0, 1}, {side, -18}, {300, 52}))
        .Add(ScreenPart("Star")
                 .At({1, 1}, {-side - 204, -24}, {36, 36})
                 .With("UIImage", Picture("Glyph_Rating", orange)))
        .Add(ScreenPart("Points")
                 .At({1, 1}, {-side - 92, -18}, {104, 48})
                 .With("UIText", Words("0", text, 34, "MiddleLeft")))
        .Add(CloseSign(self, "HandleOnClose"))
        .Add(LevelList());
    return board.Fill()
        .Hidden()
        .With("UIShopStaffBoardPresenter",
              fmt::format(R"({{"_teamMasteryPointText":"@/Drawer/Points","_pipoListPresenter":"@/Staff/Slots",
"_masterInfoListView":"@/Drawer/Levels","_pipoDetailRoot":"{0}","_pipoDetail":"{0}/Pipo"}})",
                          detail))
        .Add(std::move(staff))
        .Add(std::move(levels));
}

// Works like Board, with a path that ends in Inventory, but expects two cards: the part at the
// details path has to be made with pipos named Left and Right. It starts hidden as well.
ScreenPart Inventory(std::string_view path, std::string_view details) {
    const std::string self = fmt::format("{}:UIShopPipoInventoryPresenter", path);
    ScreenPart drawer = Drawer("Drawer"), trade("Trade"), inventory("Inventory");
    trade.At({0, 1}, {side, -14}, {60, 60})
        .With("UIImage", Plate(white, 30, unseen))
        .With("UIPerkCategoryIcon", R"({"_backgroundImage":"@","_iconImage":"@/Sign"})")
        .Add(ScreenPart("Sign").Fill({24, 24}).With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"));
    drawer.Add(std::move(trade))
        .Add(ScreenPart("Count")
                 .At({0, 1}, {side + 76, -18}, {400, 52})
                 .With("UIText", Words("", text, 34, "MiddleLeft")))
        .Add(CloseSign(self, "Close"))
        .Add(PipoGrid());
    return inventory.Fill()
        .Hidden()
        .With("UIShopPipoInventoryPresenter",
              fmt::format(R"({{"_gridView":"@/Drawer/Pipos","_totalCountText":"@/Drawer/Count",
"_targetCategoryIcon":"@/Drawer/Trade","_pipoDetailPopupRoot":"{0}","_leftPipoDetail":"{0}/Left",
"_rightPipoDetail":"{0}/Right"}})",
                          details))
        .Add(std::move(drawer))
        .Add(ScreenPart("Staff").At({0.5f, 1}, {0, -staffTop}, {rowWidth, staffHeight}));
}

// Puts one card for each name side by side, centred as a group: two of them take 2 * 348 + 20 =
// 716. Each card gets the path joined with its name, so the names must differ and match what Board
// or Inventory looks for. An empty list gives an empty hidden part.
ScreenPart Details(std::string_view name, std::string_view path, std::initializer_list<std::string_view> pipos) {
    ScreenPart details{std::string(name)};
    details.Fill().Hidden().With("HorizontalLayoutGroup",
                                 fmt::format(R"({{"ChildAlignment":"MiddleCenter","Spacing":{}}})", detailGap));
    for (const std::string_view pipo : pipos) details.Add(Detail(pipo, fmt::format("{}/{}", path, pipo)));
    return details;
}

}

}
