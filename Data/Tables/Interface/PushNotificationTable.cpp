#include "Data/Tables/Interface/PushNotificationTable.h"

namespace Nimb::Data {

LocalPushNotificationType PushNotificationInfo::Type() const {
    return ParseEnum<LocalPushNotificationType>(Key).value_or(LocalPushNotificationType::Error);
}

void PushNotificationInfo::Describe(Record<PushNotificationInfo>& record) {
    record.Field<&PushNotificationInfo::Key>().With(TV::Unique(), TV::Required());
    record.Field<&PushNotificationInfo::PushNotificationMinLevel>().With(
        TV::Required(), TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"));
    record.Field<&PushNotificationInfo::PushNotificationMinSec>();
    record.Field<&PushNotificationInfo::PushNotificationMaxSec>();
    record.Field<&PushNotificationInfo::Title>();
    record.Field<&PushNotificationInfo::Desc>();
}

const RegisterTable<PushNotificationTable> registeredPushNotificationTable("PushNotification_Data");

}
