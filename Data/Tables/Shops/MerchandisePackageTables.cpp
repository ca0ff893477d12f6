/*
 * Describes the packages of the cash shop and the groups that offer them, and registers both
 * tables. While the package table is built, it notes the keys of packages with special blocks and
 * of those with a reward table, so later questions need not go through the rows. A group holds
 * just the keys of its packages and needs the package table passed in to tell its type.
 */
#include "Data/Tables/Shops/MerchandisePackageTables.h"

#include <algorithm>

namespace Nimb::Data {

void TempCashShopPrice::Describe(Record<TempCashShopPrice>& record) { record.Fields<&TempCashShopPrice::Cash>(); }

void DiscountInfo::Describe(Record<DiscountInfo>& record) {
    using Self = DiscountInfo;
    record.Fields<&Self::Expression>();
    // With None the value may stay 0; with DiscountRate or ProfitRate a 0 breaks the rule.
    record.Field<&Self::Value>().With(TV::PositiveNumIf(Where("Expression", "!=", DiscountExpressionType::None)));
}

void MerchandisePackageInfo::Describe(Record<MerchandisePackageInfo>& record) {
    using Info = MerchandisePackageInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    record.Field<&Info::ReportName>().With(TV::Unique(), TV::Required());
    record.Field<&Info::Name>().With(TV::Required());
    record.Field<&Info::Desc>().With(TV::Required());
    record.Field<&Info::PackageType>().With(TV::Required());
    record.Field<&Info::SeasonKey>().With(TV::TableKeyRef<SeasonTable>());
    record.Fields<&Info::PresetType, &Info::PackagePreset, &Info::PackageImage, &Info::DetailPopupType,
                  &Info::DetailPopupImage>();
    // Not required, as the key is optional: its presence is what puts a package among those with a
    // gacha reward.
    record.Field<&Info::RewardTableKey>().With(TV::TableKeyRef<RewardTable>());
    record.Fields<&Info::RewardDetailVisible>();
    record.Field<&Info::RewardItems>().With(TV::Required());
    record.Field<&Info::PriceType>().With(TV::Required());
    record.Field("IAPCode", &Info::ProductId);
    record.Fields<&Info::Price, &Info::PriceItems>();
    record.Field("Discount", &Info::DiscountInfo).With(TV::Required());
    record.Fields<&Info::LabelType>();
    // Without Required the column may be missing, which means no limit. A 0 breaks the rule, so it
    // cannot be used to say the same.
    record.Field<&Info::PurchasableCount>().With(TV::PositiveNum());
}

// Takes the rows by const reference because they are read twice: by the base, then by the loop
// that fills the two key lists. A package can land in both lists. The lists are not updated
// afterwards.
MerchandisePackageTable::MerchandisePackageTable(const std::vector<MerchandisePackageInfo>& rows)
    : DictionaryTable(rows) {
    for (const MerchandisePackageInfo& package : rows) {
        if (!package.RewardItems.SpecialBlocks().empty()) _withSpecialBlocks.push_back(package.Key);
        // Tests whether there is a key, not its value, so a key of 0 counts too.
        if (package.RewardTableKey) _withGachaReward.push_back(package.Key);
    }
}

// Searches the noted keys from the front, so the cost grows with the number of such packages. An
// unknown key gives false.
bool MerchandisePackageTable::HasSpecialBlockReward(const MerchandiseKey& key) const {
    return std::ranges::find(_withSpecialBlocks, key) != _withSpecialBlocks.end();
}

MerchandisePackageInfo MerchandisePackageTable::CreateErrorInfo(const MerchandiseKey& key) {
    const SelfLocalizedText error{TextKey("ERROR"), {}};
    // Keeps the given key. The highest int as cash price keeps the row from looking free or cheap,
    // but PriceType stays at Currency, so RequireCash is false for it.
    return {.Key = key, .Name = error, .Desc = error, .Price = {INT32_MAX}};
}

PackageType MerchandiseGroupInfo::GetPackageType(const MerchandisePackageTable& packages) const {
    // The check comes first because front() on an empty vector is undefined. Later packages have
    // no say: a group of a Special and then a Normal package is Special.
    if (!PackageKey.empty()) return packages[PackageKey.front()].PackageType;
    throw IndexOutOfRangeException("The merchandise group " + GroupKey.ToString() + " has no packages.");
}

void MerchandiseGroupInfo::Describe(Record<MerchandiseGroupInfo>& record) {
    using Info = MerchandiseGroupInfo;
    // The key member is called GroupKey, which is why the table names it as an extra template
    // argument.
    record.Field<&Info::GroupKey>().With(TV::Required(), TV::Key());
    record.Fields<&Info::ActivateTriggerCondition>();
    // Hours matter once a trigger is set: with a condition, 0 breaks the rule; without one, the
    // default of 0 may stay.
    record.Field<&Info::AvailableHourAfterActivated>().With(
        TV::PositiveNumIf(Where("ActivateTriggerCondition", "!=", std::nullopt)));
    record.Fields<&Info::FixedAvailableTerm>();
    record.Field("PurchasableCountReset", &Info::PurchasableCountResetInfo).With(TV::Required());
    record.Fields<&Info::IsMembershipOnly>();
    record.Field<&Info::PackageKey>().With(TV::TableKeyRef<MerchandisePackageTable>(), TV::Required());
}

const DeclareTable<MerchandisePackageTable> registeredMerchandisePackageTable("CashShop_MerchandisePackage");
const DeclareTable<MerchandiseGroupTable> registeredMerchandiseGroupTable("CashShop_MerchandiseGroup");

}
