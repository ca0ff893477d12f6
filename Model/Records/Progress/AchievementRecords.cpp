/*
 * Turns server answers into achievement records and tells whether a count belongs to a period that
 * has ended. The account set is filled on construction, while the season set is refilled by each
 * Update. IsOutdated only reports and leaves the count as it is.
 */
#include "Base/Time/Calendar.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

AccountAchievementRecordSet::AccountAchievementRecordSet(
    const Protocol::ProtoGetAccountAchievementRewardReceiptsRes& response) {
    for (const auto& receipt : response.accountachievementrewardreceipts()) {
        _dictionary.Add(AccountAchievementMemberKey(receipt.accountachievementkey()),
                        UtcTime(receipt.receivedunixmillisec()));
    }
}

UtcTime AccountAchievementRecordSet::operator[](AccountAchievementMemberKey key) const {
    const UtcTime* received = _dictionary.Find(key);
    return received ? *received : UtcTime();
}

bool AchievementMemberRecord::IsOutdated(const Calendar& calendar, AchievementCollectingConditionResetType resetType,
                                         GameDate today) const {
    const GameDate last = calendar.GetDateOf(LastUpdateTime);
    switch (resetType) {
        case AchievementCollectingConditionResetType::None: return false;
        // A count changed today is still current; one from yesterday is not.
        case AchievementCollectingConditionResetType::StaticDaily: return last.IsPastThan(today);
        case AchievementCollectingConditionResetType::StaticWeekly:
            // A count changed on a Wednesday lasts through Sunday, as the Monday after it is the
            // first day that makes this true.
            return calendar.GetBeginDayOfNextDayOfWeek(last, DayOfWeek::Monday).IsPastOrSameDate(today);
    }
    ThrowOutOfRange("resetType", static_cast<int>(resetType));
}

void AchievementRecordSet::Update(AchievementKey key, const Protocol::ProtoGetSeasonAchievementInfoRes& response) {
    Key = key;
    AchievementPoint = Base::AchievementPoint(response.achievementpoint());
    LastRewardReceivedAchievementPoint = Base::AchievementPoint(response.lastrewardedpointkey());
    // Records of the former answer must go first, or counts missing from the new one would live
    // on.
    _records.Clear();
    for (const auto& progress : response.progresslist()) {
        const AchievementMemberKey memberKey(progress.achievementmemberkey());
        _records.Add(memberKey, {.MemberKey = memberKey,
                                 .CompleteCount = progress.completecount(),
                                 .HasReceivedPoint = progress.havereceivepoint(),
                                 .LastUpdateTime = UtcTime(progress.lastupdatetime())});
    }
}

AchievementMemberRecord& AchievementRecordSet::operator[](AchievementMemberKey key) {
    // TryAdd leaves a record that is there untouched; a new one has its key set and a count of 0.
    return *_records.TryAdd(key, {.MemberKey = key}).first;
}

}
