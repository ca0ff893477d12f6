/*
 * Declares the calls that build and edit segments of a village and query its archived attractions,
 * along with the value types that describe an edit. A caller collects its changes in a VillageEdit
 * and sends them in one call, whereas the build calls take a single placement and a ChangedTiles.
 * Building and editing return a SendResult; the archive queries return the answer itself or, for
 * the indirect count, a TrySendIndirectResponse.
 */
#pragma once

#include <optional>
#include <span>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Geometry/TileMap.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using BuildBuildingApiResult = SendResult<Protocol::ProtoBuildSegmentRes>;
using BuildAttractionBuildingApiResult = SendResult<Protocol::ProtoBuildAttractionRes>;
using UpdateSegmentPlacementApiResult = SendResult<Protocol::ProtoUpdateSegmentPlacementRes>;
using GetNumberOfArchivedAttractionsIndirectApiResult =
    TrySendIndirectResponse<Protocol::ProtoGetNumberOfArchivedAttractionsRes>;

// The roads and site tiles of the village, where they have changed.
struct ChangedTiles {
    // Empty means unchanged, and the map is then neither sent nor applied. A value replaces
    // nothing by itself; it is sent and also put into a command for the model.
    std::optional<RoadTileMap> Roads;
    std::optional<SiteTileMap> SiteTiles;
};

// What an edit of the village has changed.
struct VillageEdit {
    // The new placement of each segment that was moved or turned. The same list goes to the server
    // and into the placement command.
    std::vector<std::pair<SegmentGuid, SegmentPlacement>> ChangedPlacements;
    ChangedTiles Tiles;
    // How many site tiles the edit has built. It is used only for the local AddTile counter and is
    // not sent, so it has to be filled in separately from Tiles.
    int BuiltSiteTileCount = 0;
    // Attractions that came out of the storage, went into it, or were deleted.
    std::vector<std::shared_ptr<SegmentRecord>> RebuildArchivedSegments;
    // Sent to the server only; the local archive is updated from the infos in its answer.
    std::vector<SegmentGuid> ArchivedSegmentGuids;
    // Sent to the server and also used for the local command that deletes archived attractions.
    std::vector<SegmentGuid> DeletedSegmentGuids;
};

struct IVillageManagementApi {
    virtual ~IVillageManagementApi() = default;
    // Throws an ArgumentOutOfRangeException for an attraction.
    virtual Task<BuildBuildingApiResult> BuildBuildingAsync(VillageGuid villageGuid, BuildingKey buildingKey,
                                                            SegmentPlacement placement, ChangedTiles tiles) = 0;
    // By a blueprint of the player's, or by the player's own design.
    virtual Task<BuildAttractionBuildingApiResult> BuildAttractionBuildingAsync(
        VillageGuid villageGuid, BuildingKey buildingKey, SegmentPlacement placement,
        std::optional<BlueprintItemGuid> blueprintItemGuid, ChangedTiles tiles) = 0;
    // The edit is copied for use after the answer, but the copy shares the records in
    // RebuildArchivedSegments, so these should not be altered while the request is under way.
    virtual Task<UpdateSegmentPlacementApiResult> UpdateSegmentPlacementAsync(VillageGuid villageGuid,
                                                                              VillageEdit edit) = 0;
    // The page behind the last record that is known in this order; the first one without a record.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetArchivedSegmentListRes>> GetArchivedSegmentListAsync(
        AttractionStorageSortType sortType, std::shared_ptr<const ArchivedAttractionRecord> lastReceivedRecord,
        int requestRowCount) = 0;
    // The count covers no particular village or user argument: the request is sent empty.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetNumberOfArchivedAttractionsRes>>
    GetNumberOfArchivedAttractionsAsync() = 0;
    virtual Task<GetNumberOfArchivedAttractionsIndirectApiResult> GetNumberOfArchivedAttractionsIndirectAsync() = 0;
};

// Holds no state between calls, so each request is made up entirely of its arguments.
class VillageManagementApi : public Api, public IVillageManagementApi {
public:
    using Interfaces = Types<IVillageManagementApi>;
    using Api::Api;

    // Static and public, so a build request can be made without an instance or a sender. It only
    // fills the message and sends nothing.
    static Protocol::ProtoBuildSegmentReq CreateBuildSegmentReq(VillageGuid villageGuid, BuildingKey buildingKey,
                                                                const SegmentPlacement& placement,
                                                                const ChangedTiles& tiles);

    Task<BuildBuildingApiResult> BuildBuildingAsync(VillageGuid villageGuid, BuildingKey buildingKey,
                                                    SegmentPlacement placement, ChangedTiles tiles) override;
    Task<BuildAttractionBuildingApiResult> BuildAttractionBuildingAsync(
        VillageGuid villageGuid, BuildingKey buildingKey, SegmentPlacement placement,
        std::optional<BlueprintItemGuid> blueprintItemGuid, ChangedTiles tiles) override;
    Task<UpdateSegmentPlacementApiResult> UpdateSegmentPlacementAsync(VillageGuid villageGuid,
                                                                      VillageEdit edit) override;
    Task<std::shared_ptr<const Protocol::ProtoGetArchivedSegmentListRes>> GetArchivedSegmentListAsync(
        AttractionStorageSortType sortType, std::shared_ptr<const ArchivedAttractionRecord> lastReceivedRecord,
        int requestRowCount) override;
    Task<std::shared_ptr<const Protocol::ProtoGetNumberOfArchivedAttractionsRes>> GetNumberOfArchivedAttractionsAsync()
        override;
    Task<GetNumberOfArchivedAttractionsIndirectApiResult> GetNumberOfArchivedAttractionsIndirectAsync() override;
};

}
