#pragma once

#include <vector>

#include "Base/Records/Price.h"
#include "Base/Types/CostumeTypes.h"
#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

// A costume on sale.
struct StoreCostumeItemInfo {
    ItemStoreKey StoreKey;
    ItemStoreSalePoolKey SaleKey;
    Base::CostumeItemKey CostumeItemKey;
    CostumeCategoryType Category{};
    Base::Price Price;
};
using StoreCostumes = std::vector<StoreCostumeItemInfo>;

// What the stores for clothes sell, open or not.
class CostumeStoreReader : public Object {
public:
    CostumeStoreReader(const ItemStoreTable& stores, const ItemStoreSalePoolTable& sales,
                       const CostumeItemTable& costumes)
        : Stores(stores), _sales(sales), _costumes(costumes) {}

    // Logs rows that sell no clothes, and leaves them out.
    StoreCostumes Read(const ItemStoreKey& store) const;

    const ItemStoreTable& Stores;

private:
    const ItemStoreSalePoolTable& _sales;
    const CostumeItemTable& _costumes;
};

// All that is on sale at one time: the limited store first, the standard one last.
class CostumeShopItemCollection {
public:
    CostumeShopItemCollection() = default;
    CostumeShopItemCollection(const CostumeStoreReader& reader, UtcTime now);

    std::vector<CostumeItemKey> GetCostumeItemKeys(const ItemStoreKey& store, CostumeCategoryType category) const;
    // The offer of the first store that sells it. Null when none does.
    const StoreCostumeItemInfo* TryGet(CostumeItemKey key) const;

private:
    StoreCostumes _costumes;
};

}
