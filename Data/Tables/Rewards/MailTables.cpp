#include "Data/Tables/Rewards/MailTables.h"

namespace Nimb::Data {

void MailPresetInfo::Describe(Record<MailPresetInfo>& record) {
    record.Field<&MailPresetInfo::Key>().With(TV::Key());
    record.Field<&MailPresetInfo::PipoPresetKey>().With(TV::TableKeyRef<PipoPresetTable>());
    record.Field<&MailPresetInfo::MailType>();
    record.Field<&MailPresetInfo::RemainDays>().With(TV::GreaterThanOrEqual(0));
    record.Field<&MailPresetInfo::EndDateTime>().With(TV::DateTimeFormatted());
    record.Field<&MailPresetInfo::IsUsingPresetRewardItems>();
    record.Field<&MailPresetInfo::RewardItems>();
}

void MailReservedInfo::Describe(Record<MailReservedInfo>& record) {
    record.Field<&MailReservedInfo::Key>().With(TV::Key());
    record.Field<&MailReservedInfo::MailPresetKey>().With(TV::TableKeyRef<MailPresetTable>());
    record.Field<&MailReservedInfo::SendHour>().With(TV::NonNegativeNum());
    record.Field<&MailReservedInfo::RemainMinutes>().With(TV::NonNegativeNum());
}

const DeclareTable<MailPresetTable> registeredMailPresetTable("Mail_Preset");
const DeclareTable<MailReservedTable> registeredMailReservedTable("Mail_Reserved");

}
