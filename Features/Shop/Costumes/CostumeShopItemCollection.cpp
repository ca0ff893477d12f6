/*
 * Turns the rows of the store tables into a flat list of costumes on offer. The reader builds the
 * offers of one store without asking whether it is open; the collection joins those of the stores
 * available at the given time. It is a snapshot: a store that closes later stays in it until a new
 * collection is built.
 */
#include "Features/Shop/Costumes/CostumeShopItemCollection.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger costumeStoreLogger("CostumeStoreReader");
}

StoreCostumes CostumeStoreReader::Read(const ItemStoreKey& store) const {
    StoreCostumes costumes;
    for (const ItemStoreSalePoolInfo* sale : _sales.GetSalePoolInfosByReferenceKey(Stores[store].ReferenceSalePool)) {
        // There may be a present with it.
        const auto clothes = sale->RewardItems.CostumeItems();
        // The first costume stands for the whole sale; further ones are ignored.
        const auto item = clothes.Count() > 0 ? clothes[0].Key.Cast<CostumeItemKey>() : CostumeItemKey();
        const auto* costume = _costumes.TryGetValue(item);
        // The null test must come first, as the next one reads the costume. The price test keeps
        // Single() below from meeting an empty price.
        if (!costume || PipoFashionPartTypeExtension::IsFace(costume->Type) || sale->Price.IsEmpty()) {
            costumeStoreLogger.Error("This sells no clothes for a price: " + sale->Key.Text());
            continue;
        }
        const CostumeEquipSlotType slot = PipoFashionPartTypeExtension::ToSlot(costume->Type);
        costumes.push_back(
            {store, sale->Key, item, CostumeCategoryTypeExtension::ToEquipSlotType(slot), Price(sale->Price.Single())});
    }
    return costumes;
}

CostumeShopItemCollection::CostumeShopItemCollection(const CostumeStoreReader& reader, UtcTime now) {
    for (const ItemStoreKey& store : reader.Stores.IterateAvailableStoreKeys(now)) {
        const StoreCostumes costumes = reader.Read(store);
        // Keeps the order of the stores, on which TryGet relies when two of them sell the same
        // costume.
        _costumes.insert(_costumes.end(), costumes.begin(), costumes.end());
    }
}

std::vector<CostumeItemKey> CostumeShopItemCollection::GetCostumeItemKeys(const ItemStoreKey& store,
                                                                          CostumeCategoryType category) const {
    std::vector<CostumeItemKey> keys;
    for (const StoreCostumeItemInfo& costume : _costumes) {
        const bool isListed = category == CostumeCategoryType::All || costume.Category == category;
        if (costume.StoreKey == store && isListed) keys.push_back(costume.CostumeItemKey);
    }
    return keys;
}

const StoreCostumeItemInfo* CostumeShopItemCollection::TryGet(CostumeItemKey key) const {
    const auto found = std::ranges::find(_costumes, key, &StoreCostumeItemInfo::CostumeItemKey);
    // Points into the list, so it must not be kept once the collection is replaced or destroyed.
    return found == _costumes.end() ? nullptr : &*found;
}

}
