#pragma once

#include <algorithm>
#include <vector>

#include "Base/Records/RewardGroup.h"
#include "Base/Records/RewardPairComparerForRewardList.h"

namespace Nimb::Base {

// The blocks of a reward, as their presentation takes them.
struct BlockRewardsInputModel {
    std::vector<BlockKeyAndAmount> MannequinBlocks;
    std::vector<BlockKeyAndAmount> SpecialBlocks;
    std::vector<BlockKey> NormalBlocks;
    // Those that the player did not have before.
    std::vector<BlockKey> NewBlocks;

    static const BlockRewardsInputModel Empty;
    static BlockRewardsInputModel FilterOutBlockRewards(const RewardGroup& rewards, std::vector<BlockKey> newBlocks,
                                                        const IRewardItemDetails& details);

    // New blocks alone do not count.
    bool IsEmpty() const { return MannequinBlocks.empty() && SpecialBlocks.empty() && NormalBlocks.empty(); }
    bool IsNewlyAcquired(BlockKey key) const { return std::ranges::find(NewBlocks, key) != NewBlocks.end(); }
    std::vector<BlockKey> NewlyAcquiredNormalBlocks() const;
    std::vector<BlockKey> NewlyAcquiredSpecialBlocks() const;
};

inline const BlockRewardsInputModel BlockRewardsInputModel::Empty;

}
