#pragma once

#include <optional>

#include "Base/Types/ShopKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// A membership that ends by itself.
struct LiteMembershipPurchaseInfo {
    UtcTime StartTime, ExpireTime;

    LiteMembershipPurchaseInfo() = default;
    LiteMembershipPurchaseInfo(UtcTime startTime, UtcTime expireTime, int monthlyBuyCount)
        : StartTime(startTime), ExpireTime(expireTime), _monthlyBuyCount(monthlyBuyCount) {}
    explicit LiteMembershipPurchaseInfo(const Protocol::ProtoMembershipLiteInfo& info);

    bool IsActive(UtcTime now) const { return ExpireTime > now; }
    // Counts only in the month in which it started.
    int GetMonthlyBuyCount(UtcTime now) const;

private:
    int _monthlyBuyCount = 0;
};

class LiteMembershipRecord {
public:
    LiteMembershipRecord() = default;
    explicit LiteMembershipRecord(const Protocol::ProtoGetMembershipLiteInfoRes& response);

    void Update(const Protocol::ProtoMembershipLiteInfo& info);
    // The purchases of the month stay.
    void SetDuration(MerchandiseLiteMembershipKey key, UtcTime startTime, UtcTime expireTime);
    void Clear(MerchandiseLiteMembershipKey key) { _purchaseInfos.Remove(key); }

    // All zero for one that the player never had.
    LiteMembershipPurchaseInfo GetPurchaseInfo(MerchandiseLiteMembershipKey key) const;
    // When the first active one ends. Nothing when none is active.
    std::optional<UtcTime> IsActiveAny(UtcTime now) const;
    const Dictionary<MerchandiseLiteMembershipKey, LiteMembershipPurchaseInfo>& PurchaseInfos() const {
        return _purchaseInfos;
    }

private:
    Dictionary<MerchandiseLiteMembershipKey, LiteMembershipPurchaseInfo> _purchaseInfos;
};

}
