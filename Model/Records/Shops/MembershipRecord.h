/*
 * Holds the player's memberships by key, each with its status and its times. Two separate
 * questions can be asked: what the status allows, through the free functions, and whether the
 * benefits cover a moment, through the info itself. The record takes whole lists or single infos
 * from the server and keeps ended ones until an update removes or replaces them.
 */
#pragma once

#include <vector>

#include "Base/Types/ShopKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The order matters: Unmarshal casts the protocol's numbers straight to these, and
// ShouldShowExpireTimer compares them by size.
enum class MembershipSubscriptionStatus {
    Active,
    GracePeriod,
    Expired,
    Revoked,
    AutoRenewCanceled,
    RetryPeriod,
    Paused,
    Trial,
};

// Throws an ArgumentOutOfRangeException for a status that this client does not know.
MembershipSubscriptionStatus Unmarshal(Protocol::ProtoGameSubscriptionStatus status);
bool ShouldGiveBenefits(MembershipSubscriptionStatus status);
constexpr bool ShouldShowExpireTimer(MembershipSubscriptionStatus status) {
    // True for everything from Expired (2) on, so AutoRenewCanceled and Trial give benefits and
    // show a timer too. Only Active (0) and GracePeriod (1) show none.
    return status >= MembershipSubscriptionStatus::Expired;
}

struct MembershipPurchaseInfo {
    MembershipKey Key;
    std::int64_t OrderCount = 0;
    // The purchase and its benefits can end at different times. IsBenefitAvailable goes by the
    // last of the three.
    UtcTime StartTime, PurchaseExpireTime, BenefitExpireTime;
    MembershipSubscriptionStatus SubscriptionStatus = MembershipSubscriptionStatus::Active;

    MembershipPurchaseInfo() = default;
    explicit MembershipPurchaseInfo(MembershipKey key) : Key(key) {}
    explicit MembershipPurchaseInfo(const Protocol::ProtoGameSubscriptionInfo& info);
    // Both ends of the time belong to it.
    bool IsBenefitAvailable(UtcTime time) const;
};

class MembershipRecord {
public:
    MembershipRecord() = default;
    explicit MembershipRecord(const Protocol::ProtoGetGameSubscriptionInfoRes& response);

    // Replaces all memberships, or one.
    void Update(const ProtoList<Protocol::ProtoGameSubscriptionInfo>& infos);
    void Update(const Protocol::ProtoGameSubscriptionInfo& info);

    // All zero for one that the player never had.
    MembershipPurchaseInfo GetPurchaseInfo(MembershipKey key) const;
    bool ContainsPurchaseInfo(MembershipKey key) const { return _purchaseInfos.ContainsKey(key); }
    std::vector<MembershipPurchaseInfo> GetBenefitAvailablePurchaseInfos(UtcTime time) const;
    const Dictionary<MembershipKey, MembershipPurchaseInfo>& PurchaseInfos() const { return _purchaseInfos; }

private:
    Dictionary<MembershipKey, MembershipPurchaseInfo> _purchaseInfos;
};

}
