/*
 * Builds three screens: the popup that lists what the player owns, the popup for a single thing,
 * and the dot that marks news on the bag. List() gives a scroll view its hidden originals, and
 * InventoryPopup() makes three such lists and puts tabs over them. The cells and the detail popup
 * share ShowItem(), which connects one loader component to the icon and block views below a given
 * path. In these paths @ is the part that carries the component, and a dot is the root of the
 * screen.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Screens/WardrobeParts.h"

// The player's bag, and what he reads of each thing in it.
namespace Nimb::Content {

using namespace WardrobeParts;

namespace {

constexpr float itemSize = 160, itemGap = 16, side = 40;
constexpr int columns = 8;
// 8 * (160 + 16) + 16 = 1424: a gap before the first cell and one after each.
constexpr float gridWidth = columns * (itemSize + itemGap) + itemGap;

// Shows any item. The component on it gets the parts.
ScreenPart& ShowItem(ScreenPart& part, std::string_view path, std::string_view more = {}) {
    // The text in more goes into the JSON as it is and so has to begin with a comma. Below path
    // there must be parts named Icon and Block.
    return part.With("UIContentsLoaderItemInfo",
                     fmt::format(R"({{"_icon":"{0}/Icon","_blockIcon":"{0}/Block"{1}}})", path, more));
}

ScreenPart Icon(float less) {
    return ScreenPart("Icon")
        .Fill({less, less})
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("UIElementImageAsync", R"({"_image":"@"})");
}

ScreenPart Block() { return BlockView("Block"); }

ScreenPart Item() {
    // This name hides the colour cell, so the plate below has to write ScreenLooks::cell.
    ScreenPart cell("Item");
    cell.At({0, 1}, {}, {itemSize, itemSize})
        .Hidden()
        .With("UIImage", Plate(ScreenLooks::cell, 26))
        .With("ItemAmountChangeSubscribeBehaviour", "{}")
        .With("UIItemCellPresenter",
              R"({"_contents":"@","_notiBadge":"@/New","_itemAmountChangeSubscribeBehaviour":"@"})")
        .Add(Icon(44))
        .Add(Block())
        .Add(GradeBadge({0, 1}, {8, -8}, 44))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, 6}, {116, 38})
                 .With("UIImage", Plate(white, 19, unseen))
                 .Add(ScreenPart("Text")
                          .Fill({16, 4})
                          .With("UIText", FittingWords(text, 26, "MiddleCenter"))
                          .With("UIElementAmount", R"({"Text":"@","keepColor":true})")))
        .Add(Dot("New", red));
    ShowItem(cell, "@", R"(,"_amount":"@/Amount/Text","_blockGrade":"@/Grade")");
    return std::move(CallsOnClick(cell, "@:UIItemCellPresenter", "HandleOnClick"));
}

ScreenPart List(const char* name, std::string_view component) {
    // Item and Free are originals for the grid, and hidden so that they do not show as cells
    // themselves. Padding names no right side, because the gap behind the eighth cell already
    // fills the width.
    return ScrollView(name, "GridView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"@/Item"}},{{"Original":"@/Free"}}],
"FixedCount":{0},"ItemPadding":[{1},{1}],"Padding":{{"Left":{1},"Top":{1},"Bottom":{1}}}}})",
                                  columns, itemGap))
        .Fill()
        .With(component, R"({"_gridView":"@","_noticeRootForEmpty":"@/Nothing"})")
        .Add(Item())
        .Add(ScreenPart("Free")
                 .At({0, 1}, {}, {itemSize, itemSize})
                 .Hidden()
                 .With("UIImage", Plate("#F0F4F7FF", 26, Border("#DCE5ECFF", 3))))
        .Add(ScreenPart("Nothing")
                 .Fill()
                 .Hidden()
                 .With("UIText", Words("", muted, 36, "MiddleCenter"))
                 .With("LocalizedText", Said("Nothing")));
}

ScreenPart InventoryPopup() {
    ScreenPart card("Card"), lists("Lists");
    // 4.2 rows of 176 are 739.2 high, so a strip of the fifth row stays in view and shows that the
    // list goes on. Things alone starts visible.
    lists.At({0.5f, 0}, {0, 0}, {gridWidth, 4.2f * (itemSize + itemGap)})
        .Add(List("Things", "UIFunctionalItemListPresenter"))
        .Add(List("Blocks", "UIBlockItemListPresenter").Hidden())
        .Add(List("Currencies", "UIInventoryCurrencyItemListPresenter").Hidden());
    const auto dot = [](const char* kind) {
        return fmt::format(R"({{"_notiBadge":"@/New","_badgeType":"{}"}})", kind);
    };
    const std::string things = dot("FunctionalItem"), blocks = dot("SpecialBlock");
    // The tabs end 36 + 72 = 108 below the top and the lists reach 739.2 up from the bottom, which
    // leaves 18.8 of the 866 between them.
    card.At({0.5f, 0.5f}, {}, {gridWidth + 2 * side, 866})
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .Add(CardTabs("Kinds", {{"Things", "Bag", 260, "ItemInventoryNewDotPresenter", things},
                                {"Blocks", "Block", 260, "ItemInventoryNewDotPresenter", blocks},
                                {"Currencies", "Crystal", 260}})
                 .At({0, 1}, {side, -36}, {gridWidth, 72}))
        .Add(std::move(lists))
        .Add(CloseButton());
    // The paths in _listPresenters follow the order of the tabs. A new kind needs a list, a tab
    // and its path here.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("UIInventoryPopupPresenter",
              R"({"_listPresenters":["Card/Lists/Things","Card/Lists/Blocks","Card/Lists/Currencies"],
"_filterTabButtonGroup":"Card/Kinds"})")
        .Add(std::move(card));
}

ScreenPart DetailPopup() {
    ScreenPart card("Card"), window("Window"), go("Go");
    // The window ends 340 from the left, and the texts, 500 wide and 44 from the right edge of
    // 940, begin at 396.
    window.At({0, 0.5f}, {40, 0}, {300, 300}).With("UIImage", Plate(cell, 36, unseen)).Add(Icon(80)).Add(Block());
    go.At({1, 0}, {-44, 40}, {500, 104})
        .With("UIImage", Plate(orange, 36, shadow))
        .Add(ScreenPart("Text").Fill({32, 16}).With("UIText", FittingWords(white, 38, "MiddleCenter")));
    CallsOnClick(go, ".:UIItemDetailPopupPresenter", "HandleOnClickActionButton");
    // From the top, the name takes 44 to 104, the description 116 to 220 and the owned amount 228
    // to 292; Go begins at 460 - 40 - 104 = 316. The controller reaches Go by its path, so Go has
    // to keep that name and its SimpleFSMSetActive.
    card.At({0.5f, 0.5f}, {}, {940, 460})
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .With("SimpleFSMController", TwoStates({"@/Go:SimpleFSMSetActive"}))
        .Add(std::move(window))
        .Add(ScreenPart("Name").At({1, 1}, {-44, -44}, {500, 60}).With("UIText", FittingWords(text, 44, "MiddleLeft")))
        .Add(ScreenPart("Desc")
                 .At({1, 1}, {-44, -116}, {500, 104})
                 .With("UIText", fmt::format(R"({{"Color":"{}",
"RaycastTarget":false,"Style":{{"FontSize":30,"Alignment":"UpperLeft","Horizontal":"Wrap"}}}})",
                                             calm)))
        .Add(ScreenPart("Owned")
                 .At({1, 1}, {-44, -228}, {500, 64})
                 .With("UIImage", Plate(inner, 32, unseen))
                 .Add(ScreenPart("Words")
                          .At({0, 0.5f}, {28, 0}, {240, 44})
                          .With("UIText", Words("", text, 28, "MiddleLeft"))
                          .With("LocalizedText", Said("Owned")))
                 .Add(ScreenPart("Amount")
                          .At({1, 0.5f}, {-28, 0}, {200, 44})
                          .With("UIText", FittingWords(text, 32, "MiddleRight"))
                          .With("UIElementAmount", R"({"Text":"@","keepColor":true})")))
        .Add(SeenIn(std::move(go), "10"))
        .Add(CloseButton());
    ScreenPart popup("");
    popup.Fill()
        .With("PopupConfigBehaviour", "{}")
        .With("ItemAmountChangeSubscribeBehaviour", "{}")
        .With("UIItemDetailPopupPresenter",
              R"({"_actionButtonText":"Card/Go/Text","_contentsLoader":".","_simpleFSMController":"Card",
"_itemAmountChangeSubscribeBehaviour":"."})");
    // The loader sits on the root, while what it fills lies below Card. The card is added only
    // afterwards, which works because the paths are just text at this point.
    ShowItem(
        popup, "Card/Window",
        R"(,"ShowTooltipOnLongPress":false,"_nameText":"Card/Name","_descText":"Card/Desc","_amount":"Card/Owned/Amount")");
    return popup.Add(std::move(card));
}

const RegisterScreens inventory([](ScreenFolder& screens) {
    screens.Add("UIItemInventoryPopup", InventoryPopup());
    screens.Add("UIItemDetailPopup", DetailPopup());
    screens.Add(
        "UIHudBadge_Bag",
        ScreenPart("").Fill().With("ItemInventoryNewDotPresenter", R"({"_notiBadge":"New"})").Add(Dot("New", red)));
});

}

}
