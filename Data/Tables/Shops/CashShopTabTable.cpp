#include "Data/Tables/Shops/CashShopTabTable.h"

namespace Nimb::Data {

void CashShopTabInfo::Describe(Record<CashShopTabInfo>& record) {
    record.Field<&CashShopTabInfo::SortOrder>().With(TV::PositiveNum(), TV::Unique(), TV::Required());
    record.Field<&CashShopTabInfo::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Field<&CashShopTabInfo::Name>();
    record.Field<&CashShopTabInfo::Key>().With(TV::Required(), TV::Key());
    record.Field<&CashShopTabInfo::MerchandiseGroup>().With(TV::TableKeyRef<MerchandiseGroupTable>());
    record.Field<&CashShopTabInfo::MerchandisePeriodic>().With(TV::TableKeyRef<MerchandisePeriodicTable>());
    record.Field<&CashShopTabInfo::MerchandiseMembership>().With(TV::TableKeyRef<MerchandiseMembershipTable>());
}

CashShopTabInfoTable::CashShopTabInfoTable(std::vector<CashShopTabInfo> rows)
    : RowList(SortRows(std::move(rows), &CashShopTabInfo::SortOrder)) {}

const DeclareTable<CashShopTabInfoTable> registeredCashShopTabInfoTable("CashShop_TabInfo");

}
