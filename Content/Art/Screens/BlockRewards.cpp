/*
 * Builds the popups that celebrate new blocks: one with rows of cells, used under two names with
 * different titles, and one with a single large block and its amount. Both start from a tap
 * screen, get an entrance through MakeEntrance and then their layers, from the night at the back
 * to the hint. The cells are made from a hidden original, and the entrance calls back into the
 * effector and the presenter to bring them in.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/CelebrationParts.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// Blocks that the player has just got.
namespace Nimb::Content {

using namespace ScreenKit;
using namespace CelebrationParts;

namespace {

// The presenter at the root of the popup, as a target for the events of the entrance.
constexpr std::string_view presenter = ".:UIBlockRewardPopupPresenter";

// The mark is a circle, 34 wide with a radius of 17, and stands out of the corner by 10. It must
// be called New, as _newDot looks for it inside the tile. The empty controller is there for the
// presenter to refer to.
ScreenPart BlockTile() {
    ScreenPart mark("New");
    mark.At({1, 1}, {10, 10}, {34, 34}).With("UIImage", Plate(red, 17, Border(white, 4)));
    return ItemTile("Cell", 190, std::move(mark))
        .With("SimpleFSMController", "{}")
        .With("UIBlockUnlockCellPresenter",
              R"({"_itemInfo":"@","_simpleFSMController":"@","_newDot":"@/Tile/New","_blockIcon":"@/Tile/Block"})");
}

// The height is that of the middle of the line, counted from the middle of the screen. At -300 its
// upper edge is at -273, below the cells, which end at -240.
ScreenPart Description(float height) {
    return ScreenPart("Description")
        .At({0.5f, 0.5f}, {0, height}, {1000, 54})
        .With("UIText", FittingWords(white, 36, "MiddleCenter"));
}

ScreenPart BlockRewardPopup(std::string_view title) {
    ScreenPart screen = TapScreen("UIBlockRewardPopupPresenter", "HandleOnTap"), originals("Originals");
    originals.At({0.5f, 0.5f}, {}, {10, 10}).Hidden().Add(BlockTile());
    // Each entry names an event of the entrance, the component it goes to and the handler there.
    // Cells is the part that CellRows adds further down, so it has to keep that name.
    return MakeEntrance(screen, "BlockRewardEntrance",
                        {{"StartSpawnCells", "Cells:UIRewardAppearEffector", "StartSpawnCells"},
                         {"HandleStartRotation", presenter, "HandleStartRotation"},
                         {"HandleStartGainEffect", presenter, "HandleStartGainEffect"}})
        .With("UIBlockRewardPopupPresenter",
              R"({"_scrollRect":"Cells","_contentRoot":"Cells/Content","_cellTemplate":"Originals/Cell",
"_text":"Description","_rewardEffector":"Cells","_directorStateBehaviour":"."})")
        .Add(Night())
        .Add(Shine({0, 90}, 1700))
        // Below the notices, which tell of blocks for the books meanwhile.
        .Add(Ribbon("Ribbon", title, {0, 330}, 640))
        .Add(CellRows({0, 0}, {1760, 480}, R"({"ChildAlignment":"MiddleCenter","Padding":{"Left":30,"Right":30}})"))
        .Add(Description(-300))
        .Add(Hint())
        .Add(std::move(originals));
}

// With a single block there are no cells to spawn, so the entrance gets no events. The amount
// hangs over the lower right corner of the plate by 16.
ScreenPart MannequinPopup() {
    ScreenPart screen = TapScreen("UIMannequinBlockRewardPopupPresenter", "HandleOnTap"), plate("Plate");
    plate.At({0.5f, 0.5f}, {0, 20}, {420, 420})
        .With("UIImage", Plate(card, 60, fmt::format("{},{}", shadow, Border("#FFE29AFF", 8))))
        .Add(BlockView("Block"))
        .Add(ScreenPart("Amount")
                 .At({1, 0}, {16, -16}, {150, 76})
                 .With("UIImage", Plate("#1F3140E8", 38, R"("RaycastTarget":false)"))
                 .Add(ScreenPart("Text").Fill({16, 6}).With("UIText", FittingWords(white, 44, "MiddleCenter"))));
    return MakeEntrance(screen, "RewardEntrance", {})
        .With("UIMannequinBlockRewardPopupPresenter",
              R"({"_text":"Plate/Amount/Text","_blockMesh":"Plate/Block","_directorStateBehaviour":"."})")
        .Add(Night())
        .Add(Shine({0, 90}, 1700))
        .Add(Ribbon("Ribbon", "$client.Celebration.Mannequins", {0, 330}, 640))
        .Add(std::move(plate))
        .Add(Hint());
}

// The first two differ in nothing but the title on the ribbon, so a change to BlockRewardPopup
// reaches both.
const RegisterScreens blockRewards([](ScreenFolder& screens) {
    screens.Add("UIBlockCollectPopup", BlockRewardPopup("$client.Celebration.SpecialBlocks"));
    screens.Add("UIBlockUnlockPopup", BlockRewardPopup("$client.Celebration.NewBlocks"));
    screens.Add("UIRewardMannequinBlockPopup", MannequinPopup());
});

}

}
