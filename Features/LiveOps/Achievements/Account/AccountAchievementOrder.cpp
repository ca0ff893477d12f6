/*
 * Splits the achievement groups into a few that stand out and an ordered rest. The state of each
 * group is read once, and both lists are made from those entries. They hold pointers into the
 * achievement table, which has to outlive them.
 */
#include "Features/LiveOps/Achievements/Account/AccountAchievementOrder.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"

namespace Nimb::Game {

AccountAchievementOrder::AccountAchievementOrder(const AchievementAccountTable& achievements,
                                                 const AchievementGroupProgressChecker& progressChecker) {
    using enum AchievementGroupProgressChecker::AchievementGroupRewardState;
    struct Entry {
        const AchievementAccountGrouped* Group;
        AchievementGroupProgressChecker::GroupState State;
        float Rate() const { return State.Progress.GetProgressRate(); }
    };
    std::vector<Entry> entries, almostDone;
    for (const AchievementAccountGrouped& group : achievements.GetAchievementAccountGroupList()) {
        entries.push_back({&group, progressChecker.GetState(group)});
    }
    // The key is the negated rate, so 1.0 becomes -1 and comes before 0.4 at -0.4. Received groups
    // get 1 and end up behind even a rate of 0. Ties keep their table order.
    std::ranges::stable_sort(entries, {},
                             [](const Entry& entry) { return entry.State.State == Received ? 1 : -entry.Rate(); });
    std::ranges::copy_if(entries, std::back_inserter(almostDone),
                         [](const Entry& entry) { return entry.State.State == Almost; });
    // Lowest rate first, so of 0.9, 0.8 and 0.85 the last two are taken.
    std::ranges::stable_sort(almostDone, {}, &Entry::Rate);
    for (const Entry& entry : almostDone) {
        if (AlmostDone.size() < 2) AlmostDone.push_back(entry.Group);
    }
    for (const Entry& entry : entries) {
        // An almost finished group beyond the first two is not lost, but stays here at its sorted
        // place.
        if (std::ranges::find(AlmostDone, entry.Group) == AlmostDone.end()) Members.push_back(entry.Group);
    }
}

}
