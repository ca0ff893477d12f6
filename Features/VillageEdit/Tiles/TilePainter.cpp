/*
 * Writes tiles into the edit maps and rebuilds what the player sees of them, and replays those
 * same steps for undo and redo. Both paint methods change the map first, stop if nothing changed,
 * then hand the changes to a factory and tell the grid. TileEditHistory registers handlers that
 * reduce a group of commands to one tile set per chunk and paint that without recording it.
 */
#include "Features/VillageEdit/Tiles/TilePainter.h"

#include <map>

#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Tiles/SiteTileGridDrawer.h"
#include "World/Land/RoadEntityFactory.h"
#include "World/Land/SiteTileFactory.h"

namespace Nimb::Game {

bool TilePainter::PaintRoads(std::uint8_t tileSet, std::span<const CChunk2> chunks, AddToHistory addToHistory) {
    const auto changed = _roads.SetRoadTiles(tileSet, chunks, addToHistory);
    if (changed.empty()) return false;
    _roadFactory.CreateOrReplace(_cell, changed);
    // The grid is told of all the chunks asked for, not only of those that changed.
    _grid.AfterSetSiteTiles(chunks);
    return true;
}

bool TilePainter::PaintGround(std::uint8_t tileSet, std::span<const CChunk2> chunks, AddToHistory addToHistory) {
    const auto changed = _siteTiles.SetSiteTiles(tileSet, chunks, addToHistory);
    if (changed.empty()) return false;
    _siteTileFactory.CreateOrReplace(_cell, changed);
    // Bridges depend on the new ground, so roads are looked at only once the ground has changed,
    // and rebuilt only where SetBridge reports a change.
    const auto bridges = _roads.SetBridge(_siteTiles.RequireBridge(tileSet), chunks);
    if (!bridges.empty()) _roadFactory.CreateOrReplace(_cell, bridges);
    _grid.AfterSetSiteTiles(chunks);
    return true;
}

namespace {

using Paint = bool (TilePainter::*)(std::uint8_t, std::span<const CChunk2>, AddToHistory);
using Targets = Dictionary<CChunk2, std::uint8_t>;

// Paint takes one tile set for many chunks, so the targets are grouped first. The map is sorted,
// so removals, which are tile set 0, run before the rest.
void Replay(TilePainter& painter, Paint paint, const Targets& targets) {
    std::map<std::uint8_t, std::vector<CChunk2>> chunksByTileSet;
    for (const auto& [chunk, tileSet] : targets) chunksByTileSet[tileSet].push_back(chunk);
    // Replaying must not record new commands, or each undo would itself become an edit to undo.
    for (const auto& [tileSet, chunks] : chunksByTileSet) (painter.*paint)(tileSet, chunks, AddToHistory::No);
}

// A chunk that was painted several times goes back to what was there first.
template <class Group>
void Register(EditHistory& history, TilePainter& painter, Paint paint) {
    // The handlers keep a reference to the painter, which must therefore live as long as the
    // history may call them.
    history.RegisterUndo<Group>([&painter, paint](const Group& group) {
        Targets targets;
        for (const TileEditCommand& command : group.Commands) targets.TryAdd(command.Position, command.PrevTileSet);
        Replay(painter, paint, targets);
    });
    history.RegisterRedo<Group>([&painter, paint](const Group& group) {
        Targets targets;
        // Set overwrites where TryAdd keeps the first entry. For a chunk painted from 0 to 2 and
        // then to 5, undo restores 0 and redo restores 5.
        for (const TileEditCommand& command : group.Commands) targets.Set(command.Position, command.NextTileSet);
        Replay(painter, paint, targets);
    });
}

}

TileEditHistory::TileEditHistory(EditHistory& editHistory, TilePainter& painter) {
    Register<RoadTileEditGroupCommand>(editHistory, painter, &TilePainter::PaintRoads);
    Register<SiteTileEditGroupCommand>(editHistory, painter, &TilePainter::PaintGround);
}

}
