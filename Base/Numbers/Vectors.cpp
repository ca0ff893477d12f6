/*
 * Clamps, rounds, compares and measures vectors, angles and rectangles, and derives repeatable
 * numbers from cells. Nothing is stored here; RandomBetweenXY draws from the engine's generator,
 * while the cell functions depend on their arguments alone. Conversions to int go through
 * Rounding.h, so that values out of range end at the limits of int.
 */
#include "Base/Numbers/Vectors.h"

#include <algorithm>
#include <limits>

#include "Base/Numbers/Rounding.h"
#include "Engine/Core/Random.h"

namespace Nimb::Base {

Vector3 Clamp(Vector3 v, Vector3 min, Vector3 max) {
    // Unlike std::clamp, this takes limits in the wrong order.
    const auto clamp = [](float value, float low, float high) {
        // The lower limit is tested first: with limits 5 and 1, 3 becomes 5 and 7 becomes 1. NaN
        // fails both tests and passes through.
        return value < low ? low : value > high ? high : value;
    };
    return {clamp(v.x, min.x, max.x), clamp(v.y, min.y, max.y), clamp(v.z, min.z, max.z)};
}

Vector2Int Floor(Vector2 v) { return {FloorToInt(v.x), FloorToInt(v.y)}; }
Vector3Int Floor(Vector3 v) { return {FloorToInt(v.x), FloorToInt(v.y), FloorToInt(v.z)}; }
Vector3Int Round(Vector3 v) { return {RoundHalfToEven(v.x), RoundHalfToEven(v.y), RoundHalfToEven(v.z)}; }

bool Approximately(float a, float b) {
    constexpr float smallest = std::numeric_limits<float>::denorm_min();
    // The allowance follows the larger number. Its tiny lower bound lets two zeros count as equal,
    // since 0 < 0 would be false.
    return std::abs(b - a) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * smallest);
}
bool Approximately(Vector2 a, Vector2 b) { return Approximately(a.x, b.x) && Approximately(a.y, b.y); }
bool Approximately(Vector3 a, Vector3 b) { return Approximately(XY(a), XY(b)) && Approximately(a.z, b.z); }
// q and -q are the same turn, hence the absolute value. Unit quaternions up to about 0.16 degrees
// apart pass.
bool Approximately(Quaternion a, Quaternion b) { return std::abs(Dot(a, b)) > 0.999999f; }
bool Approximately(Vector2 a, Vector2 b, float tolerance) {
    return Approximately(a.x, b.x, tolerance) && Approximately(a.y, b.y, tolerance);
}

float EulerAngleAsRad(Vector2 direction) { return std::atan2(direction.y, direction.x); }
float EulerAngleAsDeg(Vector2 direction) { return EulerAngleAsRad(direction) * RadiansToDegrees; }
Vector2 RadTo2(float radians) { return {std::cos(radians), std::sin(radians)}; }
Vector2 DegTo2(float degrees) { return RadTo2(degrees * DegreesToRadians); }
float WrapDeg(float degrees) { return ModPositive(degrees, 360.0f); }

bool InsideSquare(Vector2 point, Vector2 center, float halfWidth, float offsetX, float offsetY) {
    return std::abs(point.x + offsetX - center.x) < halfWidth && std::abs(point.y + offsetY - center.y) < halfWidth;
}

float SqrDistance(const Rect& rect, Vector2 point) {
    const Vector2 center = rect.Center();
    // Between the two edges the difference is negative and counts as 0, so only what lies beyond
    // an edge remains.
    const float x = std::max(std::abs(point.x - center.x) - rect.width / 2, 0.0f);
    const float y = std::max(std::abs(point.y - center.y) - rect.height / 2, 0.0f);
    return x * x + y * y;
}
float Distance(const Rect& rect, Vector2 point) { return std::sqrt(SqrDistance(rect, point)); }

float ReferenceScale(Vector3 size, float referenceSize, float referenceHeight) {
    // Dividing by the larger of reference and size keeps each quotient at 1 or below, so small
    // things are not enlarged. Width and depth share one limit, and the tightest fit wins.
    return std::min(referenceSize / std::max({referenceSize, size.x, size.z}),
                    referenceHeight / std::max(referenceHeight, size.y));
}
float ReferenceScale(Vector3Int size, float referenceSize, float referenceHeight) {
    return ReferenceScale(ToFloat(size), referenceSize, referenceHeight);
}

float RandomBetweenXY(Vector2 range) { return Engine::Random::Range(range.x, range.y); }

int GetRandomFullInt(Vector2Int cell, int seed) {
    // The products are taken before the ^. Another factor or shift would give the cells other
    // numbers and so change what is built on them.
    int hash = seed ^ cell.x * 1619 ^ cell.y * 31337;
    hash = hash * hash * hash * 60493;
    return hash ^ hash >> 13;
}
// The hash may be negative, and a plain % would then give a negative result.
int GetRandomInt(Vector2Int cell, int divisor, int seed) { return ModPositive(GetRandomFullInt(cell, seed), divisor); }

}
