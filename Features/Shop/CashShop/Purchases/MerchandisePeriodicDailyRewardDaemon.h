#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Takes what deals pay each day, without being asked: when the game begins, when the player's purchases are told anew,
// and soon after midnight.
class MerchandisePeriodicDailyRewardDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    MerchandisePeriodicDailyRewardDaemon(IScheduler& scheduler, const Calendar& calendar,
                                         const CashShopScriptRecord& script, PeriodicRewardService& rewards,
                                         TransactionNotifier& notifier);
    void Dispose() override;

private:
    void TryToReceiveDailyRewards();
    void ScheduleNextDay();
    UtcTime GetRandomizedBeginTimeOfTomorrow() const;

    IScheduler& _scheduler;
    const Calendar& _calendar;
    const CashShopScriptRecord& _script;
    PeriodicRewardService& _rewards;
    TimedCall _nextDay{*this};
    Subscription _purchases;
};

}
