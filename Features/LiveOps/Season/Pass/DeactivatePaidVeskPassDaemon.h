#pragma once

#include "Base/Scenes/Triggers.h"
#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/LiveOps/Season/Fwd.h"

namespace Nimb::Game {

// Ends what the player has bought for a season together with the season.
class DeactivatePaidVeskPassDaemon : public Object {
public:
    DeactivatePaidVeskPassDaemon(IScheduler& scheduler, const VeskPassSeason& season, VeskPassRecord& record,
                                 TransactionNotifier& notifier, GameEventBus& events);

    Event<> OnDeactivated;

private:
    void HandleOnUpdatePass();
    void Schedule();
    void TellDeactivated();

    IScheduler& _scheduler;
    const VeskPassSeason& _season;
    VeskPassRecord& _record;
    GameEventBus& _events;
    TimedCall _end{*this};
    bool _isPending = false;
    Subscriptions _subscriptions;
};

// Runs its actions at that moment, such as those that put the pass away.
class DeactivatePaidVeskPassTriggerBehaviour : public TriggerBehaviourBase {
public:
    void OnEnable() override;
    void OnDisable() override { _deactivated.Dispose(); }
    static void Describe(ComponentRecord<DeactivatePaidVeskPassTriggerBehaviour>& record);

private:
    Optional<DeactivatePaidVeskPassDaemon> _daemon;
    Subscription _deactivated;
};

}
