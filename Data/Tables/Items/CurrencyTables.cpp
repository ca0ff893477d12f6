/*
 * Describes the rows of item currencies, of currencies that come back over time and of
 * miscellaneous items, then fills and registers their tables. The rows go into the slots of
 * ItemSlots, indexed by type. The two currency tables fill them with AddOrSkip, which keeps the
 * first row of a type, while the miscellaneous table assigns directly and keeps the last. The
 * CreateErrorInfo methods make a row that carries the asked type and an error icon.
 */
#include "Data/Tables/Items/CurrencyTables.h"

#include "Data/Tables/EnumNameForm.h"

namespace Nimb::Data {

namespace {

// Serves both currency tables: the parameter's type is taken from the row's own Type field, so
// each table passes its own enum. Fields not set here keep their defaults.
template <class Info>
Info MakeErrorInfo(decltype(Info::Type) type) {
    Info info;
    info.Type = type;
    info.Icon = "Currency_Error";
    return info;
}

}

void ItemCurrencyInfo::Describe(Record<ItemCurrencyInfo>& record) {
    using Self = ItemCurrencyInfo;
    auto key = record.Field("Key", &Self::Type);
    // The column is called Key but fills Type, and its text is converted with the Parse function
    // that belongs to this enum.
    key.As<EnumNameForm<ItemCurrencyTypeUtils::Parse>>();
    key.With(TV::Key());
    record.Extends<IItemInfo>();
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
    record.Field("Sortby", &Self::SortBy).With(TV::Required(), TV::Unique());
    record.Fields<&Self::AcquisitionGuide>();
    record.Field<&Self::DisplayInInventory>().With(TV::Required());
}

ItemCurrencyTable::ItemCurrencyTable(std::vector<ItemCurrencyInfo> rows) {
    // The first type of this table is 1, so type 1 goes to slot 0, while type 0 gets the index -1
    // and is logged and skipped. The file name serves only the message about a repeated currency.
    for (ItemCurrencyInfo& row : rows) AddOrSkip(std::move(row), "ItemTable_Currency");
}

ItemCurrencyInfo ItemCurrencyTable::CreateErrorInfo(ItemCurrencyType type) {
    return MakeErrorInfo<ItemCurrencyInfo>(type);
}

void TimeCurrencyRechargeInfo::AdvertisementReward::Describe(Record<AdvertisementReward>& record) {
    using Self = AdvertisementReward;
    record.Field<&Self::RewardCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::PurchasableCount>().With(TV::Required(), TV::PositiveNum());
}

void TimeCurrencyRechargeInfo::CrystalReward::Describe(Record<CrystalReward>& record) {
    using Self = CrystalReward;
    record.Field<&Self::Price>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::RewardCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::PurchasableCount>().With(TV::Required(), TV::PositiveNum());
}

void TimeCurrencyRechargeInfo::Describe(Record<TimeCurrencyRechargeInfo>& record) {
    using Self = TimeCurrencyRechargeInfo;
    record.Field("PeriodMin", &Self::PeriodMinutes).With(TV::Required(), TV::PositiveNum());
    // Both nested records are required, so a recharge entry must describe the advertisement offer
    // as well as the crystal offer.
    record.Field<&Self::Advertisement>().With(TV::Required());
    record.Field<&Self::Crystal>().With(TV::Required());
}

void TimeCurrencyInfo::Describe(Record<TimeCurrencyInfo>& record) {
    using Self = TimeCurrencyInfo;
    auto key = record.Field("Key", &Self::Type);
    key.As<EnumNameForm<TimeCurrencyTypeUtils::Parse>>();
    key.With(TV::Key());
    record.Field<&Self::SortBy>().With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Field<&Self::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Extends<IItemInfo>();
    record.Fields<&Self::AcquisitionGuide, &Self::DisplayInInventory, &Self::MaxCount>();
    record.Field<&Self::Recharge>().With(TV::Required());
}

TimeCurrencyTable::TimeCurrencyTable(std::vector<TimeCurrencyInfo> rows) {
    // The first type is 0 here, so a type's number is also its slot index.
    for (TimeCurrencyInfo& row : rows) AddOrSkip(std::move(row), "ItemTable_TimeCurrency");
}

TimeCurrencyInfo TimeCurrencyTable::CreateErrorInfo(TimeCurrencyType type) {
    return MakeErrorInfo<TimeCurrencyInfo>(type);
}

void MiscItemInfo::Describe(Record<MiscItemInfo>& record) {
    using Self = MiscItemInfo;
    record.Fields<&Self::Type>();
    record.Extends<IItemInfo>();
    record.Field<&Self::Icon>().With(TV::CataloguedSprite());
}

MiscItemTable::MiscItemTable(std::vector<MiscItemInfo> rows) {
    // Unlike AddOrSkip, At throws for a type outside the 16 slots, which ends the construction.
    // Types 1 to 16 fit; type 17 gives the index 16 and throws.
    for (MiscItemInfo& row : rows) At(ToIndex(row.Type)) = std::move(row);
}

MiscItemInfo MiscItemTable::CreateErrorInfo(MiscItemType type) {
    MiscItemInfo info;
    info.Type = type;
    // The icon text is made from the field's name and the type, where the currencies use one fixed
    // icon name.
    info.Icon = ErrorFieldBuilder::ErrorField("Icon", type);
    return info;
}

const RegisterTable<ItemCurrencyTable> registeredItemCurrencyTable("ItemTable_Currency");
const RegisterTable<MiscItemTable> registeredMiscItemTable("ItemTable_Misc");
const RegisterTable<TimeCurrencyTable> registeredTimeCurrencyTable("ItemTable_TimeCurrency");

}
