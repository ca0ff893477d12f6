/*
 * Works out the state of lasting achievements from their conditions and the times at which rewards
 * were received. GetState walks a group in order and stops at the first reward not yet taken,
 * using GetProgress and TryGetUtcTime for each step.
 */
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"

namespace Nimb::Game {

AchievementGroupProgressChecker::GroupState AchievementGroupProgressChecker::GetState(
    const AchievementAccountGrouped& group) const {
    using enum AchievementGroupRewardState;
    // An empty group returns this default, which counts as Received and has a default key.
    GroupState last;
    for (const AchievementAccountInfo& achievement : group) {
        // Set before the check, so that when all are received the last achievement remains as the
        // result.
        last = {Received, GetProgress(achievement), achievement.Key};
        UtcTime received;
        if (TryGetUtcTime(achievement.Key, received)) continue;
        const float rate = last.Progress.GetProgressRate();
        // A rate of 0.5 gives NotYet, 0.85 gives Almost and 1 gives CouldReceive. The full rate
        // must be tested first, as it also passes AlmostRate.
        last.State = rate >= 1 ? CouldReceive : rate >= AlmostRate ? Almost : NotYet;
        break;
    }
    return last;
}

PlayConditionProgress AchievementGroupProgressChecker::GetProgress(const AchievementAccountInfo& achievement) const {
    return achievement.PlayCondition ? _conditions.GetProgress(*achievement.PlayCondition)
                                     : PlayConditionProgress(false);
}

bool AchievementGroupProgressChecker::TryGetUtcTime(const AccountAchievementMemberKey& key, UtcTime& time) const {
    time = _records[key];
    // The default time marks a reward not taken; time is written in either case.
    return time != UtcTime();
}

std::int64_t AchievementGroupProgressChecker::GetReceivedAchievementCount() const {
    return _records.Count([](const auto&, UtcTime received) { return received != UtcTime(); });
}

float AchievementGroupProgressChecker::GetReceivedAchievementRate() const {
    // Both counts are cast before dividing, as whole numbers would drop the fraction: 3 of 12
    // gives 0.25.
    return static_cast<float>(GetReceivedAchievementCount()) / static_cast<float>(_achievements.Count());
}

}
