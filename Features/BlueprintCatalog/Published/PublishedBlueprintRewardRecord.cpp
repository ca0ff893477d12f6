/*
 * Keeps the waiting rewards in two dictionaries: all of them by blueprint and kind, and from those
 * the one that each blueprint shows. Update rebuilds both, then sets the red dot and tells the
 * listeners. TryGet and Any read the visible ones, Find and CalculateSum the full set.
 */
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"

#include <algorithm>

#include "Framework/System/Badges/RedDotFlag.h"

namespace Nimb::Game {

void PublishedBlueprintRewardRecord::Update(const std::vector<PublishedBlueprintReward>& rewards) {
    _allRewards.Clear();
    _visibleRewards.Clear();
    for (const PublishedBlueprintReward& reward : rewards) {
        // An entry of the same blueprint and kind is merged and not replaced: sell rewards with 2
        // and 3 sales end as one with 5.
        const auto [kept, isNew] = _allRewards[reward.BlueprintGuid].TryAdd(reward.RewardType, reward);
        if (!isNew) *kept = PublishedBlueprintReward::Merge(*kept, reward);
    }
    for (const auto& [guid, byType] : _allRewards) {
        // A sell reward without paid sales is passed over, so a blueprint can be in _allRewards
        // and show nothing.
        const auto visible = std::ranges::find_if(byType, [](const auto& entry) {
            return entry.first != BlueprintRewardType::SellReward || entry.second.SalesCount != 0;
        });
        if (visible != byType.end()) _visibleRewards.Add(guid, visible->second);
    }
    // Both dictionaries are complete by now, so whoever reacts to the flag or to OnUpdate reads
    // the new state.
    _rewardFlag.SetValueAndNotify(Any());
    OnUpdate();
}

const PublishedBlueprintReward* PublishedBlueprintRewardRecord::Find(BlueprintGuid guid,
                                                                     BlueprintRewardType type) const {
    const auto* byType = _allRewards.Find(guid);
    return byType ? byType->Find(type) : nullptr;
}

PublishedBlueprintRewardRecord::Sum PublishedBlueprintRewardRecord::CalculateSum() const {
    Sum sum;
    for (const auto& [guid, byType] : _allRewards) {
        for (const auto& [type, reward] : byType) {
            sum.Exp = sum.Exp + reward.Exp;
            sum.CreatorCredit = sum.CreatorCredit + reward.CreatorCredit;
        }
    }
    return sum;
}

}
