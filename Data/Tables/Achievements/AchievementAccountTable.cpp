/*
 * Describes the columns of these achievements and sorts the rows into their groups while the table
 * is being built, so that a group is later found by its key alone.
 */
#include "Data/Tables/Achievements/AchievementAccountTable.h"

namespace Nimb::Data {

void AchievementAccountInfo::Describe(Record<AchievementAccountInfo>& record) {
    using Info = AchievementAccountInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Info::OverwriteDesc>();
    record.Field<&Info::AchievementGroup>().With(TV::Required());
    record.Field<&Info::PlayCondition>().With(TV::Required());
    record.Field<&Info::RewardItems>().With(TV::SingleRewardItems(), TV::Required());
}

AchievementAccountTable::AchievementAccountTable(std::vector<AchievementAccountInfo> rows)
    : SimpleKeyValueTable(std::move(rows)) {
    // Goes over the stored rows, because the parameter was already moved into the base class.
    for (const AchievementAccountInfo& row : Rows()) {
        // The first row of a group creates the entry, and later ones join it.
        AchievementAccountGrouped& group = _groupDict[row.AchievementGroup];
        group.AchievementGroup = row.AchievementGroup;
        group.Add(row);
    }
}

const AchievementAccountGrouped& AchievementAccountTable::GetAchievementAccountGrouped(
    const AchievementGroupKey& key) const {
    return _groupDict.At(key);
}

const RegisterTable<AchievementAccountTable> registeredAchievementAccountTable("Achievement_Account");

}
