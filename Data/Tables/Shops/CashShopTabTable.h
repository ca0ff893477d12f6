/*
 * Defines the tabs of the cash shop and the list that holds them. A tab names what it sells
 * through three lists of keys, one for each kind of merchandise.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

enum class CashShopTabKey { Recommend, HotDeal, TimeDeal, MonthlyDeals, Currency, Membership, Special };

struct CashShopTabInfo {
    int SortOrder = 0;
    std::string Icon;
    TextKey Name;
    CashShopTabKey Key = CashShopTabKey::Recommend;
    // What the tab sells.
    std::vector<MerchandiseGroupKey> MerchandiseGroup;
    std::vector<MerchandiseKey> MerchandisePeriodic;
    std::vector<MerchandiseMembershipKey> MerchandiseMembership;

    // Special is the one exception; a key added to the enum later gets true unless it is excluded
    // here.
    bool ShowDetailPopupInTab() const { return Key != CashShopTabKey::Special; }
    static void Describe(Record<CashShopTabInfo>& record);
};

// The tabs in their order.
class CashShopTabInfoTable : public RowList<CashShopTabInfo> {
public:
    explicit CashShopTabInfoTable(std::vector<CashShopTabInfo> rows);
};

}
