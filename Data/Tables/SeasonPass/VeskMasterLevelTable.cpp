/*
 * Groups the master level rewards by level and converts between experience and levels. The
 * constructor fills a map sorted by level, and the lookups by level and by experience rest on that
 * order. Where a level ends is the greatest experience among its rewards, which is also where the
 * next one starts.
 */
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"

#include <algorithm>

namespace Nimb::Data {

void VeskMasterLevelRewardInfo::Describe(Record<VeskMasterLevelRewardInfo>& record) {
    using Self = VeskMasterLevelRewardInfo;
    record.Field<&Self::Index>().With(TV::Unique(), TV::Required());
    record.Field<&Self::Level>().With(TV::Required());
    record.Field<&Self::VeskMasterExp>().With(TV::Required());
    record.Fields<&Self::RewardItems>();
    record.Field<&Self::IsSpecial>().With(TV::Required());
}

VeskMasterExp VeskMasterLevelRewardInfoGroup::GetMaxExp() const {
    // Needs at least one row. The groups in _levels have one, since a group is created there only
    // to take a row.
    return std::ranges::max(*this, {}, &VeskMasterLevelRewardInfo::VeskMasterExp).VeskMasterExp;
}

VeskMasterLevelTable::VeskMasterLevelTable(std::vector<VeskMasterLevelRewardInfo> rows) : RowList(std::move(rows)) {
    // Goes over the base's rows because the parameter has been moved from by now. The groups keep
    // pointers to these rows.
    for (const VeskMasterLevelRewardInfo& row : *this) _levels[row.Level].Add(row);
}

const VeskMasterLevelRewardInfoGroup& VeskMasterLevelTable::operator[](Level level) const {
    const auto found = _levels.find(level);
    if (found == _levels.end()) throw KeyNotFoundException("There is no master level " + level.ToString());
    return found->second;
}

const VeskMasterLevelRewardInfo& VeskMasterLevelTable::operator[](int index) const {
    const auto found = std::ranges::find(*this, index, &VeskMasterLevelRewardInfo::Index);
    if (found == end()) throw KeyNotFoundException("There is no master reward " + std::to_string(index));
    return *found;
}

Level VeskMasterLevelTable::GetLevelFromExp(VeskMasterExp exp) const {
    Level reached = Level::One;
    for (const auto& [level, rewards] : _levels) {
        reached = level;
        // An experience equal to the end of a level already belongs to the next. With ends at 100
        // and 250, 99 gives the first level and 100 the second, while 250 and more stay at the
        // second because no level follows.
        if (exp < rewards.GetMaxExp()) break;
    }
    return reached;
}

std::pair<VeskMasterExp, VeskMasterExp> VeskMasterLevelTable::GetExpRange(Level level) const {
    const VeskMasterExp end = (*this)[level].GetMaxExp();
    if (level <= Level::One) return {VeskMasterExp(), end};
    // With the same ends, the second level gives 100 to 250. The level below must be in the table
    // too, or the lookup throws.
    return {(*this)[level.Prev()].GetMaxExp(), end};
}

const VeskMasterLevelTable::Levels::value_type& VeskMasterLevelTable::Highest() const {
    if (_levels.empty()) throw InvalidOperationException("There are no master levels.");
    return *_levels.rbegin();
}

const RegisterTable<VeskMasterLevelTable> registeredVeskMasterLevelTable("Player_VeskMasterLevel");

}
