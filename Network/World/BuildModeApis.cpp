/*
 * Carries out building after a blueprint and the guided building tutorial, by sending requests and
 * turning their replies into transactions. Completing and skipping a blueprint build meet in
 * CreateBlueprintBuilt; clearing a tutorial step and skipping the tutorial meet in
 * CreateTutorialStep. Both use the activation helpers of BuildingManagementApiUtils, so a building
 * goes live here by the same commands as in an ordinary activation. The query methods return their
 * replies without touching the model.
 */
#include "Network/World/BuildModeApis.h"

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Wire/Amounts.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Network/World/BuildingManagementApi.h"
#include "Protocol/Codecs.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

using namespace BuildingManagementApiUtils;

namespace {

// Both reply builders pass these flags to AddItemUpdate, so a change to them affects blueprint
// builds and tutorial steps alike.
constexpr auto shownAfterBuilding =
    FireUIChangeSignalFlag::Crystal | FireUIChangeSignalFlag::BlockPiece | FireUIChangeSignalFlag::BlockMileage;

// Called for attractions only. The counters for building and for applying a blueprint are
// separate, so one finished attraction raises them all.
void AddBlueprintApplied(CommandList& commands, BuildingKey buildingKey) {
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BuildAttraction);
    commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::BlueprintApplyCount);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_BlueprintApplyCount);
    // Market marks an attraction that came from a blueprint; one designed by the player is counted
    // with Create in ActivateOriginalAttractionAsync.
    commands.Add<IncreaseCollectingRunningSegmentCountCommand>(
        buildingKey, IncreaseCollectingRunningSegmentCountCommand::BuildingFrom::Market);
}

// Builds the commands shared by completing and skipping. Item changes go in first, so they are
// kept even when the reply holds no segment.
template <class TResponse>
CommandList CreateBlueprintBuilt(const TResponse& response, const BuildingTable& buildings, UtcTime requestTime) {
    CommandList commands;
    AddItemUpdate(commands, response, shownAfterBuilding, requestTime);
    const auto& segment = response.segment();
    // An unset segment reads as a default message, so the empty guid is what tells that there is
    // none. Everything below needs a real segment for its guid and its building key.
    if (segment.segmentguidbytes().empty()) return commands;
    const BuildingKey key = GetBuildingKey(segment);
    AddUpdateSegmentStateCommandsForActivation(segment, commands);
    AddHappinessCommandsForActivation(buildings[key], commands);
    // The structure comes from the reply as LZ4 compressed blocks and not from the caller, who
    // passes only the special blocks.
    commands.Add<UpdateSegmentStructureCommand>(GetGuid(segment),
                                                Protocol::StructureCodec::DecodeFromLZ4(segment.blockbytes()));
    // Other kinds of building still get their state, happiness and structure, but none of these
    // counters.
    if (BuildingKeyUtils::IsAttraction(key)) AddBlueprintApplied(commands, key);
    // Stands after the state and structure commands in the list, and refers to the same segment.
    commands.Add<CompleteBlueprintBuildCommand>(GetGuid(segment));
    return commands;
}

// A home makes its village happier once.
void AddTutorialSegment(CommandList& commands, const Protocol::ProtoSegment& segment, const BuildingTable& buildings) {
    const BuildingKey key = GetBuildingKey(segment);
    if (!BuildingKeyUtils::IsHome(key) || segment.level() == 1) {
        AddHappinessCommandsForActivation(buildings[key], commands);
    }
    AddUpdateSegmentStateCommandsForActivation(segment, commands);
}

// The wallet gets the balances after the payment, free and paid apart, while the event counter
// gets the amount consumed. With 30 free and 10 paid left after spending 20, the wallet is set to
// 30 and 10 and the counter goes up by 20. A zero delta adds neither command.
void AddSpentCrystals(CommandList& commands, const Protocol::ProtoCurrencyUpdateResult& update) {
    if (GetDelta(update) == 0) return;
    commands.Add<UpdateCrystalCommand>(CrystalAmount(update.afterfreeamount(), update.afterpaidamount()), true);
    commands.Add<IncreaseEventCollectingSpendCurrencyCommand>(ItemCurrencyType::Crystal,
                                                              static_cast<int>(update.consumeamount()));
}

// Builds the commands for a cleared step as well as for a skip. The segment part is optional, but
// the tutorial record is updated from each reply.
template <class TResponse>
Transaction CreateTutorialStep(const TResponse& response, const BuildingTable& buildings, UtcTime requestTime) {
    CommandList commands;
    const auto& segment = response.segment();
    // Without a segment there is nothing to activate, and unlocked blocks are not looked at
    // either; items and tutorial progress still go through.
    if (!segment.segmentguidbytes().empty()) {
        AddTutorialSegment(commands, segment, buildings);
        if (!response.unlockedblockkeylist().empty()) commands.Add<UnlockBlockCommand>(response.unlockedblockkeylist());
    }
    AddItemUpdate(commands, response, shownAfterBuilding, requestTime);
    // Decided at compile time: for a reply type with no crystalupdateres the call is dropped,
    // which lets one template serve both replies.
    if constexpr (requires { response.crystalupdateres(); }) AddSpentCrystals(commands, response.crystalupdateres());
    const auto& tutorial = response.blockedittutorialinfo();
    commands.Add<UpdateBuildTutorialCommand>(
        TutorialRecordBuildMode{BuildingKey(tutorial.buildingkey()), tutorial.step(), tutorial.complete()});
    if (response.has_villagebuffresult()) commands.Add<ActivateVillageBuffCommand>(response.villagebuffresult());
    // The complete flag picks the outcome. While it is false the transaction is a
    // BuildTutorialStepClear; once true, the saved structure is cleared and the transaction
    // becomes an ActivateBuilding, also when the tutorial was skipped.
    if (!tutorial.complete()) return Transaction(TransactionType::BuildTutorialStepClear, std::move(commands));
    // From now on it looks like all buildings of its kind.
    commands.Add<UpdateSegmentStructureCommand>(GetGuid(segment), std::nullopt);
    return Transaction(TransactionType::ActivateBuilding, std::move(commands));
}

}

// The caller passes the replacements that were used, but the request lists the original special
// blocks they stand for.
Task<CompleteBlueprintBuildModeApiResult> BuildBlueprintApi::CompleteBlueprintBuildModeAsync(
    SegmentGuid segmentGuid, std::vector<BlockNode> replacementBlocks) {
    auto request = RequestFor<Protocol::ProtoCompleteBlueprintBuildModeReq>(segmentGuid);
    for (BlockNode node : replacementBlocks) {
        // The loop variable is a copy, and only its key is exchanged; the rest of the node is sent
        // unchanged. The lookup runs before Send, so a key that it rejects stops the call with no
        // request made.
        node.BlockKey = _replacementBlockTable.GetOriginalBlockKeyByReplacementBlockKey(node.BlockKey);
        *request.add_specialblocksforalter() = Marshal(node);
    }
    using Response = Protocol::ProtoCompleteBlueprintBuildModeRes;
    // The handler refers to the table itself and not to this object, so the table must live until
    // the reply has been handled.
    return Send(*_sender, Rpcs::CompleteBlueprintBuildMode, request,
                [&buildings = _buildingTable](const Response& response, UtcTime requestTime) {
                    return Transaction(TransactionType::ActivateBuilding,
                                       CreateBlueprintBuilt(response, buildings, requestTime));
                });
}

Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeInfoListRes>>
BuildBlueprintApi::GetBlueprintBuildModeInfoListAsync() {
    // The empty braces stand for a request without parameters.
    return Send(*_sender, Rpcs::GetBlueprintBuildModeInfoList, {});
}

Task<std::shared_ptr<const Protocol::ProtoGetBlueprintBuildModeDetailInfoRes>>
BuildBlueprintApi::GetBlueprintBuildModeDetailInfoAsync(SegmentGuid segmentGuid) {
    return Send(*_sender, Rpcs::GetBlueprintBuildModeDetailInfo,
                RequestFor<Protocol::ProtoGetBlueprintBuildModeDetailInfoReq>(segmentGuid));
}

Task<SkipBlueprintBuildModeApiResult> BuildBlueprintApi::SkipBlueprintBuildModeAsync(
    SegmentGuid segmentGuid, std::vector<BlockNode> missingSpecialBlocks, Skip skip) {
    // No table lookup is needed here, unlike in CompleteBlueprintBuildModeAsync, because the nodes
    // already carry the keys of the special blocks.
    auto request = RequestFor<Protocol::ProtoSkipBlueprintBuildModeReq>(segmentGuid);
    for (const BlockNode& node : missingSpecialBlocks) *request.add_specialblocksforalter() = Marshal(node);
    request.set_usehelpskip(skip == Skip::WithHelp);
    using Response = Protocol::ProtoSkipBlueprintBuildModeRes;
    return Send(*_sender, Rpcs::SkipBlueprintBuildMode, request,
                [&buildings = _buildingTable, skip](const Response& response, UtcTime requestTime) {
                    CommandList commands = CreateBlueprintBuilt(response, buildings, requestTime);
                    // Added after the shared commands and outside their segment check, so a skip
                    // with help is counted even if the reply holds no segment.
                    if (skip == Skip::WithHelp) commands.Add<IncreaseBlueprintHelpSkipCountCommand>();
                    return Transaction(TransactionType::ActivateBuilding, std::move(commands));
                });
}

Task<StepClearBlockEditTutorialApiResult> BuildTutorialApi::StepClearBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                                            SegmentGuid segmentGuid,
                                                                                            int step) {
    // Both the segment and the building key are sent, along with the step that is being cleared.
    auto request = RequestFor<Protocol::ProtoStepClearBlockEditTutorialReq>(segmentGuid);
    request.set_buildingkey(buildingKey.ToString());
    request.set_step(step);
    using Response = Protocol::ProtoStepClearBlockEditTutorialRes;
    return Send(*_sender, Rpcs::StepClearBlockEditTutorial, request,
                [&buildings = _buildingTable](const Response& response, UtcTime requestTime) {
                    return CreateTutorialStep(response, buildings, requestTime);
                });
}

Task<std::shared_ptr<const Protocol::ProtoGetBlockEditTutorialInfoListRes>>
BuildTutorialApi::GetBlockEditTutorialInfoListAsync() {
    return Send(*_sender, Rpcs::GetBlockEditTutorialInfoList, {});
}

Task<std::shared_ptr<const Protocol::ProtoGetBlockEditTutorialDetailRes>>
BuildTutorialApi::GetBlockEditTutorialDetailAsync(BuildingKey buildingKey) {
    // Asks by building key alone, so no segment has to exist for this query.
    Protocol::ProtoGetBlockEditTutorialDetailReq request;
    request.set_buildingkey(buildingKey.ToString());
    return Send(*_sender, Rpcs::GetBlockEditTutorialDetail, request);
}

// The segment guid is not part of the request, which knows the tutorial by its building key. It
// only tells the handler where to store the structure locally.
Task<TemporarySaveBlockEditTutorialApiResult> BuildTutorialApi::TemporarySaveBlockEditTutorialAsync(
    BuildingKey buildingKey, StructureModel structure, SegmentGuid segmentGuid) {
    Protocol::ProtoTemporarySaveBlockEditTutorialReq request;
    request.set_buildingkey(buildingKey.ToString());
    *request.mutable_structure() = Marshal(structure);
    // The reply is empty, so the handler takes no arguments and stores its own copy of the
    // structure that was sent. The model changes only through this handler, not when the request
    // is made.
    return Send(*_sender, Rpcs::TemporarySaveBlockEditTutorial, request, [segmentGuid, structure] {
        return Transaction::Of<UpdateSegmentStructureCommand>(TransactionType::BuildTutorialStepSave, segmentGuid,
                                                              structure);
    });
}

Task<SkipBlockEditTutorialApiResult> BuildTutorialApi::SkipBlockEditTutorialAsync(BuildingKey buildingKey,
                                                                                  SegmentGuid segmentGuid) {
    auto request = RequestFor<Protocol::ProtoSkipBlockEditTutorialReq>(segmentGuid);
    request.set_buildingkey(buildingKey.ToString());
    // Uses the same reply handling as a cleared step, so the reply and not this method decides
    // whether the tutorial is over.
    return Send(
        *_sender, Rpcs::SkipBlockEditTutorial, request,
        [&buildings = _buildingTable](const Protocol::ProtoSkipBlockEditTutorialRes& response, UtcTime requestTime) {
            return CreateTutorialStep(response, buildings, requestTime);
        });
}

}
