/*
 * Works out how a camera state relates to the view: the size of what is seen, offsets in parts of
 * it, and the distance, root position and spin after zooming, turning or snapping. Angles are in
 * degrees and turned into radians on use. The zoom builds on the way from the elbow along the view
 * to the ground, so that a chosen ground point can keep its place on the screen.
 */
#include "World/Camera/Arm/Views.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Base/Numbers/Arithmetic.h"
#include "Base/Numbers/Rounding.h"

namespace Nimb::Game {

namespace {

// The angle is the vertical one: at distance 10 and 90 degrees the view is 2 * 10 * tan(45) = 20
// high.
float HeightOfView(float distance, float fieldOfView) {
    return 2 * distance * std::tan(fieldOfView / 2 * DegreesToRadians);
}

Vector3 Turned(float x, float y) { return Quaternion::Euler(x, y, 0) * Vector3::Forward; }

// Along the view, from the elbow down to the ground.
float WayToGround(const CameraState& state) {
    // At height 10 and tilt 30 the way is 10 / 0.5 = 20. Height 0 is handled apart, as a flat view
    // would otherwise give 0 / 0.
    return state.ElbowHeight == 0 ? 0 : state.ElbowHeight / std::sin(state.ElbowTilt * DegreesToRadians);
}

}

Vector2 ViewportOffsetCalculator::CalculateFrustumSize(float cameraDistance, float aspect, float fieldOfView) {
    const float height = HeightOfView(cameraDistance, fieldOfView);
    return {height * aspect, height};
}
Vector2 ViewportOffsetCalculator::GetCameraOffsetForViewportOffset(Vector2 viewportOffset, float cameraDistance,
                                                                   float aspect, float fieldOfView) {
    if (viewportOffset == Vector2()) return {};
    const Vector2 size = CalculateFrustumSize(cameraDistance, aspect, fieldOfView);
    // The camera moves against the shift of the picture. In a view of 40 by 20, a shift of 0.25 to
    // the side needs an offset of -10.
    return {-viewportOffset.x * size.x, -viewportOffset.y * size.y};
}
Vector2 ViewportOffsetCalculator::GetCameraOffsetForViewportOffset(Vector2 viewportOffset, const CameraState& state) {
    return GetCameraOffsetForViewportOffset(viewportOffset, state.CameraDistance, state.Aspect, state.FieldOfView);
}
Vector2 ViewportOffsetCalculator::GetViewportOffsetForCameraOffset(Vector2 cameraOffset, float cameraDistance,
                                                                   float aspect, float fieldOfView) {
    // No offset means no shift, even where the view has no size to divide by.
    if (cameraOffset == Vector2()) return {};
    const Vector2 size = CalculateFrustumSize(cameraDistance, aspect, fieldOfView);
    return {-cameraOffset.x / size.x, -cameraOffset.y / size.y};
}

Vector3 FrustumNormalCalculator::Forward(float tilt, float spin) { return Turned(-tilt, spin); }
// For tilt 60 and a field of view of 40 the pitch is 90 - 60 + 20 = 50, and for Bottom 10. The two
// lie a full field of view apart, evenly around a right angle to Forward at -60.
Vector3 FrustumNormalCalculator::Top(float tilt, float spin, float fieldOfView) {
    return Turned(90 - tilt + fieldOfView / 2, spin);
}
Vector3 FrustumNormalCalculator::Bottom(float tilt, float spin, float fieldOfView) {
    return Turned(90 - tilt - fieldOfView / 2, spin);
}

float CameraDistanceUtils::Scale(const CameraState& state, float scale) {
    const float way = WayToGround(state);
    // Scales the whole way from the camera to the ground, not just the arm. Distance 60 with 20 to
    // the ground and scale 2 gives 80 / 2 - 20 = 20. From distance 10 it would give -5, which the
    // overload below brings back into its range.
    return (state.CameraDistance + way) / scale - way;
}
float CameraDistanceUtils::Scale(const CameraState& state, float scale, float minDistance, float maxDistance,
                                 bool ignoreElbowHeight) {
    const float distance = ignoreElbowHeight ? state.CameraDistance / scale : Scale(state, scale);
    return Math::Clamp(distance, minDistance, maxDistance);
}

XZ FixedPointUtils::SpinPointAround(const XZ& point, const XZ& fixedPoint, float rotation) {
    const XZ way = point - fixedPoint;
    const float sine = std::sin(rotation * DegreesToRadians);
    const float cosine = std::cos(rotation * DegreesToRadians);
    // Turns the same way as the root's spin: 90 degrees around the origin takes (0, 1) to (1, 0).
    return fixedPoint + XZ(way.X * cosine + way.Z * sine, way.Z * cosine - way.X * sine);
}
void FixedPointUtils::SpinElbow(CameraState& state, const XZ& fixedPoint, float rotation) {
    // Spin and position turn by the same angle, so the fixed point stays where it is in the view.
    // The spin is not brought back into 0 to 360.
    state.RootSpin += rotation;
    state.RootPosition = SpinPointAround(state.RootPosition, fixedPoint, rotation);
}
void FixedPointUtils::SpinElbow(CameraState& state, const XZ& fixedPoint, float rotation, float min, float max) {
    // Only the part of the turn that fits is passed on: from 40 by 30 with a greatest spin of 60,
    // both turn by 20. The limits are compared with the spin as it stands, so 350 and -10 are not
    // the same here.
    SpinElbow(state, fixedPoint, Math::Clamp(state.RootSpin + rotation, min, max) - state.RootSpin);
}

void FixedPointUtils::Scale(CameraState& state, const XZ& fixedPoint, float scale, float minDistance, float maxDistance,
                            bool ignoreElbowHeight) {
    // Kept because the share below needs the distance from before the zoom.
    const float old = state.CameraDistance;
    state.CameraDistance = CameraDistanceUtils::Scale(state, scale, minDistance, maxDistance, ignoreElbowHeight);
    XZ ground;
    // At the end of the range nothing moves. If the view does not meet the ground, the new
    // distance stays but the root is left alone.
    if (state.CameraDistance == old || !GetGroundPoint(state, ground)) return;
    const float way = WayToGround(state);
    // Taken from the distance that was reached, so clamping is accounted for. From 60 to 20 with
    // 20 to the ground the share is 40 / 80, and the root moves half the way from the middle of
    // the view to the fixed point.
    const float share = (state.CameraDistance + way) / (old + way);
    state.RootPosition += (fixedPoint - ground) * (1 - share);
}

bool FixedPointUtils::GetGroundPoint(const CameraState& state, XZ& point) {
    // Set in any case, so the caller gets the root's position even when the result is false.
    point = state.RootPosition;
    if (std::abs(state.ElbowHeight) < 0.01f) return true;
    const float fall = std::tan(state.ElbowTilt * DegreesToRadians);
    const float ahead = state.ElbowHeight / fall;
    // A level view never meets the ground, and one that points upwards would only meet it behind
    // the camera.
    if (!std::isfinite(ahead) || std::sin(state.ElbowTilt * DegreesToRadians) <= 0) return false;
    const float spin = state.RootSpin * DegreesToRadians;
    // Spin 0 looks along z and spin 90 along x. At height 10 and tilt 45 the point lies 10 ahead
    // of the root.
    point += XZ(std::sin(spin), std::cos(spin)) * ahead;
    return true;
}

float RootSpinSnapUtils::Apply(float input, float snap, float offset) {
    const float value = input - offset;
    // Never negative, so spins below 0 snap properly: -10 with a snap of 90 leaves 80 and goes up
    // to 0.
    const float rest = ModPositive(value, snap);
    // Half a step goes up. With snap 90 and offset 45, an input of 100 leaves 55, goes up to 90
    // and ends at 135.
    return (rest >= snap / 2 ? value - rest + snap : value - rest) + offset;
}
bool RootSpinSnapUtils::TryApply(CameraState& state, float snap, float offset) {
    // The snapped spin is stored even if the result is false; the result only tells whether it
    // differs noticeably.
    const float old = std::exchange(state.RootSpin, Apply(state.RootSpin, snap, offset));
    // Grows with the spins, about 0.0004 at 360. The tiny lower bound keeps it above 0, so that
    // going from 0 to 0 does not count as a change.
    const float tolerance = std::max(1e-6f * std::max(std::abs(old), std::abs(state.RootSpin)),
                                     8 * std::numeric_limits<float>::denorm_min());
    return std::abs(old - state.RootSpin) >= tolerance;
}
int RootSpinSnapUtils::GetSnapIndex(float rootSpin, float snap, float offset) {
    // Counts the steps in a cycle of four, which is a full turn for a snap of 90: 350 rounds to 4
    // and gives 0, and -90 gives 3. Exact halves go to the even step, so 45 gives 0.
    return ModPositive(RoundHalfToEven((static_cast<double>(rootSpin) - offset) / snap), 4);
}

}
