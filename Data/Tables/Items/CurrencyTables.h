#pragma once

#include "Base/Records/ItemCurrencies.h"
#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/Amounts.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Data/Tables/Items/ItemSlots.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct ItemCurrencyInfo : IItemInfo {
    ItemCurrencyType Type{};
    Base::AcquisitionGuide AcquisitionGuide;
    bool DisplayInInventory = false;

    static void Describe(Record<ItemCurrencyInfo>& record);
};

// Repeated and unknown currencies are logged and skipped.
class ItemCurrencyTable : public ItemSlots<ItemCurrencyTable, ItemCurrencyInfo, ItemCurrencyTypeUtils::Count, 1> {
public:
    explicit ItemCurrencyTable(std::vector<ItemCurrencyInfo> rows);
    static ItemCurrencyInfo CreateErrorInfo(ItemCurrencyType type);
};

// How a time currency comes back.
struct TimeCurrencyRechargeInfo {
    // For watching an advertisement.
    struct AdvertisementReward {
        int RewardCount = 0;
        // In a day.
        int PurchasableCount = 0;

        static void Describe(Record<AdvertisementReward>& record);
    };
    struct CrystalReward {
        Crystal Price;
        int RewardCount = 0;
        int PurchasableCount = 0;

        static void Describe(Record<CrystalReward>& record);
    };

    // The time for each one.
    int PeriodMinutes = 0;
    AdvertisementReward Advertisement;
    TimeCurrencyRechargeInfo::CrystalReward Crystal;

    static void Describe(Record<TimeCurrencyRechargeInfo>& record);
};

// A currency that comes back by itself over time.
struct TimeCurrencyInfo : IItemInfo {
    TimeCurrencyType Type{};
    Base::AcquisitionGuide AcquisitionGuide;
    bool DisplayInInventory = false;
    // Up to which it comes back.
    int MaxCount = 0;
    TimeCurrencyRechargeInfo Recharge;

    static void Describe(Record<TimeCurrencyInfo>& record);
};

class TimeCurrencyTable : public ItemSlots<TimeCurrencyTable, TimeCurrencyInfo, TimeCurrencyTypeUtils::All.size(), 0> {
public:
    explicit TimeCurrencyTable(std::vector<TimeCurrencyInfo> rows);
    static TimeCurrencyInfo CreateErrorInfo(TimeCurrencyType type);
};

struct MiscItemInfo : IItemInfo {
    MiscItemType Type{};

    static void Describe(Record<MiscItemInfo>& record);
};

// The last row of a type counts. Throws an IndexOutOfRangeException for a type without a place in the table.
class MiscItemTable : public ItemSlots<MiscItemTable, MiscItemInfo, 16, 1> {
public:
    explicit MiscItemTable(std::vector<MiscItemInfo> rows);
    static MiscItemInfo CreateErrorInfo(MiscItemType type);
};

}
