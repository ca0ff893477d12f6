/*
 * Finds the zone of a cell, and the cell around a point by way of cube coordinates.
 */
#include "Base/Geometry/Cell.h"

#include "Base/Geometry/CubeCoord.h"
#include "Base/Geometry/Zone.h"

namespace Nimb::Base {

GChunk2 CellShape::CalculateMin(const GCell2& cell) { return cell.Min(); }
FChunk2 CellShape::CalculateMin(const FCell2& cell) { return cell.Min(); }

GZone2 GCell2::GetZoneCoord() const {
    constexpr int size = GZone2::ZoneSize;
    return {X.GetValue() / size * size, Z.GetValue() / size * size};
}

FCell2 FCell2::Round(const XZ& meters) { return CubeCoordFloat(meters).Round().ToCellCoord(); }

FZone2 FCell2::GetZoneCoord() const {
    constexpr int size = FZone2::ZoneSize;
    // Rounds down below zero: were a zone 10 cells wide, column -3 would give -10, not 0.
    return {EuclideanDivide(X.GetValue(), size) * size, EuclideanDivide(Z.GetValue(), size) * size};
}

}
