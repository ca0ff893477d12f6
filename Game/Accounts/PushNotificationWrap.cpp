/*
 * Plans local notifications and keeps four places in step: the list in memory, the registry, the
 * scheduler of the running game and the device. A new one passes from TryAddNotification through
 * Reserve, which enters it in the others under one id, and leaves through Cancel or, when its time
 * comes, through HandleTime. The list is sorted by fire time and settles at two entries or fewer,
 * one of each type. It starts empty with each object, whatever the registry holds by then.
 */
#include "Game/Accounts/PushNotificationWrap.h"

#include <algorithm>

#include "Base/Scenes/EngineApp.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Preferences/PushNotificationRegistry.h"
#include "Data/Tables/Interface/PushNotificationTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Native/Push/Notifications.h"

namespace Nimb::Game {

namespace PushNotificationManager = CorvishSDK::PushNotificationManager;

bool PushNotificationWrap::AgreeAdDayPush() const { return PushNotificationManager::AgreeAdDayPush(); }
void PushNotificationWrap::SetAgreeAdDayPush(bool agrees) { PushNotificationManager::SetAgreeAdDayPush(agrees); }
bool PushNotificationWrap::AgreeAdNightPush() const { return PushNotificationManager::AgreeAdNightPush(); }
void PushNotificationWrap::SetAgreeAdNightPush(bool agrees) { PushNotificationManager::SetAgreeAdNightPush(agrees); }

std::vector<PushNotificationEntry> PushNotificationWrap::ReadNotifications() const { return _registry.ToList(); }

void PushNotificationWrap::ClearNotifications() {
    // Neither this nor the call to the device depends on the list. Dispose does, as it finds the
    // timers there, so the list is emptied last.
    _registry.Clear();
    PushNotificationManager::CancelAllLocalNotifications();
    Dispose();
    _reservedList.clear();
}

void PushNotificationWrap::TryAddNotification(UtcTime fireTime, LocalPushNotificationType notificationType) {
    constexpr std::size_t reservationLimit = 2;
    // The old one of this type goes even if the new one is then refused, because pushes are off or
    // its time has passed.
    TryCancelNotification(notificationType);
    if (!_preference.AllowLocalPushNotification.GetOrDefault() || fireTime < _scheduler.Now()) return;
    // With 10 h and 11 h kept, 9 h goes in at index 0 and 11 h is then cancelled; 12 h finds
    // nothing later and is refused before anything is reserved.
    const auto later = std::ranges::find_if(
        _reservedList, [&](const ReservedNotification& reserved) { return reserved.FireTime > fireTime; });
    if (later == _reservedList.end() && _reservedList.size() >= reservationLimit) return;
    const auto index = later - _reservedList.begin();
    _reservedList.insert(_reservedList.begin() + index, Reserve(fireTime, notificationType));
    if (_reservedList.size() <= reservationLimit) return;
    Cancel(_reservedList.back());
    _reservedList.pop_back();
}

PushNotificationWrap::ReservedNotification PushNotificationWrap::Reserve(UtcTime fireTime,
                                                                         LocalPushNotificationType notificationType) {
    const int id = _registry.Add(fireTime, _scheduler.Now(), notificationType);
    // The timer carries the id and not a position, since entries move within the list.
    const auto token = SchedulerUtils::Register(_scheduler, fireTime, [this, id] { HandleTime(id); });
    const ReservedNotification reserved{token, id, fireTime, notificationType};
    ShowOnDevice(reserved);
    return reserved;
}

void PushNotificationWrap::TryCancelNotification(LocalPushNotificationType notificationType) {
    const auto found = std::ranges::find(_reservedList, notificationType, &ReservedNotification::NotificationType);
    if (found == _reservedList.end()) return;
    const ReservedNotification reserved = *found;
    _reservedList.erase(found);
    Cancel(reserved);
}

void PushNotificationWrap::Cancel(const ReservedNotification& reserved) {
    _scheduler.TryCancel(reserved.ScheduleToken);
    _registry.Delete(reserved.NotificationId);
    PushNotificationManager::CancelLocalNotification(reserved.NotificationId);
}

// The entry leaves the list and the registry before the event is raised, so a listener that plans
// the same type again does not lose its new plan here.
void PushNotificationWrap::HandleTime(int notificationId) {
    const auto found = std::ranges::find(_reservedList, notificationId, &ReservedNotification::NotificationId);
    if (found == _reservedList.end()) return;
    const ReservedNotification due = *found;
    _reservedList.erase(found);
    _registry.Delete(due.NotificationId);
    OnNotification(due.NotificationType, due.FireTime);
    // The player may have changed the language since they were planned.
    for (const ReservedNotification& reserved : _reservedList) ShowOnDevice(reserved);
}

void PushNotificationWrap::ShowOnDevice(const ReservedNotification& reserved) const {
    const PushNotificationInfo& info = _table[reserved.NotificationType];
    CorvishSDK::LocalPushNotificationData data;
    data.notificationId = reserved.NotificationId;
    data.fireDateUtc = DateTime::FromMilliseconds(reserved.FireTime.GetValue(), DateTimeKind::Utc);
    data.title = _textRepo[info.Title];
    data.body = _textRepo[info.Desc];
    PushNotificationManager::SetLocalNotification(data);
}

void PushNotificationWrap::Dispose() {
    // The timers have to stop because their actions hold a pointer to this object.
    for (const ReservedNotification& reserved : _reservedList) _scheduler.TryCancel(reserved.ScheduleToken);
}

PushNotificationBadgeReset::PushNotificationBadgeReset(EngineApp& engineApp)
    : _focusChanged(engineApp.OnFocusChanged.Subscribe([](bool hasFocus) {
          if (hasFocus) Notifications::RemoveDisplayed();
      })) {}

}
