#include "Data/Tables/Shops/MerchandisePackageTables.h"

#include <algorithm>

namespace Nimb::Data {

void TempCashShopPrice::Describe(Record<TempCashShopPrice>& record) { record.Field("Cash", &TempCashShopPrice::Cash); }

void DiscountInfo::Describe(Record<DiscountInfo>& record) {
    record.Field("Expression", &DiscountInfo::Expression);
    record.Field("Value", &DiscountInfo::Value)
        .With(TV::PositiveNumIf(Where("Expression", "!=", DiscountExpressionType::None)));
}

void MerchandisePackageInfo::Describe(Record<MerchandisePackageInfo>& record) {
    using Info = MerchandisePackageInfo;
    record.Field("Key", &Info::Key).With(TV::Key(), TV::Required());
    record.Field("ReportName", &Info::ReportName).With(TV::Unique(), TV::Required());
    record.Field("Name", &Info::Name).With(TV::Required());
    record.Field("Desc", &Info::Desc).With(TV::Required());
    record.Field("PackageType", &Info::PackageType).With(TV::Required());
    record.Field("SeasonKey", &Info::SeasonKey).With(TV::TableKeyRef<SeasonTable>());
    record.Field("PresetType", &Info::PresetType);
    record.Field("PackagePreset", &Info::PackagePreset);
    record.Field("PackageImage", &Info::PackageImage);
    record.Field("DetailPopupType", &Info::DetailPopupType);
    record.Field("DetailPopupImage", &Info::DetailPopupImage);
    record.Field("RewardTableKey", &Info::RewardTableKey).With(TV::TableKeyRef<RewardTable>());
    record.Field("RewardDetailVisible", &Info::RewardDetailVisible);
    record.Field("RewardItems", &Info::RewardItems).With(TV::Required());
    record.Field("PriceType", &Info::PriceType).With(TV::Required());
    record.Field("IAPCode", &Info::ProductId);
    record.Field("Price", &Info::Price);
    record.Field("PriceItems", &Info::PriceItems);
    record.Field("Discount", &Info::DiscountInfo).With(TV::Required());
    record.Field("LabelType", &Info::LabelType);
    record.Field("PurchasableCount", &Info::PurchasableCount).With(TV::PositiveNum());
}

MerchandisePackageTable::MerchandisePackageTable(const std::vector<MerchandisePackageInfo>& rows)
    : DictionaryTable(rows) {
    for (const MerchandisePackageInfo& package : rows) {
        if (!package.RewardItems.SpecialBlocks().empty()) _withSpecialBlocks.push_back(package.Key);
        if (package.RewardTableKey) _withGachaReward.push_back(package.Key);
    }
}

bool MerchandisePackageTable::HasSpecialBlockReward(const MerchandiseKey& key) const {
    return std::ranges::find(_withSpecialBlocks, key) != _withSpecialBlocks.end();
}

MerchandisePackageInfo MerchandisePackageTable::CreateErrorInfo(const MerchandiseKey& key) {
    const SelfLocalizedText error{TextKey("ERROR"), {}};
    return {.Key = key, .Name = error, .Desc = error, .Price = {INT32_MAX}};
}

PackageType MerchandiseGroupInfo::GetPackageType(const MerchandisePackageTable& packages) const {
    if (!PackageKey.empty()) return packages[PackageKey.front()].PackageType;
    throw IndexOutOfRangeException("The merchandise group " + GroupKey.ToString() + " has no packages.");
}

void MerchandiseGroupInfo::Describe(Record<MerchandiseGroupInfo>& record) {
    using Info = MerchandiseGroupInfo;
    record.Field("GroupKey", &Info::GroupKey).With(TV::Required(), TV::Key());
    record.Field("ActivateTriggerCondition", &Info::ActivateTriggerCondition);
    record.Field("AvailableHourAfterActivated", &Info::AvailableHourAfterActivated)
        .With(TV::PositiveNumIf(Where("ActivateTriggerCondition", "!=", std::nullopt)));
    record.Field("FixedAvailableTerm", &Info::FixedAvailableTerm);
    record.Field("PurchasableCountReset", &Info::PurchasableCountResetInfo).With(TV::Required());
    record.Field("IsMembershipOnly", &Info::IsMembershipOnly);
    record.Field("PackageKey", &Info::PackageKey).With(TV::TableKeyRef<MerchandisePackageTable>(), TV::Required());
}

const RegisterTable<MerchandisePackageTable> registeredMerchandisePackageTable("CashShop_MerchandisePackage");
const RegisterTable<MerchandiseGroupTable> registeredMerchandiseGroupTable("CashShop_MerchandiseGroup");

}
