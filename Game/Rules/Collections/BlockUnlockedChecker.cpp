/*
 * Decides whether a block may be used, either from the player's unlock record and membership or,
 * standalone, from the replacement table. Membership counts only for blocks marked as such.
 */
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"

namespace Nimb::Game {

bool BlockUnlockedChecker::IsUnlocked(BlockKey block) const {
    if (_unlocked.IsUnlocked(block)) return true;
    return _memberships && _blocks[block].Detail.IsMembership && _memberships->CanUseMembershipBlocks();
}

bool StandaloneBuildModeBlockUnlockedChecker::IsUnlocked(BlockKey block) const {
    return !_replacements.IsReplacementBlock(block);
}

}
