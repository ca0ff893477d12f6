/*
 * Answers from two cached sets of event keys which events carry a new dot and which a green one,
 * so a query is a set lookup and evaluates no event conditions. Two notifications, one for each
 * set, let views follow changes without polling. The service works per frame through LateTick and
 * by time through a scheduled call, and holds its subscriptions until Dispose.
 */
#pragma once

#include <ranges>
#include <unordered_set>

#include "Base/Time/Scheduler.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

// Which events the player has not looked at yet, and which have something for him. However much changes in a frame, it
// looks once.
class EventDotService : public Object, public ILateTickable, public IDisposable {
public:
    using Interfaces = Types<ILateTickable, IDisposable>;

    EventDotService(EventRecordSet& events, const EventConditionChecker& eventConditions,
                    const EventTableContainer& tables, CheckedEventKeyRegistry& checkedEvents,
                    TransactionNotifier& notifier, IPlayConditionRecalculateNotifier& conditions,
                    Framework::GlobalEventBus& globalEventBus, IScheduler& scheduler);

    Event<> OnNewDotEventKeysChanged, OnGreenDotEventKeysChanged;

    bool AnyNewDot() const { return !_cachedNewDotEventKeys.empty(); }
    bool ContainsNewDot(const EventKey& key) const { return _cachedNewDotEventKeys.contains(key); }
    bool AnyGreenDot() const { return !_cachedGreenDotEventKeys.empty(); }
    bool ContainsGreenDot(const EventKey& key) const { return _cachedGreenDotEventKeys.contains(key); }

    // The player looks at it.
    void HandleOnCheckEvent(const EventKey& key);
    void RefreshAllEvents();

    void LateTick() override;
    // Ends the subscriptions only. The cached sets stay as they were, so the queries still answer
    // afterwards.
    void Dispose() override { _subscriptions.Dispose(); }

private:
    void HandleOnGameDatePassed();
    void WaitForNextPeriod();

    // Held by reference and not owned, so these must outlive the service.
    EventRecordSet& _events;
    const EventConditionChecker& _eventConditions;
    const EventTableContainer& _tables;
    CheckedEventKeyRegistry& _checkedEvents;
    IScheduler& _scheduler;
    std::unordered_set<EventKey> _cachedNewDotEventKeys, _cachedGreenDotEventKeys;
    bool _isOutdated = false;
    // Some event begins or ends then.
    TimedCall _nextPeriod{*this};
    // Can be empty, so test it before reading the time.
    std::optional<UtcTime> _nextChange;
    Subscriptions _subscriptions;
};

}
