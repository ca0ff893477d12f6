/*
 * Ties the rows of three cash shop tables to their columns and rules, and registers the tables by
 * name. The button table nests one described record in another: a group holds lists of single
 * buttons, whose own Describe sets the rules for sprite and package. Interruption and button rows
 * carry package keys rather than packages, so a reader still has to look the package up.
 */
#include "Data/Tables/Shops/CashShopSideTables.h"

namespace Nimb::Data {

void MerchandiseLiteMembershipInfo::Describe(Record<MerchandiseLiteMembershipInfo>& record) {
    using Info = MerchandiseLiteMembershipInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Fields<&Info::ReportName>();
    // The column name is singular and the member plural, so the name is given as a string.
    // Renaming the member must leave the string as it is.
    record.Field("PurchasableCondition", &Info::PurchasableConditions);
    record.Fields<&Info::PriceItems>();
    record.Field("Duration", &Info::DurationDays).With(TV::Required(), TV::PositiveNum());
    record.Fields<&Info::MonthlyPurchasableCount, &Info::IsDisplay>();
}

void CashShopInterruptionInfo::Describe(Record<CashShopInterruptionInfo>& record) {
    using Self = CashShopInterruptionInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    // The rules stand on the whole list: it has to be there, and its keys refer to
    // MerchandisePackageTable.
    record.Field("MerchandisePackageKey", &Self::MerchandisePackageKeys)
        .With(TV::TableKeyRef<MerchandisePackageTable>(), TV::Required());
    record.Fields<&Self::AvailableTerm>();
}

void CashShopRoamingModeSingleButtonInfo::Describe(Record<CashShopRoamingModeSingleButtonInfo>& record) {
    using Self = CashShopRoamingModeSingleButtonInfo;
    record.Field<&Self::Asset>().With(TV::CataloguedSprite(), TV::Required());
    record.Field<&Self::MerchandisePackageKey>().With(TV::Required(), TV::MultiTableKeyRef<MerchandisePackageTable>());
}

void CashShopRoamingModeButtonGroupInfo::Describe(Record<CashShopRoamingModeButtonGroupInfo>& record) {
    using Self = CashShopRoamingModeButtonGroupInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    // Icons and banners share one button type but are separate columns, both of them required.
    record.Field("Icon", &Self::IconInfos).With(TV::Required());
    record.Field("Banner", &Self::BannerInfos).With(TV::Required());
}

const RegisterTable<CashShopRoamingModeButtonTable> registeredCashShopRoamingModeButtonTable(
    "CashShop_RoamingModeButtons");
const RegisterTable<CashShopInterruptionTable> registeredCashShopInterruptionTable("CashShop_InterruptionPackage");
const RegisterTable<MerchandiseLiteMembershipTable> registeredMerchandiseLiteMembershipTable(
    "CashShop_MerchandiseLiteMembership");

}
