/*
 * Tests boxes, spheres and points against the six planes of a camera, and refreshes those planes
 * from the camera. A signed distance to an inward-pointing plane decides each test, negative being
 * outside. One plane with the shape outside settles the result, so a shape that is beyond a corner
 * of the frustum but outside no single plane still counts as Partial.
 */
#include "Base/Geometry/FrustumPlanes.h"

#include <algorithm>

#include "Engine/Core/Errors.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Frustum.h"

namespace Nimb::Base {

namespace {

using InsideResult = FrustumPlanes::InsideResult;

// These indices follow the plane order left, right, down, up, near, far, and must change along
// with it.
constexpr std::size_t DownPlane = 2;
constexpr std::size_t NearPlane = 4;
constexpr std::size_t FarPlane = 5;

Vector3 NormalOf(Vector4 plane) { return {plane.x, plane.y, plane.z}; }
Vector4 ToVector4(const Plane& plane) { return {plane.Normal.x, plane.Normal.y, plane.Normal.z, plane.Distance}; }

float DistanceTo(Vector4 plane, Vector3 point) { return Dot(NormalOf(plane), point) + plane.w; }

// The corner of a box on the side to which the normal points.
Vector3 CornerAlong(Vector3 normal, Vector3 min, Vector3 max) {
    return {normal.x < 0 ? min.x : max.x, normal.y < 0 ? min.y : max.y, normal.z < 0 ? min.z : max.z};
}

InsideResult InsideOfPlane(Vector4 plane, Vector3 min, Vector3 max) {
    const Vector3 normal = NormalOf(plane);
    // The corner furthest along the normal decides Out, and the opposite one, found by swapping
    // min and max, decides In. With normal (0, 1, 0) and distance 0, a box from y = -1 to y = 2
    // yields 2 and then -1, so it is Partial.
    if (DistanceTo(plane, CornerAlong(normal, min, max)) < 0) return InsideResult::Out;
    return DistanceTo(plane, CornerAlong(normal, max, min)) <= 0 ? InsideResult::Partial : InsideResult::In;
}

InsideResult InsideOfPlane(Vector4 plane, Vector3 center, float radius) {
    const float distance = DistanceTo(plane, center);
    // With radius 5, a centre at distance -10 is still Partial and one at -11 is Out. In depends
    // on the centre alone.
    if (distance + 2 * radius < 0) return InsideResult::Out;
    return distance <= 0 ? InsideResult::Partial : InsideResult::In;
}

// Stops at the first plane that has the shape on its outer side.
template <class... Shape>
InsideResult InsideOfAll(std::span<const Vector4> planes, Shape... shape) {
    InsideResult result = InsideResult::In;
    for (const Vector4 plane : planes) {
        const InsideResult inside = InsideOfPlane(plane, shape...);
        if (inside == InsideResult::Out) return inside;
        if (inside == InsideResult::Partial) result = inside;
    }
    return result;
}

}

FrustumPlanes::FrustumPlanes(std::span<const Plane> planes) {
    if (planes.size() < _planes.size()) throw IndexOutOfRangeException("A frustum has six planes.");
    std::ranges::transform(planes.first(_planes.size()), _planes.begin(), ToVector4);
}

FrustumPlanes FrustumPlanes::WithFarPlane(const FrustumPlanes& planes, Vector4 farPlane) {
    FrustumPlanes changed = planes;
    changed._planes[FarPlane] = farPlane;
    return changed;
}

FrustumPlanes FrustumPlanes::LimitVisibleRange(const FrustumPlanes& planes, float visibleRange) {
    const Vector4 nearPlane = planes._planes[NearPlane], farPlane = planes._planes[FarPlane];
    // Both points are mirrored through the origin, which the final dot product makes up for. With
    // near (0, 0, 1, -1), far (0, 0, -1, 100) and a range of 0.5, the points have z = -1 and z =
    // -100, the middle is -50.5 and the new distance 50.5, a plane at z = 50.5.
    const Vector3 nearPoint = NormalOf(nearPlane) * nearPlane.w, farPoint = NormalOf(farPlane) * farPlane.w;
    const float distance = Dot(NormalOf(farPlane), LerpUnclamped(nearPoint, farPoint, visibleRange));
    return WithFarPlane(planes, {farPlane.x, farPlane.y, farPlane.z, distance});
}

InsideResult FrustumPlanes::Inside(Vector3 min, Vector3 max) const { return InsideOfAll(_planes, min, max); }
InsideResult FrustumPlanes::InsideFarPlane(Vector3 min, Vector3 max) const {
    return InsideOfPlane(_planes[FarPlane], min, max);
}
InsideResult FrustumPlanes::InsideDownPlane(Vector3 center) const {
    // A box with equal corners is a point, so Partial remains only for a centre exactly on the
    // plane.
    return InsideOfPlane(_planes[DownPlane], center, center);
}
InsideResult FrustumPlanes::Inside(Vector3 center, float radius) const { return InsideOfAll(_planes, center, radius); }

void FrustumFrameBuffer::CopyTo(std::span<Plane> target) const {
    // A shorter target gets the leading planes. A longer one gets all six before the exception is
    // thrown.
    std::ranges::copy(std::span(_planes).first(std::min(target.size(), _planes.size())), target.begin());
    if (target.size() > _planes.size()) throw IndexOutOfRangeException("A frustum has only six planes.");
}

void FrustumFrameBuffer::Update(const Camera& camera) {
    WorldToProjection = camera.ProjectionMatrix() * camera.WorldToCameraMatrix();
    _planes = Frustum(WorldToProjection).Planes();
    // Cleared before the early return, or the old plane would stay after UnsetDetailDistance.
    _detailPlane.reset();
    if (!_detailDistance) return;
    const Vector3 ahead = camera.GetTransform().TransformPoint({0, 0, *_detailDistance});
    // Takes its normal from the far plane, so _planes must be refreshed first.
    _detailPlane = Plane::Through(ahead, _planes[FarPlane].Normal);
}

}
