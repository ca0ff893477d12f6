/*
 * Sorts the block rewards of a group into mannequin, special and normal blocks, and picks out
 * those that are new. FilterOutBlockRewards fills the model once; the two queries then check its
 * lists against NewBlocks.
 */
#include "Base/Records/BlockRewardsInputModel.h"

namespace Nimb::Base {

BlockRewardsInputModel BlockRewardsInputModel::FilterOutBlockRewards(const RewardGroup& rewards,
                                                                     std::vector<BlockKey> newBlocks,
                                                                     const IRewardItemDetails& details) {
    BlockRewardsInputModel model;
    for (const RewardPair& reward : rewards) {
        const auto item = reward.TryCastAsBlock();
        if (!item) continue;
        const auto block = details.GetBlock(item->Key);
        // Tested first, so a mannequin block lands here even if it also counts as special.
        if (block.IsMannequin) {
            model.MannequinBlocks.push_back(*item);
        } else if (block.IsSpecialBlock()) {
            model.SpecialBlocks.push_back(*item);
        } else {
            // Only the key is kept, so a reward of 5 equal blocks adds one entry.
            model.NormalBlocks.push_back(item->Key);
        }
    }
    model.NewBlocks = std::move(newBlocks);
    return model;
}

std::vector<BlockKey> BlockRewardsInputModel::NewlyAcquiredNormalBlocks() const {
    std::vector<BlockKey> keys;
    // Keeps the order of NormalBlocks, and repeated keys stay repeated.
    std::ranges::copy_if(NormalBlocks, std::back_inserter(keys), [this](BlockKey key) { return IsNewlyAcquired(key); });
    return keys;
}

std::vector<BlockKey> BlockRewardsInputModel::NewlyAcquiredSpecialBlocks() const {
    std::vector<BlockKey> keys;
    for (const auto& [key, amount] : SpecialBlocks) {
        if (IsNewlyAcquired(key)) keys.push_back(key);
    }
    return keys;
}

}
