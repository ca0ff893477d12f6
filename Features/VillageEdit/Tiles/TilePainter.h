#pragma once

#include "Base/Geometry/Cell.h"
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

class SiteTileGridDrawer;

// Paints in the maps of the edit, and lets the player see it. Tile set 0 takes tiles away.
class TilePainter : public Object {
public:
    TilePainter(const FCell2& cell, RoadTileEditMap& roads, SiteTileEditMap& siteTiles, RoadEntityFactory& roadFactory,
                SiteTileFactory& siteTileFactory, SiteTileGridDrawer& grid)
        : _cell(cell),
          _roads(roads),
          _siteTiles(siteTiles),
          _roadFactory(roadFactory),
          _siteTileFactory(siteTileFactory),
          _grid(grid) {}

    // Both return whether that has changed anything.
    bool PaintRoads(std::uint8_t tileSet, std::span<const CChunk2> chunks, AddToHistory addToHistory);
    // Roads get the bridges that they need there.
    bool PaintGround(std::uint8_t tileSet, std::span<const CChunk2> chunks, AddToHistory addToHistory);

private:
    const FCell2& _cell;
    RoadTileEditMap& _roads;
    SiteTileEditMap& _siteTiles;
    RoadEntityFactory& _roadFactory;
    SiteTileFactory& _siteTileFactory;
    SiteTileGridDrawer& _grid;
};

// Undoes painting and does it again.
class TileEditHistory : public Object {
public:
    TileEditHistory(EditHistory& editHistory, TilePainter& painter);
};

}
