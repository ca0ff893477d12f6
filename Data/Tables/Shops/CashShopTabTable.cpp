#include "Data/Tables/Shops/CashShopTabTable.h"

namespace Nimb::Data {

void CashShopTabInfo::Describe(Record<CashShopTabInfo>& record) {
    record.Field("SortOrder", &CashShopTabInfo::SortOrder).With(TV::PositiveNum(), TV::Unique(), TV::Required());
    record.Field("Icon", &CashShopTabInfo::Icon).With(TV::Required(), TV::CataloguedSprite());
    record.Field("Name", &CashShopTabInfo::Name);
    record.Field("Key", &CashShopTabInfo::Key).With(TV::Required(), TV::Key());
    record.Field("MerchandiseGroup", &CashShopTabInfo::MerchandiseGroup).With(TV::TableKeyRef<MerchandiseGroupTable>());
    record.Field("MerchandisePeriodic", &CashShopTabInfo::MerchandisePeriodic)
        .With(TV::TableKeyRef<MerchandisePeriodicTable>());
    record.Field("MerchandiseMembership", &CashShopTabInfo::MerchandiseMembership)
        .With(TV::TableKeyRef<MerchandiseMembershipTable>());
}

CashShopTabInfoTable::CashShopTabInfoTable(std::vector<CashShopTabInfo> rows)
    : RowList(SortRows(std::move(rows), &CashShopTabInfo::SortOrder)) {}

const RegisterTable<CashShopTabInfoTable> registeredCashShopTabInfoTable("CashShop_TabInfo");

}
