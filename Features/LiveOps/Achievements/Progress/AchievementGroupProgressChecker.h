#pragma once

#include <cstdint>

#include "Base/Records/PlayConditionProgress.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

// How far the player has come with the achievements that stay for good. Those of a group are taken one after the other.
class AchievementGroupProgressChecker : public Object {
public:
    enum class AchievementGroupRewardState { NotYet, Almost, CouldReceive, Received };
    struct GroupState {
        AchievementGroupRewardState State = AchievementGroupRewardState::Received;
        PlayConditionProgress Progress;
        // The one that the player is at. The last one stays.
        AccountAchievementMemberKey Key;
    };
    static constexpr float AlmostRate = 0.8f;

    AchievementGroupProgressChecker(const AchievementAccountTable& achievements,
                                    const IAccountConditionChecker& conditions,
                                    const AccountAchievementRecordSet& records)
        : _achievements(achievements), _conditions(conditions), _records(records) {}

    GroupState GetState(const AchievementAccountGrouped& group) const;
    PlayConditionProgress GetProgress(const AchievementAccountInfo& achievement) const;
    // When its reward was taken. The start of 1970 if it was not.
    bool TryGetUtcTime(const AccountAchievementMemberKey& key, UtcTime& time) const;
    std::int64_t GetReceivedAchievementCount() const;
    // Of all that there are.
    float GetReceivedAchievementRate() const;

private:
    const AchievementAccountTable& _achievements;
    const IAccountConditionChecker& _conditions;
    const AccountAchievementRecordSet& _records;
};

}
