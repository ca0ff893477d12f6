#include "Data/Tables/Interface/PushNotificationTable.h"

namespace Nimb::Data {

LocalPushNotificationType PushNotificationInfo::Type() const {
    return ParseEnum<LocalPushNotificationType>(Key).value_or(LocalPushNotificationType::Error);
}

void PushNotificationInfo::Describe(Record<PushNotificationInfo>& record) {
    record.Field("Key", &PushNotificationInfo::Key).With(TV::Unique(), TV::Required());
    record.Field("PushNotificationMinLevel", &PushNotificationInfo::PushNotificationMinLevel)
        .With(TV::Required(), TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"));
    record.Field("PushNotificationMinSec", &PushNotificationInfo::PushNotificationMinSec);
    record.Field("PushNotificationMaxSec", &PushNotificationInfo::PushNotificationMaxSec);
    record.Field("Title", &PushNotificationInfo::Title);
    record.Field("Desc", &PushNotificationInfo::Desc);
}

const RegisterTable<PushNotificationTable> registeredPushNotificationTable(4, "PushNotification_Data");

}
