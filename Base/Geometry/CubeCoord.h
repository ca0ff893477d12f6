#pragma once

#include "Base/Geometry/Cell.h"

// Cells by three axes that always add up to zero, which turns distances and rounding among hexagons into plain sums.
namespace Nimb::Base {

struct CubeCoord {
    int X = 0, Y = 0, Z = 0;

    constexpr CubeCoord() = default;
    constexpr CubeCoord(int x, int y, int z) : X(x), Y(y), Z(z) {}
    constexpr explicit CubeCoord(const FCell2& cell) : CubeCoord(FromCell(cell.Untype())) {}

    static constexpr CubeCoord FromCell(Vector2Int cell) {
        const int z = cell.y - (cell.x >> 1);
        return {cell.x, -cell.x - z, z};
    }
    constexpr FCell2 ToCellCoord() const { return {X, Z + (X >> 1)}; }
    constexpr Vector3Int ToNative() const { return {X, Y, Z}; }
    constexpr bool operator==(const CubeCoord&) const = default;
};

struct CubeCoordFloat {
    float X = 0, Y = 0, Z = 0;

    constexpr CubeCoordFloat() = default;
    constexpr CubeCoordFloat(float x, float y, float z) : X(x), Y(y), Z(z) {}
    // Of a point in the scene.
    explicit CubeCoordFloat(const XZ& meters);

    constexpr Vector3 ToNative() const { return {X, Y, Z}; }
    CubeCoord Round() const;
    // In cells, from the middle of the other one.
    float GetDistance(const CubeCoord& cell) const;
    // Negative within the cell.
    float DistanceFromHexBoundary(const CubeCoord& cell) const { return GetDistance(cell) - 0.5f; }
    constexpr CubeCoordFloat operator-(const CubeCoord& cell) const {
        return {X - static_cast<float>(cell.X), Y - static_cast<float>(cell.Y), Z - static_cast<float>(cell.Z)};
    }
};

namespace HexCalculator {

// The number of steps from cell to cell.
int HexDistanceBetween(const GCell2& a, const GCell2& b);

}

}
