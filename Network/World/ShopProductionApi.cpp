/*
 * Places and removes pipos in shop segments and collects the shops' profit. The callbacks build
 * transactions in which the production state comes from the server's response, while placements
 * and counters come from the call or from the number of results. Single shop calls go through
 * TryAddProduction, because their update may be absent; the collective call loops over a list and
 * uses AddProduction directly.
 */
#include "Network/World/ShopProductionApi.h"

#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// One update feeds two commands, the production entry and the skip talent pairs. Keeping them
// together makes sure that neither is forgotten by a caller.
void AddProduction(CommandList& commands, SegmentGuid segmentGuid,
                   const Protocol::ProtoSegmentProductionUpdateResult& update) {
    commands.Add<UpdateShopProductionEntryCommand>(update.productioninfo());
    commands.Add<UpdateSkipTalentApplyCommand>(segmentGuid, update.skipfirstbonusapplyupdatepairlist());
}

// A template because the response types are unrelated messages that merely share this field.
// Without the test an absent update would be read as a default message and stored as production
// data.
template <class TResponse>
void TryAddProduction(CommandList& commands, SegmentGuid segmentGuid, const TResponse& response) {
    if (response.has_segmentproductionupdateresult()) {
        AddProduction(commands, segmentGuid, response.segmentproductionupdateresult());
    }
}

// Raises the collecting counter and its event counterpart by the same number of shops, so that the
// two stay in step.
void AddCollectedCounts(CommandList& commands, int shops) {
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CollectProfitFromShopSegment, shops);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CollectProfitFromShopSegment, shops);
}

}

// The request holds only the perk key of the pipo, while the command gets the whole guid. That is
// why perkPipoGuid is captured along with the segment and the slot.
Task<PlacePipoInSegmentSlotApiResult> ShopProductionApi::PlacePipoInSegmentSlotAsync(SegmentGuid segmentGuid,
                                                                                     PerkPipoGuid perkPipoGuid,
                                                                                     int slotIndex) {
    auto request = RequestFor<Protocol::ProtoPlacePipoInSegmentSlotReq>(segmentGuid);
    request.set_perkpipokey(perkPipoGuid.PerkKey.GetValue());
    request.set_slotindex(slotIndex);
    return Send(*_sender, Rpcs::PlacePipoInSegmentSlot, request,
                [segmentGuid, perkPipoGuid, slotIndex](const Protocol::ProtoPlacePipoInSegmentSlotRes& response) {
                    CommandList commands;
                    commands.Add<PlacePipoInShopCommand>(segmentGuid, perkPipoGuid, slotIndex, false);
                    // Added after the placement, so the production data from the server comes
                    // later in the list than the local change.
                    TryAddProduction(commands, segmentGuid, response);
                    return Transaction(TransactionType::PlacePipoInShop, std::move(commands));
                });
}

// The slot alone identifies what is removed, so no pipo guid is needed. As with placing, the
// production update follows the removal.
Task<RemovePipoFromSegmentSlotApiResult> ShopProductionApi::RemovePipoFromSegmentSlotAsync(SegmentGuid segmentGuid,
                                                                                           int slotIndex) {
    auto request = RequestFor<Protocol::ProtoRemovePipoFromSegmentSlotReq>(segmentGuid);
    request.set_slotindex(slotIndex);
    return Send(*_sender, Rpcs::RemovePipoFromSegmentSlot, request,
                [segmentGuid, slotIndex](const Protocol::ProtoRemovePipoFromSegmentSlotRes& response) {
                    CommandList commands;
                    commands.Add<RemovePipoFromShopCommand>(segmentGuid, slotIndex);
                    TryAddProduction(commands, segmentGuid, response);
                    return Transaction(TransactionType::RemovePipoFromShop, std::move(commands));
                });
}

// Collects from a single shop, so the captured guid is enough to tell which one the update belongs
// to.
Task<CollectProfitFromShopSegmentApiResult> ShopProductionApi::CollectProfitFromShopSegmentAsync(
    SegmentGuid segmentGuid) {
    return Send(*_sender, Rpcs::CollectProfitFromShopSegment,
                RequestFor<Protocol::ProtoCollectProfitFromShopSegmentReq>(segmentGuid),
                [segmentGuid](const Protocol::ProtoCollectProfitFromShopSegmentRes& response, UtcTime requestTime) {
                    CommandList commands;
                    TryAddProduction(commands, segmentGuid, response);
                    // Counts one shop even if the response has no production update, because this
                    // line does not depend on the test in TryAddProduction.
                    AddCollectedCounts(commands, 1);
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::CollectProfitFromShop, std::move(commands));
                });
}

// Collects from many shops in one request and one transaction, with the same type as the single
// call. An empty vector still sends a request.
Task<AllCollectProfitFromShopSegmentApiResult> ShopProductionApi::AllCollectProfitFromShopSegmentAsync(
    std::vector<SegmentGuid> segmentGuids) {
    Protocol::ProtoAllCollectProfitFromShopSegmentReq request;
    for (const SegmentGuid& guid : segmentGuids) request.add_segmentguidbyteslist(guid.ToByteString());
    return Send(*_sender, Rpcs::AllCollectProfitFromShopSegment, request,
                [](const Protocol::ProtoAllCollectProfitFromShopSegmentRes& response, UtcTime requestTime) {
                    CommandList commands;
                    // The count comes from the results, not from the guids asked for: five shops
                    // requested and three results returned raise the counters by 3.
                    AddCollectedCounts(commands, response.segmentproductionupdateresults_size());
                    for (const auto& update : response.segmentproductionupdateresults()) {
                        // The guid is read from each update instead of being matched by position
                        // with the request, so the results may be fewer or in another order. It
                        // has the same byte form in which the guids were sent.
                        const auto& shop = update.productioninfo().segmentguidbytes();
                        AddProduction(commands, SegmentGuid::FromByteString(shop), update);
                    }
                    // The item changes belong to the response as a whole, so they are added once,
                    // after the loop.
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::CollectProfitFromShop, std::move(commands));
                });
}

}
