#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Records/Fwd.h"

namespace Nimb::Engine {

// What the game wants to tell the player at a later time, in milliseconds since 1970.
struct LocalNotification {
    int Id = 0;
    std::int64_t FireTime = 0;
    std::string Title, Body;

    static void Describe(Record<LocalNotification>& record);
};

// Notifications and what the player agreed to, kept in a file. A desktop shows none of them.
struct NotificationFile {
    std::vector<LocalNotification> Notifications;
    bool AgreesToDayPush = false;
    bool AgreesToNightPush = false;

    static NotificationFile Load();
    void Save() const;
    static void Describe(Record<NotificationFile>& record);
};

namespace Notifications {

enum class PermissionStatus { NotRequested, Allowed, Denied, DeniedForever, RequestPending };

// The answer may come later; ask again for it.
PermissionStatus RequestPermission();
// Takes away those whose time has come.
void RemoveDisplayed();

}

}
