#pragma once

#include <array>

#include "Engine/Core/Vector.h"

namespace Nimb::Engine {

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    static const Quaternion Identity;

    // Degrees, applied about Z, then X, then Y.
    static Quaternion Euler(Vector3 degrees);
    static Quaternion Euler(float x, float y, float z) { return Euler({x, y, z}); }
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::Up);
    static Quaternion FromToRotation(Vector3 from, Vector3 to);

    Vector3 EulerAngles() const;
    Quaternion Inverse() const;
    Quaternion Normalized() const;

    // The right one turns first.
    Quaternion operator*(Quaternion q) const;
    Vector3 operator*(Vector3 v) const;
    constexpr bool operator==(const Quaternion&) const = default;
};

inline constexpr Quaternion Quaternion::Identity{0, 0, 0, 1};

constexpr float Dot(Quaternion a, Quaternion b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }
// As Lerp and LerpUnclamped, along the shorter way round.
Quaternion Slerp(Quaternion from, Quaternion to, float weight);
Quaternion SlerpUnclamped(Quaternion from, Quaternion to, float weight);
Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees);
// In degrees, 0..180.
float Angle(Quaternion from, Quaternion to);

// Column vectors: a point p goes to M * p, and the right factor of a product applies first.
struct Matrix4x4 {
    // Column after column, as the graphics card reads them.
    std::array<float, 16> values{};

    static const Matrix4x4 Identity;
    static Matrix4x4 Translate(Vector3 position);
    static Matrix4x4 Rotate(Quaternion rotation);
    static Matrix4x4 Scale(Vector3 scale);
    // Translation * rotation * scale.
    static Matrix4x4 TRS(Vector3 position, Quaternion rotation, Vector3 scale);
    // Projections look along -Z and map depth to -1..1.
    static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far);
    static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far);

    constexpr float& operator()(int row, int column) { return values[static_cast<std::size_t>(column * 4 + row)]; }
    constexpr float operator()(int row, int column) const { return values[static_cast<std::size_t>(column * 4 + row)]; }

    Vector4 Column(int index) const;
    Vector4 Row(int index) const;
    Vector3 Position() const;
    Quaternion Rotation() const;
    Vector3 LossyScale() const;

    Matrix4x4 operator*(const Matrix4x4& m) const;
    Vector4 operator*(Vector4 v) const;
    constexpr bool operator==(const Matrix4x4&) const = default;

    // With the perspective divide.
    Vector3 MultiplyPoint(Vector3 point) const;
    // For matrices that only move, turn and scale.
    Vector3 MultiplyPoint3x4(Vector3 point) const;
    Vector3 MultiplyVector(Vector3 direction) const;

    float Determinant() const;
    // All zero when there is none.
    Matrix4x4 Inverse() const;
};

inline constexpr Matrix4x4 Matrix4x4::Identity{{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}};

}
