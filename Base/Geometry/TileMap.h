/*
 * Holds the tiles of a village in a list of its own. The base class copies the tiles and hands out
 * read-only views, and the two final classes fix the tile type and add an empty map. A reader of
 * the interface sees just the count and the raw span.
 */
#pragma once

#include <span>
#include <vector>

#include "Base/Geometry/TileModel.h"

namespace Nimb::Base {

// What the tile codec reads maps through.
template <class Tile>
class IRawMap {
public:
    virtual ~IRawMap() = default;
    virtual int Count() const = 0;
    virtual std::span<const Tile> Raw() const = 0;
};

// The tiles of a village. To change some, make another map.
template <class Tile>
class TileMap : public IRawMap<Tile> {
public:
    TileMap() = default;
    explicit TileMap(std::span<const Tile> tiles) : _tiles(tiles.begin(), tiles.end()) {}

    int Count() const final { return static_cast<int>(_tiles.size()); }
    // The view points into this map and must not outlive it.
    std::span<const Tile> Raw() const final { return _tiles; }
    auto begin() const { return _tiles.begin(); }
    auto end() const { return _tiles.end(); }

private:
    std::vector<Tile> _tiles;
};

class RoadTileMap final : public TileMap<RoadTileModel> {
public:
    using TileMap::TileMap;
    static const RoadTileMap Empty;
    std::span<const RoadTileModel> RoadTileModels() const { return Raw(); }
};

class SiteTileMap final : public TileMap<SiteTileModel> {
public:
    using TileMap::TileMap;
    static const SiteTileMap Empty;
    std::span<const SiteTileModel> SiteTileModels() const { return Raw(); }
};

// Defined here because a class is still incomplete inside its own body.
inline const RoadTileMap RoadTileMap::Empty;
inline const SiteTileMap SiteTileMap::Empty;

}
