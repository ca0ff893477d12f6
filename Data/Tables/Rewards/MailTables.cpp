/*
 * Describes the rows of both mail tables and the rules for their columns, then declares the tables
 * by name. A reserved mail refers to a preset, and a preset to a Pipo preset.
 */
#include "Data/Tables/Rewards/MailTables.h"

namespace Nimb::Data {

void MailPresetInfo::Describe(Record<MailPresetInfo>& record) {
    using Self = MailPresetInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Field<&Self::PipoPresetKey>().With(TV::TableKeyRef<PipoPresetTable>());
    record.Fields<&Self::MailType>();
    // Zero days are allowed.
    record.Field<&Self::RemainDays>().With(TV::GreaterThanOrEqual(0));
    record.Field<&Self::EndDateTime>().With(TV::DateTimeFormatted());
    record.Fields<&Self::IsUsingPresetRewardItems, &Self::RewardItems>();
}

void MailReservedInfo::Describe(Record<MailReservedInfo>& record) {
    using Self = MailReservedInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Field<&Self::MailPresetKey>().With(TV::TableKeyRef<MailPresetTable>());
    // Only negative hours are refused here; there is no upper bound.
    record.Field<&Self::SendHour>().With(TV::NonNegativeNum());
    record.Field<&Self::RemainMinutes>().With(TV::NonNegativeNum());
}

const DeclareTable<MailPresetTable> registeredMailPresetTable("Mail_Preset");
const DeclareTable<MailReservedTable> registeredMailReservedTable("Mail_Reserved");

}
