/*
 * Keeps at most one call registered with a scheduler.
 */
#include "Framework/Widgets/Timers/ScheduledCall.h"

namespace Nimb::Framework {

void ScheduledCall::Set(Scheduler& scheduler, UtcTime time, std::function<void()> call) {
    Cancel();
    _scheduler = scheduler;
    _token = SchedulerUtils::Register(scheduler, time, [this, call = std::move(call)] {
        // Cleared first, so that the call may Set the next one without its token being lost.
        _token = ScheduledItemToken::Invalid;
        call();
    });
}

void ScheduledCall::Cancel() {
    const ScheduledItemToken token = std::exchange(_token, ScheduledItemToken::Invalid);
    if (_scheduler && token != ScheduledItemToken::Invalid) _scheduler->TryCancel(token);
}

}
