/*
 * Builds, combines and blends rotations held as four floats; angles come in and go out as degrees
 * and are radians in between. Euler, the half turn in FromToRotation and the fallback of
 * LookRotation come down to AngleAxis or the shortest turn, while LookRotation otherwise goes
 * through a matrix. Inverse and the turning of a vector count on unit length without checking it,
 * which is why FromToRotation and the Slerps end in Normalized.
 */
#include <algorithm>

#include "Engine/Core/Rotation.h"

namespace Nimb::Engine {

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    const Vector3 direction = axis.Normalized();
    const float half = degrees * DegreesToRadians / 2;
    const float sine = std::sin(half);
    // 90 degrees about Y gives (0, 0.707, 0, 0.707): the sine and cosine of 45, because turning a
    // vector applies the half angle twice.
    return {direction.x * sine, direction.y * sine, direction.z * sine, std::cos(half)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
    return AngleAxis(degrees.y, Vector3::Up) * AngleAxis(degrees.x, Vector3::Right) *
           AngleAxis(degrees.z, Vector3::Forward);
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    const Vector3 z = forward.Normalized();
    if (z == Vector3::Zero) return Identity;
    Vector3 x = Cross(up, z).Normalized();
    // With up along the direction there is no side axis to take from it, so the shortest turn has
    // to do.
    if (x == Vector3::Zero) return FromToRotation(Vector3::Forward, z);
    const Vector3 y = Cross(z, x);
    Matrix4x4 matrix = Matrix4x4::Identity;
    const Vector3 axes[] = {x, y, z};
    for (int column = 0; column < 3; ++column) {
        matrix(0, column) = axes[column].x;
        matrix(1, column) = axes[column].y;
        matrix(2, column) = axes[column].z;
    }
    return matrix.Rotation();
}

Quaternion Quaternion::FromToRotation(Vector3 from, Vector3 to) {
    const Vector3 a = from.Normalized();
    const Vector3 b = to.Normalized();
    const float cosine = Dot(a, b);
    if (cosine > 0.999999f) return Identity;
    // For opposite directions the cross product and 1 + cosine both vanish. Any axis at right
    // angles to a will do, and Up steps in when a itself lies along X.
    if (cosine < -0.999999f) {
        Vector3 axis = Cross(Vector3::Right, a);
        if (axis.SquaredLength() < 1e-6f) axis = Cross(Vector3::Up, a);
        return AngleAxis(180, axis);
    }
    const Vector3 axis = Cross(a, b);
    // The parts have the lengths sin t and 1 + cos t, whose ratio is tan(t / 2), so normalizing
    // gives the half angle without trigonometry.
    return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.Normalized();
}

Vector3 Quaternion::EulerAngles() const {
    const Quaternion q = Normalized();
    const float sineX = 2 * (q.w * q.x - q.y * q.z);
    Vector3 angles;
    // Looking straight up or down, turns about Y and Z are the same, and all of it goes to Y.
    if (std::abs(sineX) > 0.999999f) {
        angles = {std::copysign(Pi / 2, sineX), 2 * std::atan2(q.y, q.w), 0};
    } else {
        angles.x = std::asin(sineX);
        angles.y = std::atan2(2 * (q.w * q.y + q.x * q.z), 1 - 2 * (q.x * q.x + q.y * q.y));
        angles.z = std::atan2(2 * (q.w * q.z + q.x * q.y), 1 - 2 * (q.x * q.x + q.z * q.z));
    }
    // Brings negative angles round by a full turn: -10 becomes 350.
    const auto positive = [](float radians) {
        const float degrees = radians * RadiansToDegrees;
        return degrees < 0 ? degrees + 360 : degrees;
    };
    return {positive(angles.x), positive(angles.y), positive(angles.z)};
}

Quaternion Quaternion::Inverse() const { return {-x, -y, -z, w}; }

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(Dot(*this, *this));
    return length < 1e-12f ? Identity : Quaternion{x / length, y / length, z / length, w / length};
}

Quaternion Quaternion::operator*(Quaternion q) const {
    return {w * q.x + x * q.w + y * q.z - z * q.y, w * q.y + y * q.w + z * q.x - x * q.z,
            w * q.z + z * q.w + x * q.y - y * q.x, w * q.w - x * q.x - y * q.y - z * q.z};
}

Vector3 Quaternion::operator*(Vector3 v) const {
    const Vector3 axis{x, y, z};
    const Vector3 twice = Cross(axis, v) * 2;
    return v + twice * w + Cross(axis, twice);
}

Quaternion Slerp(Quaternion from, Quaternion to, float weight) { return SlerpUnclamped(from, to, Clamp01(weight)); }
Quaternion SlerpUnclamped(Quaternion from, Quaternion to, float weight) {
    float cosine = Dot(from, to);
    // Both signs stand for the same turn; the nearer one is the short way round.
    const float sign = cosine < 0 ? -1.0f : 1.0f;
    cosine *= sign;
    float fromWeight = 1 - weight;
    float toWeight = weight;
    // Near-equal rotations would divide by a sine close to 0, and rounding can push the cosine
    // past 1, where acos gives NaN. Plain weights are close enough there.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine);
        fromWeight = std::sin(fromWeight * angle) / std::sin(angle);
        toWeight = std::sin(toWeight * angle) / std::sin(angle);
    }
    toWeight *= sign;
    return Quaternion{from.x * fromWeight + to.x * toWeight, from.y * fromWeight + to.y * toWeight,
                      from.z * fromWeight + to.z * toWeight, from.w * fromWeight + to.w * toWeight}
        .Normalized();
}

float Angle(Quaternion from, Quaternion to) {
    const float cosine = std::min(std::abs(Dot(from, to)), 1.0f);
    return cosine > 0.999999f ? 0 : 2 * std::acos(cosine) * RadiansToDegrees;
}

Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees) {
    const float angle = Angle(from, to);
    // With 90 degrees to go and 30 allowed, the weight is 1/3. The test for 0 keeps a negative
    // step from dividing by it.
    return angle <= degrees || angle == 0 ? to : Slerp(from, to, degrees / angle);
}

}
