/*
 * Activates buildings, saves attraction designs and carries an attraction through its renovation.
 * Each method fills a request and gives the sender a handler that lists the model commands for the
 * reply in one transaction. Activation, spent special blocks and published blueprints have shared
 * helpers, and those in BuildingManagementApiUtils also serve the build mode code. A renovation
 * takes two calls: the first puts the segment under renovation, the second stores the new
 * structure and sets it running again.
 */
#include "Network/World/BuildingManagementApi.h"

#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/CreatorCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

// Passed to AddItemUpdate by the activations and by the end of a renovation; the start of a
// renovation passes All instead.
constexpr auto crystalAndBlockPiece = FireUIChangeSignalFlag::Crystal | FireUIChangeSignalFlag::BlockPiece;
using SpecialBlocks = ProtoList<Protocol::ProtoItemInventoryUpdateInfo>;

// Puts the name together with the code of its language, which goes into the countrycode field in
// the form without a hyphen. Used for new attractions and for renamed ones.
Protocol::ProtoRequestName NameOf(const std::string& name, NimbLanguage language) {
    Protocol::ProtoRequestName message;
    message.set_name(name);
    message.set_countrycode(std::string(GetISOCode(language, Hyphen::Without)));
    return message;
}

// The same list feeds three places: the inventory, the event counters and the achievement
// counters. Keeping them in one function stops a caller from updating the stock without counting
// what was spent.
void AddSpentSpecialBlocks(CommandList& commands, const SpecialBlocks& blocks, UtcTime requestTime) {
    commands.Add<UpdateSpecialBlockInventoryCommand>(blocks);
    IncreaseEventCollectingSpendSpecialBlockCommand::Appends(commands, blocks);
    IncreaseAchievementCollectingCountCommand::AppendsSpend(commands, blocks, requestTime,
                                                            PlayEventType::Achievement_SpendSpecialBlockKey);
}

// The building key of the returned segment picks the table row, so the happiness matches the
// building in the reply.
void AddActivation(CommandList& commands, const Protocol::ProtoSegment& segment, const BuildingTable& buildings) {
    BuildingManagementApiUtils::AddUpdateSegmentStateCommandsForActivation(segment, commands);
    BuildingManagementApiUtils::AddHappinessCommandsForActivation(buildings[GetBuildingKey(segment)], commands);
}

// Also when there is none, which the player is told.
template <class Response>
void AddPublishedBlueprint(CommandList& commands, const Response& response) {
    // Add returns nothing, so this return merely leaves early. Exactly one publish command is
    // added either way, with or without the blueprint's info.
    if (!response.has_registeredblueprintsimpleinfo()) return commands.Add<AddPublishedBlueprintCommand>();
    commands.Add<AddPublishedBlueprintCommand>(response.registeredblueprintsimpleinfo());
}

// Counts one finished edit in four ways. The last two also record the building key, so edits can
// be told apart by building.
void AddBlockEditCounts(CommandList& commands, BuildingKey buildingKey) {
    commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::CompleteBlockEdit);
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_CompleteBlockEdit);
    commands.Add<IncreaseCollectingBlockEditCommand>(1, buildingKey);
    // The building key serves as the sub key, which gives each building its own running total
    // under the shared property.
    commands.Add<IncreaseAccumulatedCountCommand>(AccumulatedPropertyKey(PlayEventType::BlockEditCountByBuildingKey),
                                                  AccumulatedPropertySubKey(buildingKey.ToString()), 1);
}

}

namespace BuildingManagementApiUtils {

// State and level are set for each activation. The completion time is added only if the segment is
// already running; a segment in another state gets two commands instead of three.
void AddUpdateSegmentStateCommandsForActivation(const Protocol::ProtoSegment& segment, CommandList& commands) {
    const SegmentGuid guid = GetGuid(segment);
    const SegmentState state = GetState(segment.state());
    commands.Add<UpdateSegmentStateCommand>(guid, state);
    commands.Add<UpdateSegmentLevelCommand>(guid, GetLevel(segment));
    if (state == SegmentState::Running) {
        // Takes the raw time from the reply, not the local time of the request.
        commands.Add<UpdateSegmentBuildCompleteTimeCommand>(guid, GetRawBuildCompleteTime(segment));
    }
}

// Adds the full supply at each call: a building that supplies 5 yields a command for 5 points. It
// does not check for earlier calls, so the caller has to make sure that an activation is counted
// once, as the tutorial does for homes by their level.
void AddHappinessCommandsForActivation(const BuildingInfo& buildingInfo, CommandList& commands) {
    commands.Add<AddHappinessPointCommand>(buildingInfo.HappinessPointSupply);
}

}

// Needs just the segment guid; the new state, the level and the item changes all come from the
// reply.
Task<ActivateBuildingApiResult> BuildingManagementApi::ActivateBuildingAsync(SegmentGuid segmentGuid) {
    return Send(*_sender, Rpcs::ActivateBuilding, RequestFor<Protocol::ProtoActivateBuildingReq>(segmentGuid),
                [&buildings = _buildingTable](const Protocol::ProtoActivateBuildingRes& response, UtcTime requestTime) {
                    CommandList commands;
                    AddActivation(commands, response.segment(), buildings);
                    AddItemUpdate(commands, response, crystalAndBlockPiece, requestTime);
                    // The buff is optional in the reply, and without it the current village buff
                    // is left alone.
                    if (response.has_villagebuffresult()) {
                        commands.Add<ActivateVillageBuffCommand>(response.villagebuffresult());
                    }
                    return Transaction(TransactionType::ActivateBuilding, std::move(commands));
                });
}

// Opens an attraction that the player designed. Name, blueprint and block packages go out in one
// request, so the name is checked together with the activation.
Task<ActivateOriginalAttractionApiResult> BuildingManagementApi::ActivateOriginalAttractionAsync(
    SegmentGuid segmentGuid, std::string name, NimbLanguage language, BuildingBlueprint blueprint,
    std::vector<BlockPackageKey> blockPackages) {
    auto request = RequestFor<Protocol::ProtoActivateOriginalAttractionBuildingReq>(segmentGuid);
    *request.mutable_attractionname() = NameOf(name, language);
    *request.mutable_blueprint() = Marshal(blueprint);
    // The packages are sent as plain product values, in the order given; an empty list adds
    // nothing to the request.
    for (const BlockPackageKey& package : blockPackages) request.add_blockpackageproductids(package.GetValue());
    using Response = Protocol::ProtoActivateOriginalAttractionBuildingRes;
    // The handler keeps the structure derived from the blueprint and not the blueprint itself,
    // because that is all it has to store.
    return TrySend<ActivateOriginalAttractionError>(
        *_sender, Rpcs::ActivateOriginalAttractionBuilding, request,
        [&buildings = _buildingTable, segmentGuid, structure = blueprint.GetStructure()](const Response& response,
                                                                                         UtcTime requestTime) {
            CommandList commands;
            // A refused name comes as a regular reply, so it has to be tested before anything else
            // is read. The transaction then has the usual type but no commands, and the validation
            // result in the reply tells the two outcomes apart.
            if (!response.namevalidationresult().isvalid()) {
                return Transaction(TransactionType::ActivateAttractionBuilding, std::move(commands));
            }
            const SegmentGuid activated = GetGuid(response.segment());
            AddActivation(commands, response.segment(), buildings);
            commands.Add<UpdateSegmentStructureCommand>(activated, structure);
            // An attraction designed from nothing counts twice among the details: once as an empty
            // attraction and once as an attraction in general. One built from a blueprint gets
            // only the second.
            commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BuildEmptyAttraction);
            commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BuildAttraction);
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_BuildEmptyAttraction);
            AddSpentSpecialBlocks(commands, response.specialblockupdateresult(), requestTime);
            commands.Add<TryCompleteCreatorChallengeCommand>(activated);
            AddPublishedBlueprint(commands, response);
            commands.Add<UpdateAttractionLastEditedTimeCommand>(segmentGuid, requestTime);
            commands.Add<IncreaseCollectingRunningSegmentCountCommand>(
                GetBuildingKey(response.segment()), IncreaseCollectingRunningSegmentCountCommand::BuildingFrom::Create);
            // The signature segment changes only if the reply says that this one was registered;
            // otherwise the previous one stays.
            if (response.signaturesegmentregistered()) commands.Add<UpdateSignatureSegmentCommand>(activated);
            AddItemUpdate(commands, response, crystalAndBlockPiece, requestTime);
            return Transaction(TransactionType::ActivateAttractionBuilding, std::move(commands));
        });
}

// Differs from the save with help only in the flag given to SaveAsync.
Task<TemporarySaveAttractionBuildBlockInfoApiResult> BuildingManagementApi::TemporarySaveAttractionBuildBlockInfoAsync(
    SegmentGuid segmentGuid, StructureModel structure) {
    return SaveAsync(segmentGuid, std::move(structure), Help::Without);
}

Task<HelpSaveAttractionBuildBlockInfoApiResult> BuildingManagementApi::HelpSaveAttractionBuildBlockInfoAsync(
    SegmentGuid segmentGuid, StructureModel structure) {
    // The result of SaveAsync is returned as it is, so the result types of both saves have to stay
    // interchangeable.
    return SaveAsync(segmentGuid, std::move(structure), Help::With);
}

// Does the work of both saves. The help flag has two effects: it is sent with the request, and it
// adds a help count when the reply arrives.
Task<TemporarySaveAttractionBuildBlockInfoApiResult> BuildingManagementApi::SaveAsync(SegmentGuid segmentGuid,
                                                                                      StructureModel structure,
                                                                                      Help help) {
    auto request = RequestFor<Protocol::ProtoTemporarySaveAttractionBuildBlockInfoReq>(segmentGuid);
    *request.mutable_structure() = Marshal(structure);
    request.set_usehelprequest(help == Help::With);
    using Response = Protocol::ProtoTemporarySaveAttractionBuildBlockInfoRes;
    return TrySend<TemporarySaveAttractionBuildBlockInfoError>(
        *_sender, Rpcs::TemporarySaveAttractionBuildBlockInfo, request,
        [segmentGuid, structure, help](const Response& response, UtcTime requestTime) {
            CommandList commands;
            // Stores the structure that was sent, as the handler reads none from the reply. It is
            // captured by value since the request outlasts this method.
            commands.Add<UpdateSegmentStructureCommand>(segmentGuid, structure);
            // A save can already use up special blocks, so they are booked here and not only at
            // activation.
            AddSpentSpecialBlocks(commands, response.specialblockupdateresult(), requestTime);
            commands.Add<UpdateAttractionLastEditedTimeCommand>(segmentGuid, requestTime);
            // Counted per segment, so help with one attraction does not raise the count of
            // another.
            if (help == Help::With) commands.Add<IncreaseBlueprintHelpSubstepCountCommand>(segmentGuid);
            if (response.has_blockpieceupdateres()) {
                UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::BlockPiece,
                                                           response.blockpieceupdateres(), true);
            }
            return Transaction(TransactionType::CustomizeStructure, std::move(commands));
        });
}

// The handler sets the state itself and does not read a segment from the reply.
// CompleteRenovateAttractionSegmentAsync later sets it back to Running.
Task<StartRenovateAttractionSegmentApiResult> BuildingManagementApi::StartRenovateAttractionSegmentAsync(
    SegmentGuid segmentGuid) {
    return Send(*_sender, Rpcs::StartRenovateAttractionSegment,
                RequestFor<Protocol::ProtoStartRenovateAttractionSegmentReq>(segmentGuid),
                [segmentGuid](const Protocol::ProtoStartRenovateAttractionSegmentRes& response, UtcTime requestTime) {
                    CommandList commands;
                    commands.Add<UpdateSegmentStateCommand>(segmentGuid, SegmentState::UnderRenovation);
                    // All lets each kind of change show at once, where the other methods name
                    // crystals and block pieces.
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::StartRenovateBuilding, std::move(commands));
                });
}

// Ends a renovation. The building key is not sent and serves only the edit counters; isOriginMaker
// likewise stays local and decides whether a published blueprint is recorded.
Task<CompleteRenovateAttractionSegmentApiResult> BuildingManagementApi::CompleteRenovateAttractionSegmentAsync(
    BuildingKey buildingKey, SegmentGuid segmentGuid, StructureModel structure, BuildingBlueprint blueprint,
    std::string newAttractionName, NimbLanguage language, bool isOriginMaker) {
    // Replacement blocks are turned back into their originals in each step before the blueprint is
    // marshalled. The parameter is a copy, so the caller's blueprint keeps its blocks, and the
    // separate structure is sent without this translation.
    for (BuildingBlueprint::Step& step : blueprint.Steps) {
        for (BlockNode& node : step.BlockNodes) node = _replacementBlockTable.GetOriginalBlockNode(node);
    }
    auto request = RequestFor<Protocol::ProtoCompleteRenovateAttractionSegmentReq>(segmentGuid);
    *request.mutable_structure() = Marshal(structure);
    *request.mutable_blueprint() = Marshal(blueprint);
    *request.mutable_newattractionname() = NameOf(newAttractionName, language);
    using Response = Protocol::ProtoCompleteRenovateAttractionSegmentRes;
    return TrySend<CompleteRenovateAttractionSegmentError>(
        *_sender, Rpcs::CompleteRenovateAttractionSegment, request,
        [segmentGuid, structure, buildingKey, isOriginMaker](const Response& response, UtcTime requestTime) {
            CommandList commands;
            // Works as in ActivateOriginalAttractionAsync: a refused name leaves the transaction
            // empty, so the segment stays under renovation in the model.
            if (!response.namevalidationresult().isvalid()) {
                return Transaction(TransactionType::ActivateAttractionBuilding, std::move(commands));
            }
            // Sets the state directly and adds no happiness or level, unlike the helpers used for
            // a first activation.
            commands.Add<UpdateSegmentStateCommand>(segmentGuid, SegmentState::Running);
            commands.Add<UpdateSegmentStructureCommand>(segmentGuid, structure);
            commands.Add<UpdateAttractionLastEditedTimeCommand>(segmentGuid, requestTime);
            // For other players even the command that reports a missing blueprint is left out, so
            // they are told nothing about publishing.
            if (isOriginMaker) AddPublishedBlueprint(commands, response);
            AddItemUpdate(commands, response, crystalAndBlockPiece, requestTime);
            AddBlockEditCounts(commands, buildingKey);
            return Transaction(TransactionType::ActivateAttractionBuilding, std::move(commands));
        });
}

}
