#pragma once

#include <optional>

#include "Base/Geometry/XZ.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Base {

// A globe that the flat world is bent onto. The ct space has its origin on top of the globe.
struct SphericalProperties {
    SphericalProperties(const Matrix4x4& worldToCtMatrix, const Matrix4x4& ctToWorldMatrix, float radius,
                        float visibleLimit);

    Vector3 GetSphereCenter() const { return SphereCenter; }

    Matrix4x4 WorldToCtMatrix;
    Matrix4x4 CtToWorldMatrix;
    float Radius;
    Vector3 SphereCenter;
    // How much of the globe is shown.
    float VisibleLimit;
};

struct SphericalPlace {
    Vector3 Position;
    Quaternion Rotation;
};

namespace SphericalHelper {

// Lengths along the ground become lengths along the globe. Nothing bends beyond a quarter turn.
Vector3 WorldToSpherical(Vector3 position, const SphericalProperties& properties);
// What stands upright stands upright on the globe.
SphericalPlace WorldToSpherical(Vector3 position, Quaternion rotation, const SphericalProperties& properties);
Matrix4x4 WorldToSpherical(const Matrix4x4& localToWorld, const SphericalProperties& properties);

// The flat point whose place on the globe the ray hits. The direction has the length 1.
std::optional<XZ> RaycastSpherical(const Ray& ray, const SphericalProperties& properties);

}

}
