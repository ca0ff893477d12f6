/*
 * Paints and erases ground through the shared painter, as steps that can be undone. Which chunks a
 * stroke may touch depends on the ground that is chosen, and the finished tiles go into the shared
 * results on Save.
 */
#include "Features/VillageEdit/Tiles/SiteTileEditor.h"

#include "Data/Tables/Village/TileTables.h"
#include "Features/VillageEdit/Tiles/TilePainter.h"
#include "Game/Travel/Focus/RoamingWorldTransparencyService.h"
#include "World/Catalogs/SiteTileCatalogs.h"

namespace Nimb::Game {

SiteTileEditor::SiteTileEditor(TileEditTools& tools, const SiteTileEditMap& siteTiles,
                               const Data::SiteTileTable& siteTileTable, const SiteTileCatalogRepo& siteTileCatalogRepo)
    : TileEditor(tools, RoamingWorldTransparencyOption::All),
      _siteTiles(siteTiles),
      _siteTileTable(siteTileTable),
      _siteTileCatalogRepo(siteTileCatalogRepo) {}

void SiteTileEditor::Save() { _tools.Results.SiteTileMap = _siteTiles.ExtractSiteTiles(); }

// What lies beyond the player's land is not his to erase.
bool SiteTileEditor::ContainsTile(const CChunk2& chunk) const {
    return _tools.Chunks.IsEditable(chunk) && _siteTiles.ContainsTile(chunk);
}

bool SiteTileEditor::IsPaintable(const CChunk2& chunk) const {
    // Depends on the chosen tile set, so the answer for a chunk can change with the choice. Ground
    // that needs bridges asks for a vacant chunk, other ground just for an editable one.
    return _siteTiles.RequireBridge(CurrentTileSet()) ? _tools.Chunks.IsVacant(chunk) : _tools.Chunks.IsEditable(chunk);
}

bool SiteTileEditor::Paint(std::uint8_t tileSet, std::span<const CChunk2> chunks) {
    return _tools.Painter.PaintGround(tileSet, chunks, AddToHistory::Yes);
}

Guid SiteTileEditor::SoundOf(std::uint8_t tileSet) const {
    // Removal has a sound of its own, which needs no catalog key.
    return tileSet == 0 ? _siteTileCatalogRepo.GetDeleteAudioEvent()
                        : _siteTileCatalogRepo.GetAddAudioEvent(_siteTileTable[tileSet].CatalogKey);
}

}
