/*
 * Holds the row types of three smaller cash shop tables and the tables that find those rows by
 * key. Each row type lists its columns in a static Describe, and each table passes itself and its
 * row type to SimpleKeyValueTable, whose constructors it inherits. CreateErrorInfo makes a row
 * from next to nothing, and the three tables differ in whether that row keeps the key it was
 * given.
 */
#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/AvailableTerm.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// A membership that is paid with items of the game.
struct MerchandiseLiteMembershipInfo {
    MerchandiseLiteMembershipKey Key;
    std::string ReportName;
    std::vector<PlayCondition> PurchasableConditions;
    RewardItems PriceItems;
    // Describe sets a positive-number rule on the column, so the default of 0 belongs to rows
    // built in code, such as the one from CreateErrorInfo.
    int DurationDays = 0;
    int MonthlyPurchasableCount = 0;
    bool IsDisplay = false;

    static void Describe(Record<MerchandiseLiteMembershipInfo>& record);
};

class MerchandiseLiteMembershipTable
    : public SimpleKeyValueTable<MerchandiseLiteMembershipTable, MerchandiseLiteMembershipInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // Keeps the given key and leaves the rest at its defaults: no price items, 0 days and
    // IsDisplay false.
    static MerchandiseLiteMembershipInfo CreateErrorInfo(const MerchandiseLiteMembershipKey& key) {
        return {.Key = key};
    }
};

// Packages that are offered one after the other without being asked for.
struct CashShopInterruptionInfo {
    CashShopInterruptionKey Key;
    std::vector<MerchandiseKey> MerchandisePackageKeys;
    AvailableDateTerm AvailableTerm;

    static void Describe(Record<CashShopInterruptionInfo>& record);
};

class CashShopInterruptionTable : public SimpleKeyValueTable<CashShopInterruptionTable, CashShopInterruptionInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // Keeps the given key too, with an empty package list, so code that walks the packages must
    // cope with none.
    static CashShopInterruptionInfo CreateErrorInfo(const CashShopInterruptionKey& key) { return {.Key = key}; }
};

struct CashShopRoamingModeSingleButtonInfo {
    std::string Asset;
    // What the button opens.
    MerchandiseKey MerchandisePackageKey;

    static void Describe(Record<CashShopRoamingModeSingleButtonInfo>& record);
};

// The buttons beside the village. Of each list, the first is shown whose package can be bought.
struct CashShopRoamingModeButtonGroupInfo {
    CashShopRoamingModeButtonKey Key;
    std::vector<CashShopRoamingModeSingleButtonInfo> IconInfos, BannerInfos;

    static void Describe(Record<CashShopRoamingModeButtonGroupInfo>& record);
};

class CashShopRoamingModeButtonTable
    : public SimpleKeyValueTable<CashShopRoamingModeButtonTable, CashShopRoamingModeButtonGroupInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
    // Unlike the other two tables, drops the given key and puts "ERROR" in its place, so the row
    // cannot be traced back to what was asked for. Both button lists are empty.
    static CashShopRoamingModeButtonGroupInfo CreateErrorInfo(const CashShopRoamingModeButtonKey&) {
        return {.Key = CashShopRoamingModeButtonKey("ERROR")};
    }
};

}
