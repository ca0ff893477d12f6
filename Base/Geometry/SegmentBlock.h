#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Base/Types/Value.h"

namespace Nimb::Base {

// A block of a building as the server has it. Buildings travel as one record of 14 bytes after the other, little-endian
// and in the order of these members. Nothing about the values is checked.
struct SegmentBlock {
    static constexpr int BytesSize = 14;

    // Packed, see FixedRotation.
    std::int32_t Rotation = 0;
    // Half metres, see BlockPlacement.
    std::int16_t PosY = 0;
    std::int16_t PosZ = 0;
    std::int16_t PosX = 0;
    std::int32_t BlockKey = 0;

    constexpr SegmentBlock() = default;
    constexpr SegmentBlock(std::int32_t blockKey, std::int16_t posX, std::int16_t posZ, std::int16_t posY,
                           std::int32_t rotation)
        : Rotation(rotation), PosY(posY), PosZ(posZ), PosX(posX), BlockKey(blockKey) {}

    // All that read or write bytes throw an IndexOutOfRangeException when a record does not fit.
    // Returns where the next record begins.
    int ToBytes(std::span<std::uint8_t> bytes, int offset) const;
    static std::vector<std::uint8_t> ToBytes(std::span<const SegmentBlock> blocks);
    static SegmentBlock FromBytes(std::span<const std::uint8_t> bytes, int offset);
    static std::vector<SegmentBlock> FromBytes(std::span<const std::uint8_t> bytes);

    // In the order by which equal buildings have equal bytes: by key, X, Z, Y and rotation.
    static std::vector<SegmentBlock> Sort(std::span<const SegmentBlock> blocks);

    constexpr bool operator==(const SegmentBlock&) const = default;
    int GetHashCode() const;
};

// Records whose bytes all come in the opposite order.
struct SegmentBlockBytes : SegmentBlock {
    static SegmentBlockBytes ReadFromBytes(std::span<const std::uint8_t> bytes, int index);
};

// Coordinates by the names of the server.
namespace NimbCommon {

// Half metres.
struct BlockCoord3 {
    std::int16_t X = 0;
    std::int16_t Z = 0;
    std::int16_t Y = 0;

    constexpr bool operator==(const BlockCoord3&) const = default;
    constexpr int GetHashCode() const { return X ^ Z ^ Y; }
    std::string ToString() const;
};

struct ChunkCoord2 {
    int X = 0;
    int Z = 0;

    static const ChunkCoord2 Zero;
    constexpr bool operator==(const ChunkCoord2&) const = default;
    constexpr int GetHashCode() const { return X ^ Z; }
    std::string ToString() const;
};
inline constexpr ChunkCoord2 ChunkCoord2::Zero{};

struct SiteCoord2 {
    int X = 0;
    int Z = 0;

    static const SiteCoord2 Zero;
    constexpr bool operator==(const SiteCoord2&) const = default;
    constexpr int GetHashCode() const { return X ^ Z; }
    std::string ToString() const;
};
inline constexpr SiteCoord2 SiteCoord2::Zero{};

}

}
