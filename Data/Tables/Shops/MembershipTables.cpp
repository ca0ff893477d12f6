#include "Data/Tables/Shops/MembershipTables.h"

namespace Nimb::Data {

void MembershipInfo::Describe(Record<MembershipInfo>& record) {
    record.Field<&MembershipInfo::Key>().With(TV::Required(), TV::Key());
    record.Field<&MembershipInfo::Name>();
    record.Field<&MembershipInfo::Desc>();
    record.Field<&MembershipInfo::PeriodicBenefits>().With(TV::TableKeyRef<MembershipPeriodicBenefitTable>());
}

MembershipInfo MembershipTable::CreateErrorInfo(const MembershipKey&) {
    return {MembershipKey("ERROR_KEY"), TextKey("ERROR"), TextKey("ERROR"), {}};
}

void MembershipPeriodicBenefitInfo::Describe(Record<MembershipPeriodicBenefitInfo>& record) {
    record.Field<&MembershipPeriodicBenefitInfo::Key>().With(TV::Required(), TV::Key());
    record.Field<&MembershipPeriodicBenefitInfo::Name>();
    record.Field<&MembershipPeriodicBenefitInfo::Desc>();
    record.Field<&MembershipPeriodicBenefitInfo::BenefitType>();
    record.Field<&MembershipPeriodicBenefitInfo::BenefitValue>();
}

MembershipPeriodicBenefitInfo MembershipPeriodicBenefitTable::CreateErrorInfo(const MembershipPeriodicBenefitKey&) {
    return {MembershipPeriodicBenefitKey("ERROR_KEY"), TextKey("ERROR"), TextKey("ERROR"), BenefitType::None, 1};
}

void MembershipSettings::Describe(Record<MembershipSettings>& record) {
    record.Field<&MembershipSettings::MembershipBlockAcquisitionGuide>();
    record.Field<&MembershipSettings::MembershipOnlyPackageAcquisitionGuide>();
}

const RegisterTable<MembershipTable> registeredMembershipTable("Membership_Data");
const RegisterTable<MembershipPeriodicBenefitTable> registeredMembershipPeriodicBenefitTable(
    "Membership_PeriodicBenefit");
const RegisterSettingsRecord<MembershipSettings> registeredMembershipSettings("Membership_Setting");

}
