/*
 * Implements the part of BuildingManagementApi that deals with buildings already standing:
 * collecting their block pieces, choosing the signature segment and dressing attractions with
 * mannequins. Each method sends one request and makes one transaction from the answer. The
 * mannequin update is the involved one, since pipos that were placed, ejected by the caller or
 * moved by the server must end up in one consistent list.
 */
#include "Network/World/BuildingManagementApi.h"

#include <algorithm>

#include "Model/Records/Wire/Amounts.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Records/Wire/Places.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Turns a mannequin's state into its wire form. The rotation goes out as the integer value of its
// enum, so renumbering that enum would change what is sent.
Protocol::ProtoMannequinPlaceInfo PlaceOf(const PipoMannequinState& state) {
    Protocol::ProtoMannequinPlaceInfo place;
    place.set_mannequinblockkey(state.BlockKey.GetValue());
    *place.mutable_pos() = Marshal(state.Placement.Pos);
    place.set_rot(static_cast<int>(state.Placement.Rot));
    // A mannequin may stand without a pipo. Key and pose are then both left unset, so a pose
    // without a pipo is not sent.
    if (state.PerkKey) {
        place.set_perkpipokey(state.PerkKey->GetValue());
        place.set_pose(state.Pose);
    }
    return place;
}

}

Task<CollectResidenceApiResult> BuildingManagementApi::CollectResidenceAsync() {
    return Send(*_sender, Rpcs::CollectResidence, {}, [](const Protocol::ProtoCollectResidenceRes& response) {
        CommandList commands;
        // The gain, not the new total, feeds the collecting count below. It is narrowed to int for
        // that command.
        const int collected = static_cast<int>(GetDelta(response.blockpieceupdateres()));
        commands.Add<UpdateLastBlockPieceCollectTimeCommand>(UtcTime(response.lastcollecttimemillisec()));
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BlockPieceCollecting, collected);
        // These three count the act of collecting, so they get no amount. The same act is booked
        // under a separate event type for each counter.
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CollectProfitFromCoinFountain);
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::Home_CollectProfitFromCoinFountain);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CollectProfitFromCoinFountain);
        // The balance itself changes only when the answer has an update; the counters above are
        // added either way.
        if (response.has_blockpieceupdateres()) {
            UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::BlockPiece,
                                                       response.blockpieceupdateres(), false);
        }
        return Transaction(TransactionType::CollectResidence, std::move(commands));
    });
}

Task<ChangeSignatureSegmentApiResult> BuildingManagementApi::ChangeSignatureSegmentAsync(SegmentGuid segmentGuid) {
    // Nothing is read from the answer, so the captured guid is what the model gets.
    return Send(*_sender, Rpcs::ChangeSignatureSegment,
                RequestFor<Protocol::ProtoChangeSignatureSegmentReq>(segmentGuid), [segmentGuid] {
                    return Transaction::Of<UpdateSignatureSegmentCommand>(TransactionType::ChangeSignatureSegment,
                                                                          segmentGuid);
                });
}

Task<UpdateAttractionMannequinInfoApiResult> BuildingManagementApi::UpdateAttractionMannequinInfoAsync(
    SegmentGuid segmentGuid, std::vector<PipoMannequinState> mannequinStates, std::vector<PerkKey> ejectedPipos) {
    // A pipo that was ejected from one mannequin and put on another is not really ejected. With P
    // and Q ejected and P among the new states, only Q stays in the list. Mannequins without a
    // pipo match nothing. This must come before the request is filled, as both the request and the
    // lambda use the shortened list.
    std::erase_if(ejectedPipos, [&](const PerkKey& pipo) {
        return std::ranges::find(mannequinStates, pipo, &PipoMannequinState::PerkKey) != mannequinStates.end();
    });
    auto request = RequestFor<Protocol::ProtoUpdateAttractionMannequinInfoReq>(segmentGuid);
    for (const PipoMannequinState& state : mannequinStates) *request.add_mannequinplaceinfolist() = PlaceOf(state);
    for (const PerkKey& pipo : ejectedPipos) request.add_ejectedperkpipokeylist(pipo.GetValue());
    using Response = Protocol::ProtoUpdateAttractionMannequinInfoRes;
    return Send(*_sender, Rpcs::UpdateAttractionMannequinInfo, request,
                [segmentGuid, mannequinStates, ejectedPipos](const Response& response, UtcTime requestTime) {
                    // Starts with the pipos that the server reports as moved, then adds the
                    // caller's ejected ones, so one command can remove them all.
                    std::vector<PerkKey> removed(response.movedperkpipokeylist().begin(),
                                                 response.movedperkpipokeylist().end());
                    removed.insert(removed.end(), ejectedPipos.begin(), ejectedPipos.end());
                    CommandList commands;
                    // Keep the removal ahead of the update. The server's list is not filtered
                    // against the new states, so a pipo may be in both, and in this order its new
                    // place is set last.
                    commands.Add<RemovePiposFromMannequinCommand>(std::move(removed));
                    commands.Add<UpdateAttractionMannequinsCommand>(segmentGuid, mannequinStates);
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::None, requestTime);
                    return Transaction(TransactionType::UpdatePipoMannequin, std::move(commands));
                });
}

}
