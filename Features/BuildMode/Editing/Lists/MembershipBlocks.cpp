/*
 * Follows the membership by listening to three store commands and reading the checker again after
 * each of them. The right to the members' blocks, once seen, is kept for the life of the object,
 * while the time, the timer and the type follow the latest answer.
 */
#include "Features/BuildMode/Editing/Lists/MembershipBlocks.h"

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Model/Records/Blocks/BlockUnlockInfoRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

BuildModeMembershipBlockAvailability::BuildModeMembershipBlockAvailability(const IMembershipChecker& membershipChecker,
                                                                           TransactionNotifier& notifier)
    : _membershipChecker(membershipChecker) {
    const auto update = [this] { Update(); };
    _subscriptions += notifier.Subscribe<UpdateMembershipInfoCommand>(update);
    _subscriptions += notifier.Subscribe<UpdateMembershipPurchaseInfoCommand>(update);
    _subscriptions += notifier.Subscribe<UpdateLiteMembershipPurchaseInfoCommand>(update);
    // Reads the state once at the start, as the commands only tell of later changes.
    Update();
}

void BuildModeMembershipBlockAvailability::Update() {
    const auto use = _membershipChecker.GetBlockUse();
    // Or-ed and not assigned, so a membership that runs out does not take the blocks away.
    _available |= use.has_value();
    _expireTime = use ? use->ExpireTime : UtcTime();
    _showTimer = use && use->ShowTimer;
    _membershipType = _membershipChecker.GetLatestBenefitExpireMembershipType(BenefitType::MembershipBlockAvailable);
    OnUpdate();
}

bool BuildModeBlockUnlockedChecker::IsUnlocked(BlockKey block) const {
    return _unlocked.IsUnlocked(block) || (_membershipBlocks.Available() && _blocks[block].Detail.IsMembership);
}

}
