/*
 * Turns the server's messages about city tours into records and counts the rewards still open on a
 * running tour. The entries offer cities to choose from, each with its own visit state, while the
 * tour record starts from the start response and keeps received and total counts per tier. Each
 * reward taken raises one received count, and the remaining numbers are worked out from these
 * counts on every call instead of being stored.
 */
#include "Model/Records/Cities/CityTourRecords.h"

#include "Base/Collections/Lists.h"
#include "Base/Types/Value.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Model {

CityTourState ToCityTourState(Protocol::ProtoCityTourRecommendInfo_ProtoCityTourVisitStatus status) {
    if (!Protocol::ProtoCityTourRecommendInfo_ProtoCityTourVisitStatus_IsValid(status)) {
        ThrowOutOfRange("status", status);
    }
    // The cast keeps the number, so both enums must number their states alike. The check above
    // only proves that the protocol knows the value.
    return static_cast<CityTourState>(status);
}

Protocol::ProtoReceiveCityTourRewardReq_ProtoCityTourRewardTier Marshal(CityTourRewardTier tier) {
    using Request = Protocol::ProtoReceiveCityTourRewardReq;
    switch (tier) {
        case CityTourRewardTier::Silver: return Request::CITY_TOUR_REWARD_TIER_SILVER;
        case CityTourRewardTier::Gold: return Request::CITY_TOUR_REWARD_TIER_GOLD;
        case CityTourRewardTier::Platinum: return Request::CITY_TOUR_REWARD_TIER_PLATINUM;
    }
    ThrowOutOfRange("tier", static_cast<int>(tier));
}

CityTourEntryRecord::CityTourEntryRecord(CityTourEntryGuid guid, const Protocol::ProtoCityTourRecommendInfo& info,
                                         int boxCount)
    : Guid(guid),
      UserInfoRecord(info.userinfo()),
      RepresentativeImageUrl(info.representativeimageurl()),
      NeedTicket(info.needticket()),
      TotalLikeCount(info.villagelikecount()),
      BoxCount(boxCount),
      State(ToCityTourState(info.status())) {}

void CityTourEntryRecordSet::SetEntryState(Mid hostMid, CityTourState state) {
    // The pointer leads into the stored list, so the change below reaches the entry itself and not
    // a copy.
    auto* entry = TryGet(_entryRecords,
                         [&](const CityTourEntryRecord& other) { return other.UserInfoRecord.User.Mid == hostMid; });
    if (entry) entry->State = state;
}

CityTourRecord::CityTourRecord(UserInfoRecord owner, const Protocol::ProtoStartCityTourRes& response,
                               CityTourPerkPipoStatus perkPipoStatus)
    : OwnerUserInfoRecord(std::move(owner)),
      PerkPipoStatus(perkPipoStatus),
      _rewards{RewardCount{response.receivedsilvercount(), response.totalsilvercount()},
               RewardCount{response.receivedgoldcount(), response.totalgoldcount()},
               RewardCount{response.receivedplatinumcount(), response.totalplatinumcount()}} {
    // A key of 0 means that the tour has no Pipo, and the optional then stays empty.
    if (response.pickupperkpipokey() != 0) PickUpPerkPipoKey = PerkKey(response.pickupperkpipokey());
}

int CityTourRecord::TotalRewardCount() const {
    int total = 0;
    for (const RewardCount& count : _rewards) total += count.Total;
    return total;
}

// Totals of 3, 2 and 1 with 1 silver received give 6 - 1 = 5.
int CityTourRecord::TotalRemainRewardCount() const {
    int remaining = TotalRewardCount();
    for (const RewardCount& count : _rewards) remaining -= count.Received;
    return remaining;
}

bool CityTourRecord::ReceivedAllReward() const {
    // Some tours have no Pipo.
    if (TotalRewardCount() == 0 && !PickUpPerkPipoKey) return false;
    // With a Pipo, taking all boxes is not enough: its status must be Done as well. A tour with a
    // Pipo but no boxes depends on that status alone.
    return TotalRemainRewardCount() == 0 && (!PickUpPerkPipoKey || PerkPipoStatus == CityTourPerkPipoStatus::Done);
}

int CityTourRecord::GetReceivableRewardCount(CityTourRewardTier tier) const {
    const RewardCount& count = Rewards(tier);
    return count.Total - count.Received;
}

const CityTourRecord::RewardCount& CityTourRecord::Rewards(CityTourRewardTier tier) const {
    // The tier's number is the index, so the order in which the constructor fills the array must
    // follow the numbering of the tiers. ReceiveReward comes through here too.
    if (const RewardCount* count = TryGet(_rewards, static_cast<int>(tier))) return *count;
    ThrowOutOfRange("tier", static_cast<int>(tier));
}

}
