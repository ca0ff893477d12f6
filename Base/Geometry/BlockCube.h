#pragma once

#include "Base/Geometry/FixedRotation.h"
#include "Base/Geometry/IndexedSequence.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Base {

// A box of whole cells, one metre each. A cell is turned as the box that it is, not as the point that names it.
struct BlockCube {
    UMeter3 Min;
    UMeter3 Size;

    constexpr BlockCube() = default;
    constexpr BlockCube(const UMeter3& min, const UMeter3& size) : Min(min), Size(size) {}
    // Up to the largest corner, which no longer belongs to it.
    static constexpr BlockCube FromMinMax(const UMeter3& min, const UMeter3& max) {
        return {min, UMeter3::Max(max - min, UMeter3())};
    }

    // The largest cell that belongs to it.
    constexpr UMeter3 Max() const { return UMeter3::Max(Min, End() - UMeter3(1, 1, 1)); }
    constexpr int Volumn() const { return Size.X.GetValue() * Size.Y.GetValue() * Size.Z.GetValue(); }
    Vector3 Center() const { return ToFloat(Min.ToUnit()) + ToFloat(Size.ToUnit()) * 0.5f; }
    Vector3 BottomCenter() const;

    constexpr bool Contains(const UMeter3& point) const { return Min <= point && point <= Max(); }
    // The smallest one that holds both. Those without any size do not count.
    BlockCube Merge(const BlockCube& other) const;
    BlockCube Intersect(const BlockCube& other) const;
    bool Overlap(const BlockCube& other) const { return Intersect(other).Volumn() > 0; }
    // All cells, with Z running fastest and X slowest.
    auto IteratePoints() const {
        return IndexedSequence(Volumn(), [cube = *this](int index) {
            const int length = cube.Size.Z.GetValue(), height = cube.Size.Y.GetValue();
            return cube.Min + UMeter3(index / (length * height), index % length, index / length % height);
        });
    }

    BlockCube RotatePreserveMin(const FixedRotation& rotation) const;
    // Where a box inside this one comes to lie when this one is turned and moved back to zero.
    BlockCube RotateInsideCube(const BlockCube& insideCube, const FixedRotation& rotation) const;
    // About the corner that the cells -1 and 0 share, in quarter turns.
    BlockCube GetRotatedDiagonal(Quaternion rotation) const;
    // Turns the outermost cells as if they were points.
    friend BlockCube operator*(const FixedRotation& rotation, const BlockCube& cube);

    constexpr BlockCube operator+(const UMeter3& offset) const { return {Min + offset, Size}; }
    constexpr BlockCube operator-(const UMeter3& offset) const { return {Min - offset, Size}; }
    constexpr bool operator==(const BlockCube&) const = default;
    constexpr int GetHashCode() const { return CombineHash(Min.GetHashCode(), Size.GetHashCode()); }
    std::string ToString() const { return "(" + Min.ToString() + ", " + Size.ToString() + ")"; }

private:
    constexpr UMeter3 End() const { return Min + Size; }
};

// A box of continuous space.
struct Cube {
    Vector3 Min;
    Vector3 Size;

    static constexpr Cube GetBoundingCube(const Cube& a, const Cube& b) {
        const Vector3 min = Engine::Min(a.Min, b.Min);
        return {min, Engine::Max(a.Max(), b.Max()) - min};
    }
    constexpr Vector3 Max() const { return Min + Size; }
    constexpr Vector3 Center() const { return Min + Size * 0.5f; }
    constexpr Vector3 BottomCenter() const { return {Center().x, Min.y, Center().z}; }
    constexpr Rect ProjectToXZ() const { return Rect::FromCorners({Min.x, Min.z}, {Max().x, Max().z}); }
};

// Turns the cells of a box whose smallest cell is zero, and moves them back so that it is again.
class CellTurn {
public:
    CellTurn(const FixedRotation& rotation, const UMeter3& size);

    UMeter3 operator()(const UMeter3& cell) const { return _matrix * cell - _min; }

private:
    TurnMatrix _matrix;
    UMeter3 _min;
};

constexpr UMeter3 Abs(const UMeter3& v) { return UMeter3::Max(v, -v); }

}
