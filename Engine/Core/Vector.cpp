/*
 * Implements the vector functions that need roots, angles or text. One template each for
 * normalizing and moving serves both Vector2 and Vector3. Input without a usable direction gets a
 * fixed answer instead of a division by a length near zero.
 */
#include "Engine/Core/Vector.h"

#include <fmt/format.h>

#include <algorithm>

namespace Nimb::Engine {

namespace {

constexpr float shortestDirection = 1e-5f;

template <class Vector>
Vector Normalize(Vector vector) {
    const float length = vector.Length();
    return length > shortestDirection ? vector / length : Vector();
}

template <class Vector>
Vector Move(Vector from, Vector to, float distance) {
    const Vector way = to - from;
    const float length = way.Length();
    // The last step lands exactly on the target instead of passing it. The test for zero matters
    // when distance is negative and both points are equal.
    return length <= distance || length == 0 ? to : from + way / length * distance;
}

}

Vector2 Vector2::Normalized() const { return Normalize(*this); }
Vector3 Vector3::Normalized() const { return Normalize(*this); }

Vector2 MoveTowards(Vector2 from, Vector2 to, float distance) { return Move(from, to, distance); }
Vector3 MoveTowards(Vector3 from, Vector3 to, float distance) { return Move(from, to, distance); }

float Angle(Vector3 from, Vector3 to) {
    const float lengths = std::sqrt(from.SquaredLength() * to.SquaredLength());
    if (lengths < 1e-15f) return 0;
    // Rounding can push the quotient just beyond 1, for which acos gives NaN.
    return std::acos(std::clamp(Dot(from, to) / lengths, -1.0f, 1.0f)) * RadiansToDegrees;
}

float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) {
    const float angle = Angle(from, to);
    // The cross product tells the side: from Forward to Right around Up it points up, so the angle
    // is 90, and the way back gives -90.
    return Dot(axis, Cross(from, to)) < 0 ? -angle : angle;
}

Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal) {
    const float squared = normal.SquaredLength();
    // Dividing by the squared length lets the normal have any length that is not nearly zero.
    return squared < 1e-12f ? vector : vector - normal * (Dot(vector, normal) / squared);
}

std::string ToString(Vector2 v) { return fmt::format("({:.2f}, {:.2f})", v.x, v.y); }
std::string ToString(Vector3 v) { return fmt::format("({:.2f}, {:.2f}, {:.2f})", v.x, v.y, v.z); }

}
