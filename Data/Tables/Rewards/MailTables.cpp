#include "Data/Tables/Rewards/MailTables.h"

namespace Nimb::Data {

void MailPresetInfo::Describe(Record<MailPresetInfo>& record) {
    record.Field("Key", &MailPresetInfo::Key).With(TV::Key());
    record.Field("PipoPresetKey", &MailPresetInfo::PipoPresetKey).With(TV::TableKeyRef<PipoPresetTable>());
    record.Field("MailType", &MailPresetInfo::MailType);
    record.Field("RemainDays", &MailPresetInfo::RemainDays).With(TV::GreaterThanOrEqual(0));
    record.Field("EndDateTime", &MailPresetInfo::EndDateTime).With(TV::DateTimeFormatted());
    record.Field("IsUsingPresetRewardItems", &MailPresetInfo::IsUsingPresetRewardItems);
    record.Field("RewardItems", &MailPresetInfo::RewardItems);
}

void MailReservedInfo::Describe(Record<MailReservedInfo>& record) {
    record.Field("Key", &MailReservedInfo::Key).With(TV::Key());
    record.Field("MailPresetKey", &MailReservedInfo::MailPresetKey).With(TV::TableKeyRef<MailPresetTable>());
    record.Field("SendHour", &MailReservedInfo::SendHour).With(TV::NonNegativeNum());
    record.Field("RemainMinutes", &MailReservedInfo::RemainMinutes).With(TV::NonNegativeNum());
}

const RegisterTable<MailPresetTable> registeredMailPresetTable("Mail_Preset");
const RegisterTable<MailReservedTable> registeredMailReservedTable("Mail_Reserved");

}
