#pragma once

#include <map>

#include "Data/Tables/Items/ItemInfo.h"

namespace Nimb::Data {

// Finds what screens show of any item, in the table of its kind. A missing item is answered as that table does it.
class ItemTable {
public:
    ItemTable(const BlockDetailTable& blocks, const ItemCurrencyTable& currencies, const MiscItemTable& miscItems,
              const FunctionalItemTable& functionalItems, const BlueprintPresetTable& blueprintPresets,
              const CostumeItemTable& costumes, const SeasonCurrencyTable& seasonCurrencies,
              const TimeCurrencyTable& timeCurrencies, const BadgeItemTable& badges,
              const ProfileCardBackgroundItemTable& backgrounds);

    const IItemInfo& operator[](const ItemKey& key) const;

private:
    const IItemInfo& GetErrorInfo(const ItemKey& key) const;

    const BlockDetailTable& _blocks;
    const ItemCurrencyTable& _currencies;
    const MiscItemTable& _miscItems;
    const FunctionalItemTable& _functionalItems;
    const BlueprintPresetTable& _blueprintPresets;
    const CostumeItemTable& _costumes;
    const SeasonCurrencyTable& _seasonCurrencies;
    const TimeCurrencyTable& _timeCurrencies;
    const BadgeItemTable& _badges;
    const ProfileCardBackgroundItemTable& _backgrounds;
    // For the kinds without a table.
    mutable std::map<ItemType, ItemErrorInfo> _errorInfos;
};

}
