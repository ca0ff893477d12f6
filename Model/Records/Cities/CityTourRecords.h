#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "Base/Types/CityKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Data/Tables/Cities/CityTourTables.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Protocol::Protobuf {

enum ProtoCityTourRecommendInfo_ProtoCityTourVisitStatus : int;
enum ProtoReceiveCityTourRewardReq_ProtoCityTourRewardTier : int;

}

// Tours lead through the city of another player, where boxes and a Pipo wait to be found.
namespace Nimb::Model {

enum class CityTourState { Ready, Started, Completed };

// Both throw an ArgumentOutOfRangeException for what the other side does not know.
CityTourState ToCityTourState(Protocol::ProtoCityTourRecommendInfo_ProtoCityTourVisitStatus status);
Protocol::ProtoReceiveCityTourRewardReq_ProtoCityTourRewardTier Marshal(CityTourRewardTier tier);

// A city to choose from.
struct CityTourEntryRecord {
    static constexpr int PipoCount = 1;

    CityTourEntryGuid Guid;
    // The host.
    Model::UserInfoRecord UserInfoRecord;
    std::string RepresentativeImageUrl;
    Ticket NeedTicket;
    int TotalLikeCount = 0;
    int BoxCount = 0;
    CityTourState State = CityTourState::Ready;

    CityTourEntryRecord(CityTourEntryGuid guid, const Protocol::ProtoCityTourRecommendInfo& info, int boxCount);
    bool IsComplete() const { return State == CityTourState::Completed; }
};

class CityTourEntryRecordSet {
public:
    CityTourEntryRecordSet() = default;
    explicit CityTourEntryRecordSet(std::vector<CityTourEntryRecord> entries) : _entryRecords(std::move(entries)) {}
    static CityTourEntryRecordSet CreateEmpty() { return {}; }

    int EntryCount() const { return static_cast<int>(_entryRecords.size()); }
    auto begin() const { return _entryRecords.begin(); }
    auto end() const { return _entryRecords.end(); }

    void Update(std::vector<CityTourEntryRecord> entries) { _entryRecords = std::move(entries); }
    // Does nothing when the host is not among them.
    void SetEntryState(Mid hostMid, CityTourState state);

private:
    std::vector<CityTourEntryRecord> _entryRecords;
};

// What the player has to do with the Pipo of a tour.
enum class CityTourPerkPipoStatus { NotHaveMet, NotOwned, Owned, IsMaxLevel, Done };

constexpr bool IsOwned(CityTourPerkPipoStatus status) { return status >= CityTourPerkPipoStatus::Owned; }

// The tour that is going on.
class CityTourRecord {
public:
    struct RewardCount {
        int Received = 0;
        int Total = 0;
    };

    UserInfoRecord OwnerUserInfoRecord;
    std::optional<PerkKey> PickUpPerkPipoKey;
    CityTourPerkPipoStatus PerkPipoStatus = CityTourPerkPipoStatus::NotHaveMet;
    bool HasMetInThisSessionPerkPipo = false;

    CityTourRecord(UserInfoRecord owner, const Protocol::ProtoStartCityTourRes& response,
                   CityTourPerkPipoStatus perkPipoStatus);

    int TotalRewardCount() const;
    int TotalRemainRewardCount() const;
    // Never where there is nothing to find.
    bool ReceivedAllReward() const;
    // Both throw an ArgumentOutOfRangeException for what is no tier.
    int GetReceivableRewardCount(CityTourRewardTier tier) const;
    void ReceiveReward(CityTourRewardTier tier) { ++Rewards(tier).Received; }

private:
    const RewardCount& Rewards(CityTourRewardTier tier) const;
    RewardCount& Rewards(CityTourRewardTier tier) {
        return const_cast<RewardCount&>(std::as_const(*this).Rewards(tier));
    }

    // By tier.
    std::array<RewardCount, 3> _rewards;
};

}
