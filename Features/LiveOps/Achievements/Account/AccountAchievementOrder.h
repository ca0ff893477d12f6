#pragma once

#include <vector>

#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

// What can be claimed comes first, then what has come furthest, and what is complete at the end.
struct AccountAchievementOrder {
    AccountAchievementOrder(const AchievementAccountTable& achievements,
                            const AchievementGroupProgressChecker& progressChecker);

    std::vector<const AchievementAccountGrouped*> Members;
    // Two at most, which stand out and are not among the others. They still need the player most.
    std::vector<const AchievementAccountGrouped*> AlmostDone;
};

}
