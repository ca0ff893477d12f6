#pragma once

#include "Base/Types/Amounts.h"
#include "Base/Types/LocalPushNotificationType.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct PushNotificationInfo {
    std::string Key;
    // Of the player.
    Level PushNotificationMinLevel;
    // Some are sent after a random time between these.
    Seconds PushNotificationMinSec, PushNotificationMaxSec;
    TextKey Title, Desc;

    // Error for a key that is not known here.
    LocalPushNotificationType Type() const;
    static void Describe(Record<PushNotificationInfo>& record);
};

class PushNotificationTable
    : public SimpleKeyValueTable<PushNotificationTable, PushNotificationInfo, &PushNotificationInfo::Type> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

}
