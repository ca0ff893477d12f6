#pragma once

#include "Base/Types/Value.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base {

// A point or direction on the ground of the scene, in metres.
struct XZ {
    float X = 0;
    float Z = 0;

    static const XZ Zero;

    constexpr XZ() = default;
    constexpr XZ(float x, float z) : X(x), Z(z) {}
    constexpr explicit XZ(Vector2 v) : X(v.x), Z(v.y) {}
    constexpr explicit XZ(Vector2Int v) : X(static_cast<float>(v.x)), Z(static_cast<float>(v.y)) {}
    constexpr explicit XZ(Vector3 v) : X(v.x), Z(v.z) {}
    constexpr explicit XZ(Vector3Int v) : X(static_cast<float>(v.x)), Z(static_cast<float>(v.z)) {}

    constexpr Vector2 ToUnit2() const { return {X, Z}; }
    constexpr Vector3 X0Z() const { return {X, 0, Z}; }
    constexpr Vector3 XYZ(float y) const { return {X, y, Z}; }
    constexpr explicit operator Vector2() const { return ToUnit2(); }
    constexpr explicit operator Vector3() const { return X0Z(); }
    // "(1.50, -2.00)"
    std::string ToString() const;

    constexpr float SqrMagnitude() const { return X * X + Z * Z; }
    float Magnitude() const;
    // Zero when it is too short to have a direction.
    XZ Normalize() const;
    bool IsNaN() const;
    bool Approximately(const XZ& other, float tolerance) const;
    // To the whole metre and from there towards zero onto the grid.
    XZ Snap(int gridSize) const;

    static constexpr float Dot(const XZ& a, const XZ& b) { return a.X * b.X + a.Z * b.Z; }
    // The weight is clamped to 0..1.
    static constexpr XZ Lerp(const XZ& from, const XZ& to, float weight) { return Engine::Lerp(from, to, weight); }

    friend constexpr XZ operator-(const XZ& v) { return {-v.X, -v.Z}; }
    friend constexpr XZ operator+(const XZ& a, const XZ& b) { return {a.X + b.X, a.Z + b.Z}; }
    friend constexpr XZ operator-(const XZ& a, const XZ& b) { return {a.X - b.X, a.Z - b.Z}; }
    friend constexpr XZ operator*(const XZ& v, float factor) { return {v.X * factor, v.Z * factor}; }
    friend constexpr XZ operator*(float factor, const XZ& v) { return v * factor; }
    friend constexpr XZ operator/(const XZ& v, float divisor) { return v * (1 / divisor); }
    constexpr XZ& operator+=(const XZ& v) { return *this = *this + v; }
    constexpr XZ& operator-=(const XZ& v) { return *this = *this - v; }

    // What is not a number equals itself here, so that it can be found again.
    friend bool operator==(const XZ& a, const XZ& b);
    int GetHashCode() const;
};

inline constexpr XZ XZ::Zero{0, 0};

}
