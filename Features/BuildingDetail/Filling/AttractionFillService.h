#pragma once

#include "Features/BuildingDetail/Filling/FillAttractionPendingRequests.h"
#include "Features/BuildingDetail/Fwd.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"
#include "Network/World/FillSpecialBlockApi.h"

namespace Nimb::Network {
struct IAttractionInfoRepo;
}

namespace Nimb::Game {

class SegmentRespawnService;

struct AttractionCompletion {
    GreenEssence GreenEssence;
    VeskMasterExp VeskMasterExp;
    // The player gets the blueprint by mail.
    bool IsMailSent = false;
};

// Puts special blocks into the player's attractions, for good.
class AttractionFillService : public Object {
public:
    using Blocks = Network::IFillSpecialBlockApi::Blocks;

    struct Records {
        const VillageRecord& Village;
        const PipoMannequinRecordSet& Mannequins;
    };

    AttractionFillService(Network::IFillSpecialBlockApi& api, Network::IAttractionInfoRepo& attractionInfos,
                          Transactor& transactor, SegmentRespawnService& respawnService, const Records& records)
        : _api(api),
          _attractionInfos(attractionInfos),
          _transactor(transactor),
          _respawnService(respawnService),
          _records(records) {}

    // Those that the player has. Nothing is asked of the server when there are none.
    Task<> FillAsync(std::shared_ptr<SegmentRecord> segmentRecord, Blocks blocks);
    // Those that others have sent. Gives the ones that the player never had before.
    Task<std::vector<BlockKey>> ReceiveGiftAsync(std::shared_ptr<SegmentRecord> segmentRecord, Blocks blocks);
    // All blocks have to be there.
    Task<AttractionCompletion> CompleteAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    // Ends when the attractions are as the player has left them.
    Task<> WaitForRequest() const { return _pendingRequests.WaitForRequest(); }
    bool HasPendingRequests() const { return _pendingRequests.HasPendingRequests(); }

private:
    void Respawn(const std::shared_ptr<SegmentRecord>& segmentRecord) const;

    Network::IFillSpecialBlockApi& _api;
    Network::IAttractionInfoRepo& _attractionInfos;
    Transactor& _transactor;
    SegmentRespawnService& _respawnService;
    const Records _records;
    FillAttractionPendingRequests _pendingRequests;
};

}
