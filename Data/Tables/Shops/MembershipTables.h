/*
 * Holds the row types for memberships and their benefits, the tables over both, and the settings
 * with the acquisition guides. To learn what a membership gives, take its PeriodicBenefits keys,
 * look each up in MembershipPeriodicBenefitTable, and read type and value together. Both tables
 * build an error row that ignores the key it was given.
 */
#pragma once

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct MembershipInfo {
    MembershipKey Key;
    TextKey Name, Desc;
    // Keys alone, so several memberships can share one benefit row.
    std::vector<MembershipPeriodicBenefitKey> PeriodicBenefits;

    static void Describe(Record<MembershipInfo>& record);
};

class MembershipTable : public DictionaryTable<MembershipTable, MembershipInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static MembershipInfo CreateErrorInfo(const MembershipKey& key);
};

// Says how BenefitValue is to be read, so a value means nothing without its type.
enum class BenefitType {
    None,
    BlockMileageBonusMultiplier,
    FreeSpecialBlockMachineDailyCountIncrement,
    MembershipBlockAvailable,
    MembershipOnlyPackagePurchasable,
};

struct MembershipPeriodicBenefitInfo {
    MembershipPeriodicBenefitKey Key;
    TextKey Name, Desc;
    // The member has the name of its type, which hides the type inside the struct; hence the
    // Data:: in front.
    Data::BenefitType BenefitType = Data::BenefitType::None;
    // How much of it.
    int BenefitValue = 0;

    static void Describe(Record<MembershipPeriodicBenefitInfo>& record);
};

class MembershipPeriodicBenefitTable
    : public DictionaryTable<MembershipPeriodicBenefitTable, MembershipPeriodicBenefitInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static MembershipPeriodicBenefitInfo CreateErrorInfo(const MembershipPeriodicBenefitKey& key);
};

// Where players get the membership that they lack.
struct MembershipSettings {
    AcquisitionGuide MembershipBlockAcquisitionGuide, MembershipOnlyPackageAcquisitionGuide;

    static void Describe(Record<MembershipSettings>& record);
};

}
