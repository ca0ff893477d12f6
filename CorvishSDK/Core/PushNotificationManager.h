#pragma once

#include <cstdint>
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Event.h"

namespace Nimb::CorvishSDK {

// What the device is to tell the player at a later time.
struct LocalPushNotificationData {
    int notificationId = 0;
    DateTime fireDateUtc = DateTime::FromMilliseconds(0, DateTimeKind::Utc);
    std::string title, body;
    std::string soundResName, tag, textColor, iconResName;
    std::int64_t repeatInterval = 0;

    // The same date as it is stored: counts of 100 nanoseconds since 1601.
    std::int64_t jsonFireDateUtc = 0;

    static void Describe(Record<LocalPushNotificationData>& record);

private:
    void ReadFileTime();
    void WriteFileTime();
};

// All notifications: those that servers send, and those that the game plans on the device. The device forgets planned
// ones when it starts anew, so they are also kept among its preferences.
namespace PushNotificationManager {

void Init();
// When the device can take messages from servers.
void OnInitFirebase();

std::string GetPushToken();
bool IsPushNotificationTurnedOn();
// Advertising by day and by night needs the player's consent.
bool AgreeAdDayPush();
void SetAgreeAdDayPush(bool agrees);
bool AgreeAdNightPush();
void SetAgreeAdNightPush(bool agrees);
// Until eight in the morning and from nine in the evening, on the clock of the given time.
bool IsNight(const DateTime& time);

// With each new token by which servers find the device.
Event<const std::string&>& EventOnTokenAvailable();
// With the data of a notification that the player tapped. The first to listen also hears of the one that started the
// game.
Subscription SubscribeOnClicked(std::function<void(const std::string& dataJson)> clicked);
void OnPushClicked(const std::string& dataJson);

void SetLocalNotification(const LocalPushNotificationData& data);
void CancelLocalNotification(int notificationId);
void CancelAllLocalNotifications();
// Plans all kept ones anew whose time has not come.
void RefreshLocalPushNotifications();
std::vector<LocalPushNotificationData> RemoveOutdatedLocalPushNotifications();
// Those that the device still plans, in the next frame.
void IterateLocalNotification(std::function<void(const LocalPushNotificationData&)> iterator);
std::set<int> GetScheduledLocalNotificationIds();

}

}
