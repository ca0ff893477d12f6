/*
 * Gives pairs of ground axes their comparisons, arithmetic and conversions. The final type passes
 * itself in as Self, so that results have that type and not the one of a base. PlaneCoord holds
 * the pair; PlaneOffset adds the arithmetic of distances, while PlanePosition lets a place move by
 * an offset and gives a difference for two places. MeterPlane, ChunkPlane and SceneVectors hold no
 * data and cast themselves to Self to reach the axes, so Self must derive from them and also have
 * those axes.
 */
#pragma once

#include "Base/Geometry/Axis.h"
#include "Base/Types/Value.h"
#include "Engine/Core/Vector.h"

// Pairs of two axes on the ground, by the same rules as Axis.h has for one.
namespace Nimb::Base {

template <class Self, class AxisX, class AxisZ = AxisX>
struct PlaneCoord {
    AxisX X;
    AxisZ Z;

    // Only declared here, since Self is still incomplete while its base is being compiled; the
    // definition follows the class.
    static const Self Zero;

    constexpr PlaneCoord() = default;
    constexpr PlaneCoord(AxisX x, AxisZ z) : X(x), Z(z) {}
    constexpr PlaneCoord(int x, int z) : X(x), Z(z) {}
    // The y of a flat vector is the Z of the ground, here and in Untype.
    constexpr explicit PlaneCoord(Vector2Int v) : X(v.x), Z(v.y) {}

    constexpr Vector2Int Untype() const { return {X.GetValue(), Z.GetValue()}; }
    constexpr explicit operator Vector2Int() const { return Untype(); }
    constexpr int GetHashCode() const { return CombineHash(X.GetValue(), Z.GetValue()); }
    std::string ToString() const { return TupleText({X.GetValue(), Z.GetValue()}); }

    // Per axis.
    static constexpr Self Min(const Self& a, const Self& b) { return {a.X < b.X ? a.X : b.X, a.Z < b.Z ? a.Z : b.Z}; }
    // The result can be neither of the two: (1, 5) and (3, 2) give (3, 5).
    static constexpr Self Max(const Self& a, const Self& b) { return {a.X > b.X ? a.X : b.X, a.Z > b.Z ? a.Z : b.Z}; }

    friend constexpr bool operator==(const Self& a, const Self& b) { return a.X == b.X && a.Z == b.Z; }
    // These hold when both axes agree, so of two pairs neither need be the smaller one.
    friend constexpr bool operator<(const Self& a, const Self& b) { return a.X < b.X && a.Z < b.Z; }
    friend constexpr bool operator>(const Self& a, const Self& b) { return b < a; }
    // Holds for more than smaller or equal pairs: (1, 5) <= (1, 7) is true, although the first is
    // neither < nor == the second. So it cannot be replaced by those two.
    friend constexpr bool operator<=(const Self& a, const Self& b) { return a.X <= b.X && a.Z <= b.Z; }
    friend constexpr bool operator>=(const Self& a, const Self& b) { return b <= a; }
};

template <class Self, class AxisX, class AxisZ>
constexpr Self PlaneCoord<Self, AxisX, AxisZ>::Zero{0, 0};

template <class Self, class AxisX, class AxisZ = AxisX>
struct PlaneOffset : PlaneCoord<Self, AxisX, AxisZ> {
    using PlaneCoord<Self, AxisX, AxisZ>::PlaneCoord;
    static const Self One, Right, Left, Forward, Back;

    static constexpr Self Uniform(AxisX size) { return {size, size}; }
    static constexpr Self Uniform(int size) { return {size, size}; }

    friend constexpr Self operator-(const Self& v) { return {-v.X, -v.Z}; }
    friend constexpr Self operator+(const Self& a, const Self& b) { return {a.X + b.X, a.Z + b.Z}; }
    friend constexpr Self operator-(const Self& a, const Self& b) { return {a.X - b.X, a.Z - b.Z}; }
    friend constexpr Self operator*(const Self& v, int factor) { return {v.X * factor, v.Z * factor}; }
    friend constexpr Self operator*(int factor, const Self& v) { return v * factor; }
    friend constexpr Self& operator+=(Self& a, const Self& b) { return a = a + b; }
    friend constexpr Self& operator-=(Self& a, const Self& b) { return a = a - b; }
};

template <class Self, class AxisX, class AxisZ>
constexpr Self PlaneOffset<Self, AxisX, AxisZ>::One{1, 1};
template <class Self, class AxisX, class AxisZ>
constexpr Self PlaneOffset<Self, AxisX, AxisZ>::Right{1, 0};
template <class Self, class AxisX, class AxisZ>
constexpr Self PlaneOffset<Self, AxisX, AxisZ>::Left{-1, 0};
template <class Self, class AxisX, class AxisZ>
constexpr Self PlaneOffset<Self, AxisX, AxisZ>::Forward{0, 1};
template <class Self, class AxisX, class AxisZ>
constexpr Self PlaneOffset<Self, AxisX, AxisZ>::Back{0, -1};

// A place and an offset are different types, so that adding two places by mistake finds no
// operator here.
template <class Self, class Axis, class Offset, class Difference = Offset>
struct PlanePosition : PlaneCoord<Self, Axis> {
    using PlaneCoord<Self, Axis>::PlaneCoord;

    friend constexpr Self operator+(const Self& place, const Offset& v) { return {place.X + v.X, place.Z + v.Z}; }
    friend constexpr Self operator+(const Offset& v, const Self& place) { return place + v; }
    friend constexpr Self operator-(const Self& place, const Offset& v) { return {place.X - v.X, place.Z - v.Z}; }
    friend constexpr Difference operator-(const Self& to, const Self& from) {
        // Goes through plain numbers, because Difference may have other axis types than the
        // subtraction of two Axis values gives. From (3, 6) to (5, 2) it is (2, -4).
        return Difference((to.X - from.X).GetValue(), (to.Z - from.Z).GetValue());
    }
    friend constexpr Self& operator+=(Self& place, const Offset& v) { return place = place + v; }
    friend constexpr Self& operator-=(Self& place, const Offset& v) { return place = place - v; }
};

// A place that also converts to an offset and back, by explicit request, and can be mirrored about
// zero.
template <class Self, class Axis, class Offset, class Difference = Offset>
struct LocalPlanePosition : PlanePosition<Self, Axis, Offset, Difference> {
    using PlanePosition<Self, Axis, Offset, Difference>::PlanePosition;
    constexpr explicit LocalPlanePosition(const Offset& v) : LocalPlanePosition(v.X.GetValue(), v.Z.GetValue()) {}

    // X and Z come from a base that depends on the template parameters, so they are found only
    // through this.
    constexpr Offset ToScalar() const { return {this->X.ToScalar(), this->Z.ToScalar()}; }
    constexpr explicit operator Offset() const { return ToScalar(); }
    friend constexpr Self operator-(const Self& place) { return {-place.X, -place.Z}; }
};

template <class Self, class Chunk2>
struct MeterPlane {
    // Rounds each axis down, and CeilingToChunk rounds each up. GMeterRect::ToBoundingInChunk uses
    // this one for the near corner and the other for the far corner, so that no metre is left out.
    constexpr Chunk2 FloorToChunk() const { return {This().X.FloorToChunk(), This().Z.FloorToChunk()}; }
    constexpr Chunk2 CeilingToChunk() const { return {This().X.CeilingToChunk(), This().Z.CeilingToChunk()}; }

private:
    constexpr const Self& This() const { return static_cast<const Self&>(*this); }
};

template <class Self, class Meter2>
struct ChunkPlane {
    constexpr Meter2 ToMeter() const {
        const auto& self = static_cast<const Self&>(*this);
        return {self.X.ToMeter(), self.Z.ToMeter()};
    }
    // Implicit, so chunks can stand where metres are expected. The way back has to name its
    // rounding.
    constexpr operator Meter2() const { return ToMeter(); }
};

// The way into the scene, whose vectors count metres.
template <class Self, int MetersPerStep>
struct SceneVectors {
    // Still counts steps, while ToUnit2 counts metres: at 4 metres per step, (3, -2) stays (3, -2)
    // here and becomes (12, -8) there.
    constexpr Vector2Int ToInt2() const { return static_cast<const Self&>(*this).Untype(); }
    constexpr Vector2Int ToUnit2() const { return ToInt2() * MetersPerStep; }
    constexpr Vector2 ToUnit2F() const {
        const Vector2Int unit = ToUnit2();
        return {static_cast<float>(unit.x), static_cast<float>(unit.y)};
    }
    // The height goes between the two ground axes and is taken as it is, without the factor
    // MetersPerStep.
    constexpr Vector3Int ToUnit3(int y = 0) const { return {ToUnit2().x, y, ToUnit2().y}; }
    constexpr Vector3Int ToUnit3(UMeter y) const { return ToUnit3(y.GetValue()); }
    constexpr Vector3 ToUnit3F(float y = 0) const { return {ToUnit2F().x, y, ToUnit2F().y}; }
};

}
