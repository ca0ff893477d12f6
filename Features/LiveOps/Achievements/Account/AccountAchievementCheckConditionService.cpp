/*
 * Chooses a single achievement to announce, opens its toast and remembers its key. FindNext makes
 * the choice without changing anything.
 */
#include "Features/LiveOps/Achievements/Account/AccountAchievementCheckConditionService.h"

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsPopupPresenter.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"

namespace Nimb::Game {

const AchievementAccountInfo* AccountAchievementCheckConditionService::ToastLastFirstAndFlush() {
    const AchievementAccountInfo* next = FindNext();
    if (!next) return nullptr;
    // Kept only in memory, so an achievement can be announced again by a new instance of this
    // service.
    _flushed.insert(next->Key);
    _toasts.OpenAsync(*next);
    return next;
}

const AchievementAccountInfo* AccountAchievementCheckConditionService::FindNext() const {
    const AchievementAccountInfo *done = nullptr, *almost = nullptr;
    for (const AchievementAccountInfo& achievement : _achievements) {
        UtcTime taken;
        // Only the result of the lookup counts here; the time itself is not used.
        if (_flushed.contains(achievement.Key) || _progressChecker.TryGetUtcTime(achievement.Key, taken)) continue;
        const float rate = _progressChecker.GetProgress(achievement).GetProgressRate();
        if (rate >= 1) {
            // Later matches replace earlier ones, so the last in table order wins. The loop cannot
            // stop early, as a finished one further down still beats any that is almost done.
            done = &achievement;
        } else if (rate > AchievementGroupProgressChecker::AlmostRate) {
            almost = &achievement;
        }
    }
    return done ? done : almost;
}

}
