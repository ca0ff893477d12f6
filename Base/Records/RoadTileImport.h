#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "Base/Geometry/TileModel.h"

namespace Nimb::Base {

// Roads drawn in a tile map editor, for tools. Each column of the tile set is a way to connect roads.
class RoadTileModelSO {
public:
    // The map is the editor's JSON export. Sizes are in pixels.
    RoadTileModelSO(std::string textAsset, int tilesetWidth, int tileSize = 128)
        : _textAsset(std::move(textAsset)), _tilesetWidth(tilesetWidth), _tileSize(tileSize) {}

    // Reads the map on the first call. Throws a JsonException or a FormatException for a broken one.
    const std::vector<RoadTileModel>& Unmarshal();
    void ClearCache() { _cache.clear(), _isCached = false; }

    // The row from below in the low four bits, the shape of the column in the high ones.
    static std::uint8_t EncodeTextureCoordinate(std::uint32_t tileIndex, Vector2Int gridSize);

private:
    std::string _textAsset;
    int _tilesetWidth;
    int _tileSize;
    std::vector<RoadTileModel> _cache;
    bool _isCached = false;
};

// A piece of rail and its two ends.
struct TrainRailModel {
    Vector3Int Position;
    Vector3Int NodePointA;
    Vector3Int NodePointB;

    // To the nearest whole number, and from between two to the even one.
    static Vector3Int Float3ToVector3Int(Vector3 v);
    bool operator==(const TrainRailModel&) const = default;
};

}
