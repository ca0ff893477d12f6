#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/DateTime.h"

// A season's achievements fill the pages of a board, and their points add up to rewards.
namespace Nimb::Data {

struct AchievementDataSeasonInfo {
    DateTime StartDate, EndDate;

    static void Describe(Record<AchievementDataSeasonInfo>& record);
};

struct AchievementPointRewardInfo {
    Base::AchievementPoint AchievementPoint;
    Base::RewardItems RewardItems;

    static void Describe(Record<AchievementPointRewardInfo>& record);
};

struct AchievementDataInfo {
    AchievementKey Key;
    std::string OverwriteAchievementPointIconAsset;
    Base::SeasonKey SeasonKey;
    std::optional<AchievementDataSeasonInfo> SeasonInfo;
    std::string SeasonIconAsset, SeasonBackgroundAsset, SeasonColorAsset;
    // The pages.
    std::vector<AchievementGroupKey> GroupKeys;
    std::vector<AchievementPointRewardInfo> PointRewardInfos;

    std::optional<UtcFromTo> Period() const;
    static void Describe(Record<AchievementDataInfo>& record);
};

class AchievementDataTable : public SimpleKeyValueTable<AchievementDataTable, AchievementDataInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;

    // Null between the seasons.
    const AchievementDataInfo* TryGetCurrentInfo(UtcTime time) const;
    // Throws a KeyNotFoundException for a group without a season.
    const AchievementDataInfo& GetByGroupKey(const AchievementGroupKey& key) const;
    static AchievementDataInfo CreateErrorInfo(const AchievementKey& key);
};

// Achievements that are shown one after the other in the same place.
using AchievementMemberGrouped = std::vector<AchievementMemberKey>;

// A page of the board.
struct AchievementGroupInfo {
    AchievementGroupKey Key;
    TextKey Name;
    // The template of the page.
    std::string AchievementPageCatalogued;
    std::vector<AchievementMemberGrouped> MemberKeysGrouped;

    // Throws a KeyNotFoundException for a member that is not on the page.
    const AchievementMemberGrouped& GetMemberGroupedByMemberKey(const AchievementMemberKey& key) const;
    // Null when there is none.
    const AchievementMemberGrouped* Find(const AchievementMemberKey& key) const;
    static void Describe(Record<AchievementGroupInfo>& record);
};

class AchievementGroupTable : public SimpleKeyValueTable<AchievementGroupTable, AchievementGroupInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;

    // Throws a KeyNotFoundException for a member without a page.
    const AchievementGroupInfo& GetByMemberKey(const AchievementMemberKey& key) const;
    static AchievementGroupInfo CreateErrorInfo(const AchievementGroupKey& key) { return {key, {}, {}, {}}; }
};

enum class AchievementCollectingConditionResetType { None, StaticDaily, StaticWeekly };

struct AchievementMemberInfo {
    AchievementMemberKey Key;
    // In place of the text that the condition gives.
    std::optional<TextKey> OverwriteDesc;
    std::optional<Base::PlayCondition> PlayCondition;
    // When the player has to start over.
    AchievementCollectingConditionResetType CollectingConditionResetType{};
    AchievementPoint RewardAchievementPoint;

    static void Describe(Record<AchievementMemberInfo>& record);
};

class AchievementMemberTable : public SimpleKeyValueTable<AchievementMemberTable, AchievementMemberInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    static AchievementMemberInfo CreateErrorInfo(const AchievementMemberKey& key) { return {key, {}, {}, {}, {}}; }
};

}
