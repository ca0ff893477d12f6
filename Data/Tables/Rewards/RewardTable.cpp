/*
 * Looks rewards up by number, answering an unknown one from _errorRows instead of throwing.
 */
#include "Data/Tables/Rewards/RewardTable.h"

namespace Nimb::Data {

// The index points into _rows, so _rows has to be declared, and thus filled, before _dict.
RewardTable::RewardTable(std::vector<RewardInfo> rows)
    : _rows(std::move(rows)), _dict(IndexRows<RewardTable>(_rows, &RewardInfo::RewardKey)) {}

const RewardInfo& RewardTable::operator[](int rewardKey) const {
    const RewardInfo* row = _dict.Find(rewardKey);
    return row ? *row : _errorRows.Get(rewardKey);
}

const RegisterTable<RewardTable> registeredRewardTable("RewardTable");

}
