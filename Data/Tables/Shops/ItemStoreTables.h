#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Shops/PurchasableCountResetInfo.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/DateTime.h"

// The stores that sell costumes for currencies of the game.
namespace Nimb::Data {

// Create is no longer used.
enum class ItemStoreShopType { Create, Limited, Mileage, Standard };
// Where items stand that the player already has.
enum class ItemStoreSortingType { Backward, Remain };
enum class SaleItemSlotSizeType { Small, Big };

struct StoreActivation {
    std::optional<DateTime> StartDate, EndDate;

    static void Describe(Record<StoreActivation>& record);
};

struct ItemStoreSortingInfo {
    ItemStoreSortingType SoldOut = ItemStoreSortingType::Backward;

    static void Describe(Record<ItemStoreSortingInfo>& record);
};

struct ItemStoreInfo {
    ItemStoreKey Key;
    ItemStoreShopType ShopType = ItemStoreShopType::Create;
    // What the store sells.
    ReferenceSalePoolKey ReferenceSalePool;
    PurchasableCountResetInfo PurchasableCountReset;
    Data::StoreActivation StoreActivation;
    ItemStoreSortingInfo SortingType;
    TextKey Title;

    // Nothing for a store that is always open.
    std::optional<UtcFromTo> TryGetFromTo() const;
    static void Describe(Record<ItemStoreInfo>& record);
};

class ItemStoreTable : public DictionaryTable<ItemStoreTable, ItemStoreInfo> {
public:
    explicit ItemStoreTable(std::vector<ItemStoreInfo> rows);

    // The first open store of the type.
    std::optional<ItemStoreKey> TryGetAvailableStoreKey(ItemStoreShopType type, UtcTime now) const;
    // The null key when there is none.
    ItemStoreKey GetAvailableStoreKey(ItemStoreShopType type, UtcTime now) const {
        return TryGetAvailableStoreKey(type, now).value_or(ItemStoreKey());
    }
    // One of each type.
    std::vector<ItemStoreKey> IterateAvailableStoreKeys(UtcTime now) const;
    static ItemStoreInfo CreateErrorInfo(const ItemStoreKey&) { return {}; }
};

struct ItemStoreSalePoolInfo {
    ItemStoreSalePoolKey Key;
    // Stands on all offers of a store.
    ReferenceSalePoolKey SalePool;
    Base::RewardItems Price;
    int PurchasableCount = 0;
    // Asks before the purchase.
    bool PurchaseConfirmation = false;
    SaleItemSlotSizeType SaleItemSlotSize = SaleItemSlotSizeType::Small;
    std::string SaleItemType;
    Base::RewardItems RewardItems;

    static void Describe(Record<ItemStoreSalePoolInfo>& record);
};

class ItemStoreSalePoolTable : public DictionaryTable<ItemStoreSalePoolTable, ItemStoreSalePoolInfo> {
public:
    using DictionaryTable::DictionaryTable;

    std::vector<const ItemStoreSalePoolInfo*> GetSalePoolInfosByReferenceKey(const ReferenceSalePoolKey& key) const;
    static ItemStoreSalePoolInfo CreateErrorInfo(const ItemStoreSalePoolKey&) { return {}; }
};

}
