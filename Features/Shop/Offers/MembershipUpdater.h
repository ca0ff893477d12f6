/*
 * Declares an object that works by itself once it is built. It keeps a timer for the next
 * membership to run out and sets it anew when the purchases change. Its only public method is
 * Dispose, which ends both the timer and the listening.
 */
#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// Hears whether memberships go on. The store knows an hour after the last month was over.
class MembershipUpdater : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    MembershipUpdater(Network::ICashShopApi& cashShopApi, Transactor& transactor, IScheduler& scheduler,
                      const MembershipRecord& memberships, const IClock& clock);
    void Dispose() override;

private:
    void ScheduleRefreshIfNecessary();
    Task<> RefreshAsync();

    Network::ICashShopApi& _cashShopApi;
    Transactor& _transactor;
    IScheduler& _scheduler;
    const MembershipRecord& _memberships;
    const IClock& _clock;
    // Holds one call at most, since the old one is cancelled before a new one is set.
    TimedCall _refresh{*this};
    OneFlow _request;
    Subscriptions _subscriptions;
};

}
