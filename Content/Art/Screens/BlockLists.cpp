/*
 * Builds the cell for one kind of block and the popup with the list of them, and registers both as
 * screens of their own. The two share the measures in ListParts::blockCells, so cell size and
 * popup width change together.
 */
#include "Content/Art/Screens/ListParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The blocks that buildings are made of.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// A block that turns, with how many there are.
ScreenPart BlockCell() {
    // The images of Block and Amount take no raycasts, so a tap on them goes through to the cell,
    // whose click behaviour handles it.
    ScreenPart cell("");
    cell.At({0, 1}, {}, ListParts::blockCells.Size)
        .With("UIImage", Plate("#E1EDF4FF", 26))
        .With("CanvasGroup", "{}")
        .With("BlockListCellClickActionBehaviour", "{}")
        .With("UIBlockItemCell", R"({"_meshRenderer":"Block","_amount":"Amount/Text","_blockGradeBadge":"Grade",
"_alignCenter":true})")
        .Add(ScreenPart("Block")
                 .Fill({16, 16})
                 .With("RawImage", R"({"RaycastTarget":false})")
                 .With("UIMeshRender", R"({"Scale":[0.3,0.3,0.3],"Position":[0,-0.5,0],"ViewAngle":[-20,0,0]})")
                 .With("PreviewLight", "{}"))
        .Add(GradeBadge({0, 1}, {10, -10}, 48))
        .Add(ScreenPart("Amount")
                 .At({0.5f, 0}, {0, 4}, {76, 38})
                 .With("UIImage", Plate(white, 19, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Text")
                          .Fill()
                          .With("UIText", FittingWords(text, 24, "MiddleCenter"))
                          .With("UIElementAmount", R"({"Text":"@","Prefix":"×","keepColor":true})")));
    return CallsOnClick(cell, ".:BlockListCellClickActionBehaviour", "HandleOnClick");
}

ScreenPart BlockListPopup() {
    // The side of 44 is used on the left and right, hence twice in the card's width, but just once
    // in height. The list is 596 high and sits at the bottom, which leaves the gap at the top.
    constexpr float side = 44, height = 640;
    const float width = ListParts::blockCells.Width();
    ScreenPart blocks = ListParts::BlockList("Blocks");
    // Down to the edge of the card, which shows that there is more.
    blocks.At({0.5f, 0}, {}, {width, height - side});
    ScreenPart card("Card");
    card.At({0.5f, 0.5f}, {}, {width + side * 2, height})
        .With("UIImage", Plate("#FFFDF7FF", side, shadow))
        .Add(std::move(blocks))
        .Add(CloseButton());
    return ScreenPart("").Fill().With("PopupConfigBehaviour", "{}").Add(std::move(card));
}

const RegisterScreens blockLists([](ScreenFolder& screens) {
    screens.Add("UIBlockListCell", BlockCell());
    screens.Add("UIBlockListPopup", BlockListPopup());
});

}

}
