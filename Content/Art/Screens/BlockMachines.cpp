/*
 * Builds the shop panel with its tabs and sideways list, the cell of that list, the popup of one
 * machine, and the popups with its blocks and their chances. Functions return trees of parts, and
 * the RegisterScreens object at the end files the finished ones in the screen folder under fixed
 * names. Lists ask for their cells by those names, while presenters reach into their own tree by
 * path, so a rename has to be made on both sides. Clicks on a machine's popup go to the presenter
 * at its root, however deep the button lies.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockMachineParts.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The machines that give boxes with special blocks, one of them in large, and what is in it.
namespace Nimb::Content {

using namespace BlockMachineParts;

namespace {

// The dot is the root of the screen and the word after the colon is the component on it. Buttons
// deep in the card use this same target, so it holds only for parts that end up in the machine's
// popup.
constexpr std::string_view machine = ".:UISpecialBlockGachaMachineDetailPopupPresenter";
// Shared by the cell and by the content of the list that scrolls it, so that both keep the same
// height.
constexpr Vector2 cellSize{560, 724};
// Crystals, block pieces, tickets and mileage.
constexpr int currencies = 1 << 1 | 1 << 3 | 1 << 9 | 1 << 13;

// The template that the tab group is given, hidden itself. Plate and text carry a colour component
// each, and the controller must list both, or one would keep its colour when the tab is chosen.
// The icon ends at 20 + 56 = 76, and the text runs from 88 to 276 of 300.
ScreenPart ShopTab() {
    ScreenPart tab("Tab");
    return tab.At({0, 0.5f}, {}, {300, barHeight})
        .Hidden()
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_text":"@/Text","_icon":"@/Icon","_new":"@/New",
"_greenDot":"@/Free")"))
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(paper, blue))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {20, 0}, {56, 56})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(Told("Text", {text, 30, "MiddleLeft"})
                 .At({0, 0.5f}, {88, 0}, {188, 52})
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

// ControlWidth and ControlHeight are off, so that the row leaves the tabs the size that ShopTab
// gives them.
ScreenPart ShopTabs() {
    return ScreenPart("Tabs")
        .At({0, 1}, {}, {924, barHeight})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleLeft","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", R"({"_tabTemplate":"@/Tab"})")
        .Add(ShopTab());
}

ScreenPart ShopPanel() {
    ScreenPart body("Body"), view("View"), list("Machines");
    view.Fill().Add(ScreenPart("Content").At({0, 0.5f}, {}, {10, cellSize.y}));
    // Fill takes the bar and a gap of 16 off the height and moves the list down by half of that,
    // so all of the room is won at the top and the lower edge stays. With a bar of 84, say, the
    // list would lose 100 and move by 50.
    list.Fill({0, barHeight + 16}, {0, -barHeight / 2 - 8})
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Vertical":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"UISpecialBlockGachaMachineCell","Padding":36}]})")
        .Add(std::move(view));
    // The purse stands 112 above the body with a height of 112, so its lower edge touches the top
    // of the body and it covers neither tabs nor list. The flags add up to 2 + 8 + 512 + 8192 =
    // 8714.
    body.Add(ShopTabs()).Add(std::move(list)).Add(Purse("MiddleRight", currencies).At({1, 1}, {0, 112}, {1000, 112}));
    // These paths count from the root of the panel, which holds the body under Content. They rely
    // on the names Body, Machines, Tabs and Purse given above.
    return Panel("UISpecialBlockGachaShopPanelPresenter",
                 R"({"_listView":"Content/Body/Machines","_tabButtonGroup":"Content/Body/Tabs",
"_topCurrencyList":"Content/Body/Purse"})",
                 "BlockMachine.Title", std::move(body))
        .With("SpecialBlockMachineBlockPanelInstaller", "{}")
        .With("UISpecialBlockGachaShopCloseBehaviour", "{}")
        .With("SceneObjectResolverRegisterBehaviour",
              R"({"Id":"BlockMachines","_resolverComponent":".:UISpecialBlockGachaShopPanelPresenter"})");
}

// What a draw costs, in the colours of the purse.
ScreenPart CellPrice() {
    // A set of states for this plate alone. The Switch list below has to name a node for each of
    // the three.
    constexpr States kinds{"Free", "Crystal", "BlockPiece"};
    // Node and state get the same name, so a new kind needs a state, a path in the Switch list and
    // a call of this with a sprite.
    const auto icon = [&](std::string_view kind, std::string_view sprite) {
        return kinds.Show(
            ScreenPart(std::string(kind)).At({0, 0.5f}, {24, 0}, {60, 60}).With("UIImage", Picture(sprite, white)),
            {kind});
    };
    // The icon takes 24 to 84. The text is 320 - 110 = 210 wide and moved right by 30, so it runs
    // from 85 to 295 and just clears the icon.
    return ScreenPart("Price")
        .At({0.5f, 0}, {0, 28}, {320, 88})
        .With("UIImage", Plate(orange, 44, unseen))
        .With("SimpleFSMController", kinds.Switch({"@/Free:SimpleFSMSetActive", "@/Crystal:SimpleFSMSetActive",
                                                   "@/BlockPiece:SimpleFSMSetActive"}))
        .Add(icon("Free", "Glyph_Gift"))
        .Add(icon("Crystal", "Icon_Currency_Crystal"))
        .Add(icon("BlockPiece", "Icon_Currency_BlockPiece"))
        .Add(Told("Text", {white, 44}).Fill({110, 16}, {30, 0}));
}

// SoldOut and Price are the two sides of one toggle and take turns at the foot of the cell.
// SoldOut starts hidden, so that the two do not overlap before the presenter has set the toggle.
// The discount lies across the upper right corner of the price: the price ends at 440 and is 116
// high, while the badge reaches from 336 to 468 and begins at 96.
ScreenPart MachineCell() {
    ScreenPart cell("");
    cell.At({0, 0.5f}, {}, cellSize)
        .With("UIImage", Plate(card, 48, shadow))
        .With("UIElementToggleGroupActive", R"({"_targetsA":["SoldOut"],"_targetsB":["Price"]})")
        .With("UISpecialBlockGachaMachineCellPresenter",
              R"({"_season":"Season","_timeLimit":"Window/TimeLimit","_gradeOnlyBadge":"Window/Grades",
"_backgroundImage":"Window/Machine","_titleText":"Name","_priceText":"Price/Text","_priceBadge":"Discount",
"_remainToggle":".","_priceStates":"Price","_newDot":"New"})")
        .Add(ScreenPart("Window")
                 .At({0.5f, 1}, {0, -20}, {520, 480})
                 .With("UIImage", Plate(white, 36, unseen))
                 .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#E5F5D6FF"})")
                 .Add(Image("Machine").Fill({24, 24}))
                 .Add(GradeOnlyBadge("Grades").At({0, 1}, {12, -12}, {110, 110}))
                 .Add(TimeLimit("TimeLimit").At({0.5f, 0}, {0, 14}, {260, 46})))
        .Add(Season("Season").At({0.5f, 1}, {0, -28}, {380, 80}))
        .Add(Told("Name", {text, 42}).At({0.5f, 0}, {0, 134}, {500, 64}))
        .Add(CellPrice())
        .Add(Says("SoldOut", "BlockMachine.SoldOut", {muted, 34}).At({0.5f, 0}, {0, 36}, {480, 72}).Hidden())
        .Add(DiscountBadge("Discount").At({1, 0}, {-92, 96}, {132, 46}))
        .Add(NewMark("New"));
    // The cell is the root of its own screen, so the dot means the cell itself and the whole of it
    // answers to the click.
    return std::move(CallsOnClick(cell, ".:UISpecialBlockGachaMachineCellPresenter", "HandleOnClick"));
}

// The sign is the end of a sprite name: Block becomes Glyph_Block. The operation has to be a
// handler of the popup's presenter, as the target is fixed.
ScreenPart InfoButton(const char* name, std::string_view sign, std::string_view key, std::string_view operation) {
    ScreenPart button(name);
    button.At({0, 0}, {}, {276, 104}).With("UIImage", Plate(inner, 34));
    return std::move(CallsOnClick(button, machine, operation))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {24, 0}, {46, 46})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), blue)))
        .Add(Says("Label", key, {text, 30, "MiddleLeft"}).At({0, 0.5f}, {84, 0}, {176, 60}));
}

// Three buttons of 276 and two gaps of 16 make 860, exactly the width of the row. A fourth one
// would need narrower buttons or another row.
ScreenPart InfoButtons() {
    return ScreenPart("More")
        .At({1, 0}, {-56, 296}, {860, 104})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":16,"ControlWidth":false,"ControlHeight":false})")
        .Add(InfoButton("Blocks", "Block", "BlockMachine.Contents", "HandleOnClickShowDetail"))
        .Add(InfoButton("Chances", "Rating", "BlockMachine.Chances", "HandleOnClickShowProbabilityTemp"))
        .Add(InfoButton("Mileage", "Shop", "BlockMachine.MileageShop", "HandleOnClickShowMileageShop"));
}

// The local paper hides the colour of that name, which therefore cannot be used in this function.
ScreenPart MachinePopup() {
    constexpr Vector2 size{1600, 880};
    ScreenPart paper = Card(size);
    // This toggle has one side only: when the price goes, nothing comes in its place. The window
    // runs from 32 to 656, and the column with description and buttons from 684 to 1544. The price
    // is 680 wide and set in by 146, which is 56 + (860 - 680) / 2, so it stands in the middle
    // below that column. Its height of 190 holds the button of 120, the gap of 12 and the pills of
    // 48.
    paper.With("UIElementToggleGroupActive", R"({"_targetsB":["@/Price"]})")
        .Add(ScreenPart("Window")
                 .At({0, 0.5f}, {32, 0}, {624, size.y - 64})
                 .With("UIImage", Plate(white, 36, unseen))
                 .With("GradientEffect", R"({"FirstColor":"#BFE2F7FF","SecondColor":"#E5F5D6FF"})")
                 .Add(ScreenPart("Machine").Fill({32, 32}).With("UIImage",
                                                                R"({"PreserveAspect":true,"RaycastTarget":false})"))
                 .Add(GradeOnlyBadge("Grades").At({0, 1}, {16, -16}, {130, 130}))
                 .Add(TimeLimit("TimeLimit").At({0.5f, 0}, {0, 20}, {280, 50})))
        .Add(Told("Title", {text, 60, "MiddleLeft"}).At({1, 1}, {-160, -60}, {756, 84}))
        .Add(Season("Season").At({1, 1}, {-160, -150}, {756, 72}))
        .Add(Lines("Description", {muted, 36, "UpperLeft"}).At({1, 1}, {-56, -170}, {860, 220}))
        .Add(InfoButtons())
        .Add(PriceInfo("Price", "Purse", DrawButton("Draw", "BlockMachine.Draw", machine, "HandleOnClickPickup5"))
                 .At({1, 0}, {-146, 56}, {680, 190}));
    // The purse is added to the root and not to the card, which is why PriceInfo was given the
    // plain path Purse. The card sits 40 below the middle to leave it room.
    return Popup("UISpecialBlockGachaMachineDetailPopupPresenter",
                 R"({"_priceInfo":"Card/Price","_season":"Card/Season","_timeLimit":"Card/Window/TimeLimit",
"_gradeOnlyBadge":"Card/Window/Grades","_backgroundImage":"Card/Window/Machine","_titleText":"Card/Title",
"_descriptionText":"Card/Description","_x5Button":"Card/Price/Draw","_mileageShopButton":"Card/More/Mileage",
"_remainToggle":"Card"})",
                 std::move(paper.At({0.5f, 0.5f}, {0, -40}, size)))
        .Add(Purse("MiddleCenter").At({0.5f, 1}, {0, -4}, {1200, 112}));
}

ScreenPart BlockListPopup() {
    // The size has to stay that of BlockCell, which is the template of these cells.
    constexpr ListParts::CategoryCells cells{{210, 258}, 5, 22};
    ScreenPart paper = Card({1280, 920}, "BlockMachine.Contents"), lists("Lists");
    ScreenPart category = ListParts::Category(
        "Category", "", cells, "UISpecialBlockMachineBlockUICategoryPresenter",
        R"("_gradeStates":"@","_gradeText":"@/Title","_cellTemplate":"UISpecialBlockMachineBlockCell")");
    // It has no settings, but it must be there because _gradeStates points at this node.
    category.With("SimpleFSMController", "{}");
    lists.Fill({80, 180}, {0, -60}).Add(ListParts::CategoryList()).Add(std::move(category));
    paper.Add(std::move(lists));
    return Popup("UISpecialBlockMachineBlockListPopupPresenter",
                 R"({"_categoryList":"Card/Lists/List","_categoryTemplate":"Card/Lists/Category"})", std::move(paper));
}

// Two presenters share the root: the category's one holds the general one as _blockCell and adds
// the mark for owned blocks. In Block/Block the first is the tile and the second the picture
// within it. The local is called part because a local called cell would hide the colour that the
// plate needs.
ScreenPart BlockCell() {
    ScreenPart part("");
    part.At({0, 1}, {}, {210, 258})
        .With("UIImage", Plate(cell, 28))
        .With("SimpleFSMController", "{}")
        .With(
            "UIBlockUnlockCellPresenter",
            R"({"_itemInfo":"Block","_simpleFSMController":".","_newDot":"New","_nameText":"Name","_gradeBadge":"Grade",
"_blockIcon":"Block/Block"})")
        .With("UISpecialBlockMachineBlockCategoryBlockCellPresenter", R"({"_blockCell":".","_ownedMark":"Owned"})")
        .Add(RewardTile("Block", 196).At({0.5f, 1}, {0, -6}, {196, 196}))
        .Add(GradeBadge({0, 1}, {8, -8}, 52))
        .Add(Told("Name", {text, 26}).At({0.5f, 0}, {0, 8}, {192, 42}))
        .Add(ScreenPart("Owned")
                 .At({1, 1}, {-8, -8}, {44, 44})
                 .With("UIImage", Plate(green, 22, unseen))
                 .Add(Glyph("Check", white, 18)))
        .Add(Dot("New", red));
    return std::move(
        CallsOnClick(part, ".:UISpecialBlockMachineBlockCategoryBlockCellPresenter", "HandleOnClickShowDetail"));
}

// Above a column of chances, beside their grade. The title of the card says all that there is to say.
ScreenPart ChancesHead(const char* name) { return ScreenPart(name).With("CanvasGroup", "{}"); }

// A grade, and the blocks of that grade below in two columns.
ScreenPart ChancesPopup() {
    constexpr float width = 1000;
    constexpr std::string_view fitting = R"({"VerticalFit":"PreferredSize"})";
    ScreenPart paper = Card({width + 120, 900}, "BlockMachine.Chances"), content("Content"), title("Title"),
               rows("Rows"), row("Row"), originals("Originals");
    // The content keeps its width of 1000 and takes its height from what is in it, so the 100 is
    // merely a start. Titles and rows keep their own heights, as ControlHeight is off.
    content.At({0.5f, 1}, {}, {width, 100})
        .With(
            "VerticalLayoutGroup",
            R"({"ChildAlignment":"UpperCenter","Spacing":8,"Padding":{"Bottom":24},"ControlWidth":false,"ControlHeight":false})")
        .With("ContentSizeFitter", fitting);
    // The headings begin beside it.
    title.At({0.5f, 1}, {}, {width, 16})
        .With("UISpecialBlockProbabilityCellTitlePresenter", R"({"_gradeBadge":"@/Grade"})")
        .Add(GradeBadge({0, 1}, {}, 60));
    // Must fit the grid's cell of 492: the name ends at 328 and the value begins at 492 - 28 - 120
    // = 344.
    row.With("UIImage", Plate(inner, 24))
        .With("UISpecialBlockProbabilityInfoPresenter", R"({"_nameText":"@/Name","_valueText":"@/Value"})")
        .Add(Told("Name", {text, 30, "MiddleLeft"}).At({0, 0.5f}, {28, 0}, {300, 48}))
        .Add(Told("Value", {text, 30, "MiddleRight"}).At({1, 0.5f}, {-28, 0}, {120, 48}));
    // Two columns of (1000 - 16) / 2 = 492 and the gap of 16 fill the width. The heads are added
    // first and so take the first line, one above each column. The fitter sets the height by the
    // number of lines: four of them need 4 * 56 + 3 * 8 = 248. The percent format does not go
    // through fmt::format, so its braces are single, unlike those of the cell size.
    rows.At({0.5f, 1}, {}, {width, 64})
        .With("GridLayoutGroup", fmt::format(R"({{"CellSize":[{},56],"Spacing":[16,8],"Constraint":"FixedColumnCount",
"ConstraintCount":2}})",
                                             (width - 16) / 2))
        .With("ContentSizeFitter", fitting)
        .With("UISpecialBlockProbabilityCellInfoPresenter",
              R"({"_rightMenuCanvasGroup":"@/Right","_format":"{0:0.##} %","_infoGo":"@/Row"})")
        .Add(ChancesHead("Left"))
        .Add(ChancesHead("Right"))
        .Add(std::move(row));
    // Title and rows are moved in here, so they must be complete by now. The popup finds them as
    // templates under Card/Originals, apart from the list that shows the chances.
    originals.At({0.5f, 1}, {}, {width, 10}).Add(std::move(title)).Add(std::move(rows));
    // The list is 1120 - 100 = 1020 wide, enough for the content of 1000. The shift of 56 turns
    // equal margins of 85 into 141 above, below the heading, and 29 at the foot.
    paper.Add(Scroll("List", std::move(content)).Fill({100, 170}, {0, -56})).Add(std::move(originals));
    return Popup("UISpecialBlockProbabilityInfoPopupPresenter",
                 R"({"_scrollView":"Card/List","_titleTemplate":"Card/Originals/Title",
"_infoTemplate":"Card/Originals/Rows"})",
                 std::move(paper));
}

// The two cells are asked for by these very names, in the ListView of ShopPanel and in the
// category of BlockListPopup.
const RegisterScreens blockMachines([](ScreenFolder& screens) {
    screens.Add("UISpecialBlockGachaShopPanel", ShopPanel());
    screens.Add("UISpecialBlockGachaMachineCell", MachineCell());
    screens.Add("UISpecialBlockGachaMachineDetailPopup", MachinePopup());
    screens.Add("UISpecialBlockMachineBlockListPopup", BlockListPopup());
    screens.Add("UISpecialBlockMachineBlockCell", BlockCell());
    screens.Add("UISpecialBlockProbabilityInfoPopup", ChancesPopup());
    // It is no more than a dot that fills its holder, so the holder decides where the dot is seen.
    screens.Add("UIHudBadge_Block", ScreenPart("")
                                        .Fill()
                                        .With("UISpecialBlockGachaShopMainNewDotPresenter", R"({"_newDot":"New"})")
                                        .Add(Dot("New", red)));
});

}

}
