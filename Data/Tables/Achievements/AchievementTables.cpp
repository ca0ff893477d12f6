/*
 * Describes the columns of the achievement tables and answers questions that run upward: which
 * group has a member, which season has a group, and which season a moment falls in. The tables are
 * tied by keys, as a season lists its groups and a group lists its members in smaller sets. The
 * searches walk the rows in turn and stop at the first match, and what they return refers to data
 * inside the table.
 */
#include "Data/Tables/Achievements/AchievementTables.h"

#include "Base/Collections/Lists.h"
#include "Base/Types/TimeParsing.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void AchievementDataSeasonInfo::Describe(Record<AchievementDataSeasonInfo>& record) {
    using Self = AchievementDataSeasonInfo;
    // The dates are converted only when Period is asked for, so their format is checked here, with
    // the row.
    record.Field<&Self::StartDate>().With(TV::DateTimeFormatted(), TV::Required());
    record.Field<&Self::EndDate>().With(TV::DateTimeFormatted(), TV::Required());
}

void AchievementPointRewardInfo::Describe(Record<AchievementPointRewardInfo>& record) {
    using Self = AchievementPointRewardInfo;
    record.Field<&Self::AchievementPoint>().With(TV::Required());
    record.Field<&Self::RewardItems>().With(TV::SingleRewardItems(), TV::Required());
}

void AchievementDataInfo::Describe(Record<AchievementDataInfo>& record) {
    using Info = AchievementDataInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::OverwriteAchievementPointIconAsset>().With(TV::Required(), TV::CataloguedSprite());
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>(), TV::Required());
    // The column is named explicitly because it differs from the name of the member, as with the
    // other fields here that are given a string.
    record.Field("Season", &Info::SeasonInfo).With(TV::Required());
    record.Field<&Info::SeasonIconAsset>().With(TV::Required(), TV::CataloguedSprite());
    record.Field<&Info::SeasonBackgroundAsset>().With(TV::CataloguedSprite(), TV::Required());
    record.Field<&Info::SeasonColorAsset>().With(TV::CataloguedType("DataAsset"), TV::Required());
    record.Field("AchievementGroupKey", &Info::GroupKeys)
        .With(TV::Required(), TV::TableKeyRef<AchievementGroupTable>());
    record.Field("SumOfAchievementPointReward", &Info::PointRewardInfos).With(TV::Required());
}

std::optional<UtcFromTo> AchievementDataInfo::Period() const {
    // A row without season dates has no period, which the search for the current season has to
    // allow for.
    if (!SeasonInfo) return std::nullopt;
    return UtcFromTo(ToUtcTime(SeasonInfo->StartDate), ToUtcTime(SeasonInfo->EndDate));
}

const AchievementDataInfo* AchievementDataTable::TryGetCurrentInfo(UtcTime time) const {
    for (const AchievementDataInfo& season : Values()) {
        const auto period = season.Period();
        // Rows without a period are skipped. Where two periods overlap, the earlier row wins.
        if (period && period->Contains(time)) return &season;
    }
    return nullptr;
}

const AchievementDataInfo& AchievementDataTable::GetByGroupKey(const AchievementGroupKey& key) const {
    for (const AchievementDataInfo& season : Values()) {
        // A group listed by several seasons belongs to the first of them.
        if (Contains(season.GroupKeys, key)) return season;
    }
    throw KeyNotFoundException("No season has the achievement group " + key.ToString());
}

AchievementDataInfo AchievementDataTable::CreateErrorInfo(const AchievementKey& key) {
    // Only the key is filled in, so the other fields keep their defaults and callers cannot count
    // on the required ones.
    AchievementDataInfo info;
    info.Key = key;
    return info;
}

void AchievementGroupInfo::Describe(Record<AchievementGroupInfo>& record) {
    using Self = AchievementGroupInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::Name>();
    record.Field<&Self::AchievementPageCatalogued>().With(TV::Required(), TV::CataloguedTemplate());
    record.Field("AchievementMemberKey", &Self::MemberKeysGrouped)
        .With(TV::TableKeyRef<AchievementMemberTable>(), TV::Required());
}

const AchievementMemberGrouped* AchievementGroupInfo::Find(const AchievementMemberKey& key) const {
    // Returns the whole set that holds the key, not the member itself. With the sets {A, B} and
    // {C}, asking for B gives {A, B}, and asking for D gives null.
    return TryGet(MemberKeysGrouped, [&](const auto& members) { return Contains(members, key); });
}

const AchievementMemberGrouped& AchievementGroupInfo::GetMemberGroupedByMemberKey(
    const AchievementMemberKey& key) const {
    // The throwing form of Find, for callers that expect the member to be in this group. The
    // message names both keys.
    if (const AchievementMemberGrouped* members = Find(key)) return *members;
    throw KeyNotFoundException("The achievement group " + Key.ToString() + " has no member " + key.ToString());
}

const AchievementGroupInfo& AchievementGroupTable::GetByMemberKey(const AchievementMemberKey& key) const {
    for (const AchievementGroupInfo& group : Values()) {
        // Find serves as a plain test here, so the set it found is dropped. To get it, call
        // GetMemberGroupedByMemberKey on the returned group.
        if (group.Find(key)) return group;
    }
    throw KeyNotFoundException("No achievement group has the member " + key.ToString());
}

void AchievementMemberInfo::Describe(Record<AchievementMemberInfo>& record) {
    using Info = AchievementMemberInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Info::OverwriteDesc>();
    record.Field<&Info::PlayCondition>().With(TV::Required());
    record.Fields<&Info::CollectingConditionResetType>();
    // A member has to be worth at least some points, so zero is not accepted.
    record.Field<&Info::RewardAchievementPoint>().With(TV::Required(), TV::PositiveNum());
}

const RegisterTable<AchievementDataTable> registeredAchievementDataTable("Achievement_Data");
const RegisterTable<AchievementGroupTable> registeredAchievementGroupTable("Achievement_Group");
const RegisterTable<AchievementMemberTable> registeredAchievementMemberTable("Achievement_Member");

}
