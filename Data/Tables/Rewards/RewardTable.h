#pragma once

#include "Base/Records/RewardInfo.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// Rewards by their number. A missing one is worth a single green essence.
class RewardTable {
public:
    using Row = RewardInfo;

    explicit RewardTable(std::vector<RewardInfo> rows);
    const RewardInfo& operator[](int rewardKey) const;
    static RewardInfo CreateErrorInfo(int rewardKey) { return RewardInfo::CreateError(rewardKey); }

private:
    std::vector<RewardInfo> _rows;
    RowIndex<int, RewardInfo> _dict;
    mutable ErrorRows<RewardTable, int, RewardInfo> _errorRows;
};

}
