#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A level of the season pass.
class VeskPassRewardInfo {
public:
    struct BuyVeskPassReward {
        Base::RewardItems RewardItems;

        static void Describe(Record<BuyVeskPassReward>& record);
    };

    VeskPassRewardKey Key;
    VeskPassRewardGroupKey Group;
    Base::Level Level;
    // All that it takes from the beginning on.
    Base::VeskPassExp VeskPassExp;
    bool IsSpecialReward = false;

    RewardPair FreeReward() const { return _rewardItems.Single(); }
    // Only for those who bought the pass.
    RewardPair VeskPassReward() const { return _buyVeskPassReward.RewardItems.Single(); }
    const Base::RewardItems& FreeItems() const { return _rewardItems; }
    const Base::RewardItems& VeskPassItems() const { return _buyVeskPassReward.RewardItems; }
    static void Describe(Record<VeskPassRewardInfo>& record);

private:
    RewardItems _rewardItems;
    BuyVeskPassReward _buyVeskPassReward;
};

// A group holds the levels of a pass, from the first one up. What is asked of a group without levels throws a
// KeyNotFoundException, and of a level that the group does not have an IndexOutOfRangeException.
class VeskPassRewardTable : public DictionaryTable<VeskPassRewardTable, VeskPassRewardInfo> {
public:
    using Levels = RowGroup<VeskPassRewardInfo>;

    explicit VeskPassRewardTable(std::vector<VeskPassRewardInfo> rows);

    using DictionaryTable::operator[];
    // Empty for a missing group, which is logged.
    const Levels& operator[](const VeskPassRewardGroupKey& group) const;
    const VeskPassRewardInfo& GetRewardInfo(const VeskPassRewardGroupKey& group, Level level) const;
    Level GetMaxLevel(const VeskPassRewardGroupKey& group) const { return _groups.At(group).Last().Level; }
    VeskPassExp GetMaxLevelExp(const VeskPassRewardGroupKey& group) const;
    VeskPassExp GetRequireExp(const VeskPassRewardGroupKey& group, Level level) const;
    Level GetLevelFromExp(const VeskPassRewardGroupKey& group, VeskPassExp exp) const;
    // The next highlighted reward for those who bought the pass, and its level.
    std::optional<std::pair<Level, RewardPair>> GetNextSpecialReward(const VeskPassRewardGroupKey& group,
                                                                     Level level) const;
    static VeskPassRewardInfo CreateErrorInfo(const VeskPassRewardKey& key);

private:
    Dictionary<VeskPassRewardGroupKey, Levels> _groups;
};

}
