/*
 * Turns a village record into entities by handing its parts to the factories for ground, roads,
 * tiles, sites, clouds and segments. The server's detail is first made into a record, or into a
 * mere cloud if nobody owns the cell. The two overloads for records share CreateGround,
 * CreateSites and CreateSegments, but only the one for players' villages adds site groups and
 * clouds.
 */
#include "World/Streaming/VillageFactory.h"

#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Engine/Jobs/NativeArray.h"
#include "Entities/Village.pb.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/NPCVillageData.h"
#include "Model/Records/Wire/Villages.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Buildings/SegmentFactory.h"
#include "World/Land/CellGroundFactory.h"
#include "World/Land/MyVillageSiteFactory.h"
#include "World/Land/RoadEntityFactory.h"
#include "World/Land/SiteCloudFactory.h"
#include "World/Land/SiteFactory.h"
#include "World/Land/SiteTileFactory.h"
#include "World/Streaming/VillageEntityFactory.h"
#include "World/StreetLife/Vehicles/VehicleSpawnService.h"

namespace Nimb::Game {

namespace {

constexpr CChunkRect roadArea = CellShape::CellRect;
// Tiles of the ground lie around the corners of chunks.
constexpr CChunkRect tileArea{CChunk2(), CellShape::Size + UChunk2(1, 1)};

// Whatever a record holds, nobody can pave the land of others.
template <class Map>
Map CutTo(const CChunkRect& area, const Map& map) {
    // The record is left as it is: the tiles are copied, those outside the area dropped, and a new
    // map is made of the rest.
    std::vector tiles(map.begin(), map.end());
    std::erase_if(tiles, [&](const auto& tile) { return !area.Contains(tile.PositionAsChunk()); });
    return Map(tiles);
}

}

void VillageFactory::Create(const FCell2& cell, const Protocol::ProtoVillageDetail& detail) {
    if (!GetOwner(detail.base())) return CreateNotOwnedVillage(cell);
    const auto village = std::make_shared<VillageRecord>(detail, _island.Address().WorldId);
    Create(cell, *village);
    // Told only after everything is built, so listeners find the entities in place. The record is
    // shared with them and may outlive this call.
    _events.AfterOwnedVillageCreated(cell, village);
}

void VillageFactory::CreateNotOwnedVillage(const FCell2& cell) { _land.Ground.CreateCellCloud(cell); }

void VillageFactory::Create(const FCell2& cell, const VillageRecord& village) {
    const VillageLayout& layout = _layouts[village.LayoutName()];
    const bool isMine = village.Simple.Owner == _user.Mid;
    // The groups come first because the clouds below are given their entities.
    const NativeArray<Entity> siteGroups = _entities.CreateSiteGroups(cell, layout);
    CreateGround(cell, village, Vehicles::Driving);
    CreateSites(cell, village, layout, isMine);
    _land.Clouds.Create(cell, layout, siteGroups.Span(), village.SiteGroupUnlockRecord.Get());
    CreateSegments(cell, village, isMine ? SegmentData::Shown : SegmentData::Hidden);
}

// Such a village is treated as somebody else's, whoever plays. The caller decides on vehicles and
// segment data, which the overload for players' villages settles by itself.
void VillageFactory::Create(const FCell2& cell, const NPCVillageData& data, Vehicles vehicles,
                            SegmentData segmentData) {
    const VillageRecord& village = data.VillageRecord;
    CreateGround(cell, village, vehicles);
    CreateSites(cell, village, _layouts[village.LayoutName()], false);
    CreateSegments(cell, village, segmentData);
}

void VillageFactory::CreateGround(const FCell2& cell, const VillageRecord& village, Vehicles vehicles) {
    // Road entities and vehicles get the same trimmed map, so no vehicle is sent along a road that
    // was cut off.
    const RoadTileMap roads = CutTo(roadArea, village.RoadTileMap);
    _entities.Create(cell, village.Guid(), village.Simple.Owner);
    _land.Roads.Create(cell, roads.RoadTileModels());
    _land.Tiles.Create(cell, CutTo(tileArea, village.SiteTileMap).SiteTileModels());
    if (_streets && vehicles == Vehicles::Driving) _streets->Create(cell, roads);
}

void VillageFactory::CreateSites(const FCell2& cell, const VillageRecord& village, const VillageLayout& layout,
                                 bool isMine) {
    const SiteCleanRecordSet& sites = village.SiteCleanRecordSet;
    // Sites that are already owned are no longer restricted. The chunks below are passed on whole,
    // without that exception.
    const SiteSet restricted = _restrictAreas.ExceptWith(sites.GetOwnedSites());
    const ChunkSet& restrictedChunks = _restrictAreas.RestrictAreaChunks();
    if (isMine) {
        _land.MySites.Create(cell, village.LayoutName(), layout, _user, sites, village.SiteGroupUnlockRecord,
                             restricted, restrictedChunks);
    } else {
        _land.Sites.Create(cell, layout, sites, village.SiteGroupUnlockRecord, restricted, restrictedChunks);
    }
}

void VillageFactory::CreateSegments(const FCell2& cell, const VillageRecord& village, SegmentData segmentData) {
    for (const auto& segment : village.SegmentRecordSet) {
        _segments.Create(cell, *segment, village.PipoMannequinRecordSet.TryGetValue(segment->Guid),
                         segmentData == SegmentData::Shown);
    }
    // Some blocks are rails, on which trains find their way from building to building.
    _events.OnFireCreateTrainNode();
}

}
