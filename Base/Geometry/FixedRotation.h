#pragma once

#include "Base/Geometry/Direction.h"
#include "Engine/Core/Rotation.h"

namespace Nimb::Base {

// Where a turn in quarters takes the three unit vectors.
struct TurnMatrix {
    Vector3Int X{1, 0, 0};
    Vector3Int Y{0, 1, 0};
    Vector3Int Z{0, 0, 1};

    constexpr Vector3Int operator*(Vector3Int v) const { return X * v.x + Y * v.y + Z * v.z; }
    constexpr UMeter3 operator*(const UMeter3& v) const { return UMeter3(*this * v.ToUnit()); }
    // The right one turns first.
    constexpr TurnMatrix operator*(const TurnMatrix& m) const { return {*this * m.X, *this * m.Y, *this * m.Z}; }
    constexpr bool operator==(const TurnMatrix&) const = default;
};

// A number of clockwise quarter turns, 0 to 3.
struct FixedAngle {
    int RawValue = 0;

    static const FixedAngle Zero, Flipped;

    constexpr FixedAngle() = default;
    constexpr explicit FixedAngle(int quarterTurns) : RawValue(quarterTurns & 3) {}
    // Of degrees, to the nearest quarter turn.
    static FixedAngle Round(float eulerAngle);

    constexpr int ToEulerAngle() const { return RawValue * 90; }
    constexpr FixedAngle CW() const { return FixedAngle(RawValue + 1); }
    constexpr FixedAngle CCW() const { return FixedAngle(RawValue - 1); }
    constexpr FixedAngle operator+(FixedAngle other) const { return FixedAngle(RawValue + other.RawValue); }
    constexpr FixedAngle operator-(FixedAngle other) const { return FixedAngle(RawValue - other.RawValue); }
    constexpr bool operator==(const FixedAngle&) const = default;
    constexpr int GetHashCode() const { return RawValue; }
    std::string ToString() const { return std::to_string(RawValue); }
};

inline constexpr FixedAngle FixedAngle::Zero{0};
inline constexpr FixedAngle FixedAngle::Flipped{2};

// The axis plus ten times the quarter turns, as structures are stored and sent.
enum class PackedFixedRotation : int {};

// One of the 24 ways in which a block can lie: it spins about its own up side, which then tilts onto the axis.
struct FixedRotation {
    Dir3 Axis = Dir3::Up;
    FixedAngle Angle;

    static const FixedRotation UpZero;

    constexpr FixedRotation() = default;
    constexpr FixedRotation(Dir3 axis, FixedAngle angle) : Axis(axis), Angle(angle) {}
    constexpr FixedRotation(Dir3 axis, int quarterTurns) : Axis(axis), Angle(quarterTurns) {}
    constexpr explicit FixedRotation(PackedFixedRotation packed)
        : Axis(static_cast<Dir3>(static_cast<int>(packed) % 10)), Angle(static_cast<int>(packed) / 10) {}

    // The one that a free rotation comes closest to. Throws an ArgumentException when its up side lies along no axis.
    static FixedRotation Round(Quaternion rotation);
    static FixedRotation Round(const Transform& transform);
    static Dir3 Vector3ToDir(Vector3 v);
    // What turns a block from one into the other.
    static Quaternion FromTo(const FixedRotation& fromRotation, const FixedRotation& toRotation);
    // A spin by so many quarter turns, made of an element that is 0, -1, 0 and 1 in turn.
    static constexpr TurnMatrix RotateY(int count) {
        const int sine = GetRotateElement(count), cosine = GetRotateElement(count + 3);
        return {{cosine, 0, sine}, {0, 1, 0}, {-sine, 0, cosine}};
    }
    static constexpr int GetRotateElement(int n) { return (n % 4 - 2) % 2; }

    constexpr PackedFixedRotation Pack() const {
        return static_cast<PackedFixedRotation>(static_cast<int>(Axis) + 10 * Angle.RawValue);
    }
    constexpr FixedRotation WithAxis(Dir3 axis) const { return {axis, Angle}; }
    // These throw an ArgumentOutOfRangeException for an axis that is none.
    TurnMatrix ToMatrix() const;
    Quaternion ToRotation() const;
    Vector3Int operator*(Vector3Int v) const { return ToMatrix() * v; }
    UMeter3 operator*(const UMeter3& v) const { return ToMatrix() * v; }
    // The right one turns first.
    FixedRotation operator*(const FixedRotation& other) const { return Round(ToRotation() * other.ToRotation()); }

    constexpr bool operator==(const FixedRotation&) const = default;
    constexpr int GetHashCode() const { return Angle.GetHashCode() ^ static_cast<int>(Axis) * 397; }
    // "(Up, 90)"
    std::string ToString() const;
};

inline constexpr FixedRotation FixedRotation::UpZero{};

constexpr FixedRotation Unpack(PackedFixedRotation packed) { return FixedRotation(packed); }

// In quarter turns, clockwise from Forward. Throws an ArgumentOutOfRangeException for Up and Down.
FixedAngle GetAngleFromUp(Dir3 direction);
// How the up side tilts onto the direction.
Quaternion GetRotationFromUp(Dir3 direction);
TurnMatrix GetRotationMatrix(Dir3 direction);
Dir3 Rotate(Dir3 direction, const FixedRotation& rotation);

}
