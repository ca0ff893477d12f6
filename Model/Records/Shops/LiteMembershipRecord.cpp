/*
 * Keeps start, end and monthly count of each lite membership by its key. Whether one is active or
 * its count still holds is worked out on reading from the time passed in, so nothing has to be
 * reset when a month or a membership ends.
 */
#include "Model/Records/Shops/LiteMembershipRecord.h"

#include "Base/Collections/Dictionaries.h"
#include "Base/Time/ClockUtils.h"
#include "Protocol/Entities/MembershipLite.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

LiteMembershipPurchaseInfo::LiteMembershipPurchaseInfo(const Protocol::ProtoMembershipLiteInfo& info)
    : LiteMembershipPurchaseInfo(UtcTime(info.starttimemillisec()), UtcTime(info.expiretimemillisec()),
                                 info.monthlybuycount()) {}

int LiteMembershipPurchaseInfo::GetMonthlyBuyCount(UtcTime now) const {
    // With a start on 10 March and a count of 2, this gives 2 until March is over and 0 from the
    // first moment of April, even if the membership is still running.
    return ClockUtils::GetBeginOfNextMonth(StartTime) <= now ? 0 : _monthlyBuyCount;
}

LiteMembershipRecord::LiteMembershipRecord(const Protocol::ProtoGetMembershipLiteInfoRes& response) {
    for (const auto& info : response.protomembershipliteinfolist()) {
        _purchaseInfos.Add(MerchandiseLiteMembershipKey(info.membershiplitekey()), LiteMembershipPurchaseInfo(info));
    }
}

void LiteMembershipRecord::Update(const Protocol::ProtoMembershipLiteInfo& info) {
    _purchaseInfos.Set(MerchandiseLiteMembershipKey(info.membershiplitekey()), LiteMembershipPurchaseInfo(info));
}

void LiteMembershipRecord::SetDuration(MerchandiseLiteMembershipKey key, UtcTime startTime, UtcTime expireTime) {
    LiteMembershipPurchaseInfo& info = _purchaseInfos[key];
    info.StartTime = startTime;
    info.ExpireTime = expireTime;
}

LiteMembershipPurchaseInfo LiteMembershipRecord::GetPurchaseInfo(MerchandiseLiteMembershipKey key) const {
    return GetOrDefault(_purchaseInfos, key);
}

std::optional<UtcTime> LiteMembershipRecord::IsActiveAny(UtcTime now) const {
    for (const auto& [key, info] : _purchaseInfos) {
        // The first active entry in the order of the map decides, which need not be the one that
        // ends soonest or last.
        if (info.IsActive(now)) return info.ExpireTime;
    }
    return std::nullopt;
}

}
