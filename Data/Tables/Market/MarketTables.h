#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Table.h"

// The market sells items in slots. The more often a player refreshes it, the more slots it has, and the more the next
// refresh costs.
namespace Nimb::Data {

class MarketSlotInfo {
public:
    MarketItemKey Key;

    // Throws a FormatException when the row has no price.
    Base::Price Price() const;
    RewardPair Reward() const { return _rewardItems.Single(); }
    static void Describe(Record<MarketSlotInfo>& record);

private:
    RewardItems _rewardItems, _priceItems;
};

class MarketFixedSlotInfo : public MarketSlotInfo {
public:
    int SlotNumber = 0;

    static void Describe(Record<MarketFixedSlotInfo>& record);
};

class MarketVariableSlotInfo : public MarketSlotInfo {
public:
    static void Describe(Record<MarketVariableSlotInfo>& record);
};

class MarketFixedSlotTable : public UniqueKeyTable<MarketFixedSlotTable, MarketFixedSlotInfo> {
public:
    using UniqueKeyTable::UniqueKeyTable;
};

class MarketVariableSlotTable : public UniqueKeyTable<MarketVariableSlotTable, MarketVariableSlotInfo> {
public:
    using UniqueKeyTable::UniqueKeyTable;
};

// Finds a slot of either kind.
class MarketItemSlotTable {
public:
    MarketItemSlotTable(const MarketFixedSlotTable& fixedSlots, const MarketVariableSlotTable& variableSlots)
        : _fixedSlots(fixedSlots), _variableSlots(variableSlots) {}

    // Throws a KeyNotFoundException.
    const MarketSlotInfo& operator[](MarketItemKey key) const;

private:
    const MarketFixedSlotTable& _fixedSlots;
    const MarketVariableSlotTable& _variableSlots;
};

struct MarketVariableSlotCountInfo {
    int RefreshCount = 0;
    int VariableSlotAmount = 0;

    static void Describe(Record<MarketVariableSlotCountInfo>& record);
};

// The lowest number of slots comes first.
class MarketVariableSlotCountTable : public RowList<MarketVariableSlotCountInfo> {
public:
    using RowList::RowList;

    // Throws a FormatException for a number that the market cannot have.
    int GetNeedRefreshCount(int slotCount) const;
    int GetMaxSlotCount() const { return (*this)[Count() - 1].VariableSlotAmount; }
};

struct MarketRefreshPriceInfo {
    // From so many refreshes on.
    int PurchaseCount = 0;
    RewardItems PriceItems;

    static void Describe(Record<MarketRefreshPriceInfo>& record);
};

// The lowest number of refreshes comes first.
class MarketRefreshPriceTable : public RowList<MarketRefreshPriceInfo> {
public:
    using RowList::RowList;

    // Throws a FormatException for a number below the first.
    Price GetPrice(int purchaseCount) const;
};

}
