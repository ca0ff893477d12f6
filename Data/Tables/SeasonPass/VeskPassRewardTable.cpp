/*
 * Holds the levels of each pass, grouped, and answers what a level costs, which level some
 * experience reaches and which special reward comes next. The constructor sorts the rows into
 * groups in table order. Positions stand for levels here, so the rows of a group must run from
 * level 1 upwards without gaps.
 */
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"

namespace Nimb::Data {

void VeskPassRewardInfo::BuyVeskPassReward::Describe(Record<BuyVeskPassReward>& record) {
    record.Field<&BuyVeskPassReward::RewardItems>().With(TV::Required(), TV::SingleRewardItems());
}

void VeskPassRewardInfo::Describe(Record<VeskPassRewardInfo>& record) {
    using Self = VeskPassRewardInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::Group>().With(TV::Required());
    record.Field<&Self::Level>().With(TV::PositiveNum(), TV::Required());
    record.Field<&Self::VeskPassExp>().With(TV::Required(), TV::NonNegativeNum());
    record.Fields<&Self::IsSpecialReward>();
    record.Field("RewardItems", &Self::_rewardItems).With(TV::Required(), TV::SingleRewardItems());
    record.Field("BuyVeskPass", &Self::_buyVeskPassReward).With(TV::Required());
}

VeskPassRewardTable::VeskPassRewardTable(std::vector<VeskPassRewardInfo> rows) : DictionaryTable(std::move(rows)) {
    // The parameter has been moved from, so the rows are read back from the base. The groups keep
    // pointers to them.
    for (const VeskPassRewardInfo& row : Rows()) _groups[row.Group].Add(row);
}

const VeskPassRewardTable::Levels& VeskPassRewardTable::operator[](const VeskPassRewardGroupKey& group) const {
    // Static because it is returned by reference and has to outlive the call.
    static const Levels none;
    if (const Levels* levels = _groups.Find(group)) return *levels;
    DebugLogger("VeskPassRewardTable").KeyNotFound(group);
    return none;
}

const VeskPassRewardInfo& VeskPassRewardTable::GetRewardInfo(const VeskPassRewardGroupKey& group, Level level) const {
    return _groups.At(group)[level.ToIndex()];
}

VeskPassExp VeskPassRewardTable::GetMaxLevelExp(const VeskPassRewardGroupKey& group) const {
    return _groups.At(group).Last().VeskPassExp;
}

VeskPassExp VeskPassRewardTable::GetRequireExp(const VeskPassRewardGroupKey& group, Level level) const {
    // The first level costs nothing, whatever its row says. The group is not looked up for it.
    if (level == Level::One) return VeskPassExp();
    // Levels past the top are given the top level's experience, where GetRewardInfo would throw
    // for them.
    if (level >= GetMaxLevel(group)) return GetMaxLevelExp(group);
    return GetRewardInfo(group, level).VeskPassExp;
}

Level VeskPassRewardTable::GetLevelFromExp(const VeskPassRewardGroupKey& group, VeskPassExp exp) const {
    Level reached = Level::One;
    for (const VeskPassRewardInfo& row : _groups.At(group)) {
        // Goes through the whole group, and the last row that is paid for wins. With rows at 0,
        // 100 and 250, an experience of 120 gives level 2 and exactly 250 gives level 3.
        if (row.VeskPassExp <= exp) reached = row.Level;
    }
    return reached;
}

std::optional<std::pair<Level, RewardPair>> VeskPassRewardTable::GetNextSpecialReward(
    const VeskPassRewardGroupKey& group, Level level) const {
    const Levels& levels = _groups.At(group);
    // Levels count from 1 and positions from 0, so the value of a level is the position of the one
    // above it. From level 3 the search starts at position 3, which is level 4. At the top level
    // it ends at once without a result.
    for (int above = level.GetValue(); above < levels.Count(); ++above) {
        if (levels[above].IsSpecialReward) return std::pair(Level(above + 1), levels[above].VeskPassReward());
    }
    return std::nullopt;
}

VeskPassRewardInfo VeskPassRewardTable::CreateErrorInfo(const VeskPassRewardKey&) {
    VeskPassRewardInfo info;
    info.Key = VeskPassRewardKey("Error");
    info.Group = VeskPassRewardGroupKey("Error");
    info.Level = Level(9999);
    return info;
}

const RegisterTable<VeskPassRewardTable> registeredVeskPassRewardTable("VeskPass_PassReward");

}
