/*
 * Declares the daemon that keeps time currencies in step with the clock. It starts to work in its
 * constructor and goes on until Dispose.
 */
#pragma once

#include <map>

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Framework/Pipeline/Sources/PlayerValues.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

// Lets time currencies come back without asking the server.
class TimeCurrencyUpdateDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    // Raised when the record is written and the next wake-up is set, but before the display value
    // follows.
    Event<TimeCurrencyType> OnRecharged;

    TimeCurrencyUpdateDaemon(TimeCurrencyRecord& currencies, TransactionNotifier& notifier, DisplayRecordValue& display,
                             const Framework::ITimeCurrencyStateCalculator& calculator, IScheduler& scheduler,
                             Framework::GlobalEventBus& globalEventBus);
    void Dispose() override;

private:
    // Returns what it has written into the record.
    Framework::TimeCurrencyState Update(TimeCurrencyType type);
    // Replaces the wake-up of the state's type, or just cancels it when the currency is full.
    void TrySchedule(const Framework::TimeCurrencyState& state);
    void Recharge(TimeCurrencyType type);
    void ResetPurchaseCounts();

    TimeCurrencyRecord& _currencies;
    DisplayRecordValue& _display;
    const Framework::ITimeCurrencyStateCalculator& _calculator;
    // The daemon's own scheduler on top of the given one; Dispose cancels through this.
    SubScheduler _scheduler;
    // At most one token for each type, as TrySchedule takes the old one out before it adds
    // another.
    std::map<TimeCurrencyType, ScheduledItemToken> _scheduledItemTokens;
    Subscriptions _subscriptions;
};

}
