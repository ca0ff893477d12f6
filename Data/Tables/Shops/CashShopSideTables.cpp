#include "Data/Tables/Shops/CashShopSideTables.h"

namespace Nimb::Data {

void MerchandiseLiteMembershipInfo::Describe(Record<MerchandiseLiteMembershipInfo>& record) {
    using Info = MerchandiseLiteMembershipInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::ReportName>();
    record.Field("PurchasableCondition", &Info::PurchasableConditions);
    record.Field<&Info::PriceItems>();
    record.Field("Duration", &Info::DurationDays).With(TV::Required(), TV::PositiveNum());
    record.Field<&Info::MonthlyPurchasableCount>();
    record.Field<&Info::IsDisplay>();
}

void CashShopInterruptionInfo::Describe(Record<CashShopInterruptionInfo>& record) {
    record.Field<&CashShopInterruptionInfo::Key>().With(TV::Key(), TV::Required());
    record.Field("MerchandisePackageKey", &CashShopInterruptionInfo::MerchandisePackageKeys)
        .With(TV::TableKeyRef<MerchandisePackageTable>(), TV::Required());
    record.Field<&CashShopInterruptionInfo::AvailableTerm>();
}

void CashShopRoamingModeSingleButtonInfo::Describe(Record<CashShopRoamingModeSingleButtonInfo>& record) {
    record.Field<&CashShopRoamingModeSingleButtonInfo::Asset>().With(TV::CataloguedSprite(), TV::Required());
    record.Field<&CashShopRoamingModeSingleButtonInfo::MerchandisePackageKey>().With(
        TV::Required(), TV::MultiTableKeyRef<MerchandisePackageTable>());
}

void CashShopRoamingModeButtonGroupInfo::Describe(Record<CashShopRoamingModeButtonGroupInfo>& record) {
    record.Field<&CashShopRoamingModeButtonGroupInfo::Key>().With(TV::Required(), TV::Key());
    record.Field("Icon", &CashShopRoamingModeButtonGroupInfo::IconInfos).With(TV::Required());
    record.Field("Banner", &CashShopRoamingModeButtonGroupInfo::BannerInfos).With(TV::Required());
}

const RegisterTable<CashShopRoamingModeButtonTable> registeredCashShopRoamingModeButtonTable(
    "CashShop_RoamingModeButtons");
const RegisterTable<CashShopInterruptionTable> registeredCashShopInterruptionTable("CashShop_InterruptionPackage");
const RegisterTable<MerchandiseLiteMembershipTable> registeredMerchandiseLiteMembershipTable(
    "CashShop_MerchandiseLiteMembership");

}
