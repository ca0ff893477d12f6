#include "Data/Tables/Shops/CashShopSideTables.h"

namespace Nimb::Data {

void MerchandiseLiteMembershipInfo::Describe(Record<MerchandiseLiteMembershipInfo>& record) {
    using Info = MerchandiseLiteMembershipInfo;
    record.Field("Key", &Info::Key).With(TV::Required(), TV::Key());
    record.Field("ReportName", &Info::ReportName);
    record.Field("PurchasableCondition", &Info::PurchasableConditions);
    record.Field("PriceItems", &Info::PriceItems);
    record.Field("Duration", &Info::DurationDays).With(TV::Required(), TV::PositiveNum());
    record.Field("MonthlyPurchasableCount", &Info::MonthlyPurchasableCount);
    record.Field("IsDisplay", &Info::IsDisplay);
}

void CashShopInterruptionInfo::Describe(Record<CashShopInterruptionInfo>& record) {
    record.Field("Key", &CashShopInterruptionInfo::Key).With(TV::Key(), TV::Required());
    record.Field("MerchandisePackageKey", &CashShopInterruptionInfo::MerchandisePackageKeys)
        .With(TV::TableKeyRef<MerchandisePackageTable>(), TV::Required());
    record.Field("AvailableTerm", &CashShopInterruptionInfo::AvailableTerm);
}

void CashShopRoamingModeSingleButtonInfo::Describe(Record<CashShopRoamingModeSingleButtonInfo>& record) {
    record.Field("Asset", &CashShopRoamingModeSingleButtonInfo::Asset).With(TV::CataloguedSprite(), TV::Required());
    record.Field("MerchandisePackageKey", &CashShopRoamingModeSingleButtonInfo::MerchandisePackageKey)
        .With(TV::Required(), TV::MultiTableKeyRef<MerchandisePackageTable>());
}

void CashShopRoamingModeButtonGroupInfo::Describe(Record<CashShopRoamingModeButtonGroupInfo>& record) {
    record.Field("Key", &CashShopRoamingModeButtonGroupInfo::Key).With(TV::Required(), TV::Key());
    record.Field("Icon", &CashShopRoamingModeButtonGroupInfo::IconInfos).With(TV::Required());
    record.Field("Banner", &CashShopRoamingModeButtonGroupInfo::BannerInfos).With(TV::Required());
}

const RegisterTable<CashShopRoamingModeButtonTable> registeredCashShopRoamingModeButtonTable(
    124, "CashShop_RoamingModeButtons");
const RegisterTable<CashShopInterruptionTable> registeredCashShopInterruptionTable(125, "CashShop_InterruptionPackage");
const RegisterTable<MerchandiseLiteMembershipTable> registeredMerchandiseLiteMembershipTable(
    126, "CashShop_MerchandiseLiteMembership");

}
