/*
 * Describes the item stores and their offers, and finds which stores are open at a given time. A
 * store and its offers meet through a shared key: ReferenceSalePool on the store equals SalePool
 * on each of its offers. Callers first get a store key for a time, then the store, then its offers
 * from the sale pool table. The time is passed in, so nothing here reads the clock.
 */
#include "Data/Tables/Shops/ItemStoreTables.h"

#include "Base/Types/TimeParsing.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

namespace {

// Create is also the default of ShopType, so a row whose type was never set is dropped as well.
std::vector<ItemStoreInfo> WithoutUnused(std::vector<ItemStoreInfo> rows) {
    std::erase_if(rows, [](const ItemStoreInfo& row) { return row.ShopType == ItemStoreShopType::Create; });
    return rows;
}

}

void StoreActivation::Describe(Record<StoreActivation>& record) {
    using Self = StoreActivation;
    record.Field<&Self::StartDate>().With(TV::DateTimeFormatted());
    // The rule names the other column by its string, so both have to change together.
    record.Field<&Self::EndDate>().With(TV::FutureThan("StartDate"), TV::DateTimeFormatted());
}

void ItemStoreSortingInfo::Describe(Record<ItemStoreSortingInfo>& record) {
    record.Field<&ItemStoreSortingInfo::SoldOut>().With(TV::Required());
}

// The binding goes by the order of declaration, so swapping StartDate and EndDate in the struct
// would swap start and end here. A window needs both dates; with one alone the result is empty,
// and the store counts as open at any time.
std::optional<UtcFromTo> ItemStoreInfo::TryGetFromTo() const {
    const auto& [start, end] = StoreActivation;
    return start && end ? std::optional(UtcFromTo(ToUtcTime(*start), ToUtcTime(*end))) : std::nullopt;
}

void ItemStoreInfo::Describe(Record<ItemStoreInfo>& record) {
    using Self = ItemStoreInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::ShopType>().With(TV::Required());
    record.Field<&Self::ReferenceSalePool>().With(TV::Required(), TV::TableKeyRef<ItemStoreSalePoolTable>());
    record.Field<&Self::PurchasableCountReset>().With(TV::Required());
    record.Field<&Self::StoreActivation>().With(TV::Required());
    record.Field<&Self::SortingType>().With(TV::Required());
    record.Fields<&Self::Title>();
}

// The unused rows go before the base is built, so neither iteration nor lookup meets them.
ItemStoreTable::ItemStoreTable(std::vector<ItemStoreInfo> rows) : DictionaryTable(WithoutUnused(std::move(rows))) {}

std::optional<ItemStoreKey> ItemStoreTable::TryGetAvailableStoreKey(ItemStoreShopType type, UtcTime now) const {
    for (const ItemStoreInfo& store : *this) {
        if (store.ShopType != type) continue;
        const auto open = store.TryGetFromTo();
        // A store without a window ends the search at once, so a dated store of the same type
        // behind it is not reached. With an expired Limited store followed by one without dates,
        // the second is returned.
        if (!open || open->Contains(now)) return store.Key;
    }
    return std::nullopt;
}

std::vector<ItemStoreKey> ItemStoreTable::IterateAvailableStoreKeys(UtcTime now) const {
    std::vector<ItemStoreKey> keys;
    // The order of the types is the order of the result. A type with no open store is left out, so
    // if just Mileage is closed, two keys come back: Limited, then Standard.
    for (const auto type : {ItemStoreShopType::Limited, ItemStoreShopType::Mileage, ItemStoreShopType::Standard}) {
        if (const auto key = TryGetAvailableStoreKey(type, now)) keys.push_back(*key);
    }
    return keys;
}

void ItemStoreSalePoolInfo::Describe(Record<ItemStoreSalePoolInfo>& record) {
    using Self = ItemStoreSalePoolInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::SalePool>().With(TV::Required());
    // The column is called PriceItems, the member Price.
    record.Field("PriceItems", &Self::Price).With(TV::SingleRewardItems(), TV::Required());
    record.Fields<&Self::PurchasableCount, &Self::PurchaseConfirmation, &Self::SaleItemSlotSize, &Self::SaleItemType>();
    record.Field<&Self::RewardItems>().With(TV::Required(), TV::SingleRewardItems());
}

std::vector<const ItemStoreSalePoolInfo*> ItemStoreSalePoolTable::GetSalePoolInfosByReferenceKey(
    const ReferenceSalePoolKey& key) const {
    std::vector<const ItemStoreSalePoolInfo*> offers;
    for (const ItemStoreSalePoolInfo& offer : *this) {
        // The pointers lead to the table's own rows, so they must not outlive the table. A key
        // that no offer carries gives an empty list.
        if (offer.SalePool == key) offers.push_back(&offer);
    }
    return offers;
}

const RegisterTable<ItemStoreTable> registeredItemStoreTable("ItemStore_Data");
const RegisterTable<ItemStoreSalePoolTable> registeredItemStoreSalePoolTable("ItemStore_SalePool");

}
