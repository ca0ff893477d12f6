#pragma once

#include <vector>

#include "Base/Geometry/Rect.h"

// An island is tiled by flat-topped hexagons in columns, each of which can hold one village. Every odd column lies half
// a cell further forward.
namespace Nimb::Base {

template <class Self>
struct Parity {
    constexpr bool IsEven() const { return Base::IsEven(Value()); }
    // Never for a negative column.
    constexpr bool IsOdd() const { return Base::IsOdd(Value()); }

private:
    constexpr int Value() const { return static_cast<const Self&>(*this).GetValue(); }
};

struct UCellX : AxisOffset<UCellX>, Parity<UCellX> {
    using AxisOffset::AxisOffset;
};
struct UCellZ : AxisOffset<UCellZ> {
    using AxisOffset::AxisOffset;
};
struct GCellX : AxisPosition<GCellX, UCellX>, Parity<GCellX> {
    using AxisPosition::AxisPosition;
};
struct GCellZ : AxisPosition<GCellZ, UCellZ> {
    using AxisPosition::AxisPosition;
};
struct FCellX : LocalAxisPosition<FCellX, UCellX>, Parity<FCellX> {
    using LocalAxisPosition::LocalAxisPosition;
};
struct FCellZ : LocalAxisPosition<FCellZ, UCellZ> {
    using LocalAxisPosition::LocalAxisPosition;
};

struct UCell2 : PlaneCoord<UCell2, UCellX, UCellZ> {
    using PlaneCoord::PlaneCoord;
    // The middle of a cell, from its smallest corner.
    static const UChunk2 Center;
};

// The measures of a cell within the square around it.
namespace CellShape {

inline constexpr int WidthInUnit = 1152;
inline constexpr int LengthInUnit = 1152;
inline constexpr UChunk Width{96};
inline constexpr UChunk Length{96};
inline constexpr UChunk HalfLength{48};
// The near and far edges, and how far they keep from the sides of the square.
inline constexpr UChunk Side{48};
inline constexpr UChunk HalfSide{24};
inline constexpr UChunk Margin{24};
inline constexpr UChunk2 Size{96, 96};
inline constexpr UChunk2 Center{48, 48};
inline constexpr Vector3 ScaleCorrection = Vector3::One;
inline constexpr CChunkRect CellRect{CChunk2(), Size};

// The smallest chunk of the square.
constexpr Vector2Int CalculateMin(Vector2Int cell) {
    const bool isShifted = (cell.x & 1) != 0;
    return {72 * cell.x, 96 * cell.y + (isShifted ? 48 : 0)};
}
GChunk2 CalculateMin(const GCell2& cell);
FChunk2 CalculateMin(const FCell2& cell);

}

template <class Self, class AxisX, class AxisZ, class Rect>
struct CellCoord : PlaneCoord<Self, AxisX, AxisZ> {
    using PlaneCoord<Self, AxisX, AxisZ>::PlaneCoord;
    using Chunk2 = decltype(Rect::Min);

    constexpr Chunk2 Min() const { return Chunk2(CellShape::CalculateMin(this->Untype())); }
    constexpr Rect AABB() const { return {Min(), CellShape::Size}; }

    friend constexpr Self operator+(const Self& cell, const UCell2& step) { return {cell.X + step.X, cell.Z + step.Z}; }
};

struct GCell2 : CellCoord<GCell2, GCellX, GCellZ, GChunkRect> {
    using CellCoord::CellCoord;

    constexpr GMeter2 Center() const { return AABB().Center(); }
    // Islands have no cells below zero, which would count to the next zone.
    GZone2 GetZoneCoord() const;
};

struct FCell2 : CellCoord<FCell2, FCellX, FCellZ, FChunkRect> {
    using CellCoord::CellCoord;
    constexpr FCell2(UCellX x, UCellZ z) : CellCoord(FCellX(x), FCellZ(z)) {}

    // The cell around a point of the scene.
    static FCell2 Round(const XZ& meters);

    constexpr FChunk2 Center() const { return Min() + CellShape::Center; }
    FZone2 GetZoneCoord() const;

    // Where a place of the cell lies in the scene.
    friend constexpr FChunk2 operator+(const FCell2& cell, const CChunk2& place) {
        return cell.Min() + place.ToScalar();
    }
    friend constexpr FMeter2 operator+(const FCell2& cell, const CMeter2& place) {
        return cell.Min().ToMeter() + place.ToScalar();
    }
};

inline constexpr UChunk2 UCell2::Center = CellShape::Center;

}
