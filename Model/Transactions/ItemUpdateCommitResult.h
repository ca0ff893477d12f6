#pragma once

#include <span>

#include "Base/Records/BlockRewardsInputModel.h"
#include "Base/Types/LevelKeys.h"
#include "Model/Transactions/Command.h"

namespace Nimb::Model {

// What the player got, once the answer that brought it is committed.
struct ItemUpdateCommitResult {
    struct UnlockedPipo {
        Base::PerkKey PerkKey;
        // The first one is zero for a new Pipo.
        Level Before, After;

        bool operator==(const UnlockedPipo&) const = default;
    };
    using CommitResults = std::span<const std::shared_ptr<const ICommitResult>>;
    using BlueprintPresetItem = std::pair<std::shared_ptr<BlueprintItemRecord>, BlueprintPresetKey>;

    // All of it, for display.
    Base::RewardGroup RewardGroup;
    std::vector<UnlockedPipo> UnlockedPipos;
    // Those that the player could not use before.
    std::vector<BlockKey> NewBlockKeys;
    std::vector<BlueprintPresetItem> BlueprintPresetItems;

    ItemUpdateCommitResult() = default;
    ItemUpdateCommitResult(const Protocol::ProtoItemUpdateResult& update, CommitResults results);
    ItemUpdateCommitResult(Base::RewardGroup rewards, CommitResults results);

    bool IsEmpty() const { return RewardGroup.IsEmpty(); }
    BlockRewardsInputModel FilterOutBlockRewards(const IRewardItemDetails& details) const {
        return BlockRewardsInputModel::FilterOutBlockRewards(RewardGroup, NewBlockKeys, details);
    }

private:
    void CollectNewBlocks(CommitResults results);
};

}
