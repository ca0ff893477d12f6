/*
 * Turns the server's subscriptions into purchase infos by membership key and finds those whose
 * benefits hold at a given time. The list overload of Update starts from an empty map, the other
 * one touches a single key.
 */
#include "Model/Records/Shops/MembershipRecord.h"

#include "Base/Types/UtcFromTo.h"
#include "Base/Types/Value.h"
#include "Protocol/Entities/Subscription.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

MembershipSubscriptionStatus Unmarshal(Protocol::ProtoGameSubscriptionStatus status) {
    // The cast below accepts any number, so an unknown status has to be stopped here. It also
    // needs both enums to use the same numbers.
    if (!Protocol::ProtoGameSubscriptionStatus_IsValid(status)) ThrowOutOfRange("thiz", status);
    return static_cast<MembershipSubscriptionStatus>(status);
}

bool ShouldGiveBenefits(MembershipSubscriptionStatus status) {
    using enum MembershipSubscriptionStatus;
    return status == Active || status == GracePeriod || status == AutoRenewCanceled || status == Trial;
}

MembershipPurchaseInfo::MembershipPurchaseInfo(const Protocol::ProtoGameSubscriptionInfo& info)
    : Key(info.membershipkey()),
      OrderCount(info.ordercount()),
      StartTime(info.starttime()),
      PurchaseExpireTime(info.expiretime()),
      BenefitExpireTime(info.benefitexpiretime()),
      SubscriptionStatus(Unmarshal(info.status())) {}

bool MembershipPurchaseInfo::IsBenefitAvailable(UtcTime time) const {
    // Only the time counts here, not the status; ShouldGiveBenefits looks at the status and not at
    // the time.
    return UtcFromTo(StartTime, BenefitExpireTime).Contains(time);
}

MembershipRecord::MembershipRecord(const Protocol::ProtoGetGameSubscriptionInfoRes& response) {
    Update(response.subscriptionlist());
}

void MembershipRecord::Update(const ProtoList<Protocol::ProtoGameSubscriptionInfo>& infos) {
    _purchaseInfos.Clear();
    for (const auto& info : infos)
        _purchaseInfos.Add(MembershipKey(info.membershipkey()), MembershipPurchaseInfo(info));
}

void MembershipRecord::Update(const Protocol::ProtoGameSubscriptionInfo& info) {
    _purchaseInfos.Set(MembershipKey(info.membershipkey()), MembershipPurchaseInfo(info));
}

MembershipPurchaseInfo MembershipRecord::GetPurchaseInfo(MembershipKey key) const {
    const auto* info = _purchaseInfos.Find(key);
    // An unknown key gives an info with that key and the default status, which is Active.
    // ContainsPurchaseInfo tells whether there really is one.
    return info ? *info : MembershipPurchaseInfo(key);
}

std::vector<MembershipPurchaseInfo> MembershipRecord::GetBenefitAvailablePurchaseInfos(UtcTime time) const {
    std::vector<MembershipPurchaseInfo> available;
    for (const auto& [key, info] : _purchaseInfos) {
        if (info.IsBenefitAvailable(time)) available.push_back(info);
    }
    return available;
}

}
