/*
 * Holds achievements as single rows and, beside them, in groups. The constructor fills the groups
 * from the rows, and the public methods only read them afterwards.
 */
#pragma once

#include <ranges>

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// An achievement that stays, whatever the season.
struct AchievementAccountInfo {
    AccountAchievementMemberKey Key;
    // In place of the text that the condition gives.
    std::optional<TextKey> OverwriteDesc;
    AchievementGroupKey AchievementGroup;
    // Describe marks this as required, although the type leaves room for a row without one.
    std::optional<Base::PlayCondition> PlayCondition;
    Base::RewardItems RewardItems;

    static void Describe(Record<AchievementAccountInfo>& record);
};

// Carries its own key, since the list of groups below yields values without the keys they are
// stored under.
struct AchievementAccountGrouped : RowGroup<AchievementAccountInfo> {
    AchievementGroupKey AchievementGroup;
};

class AchievementAccountTable : public SimpleKeyValueTable<AchievementAccountTable, AchievementAccountInfo> {
public:
    explicit AchievementAccountTable(std::vector<AchievementAccountInfo> rows);

    // Throws a KeyNotFoundException for a group without achievements.
    const AchievementAccountGrouped& GetAchievementAccountGrouped(const AchievementGroupKey& key) const;
    // A view and not a copy: it reads the dictionary while being iterated, so the table must
    // outlive it.
    auto GetAchievementAccountGroupList() const { return std::views::values(_groupDict); }
    auto GetGroupKeys() const { return std::views::keys(_groupDict); }

private:
    Dictionary<AchievementGroupKey, AchievementAccountGrouped> _groupDict;
};

}
