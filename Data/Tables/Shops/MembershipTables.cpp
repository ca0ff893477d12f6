/*
 * Describes memberships, their periodic benefits and the acquisition guides, and registers two
 * tables and one settings record. A membership refers to its benefits by key, so the two tables
 * have to fit together.
 */
#include "Data/Tables/Shops/MembershipTables.h"

namespace Nimb::Data {

void MembershipInfo::Describe(Record<MembershipInfo>& record) {
    using Self = MembershipInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Name, &Self::Desc>();
    // Not required, so a membership may come without benefits; those it lists refer to the benefit
    // table.
    record.Field<&Self::PeriodicBenefits>().With(TV::TableKeyRef<MembershipPeriodicBenefitTable>());
}

MembershipInfo MembershipTable::CreateErrorInfo(const MembershipKey&) {
    // The values go by position, so the order of the members in MembershipInfo matters: Name and
    // Desc have the same type, and swapping them would go unnoticed by the compiler.
    return {MembershipKey("ERROR_KEY"), TextKey("ERROR"), TextKey("ERROR"), {}};
}

void MembershipPeriodicBenefitInfo::Describe(Record<MembershipPeriodicBenefitInfo>& record) {
    using Self = MembershipPeriodicBenefitInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Self::Name, &Self::Desc, &Self::BenefitType, &Self::BenefitValue>();
}

MembershipPeriodicBenefitInfo MembershipPeriodicBenefitTable::CreateErrorInfo(const MembershipPeriodicBenefitKey&) {
    // The type is None but the value is 1, not the member's default of 0, so test the type before
    // using the value.
    return {MembershipPeriodicBenefitKey("ERROR_KEY"), TextKey("ERROR"), TextKey("ERROR"), BenefitType::None, 1};
}

void MembershipSettings::Describe(Record<MembershipSettings>& record) {
    using Self = MembershipSettings;
    record.Fields<&Self::MembershipBlockAcquisitionGuide, &Self::MembershipOnlyPackageAcquisitionGuide>();
}

const RegisterTable<MembershipTable> registeredMembershipTable("Membership_Data");
const RegisterTable<MembershipPeriodicBenefitTable> registeredMembershipPeriodicBenefitTable(
    "Membership_PeriodicBenefit");
const RegisterSettingsRecord<MembershipSettings> registeredMembershipSettings("Membership_Setting");

}
