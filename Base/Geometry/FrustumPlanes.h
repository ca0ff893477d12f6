#pragma once

#include <array>
#include <optional>
#include <span>

#include "Base/Geometry/Fwd.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Base {

// What a camera sees, as a plain value for the jobs that cull. The planes point inwards: left, right, down, up, near
// and far, each with its normal first and its distance last.
class FrustumPlanes {
public:
    enum class InsideResult { Out, In, Partial };

    FrustumPlanes() = default;
    // Throws an IndexOutOfRangeException for fewer than six.
    explicit FrustumPlanes(std::span<const Plane> planes);
    static FrustumPlanes WithFarPlane(const FrustumPlanes& planes, Vector4 farPlane);
    // Moves the far plane to that fraction of the way from the near plane.
    static FrustumPlanes LimitVisibleRange(const FrustumPlanes& planes, float visibleRange);

    InsideResult Inside(Vector3 min, Vector3 max) const;
    InsideResult InsideFarPlane(Vector3 min, Vector3 max) const;
    InsideResult InsideDownPlane(Vector3 center) const;
    // Spheres are kept until they lie a whole radius outside, so that nothing vanishes at the edge.
    InsideResult Inside(Vector3 center, float radius) const;

private:
    std::array<Vector4, 6> _planes;
};

// The planes of a culling camera, taken once in each frame after the camera has moved.
class FrustumFrameBuffer {
public:
    Matrix4x4 WorldToProjection = Matrix4x4::Identity;

    const std::array<Plane, 6>& Get() const { return _planes; }
    // Throws an IndexOutOfRangeException for more than six.
    void CopyTo(std::span<Plane> target) const;

    // Only what lies before the detail plane is drawn in most detail. The distance counts from the next Update.
    std::optional<Plane> GetDetailPlane() const { return _detailPlane; }
    void SetDetailDistance(float distance) { _detailDistance = distance; }
    void UnsetDetailDistance() { _detailDistance.reset(); }

    void Update(const Camera& camera);

private:
    std::array<Plane, 6> _planes;
    std::optional<float> _detailDistance;
    std::optional<Plane> _detailPlane;
};

}
