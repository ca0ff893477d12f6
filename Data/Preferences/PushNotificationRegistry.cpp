#include "Data/Preferences/PushNotificationRegistry.h"

namespace Nimb::Data {

int PushNotificationRegistry::GetNewId() {
    // The counter is written later than the entries, so it may lag behind them after a crash.
    const auto latest = _table.GetMax(&PushNotificationEntry::NotificationId);
    const int id = std::max(_lastId.GetOrDefault(0), latest ? latest->NotificationId : 0) + 1;
    _lastId.Set(id);
    return id;
}

int PushNotificationRegistry::Add(UtcTime fireTime, UtcTime reserveTime, LocalPushNotificationType type) {
    const int id = GetNewId();
    _table.Insert({id, static_cast<int>(type), fireTime.GetValue(), reserveTime.GetValue()});
    return id;
}

}
