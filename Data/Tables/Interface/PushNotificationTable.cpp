/*
 * Describes the rows of the push notification table and registers it under its data name; a row's
 * type is parsed from its key text.
 */
#include "Data/Tables/Interface/PushNotificationTable.h"

namespace Nimb::Data {

LocalPushNotificationType PushNotificationInfo::Type() const {
    // The table takes its keys from this method, so key texts that fail to parse all come out as
    // Error.
    return ParseEnum<LocalPushNotificationType>(Key).value_or(LocalPushNotificationType::Error);
}

void PushNotificationInfo::Describe(Record<PushNotificationInfo>& record) {
    using Self = PushNotificationInfo;
    record.Field<&Self::Key>().With(TV::Unique(), TV::Required());
    record.Field<&Self::PushNotificationMinLevel>().With(TV::Required(),
                                                         TV::RangeMaxRef<GeneralSettings>(1, "PlayerMaxLevel"));
    record.Fields<&Self::PushNotificationMinSec, &Self::PushNotificationMaxSec, &Self::Title, &Self::Desc>();
}

const RegisterTable<PushNotificationTable> registeredPushNotificationTable("PushNotification_Data");

}
