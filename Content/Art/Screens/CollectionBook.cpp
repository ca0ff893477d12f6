/*
 * Builds the panel with the three collection books, the list of all blocks that lies over it, the
 * cells that fill the grids, and the toast that announces the Pipos' book. Tabs and books share
 * one order and are switched by the panel's presenter. The list of all blocks is a hidden part
 * called Inventory, with a state for browsing and one for searching. Cells are screens of their
 * own, which the grids ask for by name, so in a cell the paths start at the cell, while those in
 * the panel start at the panel.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BlockPalette.h"
#include "Content/Art/Screens/CollectionParts.h"
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// The books of blocks, Pipos and badges, and the list of all blocks.
namespace Nimb::Content {

using namespace CollectionParts;

namespace {

// The presenter that BookPanel names for the root. The buttons for opening and closing the list of
// all blocks call it.
constexpr std::string_view panel = ".:UICollectionBookPanelPresenter";
// Four sets of 442 take 1768 of this width and leave 88 for the three gaps. Eight badges of 209
// take 1672 and leave 184 for seven. Another width needs other cells.
constexpr float gridWidth = 1856;
constexpr Vector2 groupSize{442, 268};

// Below the bar, as wide as all screens are at least.
ScreenPart& PlaceBody(ScreenPart& part) {
    // The part is 152 + edge lower than its parent and shifted down by half of 152 - edge.
    // Together that leaves exactly 152 above, for the bar, and edge below.
    return part.Share({0.5f, 0}, {0.5f, 1}, {gridWidth, -152 - edge}, {0, -(152 - edge) / 2});
}

ScreenPart BookTab(const char* name, std::string_view sign, std::string_view key, float position) {
    // Tabs places them 280 apart, so 20 remain between two.
    constexpr float width = 260;
    // The name also ends the Id under which the tab is registered, and UnlockToast looks for
    // "CollectionTabPipos". When the state changes, plate, words and icon change colour together,
    // from dark on paper to white on blue.
    return ScreenPart(name)
        .At({0, 0.5f}, {position, 0}, {width, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton", TabFields(R"("_text":"@/Text","_icon":"@/Icon","_new":"@/New",
"_greenDot":"@/Free")"))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Icon:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(paper, blue))
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"CollectionTab{}"}})", name))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {26, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), calm))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(Says("Text", key, {text, 32, "MiddleLeft"})
                 .At({0, 0.5f}, {84, 0}, {width - 110, 52})
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

ScreenPart Tabs() {
    // The order of this list is that of the states in BookPanel, and of the places 0, 280 and 560.
    // A new book has to go into all three.
    return ScreenPart("Tabs")
        .At({0, 1}, {156, -44}, {840, barHeight})
        .With("UIElementTabButtonGroup", R"({"_tabs":["@/Blocks","@/Pipos","@/Badges"]})")
        .Add(BookTab("Blocks", "Block", "Collections.Blocks", 0))
        .Add(BookTab("Pipos", "Pipo", "Collections.Pipos", 280))
        .Add(BookTab("Badges", "Achievement", "Collections.Badges", 560));
}

// How many sets are full, in the right corner.
ScreenPart Count(float width = 170) {
    // It is a child of the book but stands above it: the body begins 152 below the top, and 108
    // upwards from there is 44, level with the tabs.
    return ScreenPart("Count")
        .At({1, 1}, {0, 108}, {width, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {24, 0}, {40, 40}).With("UIImage", Picture("Glyph_Check", green)))
        .Add(ScreenPart("Text")
                 .At({1, 0.5f}, {-20, 0}, {width - 78, 48})
                 .With("UIText", FittingWords(text, 30, "MiddleCenter")));
}

ScreenPart BlockBook() {
    // The button for all blocks takes the right corner, 300 wide, so the count moves 324 to the
    // left, which leaves 24 between them.
    ScreenPart book("Blocks"), all = SignedPlate("All", "Apps", "Collections.AllBlocks", 300);
    all.At({1, 1}, {0, 108}, {300, barHeight});
    CallsOnClick(all, panel, "HandleOnClickBlockInventory");
    return PlaceBody(book)
        .With("UICollectingBookPanel", R"({"_loopGridView":"@/Grid","_groupCountText":"@/Count/Text"})")
        .With("SceneObjectResolverRegisterBehaviour",
              R"({"Id":"CollectingBook","_resolverComponent":"@:UICollectingBookPanel"})")
        .Add(Grid("Grid", "UICollectingBookGroupCell", 4, {gap, gap}).Fill())
        .Add(Count().At({1, 1}, {-324, 108}, {170, barHeight}))
        .Add(std::move(all));
}

ScreenPart PipoBook() {
    // PlaceBody takes and returns a reference, so the book needs a name here. A temporary couldn't
    // be passed.
    ScreenPart book("Pipos");
    return PlaceBody(book)
        .With("UIPipoCollectionBookPanelPresenter", R"({"_gridView":"@/Grid","_groupCountText":"@/Count/Text"})")
        .Add(Grid("Grid", "UIPipoCollectionBookCell", 4, {gap, gap}).Fill())
        .Add(Count());
}

ScreenPart BadgeBook() {
    ScreenPart book("Badges");
    // What it shows is no longer new when it goes.
    return PlaceBody(book)
        .Hidden()
        .With("UIBadgeCollectionBookPanelPresenter", R"({"_gridView":"@/Grid","_myBadgeCountText":"@/Count/Text"})")
        .Add(Grid("Grid", "UIBadgeCollectionBookCell", 8, {gap, gap}).Fill())
        .Add(Count(260));
}

// Grey until the player has it.
ScreenPart BadgeCell() {
    // Colors gives its first argument to the states that the list doesn't mention. The plate of a
    // badge not owned thus stays in the colour of the card, and the icon is white for Shine and
    // Common, invisible for Empty and a translucent grey for NotOwned.
    constexpr States states{"Empty", "Shine", "Common", "NotOwned"};
    ScreenPart badge("");
    badge.At({0, 1}, {}, {209, 209})
        .With("UIImage", Plate(card, 36))
        .With("SimpleFSMController", states.Switch({".:SimpleFSMGraphicColor", "Icon:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor",
              states.Colors(card, {{"Empty", "#FFFFFF70"}, {"Shine", "#FFE7B8FF"}, {"Common", "#DDEFF8FF"}}))
        .With("UIBadgeCollectionBookCellPresenter", R"({"_simpleFSMController":".","_icon":"Icon","_newDotGO":"New"})")
        .Add(Image("Icon").Fill({48, 48}).With(
            "SimpleFSMGraphicColor", states.Colors(white, {{"Empty", "#FFFFFF00"}, {"NotOwned", "#9DB0BC90"}})))
        .Add(NewMark("New"));
    return std::move(CallsOnClick(badge, ".:UIBadgeCollectionBookCellPresenter", "HandleOnClick"));
}

// They are as wide as the screen allows.
ScreenPart Rows() { return ListParts::BlockRows("UIBlockCollectionCell", {186, 186}, 1620); }

ScreenPart Browse() {
    // The palette needs its path from the root of the panel. AllBlocks nests Browse in just this
    // way, and the path must follow if that changes.
    const std::string browsing = "Inventory/Safe/Card/Browse";
    ScreenPart tabs("Tabs"), rows = Rows(), browse("Browse"), palette = BlockPalette(browsing + "/Palette");
    tabs.At({0, 1}, {20, -20}, {164, 800})
        .With("UIImage", Plate(inner, 32))
        .With("VerticalLayoutGroup", R"({"ChildAlignment":"UpperCenter","Spacing":6,"Padding":{"Top":8},
"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", R"({"_tabTemplate":"@/Tab"})")
        .Add(ListParts::CategoryTab({148, 92}));
    // The list gives up 236 of the width and moves 92 to the right, which leaves 118 + 92 = 210 on
    // the left and 26 on the right. The tabs end at 184, so there are 26 on that side too. The
    // palette's -128 keeps clear of the round button, which is 104 wide.
    return browse.Fill()
        .With("UIBlockCollectionInventoryPanelPresenter",
              R"({"_scrollView":"@/List","_categoryTabButtonGroup":"@/Tabs","_colorPalettePresenter":"@/Palette"})")
        .Add(std::move(tabs))
        .Add(std::move(rows.Fill({236, 32}, {92, 0})))
        .Add(std::move(
            palette.At({1, 1}, {-128, 132}, blockPaletteSize).Hidden().With("UIImage", Plate(card, 44, shadow))));
}

// Browsing and searching take turns.
std::string Shows(int state) {
    // The number is the place in the list that AllBlocks gives to MakeStates: 0 for Browse, 1 for
    // Search. Swapping the names there would make both buttons and the back key lead to the wrong
    // side.
    return fmt::format(
        R"({{"calls":[{{"target":"Inventory/Safe/Card:SimpleFSMController","operation":"SetStateWithoutTransition","argument":{}}}]}})",
        state);
}

ScreenPart BlockSearch() {
    // The field calls methods of the search presenter by name, so it needs the full path to the
    // part on which Search puts that presenter.
    constexpr std::string_view search = "Inventory/Safe/Card/Search:UIBlockCollectionSearchPanelPresenter";
    return SearchField("Field", "Collections.SearchHint",
                       {search, "RefreshScrollViewItems", {}, "HandleOnClickClearText"})
        .At({1, 1}, {-128, 120}, {560, barHeight});
}

ScreenPart RoundButton(const char* name, std::string_view sign, int state) {
    // Browse and Search each have one in the same spot, above the right corner of the card, so the
    // player goes back and forth without moving the finger. A corner radius of half the size makes
    // it round.
    return ScreenPart(name)
        .At({1, 1}, {0, 132}, {104, 104})
        .With("UIImage", Plate(card, 52, shadow))
        .With("Button", fmt::format(R"({{"TargetGraphic":"@","OnClick":{}}})", Shows(state)))
        .Add(Glyph(sign, blue, 46));
}

ScreenPart Search() {
    // The back key has an action here that returns to browsing, while the one on Inventory closes
    // the whole list. There are no tabs, so the rows are inset evenly, by 28 on the left and
    // right.
    ScreenPart rows = Rows(), search("Search");
    return search.Fill()
        .Hidden()
        .With("UIBlockCollectionSearchPanelPresenter", R"({"_scrollView":"@/List","_inputField":"@/Field"})")
        .With("BackKeyTriggerBehaviour", fmt::format(R"({{"_actions":{}}})", Shows(0)))
        .Add(std::move(rows.Fill({56, 32})))
        .Add(BlockSearch())
        .Add(RoundButton("BrowseButton", "Close", 0));
}

ScreenPart AllBlocks() {
    // Within this function "paper" is the card part and hides the colour of that name, so the
    // plates take their colour from "card".
    ScreenPart leave("Back"), paper("Card"), title = SignedPlate("Title", "Collection", "Collections.AllBlocks", 380);
    leave.At({0, 1}, {edge, -edge}, {104, 104}).With("UIImage", Plate(card, 32, shadow)).Add(Glyph("Back", blue, 44));
    // Leaves edge at the sides and below and 152 above, the same reckoning as in PlaceBody.
    paper.Fill({edge * 2, 152 + edge}, {0, -(152 - edge) / 2})
        .With("UIImage", Plate(card, 44, shadow))
        .Add(Browse().Add(RoundButton("SearchButton", "Search", 1)))
        .Add(Search());
    // Shows relies on this order.
    MakeStates(paper, "Inventory/Safe/Card", {"Browse", "Search"});
    ScreenPart safe("Safe"), inventory("Inventory");
    safe.Fill()
        .With("SafeArea", safeArea)
        .Add(std::move(title.At({0, 1}, {156, -44}, {380, barHeight})))
        .Add(std::move(CallsOnClick(leave, panel, "HandleOnClickCloseInventory")))
        .Add(std::move(paper));
    // The background belongs to Inventory and not to Safe, so that it also covers the margins that
    // the safe area cuts off. It starts hidden, and the presenter receives it as
    // _blockCollectionInventory.
    return inventory.Fill()
        .Hidden()
        .With("UIImage", Plate(white, 0))
        .With("GradientEffect", R"({"FirstColor":"#BBDFF5FF","SecondColor":"#E3F1F9FF"})")
        .With("BackKeyTriggerBehaviour", Triggers(panel, "HandleOnClickCloseInventory"))
        .Add(std::move(safe));
}

// A block of the list, by the name that the search knows.
ScreenPart BlockCell() {
    ScreenPart part("");
    // The size is the one that Rows asks for. The picture of the block loses 44 in height and
    // moves up by 14, which leaves 8 above it and 36 below, where the name stands.
    part.At({0, 1}, {}, {186, 186})
        .With("UIImage", Plate(cell, 26))
        .With("UIBlockCollectionInventoryCell",
              R"({"_meshRenderer":"Block","_codeName":"Name","_isHaveIcon":"Have",
"_blockGradeBadge":"Grade","_alignCenter":true})")
        .Add(ScreenPart("Block")
                 .Fill({20, 44}, {0, 14})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.3,0.3,0.3],"Position":[0,-0.5,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}"))
        .Add(GradeBadge({0, 1}, {8, -8}, 44))
        .Add(ScreenPart("Name").At({0.5f, 0}, {0, 6}, {170, 32}).With("UIText", FittingWords(calm, 22, "MiddleCenter")))
        .Add(ScreenPart("Have")
                 .At({1, 1}, {-8, -8}, {40, 40})
                 .With("UIImage", Plate(green, 20, unseen))
                 .Add(Glyph("Check", white, 16)));
    return std::move(CallsOnClick(part, ".:UIBlockCollectionInventoryCell", "HandleOnClick"));
}

// What the two kinds of sets have in common: a picture, a name, and how many there are.
ScreenPart SetCell(std::string_view component, std::string_view operation) {
    // The click goes to the named component on the cell's root, but it isn't added here. The
    // caller has to add one of exactly that name, as BlockSetCell and PipoSetCell do.
    ScreenPart set("");
    // The window ends at 220 and the words begin at 442 - 20 - 188 = 234. The name may wrap and
    // shrinks from 34 to 20 to fit its box.
    set.At({0, 1}, {}, groupSize)
        .With("UIImage", Plate(card, 36, shadow))
        .Add(ScreenPart("Window")
                 .At({0, 0.5f}, {20, 0}, {200, 228})
                 .With("UIImage", Plate("#DDEFF8FF", 26, unseen))
                 .Add(Image("Picture").Fill({10, 10})))
        .Add(ScreenPart("Name")
                 .At({1, 1}, {-20, -26}, {188, 92})
                 .With("UIText",
                       fmt::format(
                           R"({{"Color":"{}","RaycastTarget":false,"Style":{{"IsBold":true,"Alignment":"MiddleLeft",
"BestFit":true,"BestFitMinSize":20,"BestFitMaxSize":34,"Horizontal":"Wrap"}}}})",
                           text)))
        .Add(ScreenPart("Count").At({1, 0}, {-20, 62}, {188, 46}).With("UIText", FittingWords(calm, 32, "MiddleLeft")))
        .Add(NewMark("New"))
        .Add(Dot("Free", green));
    return std::move(CallsOnClick(set, fmt::format(".:{}", component), operation));
}

// At the end of the gauge.
ScreenPart Signs(std::initializer_list<std::string_view> names) {
    // The path given to MakeStates is simply "Signs", so the result must be a direct child of the
    // cell's root.
    ScreenPart signs("Signs");
    signs.At({1, 0}, {-20, 60}, {48, 48});
    for (const std::string_view name : names) {
        // The braces matter: with round brackets the line would declare a function that takes a
        // string.
        ScreenPart sign{std::string(name)};
        sign.Fill();
        // Other names, such as Begun and Nothing, give an empty part, a state in which no sign is
        // shown.
        if (name == "Received") sign.With("UIImage", Plate(green, 24, unseen)).Add(Glyph("Check", white, 20));
        if (name == "Full") sign.With("UIImage", Plate(orange, 24, unseen)).Add(Glyph("Gift", white, 20));
        signs.Add(std::move(sign));
    }
    return std::move(MakeStates(signs, "Signs", names));
}

ScreenPart BlockSetCell() {
    ScreenPart gauge = Gauge("Gauge", {188, 20});
    // The root carries an FSM controller for the season besides the one on Signs for the progress,
    // and the two fields must not be mixed up. Both image fields lead to the same picture, so what
    // is loaded through one replaces what the other has shown.
    return SetCell("UICollectingBookGroupCell", "OpenDetailPopup")
        .With("SimpleFSMController", "{}")
        .With("CollectingBookNewFlagPresenter", R"({"_newGo":"New","_type":"BlockGroup"})")
        .With("UICollectingBookGroupCell",
              R"({"_simpleFSMController":"Signs","_seasonFSMController":".","_name":"Name","_countText":"Count",
"_cellImageAsync":"Window/Picture","_basicBgImageAsync":"Window/Picture","_newFlagPresenter":".","_greenDotGo":"Free",
"_updateBadgeGo":"Updated","_rateImage":"Gauge/Fill"})")
        .Add(std::move(gauge.At({1, 0}, {-20, 30}, {188, 20})))
        .Add(Signs({"Begun", "Full", "Received", "Nothing"}))
        .Add(ScreenPart("Updated")
                 .At({0, 1}, {28, -28}, {44, 44})
                 .Hidden()
                 .With("UIImage", Plate(blue, 22, unseen))
                 .Add(Glyph("Rise", white, 20)));
}

ScreenPart PipoSetCell() {
    // There is no gauge here, just the count and the signs. Title is a picture with exactly the
    // place and size of the Name text, so the two cover each other if both are filled.
    return SetCell("UIPipoCollectionBookCellPresenter", "HandleOnClick")
        .With("SimpleFSMController", "{}")
        .With("UIPipoCollectionBookCellPresenter",
              R"({"_seasonalFSMController":".","_seasonalBackgroundImage":"Window/Picture",
"_basicBackgroundImage":"Window/Picture","_titleImage":"Title","_titleText":"Name","_progressText":"Count",
"_progressFSMController":"Signs","_labelGO":"Updated","_newDotGO":"New","_greenDotGO":"Free"})")
        .Add(Signs({"Begun", "Full", "Received", "Nothing"}))
        .Add(Image("Title").At({1, 1}, {-20, -26}, {188, 92}))
        .Add(ScreenPart("Updated")
                 .At({0, 1}, {28, -28}, {44, 44})
                 .Hidden()
                 .With("UIImage", Plate(blue, 22, unseen))
                 .Add(Glyph("Rise", white, 20)));
}

ScreenPart BookPanel() {
    ScreenPart content("Content"), books("Books");
    // MakeStates needs the three books to carry the names listed next, and "Content/Books" is also
    // what the presenter gets as _tabFSM.
    books.Fill().Add(BlockBook()).Add(PipoBook()).Add(BadgeBook());
    MakeStates(books, "Content/Books", {"Blocks", "Pipos", "Badges"});
    content.Add(std::move(books)).Add(Tabs());
    // AllBlocks is added to the finished panel, after its content, and is therefore drawn over
    // books and tabs once it is shown.
    return MeadowPanel("UICollectionBookPanelPresenter",
                       R"({"_tabButtonGroup":"Content/Tabs","_tabFSM":"Content/Books",
"_blockCollectionInventory":"Inventory"})",
                       std::move(content))
        .With("CollectionBookPanelInstaller", "{}")
        .Add(AllBlocks());
}

// Takes the place of the Pipos' tab for a moment, the first time that it is no longer locked.
ScreenPart UnlockToast() {
    // A copy of the look of BookTab: the same 260 by barHeight, the icon at 26 and the words at
    // 84. Lock and Icon share one spot, and the moves exchange them. Changes to BookTab should be
    // repeated here, or the toast won't match the tab that it covers.
    ScreenPart tab("Tab"), open("Open");
    open.At({0.5f, 0}, {0, -78}, {260, 62})
        .With("UIImage", Plate(green, 31, shadow))
        .Add(Says("Words", "Collections.NowOpen", {white, 28}).Fill({32, 10}));
    // It starts hidden, and the sound is triggered by enabling, so it is heard when the animation
    // shows the tab and not when the popup opens.
    tab.At({0, 0.5f}, {}, {260, barHeight})
        .Hidden()
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .With("CollectingBookUnlockToast", R"({"_collectingBookId":"CollectionTabPipos"})")
        .With("SoundPlayOneShotBehaviour",
              R"({"_triggerType":"Enabled","_event":"event:/se/common/cleansite_complete"})")
        .Add(ScreenPart("Lock").At({0, 0.5f}, {26, 0}, {44, 44}).With("UIImage", Picture("Glyph_Lock", calm)))
        .Add(ScreenPart("Icon").At({0, 0.5f}, {26, 0}, {44, 44}).With("UIImage", Picture("Glyph_Pipo", green)))
        .Add(Says("Text", "Collections.Pipos", {text, 32, "MiddleLeft"}).At({0, 0.5f}, {84, 0}, {150, 52}))
        .Add(std::move(open));
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", R"({"BackgroundCoverMode":"Transparent","UseDefaultPopupSound":false})")
        .With("PopupCloseActionBehaviour", "{}")
        .With("Animator", R"({"Controller":"BookUnlockMoves"})")
        .Add(std::move(tab));
}

void WriteBookUnlockMoves(ArtFolder& art) {
    // The last keys of the curves repeat this length as plain numbers, so they have to be changed
    // along with it.
    constexpr double length = 2.6;
    const auto scale = [](std::string_view path, std::string_view keys) {
        return ScaleCurves(path, "RectTransform", "xy", keys);
    };
    // The lock swells to 1.3 and is gone at 1.1 s, while the icon and the words begin to grow at
    // 1.05, so the tab isn't left empty between them. The end given to Show, 3.6, lies beyond the
    // clip, which keeps the tab visible until the event at 2.6 calls Execute on the root.
    AddMoves(art, "BookUnlockMoves",
             {{.Name = "Unlock",
               .Length = length,
               .Curves = Show("Tab", 0.3, length + 1) +
                         scale("Tab/Lock", "[0,1,0,0],[0.8,1,0,0],[0.95,1.3,0,0],[1.1,0,0,0],[2.6,0,0,0]") +
                         scale("Tab/Icon", "[0,0,0,0],[1.05,0,0,0],[1.25,1.2,0,0],[1.35,1,0,0],[2.6,1,0,0]") +
                         scale("Tab/Open", "[0,0,0,0],[1.05,0,0,0],[1.25,1.1,0,0],[1.35,1,0,0],[2.6,1,0,0]"),
               .Event = length,
               .Operation = "Execute"}});
}

const RegisterScreens collectionBook([](ScreenFolder& screens) {
    // The names of the cells are those that the grids and Rows ask for. That of a block,
    // UIBlockCollectionCell, differs from its component, UIBlockCollectionInventoryCell, so the
    // two can't be exchanged.
    screens.Add("PipoBookUnlockToast", UnlockToast());
    WriteBookUnlockMoves(screens.Art);
    screens.Add("UICollectionBookPanel", BookPanel());
    screens.Add("UICollectingBookGroupCell", BlockSetCell());
    screens.Add("UIPipoCollectionBookCell", PipoSetCell());
    screens.Add("UIBadgeCollectionBookCell", BadgeCell());
    screens.Add("UIBlockCollectionCell", BlockCell());
});

}

}
