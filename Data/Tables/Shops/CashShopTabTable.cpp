/*
 * Describes the tabs of the cash shop and puts them in order once, when the table is built.
 */
#include "Data/Tables/Shops/CashShopTabTable.h"

namespace Nimb::Data {

void CashShopTabInfo::Describe(Record<CashShopTabInfo>& record) {
    using Self = CashShopTabInfo;
    // Unique rules out ties, so the order of the tabs does not hang on the order of the rows.
    record.Field<&Self::SortOrder>().With(TV::PositiveNum(), TV::Unique(), TV::Required());
    record.Field<&Self::Icon>().With(TV::Required(), TV::CataloguedSprite());
    record.Fields<&Self::Name>();
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    // None of the three lists is required, so a tab can fill one and leave the others empty.
    record.Field<&Self::MerchandiseGroup>().With(TV::TableKeyRef<MerchandiseGroupTable>());
    record.Field<&Self::MerchandisePeriodic>().With(TV::TableKeyRef<MerchandisePeriodicTable>());
    record.Field<&Self::MerchandiseMembership>().With(TV::TableKeyRef<MerchandiseMembershipTable>());
}

// The rows are sorted before the base takes them over, so readers of the list need not sort again.
CashShopTabInfoTable::CashShopTabInfoTable(std::vector<CashShopTabInfo> rows)
    : RowList(SortRows(std::move(rows), &CashShopTabInfo::SortOrder)) {}

const DeclareTable<CashShopTabInfoTable> registeredCashShopTabInfoTable("CashShop_TabInfo");

}
