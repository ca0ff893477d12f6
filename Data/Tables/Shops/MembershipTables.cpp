#include "Data/Tables/Shops/MembershipTables.h"

namespace Nimb::Data {

void MembershipInfo::Describe(Record<MembershipInfo>& record) {
    record.Field("Key", &MembershipInfo::Key).With(TV::Required(), TV::Key());
    record.Field("Name", &MembershipInfo::Name);
    record.Field("Desc", &MembershipInfo::Desc);
    record.Field("PeriodicBenefits", &MembershipInfo::PeriodicBenefits)
        .With(TV::TableKeyRef<MembershipPeriodicBenefitTable>());
}

MembershipInfo MembershipTable::CreateErrorInfo(const MembershipKey&) {
    return {MembershipKey("ERROR_KEY"), TextKey("ERROR"), TextKey("ERROR"), {}};
}

void MembershipPeriodicBenefitInfo::Describe(Record<MembershipPeriodicBenefitInfo>& record) {
    record.Field("Key", &MembershipPeriodicBenefitInfo::Key).With(TV::Required(), TV::Key());
    record.Field("Name", &MembershipPeriodicBenefitInfo::Name);
    record.Field("Desc", &MembershipPeriodicBenefitInfo::Desc);
    record.Field("BenefitType", &MembershipPeriodicBenefitInfo::BenefitType);
    record.Field("BenefitValue", &MembershipPeriodicBenefitInfo::BenefitValue);
}

MembershipPeriodicBenefitInfo MembershipPeriodicBenefitTable::CreateErrorInfo(const MembershipPeriodicBenefitKey&) {
    return {MembershipPeriodicBenefitKey("ERROR_KEY"), TextKey("ERROR"), TextKey("ERROR"), BenefitType::None, 1};
}

void MembershipSettings::Describe(Record<MembershipSettings>& record) {
    record.Field("MembershipBlockAcquisitionGuide", &MembershipSettings::MembershipBlockAcquisitionGuide);
    record.Field("MembershipOnlyPackageAcquisitionGuide", &MembershipSettings::MembershipOnlyPackageAcquisitionGuide);
}

const RegisterTable<MembershipTable> registeredMembershipTable(122, "Membership_Data");
const RegisterTable<MembershipPeriodicBenefitTable> registeredMembershipPeriodicBenefitTable(
    123, "Membership_PeriodicBenefit");
const RegisterSettingsRecord<MembershipSettings> registeredMembershipSettings(13, "Membership_Setting");

}
