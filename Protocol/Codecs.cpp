#include "Protocol/Codecs.h"

#include <lz4.h>

#include <cstring>

#include "Base/Records/StructureModelConverter.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Base64.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Protocol {

using namespace Engine;
using namespace Base;

namespace {

using Bytes = std::vector<std::uint8_t>;

// Stands behind the compressed bytes and tells how many they were.
using Length = std::uint32_t;

std::string Compress(std::span<const std::uint8_t> bytes) {
    if (bytes.empty()) return {};
    const auto length = static_cast<Length>(bytes.size());
    const int bound = LZ4_compressBound(static_cast<int>(length));
    std::string compressed(static_cast<std::size_t>(bound), '\0');
    const int size = LZ4_compress_default(reinterpret_cast<const char*>(bytes.data()), compressed.data(),
                                          static_cast<int>(length), bound);
    compressed.resize(static_cast<std::size_t>(size));
    return compressed.append(reinterpret_cast<const char*>(&length), sizeof(Length));
}

std::optional<Bytes> TryDecompress(std::string_view compressed) {
    if (compressed.size() <= sizeof(Length)) return {};
    const std::size_t size = compressed.size() - sizeof(Length);
    Length length = 0;
    std::memcpy(&length, &compressed[size], sizeof(Length));
    // No byte stands for more than 255, so a broken length cannot ask for more memory than that.
    if (length > 255 * size) return {};
    Bytes bytes(length);
    const int read = LZ4_decompress_safe(compressed.data(), reinterpret_cast<char*>(bytes.data()),
                                         static_cast<int>(size), static_cast<int>(length));
    return read == static_cast<int>(length) ? std::optional(std::move(bytes)) : std::nullopt;
}

Bytes Decompress(std::string_view compressed, const DebugLogger& logger) {
    if (compressed.empty()) return {};
    if (auto bytes = TryDecompress(compressed)) return *std::move(bytes);
    logger.Error("lz4 압축해제 중 오류가 발생했습니다.\n원본 바이트어레이 : " +
                 Base64::Encode({reinterpret_cast<const std::uint8_t*>(compressed.data()), compressed.size()}));
    throw FormatException("The bytes were not compressed by LZ4, or not all are there.");
}

template <class Tile>
std::string EncodeTiles(const TileMap<Tile>& map) {
    return Compress({reinterpret_cast<const std::uint8_t*>(map.Raw().data()), map.Raw().size_bytes()});
}

template <class Tile>
std::vector<Tile> DecodeTiles(std::string_view compressed) {
    const Bytes bytes = Decompress(compressed, DebugLogger("RoadTileMapCodec"));
    std::vector<Tile> tiles(bytes.size() / sizeof(Tile));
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
