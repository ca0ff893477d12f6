#pragma once

#include "Base/Collections/ListDictionary.h"
#include "Base/Records/Price.h"
#include "Base/Records/RewardCurrencies.h"
#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/Items/ItemInfo.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct ItemSellInfo {
    BlockPiece BlockPiecePrice;

    Base::Price Price() const { return BlockPiecePrice; }
    bool CanSell() const { return Price().Amount > 0; }
    static void Describe(Record<ItemSellInfo>& record);
};

// An item that does something when it is used.
struct FunctionalItemInfo : IItemInfo {
    // What they mean depends on the group.
    std::vector<int> FunctionParam;
    FunctionalItemKey Key;
    FunctionalDefinitionGroup DefinitionGroup{};
    // Nothing for what cannot be sold at all.
    std::optional<ItemSellInfo> Sell;
    Base::AcquisitionGuide AcquisitionGuide;

    // By how much a time ticket shortens a wait. Throws an IndexOutOfRangeException for items that say nothing of it.
    Seconds GetDecreaseSeconds() const;
    bool IsBuildingSeed() const { return DefinitionGroup == FunctionalDefinitionGroup::BuildingSeed; }
    static void Describe(Record<FunctionalItemInfo>& record);
};

class FunctionalItemTable {
public:
    using Row = FunctionalItemInfo;
    using Group = FunctionalDefinitionGroup;

    explicit FunctionalItemTable(std::vector<FunctionalItemInfo> rows);

    const FunctionalItemInfo& operator[](FunctionalItemKey key) const;
    // Null when there is none.
    const FunctionalItemInfo* TryGet(FunctionalItemKey key) const { return _dict.Find(key); }

    // These throw a KeyNotFoundException for a group without items.
    const std::vector<const FunctionalItemInfo*>& GetItems(Group group) const { return _groups[group]; }
    std::vector<FunctionalItemKey> GetItemKeys(Group group) const;
    // Some groups hold a single item, which stands for them. In other groups it is the first, which is logged.
    FunctionalItemKey GetRepresentativeItemKey(Group group) const;
    static bool CanUseRepresentativeItemKey(Group group);

    static FunctionalItemInfo CreateErrorInfo(FunctionalItemKey key);

private:
    std::vector<FunctionalItemInfo> _rows;
    RowIndex<FunctionalItemKey, FunctionalItemInfo> _dict;
    ListDictionary<Group, const FunctionalItemInfo*> _groups;
    mutable ErrorRows<FunctionalItemTable, FunctionalItemKey, FunctionalItemInfo> _errorRows;
};

// Those that the rewards fill, functional items among them.
UICurrencyType FilterOutCurrencyTypes(const RewardGroup& rewards, const FunctionalItemTable& functionalItems);

}

namespace Nimb::Base::FunctionalItemUtils {

// How many of the group's items there are together. An inventory tells the amount of each key.
template <class Inventory>
int GetTotalAmounts(FunctionalDefinitionGroup group, const Inventory& inventory,
                    const Data::FunctionalItemTable& functionalItems) {
    int total = 0;
    for (const Data::FunctionalItemInfo* item : functionalItems.GetItems(group)) total += inventory[item->Key];
    return total;
}

}
