#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "Base/Geometry/Ground.h"
#include "Engine/Core/Rotation.h"

namespace Nimb::Base {

// The sides on which a road leaves its tile, one bit each. Turned back to one of six shapes, it tells which mesh to
// draw.
struct ConnectionDigitArray : IntLike<ConnectionDigitArray> {
    using IntLike::IntLike;

    ConnectionDigitArray RotateCW() const { return Rotate(1); }
    ConnectionDigitArray Rotate(RotationCW4 rotation) const { return Rotate(static_cast<int>(rotation)); }

    // The turn that leads from the shape to these sides.
    static RotationCW4 DecodeRotation(int connectionFlags);
    RotationCW4 GetRotationCW4() const { return DecodeRotation(GetValue()); }
    Quaternion GetRotation() const;
    std::uint8_t GetUnrotated() const;
    std::uint8_t GetUnrotated(RotationCW4& rotation) const;

    constexpr bool CheckDirection(int direction) const { return (direction & GetValue()) != 0; }
    constexpr bool IsStraight() const { return GetValue() == 5 || GetValue() == 10; }
    constexpr bool IsDisconnected() const { return GetValue() == 0; }
    std::string ToBinaryString() const;

private:
    ConnectionDigitArray Rotate(int quarterTurns) const;
};

// One painted chunk of a village, in the four bytes that the server stores.
struct TileModel {
    static constexpr int BytesSize = 4;

    // Chunks of the cell.
    std::uint8_t PositionX = 0;
    std::uint8_t PositionZ = 0;
    std::uint8_t Shape = 0;
    std::uint8_t TileSet = 0;

    constexpr TileModel() = default;
    constexpr TileModel(const CChunk2& position, int shape, std::uint8_t tileSet)
        : PositionX(static_cast<std::uint8_t>(position.X.GetValue())),
          PositionZ(static_cast<std::uint8_t>(position.Z.GetValue())),
          Shape(static_cast<std::uint8_t>(shape)),
          TileSet(tileSet) {}

    constexpr CChunk2 PositionAsChunk() const { return {PositionX, PositionZ}; }
    constexpr Vector2Int PositionAsMeter() const { return PositionAsChunk().ToUnit2(); }
    constexpr bool operator==(const TileModel&) const = default;
    static void Describe(Record<TileModel>& record);
};

struct RoadTileModel : TileModel {
    constexpr RoadTileModel() = default;
    // The connection is below 16, the variant below 8.
    constexpr RoadTileModel(const CChunk2& position, ConnectionDigitArray connection, std::uint8_t tileSet,
                            std::uint8_t variant, bool withBridge)
        : TileModel(position, connection.GetValue() | variant << 4 | (withBridge ? 0x80 : 0), tileSet) {}

    constexpr ConnectionDigitArray Connection() const { return ConnectionDigitArray(Shape & 15); }
    constexpr int Variation() const { return Shape >> 4 & 7; }
    constexpr bool WithBridge() const { return (Shape & 0x80) != 0; }
    static void Describe(Record<RoadTileModel>& record);
};

struct SiteTileModel : TileModel {
    constexpr SiteTileModel() = default;
    // The connection and the variant are below 16.
    constexpr SiteTileModel(const CChunk2& position, int connection, std::uint8_t tileSet, std::uint8_t variant)
        : TileModel(position, connection | variant << 4, tileSet) {}

    // One bit for each tile around the vertex.
    constexpr int Connection() const { return Shape & 15; }
    constexpr int Variation() const { return Shape >> 4; }
    static void Describe(Record<SiteTileModel>& record);
};

static_assert(sizeof(RoadTileModel) == TileModel::BytesSize && sizeof(SiteTileModel) == TileModel::BytesSize);

// Texts of the digits 0 to 9 that are made only once.
namespace SingleDigit {

// Throws an IndexOutOfRangeException.
const std::string& ToSingleDigit(int digit);

}

}
