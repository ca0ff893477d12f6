#pragma once

#include <set>

#include "Base/Types/ProgressKeys.h"
#include "Features/LiveOps/Achievements/Fwd.h"

namespace Nimb::Game {

struct IAccountAchievementsToastOpener;

// Knows which achievement the player should hear of next.
class AccountAchievementCheckConditionService : public Object {
public:
    AccountAchievementCheckConditionService(const AchievementAccountTable& achievements,
                                            const AchievementGroupProgressChecker& progressChecker,
                                            IAccountAchievementsToastOpener& toasts)
        : _achievements(achievements), _progressChecker(progressChecker), _toasts(toasts) {}

    // The last one that is done, or else the last that is almost. Null when there is nothing to tell: of each he hears
    // once, and of what he has taken not at all.
    const AchievementAccountInfo* ToastLastFirstAndFlush();

private:
    const AchievementAccountInfo* FindNext() const;

    const AchievementAccountTable& _achievements;
    const AchievementGroupProgressChecker& _progressChecker;
    IAccountAchievementsToastOpener& _toasts;
    std::set<AccountAchievementMemberKey> _flushed;
};

}
