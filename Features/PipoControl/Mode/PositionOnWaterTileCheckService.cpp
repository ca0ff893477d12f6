/*
 * Sorts the tiles of a village's record into two sets of chunks, one for water and one for hard
 * ground, and answers later questions from those sets alone. The constructor does the sorting
 * once: first the site tiles, then the roads, which overrule what the tiles said about water. A
 * world position becomes a chunk counted from the corner of the village's cell, the same form in
 * which the tiles give theirs.
 */
#include "Features/PipoControl/Mode/PositionOnWaterTileCheckService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Tables/Village/TileTables.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Catalogs/SiteTileCatalogs.h"

namespace Nimb::Game {

PositionOnWaterTileCheckService::PositionOnWaterTileCheckService(const PipoControlModeInputModel& inputs,
                                                                 const ICoordTranslator& coordTranslator,
                                                                 const SiteTileCatalogRepo& tileCatalogs,
                                                                 const SiteTileTable& tiles)
    : _cellMin(coordTranslator.ToFloating(inputs.VillageRecord->CellCoord()).Min()) {
    for (const SiteTileModel& tile : inputs.VillageRecord->SiteTileMap) {
        // Tiles stand at corners, where up to four chunks meet.
        const bool hasOwnChunk = (tile.Connection() & static_cast<int>(TileVertexFlag::RightTop)) != 0;
        // A tile without the RightTop flag does not speak for the chunk that shares its
        // coordinates. Set 0 is passed over before it can reach the table.
        if (!hasOwnChunk || tile.TileSet == 0) continue;
        const SiteTileCatalogKey& ground = tiles[tile.TileSet].CatalogKey;
        if (tileCatalogs.CheckRequireBridge(ground)) _waterSiteTiles.insert(tile.PositionAsChunk());
        if (tileCatalogs.GetFootstepType(ground) == SiteTileFootstepType::Hard) {
            _hardSiteTiles.insert(tile.PositionAsChunk());
        }
    }
    // They cross water on bridges.
    for (const RoadTileModel& road : inputs.VillageRecord->RoadTileMap) {
        // Must come after the tiles, or a later tile could put the water back. Erasing a chunk
        // that was never water does nothing.
        _waterSiteTiles.erase(road.PositionAsChunk());
        _hardSiteTiles.insert(road.PositionAsChunk());
    }
}

CChunk2 PositionOnWaterTileCheckService::ToChunk(Vector3 position) const {
    // Without taking off _cellMin, the keys would be those of the world and match nothing in a
    // village away from the origin.
    return CChunk2((FMeter2::Floor(position).FloorToChunk() - _cellMin).Untype());
}

}
