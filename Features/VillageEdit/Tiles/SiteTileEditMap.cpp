/*
 * Keeps the painted ground in two forms: _tileSets says what each chunk is painted with, and _map
 * holds the tiles drawn at the corners, one for each tile set that meets there. SetSiteTiles
 * changes the first, collects the touched corners in _modifyBuffer and then rebuilds their tiles.
 * Only the corner tiles are saved, and the constructor regains the chunks from them.
 */
#include "Features/VillageEdit/Tiles/SiteTileEditMap.h"

#include "Data/Tables/Village/TileTables.h"
#include "Engine/Core/Random.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Tiles/RoadEditUtils.h"
#include "World/Catalogs/SiteTileCatalogs.h"

namespace Nimb::Game {

namespace {

// What a tile has room for.
constexpr int mostVariants = 16;

}

SiteTileEditMap::SiteTileEditMap(const SiteTileMap& siteTileMap, const Data::SiteTileTable& siteTileTable,
                                 const SiteTileCatalogRepo& siteTileCatalogRepo, EditHistory& editHistory)
    : _siteTileTable(siteTileTable), _siteTileCatalogRepo(siteTileCatalogRepo), _editHistory(editHistory) {
    for (const SiteTileModel& tile : siteTileMap) {
        const CChunk2 position = tile.PositionAsChunk();
        const auto corners = static_cast<TileVertexFlag>(tile.Connection());
        _map.Add({position, tile.TileSet}, tile);
        // A corner has the same coordinates as the chunk to its right top, so this one flag finds
        // each painted chunk once. Chunk {5, 5} comes back from the tile at {5, 5}, and not from
        // those at {6, 5}, {5, 6} and {6, 6}.
        if (Overlaps(corners, TileVertexFlag::RightTop)) _tileSets.Add(position, tile.TileSet);
    }
}

std::span<const SiteTileModel> SiteTileEditMap::SetSiteTiles(std::uint8_t tileSet, std::span<const CChunk2> positions,
                                                             AddToHistory addToHistory) {
    _modifyBuffer.clear();
    _resultBuffer.clear();
    SiteTileEditGroupCommand command;
    for (const CChunk2& position : positions) {
        const std::uint8_t previous = TileSetAt(position);
        // Also catches a position that is listed twice, as it has the new tile set by then. If
        // nothing changes, the command stays empty and no step is added.
        if (previous == tileSet) continue;
        command.Add(position, previous, tileSet);
        Paint(position, tileSet);
        // The old tile set loses this chunk at its corners, so its tiles need a new shape as well.
        // Water over sand marks 4 + 4 = 8 tiles.
        for (const std::uint8_t changed : {previous, tileSet}) MarkCorners(position, changed);
    }
    if (addToHistory == AddToHistory::Yes && !command.Commands.empty()) _editHistory.Add(std::move(command));
    // Waits until all positions are painted, because the shape at a corner depends on the chunks
    // around it. As the buffer is a set, a corner shared by two painted chunks is rebuilt once.
    for (const SiteTileKey& key : _modifyBuffer) Recreate(key);
    return _resultBuffer;
}

std::uint8_t SiteTileEditMap::TileSetAt(const CChunk2& position) const {
    const std::uint8_t* tileSet = _tileSets.Find(position);
    return tileSet ? *tileSet : 0;
}

void SiteTileEditMap::Paint(const CChunk2& position, std::uint8_t tileSet) {
    if (tileSet == 0) {
        // Bare ground is kept as a missing entry, which is what ContainsTile goes by.
        _tileSets.Remove(position);
    } else {
        _tileSets.Set(position, tileSet);
    }
}

void SiteTileEditMap::MarkCorners(const CChunk2& position, std::uint8_t tileSet) {
    if (tileSet == 0) return;
    for (const UChunk2& corner : RoadEditUtils::Corners) _modifyBuffer.insert({position + corner, tileSet});
}

void SiteTileEditMap::Recreate(const SiteTileKey& key) {
    const SiteTileModel tile = CreateSiteTileModel(key);
    // A tile without connections is reported, too, so that the caller learns what to take away,
    // although the map drops it.
    _resultBuffer.push_back(tile);
    if (tile.Connection() == 0) {
        _map.Remove(key);
    } else {
        _map.Set(key, tile);
    }
}

SiteTileModel SiteTileEditMap::CreateSiteTileModel(const SiteTileKey& key) const {
    // Chunks of another tile set count as empty here, so sand and water that meet at a corner have
    // a tile each.
    const TileVertexFlag corners = RoadEditUtils::CalcConnection(
        key.Position, [&](const CChunk2& chunk) { return TileSetAt(chunk) == key.TileSet; });
    // Drawn anew at each rebuild, so a corner can change its look when a chunk beside it is
    // painted.
    const int variant = Random::Range(0, std::min(GetVariantCount(key.TileSet), mostVariants));
    return {key.Position, static_cast<int>(corners), key.TileSet, static_cast<std::uint8_t>(variant)};
}

bool SiteTileEditMap::NeedBridge(const CChunk2& position) const { return RequireBridge(TileSetAt(position)); }

// Maps can hold tiles that this version of the game does not know.
bool SiteTileEditMap::RequireBridge(std::uint8_t tileSet) const {
    const SiteTileCatalogKey& key = _siteTileTable[tileSet].CatalogKey;
    // For a tile set without a catalog the second question is not asked, and the answer is no
    // bridge.
    return _siteTileCatalogRepo.TryGet(key, 0) && _siteTileCatalogRepo.CheckRequireBridge(key);
}

int SiteTileEditMap::GetVariantCount(std::uint8_t tileSet) const {
    const SiteTileCatalogKey& key = _siteTileTable[tileSet].CatalogKey;
    return _siteTileCatalogRepo.TryGet(key, 0) ? _siteTileCatalogRepo.GetVariantCount(key) : 0;
}

SiteTileMap SiteTileEditMap::ExtractSiteTiles() const {
    std::vector<SiteTileModel> tiles;
    for (const auto& [key, tile] : _map) tiles.push_back(tile);
    return SiteTileMap(tiles);
}

}
