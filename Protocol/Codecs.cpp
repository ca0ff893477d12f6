/*
 * Turns structures and tile maps into compressed strings and back. Structures pass through
 * StructureModelConverter, while tiles are taken as raw memory; both then share the same
 * compression and the same error path.
 */
#include "Protocol/Codecs.h"

#include <cstring>

#include "Base/Records/StructureModelConverter.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/Errors.h"
#include "Protocol/Compression.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

namespace {

using Bytes = std::vector<std::uint8_t>;

// Empty input means that there is nothing to decode and is not an error. Anything else that fails
// is logged as Base64, because the raw bytes may not be printable, and then throws.
Bytes Decompress(std::string_view compressed, const DebugLogger& logger) {
    if (compressed.empty()) return {};
    if (auto bytes = TryDecompress(compressed)) return *std::move(bytes);
    logger.Error("lz4 압축해제 중 오류가 발생했습니다.\n원본 바이트어레이 : " +
                 Base64::Encode({reinterpret_cast<const std::uint8_t*>(compressed.data()), compressed.size()}));
    throw FormatException("The bytes were not compressed by LZ4, or not all are there.");
}

template <class Tile>
std::string EncodeTiles(const TileMap<Tile>& map) {
    // The memory layout of Tile is the format itself, so changing its fields or their order makes
    // older data unreadable.
    return Compress({reinterpret_cast<const std::uint8_t*>(map.Raw().data()), map.Raw().size_bytes()});
}

template <class Tile>
std::vector<Tile> DecodeTiles(std::string_view compressed) {
    const Bytes bytes = Decompress(compressed, DebugLogger("RoadTileMapCodec"));
    // Rounds down to whole tiles.
    std::vector<Tile> tiles(bytes.size() / sizeof(Tile));
    // An empty vector may have a null data pointer, which memcpy must not get even for zero bytes.
    if (!tiles.empty()) std::memcpy(tiles.data(), bytes.data(), tiles.size() * sizeof(Tile));
    return tiles;
}

}

std::string StructureCodec::EncodeToLZ4(const StructureModel& structure) {
    return Compress(StructureModelConverter::ToBytes(structure.Blocks()));
}

StructureModel StructureCodec::DecodeFromLZ4(std::string_view bytes) {
    return StructureModel(StructureModelConverter::FromBytes(Decompress(bytes, DebugLogger("StructureCodec"))));
}

std::string RoadTileMapCodec::EncodeToLZ4(const RoadTileMap& map) { return EncodeTiles(map); }
std::string RoadTileMapCodec::EncodeToLZ4(const SiteTileMap& map) { return EncodeTiles(map); }

RoadTileMap RoadTileMapCodec::DecodeRoadTileFromLZ4(std::string_view bytes) {
    return RoadTileMap(DecodeTiles<RoadTileModel>(bytes));
}
SiteTileMap RoadTileMapCodec::DecodeSiteTileFromLZ4(std::string_view bytes) {
    return SiteTileMap(DecodeTiles<SiteTileModel>(bytes));
}

}
