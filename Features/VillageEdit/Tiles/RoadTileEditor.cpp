/*
 * Lays and takes away roads through the shared painter, and answers new ones with an effect and an
 * event. Paint leaves the newest road's chunk in _lastCreatedTile, from which OnDragCompleted
 * tells whether the stroke ended on a road of its own. Tile set 0 stands for removal and gets
 * neither effect nor event.
 */
#include "Features/VillageEdit/Tiles/RoadTileEditor.h"

#include "Data/Tables/Village/TileTables.h"
#include "Features/VillageEdit/Tiles/RoadTilePutDownVfxPlayer.h"
#include "Features/VillageEdit/Tiles/TilePainter.h"
#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"
#include "Model/Events/GameEventBus.h"
#include "World/Catalogs/RoadCatalogs.h"

namespace Nimb::Game {

RoadTileEditor::RoadTileEditor(TileEditTools& tools, const RoadTileEditMap& roads,
                               const Data::RoadTileTable& roadTileTable, const RoadCatalogRepo& roadCatalogRepo,
                               RoadTilePutDownVfxPlayer& putDownVfxPlayer, const GameEventBus& events)
    : TileEditor(tools, RoamingWorldTransparencyOption::AllButSegmentSkin),
      _roads(roads),
      _roadTileTable(roadTileTable),
      _roadCatalogRepo(roadCatalogRepo),
      _putDownVfxPlayer(putDownVfxPlayer),
      _events(events) {}

void RoadTileEditor::Save() { _tools.Results.RoadTileMap = _roads.ExtractRoadTiles(); }

bool RoadTileEditor::ContainsTile(const CChunk2& chunk) const { return _roads.ContainsTile(chunk); }

bool RoadTileEditor::Paint(std::uint8_t tileSet, std::span<const CChunk2> chunks) {
    const CChunk2 last = chunks.back();
    // Has to be asked before painting changes the roads. No road at all differs from any tile set,
    // so 1 is new on empty land and over 2, but not over 1.
    const bool isLastNew = _roads.TryGet(last) != tileSet;
    if (!_tools.Painter.PaintRoads(tileSet, chunks, AddToHistory::Yes)) return false;
    if (tileSet == 0) return true;
    if (isLastNew) _lastCreatedTile = last;
    _putDownVfxPlayer.Play(last);
    _events.OnPutRoad();
    return true;
}

void RoadTileEditor::OnDragCompleted(const CChunk2& chunk) {
    // A stroke that ends on a road which was there before gets no closing effect.
    if (IsAdding() && _lastCreatedTile == chunk) _putDownVfxPlayer.PlayLastPutDownVfx(chunk);
    _lastCreatedTile.reset();
}

void RoadTileEditor::OnTap(const CChunk2& chunk) {
    TileEditor::OnTap(chunk);
    // Otherwise a later drag that ends on this chunk could take the tapped road for its own.
    _lastCreatedTile.reset();
}

Guid RoadTileEditor::SoundOf(std::uint8_t tileSet) const {
    return tileSet == 0 ? _roadCatalogRepo.GetDeleteAudioEvent()
                        : _roadCatalogRepo.GetAddAudioEvent(_roadTileTable[tileSet].CatalogKey);
}

}
