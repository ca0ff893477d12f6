/*
 * Draws a grid around the chunks that pass a given test, and keeps it up to date as tiles change.
 * ResetGrid starts from nothing and sends all editable chunks through AfterSetSiteTiles, which
 * later takes just the changed ones. _isMarked also tells whether there is a grid at all.
 */
#include "Features/VillageEdit/Tiles/SiteTileGridDrawer.h"

#include "Features/VillageEdit/Tiles/EditableTileChunks.h"
#include "Features/VillageEdit/Tiles/RoadEditUtils.h"

namespace Nimb::Game {

void SiteTileGridDrawer::ResetGrid(GridTileType type, IsMarked isMarked) {
    // Empties _marked, so that each chunk which passes the new test counts as changed below.
    DestroyAllGrid();
    _isMarked = std::move(isMarked);
    _currentType = type;
    const auto& editable = _chunks.AllEditable();
    AfterSetSiteTiles(std::vector(editable.begin(), editable.end()));
}

void SiteTileGridDrawer::DestroyAllGrid() {
    if (!_isMarked) return;
    _isMarked = nullptr;
    _marked.clear();
    if (_gridTileFactory) _gridTileFactory->DestroyAll(_cell);
}

void SiteTileGridDrawer::AfterSetSiteTiles(std::span<const CChunk2> chunks) {
    if (!_isMarked) return;
    TileVertices vertices;
    for (const CChunk2& chunk : chunks) {
        // Both insert and erase tell whether the mark has really changed, so chunks that stay as
        // they were cost no redrawing.
        const bool hasChanged = _isMarked(chunk) ? _marked.insert(chunk).second : _marked.erase(chunk) > 0;
        if (!hasChanged) continue;
        for (const UChunk2& corner : RoadEditUtils::Corners) vertices.try_emplace(chunk + corner);
    }
    for (auto& [vertex, flags] : vertices) {
        // Needs all marks in place first, since neighbouring chunks share corners. A corner that
        // has lost its last mark is passed on with no flags.
        flags = RoadEditUtils::CalcConnection(vertex, [&](const CChunk2& chunk) { return _marked.contains(chunk); });
    }
    if (!vertices.empty()) _gridTileFactory->CreateOrReplace(_cell, vertices, _currentType);
}

}
