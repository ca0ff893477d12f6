#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

enum class NotificationKind { All, AdsByDay, AdsByNight, Local };

// Which notifications the player wants. The account service has to take each change.
class NotificationConsents : public Object {
public:
    NotificationConsents(IPushNotificationWrap& notifications, PreferenceCollection& preferences,
                         Model::GameEventBus& events)
        : _notifications(notifications), _preferences(preferences), _events(events) {}

    // All stands for any of them.
    bool Agrees(NotificationKind kind) const;
    // False when the service has refused it, and all is as before.
    Task<bool> ChangeAsync(NotificationKind kind, bool agrees);

private:
    struct Consents {
        bool AdsByDay, AdsByNight, Local;
    };

    Consents Read() const;
    void Write(const Consents& consents);

    IPushNotificationWrap& _notifications;
    PreferenceCollection& _preferences;
    Model::GameEventBus& _events;
};

}
