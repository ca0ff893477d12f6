#pragma once

#include <vector>

#include "Base/Time/Preferences.h"
#include "Data/Preferences/MarkRegistry.h"

namespace Nimb::Data {

// The notifications that the device is to show later.
class PushNotificationRegistry : public Object {
public:
    PushNotificationRegistry(PrefTable<PushNotificationEntry>& table, PrefInt& lastId)
        : _table(table), _lastId(lastId) {}

    // Ids count from 1, and none is given twice.
    int GetNewId();
    std::vector<PushNotificationEntry> ToList() const { return _table.ToList(); }
    // Returns its id.
    int Add(UtcTime fireTime, UtcTime reserveTime, LocalPushNotificationType type);
    void Delete(int notificationId) { _table.Delete(notificationId); }
    void Clear() { _table.DeleteAll(); }

private:
    PrefTable<PushNotificationEntry>& _table;
    PrefInt& _lastId;
};

}
