/*
 * Stores the three notification consents and has the account service confirm each change. The two
 * for advertising live in the notification wrap, the local one in the preferences; Read and Write
 * treat them as one set, which lets ChangeAsync put the former set back.
 */
#include "Features/Settings/Options/NotificationConsents.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Game/Accounts/PushNotificationWrap.h"
#include "Game/Accounts/SettingsWraps.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

NotificationConsents::Consents NotificationConsents::Read() const {
    return {_notifications.AgreeAdDayPush(), _notifications.AgreeAdNightPush(),
            _preferences.AllowLocalPushNotification.GetOrDefault()};
}

void NotificationConsents::Write(const Consents& consents) {
    _notifications.SetAgreeAdDayPush(consents.AdsByDay);
    _notifications.SetAgreeAdNightPush(consents.AdsByNight);
    // Listeners hear only of a real change, so the comparison has to come before the new value is
    // stored.
    if (consents.Local == _preferences.AllowLocalPushNotification.GetOrDefault()) return;
    _preferences.AllowLocalPushNotification.Set(consents.Local);
    _events.OnChangeAgreeLocalPush(consents.Local);
}

bool NotificationConsents::Agrees(NotificationKind kind) const {
    const Consents consents = Read();
    switch (kind) {
        case NotificationKind::AdsByDay: return consents.AdsByDay;
        case NotificationKind::AdsByNight: return consents.AdsByNight;
        case NotificationKind::Local: return consents.Local;
        // All is on as soon as one of the three is.
        default: return consents.AdsByDay || consents.AdsByNight || consents.Local;
    }
}

Task<bool> NotificationConsents::ChangeAsync(NotificationKind kind, bool agrees) {
    const Consents before = Read();
    // With day and local on, agreeing to AdsByNight turns on all three; refusing All turns off all
    // three.
    const auto choose = [&](NotificationKind own, bool former) {
        return kind == own || kind == NotificationKind::All ? agrees : former;
    };
    // Written before the service is asked, since UpdateSettingsAsync is handed no values.
    Write({choose(NotificationKind::AdsByDay, before.AdsByDay), choose(NotificationKind::AdsByNight, before.AdsByNight),
           choose(NotificationKind::Local, before.Local)});
    const bool isTaken = co_await CorvishSettingsWrap::UpdateSettingsAsync();
    // If the local consent had changed, this also tells listeners of its former value.
    if (!isTaken) Write(before);
    co_return isTaken;
}

}
