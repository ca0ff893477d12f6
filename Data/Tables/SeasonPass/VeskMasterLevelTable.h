#pragma once

#include <map>

#include "Base/Records/RewardItems.h"
#include "Base/Types/LevelKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A reward on the way through a master level.
struct VeskMasterLevelRewardInfo {
    // Counts through all levels.
    int Index = 0;
    Base::Level Level;
    // All that it takes from the beginning on.
    Base::VeskMasterExp VeskMasterExp;
    Base::RewardItems RewardItems;
    bool IsSpecial = false;

    static void Describe(Record<VeskMasterLevelRewardInfo>& record);
};

struct VeskMasterLevelRewardInfoGroup : RowGroup<VeskMasterLevelRewardInfo> {
    // Where the next level begins.
    VeskMasterExp GetMaxExp() const;
};

class VeskMasterLevelTable : public RowList<VeskMasterLevelRewardInfo> {
public:
    explicit VeskMasterLevelTable(std::vector<VeskMasterLevelRewardInfo> rows);

    // Both throw a KeyNotFoundException when there is none. The number is that of the reward.
    const VeskMasterLevelRewardInfoGroup& operator[](Level level) const;
    const VeskMasterLevelRewardInfo& operator[](int index) const;

    Level GetLevelFromExp(VeskMasterExp exp) const;
    // From where the level begins to where the next one does.
    std::pair<VeskMasterExp, VeskMasterExp> GetExpRange(Level level) const;
    // Throw an InvalidOperationException when the table is empty.
    Level GetMaxLevel() const { return Highest().first; }
    int GetLastRewardIndex() const { return Highest().second.Last().Index; }

private:
    using Levels = std::map<Level, VeskMasterLevelRewardInfoGroup>;

    const Levels::value_type& Highest() const;

    Levels _levels;
};

}
