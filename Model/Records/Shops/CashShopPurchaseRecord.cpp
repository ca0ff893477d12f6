/*
 * Turns the server's purchase lists into two maps by merchandise key and answers questions from
 * them. A full response clears both maps and fills them again.
 */
#include "Model/Records/Shops/CashShopPurchaseRecord.h"

#include "Base/Collections/Dictionaries.h"
#include "Model/Records/Wire/OptionalTime.h"
#include "Protocol/Entities/CashShop.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

// Both times go through ReadOptionalTime and can therefore stay empty; the flags and the count are
// taken as they come.
PackagePurchaseInfo::PackagePurchaseInfo(const Protocol::ProtoPackagePurchaseInfo& info)
    : IsActivatedWhenReceived(info.isactivated()),
      ActivatedStartTime(ReadOptionalTime(info.activatedstarttimemillisec())),
      RecentPurchaseCount(info.recentpurchasecount()),
      LastPurchaseTime(ReadOptionalTime(info.lastpurchasetimemillisec())),
      HasPurchaseHistory(info.haspurchasehistory()) {}

PeriodicPurchaseInfo::PeriodicPurchaseInfo(const Protocol::ProtoPeriodicPurchaseInfo& info)
    : PurchaseTime(ReadOptionalTime(info.purchasetimemillisec())),
      LastDailyRewardReceivedTime(ReadOptionalTime(info.lastdailyrewardreceivedtimemillisec())) {}

void CashShopPurchaseRecord::UpdatePurchaseInfo(const Protocol::ProtoGetCashShopPurchaseInfoRes& response) {
    // Without this, a purchase that the new response no longer lists would stay.
    Clear();
    for (const auto& info : response.packagepurchaseinfos()) {
        _packages.Add(MerchandiseKey(info.key()), PackagePurchaseInfo(info));
    }
    for (const auto& info : response.periodicpurchaseinfos()) {
        _periodics.Add(MerchandiseKey(info.key()), PeriodicPurchaseInfo(info));
    }
}

void CashShopPurchaseRecord::Clear() {
    _packages.Clear();
    _periodics.Clear();
}

PackagePurchaseInfo CashShopPurchaseRecord::GetPackagePurchaseInfo(MerchandiseKey key) const {
    // A key without an entry gives a default info: not activated, count 0, no times and no
    // history. The result is a copy, so changing it does not change the record.
    return GetOrDefault(_packages, key);
}

PeriodicPurchaseInfo CashShopPurchaseRecord::GetPeriodicPurchaseInfo(MerchandiseKey key) const {
    return GetOrDefault(_periodics, key);
}

}
