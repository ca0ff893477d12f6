/*
 * Decides whether the achievement board shows a dot for something new and a green dot for
 * something to take. Signals from transactions, conditions and the calendar just mark a kind of
 * dot as outdated. LateTick later collects the marks and has Refresh rebuild the cached groups and
 * notify the listeners. The check methods read the caches alone, so their answers can lag behind a
 * change until the next LateTick.
 */
#include "Features/LiveOps/Achievements/Board/AchievementBoardDotService.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Data/Preferences/LastSeenValues.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

AchievementBoardDotService::AchievementBoardDotService(const Services& services) : _services(services) {
    // Called by hand once, so that whatever is marked from the start is worked off before the
    // first signal can arrive.
    LateTick();
    Subscribe();
}

void AchievementBoardDotService::Subscribe() {
    TransactionNotifier& notifier = _services.Notifier;
    const auto refreshGreen = [this] { InvalidateCache(Dots::Green); };
    // Progress can affect both dots. The two point commands below concern what can be taken, and
    // so just the green one.
    _subscriptions += notifier.Subscribe<UpdateAchievementProgressCommand>([this] { InvalidateCache(Dots::Both); });
    _subscriptions += notifier.Subscribe<ReceiveAchievementPointCommand>(refreshGreen);
    _subscriptions += notifier.Subscribe<UpdateLastReceivedAchievementPointCommand>(refreshGreen);
    _subscriptions += _services.Conditions.OnNeedRecalculate.Subscribe([this](const PlayConditionKinds& changed) {
        if (changed.Account || changed.AchievementCollecting) InvalidateCache(Dots::Green);
    });
    // A new day can make daily and weekly groups new again, but gives nothing to take by itself.
    _subscriptions += _services.Events.OnGameDatePassed.Subscribe([this](GameDate) { InvalidateCache(Dots::New); });
}

void AchievementBoardDotService::LateTick() {
    // The marks are cleared before the work, so that a mark set by a listener during Refresh is
    // kept for the next tick. Several marks between two ticks cost one refresh.
    const Dots outdated = std::exchange(_outdated, Dots::None);
    if (outdated != Dots::None) Refresh(outdated);
}

void AchievementBoardDotService::Refresh(Dots dots) {
    // The tables may not know it any more.
    _currentInfo = _services.Seasons.TryGetValue(_services.Records.Key);
    // Without a known season the list is empty, so the rebuilt caches are empty too and both dots
    // go out.
    const std::vector<AchievementGroupKey> groups =
        _currentInfo ? _currentInfo->GroupKeys : std::vector<AchievementGroupKey>();
    // True for New and Both, as LateTick doesn't pass None on.
    if (dots != Dots::Green) {
        _cachedNewDotGroupKeys.clear();
        for (const AchievementGroupKey& group : groups) {
            if (IsNew(group)) _cachedNewDotGroupKeys.insert(group);
        }
        // Raised once the set is complete. When both kinds are refreshed, the green caches are
        // still the old ones at this moment.
        OnNewDotChanged();
    }
    if (dots != Dots::New) {
        _cachedGreenDotGroupKeys.clear();
        for (const AchievementGroupKey& group : groups) {
            if (CanTakePoints(group)) _cachedGreenDotGroupKeys.insert(group);
        }
        // The test of _currentInfo has to come first, because CanTakeReward dereferences it.
        _cachedRewardListGreenDot = _currentInfo && CanTakeReward();
        OnGreenDotChanged();
    }
}

// Until the player has looked at it, and again whenever some of it has begun anew.
bool AchievementBoardDotService::IsNew(const AchievementGroupKey& group) const {
    const auto seen = _services.Seen.TryGet(group);
    if (!seen) return true;
    using enum AchievementCollectingConditionResetType;
    const GameDate last = seen->CheckedDate(), today = _services.Calendar.Today();
    const bool isNewDay = last.IsPastThan(today);
    // A new week starts with the Monday after the last look. If that was a Wednesday, the Sunday
    // after it doesn't count yet, but the Monday and all later days do.
    const bool isNewWeek =
        _services.Calendar.GetBeginDayOfNextDayOfWeek(last, DayOfWeek::Monday).IsPastOrSameDate(today);
    // One member with a matching reset is enough, in whichever chain it stands. Members with other
    // reset types don't make a seen group new again.
    return std::ranges::any_of(_services.Groups[group].MemberKeysGrouped, [&](const auto& chain) {
        return std::ranges::any_of(chain, [&](const AchievementMemberKey& member) {
            const auto reset = _services.Members[member].CollectingConditionResetType;
            return (isNewDay && reset == StaticDaily) || (isNewWeek && reset == StaticWeekly);
        });
    });
}

bool AchievementBoardDotService::CanTakePoints(const AchievementGroupKey& group) const {
    const AchievementMemberProgressChecker& progress = _services.Progress;
    return std::ranges::any_of(_services.Groups[group].MemberKeysGrouped, [&](const auto& chain) {
        // Of each chain just the member on display counts, so points further along the chain don't
        // light the dot.
        return progress.CanReceivePoint(progress.GetKeyToDisplay(chain));
    });
}

bool AchievementBoardDotService::CanTakeReward() const {
    const AchievementRecordSet& records = _services.Records;
    return std::ranges::any_of(_currentInfo->PointRewardInfos, [&](const AchievementPointRewardInfo& reward) {
        // The lower bound is open and the upper one closed. With 100 last received and 300 points
        // now, rewards at 200 and 300 can be taken, those at 100 and 400 can't.
        return records.LastRewardReceivedAchievementPoint < reward.AchievementPoint &&
               reward.AchievementPoint <= records.AchievementPoint;
    });
}

bool AchievementBoardDotService::IsOfBoard(const AchievementKey& season) const {
    // False for any other season and when none is known, which keeps both dots off there.
    return _currentInfo && _currentInfo->Key == season;
}
bool AchievementBoardDotService::CheckNewDot(const AchievementKey& season) const {
    return IsOfBoard(season) && !_cachedNewDotGroupKeys.empty();
}
bool AchievementBoardDotService::CheckGreenDot(const AchievementKey& season) const {
    // Either source is enough: points in some group or a reward in the list.
    return IsOfBoard(season) && (!_cachedGreenDotGroupKeys.empty() || _cachedRewardListGreenDot);
}

void AchievementBoardDotService::ResolveNewDot(const AchievementGroupKey& group) {
    // Today becomes the day of the last look. The dot itself goes out when the next LateTick has
    // rebuilt the cache, and a daily member can bring it back tomorrow.
    _services.Seen.Add(group, _services.Calendar.Today());
    InvalidateCache(Dots::New);
}

}
