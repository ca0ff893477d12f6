/*
 * Defines small vectors that are passed by value, with arithmetic that mostly works at compile
 * time. The float types carry geometry: lengths, products, angles and blending. The int types have
 * exact arithmetic, an order and a hash, so they can be keys in maps and sets. Free functions such
 * as Lerp and Dot build on the operators and fields of these types.
 */
#pragma once

#include <cmath>
#include <compare>
#include <cstddef>
#include <functional>
#include <string>

// Space is left-handed: +X right, +Y up, +Z forward, in metres.
namespace Nimb::Engine {

struct Vector2 {
    float x = 0, y = 0;

    // Only declared here, because the type is still incomplete inside its own body. The values
    // follow below the structs.
    static const Vector2 Zero, One, Up, Down, Left, Right;

    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2 operator+(Vector2 v) const { return {x + v.x, y + v.y}; }
    constexpr Vector2 operator-(Vector2 v) const { return {x - v.x, y - v.y}; }
    // Works on each component: {2, 3} * {4, 5} is {8, 15}. The scalar product is Dot.
    constexpr Vector2 operator*(Vector2 v) const { return {x * v.x, y * v.y}; }
    // Nothing checks for zero, so a zero component in the divisor gives infinity or NaN.
    constexpr Vector2 operator/(Vector2 v) const { return {x / v.x, y / v.y}; }
    constexpr Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vector2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    // The compound operators go through the plain ones, so the arithmetic is written in one place.
    constexpr Vector2& operator+=(Vector2 v) { return *this = *this + v; }
    constexpr Vector2& operator-=(Vector2 v) { return *this = *this - v; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }
    // Compares exactly, without tolerance, so results that differ only by rounding are unequal.
    constexpr bool operator==(const Vector2&) const = default;

    // Saves the root where lengths are only compared, provided the other side is squared as well.
    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    // Zero when it is too short to have a direction.
    Vector2 Normalized() const;
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    static const Vector3 Zero, One, Up, Down, Left, Right, Forward, Back;

    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3 operator+(Vector3 v) const { return {x + v.x, y + v.y, z + v.z}; }
    constexpr Vector3 operator-(Vector3 v) const { return {x - v.x, y - v.y, z - v.z}; }
    // By component as in Vector2; Dot and Cross are the products with a geometric meaning.
    constexpr Vector3 operator*(Vector3 v) const { return {x * v.x, y * v.y, z * v.z}; }
    constexpr Vector3 operator/(Vector3 v) const { return {x / v.x, y / v.y, z / v.z}; }
    constexpr Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr Vector3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
    constexpr Vector3& operator+=(Vector3 v) { return *this = *this + v; }
    constexpr Vector3& operator-=(Vector3 v) { return *this = *this - v; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }
    // Exact as well, so a computed vector seldom equals Zero; compare SquaredLength with a small
    // limit instead.
    constexpr bool operator==(const Vector3&) const = default;

    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    // Zero when it is too short to have a direction.
    Vector3 Normalized() const;
};

// Has just the operators that LerpUnclamped needs, besides equality.
struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr Vector4 operator+(Vector4 v) const { return {x + v.x, y + v.y, z + v.z, w + v.w}; }
    constexpr Vector4 operator-(Vector4 v) const { return {x - v.x, y - v.y, z - v.z, w - v.w}; }
    constexpr Vector4 operator*(float factor) const { return {x * factor, y * factor, z * factor, w * factor}; }
    constexpr bool operator==(const Vector4&) const = default;
};

struct Vector2Int {
    int x = 0, y = 0;

    constexpr Vector2Int operator-() const { return {-x, -y}; }
    constexpr Vector2Int operator+(Vector2Int v) const { return {x + v.x, y + v.y}; }
    constexpr Vector2Int operator-(Vector2Int v) const { return {x - v.x, y - v.y}; }
    constexpr Vector2Int operator*(int factor) const { return {x * factor, y * factor}; }
    // Orders by x and then by y, which suits std::map and std::set, and also provides ==.
    constexpr auto operator<=>(const Vector2Int&) const = default;
};

struct Vector3Int {
    int x = 0, y = 0, z = 0;

    constexpr Vector3Int operator-() const { return {-x, -y, -z}; }
    constexpr Vector3Int operator+(Vector3Int v) const { return {x + v.x, y + v.y, z + v.z}; }
    constexpr Vector3Int operator-(Vector3Int v) const { return {x - v.x, y - v.y, z - v.z}; }
    constexpr Vector3Int operator*(int factor) const { return {x * factor, y * factor, z * factor}; }
    // Compares x first, then y, then z: {1, 9, 9} comes before {2, 0, 0}.
    constexpr auto operator<=>(const Vector3Int&) const = default;
};

// Being inline, these can be defined in a header that many files include.
inline constexpr Vector2 Vector2::Zero{0, 0};
inline constexpr Vector2 Vector2::One{1, 1};
inline constexpr Vector2 Vector2::Up{0, 1};
inline constexpr Vector2 Vector2::Down{0, -1};
inline constexpr Vector2 Vector2::Left{-1, 0};
inline constexpr Vector2 Vector2::Right{1, 0};
inline constexpr Vector3 Vector3::Zero{0, 0, 0};
inline constexpr Vector3 Vector3::One{1, 1, 1};
inline constexpr Vector3 Vector3::Up{0, 1, 0};
inline constexpr Vector3 Vector3::Down{0, -1, 0};
inline constexpr Vector3 Vector3::Left{-1, 0, 0};
inline constexpr Vector3 Vector3::Right{1, 0, 0};
inline constexpr Vector3 Vector3::Forward{0, 0, 1};
inline constexpr Vector3 Vector3::Back{0, 0, -1};

// Lets the factor stand on either side of the vector.
constexpr Vector2 operator*(float factor, Vector2 v) { return v * factor; }
constexpr Vector3 operator*(float factor, Vector3 v) { return v * factor; }

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr float Dot(Vector4 a, Vector4 b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }
// The order counts, as swapping the arguments flips the result. Cross(Right, Up) is Forward.
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
inline float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }
// Chooses for each component, so the result can be neither argument: (1, 5, 2) and (3, 4, 2) give
// (1, 4, 2). Together with Max this gives the corners of a box around points.
constexpr Vector3 Min(Vector3 a, Vector3 b) {
    return {a.x < b.x ? a.x : b.x, a.y < b.y ? a.y : b.y, a.z < b.z ? a.z : b.z};
}
constexpr Vector3 Max(Vector3 a, Vector3 b) {
    return {a.x > b.x ? a.x : b.x, a.y > b.y ? a.y : b.y, a.z > b.z ? a.z : b.z};
}

// The weight is clamped to 0..1; LerpUnclamped goes on beyond both ends.
constexpr float Clamp01(float value) { return value < 0 ? 0.0f : value > 1 ? 1.0f : value; }
template <class Value>
constexpr Value LerpUnclamped(const Value& from, const Value& to, float weight) {
    return from + (to - from) * weight;
}
// With the weight held in range, 1.5 from 10 to 20 gives 20.
template <class Value>
constexpr Value Lerp(const Value& from, const Value& to, float weight) {
    return LerpUnclamped(from, to, Clamp01(weight));
}

// Goes straight towards the target and stops there. A negative distance leads away from it.
Vector2 MoveTowards(Vector2 from, Vector2 to, float distance);
Vector3 MoveTowards(Vector3 from, Vector3 to, float distance);
// In degrees, 0..180.
float Angle(Vector3 from, Vector3 to);
// In degrees, -180..180, positive for a clockwise turn seen against the axis.
float SignedAngle(Vector3 from, Vector3 to, Vector3 axis);
// Removes the part of the vector along the normal, which need not have length 1. A normal of
// almost no length leaves the vector unchanged.
Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal);

inline constexpr float Pi = 3.14159265358979f;
// Multiply by this before calling std::sin and its like, which take radians.
inline constexpr float DegreesToRadians = Pi / 180;
inline constexpr float RadiansToDegrees = 180 / Pi;

// Two decimals, as in "(1.23, 5.00)", so the text does not read back as the same vector.
std::string ToString(Vector2 v);
std::string ToString(Vector3 v);

}

// Equal vectors get equal hashes. Different factors for x and y keep (1, 2) and (2, 1) apart, and
// negative coordinates wrap to large unsigned values, which is well defined.
template <>
struct std::hash<Nimb::Engine::Vector2Int> {
    std::size_t operator()(Nimb::Engine::Vector2Int v) const noexcept {
        return static_cast<std::size_t>(v.x) * 73856093u ^ static_cast<std::size_t>(v.y) * 19349663u;
    }
};
// The same scheme with a third factor; with z at 0 the hash is that of the Vector2Int.
template <>
struct std::hash<Nimb::Engine::Vector3Int> {
    std::size_t operator()(Nimb::Engine::Vector3Int v) const noexcept {
        return static_cast<std::size_t>(v.x) * 73856093u ^ static_cast<std::size_t>(v.y) * 19349663u ^
               static_cast<std::size_t>(v.z) * 83492791u;
    }
};
