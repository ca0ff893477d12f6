/*
 * Builds the bar with ten slots for blocks and the button that opens the drawer, and the block
 * picture that slots and drawer cells share. FavoriteBar makes the slots in a loop and gathers
 * their paths, then hands these to UIBlockFavoriteSlotGroup, which also receives the clicks on the
 * button. Slots and button show their states through controllers that MakeStates sets up from the
 * names of child parts. The path passed in must be the bar's own, since click targets are built
 * from it.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/BuildModeParts.h"
#include "Content/Art/Screens/CreatorCards.h"
#include "Content/Art/Screens/ScreenKit.h"

// The bar of blocks at hand.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A step of 137 for slots of 128 leaves gaps of 9. The last slot starts at 12 + 9 * 137 = 1245 and
// ends at 1373. The button covers 1392 to 1544 of the bar's 1556, so an eleventh slot would run
// into it.
constexpr float slotSize = 128, slotStep = 137;
constexpr int slotCount = 10;

ScreenPart PricePill() {
    return ScreenPart("Price")
        .At({0.5f, 0}, {0, 5}, {74, 36})
        .With("UIImage", Plate("#15242FC8", 18, unseen))
        .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount","_controlColor":false})")
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {8, 0}, {26, 26})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .At({0, 0.5f}, {36, 0}, {32, 30})
                 .With("UIText", FittingWords(white, 24, "MiddleCenter")));
}

ScreenPart AmountPill() {
    // Has the same place and size as the price, as a block shows either its cost or its number
    // there.
    return ScreenPart("Amount")
        .At({0.5f, 0}, {0, 5}, {74, 36})
        .With("UIImage", Plate(white, 18, unseen))
        .Add(ScreenPart("Text")
                 .Fill()
                 .With("UIText", FittingWords(text, 24, "MiddleCenter"))
                 .With("UIElementAmount", R"({"Text":"@","Prefix":"×","keepColor":true})"));
}

ScreenPart RemoveMark() {
    // The plate has an alpha of 1 in 255, so it can't be seen but covers the slot for presses,
    // while the cross hangs 10 units over the corner. Slot adds the click.
    ScreenPart mark("Edited");
    ScreenPart cross("Cross");
    cross.At({1, 1}, {10, 10}, {44, 44})
        .With("UIImage", Plate(red, 22, fmt::format("{},{}", unseen, Border(white, 4))))
        .Add(Glyph("Close", white, 16));
    // The whole slot removes.
    mark.Fill().With("UIImage", Plate("#FFFFFF01", 26)).Add(std::move(cross));
    return mark;
}

ScreenPart Slot(int index, std::string_view path) {
    const std::string name = fmt::format("Slot{}", index), place = fmt::format("{}/{}", path, name);
    ScreenPart empty("Empty");
    empty.Fill()
        .With("UIImage", Plate("#F6F9FBFF", 26, fmt::format("{},{}", unseen, Border("#C3CFD8FF", 3))))
        .Add(Glyph("Plus", "#9DB0BCFF", 76));
    ScreenPart remove = RemoveMark();
    CallsOnClick(remove, place + ":UIBlockFavoriteSlot", "OnClickRemove");
    ScreenPart slot(name);
    // Children added later are drawn on top, so the blue frame of Selected comes first and lies
    // behind the block. Its negative margins let it reach beyond the slot. Normal is an empty
    // part: that state shows the picture alone.
    slot.At({0, 0.5f}, {12 + slotStep * static_cast<float>(index), 0}, {slotSize, slotSize})
        .With("UIImage", Plate(cell, 26))
        .With("UIDragOutAndClick", "{}")
        .With("UIBlockFavoriteSlot", R"({"_dragOutAndClick":"@","_simpleFSMController":"@","_blockCell":"@/Cell"})")
        .Add(ScreenPart("Selected")
                 .Fill({-6, -6})
                 .With("UIImage", Plate(cell, 30, fmt::format("{},{}", unseen, Border(blue, 6)))))
        .Add(BuildModeParts::BlockPicture())
        .Add(std::move(empty))
        .Add(ScreenPart("Normal"))
        .Add(std::move(remove));
    return std::move(MakeStates(slot, place, {"Empty", "Normal", "Edited", "Selected"}));
}

ScreenPart InventoryButton(std::string_view bar) {
    const auto sign = [](const char* name, std::string_view glyph) {
        return std::move(ScreenPart(name)
                             .At({0.5f, 0.5f}, {0, 18}, {56, 56})
                             .With("UIImage", Picture(fmt::format("Glyph_{}", glyph), white)));
    };
    ScreenPart button("Blocks");
    button.At({1, 0.5f}, {-12, 0}, {152, slotSize})
        .With("UIImage", Plate(blue, 28))
        .Add(sign("Closed", "Apps"))
        .Add(sign("Opened", "Down").Hidden())
        .Add(ScreenPart("Label")
                 .At({0.5f, 0}, {0, 10}, {140, 34})
                 .With("UIText", FittingWords(white, 26, "MiddleCenter"))
                 .With("LocalizedText", Translated("Blocks")));
    // The click doesn't change the sign. The drawer sets the state when it is shown or hidden, so
    // Closed must stay first and Opened second.
    MakeStates(button, fmt::format("{}/Blocks", bar), {"Closed", "Opened"});
    CallsOnClick(button, fmt::format("{}:UIBlockFavoriteSlotGroup", bar), "OnClickOpenInventory");
    return button.With("SceneObjectRegisterBehaviour", R"({"Id":"BuildModeBlocksButton"})");
}

}

namespace BuildModeParts {

// Small blocks are shown larger beside the others than they are.
ScreenPart BlockPicture(std::string_view more) {
    // The extra fields are put directly behind the last one, so they must begin with a comma; with
    // none, the JSON is still complete. "@/Amount/Text" is the text in the amount pill, not the
    // part called Amount inside the price.
    return ScreenPart("Cell")
        .Fill()
        .With(
            "UIBlockItemCell",
            fmt::format(
                R"({{"_meshRenderer":"@/Block","_amount":"@/Amount/Text","_purchasePrice":"@/Price","_alignCenter":true,
"_referenceSize":2.6,"_referenceHeight":2.6{}}})",
                more))
        .Add(ScreenPart("Block")
                 .Fill({12, 12})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.46,0.46,0.46],"Position":[0,-0.5,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}"))
        .Add(AmountPill())
        .Add(PricePill());
}

ScreenPart FavoriteBar(std::string_view path) {
    std::string slots;
    ScreenPart bar("Bar");
    bar.At({0.5f, 0}, {0, barBottom}, {1556, blockBarHeight})
        .With("UIImage", Plate(paper, 36, shadow))
        .With("CanvasGroup", "{}");
    // The paths must use the same names that Slot gives its parts. A comma goes before each but
    // the first, so the list begins with "@/Slot0","@/Slot1".
    for (int i = 0; i < slotCount; ++i) {
        bar.Add(Slot(i, path));
        slots += fmt::format(R"({}"@/Slot{}")", i > 0 ? "," : "", i);
    }
    // Has to follow the loop, as the list of slots is copied into the JSON here. The clear button
    // is outside the bar and is therefore named by its full path.
    return bar
        .With(
            "UIBlockFavoriteSlotGroup",
            fmt::format(
                R"({{"_slots":[{}],"_inventoryButton":"@/Blocks","_clearButton":"Ground/Content/Clear","_sparks":"@/Sparks",
"_canvasGroup":"@"}})",
                slots))
        .Add(InventoryButton(path))
        .Add(LikeSparks("#FFD75EFF").At({0.5f, 0.5f}, {}, {10, 10}));
}

}

}
