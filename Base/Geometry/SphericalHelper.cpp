/*
 * Bends flat world positions, rotations and matrices onto a globe, and finds the flat point under
 * a ray. Each way of bending goes into ct space, takes the distances along X and Z as angles, and
 * returns to world space. RaycastSpherical undoes the same formula for points on the surface, so a
 * change to one needs the matching change in the other.
 */
#include "Base/Geometry/SphericalHelper.h"

#include <cmath>

namespace Nimb::Base {

namespace {

// Arc length divided by radius, so 5 metres on a globe of radius 10 are 0.5.
struct Angles {
    // Along X and Z, in radians.
    float X, Z;
};

// What is no number is as far away as can be.
float ToAngle(float length, float radius) {
    constexpr float quarterTurn = 1.5707964f;
    const float angle = length / radius;
    // Both comparisons are false for NaN, which therefore ends as a quarter turn; std::clamp would
    // hand it on.
    return angle < -quarterTurn ? -quarterTurn : angle < quarterTurn ? angle : quarterTurn;
}

Angles AnglesOf(Vector3 ctPosition, float radius) {
    return {ToAngle(ctPosition.x, radius), ToAngle(ctPosition.z, radius)};
}

}

// The centre lies one radius below the top of the globe. It is worked out once here, so changing
// Radius or CtToWorldMatrix afterwards leaves it behind.
SphericalProperties::SphericalProperties(const Matrix4x4& worldToCtMatrix, const Matrix4x4& ctToWorldMatrix,
                                         float radius, float visibleLimit)
    : WorldToCtMatrix(worldToCtMatrix),
      CtToWorldMatrix(ctToWorldMatrix),
      Radius(radius),
      SphereCenter(ctToWorldMatrix.MultiplyPoint3x4({0, -radius, 0})),
      VisibleLimit(visibleLimit) {}

Vector3 SphericalHelper::WorldToSpherical(Vector3 position, const SphericalProperties& properties) {
    const Vector3 flat = properties.WorldToCtMatrix.MultiplyPoint3x4(position);
    const Angles angles = AnglesOf(flat, properties.Radius);
    // The distance from the centre, which bending keeps. With radius 10, a point 2 above the
    // origin is 12 from the centre and ends at 12 - 10 = 2 again.
    const float height = flat.y + properties.Radius;
    return properties.CtToWorldMatrix.MultiplyPoint3x4(
        {height * std::sin(angles.X), height * std::cos(angles.X) * std::cos(angles.Z) - properties.Radius,
         height * std::cos(angles.X) * std::sin(angles.Z)});
}

SphericalPlace SphericalHelper::WorldToSpherical(Vector3 position, Quaternion rotation,
                                                 const SphericalProperties& properties) {
    const Angles angles = AnglesOf(properties.WorldToCtMatrix.MultiplyPoint3x4(position), properties.Radius);
    // The turn about Forward acts first and the one about Right second. This takes the up axis to
    // (sin X, cos X cos Z, cos X sin Z), the direction used for the position; in the other order
    // the two would disagree.
    const Quaternion bend = Quaternion::AngleAxis(angles.Z * RadiansToDegrees, Vector3::Right) *
                            Quaternion::AngleAxis(-angles.X * RadiansToDegrees, Vector3::Forward);
    // Read from the right: the rotation goes into ct space, is bent there and returns to the
    // world.
    return {WorldToSpherical(position, properties),
            properties.CtToWorldMatrix.Rotation() * bend * properties.WorldToCtMatrix.Rotation() * rotation};
}

Matrix4x4 SphericalHelper::WorldToSpherical(const Matrix4x4& localToWorld, const SphericalProperties& properties) {
    const auto [position, rotation] = WorldToSpherical(localToWorld.Position(), localToWorld.Rotation(), properties);
    // The scale is carried over unbent, and a shear in the matrix is lost because TRS has no place
    // for it.
    return Matrix4x4::TRS(position, rotation, localToWorld.LossyScale());
}

std::optional<XZ> SphericalHelper::RaycastSpherical(const Ray& ray, const SphericalProperties& properties) {
    const float radius = properties.Radius;
    const Vector3 origin = ray.Origin - properties.SphereCenter;
    // How far along the ray it comes closest to the centre, which holds only for a direction of
    // length 1.
    const float nearest = -Dot(ray.Direction, origin);
    const Vector3 closest = origin + ray.Direction * nearest;
    const float depth = radius * radius - Dot(closest, closest);
    // Half the chord inside the globe is the root of this: radius 5 and a closest distance of 3
    // give 16, so the ray enters 4 before that point. Written as a negation so that NaN counts as
    // a miss, like a ray that only touches.
    if (!(depth > 0)) return {};
    // On the globe as it is turned, and from there back to where the flat point lies.
    const Vector3 hit = ray.GetPoint(nearest - std::sqrt(depth));
    const Vector3 place = properties.WorldToCtMatrix.MultiplyPoint3x4(hit) / radius;
    // On the unit globe x is sin X and z is cos X sin Z. The root is cos X, and dividing by it
    // leaves sin Z. Times the radius, the angles are lengths on the ground again.
    const Vector3 flat{std::asin(place.x), 0, std::asin(place.z / std::sqrt(1 - place.x * place.x))};
    return XZ(properties.CtToWorldMatrix.MultiplyPoint3x4(flat * radius));
}

}
