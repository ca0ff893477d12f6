/*
 * Counts the normal blocks in a reward that are still locked, and tells whether a reward holds
 * nothing else and none of them is new.
 */
#include "Data/Tables/Shops/PackageBlocks.h"

#include <algorithm>

#include "Base/Records/RewardItems.h"

namespace Nimb::Data::PackageBlocks {

// A locked block that is listed twice counts twice.
int CountNew(const RewardItems& rewards, const IsUnlocked& isUnlocked) {
    return static_cast<int>(std::ranges::count_if(rewards.NormalBlocks(), std::not_fn(isUnlocked)));
}

bool BringNothing(const RewardItems& rewards, const IsUnlocked& isUnlocked) {
    const auto& blocks = rewards.NormalBlocks();
    // An empty list must not count as bringing nothing, since the reward may hold other things.
    // The last test finds those: two unlocked blocks in a reward group that counts 3 give false.
    return !blocks.empty() && CountNew(rewards, isUnlocked) == 0 &&
           rewards.ToRewardGroup().Count() == std::ssize(blocks);
}

}
