/*
 * Leads an item key of any kind to the table of that kind and returns the shared IItemInfo part of
 * the row. The subscript operator switches on the key's type, casts the key to what the table
 * expects and passes it on, so each table deals with its own missing items. A type without a case
 * gets a logged error row, which is kept in a map by type.
 */
#include "Data/Tables/Items/ItemTable.h"

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"

namespace Nimb::Data {

// The tables are held by reference and not copied, so each of them must outlive this object.
ItemTable::ItemTable(const BlockDetailTable& blocks, const ItemCurrencyTable& currencies,
                     const MiscItemTable& miscItems, const FunctionalItemTable& functionalItems,
                     const BlueprintPresetTable& blueprintPresets, const CostumeItemTable& costumes,
                     const SeasonCurrencyTable& seasonCurrencies, const TimeCurrencyTable& timeCurrencies,
                     const BadgeItemTable& badges, const ProfileCardBackgroundItemTable& backgrounds)
    : _blocks(blocks),
      _currencies(currencies),
      _miscItems(miscItems),
      _functionalItems(functionalItems),
      _blueprintPresets(blueprintPresets),
      _costumes(costumes),
      _seasonCurrencies(seasonCurrencies),
      _timeCurrencies(timeCurrencies),
      _badges(badges),
      _backgrounds(backgrounds) {}

const IItemInfo& ItemTable::operator[](const ItemKey& key) const {
    switch (key.Type) {
        case ItemType::Currency: return _currencies[key.Cast<ItemCurrencyType>()];
        case ItemType::Block: return _blocks[key.Cast<BlockKey>()];
        case ItemType::BlueprintPreset: return _blueprintPresets[key.Cast<BlueprintPresetKey>()];
        case ItemType::MiscItem: return _miscItems[key.Cast<MiscItemType>()];
        case ItemType::Functional: return _functionalItems[key.Cast<FunctionalItemKey>()];
        case ItemType::Costume: return _costumes[key.Cast<CostumeItemKey>()];
        // Both kinds of mileage live in the season currency table and are cast to the same key
        // type.
        case ItemType::SeasonBlockMileage:
        case ItemType::SeasonCostumeMileage: return _seasonCurrencies[key.Cast<SeasonCurrencyKey>()];
        case ItemType::TimeCurrency: return _timeCurrencies[key.Cast<TimeCurrencyType>()];
        case ItemType::Badge: return _badges[key.Cast<BadgeKey>()];
        case ItemType::ProfileCardBackground: return _backgrounds[key.Cast<ProfileCardBackgroundKey>()];
        default: return GetErrorInfo(key);
    }
}

const IItemInfo& ItemTable::GetErrorInfo(const ItemKey& key) const {
    // Logged on each call, even when the error row for this type already exists.
    DebugLogger("ItemTable").KeyNotFound("아이템타입을 찾을 수 없습니다: " + EnumName(key.Type));
    // try_emplace builds a row only for the first key of a type. Later keys of that type share it,
    // which works because the icon depends on the type alone. The returned reference stays valid
    // as the map grows, since std::map does not move its elements.
    return _errorInfos.try_emplace(key.Type, key).first->second;
}

}
