/*
 * Answers how far each seasonal achievement is and which one of a chain to show. Counts and
 * received points both come through GetCurrentMemberState, which treats an outdated record as
 * empty, so a reset takes effect without the record being changed. Conditions that do not collect
 * within the season are passed to the account checker instead.
 */
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Progress/AchievementRecordSet.h"

namespace Nimb::Game {

AchievementMemberProgressChecker::MemberState AchievementMemberProgressChecker::GetCurrentMemberState(
    const AchievementMemberKey& key) const {
    const AchievementMemberRecord* record = _records.TryGetValue(key);
    // The null check must come first. A missing and an outdated record both yield count 0 and no
    // point received, so after a reset the point can be earned again.
    if (!record || record->IsOutdated(_calendar, _members[key].CollectingConditionResetType, _calendar.Today())) {
        return {};
    }
    return {record->CompleteCount, record->HasReceivedPoint};
}

PlayConditionProgress AchievementMemberProgressChecker::GetProgress(const AchievementMemberKey& key) const {
    const AchievementMemberInfo& info = _members[key];
    // What asks for nothing that is known cannot be done.
    if (!info.PlayCondition) return PlayConditionProgress(false);
    const PlayCondition& condition = *info.PlayCondition;
    if (PlayConditionTypeUtils::IsAchievementCollecting(condition.Key)) {
        // Capped at the needed value, so 7 done of 5 shows as 5.
        return condition.CreateProgress(std::min(GetCurrentMemberState(key).CompleteCount, condition.NeedValueAsInt()));
    }
    // Only logged: the account checker is not told of a reset type, and its progress is returned
    // as it is.
    if (info.CollectingConditionResetType != AchievementCollectingConditionResetType::None) {
        DebugLogger("AchievementMemberProgressChecker")
            .Error("계정형 조건에 ResetType이 설정되었습니다: " + EnumName(info.CollectingConditionResetType) +
                   ", 리셋이 동작하지 않습니다.");
    }
    return _conditions.GetProgress(condition);
}

bool AchievementMemberProgressChecker::CanReceivePoint(const AchievementMemberKey& key) const {
    return !HasReceivedPoint(key) && GetProgress(key).IsFulfilled();
}

// The chain must hold at least one key, since back() is read when all are received. With A and B
// received and C not, C is returned, whether or not it is fulfilled.
AchievementMemberKey AchievementMemberProgressChecker::GetKeyToDisplay(
    const std::vector<AchievementMemberKey>& chain) const {
    const auto next = std::ranges::find_if_not(chain, [this](const auto& key) { return HasReceivedPoint(key); });
    return next == chain.end() ? chain.back() : *next;
}

}
