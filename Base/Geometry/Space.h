/*
 * Builds typed coordinates with three axes on top of the ground types. SpaceCoord holds the axes;
 * SpaceOffset adds the arithmetic of distances, and SpacePosition adds places that can only be
 * moved by a distance. Each concrete type passes itself as Self, so results keep their type and
 * places of different kinds do not mix. Engine vectors have y in the middle, so conversions to and
 * from them swap the last two axes.
 */
#pragma once

#include "Base/Geometry/Ground.h"
#include "Base/Numbers/Vectors.h"

// The height comes last, and has no origin of its own.
namespace Nimb::Base {

// Height is separate from Axis because positions measure height in plain metres, whatever their
// ground axes are.
template <class Self, class Axis, class Height = Axis>
struct SpaceCoord {
    Axis X;
    Axis Z;
    Height Y;

    // Only declared here, since Self is still incomplete while its base is being read. The
    // definition follows the class.
    static const Self Zero;

    constexpr SpaceCoord() = default;
    constexpr SpaceCoord(Axis x, Axis z, Height y) : X(x), Z(z), Y(y) {}
    // The order is x, z, y. Arguments in engine order would compile and swap depth and height.
    constexpr SpaceCoord(int x, int z, int y) : X(x), Z(z), Y(y) {}

    constexpr int GetHashCode() const { return CombineHash(CombineHash(X.GetValue(), Z.GetValue()), Y.GetValue()); }
    std::string ToString() const { return TupleText({X.GetValue(), Z.GetValue(), Y.GetValue()}); }

    friend constexpr bool operator==(const Self& a, const Self& b) { return a.X == b.X && a.Z == b.Z && a.Y == b.Y; }
};

template <class Self, class Axis, class Height>
constexpr Self SpaceCoord<Self, Axis, Height>::Zero{0, 0, 0};

template <class Self, class Axis, class Ground>
struct SpaceOffset : SpaceCoord<Self, Axis> {
    using SpaceCoord<Self, Axis>::SpaceCoord;
    static const Self One;

    constexpr Ground To2() const { return {this->X, this->Z}; }

    friend constexpr Self operator-(const Self& v) { return {-v.X, -v.Z, -v.Y}; }
    friend constexpr Self operator+(const Self& a, const Self& b) { return {a.X + b.X, a.Z + b.Z, a.Y + b.Y}; }
    friend constexpr Self operator-(const Self& a, const Self& b) { return {a.X - b.X, a.Z - b.Z, a.Y - b.Y}; }
    // A ground offset has no height, so Y stays as it was.
    friend constexpr Self operator+(const Self& a, const Ground& b) { return {a.X + b.X, a.Z + b.Z, a.Y}; }
    friend constexpr Self operator-(const Self& a, const Ground& b) { return {a.X - b.X, a.Z - b.Z, a.Y}; }
    friend constexpr Self operator*(const Self& v, int factor) { return {v.X * factor, v.Z * factor, v.Y * factor}; }
    // These hold when all three axes agree.
    friend constexpr bool operator<=(const Self& a, const Self& b) { return a.X <= b.X && a.Z <= b.Z && a.Y <= b.Y; }
    // Swaps the sides instead of negating <=, because two values may be in neither order: for (1,
    // 0, 0) and (0, 1, 0) both operators are false.
    friend constexpr bool operator>=(const Self& a, const Self& b) { return b <= a; }
};

template <class Self, class Axis, class Ground>
constexpr Self SpaceOffset<Self, Axis, Ground>::One{1, 1, 1};

struct UMeter3 : SpaceOffset<UMeter3, UMeter, UMeter2> {
    using SpaceOffset::SpaceOffset;
    static const UMeter3 Right, Left, Forward, Back, Up, Down;

    // The engine vector (1, 2, 3) becomes X 1, Z 3, Y 2, and ToUnit turns it back.
    constexpr explicit UMeter3(Vector3Int v) : SpaceOffset(v.x, v.z, v.y) {}
    constexpr explicit UMeter3(const UMeter2& ground, UMeter y = UMeter()) : SpaceOffset(ground.X, ground.Z, y) {}
    static constexpr UMeter3 CreateX(int x) { return {x, 0, 0}; }
    static constexpr UMeter3 CreateZ(int z) { return {0, z, 0}; }
    static constexpr UMeter3 CreateY(int y) { return {0, 0, y}; }
    static UMeter3 Round(Vector3 v);
    static UMeter3 Floor(Vector3 v);

    // Per axis.
    static constexpr UMeter3 Min(const UMeter3& a, const UMeter3& b) {
        return {a.X < b.X ? a.X : b.X, a.Z < b.Z ? a.Z : b.Z, a.Y < b.Y ? a.Y : b.Y};
    }
    static constexpr UMeter3 Max(const UMeter3& a, const UMeter3& b) {
        return {a.X > b.X ? a.X : b.X, a.Z > b.Z ? a.Z : b.Z, a.Y > b.Y ? a.Y : b.Y};
    }
    friend constexpr UMeter3 operator/(const UMeter3& v, int divisor) {
        return {v.X / divisor, v.Z / divisor, v.Y / divisor};
    }

    constexpr Vector3Int ToUnit() const { return {X.GetValue(), Y.GetValue(), Z.GetValue()}; }
    constexpr Vector3Int ToNative() const { return ToUnit(); }
    constexpr explicit operator Vector3Int() const { return ToUnit(); }
    // Each axis is multiplied by a bare number because its product has to stay in the axis type
    // until the end. The axes 3, 4 and 0 give 25. The sum is an int, so distances must stay below
    // about 46340 metres.
    constexpr int SqrMagnitude() const { return (X * X.GetValue() + Z * Z.GetValue() + Y * Y.GetValue()).GetValue(); }
};

inline constexpr UMeter3 UMeter3::Right{1, 0, 0};
inline constexpr UMeter3 UMeter3::Left{-1, 0, 0};
// Forward runs along Z, which comes second here, and Up along Y, which comes last.
inline constexpr UMeter3 UMeter3::Forward{0, 1, 0};
inline constexpr UMeter3 UMeter3::Back{0, -1, 0};
inline constexpr UMeter3 UMeter3::Up{0, 0, 1};
inline constexpr UMeter3 UMeter3::Down{0, 0, -1};

// A place and an offset give a place. There is no sum of two places, and the height is a UMeter
// for each kind.
template <class Self, class Axis, class Ground>
struct SpacePosition : SpaceCoord<Self, Axis, UMeter> {
    using SpaceCoord<Self, Axis, UMeter>::SpaceCoord;
    constexpr explicit SpacePosition(const Ground& ground, UMeter y = UMeter())
        : SpaceCoord<Self, Axis, UMeter>(ground.X, ground.Z, y) {}

    constexpr Ground To2() const { return {this->X, this->Z}; }
    friend constexpr Self operator+(const Self& place, const UMeter3& v) {
        return {place.X + v.X, place.Z + v.Z, place.Y + v.Y};
    }
};

struct GMeter3 : SpacePosition<GMeter3, GMeter, GMeter2> {
    using SpacePosition::SpacePosition;
};

struct FMeter3 : SpacePosition<FMeter3, FMeter, FMeter2> {
    using SpacePosition::SpacePosition;
    constexpr Vector3 ToUnit() const { return To2().ToUnit3F(static_cast<float>(Y.GetValue())); }
};

struct UMeterCube {
    UMeter3 Min;
    UMeter3 Size;

    // The corner where the cube ends: Min 1 and Size 2 on an axis give 3, and the last whole metre
    // inside begins at 2.
    constexpr UMeter3 Max() const { return Min + Size; }
    Vector3 CenterInUnit() const;
    constexpr bool operator==(const UMeterCube&) const = default;
};

// Ground.h can only declare these conversions, as the types with height are not complete until
// here. Those without an argument use the default height of To3.
constexpr UMeter3 UMeter2::To3(UMeter y) const { return UMeter3(*this, y); }
constexpr UMeter2::operator UMeter3() const { return To3(); }
constexpr GMeter3 GMeter2::To3(UMeter y) const { return GMeter3(*this, y); }
constexpr FMeter3 FMeter2::To3(UMeter y) const { return FMeter3(*this, y); }
constexpr FMeter2::operator FMeter3() const { return To3(); }

}
