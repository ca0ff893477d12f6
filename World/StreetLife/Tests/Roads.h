/*
 * Turns rows of text into a RoadTileMap for tests, where each tile's connection digits follow from
 * its four neighbours.
 */
#pragma once

#include <string_view>
#include <unordered_map>

#include "Base/Geometry/TileMap.h"

namespace Nimb::Game::Tests {

// Draws roads by letters, the farthest row first. Neighbours lead to each other.
inline RoadTileMap DrawRoads(const std::vector<std::string_view>& rows) {
    const auto isRoad = [&rows](int x, int z) {
        // The last row is z = 0, so with three rows z = 2 reads rows[0]. Rows may differ in
        // length.
        const int row = static_cast<int>(rows.size()) - 1 - z;
        if (row < 0 || row >= static_cast<int>(rows.size()) || x < 0) return false;
        const std::string_view tiles = rows[static_cast<std::size_t>(row)];
        return x < static_cast<int>(tiles.size()) && tiles[static_cast<std::size_t>(x)] == '#';
    };
    std::vector<RoadTileModel> tiles;
    for (int z = 0; z < static_cast<int>(rows.size()); ++z) {
        for (int x = 0; x < 96; ++x) {
            if (!isRoad(x, z)) continue;
            // A tile with roads only to its left and right gets 1 + 4 = 5.
            const int connection =
                isRoad(x - 1, z) + 2 * isRoad(x, z - 1) + 4 * isRoad(x + 1, z) + 8 * isRoad(x, z + 1);
            tiles.emplace_back(CChunk2(x, z), ConnectionDigitArray(connection), 1, 0, false);
        }
    }
    return RoadTileMap(tiles);
}

}
