#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/HudParts.h"
#include "Content/Art/Screens/Screens.h"

// Blocks to build with.
namespace Nimb::Content {

using namespace HudParts;

namespace {

constexpr std::string_view cellColor = "#E1EDF4FF", quiet = R"("RaycastTarget":false)";
constexpr float slotSize = 128, slotStep = 137, cellSize = 144;
constexpr int slotCount = 10;

ScreenPart PricePill() {
    return ScreenPart("Price")
        .At({0.5f, 0}, {0, 5}, {74, 36})
        .With("UIImage", Plate("#15242FC8", 18, quiet))
        .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount","_controlColor":false})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {8, 0}, {26, 26})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .At({0, 0.5f}, {36, 0}, {32, 30})
                 .With("UIText", FittingWords(white, 24, "MiddleCenter")));
}

ScreenPart AmountPill() {
    return ScreenPart("Amount")
        .At({0.5f, 0}, {0, 5}, {74, 36})
        .With("UIImage", Plate(white, 18, quiet))
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText", FittingWords(text, 24, "MiddleCenter"))
                 .With("UIElementAmount", R"({"Text":"@","Prefix":"×","keepColor":true})"));
}

ScreenPart RemoveMark() {
    ScreenPart mark("Edited");
    ScreenPart cross("Cross");
    cross.At({1, 1}, {10, 10}, {44, 44})
        .With("UIImage", Plate(red, 22, fmt::format("{},{}", quiet, Border(white, 4))))
        .Add(Glyph("Close", white, 16));
    // The whole slot removes.
    mark.Fill().With("UIImage", Plate("#FFFFFF01", 26)).Add(std::move(cross));
    return mark;
}

ScreenPart Slot(int index, std::string_view path) {
    const std::string name = fmt::format("Slot{}", index), place = fmt::format("{}/{}", path, name);
    ScreenPart empty("Empty");
    empty.Fill()
        .With("UIImage", Plate("#F6F9FBFF", 26, fmt::format("{},{}", quiet, Border("#C3CFD8FF", 3))))
        .Add(Glyph("Plus", "#9DB0BCFF", 76));
    ScreenPart remove = RemoveMark();
    CallsOnClick(remove, place + ":UIBlockFavoriteSlot", "OnClickRemove");
    ScreenPart slot(name);
    slot.At({0, 0.5f}, {12 + slotStep * static_cast<float>(index), 0}, {slotSize, slotSize})
        .With("UIImage", Plate(cellColor, 26))
        .With("UIDragOutAndClick", "{}")
        .With("UIBlockFavoriteSlot", R"({"_dragOutAndClick":"@","_simpleFSMController":"@","_blockCell":"@/Cell"})")
        .Add(ScreenPart("Selected")
                 .Fill({-6, -6})
                 .With("UIImage", Plate(cellColor, 30, fmt::format("{},{}", quiet, Border(blue, 6)))))
        .Add(BuildModeParts::BlockPicture())
        .Add(std::move(empty))
        .Add(ScreenPart("Normal"))
        .Add(std::move(remove));
    return std::move(MakeStates(slot, place, {"Empty", "Normal", "Edited", "Selected"}));
}

ScreenPart InventoryButton(std::string_view bar) {
    ScreenPart button("Blocks");
    button.At({1, 0.5f}, {-12, 0}, {152, slotSize})
        .With("UIImage", Plate(blue, 28))
        .Add(ScreenPart("Glyph").At({0.5f, 0.5f}, {0, 18}, {56, 56}).With("UIImage", Picture("Glyph_Apps", white)))
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, 10}, {140, 34})
                 .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                 .With("LocalizedText", Translated("Blocks")));
    CallsOnClick(button, fmt::format("{}:UIBlockFavoriteSlotGroup", bar), "OnClickOpenInventory");
    return button.With("SceneObjectRegisterBehaviour", R"({"Id":"BuildModeBlocksButton"})");
}

ScreenPart CategoryTab() {
    ScreenPart tab("Tab");
    return tab.Hidden()
        .At({0, 1}, {}, {100, 84})
        .With("UIImage", Plate("#FFFFFF01", 22))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton",
              fmt::format(R"({{"_button":"@","_text":"@/Text","_icon":"@/Icon","_new":"@/New",
"_onSelect":{{"calls":[{0}]}},"_onDeselect":{{"calls":[{1}]}}}})",
                          R"({"target":"@:SimpleFSMController","operation":"SetStateWithoutTransition","argument":1})",
                          R"({"target":"@:SimpleFSMController","operation":"SetStateWithoutTransition","argument":0})"))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Icon:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors("#FFFFFF01", blue))
        .Add(ScreenPart("Icon")
                 .At({0.5f, 1}, {0, -6}, {46, 46})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(ScreenPart("Text")
                 .At({0.5f, 0}, {0, 2}, {96, 30})
                 .With("UIText", FittingWords(calm, 22, "MiddleCenter"))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(Dot("New", red));
}

ScreenPart ListTitle(const char* name, std::string_view key) {
    return ScreenPart(name)
        .Hidden()
        .At({0, 1}, {10, 0}, {600, 56})
        .With("UIText", Words("", text, 30, "MiddleLeft"))
        .With("LocalizedText", fmt::format(R"({{"Text":"@","_overrideKey":true,"_key":"{}"}})", key));
}

ScreenPart BlockRows() {
    ScreenPart content("Content");
    content.At({0, 1}, {}, {642, 10})
        .Add(ScreenPart("Row").Hidden().At({0, 1}, {10, 0}, {620, cellSize}))
        .Add(ListTitle("SpecialTitle", "$client.BlueprintDetailPopup.SpecialBlockCategory"))
        .Add(ListTitle("NormalTitle", "$client.BlueprintDetailPopup.NormalBlockCategory"));
    ScreenPart view("View");
    view.Fill().With("RectangleMask", "{}").Add(std::move(content));
    return ScreenPart("List")
        .Fill()
        .With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Horizontal":false})")
        .With("ListView", R"({"ItemTemplates":[{"Original":"@/View/Content/Row","Padding":12},
{"Original":"@/View/Content/SpecialTitle","Padding":4},{"Original":"@/View/Content/NormalTitle","Padding":4}]})")
        .With("BlockInventoryScrollView",
              R"({"_listView":"@","_cellTemplate":"UIBlockInventoryCell","_activeOnEmpty":"@/None"})")
        .Add(std::move(view))
        .Add(ScreenPart("None").Hidden());
}

ScreenPart InventoryCell() {
    ScreenPart badge("New"), favorite("Favorite"), cell("");
    favorite.At({0, 1}, {-8, 8}, {40, 40})
        .Hidden()
        .With("UIImage", Plate(blue, 20, fmt::format("{},{}", quiet, Border(white, 3))))
        .Add(Glyph("Check", white, 14));
    badge.At({1, 1}, {4, 4}, {26, 26}).With("UIImage", Plate(red, 13, fmt::format("{},{}", quiet, Border(white, 3))));
    cell.At({0, 1}, {}, {cellSize, cellSize})
        .With("UIImage", Plate(cellColor, 26))
        .Add(BuildModeParts::BlockPicture(R"(,"_goFavorite":"Favorite","_newBadge":"New")"))
        .Add(std::move(favorite))
        .Add(std::move(badge));
    return CallsOnClick(cell, "Cell:UIBlockItemCell", "HandleOnClick");
}

const RegisterScreens buildModeLists([](ScreenFolder& screens) {
    screens.Add("UIBlockInventoryCell", InventoryCell());
});

}

namespace BuildModeParts {

ScreenPart BlockPicture(std::string_view more) {
    return ScreenPart("Cell")
        .Fill()
        .With(
            "UIBlockItemCell",
            fmt::format(
                R"({{"_meshRenderer":"@/Block","_amount":"@/Amount/Text","_purchasePrice":"@/Price","_alignCenter":true{}}})",
                more))
        .Add(ScreenPart("Block")
                 .Fill({12, 12})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.3,0.3,0.3],"Position":[0,-0.5,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}"))
        .Add(AmountPill())
        .Add(PricePill());
}

ScreenPart FavoriteBar(std::string_view path) {
    std::string slots;
    ScreenPart bar("Bar");
    bar.At({0.5f, 0}, {0, barBottom}, {1556, barHeight})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("CanvasGroup", "{}");
    for (int i = 0; i < slotCount; ++i) {
        bar.Add(Slot(i, path));
        slots += fmt::format(R"({}"@/Slot{}")", i > 0 ? "," : "", i);
    }
    return bar
        .With("UIBlockFavoriteSlotGroup",
              fmt::format(R"({{"_slots":[{}],"_inventoryButton":"@/Blocks","_canvasGroup":"@"}})", slots))
        .Add(InventoryButton(path));
}

ScreenPart Inventory() {
    ScreenPart tabs("Tabs");
    tabs.At({0, 1}, {16, -16}, {108, 703})
        .With("UIImage", Plate("#EEF2F4FF", 28))
        .With(
            "VerticalLayoutGroup",
            R"({"ChildAlignment":"UpperCenter","Spacing":4,"Padding":{"Top":4},"ControlWidth":false,"ControlHeight":false})")
        .With("UIElementTabButtonGroup", R"({"_tabTemplate":"@/Tab"})")
        .Add(CategoryTab());
    ScreenPart list("Rows");
    list.At({0, 1}, {130, -8}, {642, 719}).Add(BlockRows());
    return ScreenPart("Inventory")
        .At({1, 1}, {-edge, -edge - 104 - 16}, {792, 735})
        .Hidden()
        .With("UIImage", Plate("#FFFDF7FF", 44, shadow))
        .With("UIBlockInventoryPanelPresenter",
              R"({"_normalCategoryTabButtonGroup":"@/Tabs","_scrollView":"@/Rows/List"})")
        .Add(std::move(tabs))
        .Add(std::move(list));
}

}

}
