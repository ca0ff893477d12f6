/*
 * Does the float work of ground points: length, direction, grid, comparison and hashing. Equality
 * and hash go together, so that equal points share a hash even with negative zeros. Snapping and
 * normalizing return new points and leave the old one as it is.
 */
#include "Base/Geometry/XZ.h"

#include <fmt/format.h>

#include <bit>
#include <cmath>

#include "Base/Numbers/Arithmetic.h"
#include "Base/Numbers/Rounding.h"

namespace Nimb::Base {

namespace {

constexpr float ShortestDirection = 0.00001f;

bool Equal(float a, float b) { return a == b || (std::isnan(a) && std::isnan(b)); }

int Hash(float value) {
    // All zeros are equal, and so is all that is not a number.
    if (value == 0 || std::isnan(value)) return 0;
    return std::bit_cast<int>(value);
}

float SnapToGrid(float value, int gridSize) {
    // On a grid of 5, 12.6 becomes 13 and then 10.
    return static_cast<float>(Quotient(RoundHalfToEven(value), gridSize) * gridSize);
}

}

std::string XZ::ToString() const { return fmt::format("({:.2f}, {:.2f})", X, Z); }

float XZ::Magnitude() const { return std::sqrt(SqrMagnitude()); }

XZ XZ::Normalize() const {
    const float magnitude = Magnitude();
    // A length that is not a number fails the comparison too and gives Zero.
    return magnitude > ShortestDirection ? XZ(X / magnitude, Z / magnitude) : Zero;
}

bool XZ::IsNaN() const { return std::isnan(X) || std::isnan(Z); }

bool XZ::Approximately(const XZ& other, float tolerance) const {
    return Base::Approximately(X, other.X, tolerance) && Base::Approximately(Z, other.Z, tolerance);
}

XZ XZ::Snap(int gridSize) const { return {SnapToGrid(X, gridSize), SnapToGrid(Z, gridSize)}; }

bool operator==(const XZ& a, const XZ& b) { return Equal(a.X, b.X) && Equal(a.Z, b.Z); }

int XZ::GetHashCode() const { return CombineHash(Hash(X), Hash(Z)); }

}
