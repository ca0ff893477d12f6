#pragma once

#include <functional>

#include "Base/Time/Scheduler.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// The one callback that a widget waits for. It goes with the widget.
class ScheduledCall {
public:
    ScheduledCall() = default;
    ~ScheduledCall() { Cancel(); }
    ScheduledCall(const ScheduledCall&) = delete;
    ScheduledCall& operator=(const ScheduledCall&) = delete;

    bool IsWaiting() const { return _token != ScheduledItemToken::Invalid; }
    // In place of the one before.
    void Set(Scheduler& scheduler, UtcTime time, std::function<void()> call);
    void Cancel();

private:
    // The services of a scene may go before its widgets.
    Handle<Scheduler> _scheduler;
    ScheduledItemToken _token = ScheduledItemToken::Invalid;
};

}
