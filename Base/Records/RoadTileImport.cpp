/*
 * Reads the first layer of a JSON tile map into road tiles with a position and shape bits, and
 * packs tile indices into texture coordinates. Unmarshal does its work once and keeps the result.
 * ReadTile relies on the checks made there.
 */
#include "Base/Records/RoadTileImport.h"

#include "Base/Numbers/Vectors.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace {

struct TileLayer {
    int Width = 0;
    int Height = 0;
    std::vector<std::uint32_t> Data;

    static void Describe(Record<TileLayer>& record) {
        using Self = TileLayer;
        record.Field("width", &Self::Width);
        record.Field("height", &Self::Height);
        record.Field("data", &Self::Data);
    }
};

struct TiledMap {
    std::vector<TileLayer> Layers;
    static void Describe(Record<TiledMap>& record) { record.Field("layers", &TiledMap::Layers); }
};

// Needs a cell other than 0: tiles are numbered from 1, and 0 marks an empty cell.
RoadTileModel ReadTile(const TileLayer& layer, std::uint32_t index, std::uint32_t tilesPerRow) {
    // The top three bits tell how the tile is flipped.
    const std::uint32_t tile = ((layer.Data[index] - 1) & 0x1FFFFFFF) % tilesPerRow;
    const auto width = static_cast<std::uint32_t>(layer.Width);
    RoadTileModel model;
    model.PositionX = static_cast<std::uint8_t>(index % width);
    // Rows count down from Height: with width 10 and height 8, index 23 gives X 3 and Z 6.
    model.PositionZ = static_cast<std::uint8_t>(static_cast<std::uint32_t>(layer.Height) - index / width);
    // Rotates the low four bits left by one and keeps the upper four: 9 (1001) becomes 3 (0011).
    model.Shape = static_cast<std::uint8_t>((tile & 0xF0) | (tile & 7) << 1 | (tile >> 3 & 1));
    return model;
}

// The shapes are none, one side, two neighbouring or opposite ones, three and four.
constexpr std::array<std::uint8_t, 16> _tileIndexToTextureMapping{0, 1, 1, 3, 1, 5, 3, 7, 1, 3, 5, 7, 3, 7, 7, 15};

}

const std::vector<RoadTileModel>& RoadTileModelSO::Unmarshal() {
    if (_isCached) return _cache;
    const auto map = Json::Read<TiledMap>(_textAsset);
    // A tile size of 0 ends in the exception below instead of a division by zero.
    const int tilesPerRow = _tileSize > 0 ? _tilesetWidth / _tileSize : 0;
    if (map.Layers.empty() || map.Layers[0].Width <= 0) throw FormatException("The tile map has no tiles.");
    if (tilesPerRow <= 0) throw FormatException("The tile set is narrower than a tile.");
    const TileLayer& layer = map.Layers[0];
    for (std::uint32_t i = 0; i < layer.Data.size(); ++i) {
        if (layer.Data[i] != 0) _cache.push_back(ReadTile(layer, i, static_cast<std::uint32_t>(tilesPerRow)));
    }
    // Set last, so a map that fails the checks is read again on the next call.
    _isCached = true;
    return _cache;
}

std::uint8_t RoadTileModelSO::EncodeTextureCoordinate(std::uint32_t tileIndex, Vector2Int gridSize) {
    if (gridSize.x <= 0) throw ArgumentOutOfRangeException("The grid has no columns.");
    const std::uint32_t column = tileIndex % static_cast<std::uint32_t>(gridSize.x);
    const std::uint32_t row = tileIndex / static_cast<std::uint32_t>(gridSize.x);
    const std::uint32_t shape = _tileIndexToTextureMapping[column & 15];
    // The flipped row plus the height counts rows from the other end, and the shape fills the
    // upper four bits. Row 1 of 16 gives 254 + 16 = 270, which is 14 in a byte; with shape 3 the
    // result is 62.
    return static_cast<std::uint8_t>(((row ^ 0xFF) + static_cast<std::uint32_t>(gridSize.y)) | shape << 4);
}

Vector3Int TrainRailModel::Float3ToVector3Int(Vector3 v) { return Round(v); }

}
