/*
 * Gathers what a committed answer brought the player into one object for display. The rewards
 * start from the message, or from those the caller passes, and are merged with what the commit
 * results tell, since the blocks of a blueprint, for example, are known only after the commit.
 * Each step goes through the same results and picks those of one class, so the order in which
 * different commands were committed does not shape the outcome.
 */
#include "Model/Transactions/ItemUpdateCommitResult.h"

#include "Engine/Core/Dictionary.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Protocol/Rewards.h"

namespace Nimb::Model {

namespace {

// A commit that told nothing leaves a null entry. dynamic_cast turns null into null, so such
// entries are passed over just like results of another class.
template <class Result, class Use>
void ForEach(ItemUpdateCommitResult::CommitResults results, Use use) {
    for (const auto& result : results) {
        if (const auto* found = dynamic_cast<const Result*>(result.get())) use(*found);
    }
}

RewardGroup CollectBlocks(ItemUpdateCommitResult::CommitResults results) {
    // Both kinds of result add to one sum for each key: a block unlocked once and also added twice
    // becomes a single reward of 3.
    Dictionary<BlockKey, int> amounts;
    ForEach<TryUnlockBlockCommitResult>(results, [&](const auto& result) {
        for (const BlockKey key : result.UnlockedBlockKeys) ++amounts[key];
    });
    ForEach<TryUpdateSpecialBlockCommitResult>(results, [&](const auto& result) {
        for (const auto& [key, amount] : result.AddedBlockKeyAndAmounts) amounts[key] += amount;
    });
    std::vector<RewardPair> rewards;
    for (const auto& [key, amount] : amounts) rewards.emplace_back(key, amount);
    return RewardGroup(std::move(rewards));
}

RewardGroup CollectSeasonCurrencies(ItemUpdateCommitResult::CommitResults results) {
    std::vector<RewardPair> rewards;
    ForEach<UpdateSeasonCurrencyCommitResult>(
        results, [&](const auto& result) { rewards.emplace_back(result.Key, result.DeltaAmount); });
    return RewardGroup(std::move(rewards));
}

RewardGroup CollectBadges(ItemUpdateCommitResult::CommitResults results) {
    std::vector<RewardPair> rewards;
    ForEach<UpdateBadgeItemListCommitResult>(results, [&](const auto& result) {
        for (const BadgeKey key : result.UnlockedBadgeKeys) rewards.emplace_back(key, 1);
    });
    return RewardGroup(std::move(rewards));
}

}

ItemUpdateCommitResult::ItemUpdateCommitResult(const Protocol::ProtoItemUpdateResult& update, CommitResults results)
    : ItemUpdateCommitResult(Protocol::Parse(update), results) {}

// The results are read during construction and not kept, so the span need not outlive it.
ItemUpdateCommitResult::ItemUpdateCommitResult(Base::RewardGroup rewards, CommitResults results)
    : RewardGroup(std::move(rewards)) {
    ForEach<ApplyPerkPipoAddResultCommitResult>(results, [this](const auto& result) {
        for (const auto& [guid, before, after] : result.ApplyPipos()) {
            UnlockedPipos.push_back({guid.PerkKey, before, after});
        }
    });
    CollectNewBlocks(results);
    for (const auto& more : {CollectBlocks(results), CollectSeasonCurrencies(results), CollectBadges(results)}) {
        // Merging may reorder the rewards, so it is left out when there is nothing to add.
        if (!more.IsEmpty()) RewardGroup = Base::RewardGroup::Merge(RewardGroup, more);
    }
    ForEach<AddRewardBlueprintItemCommitResult>(results, [this](const auto& result) {
        BlueprintPresetItems.emplace_back(result.BlueprintItemRecord, result.BlueprintPresetKey);
    });
}

// The order of the calls below sets the order of the keys: unlocked blocks come first, even if
// their result stands last. Keys are appended without a check for duplicates, so one that two
// results tell of stands there twice.
void ItemUpdateCommitResult::CollectNewBlocks(CommitResults results) {
    const auto add = [this](const std::vector<BlockKey>& keys) {
        NewBlockKeys.insert(NewBlockKeys.end(), keys.begin(), keys.end());
    };
    const auto addAcquired = [&](const auto& result) { add(result.NewlyAcquiredBlockKeys); };
    ForEach<UnlockBlockCommitResult>(results, [&](const auto& result) { add(result.NewlyUnlockedBlockKeys); });
    ForEach<UpdateSpecialBlockInventoryCommitResult>(results, addAcquired);
    ForEach<UpdateMannequinBlockInventoryCommitResult>(results, addAcquired);
    ForEach<TryUnlockBlockCommitResult>(results, addAcquired);
    ForEach<TryUpdateSpecialBlockCommitResult>(results, addAcquired);
}

}
