/*
 * Turns points into fractional cube coordinates, rounds these to a cell and measures distances
 * between cells. Each step relies on the three axes adding up to zero.
 */
#include "Base/Geometry/CubeCoord.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "Base/Numbers/Rounding.h"

namespace Nimb::Base {

CubeCoordFloat::CubeCoordFloat(const XZ& meters) {
    constexpr float size = CellShape::WidthInUnit;
    // The middle of the first cell is the origin here.
    const XZ place = meters - XZ(size / 2, size / 2);
    X = place.X * 1.3333334f / size;
    // Takes back the half cell by which each column to the right leans forward on this axis.
    Z = place.Z / size + place.X * -0.6666667f / size;
    Y = -X - Z;
}

CubeCoord CubeCoordFloat::Round() const {
    // Rounding each axis alone can break the sum of zero: (0.4, 0.4, -0.8) becomes (0, 0, -1),
    // which is then mended to (0, 1, -1).
    CubeCoord cell(RoundHalfToEven(X), RoundHalfToEven(Y), RoundHalfToEven(Z));
    const CubeCoordFloat error = *this - cell;
    const float x = std::abs(error.X), y = std::abs(error.Y), z = std::abs(error.Z);
    // The axis that was rounded the most follows from the other two.
    if (x > y && x > z) {
        cell.X = -cell.Y - cell.Z;
    } else if (y > z) {
        cell.Y = -cell.X - cell.Z;
    } else {
        cell.Z = -cell.X - cell.Y;
    }
    return cell;
}

float CubeCoordFloat::GetDistance(const CubeCoord& cell) const {
    const CubeCoordFloat way = *this - cell;
    return std::fmax(std::fmax(std::abs(way.X), std::abs(way.Y)), std::abs(way.Z));
}

int HexCalculator::HexDistanceBetween(const GCell2& a, const GCell2& b) {
    const Vector3Int way = CubeCoord::FromCell(a.Untype()).ToNative() - CubeCoord::FromCell(b.Untype()).ToNative();
    // From (0, 0) to (1, 1) the way is (1, -2, 1), hence two steps.
    return std::max({std::abs(way.x), std::abs(way.y), std::abs(way.z)});
}

}
