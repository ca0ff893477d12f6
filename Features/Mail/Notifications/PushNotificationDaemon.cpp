/*
 * Carries out notifications that have come due and plans new ones through the handlers. Start and
 * regained focus both first consume what is due and then plan anew, since planning clears the list
 * that ConsumeAll reads. While the player is away the plans are left alone, so that they can come
 * due.
 */
#include "Features/Mail/Notifications/PushNotificationDaemon.h"

#include <algorithm>

#include "Base/Scenes/EngineApp.h"
#include "Features/Mail/Notifications/PushNotificationHandlers.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

PushNotificationDaemon::PushNotificationDaemon(IPushNotificationWrap& notifications, IScheduler& scheduler,
                                               GameEventBus& gameEventBus, EngineApp& app,
                                               All<IPushNotificationHandler> handlers)
    : _notifications(notifications), _scheduler(scheduler), _handlers(std::move(handlers)) {
    _subscriptions += gameEventBus.OnChangeAgreeLocalPush.Subscribe([this](bool agrees) { HandleAgreement(agrees); });
    _subscriptions += notifications.OnNotification.Subscribe(
        [this](LocalPushNotificationType type, UtcTime fireTime) { HandleNotification(type, fireTime); });
    _subscriptions += app.OnFocusChanged.Subscribe([this](bool isFocused) { HandleFocus(isFocused); });
    ConsumeAll();
    RefreshEveryHour();
}

void PushNotificationDaemon::Dispose() {
    _refresh.Cancel();
    _subscriptions.Dispose();
}

void PushNotificationDaemon::HandleFocus(bool isFocused) {
    _isFocused = isFocused;
    if (!isFocused) return;
    ConsumeAll();
    PlanAnew();
}

// Who plays sees for himself what happens.
void PushNotificationDaemon::HandleNotification(LocalPushNotificationType type, UtcTime fireTime) {
    // Consumed only while he is away; planning goes on in both cases.
    if (!_isFocused) Consume(type, fireTime);
    Reserve();
}

void PushNotificationDaemon::HandleAgreement(bool agrees) {
    _notifications.ClearNotifications();
    if (agrees) Reserve();
}

void PushNotificationDaemon::RefreshEveryHour() {
    // Set again even without focus, so the hourly chain goes on until Dispose cancels it.
    _refresh.Set(_scheduler, _scheduler.Now().AddHours(1), [this] { RefreshEveryHour(); });
    if (_isFocused) PlanAnew();
}

void PushNotificationDaemon::ConsumeAll() {
    const UtcTime now = _scheduler.Now();
    for (const PushNotificationEntry& entry : _notifications.ReadNotifications()) {
        if (entry.FireTime() <= now) Consume(entry.NotificationType(), entry.ReserveTime());
    }
}

void PushNotificationDaemon::Consume(LocalPushNotificationType type, UtcTime reserveTime) {
    // A type without a handler is passed over, and of several handlers for one type the first is
    // used.
    const auto handler = std::ranges::find(_handlers, type, &IPushNotificationHandler::NotificationType);
    if (handler != _handlers.end()) (*handler)->ConsumeNotificationAsync(reserveTime);
}

void PushNotificationDaemon::PlanAnew() {
    // Without this each handler's new plan would be added to its old one, and the player called
    // twice.
    _notifications.ClearNotifications();
    Reserve();
}

void PushNotificationDaemon::Reserve() {
    for (IPushNotificationHandler* handler : _handlers) handler->TryReserveNotification();
}

}
