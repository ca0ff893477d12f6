/*
 * Holds the rounding, neighbour, text and footprint functions of the ground coordinates. Templates
 * do the shared work for the chunk types, and the members only pick the result type and the
 * separator. GetMinPosition combines a turned size with GetPivotCorner to find where a rotated
 * footprint begins.
 */
#include "Base/Geometry/Ground.h"

#include <fmt/format.h>

#include <cstdlib>

#include "Base/Geometry/Direction.h"
#include "Base/Geometry/RotationCW4.h"
#include "Base/Numbers/Rounding.h"

namespace Nimb::Base {

namespace {

template <class Chunk2>
Chunk2 RoundToChunk(const XZ& meters) {
    return {RoundHalfToEven(meters.X / MetersPerChunk), RoundHalfToEven(meters.Z / MetersPerChunk)};
}

template <class Chunk2>
std::string SizeText(const Chunk2& size, char separator) {
    return fmt::format("{}{}{}", size.X.GetValue(), separator, size.Z.GetValue());
}

}

// The height is dropped, since only x and z count on the ground.
UMeter2 UMeter2::Floor(Vector3 v) { return {FloorToInt(v.x), FloorToInt(v.z)}; }

UChunk2 UChunk2::Round(const XZ& meters) { return RoundToChunk<UChunk2>(meters); }
UChunk2 UChunk2::GetAdjacent(Dir2 direction) const { return *this + ToChunk(direction); }
std::string UChunk2::ToDisplayString() const { return SizeText(*this, 'x'); }

GMeter2 GMeter2::Round(Vector3 v) { return {RoundHalfToEven(v.x), RoundHalfToEven(v.z)}; }

int GChunk2::GetManhattanDistance(const GChunk2& to) const {
    // Subtracting two positions gives an offset, whose parts may be negative. From {1, 2} to {4,
    // -2} it is {3, -4}, which makes 3 + 4 = 7.
    const UChunk2 way = to - *this;
    return std::abs(way.X.GetValue()) + std::abs(way.Z.GetValue());
}

FMeter2 FMeter2::Round(float x, float z) { return {RoundHalfToEven(x), RoundHalfToEven(z)}; }
FMeter2 FMeter2::Floor(Vector3 v) { return {FloorToInt(v.x), FloorToInt(v.z)}; }

FChunk2 FChunk2::Round(const XZ& meters) { return RoundToChunk<FChunk2>(meters); }
FChunk2 FChunk2::GetAdjacent(Dir2 direction) const { return *this + ToChunk(direction); }
std::string FChunk2::ToDisplayString() const { return SizeText(*this, 'X'); }

std::string CMeter2::ToString() const { return SizeText(*this, ','); }

CChunk2 CChunk2::Round(const XZ& meters) { return RoundToChunk<CChunk2>(meters); }
CChunk2 CChunk2::Translate(Dir2 direction) const { return *this + ToChunk(direction); }
std::string CChunk2::ToDisplayString() const { return SizeText(*this, 'X'); }

// Expects the size after the turn, with X and Z already swapped for quarter turns.
UChunk2 GetPivotCorner(const UChunk2& turnedSize, RotationCW4 rotation) {
    switch (rotation) {
        case RotationCW4::_0: return UChunk2::Zero;
        case RotationCW4::_90: return {UChunk::Zero, turnedSize.Z};
        case RotationCW4::_180: return turnedSize;
        case RotationCW4::_270: return {turnedSize.X, UChunk::Zero};
    }
    // Reached only by a value that matches none of the cases.
    ThrowOutOfRange("rotation", static_cast<int>(rotation));
}

CChunk2 GetMinPosition(const CChunk2& pivot, const UChunk2& size, RotationCW4 rotation) {
    // For a pivot at {5, 5}, a size of 2x3 and a turn of 90, the turned size is 3x2, the pivot
    // corner {0, 2} and the result {5, 3}.
    return pivot - GetPivotCorner(RotationCW4Utils::Transpose(size, rotation), rotation);
}
FChunk2 GetMinPosition(const FChunk2& pivot, const UChunk2& size, RotationCW4 rotation) {
    return pivot - GetPivotCorner(RotationCW4Utils::Transpose(size, rotation), rotation);
}

}
