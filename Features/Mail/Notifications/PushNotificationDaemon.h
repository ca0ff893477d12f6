/*
 * Declares a daemon that is driven from outside: by events of the game, the device and the app,
 * and by its own timer. Nobody has to call it between its construction and Dispose.
 */
#pragma once

#include "Base/Time/Scheduler.h"
#include "Base/Types/LocalPushNotificationType.h"
#include "Engine/Injection/Argument.h"
#include "Features/Mail/Fwd.h"

namespace Nimb::Base {
class EngineApp;
}

namespace Nimb::Game {

struct IPushNotificationHandler;
struct IPushNotificationWrap;

// Keeps the plans for the player's notifications up to date, and lets come true what they have told him.
class PushNotificationDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    PushNotificationDaemon(IPushNotificationWrap& notifications, IScheduler& scheduler, GameEventBus& gameEventBus,
                           EngineApp& app, All<IPushNotificationHandler> handlers);
    void Dispose() override;

private:
    void HandleFocus(bool isFocused);
    void HandleNotification(LocalPushNotificationType type, UtcTime fireTime);
    void HandleAgreement(bool agrees);
    void RefreshEveryHour();

    void ConsumeAll();
    void Consume(LocalPushNotificationType type, UtcTime reserveTime);
    void PlanAnew();
    void Reserve();

    IPushNotificationWrap& _notifications;
    IScheduler& _scheduler;
    // Held as pointers that are not owned here, so the handlers have to outlive the daemon's work.
    const All<IPushNotificationHandler> _handlers;
    // Starts as true, so that the constructor's first refresh already makes plans.
    bool _isFocused = true;
    TimedCall _refresh{*this};
    Subscriptions _subscriptions;
};

}
