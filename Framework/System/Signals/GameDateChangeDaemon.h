/*
 * Holds one pending scheduler item at a time, from construction until Dispose cancels it.
 */
#pragma once

#include "Base/Time/Scheduler.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Announces each new game day on the event bus.
class GameDateChangeDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    GameDateChangeDaemon(IScheduler& scheduler, const Calendar& calendar, GlobalEventBus& globalEventBus);
    // The scheduled callback captures this, so Dispose must come before the daemon goes.
    void Dispose() override { _scheduler.TryCancel(_scheduledItemToken); }

private:
    void Schedule();
    void HandleNewDay();

    IScheduler& _scheduler;
    const Calendar& _calendar;
    GlobalEventBus& _globalEventBus;
    // Replaced by each Schedule call, so it names the latest item.
    ScheduledItemToken _scheduledItemToken;
};

}
