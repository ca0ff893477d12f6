#pragma once

#include <vector>

#include "Base/Records/PlayConditionProgress.h"
#include "Base/Types/ProgressKeys.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

// How far the player has come with each achievement of the season, as of today.
class AchievementMemberProgressChecker : public Object {
public:
    struct MemberState {
        // Of what only counts within the season.
        int CompleteCount = 0;
        bool HasReceivedPoint = false;

        bool operator==(const MemberState&) const = default;
    };

    AchievementMemberProgressChecker(const AchievementMemberTable& members, const AchievementRecordSet& records,
                                     const Calendar& calendar, const IAccountConditionChecker& conditions)
        : _members(members), _records(records), _calendar(calendar), _conditions(conditions) {}

    MemberState GetCurrentMemberState(const AchievementMemberKey& key) const;
    bool HasReceivedPoint(const AchievementMemberKey& key) const { return GetCurrentMemberState(key).HasReceivedPoint; }
    PlayConditionProgress GetProgress(const AchievementMemberKey& key) const;
    // Done, with its points still waiting.
    bool CanReceivePoint(const AchievementMemberKey& key) const;
    // Of those that are shown one after the other, the one that the player is at. The last one stays.
    AchievementMemberKey GetKeyToDisplay(const std::vector<AchievementMemberKey>& chain) const;

private:
    const AchievementMemberTable& _members;
    const AchievementRecordSet& _records;
    const Calendar& _calendar;
    const IAccountConditionChecker& _conditions;
};

}
