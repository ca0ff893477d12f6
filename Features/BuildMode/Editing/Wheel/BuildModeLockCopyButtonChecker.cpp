/*
 * Finds the first reason that stops the player from placing another copy of a block, or none.
 * Special blocks depend on the inventory alone, while others pass through the tests for
 * replacement, unlocking and missing pieces in that order.
 */
#include "Features/BuildMode/Editing/Wheel/BuildModeLockCopyButtonChecker.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

namespace Nimb::Game {

std::optional<BuildModeLockCopyButtonReason> BuildModeLockCopyButtonChecker::CheckIsLocked(BlockKey blockKey) const {
    using Reason = BuildModeLockCopyButtonReason;
    using enum BuildModeLockCopyButtonReasonType;
    const BlockDetailInfo& block = _blocks[blockKey].Detail;
    if (block.IsSpecialBlock()) {
        // A special block that is in the inventory leaves here without a reason, so the tests for
        // locks and pieces below never apply to it.
        if (Has(_inventory, blockKey)) return {};
        return Reason{NotEnoughSpecialBlock, {}};
    }
    if (_replacementBlocks.IsReplacementBlock(blockKey)) return Reason{IsReplacementBlock, {}};
    if (_unlockedChecker.IsLocked(blockKey)) return Reason{block.IsMembership ? NoMembershipBlock : UnlockedBlock, {}};
    const BlockPiece missing = _purchases.GetInsufficientBlockPieceToSpawn(blockKey);
    // A default piece means that nothing is missing. Any other goes out with the reason, so that
    // the caller can tell what is short.
    if (missing != BlockPiece()) return Reason{NotEnoughBlockPiece, missing};
    return {};
}

}
