#include "Data/Tables/Shops/ItemStoreTables.h"

#include "Base/Types/TimeParsing.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

namespace {

std::vector<ItemStoreInfo> WithoutUnused(std::vector<ItemStoreInfo> rows) {
    std::erase_if(rows, [](const ItemStoreInfo& row) { return row.ShopType == ItemStoreShopType::Create; });
    return rows;
}

}

void StoreActivation::Describe(Record<StoreActivation>& record) {
    record.Field<&StoreActivation::StartDate>().With(TV::DateTimeFormatted());
    record.Field<&StoreActivation::EndDate>().With(TV::FutureThan("StartDate"), TV::DateTimeFormatted());
}

void ItemStoreSortingInfo::Describe(Record<ItemStoreSortingInfo>& record) {
    record.Field<&ItemStoreSortingInfo::SoldOut>().With(TV::Required());
}

std::optional<UtcFromTo> ItemStoreInfo::TryGetFromTo() const {
    const auto& [start, end] = StoreActivation;
    return start && end ? std::optional(UtcFromTo(ToUtcTime(*start), ToUtcTime(*end))) : std::nullopt;
}

void ItemStoreInfo::Describe(Record<ItemStoreInfo>& record) {
    record.Field<&ItemStoreInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&ItemStoreInfo::ShopType>().With(TV::Required());
    record.Field<&ItemStoreInfo::ReferenceSalePool>().With(TV::Required(), TV::TableKeyRef<ItemStoreSalePoolTable>());
    record.Field<&ItemStoreInfo::PurchasableCountReset>().With(TV::Required());
    record.Field<&ItemStoreInfo::StoreActivation>().With(TV::Required());
    record.Field<&ItemStoreInfo::SortingType>().With(TV::Required());
    record.Field<&ItemStoreInfo::Title>();
}

ItemStoreTable::ItemStoreTable(std::vector<ItemStoreInfo> rows) : DictionaryTable(WithoutUnused(std::move(rows))) {}

std::optional<ItemStoreKey> ItemStoreTable::TryGetAvailableStoreKey(ItemStoreShopType type, UtcTime now) const {
    for (const ItemStoreInfo& store : *this) {
        if (store.ShopType != type) continue;
        const auto open = store.TryGetFromTo();
        if (!open || open->Contains(now)) return store.Key;
    }
    return std::nullopt;
}

std::vector<ItemStoreKey> ItemStoreTable::IterateAvailableStoreKeys(UtcTime now) const {
    std::vector<ItemStoreKey> keys;
    for (const auto type : {ItemStoreShopType::Limited, ItemStoreShopType::Mileage, ItemStoreShopType::Standard}) {
        if (const auto key = TryGetAvailableStoreKey(type, now)) keys.push_back(*key);
    }
    return keys;
}

void ItemStoreSalePoolInfo::Describe(Record<ItemStoreSalePoolInfo>& record) {
    record.Field<&ItemStoreSalePoolInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&ItemStoreSalePoolInfo::SalePool>().With(TV::Required());
    record.Field("PriceItems", &ItemStoreSalePoolInfo::Price).With(TV::SingleRewardItems(), TV::Required());
    record.Field<&ItemStoreSalePoolInfo::PurchasableCount>();
    record.Field<&ItemStoreSalePoolInfo::PurchaseConfirmation>();
    record.Field<&ItemStoreSalePoolInfo::SaleItemSlotSize>();
    record.Field<&ItemStoreSalePoolInfo::SaleItemType>();
    record.Field<&ItemStoreSalePoolInfo::RewardItems>().With(TV::Required(), TV::SingleRewardItems());
}

std::vector<const ItemStoreSalePoolInfo*> ItemStoreSalePoolTable::GetSalePoolInfosByReferenceKey(
    const ReferenceSalePoolKey& key) const {
    std::vector<const ItemStoreSalePoolInfo*> offers;
    for (const ItemStoreSalePoolInfo& offer : *this) {
        if (offer.SalePool == key) offers.push_back(&offer);
    }
    return offers;
}

const RegisterTable<ItemStoreTable> registeredItemStoreTable("ItemStore_Data");
const RegisterTable<ItemStoreSalePoolTable> registeredItemStoreSalePoolTable("ItemStore_SalePool");

}
