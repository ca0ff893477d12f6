/*
 * Sends filled blocks, gifts and the final completion to the server, and commits each answer
 * through the transactor. Filling and gifts count as pending while they run and end with a
 * respawn, so that the segment in the world follows its record. Completion does neither; it
 * invalidates the attraction's info and gives back the rewards.
 */
#include "Features/BuildingDetail/Filling/AttractionFillService.h"

#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/AttractionInfoRepo.h"
#include "Protocol/Services/WorldService.pb.h"
#include "World/Buildings/SegmentRespawnService.h"

namespace Nimb::Game {

Task<> AttractionFillService::FillAsync(std::shared_ptr<SegmentRecord> segmentRecord, Blocks blocks) {
    if (blocks.empty()) co_return;
    // Lives until the coroutine is left, also by an exception, so that waiters go on only after
    // the respawn or a failure.
    const Subscription pending = _pendingRequests.BeginRequest();
    co_await CommitAsync(_transactor, _api.FillSpecialBlockToAttractionAsync(segmentRecord->Guid, std::move(blocks)));
    Respawn(segmentRecord);
}

Task<std::vector<BlockKey>> AttractionFillService::ReceiveGiftAsync(std::shared_ptr<SegmentRecord> segmentRecord,
                                                                    Blocks blocks) {
    const Subscription pending = _pendingRequests.BeginRequest();
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _api.ReceiveSpecialBlockGiftAsync(segmentRecord->Guid, std::move(blocks)));
    std::vector<BlockKey> newBlocks;
    // Without an unlock among the commits the list stays empty: none of these blocks was new to
    // the player.
    for (const auto& commit : commits) {
        const auto* unlocked = dynamic_cast<const UnlockBlockCommitResult*>(commit.get());
        if (unlocked) newBlocks = unlocked->NewlyUnlockedBlockKeys;
    }
    Respawn(segmentRecord);
    co_return newBlocks;
}

Task<AttractionCompletion> AttractionFillService::CompleteAsync(std::shared_ptr<SegmentRecord> segmentRecord) {
    const auto [answer, commits] =
        co_await CommitAsync(_transactor, _api.CompleteAttractionByFillSpecialBlockAsync(segmentRecord->Guid));
    const ItemUpdateCommitResult gains(answer.Response->itemupdateresult(), commits);
    _attractionInfos.Invalidate(segmentRecord->Guid);
    // A reward that the answer lacks counts as zero.
    co_return AttractionCompletion{gains.RewardGroup.TryGetGreenEssence().value_or(GreenEssence::Zero),
                                   gains.RewardGroup.TryGetVeskMasterExp().value_or(VeskMasterExp::Zero),
                                   answer.Response->ismailsent()};
}

void AttractionFillService::Respawn(const std::shared_ptr<SegmentRecord>& segmentRecord) const {
    _respawnService.RespawnSegment(_records.Village.CellCoord(), segmentRecord,
                                   _records.Mannequins.TryGetValue(segmentRecord->Guid));
}

}
