/*
 * Keeps two cached sets of active events, those that are new and those with a reward to receive,
 * and tells listeners when they may have changed. Transactions, conditions, the date change and
 * period limits just mark the sets as outdated; LateTick then rebuilds them once, however many
 * marks came in. Checking an event is the exception, as it edits the new set at once.
 */
#include "Features/LiveOps/Events/Notices/EventDotService.h"

#include "Data/Preferences/SeenMarks.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Rules/Commits/PlayConditionCommitSubscriber.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

EventDotService::EventDotService(EventRecordSet& events, const EventConditionChecker& eventConditions,
                                 const EventTableContainer& tables, CheckedEventKeyRegistry& checkedEvents,
                                 TransactionNotifier& notifier, IPlayConditionRecalculateNotifier& conditions,
                                 Framework::GlobalEventBus& globalEventBus, IScheduler& scheduler)
    : _events(events),
      _eventConditions(eventConditions),
      _tables(tables),
      _checkedEvents(checkedEvents),
      _scheduler(scheduler) {
    const auto outdate = [this] { _isOutdated = true; };
    _subscriptions += notifier.Subscribe(TransactionType::GetEventInfo, [=](const Transaction&) { outdate(); });
    _subscriptions += notifier.Subscribe<ReceivedEventGroupRewardCommand>(outdate);
    _subscriptions += notifier.Subscribe<ReceivedEventMemberRewardCommand>(outdate);
    _subscriptions += notifier.Subscribe<ReceivedEventAttendanceRewardCommand>(outdate);
    _subscriptions += conditions.OnNeedRecalculate.Subscribe([=](const PlayConditionKinds& changed) {
        if (changed.Any()) outdate();
    });
    _subscriptions += globalEventBus.OnGameDatePassed.Subscribe([this](GameDate) { HandleOnGameDatePassed(); });
    const auto activated = _eventConditions.GetActivatedEventKeys();
    _checkedEvents.VerifyData(std::vector<EventKey>(activated.begin(), activated.end()));
    // The constructor fills the sets directly, so they can be read before the first LateTick.
    RefreshAllEvents();
}

void EventDotService::RefreshAllEvents() {
    _isOutdated = false;
    _cachedNewDotEventKeys.clear();
    _cachedGreenDotEventKeys.clear();
    for (const EventKey& key : _eventConditions.GetActivatedEventKeys()) {
        const EventConditionSummary summary = _eventConditions.Summarize(key);
        if (summary.IsNewEvent) _cachedNewDotEventKeys.insert(key);
        if (summary.ReceivableAnyReward()) _cachedGreenDotEventKeys.insert(key);
    }
    WaitForNextPeriod();
    // Both events come after both sets are complete, since a listener such as the dot presenter
    // reads both sets on either event.
    OnNewDotEventKeysChanged();
    OnGreenDotEventKeysChanged();
}

void EventDotService::WaitForNextPeriod() {
    std::optional<UtcTime> next;
    for (const EventDataInfo& event : _tables.EventDataTable) {
        const auto period = event.Period();
        if (!period) continue;
        // Both ends still belong to it.
        for (const UtcTime change : {period->From, period->To() + Milliseconds(1)}) {
            // Just changes still ahead count, and the earliest wins. For a period from
            // 10:00:00.000 to 12:00:00.000, at 11:00 the start is past, so the next change is
            // 12:00:00.001, the first moment outside it.
            if (change > _scheduler.Now() && (!next || change < *next)) next = change;
        }
    }
    // The scheduler keeps each call until its time, which may be weeks away.
    if (next == std::exchange(_nextChange, next) || !next) return;
    // The call only marks the sets; the rebuild in LateTick comes back through this method and
    // looks for the change after this one.
    _nextPeriod.Set(_scheduler, *next, [this] { _isOutdated = true; });
}

void EventDotService::HandleOnCheckEvent(const EventKey& key) {
    // An event without a new dot is left alone, so repeated checks neither add the key again nor
    // wake the listeners.
    if (_cachedNewDotEventKeys.erase(key) == 0) return;
    _checkedEvents.Add(key);
    OnNewDotEventKeysChanged();
}

// The server counts the same.
void EventDotService::HandleOnGameDatePassed() {
    for (auto& [key, attendance] : _events.AttendanceRecords()) ++attendance.CurrentAttendanceDay;
    _isOutdated = true;
}

void EventDotService::LateTick() {
    if (_isOutdated) RefreshAllEvents();
}

}
