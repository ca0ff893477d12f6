/*
 * Goes on with the plan after the player has confirmed a block: first with runs of repeated
 * blocks, then with blocks that are hidden or cannot be placed by hand. Each pass has its own
 * option. Both read what is left from the shared progress and place through the auto play applier,
 * which updates that progress, so every round decides on the new state.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialAfterBlockConfirmFlow.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

namespace Nimb::Game {

namespace {

// Once this many have followed, no further run is begun. A run is not cut for it, so 4 and then 3
// make 7.
constexpr int minAutoPlacedBlockCount = 5;

}

bool BuildTutorialAfterBlockConfirmFlow::Has(BuildTutorialAfterBlockConfirmOptions option) const {
    return (_options & option) != BuildTutorialAfterBlockConfirmOptions::None;
}

Task<> BuildTutorialAfterBlockConfirmFlow::AfterBlockConfirmAsync(BlockKey blockKey) {
    // Has to come first: both passes below read the list of blocks left, which must no longer hold
    // the one just confirmed.
    _services.Progress.UpdateStepState();
    if (Has(BuildTutorialAfterBlockConfirmOptions::AutoPlaceRepeatedBlocks)) {
        std::optional<BlockKey> next = _services.ReplacementBlocks.GetOriginalBlockKey(blockKey);
        for (int total = 0; next;) {
            const int placed = co_await AutoPlaceRepeatedBlocksAsync(*next);
            total += placed;
            const std::optional<BlockItem> item = _services.Progress.NextBlock();
            // Ends at the minimum count, at the end of the plan, or when nothing was placed and
            // the same kind is up again, which would repeat forever. If nothing was placed but
            // another kind is next, that kind gets its try.
            const bool isOver = total >= minAutoPlacedBlockCount || !item || (placed == 0 && *next == item->BlockKey());
            next = isOver ? std::nullopt : std::optional(item->BlockKey());
        }
    }
    co_await PlaceHiddenBlocksAsync();
}

Task<int> BuildTutorialAfterBlockConfirmFlow::AutoPlaceRepeatedBlocksAsync(BlockKey originalBlockKey) {
    const std::vector<BlockNode>& left = _services.Progress.BlocksToPlace();
    const auto isLike = [&](const BlockNode& block) { return block.BlockKey == originalBlockKey; };
    const auto first = std::ranges::find_if(left, isLike);
    // With the player's own block they are one substep.
    std::ptrdiff_t most = _services.Settings.MaxBlockPerSubstep - 1;
    // A special block is limited by the stock: a limit of 9 and a stock of 3 give 3. An empty
    // stock leaves the limit at 9, because the applier then places the alternative block instead.
    if (_services.Blocks[originalBlockKey].Detail.IsSpecialBlock()) {
        const int stock = _services.Inventory.Count(originalBlockKey);
        if (stock > 0) most = std::min<std::ptrdiff_t>(most, stock);
    }
    // Only an unbroken run counts: in A A B A it is 2 for A. If the kind does not occur at all,
    // both iterators are the end and the run is 0.
    const auto run = std::find_if_not(first, left.end(), isLike) - first;
    // Copied out, since the list belongs to the progress and changes while the blocks are being
    // placed.
    std::vector<BlockNode> blocks(first, first + std::min(run, most));
    const int count = static_cast<int>(blocks.size());
    if (count > 0) co_await PlaceAsync(std::move(blocks), AutoPlayOptions::CheckMagnets);
    co_return count;
}

Task<> BuildTutorialAfterBlockConfirmFlow::PlaceAsync(std::vector<BlockNode> blocks, AutoPlayOptions options) {
    co_await _services.AutoPlay.TryApplyAutoPlay(std::move(blocks), options);
    _services.Selection.ForceDeselect();
}

Task<bool> BuildTutorialAfterBlockConfirmFlow::PlaceHiddenBlocksAsync() {
    bool hasPlaced = false;
    while (Has(BuildTutorialAfterBlockConfirmOptions::AutoPlaceHiddenBlocks) &&
           !_services.Progress.BlocksToPlace().empty()) {
        // Each block placed in this loop changes what is occupied, so the check below needs fresh
        // data every round.
        _services.Space.Recalculate();
        const BlockNode first = _services.Progress.BlocksToPlace().front();
        // Stops at the first block that the player can both place and see; later hidden ones wait
        // until it is done, which keeps the plan's order.
        if (CheckBlockIsPlacable(first) && !_services.HiddenBlocks.CheckHiddenCompletely(first)) break;
        co_await PlaceAsync({first}, AutoPlayOptions::None);
        // What came to lie elsewhere would do so again.
        if (!_services.Progress.BlocksToPlace().empty() && _services.Progress.BlocksToPlace().front() == first) break;
        hasPlaced = true;
    }
    co_return hasPlaced;
}

bool BuildTutorialAfterBlockConfirmFlow::CheckBlockIsPlacable(const BlockNode& block) const {
    const BlockTemplateInfo& shape = _services.Blocks[block.BlockKey].Template;
    const BlockTransform pose = BlockTransform::FromPlacement(block.Placement, shape);
    // Narrow ones stand somewhere in their grid cell.
    if (shape.IsBuildingPart) {
        const BlockCoord3& middle = block.Placement.Pos;
        // Snaps the position to the building grid and back. Only a position that comes back
        // unchanged can be reached by hand.
        return BlockCoord3(BuildingBlockCoord::Round(middle.RoundToMeter()).ToDelta()) == middle;
    }
    // Every root needs a placeable cell. Those of an upright block at height 0 must also lie on
    // the ground of the build area; a shape without roots passes.
    return std::ranges::all_of(shape.RootPoints, [&](const BlockFaceCoord& root) {
        Dir3 direction{};
        const UMeter3 cell = pose.PosMin + root.ToInnerCoord(pose.Rotation, shape.Size, direction);
        const bool isOnGround = pose.Rotation.Axis == Dir3::Up && cell.Y == UMeter(0);
        return _services.Space.IsPlacable(cell) && (!isOnGround || _services.BuildArea.TestOnGround(cell.To2()));
    });
}

}
