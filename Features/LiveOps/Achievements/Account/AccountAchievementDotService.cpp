/*
 * Keeps a cached answer to whether any achievement group has a reward to claim, and shows it as a
 * dot on buttons. Events only mark the answer as stale; LateTick works it out again and then tells
 * the subscribers. MenuButtonDotPresenter listens while it is enabled and reads the cached value.
 */
#include "Features/LiveOps/Achievements/Account/AccountAchievementDotService.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MenuButtonDotPresenter> registeredMenuButtonDotPresenter;
}

// CheckGreenDot already runs in the initializer list and reads the two references, so these have
// to stay declared before _cachedGreenDot.
AccountAchievementDotService::AccountAchievementDotService(const AchievementAccountTable& achievements,
                                                           const AchievementGroupProgressChecker& progressChecker,
                                                           IPlayConditionRecalculateNotifier& conditions,
                                                           TransactionNotifier& transactions)
    : _achievements(achievements), _progressChecker(progressChecker), _cachedGreenDot(CheckGreenDot()) {
    // An earlier mark is kept, so a later change of another kind within the frame cannot clear it.
    _subscriptions += conditions.OnNeedRecalculate.Subscribe(
        [this](const PlayConditionKinds& changed) { _isStale = _isStale || changed.Account; });
    _subscriptions += transactions.Subscribe<UpdateAccountAchievementDateCommand>([this] { _isStale = true; });
}

Subscription AccountAchievementDotService::Subscribe(std::function<void()> changed) {
    return OnGreenDotChanged.Subscribe(std::move(changed));
}

void AccountAchievementDotService::LateTick() {
    // The mark is cleared before the work, so a change reported by a subscriber during the event
    // is kept for the next tick.
    if (!std::exchange(_isStale, false)) return;
    // The cache has to be set before the event, because subscribers read it in their callbacks.
    // They are called even when the value is the same as before.
    _cachedGreenDot = CheckGreenDot();
    OnGreenDotChanged();
}

bool AccountAchievementDotService::CheckGreenDot() const {
    // Stops at the first group that can be claimed, and is false when there are no groups.
    return std::ranges::any_of(_achievements.GetAchievementAccountGroupList(),
                               [this](const AchievementAccountGrouped& group) {
                                   return _progressChecker.GetState(group).State ==
                                          AchievementGroupProgressChecker::AchievementGroupRewardState::CouldReceive;
                               });
}

void MenuButtonDotPresenter::OnEnable() {
    const auto show = [this] { _dot->SetActive(_dotService->CachedGreenDot()); };
    _changes = _dotService->Subscribe(show);
    // The event tells only of later changes, so the dot is set once by hand for whatever happened
    // while the button was disabled.
    show();
}

void MenuButtonDotPresenter::Describe(ComponentRecord<MenuButtonDotPresenter>& record) {
    using Self = MenuButtonDotPresenter;
    record.Fields<&Self::_dot>();
    record.Injects<&Self::_dotService>();
}

}
