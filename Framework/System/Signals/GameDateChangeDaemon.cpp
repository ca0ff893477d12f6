/*
 * Registers a callback for the beginning of tomorrow and, when it runs, registers the next one
 * before telling the event bus. Each registration serves one day, so the chain lasts only as long
 * as HandleNewDay calls Schedule.
 */
#include "Framework/System/Signals/GameDateChangeDaemon.h"

#include "Base/Time/Calendar.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {

GameDateChangeDaemon::GameDateChangeDaemon(IScheduler& scheduler, const Calendar& calendar,
                                           GlobalEventBus& globalEventBus)
    : _scheduler(scheduler), _calendar(calendar), _globalEventBus(globalEventBus) {
    Schedule();
}

void GameDateChangeDaemon::Schedule() {
    _scheduledItemToken =
        SchedulerUtils::Register(_scheduler, _calendar.GetBeginTimeOfTomorrow(), [this] { HandleNewDay(); });
}

void GameDateChangeDaemon::HandleNewDay() {
    // First, so that a listener that fails does not end the days.
    Schedule();
    _globalEventBus.OnGameDatePassed(_calendar.Today());
}

}
