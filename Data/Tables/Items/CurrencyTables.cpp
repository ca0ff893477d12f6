#include "Data/Tables/Items/CurrencyTables.h"

#include "Data/Tables/EnumNameForm.h"

namespace Nimb::Data {

namespace {

template <class Info>
Info MakeErrorInfo(decltype(Info::Type) type) {
    Info info;
    info.Type = type;
    info.Icon = "Currency_Error";
    return info;
}

}

void ItemCurrencyInfo::Describe(Record<ItemCurrencyInfo>& record) {
    auto key = record.Field("Key", &ItemCurrencyInfo::Type);
    key.As<EnumNameForm<ItemCurrencyTypeUtils::Parse>>();
    key.With(TV::Key());
    record.Extends<IItemInfo>();
    record.Field<&ItemCurrencyInfo::Icon>().With(TV::CataloguedSprite());
    record.Field("Sortby", &ItemCurrencyInfo::SortBy).With(TV::Required(), TV::Unique());
    record.Field<&ItemCurrencyInfo::AcquisitionGuide>();
    record.Field<&ItemCurrencyInfo::DisplayInInventory>().With(TV::Required());
}

ItemCurrencyTable::ItemCurrencyTable(std::vector<ItemCurrencyInfo> rows) {
    for (ItemCurrencyInfo& row : rows) AddOrSkip(std::move(row), "ItemTable_Currency");
}

ItemCurrencyInfo ItemCurrencyTable::CreateErrorInfo(ItemCurrencyType type) {
    return MakeErrorInfo<ItemCurrencyInfo>(type);
}

void TimeCurrencyRechargeInfo::AdvertisementReward::Describe(Record<AdvertisementReward>& record) {
    record.Field<&AdvertisementReward::RewardCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&AdvertisementReward::PurchasableCount>().With(TV::Required(), TV::PositiveNum());
}

void TimeCurrencyRechargeInfo::CrystalReward::Describe(Record<CrystalReward>& record) {
    record.Field<&CrystalReward::Price>().With(TV::Required(), TV::PositiveNum());
    record.Field<&CrystalReward::RewardCount>().With(TV::Required(), TV::PositiveNum());
    record.Field<&CrystalReward::PurchasableCount>().With(TV::Required(), TV::PositiveNum());
}

void TimeCurrencyRechargeInfo::Describe(Record<TimeCurrencyRechargeInfo>& record) {
    record.Field("PeriodMin", &TimeCurrencyRechargeInfo::PeriodMinutes).With(TV::Required(), TV::PositiveNum());
    record.Field<&TimeCurrencyRechargeInfo::Advertisement>().With(TV::Required());
    record.Field<&TimeCurrencyRechargeInfo::Crystal>().With(TV::Required());
}

void TimeCurrencyInfo::Describe(Record<TimeCurrencyInfo>& record) {
    auto key = record.Field("Key", &TimeCurrencyInfo::Type);
    key.As<EnumNameForm<TimeCurrencyTypeUtils::Parse>>();
    key.With(TV::Key());
    record.Field<&TimeCurrencyInfo::SortBy>().With(TV::Required(), TV::Unique(), TV::PositiveNum());
    record.Field<&TimeCurrencyInfo::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Extends<IItemInfo>();
    record.Field<&TimeCurrencyInfo::AcquisitionGuide>();
    record.Field<&TimeCurrencyInfo::DisplayInInventory>();
    record.Field<&TimeCurrencyInfo::MaxCount>();
    record.Field<&TimeCurrencyInfo::Recharge>().With(TV::Required());
}

TimeCurrencyTable::TimeCurrencyTable(std::vector<TimeCurrencyInfo> rows) {
    for (TimeCurrencyInfo& row : rows) AddOrSkip(std::move(row), "ItemTable_TimeCurrency");
}

TimeCurrencyInfo TimeCurrencyTable::CreateErrorInfo(TimeCurrencyType type) {
    return MakeErrorInfo<TimeCurrencyInfo>(type);
}

void MiscItemInfo::Describe(Record<MiscItemInfo>& record) {
    record.Field<&MiscItemInfo::Type>();
    record.Extends<IItemInfo>();
    record.Field<&MiscItemInfo::Icon>().With(TV::CataloguedSprite());
}

MiscItemTable::MiscItemTable(std::vector<MiscItemInfo> rows) {
    for (MiscItemInfo& row : rows) At(ToIndex(row.Type)) = std::move(row);
}

MiscItemInfo MiscItemTable::CreateErrorInfo(MiscItemType type) {
    MiscItemInfo info;
    info.Type = type;
    info.Icon = ErrorFieldBuilder::ErrorField("Icon", type);
    return info;
}

const RegisterTable<ItemCurrencyTable> registeredItemCurrencyTable("ItemTable_Currency");
const RegisterTable<MiscItemTable> registeredMiscItemTable("ItemTable_Misc");
const RegisterTable<TimeCurrencyTable> registeredTimeCurrencyTable("ItemTable_TimeCurrency");

}
