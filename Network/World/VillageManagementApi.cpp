/*
 * Sends the requests that build, move, archive and delete segments of a village, and reads the
 * archive of attractions. The building and editing calls pack their arguments into a request and
 * give Send a callback that turns the answer into a transaction. That transaction mixes two
 * sources: tiles, placements and blueprint use come from the caller's own arguments, while new
 * segments, payments and newly archived attractions come from the answer. The archive queries
 * return the answer without building a transaction.
 */
#include "Network/World/VillageManagementApi.h"

#include <limits>

#include "Base/Types/Value.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Wire/Places.h"
#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/ItemUpdateCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Codecs.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

namespace {

using Protocol::RoadTileMapCodec::EncodeToLZ4;

// The command shares the answer that its segment is part of.
template <class TAnswer>
void AddSegment(CommandList& commands, const TAnswer& answer, const Protocol::ProtoBuildSegmentRes& built) {
    // An answer without a segment adds no command, so the rest of the transaction still goes
    // through.
    if (built.has_segment()) {
        // Uses the aliasing constructor of shared_ptr: the pointer leads to the inner segment, but
        // the ownership is that of the whole answer, which therefore lives as long as the command
        // needs the segment. This requires that built is a part of answer; otherwise the pointer
        // could dangle.
        commands.Add<AddSegmentCommand>(std::shared_ptr<const Protocol::ProtoSegment>(answer, &built.segment()));
    }
}

void AddPayment(CommandList& commands, const Protocol::ProtoBuildSegmentRes& built) {
    // Without an update of the block pieces in the answer, the local amount is left alone.
    if (!built.has_blockpieceupdateres()) return;
    UpdateResourceCommandUtils::AppendCommands(commands, CurrencyType::BlockPiece, built.blockpieceupdateres(), true);
}

// Adds the tile changes of an edit together with the counters for collecting and events. The build
// calls add only the tile commands, without these counters.
void AddTiles(CommandList& commands, const VillageEdit& edit) {
    if (edit.Tiles.Roads) {
        commands.Add<EditVillageRoadCommand>(*edit.Tiles.Roads);
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::UpdateRoad);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_ChangeRoad);
    }
    if (edit.Tiles.SiteTiles) {
        commands.Add<EditVillageSiteTileCommand>(*edit.Tiles.SiteTiles);
        commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_ChangeTile);
    }
    // Depends on the count alone, not on whether the site tile map is set. For example, an edit
    // with no road changes, a site tile map and a count of 5 yields three commands: the map edit,
    // one Event_ChangeTile count, and AddTile raised by 5.
    if (edit.BuiltSiteTileCount > 0) {
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::AddTile, edit.BuiltSiteTileCount);
    }
}

// Builds the transaction for a finished edit, combining what the caller asked for with what the
// server reports back.
Transaction CreateEdited(VillageGuid villageGuid, const VillageEdit& edit,
                         const Protocol::ProtoUpdateSegmentPlacementRes& response, UtcTime requestTime) {
    CommandList commands;
    AddTiles(commands, edit);
    // The archived attractions are taken from the answer, which carries their full info; the edit
    // itself knows only their guids.
    if (!response.newarchivedattractioninfolist().empty()) {
        commands.Add<ArchiveAttractionCommand>(response.newarchivedattractioninfolist());
    }
    if (!edit.RebuildArchivedSegments.empty()) {
        commands.Add<PlaceArchivedAttractionCommand>(edit.RebuildArchivedSegments);
    }
    if (!edit.DeletedSegmentGuids.empty()) {
        commands.Add<DeleteArchivedAttractionCommand>(edit.DeletedSegmentGuids);
    }
    // Added without a check, so even an edit that only touches tiles carries this command, then
    // with an empty list.
    commands.Add<UpdateSegmentPlacementCommand>(villageGuid, edit.ChangedPlacements);
    // The item changes are worked out by the server; requestTime comes from Send and is passed
    // through to the parsing.
    if (response.has_itemupdateresult()) {
        ItemUpdateResultUtils::ParseAndAppendCommands(response.itemupdateresult(), commands,
                                                      FireUIChangeSignalFlag::BlockPiece, requestTime);
    }
    return Transaction(TransactionType::VillageEditDone, std::move(commands));
}

// A template because the build request and the placement request have the same setters but are
// separate message types. The flags are set in either case, so an unchanged map is sent as false
// without bytes, which keeps it distinct from a map that was changed to be empty.
template <class TRequest>
void SetTiles(TRequest& request, const ChangedTiles& tiles) {
    request.set_needupdateroads(tiles.Roads.has_value());
    if (tiles.Roads) request.set_roadbytes(EncodeToLZ4(*tiles.Roads));
    request.set_needupdatesitetiles(tiles.SiteTiles.has_value());
    if (tiles.SiteTiles) request.set_sitetilebytes(EncodeToLZ4(*tiles.SiteTiles));
}

}

// Shared by both build calls: BuildBuildingAsync sends the result directly, and
// BuildAttractionBuildingAsync nests it in its own request. It does not check the building type.
Protocol::ProtoBuildSegmentReq VillageManagementApi::CreateBuildSegmentReq(VillageGuid villageGuid,
                                                                           BuildingKey buildingKey,
                                                                           const SegmentPlacement& placement,
                                                                           const ChangedTiles& tiles) {
    Protocol::ProtoBuildSegmentReq request;
    request.set_villageid(villageGuid.GetValue());
    auto& building = *request.mutable_buildreqbundle();
    building.set_buildingkey(buildingKey.ToString());
    *building.mutable_chunkmin() = Marshal(placement.ChunkMin);
    // The numeric value of the rotation enum goes over the wire, so renumbering the enum would
    // change what the server receives.
    building.set_rotationcw(static_cast<int>(placement.Rotation));
    SetTiles(request, tiles);
    return request;
}

Task<BuildBuildingApiResult> VillageManagementApi::BuildBuildingAsync(VillageGuid villageGuid, BuildingKey buildingKey,
                                                                      SegmentPlacement placement, ChangedTiles tiles) {
    const BuildingType type = BuildingKeyUtils::GetBuildingType(buildingKey);
    // Attractions have their own request, which can name a blueprint. This is no coroutine, so the
    // exception leaves the call itself, before a task exists and before anything is sent.
    if (type == BuildingType::Attraction) ThrowOutOfRange("buildingType", static_cast<int>(type));
    // The callback holds its own copy of the tiles, as the parameters are gone once this function
    // has returned the task.
    return Send(*_sender, Rpcs::BuildSegment, CreateBuildSegmentReq(villageGuid, buildingKey, placement, tiles),
                [tiles](const std::shared_ptr<const Protocol::ProtoBuildSegmentRes>& response) {
                    CommandList commands;
                    if (tiles.Roads) commands.Add<EditVillageRoadCommand>(*tiles.Roads);
                    if (tiles.SiteTiles) commands.Add<EditVillageSiteTileCommand>(*tiles.SiteTiles);
                    AddSegment(commands, response, *response);
                    AddPayment(commands, *response);
                    return Transaction(TransactionType::ConstructBuilding, std::move(commands));
                });
}

Task<BuildAttractionBuildingApiResult> VillageManagementApi::BuildAttractionBuildingAsync(
    VillageGuid villageGuid, BuildingKey buildingKey, SegmentPlacement placement,
    std::optional<BlueprintItemGuid> blueprintItemGuid, ChangedTiles tiles) {
    Protocol::ProtoBuildAttractionReq request;
    *request.mutable_buildsegmentreq() = CreateBuildSegmentReq(villageGuid, buildingKey, placement, tiles);
    // Left unset when the attraction is built without a blueprint item.
    if (blueprintItemGuid) request.set_blueprintitemguidbytes(blueprintItemGuid->ToByteString());
    return Send(*_sender, Rpcs::BuildAttraction, request,
                [blueprintItemGuid, tiles](const std::shared_ptr<const Protocol::ProtoBuildAttractionRes>& response) {
                    // The segment and the payment sit one level deeper here than in the plain
                    // build answer. AddSegment is still given the outer response, since that is
                    // the object which owns them.
                    const auto& built = response->buildsegmentres();
                    CommandList commands;
                    AddSegment(commands, response, built);
                    // The blueprint item is used up by the build, so it is removed locally by the
                    // guid that was sent. The new segment is recorded as built from a blueprint
                    // only if the answer contains one.
                    if (blueprintItemGuid) {
                        commands.Add<RemoveBlueprintItemCommand>(*blueprintItemGuid);
                        if (built.has_segment()) commands.Add<AddNewBuildBlueprintCommand>(GetGuid(built.segment()));
                    }
                    if (tiles.SiteTiles) commands.Add<EditVillageSiteTileCommand>(*tiles.SiteTiles);
                    if (tiles.Roads) commands.Add<EditVillageRoadCommand>(*tiles.Roads);
                    AddPayment(commands, built);
                    return Transaction(TransactionType::ConstructBuilding, std::move(commands));
                });
}

// Sends a whole edit as one request: moved segments, tiles, and the guids of attractions that are
// restored, archived or deleted. The callback keeps a copy of the edit, because CreateEdited needs
// most of it again when the answer arrives.
Task<UpdateSegmentPlacementApiResult> VillageManagementApi::UpdateSegmentPlacementAsync(VillageGuid villageGuid,
                                                                                        VillageEdit edit) {
    Protocol::ProtoUpdateSegmentPlacementReq request;
    request.set_villageid(villageGuid.GetValue());
    for (const auto& [guid, placement] : edit.ChangedPlacements) {
        auto& position = *request.add_currsegmentpositions();
        position.mutable_chunkmin()->set_x(placement.ChunkMin.X.GetValue());
        position.mutable_chunkmin()->set_z(placement.ChunkMin.Z.GetValue());
        position.set_rotationcw(static_cast<int>(placement.Rotation));
        position.set_segmentguidbytes(guid.ToByteString());
    }
    SetTiles(request, edit.Tiles);
    // The records are dereferenced here, so the list must not contain null pointers. Only their
    // guids are sent.
    for (const auto& segment : edit.RebuildArchivedSegments) {
        request.add_rebuildarchivedsegmentguidbytes(segment->Guid.ToByteString());
    }
    for (const auto& guid : edit.ArchivedSegmentGuids) request.add_archivedsegmentguidbytes(guid.ToByteString());
    for (const auto& guid : edit.DeletedSegmentGuids) request.add_removesegmentguidbytes(guid.ToByteString());
    return Send(*_sender, Rpcs::UpdateSegmentPlacement, request,
                [villageGuid, edit](const Protocol::ProtoUpdateSegmentPlacementRes& response, UtcTime requestTime) {
                    return CreateEdited(villageGuid, edit, response, requestTime);
                });
}

Task<std::shared_ptr<const Protocol::ProtoGetArchivedSegmentListRes>> VillageManagementApi::GetArchivedSegmentListAsync(
    AttractionStorageSortType sortType, std::shared_ptr<const ArchivedAttractionRecord> lastReceivedRecord,
    int requestRowCount) {
    // Without a record, a default-constructed info stands in, so the cursor fields below are
    // filled in either case.
    const ArchivedAttractionInfo last =
        lastReceivedRecord ? lastReceivedRecord->ArchivedAttractionInfo : ArchivedAttractionInfo();
    Protocol::ProtoGetArchivedSegmentListReq request;
    request.set_cursorsegmentguidbytes(last.SegmentGuid.ToByteString());
    request.set_cursorarchivedtimemillisec(last.ArchivedTime.GetValue());
    request.set_limit(requestRowCount);
    // The cursor guid and time are sent for every order; in addition, exactly one sort field is
    // set, and that field tells the orders apart. An unknown order throws before anything is sent.
    switch (sortType) {
        case AttractionStorageSortType::SegmentSize: request.set_segmentsize(last.Size); break;
        case AttractionStorageSortType::AttractionName: request.set_attractionname(last.AttractionName); break;
        case AttractionStorageSortType::ArchivedTimeMilliSec:
            // The first page needs the largest possible time as its starting point, so that no
            // archived time lies beyond it. With a last record archived at 1000, the field is
            // 1000; without a record it is 9223372036854775807.
            request.set_archivedtimemillisec(lastReceivedRecord ? last.ArchivedTime.GetValue()
                                                                : std::numeric_limits<std::int64_t>::max());
            break;
        default: ThrowOutOfRange("sortType", static_cast<int>(sortType));
    }
    return Send(*_sender, Rpcs::GetArchivedSegmentList, request);
}

Task<std::shared_ptr<const Protocol::ProtoGetNumberOfArchivedAttractionsRes>>
VillageManagementApi::GetNumberOfArchivedAttractionsAsync() {
    return Send(*_sender, Rpcs::GetNumberOfArchivedAttractions, {});
}

// Makes the same request as GetNumberOfArchivedAttractionsAsync, but through TrySendIndirect, so
// the caller gets that function's response type instead of the plain answer.
Task<GetNumberOfArchivedAttractionsIndirectApiResult>
VillageManagementApi::GetNumberOfArchivedAttractionsIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::GetNumberOfArchivedAttractions, {});
}

}
