/*
 * Derives tilt, field of view and picture offset from the camera's distance, and limits or snaps
 * that distance. CameraDistanceConstraintPass chains the single steps for one set of settings and
 * reports whether any of them changed the state. The snap passes work from a list of steps
 * instead: one jumps to the closest step, another leaves the distance alone and blends the view
 * between its two neighbours. The searches rely on ascending distances and at least one entry.
 */
#include "World/Camera/Passes/DistancePasses.h"

#include <algorithm>
#include <cmath>

namespace Nimb::Game {

namespace {

// Writes the value in any case and compares exactly, so even a tiny difference counts as a change.
bool Change(float& value, float changed) { return std::exchange(value, changed) != changed; }

// Measures in doublings: seen from 100, both 50 and 200 are 1 away, though they differ by 50 and
// 100.
float Nearness(float snap, float distance) { return std::abs(std::log2(snap / distance)); }

// The tilt is set first, because the offset is calculated from the state that already has it.
void SetView(CameraState& state, float tilt, float viewportOffsetY) {
    state.ElbowTilt = tilt;
    state.CameraOffset = ViewportOffsetCalculator::GetCameraOffsetForViewportOffset({0, viewportOffsetY}, state);
}

}

bool CameraDistanceClampPass::TryApply(CameraState& state, float min, float max) {
    return Change(state.CameraDistance, Math::Clamp(state.CameraDistance, min, max));
}

// Distances and tilts are copied now, but the curve is read through the reference on each call.
ElbowTiltByCameraDistancePass::ElbowTiltByCameraDistancePass(const CameraDistanceLimitConfig& limitConfig)
    : ElbowTiltByCameraDistancePass(
          limitConfig.MinDistance, limitConfig.MaxDistance, limitConfig.MinTilt, limitConfig.MaxTilt,
          [&limitConfig](float progress) { return limitConfig.TiltCurve->Evaluate(progress); }) {}

bool ElbowTiltByCameraDistancePass::TryApply(CameraState& state, const CameraDistanceLimitConfig& limitConfig) {
    return Change(state.ElbowTilt, limitConfig.CalculateTilt(state.CameraDistance));
}
bool ElbowTiltByCameraDistancePass::TryApply(CameraState& state) const {
    const float progress = Math::InverseLerp(_cameraDistanceA, _cameraDistanceB, state.CameraDistance);
    return Change(state.ElbowTilt, Lerp(_elbowTiltA, _elbowTiltB, _easeFunc(progress)));
}

// Goes from 14 at distance 0 to 16 at 400; halfway, at 200, the ease gives 0.5 and the result is
// 15.
const std::shared_ptr<FovByCameraDistancePass> FovByCameraDistancePass::Default =
    std::make_shared<FovByCameraDistancePass>(0.0f, 400.0f, 14.0f, 16.0f, Ease::InOutSine);

float FovByCameraDistancePass::Calculate(float distance) const {
    return Lerp(_fovA, _fovB, Evaluate(_ease, Math::InverseLerp(_cameraDistanceA, _cameraDistanceB, distance)));
}

bool ViewportOffsetPass::TryApply(CameraState& state, Vector2 viewportOffset) {
    const Vector2 old = std::exchange(
        state.CameraOffset, ViewportOffsetCalculator::GetCameraOffsetForViewportOffset(viewportOffset, state));
    const Vector2 way = state.CameraOffset - old;
    // Compares the squared length, so a move shorter than 0.00001 is written but not reported as a
    // change.
    return Dot(way, way) >= 1e-10f;
}

// The order matters: the distance is clamped before tilt and field of view are taken from it, and
// the offset comes last because it is calculated from the state with all three. Each step runs
// even when an earlier one has already reported a change, since |= does not cut the evaluation
// short.
bool CameraDistanceConstraintPass::TryApply(CameraState& state, const CameraConfig& cameraConfig) {
    const CameraDistanceLimitConfig& limits = *cameraConfig.CameraDistanceLimitConfig;
    bool isChanged = CameraDistanceClampPass::TryApply(state, limits);
    if (cameraConfig.IsTiltByDistanceEnabled) isChanged |= ElbowTiltByCameraDistancePass::TryApply(state, limits);
    const float fieldOfView = cameraConfig.FieldOfView
                                  ? *cameraConfig.FieldOfView
                                  : FovByCameraDistancePass::Default->Calculate(state.CameraDistance);
    isChanged |= Change(state.FieldOfView, fieldOfView);
    isChanged |= ViewportOffsetPass::TryApply(state, cameraConfig.ViewportOffset());
    return isChanged;
}

// Walks on while the next snap is at least as near and stops at the first that is worse. With
// snaps 50 and 200, a distance of 100 is a tie and gives index 1.
std::size_t CameraDistanceSnapPass::GetClosestSnapIndex(const std::vector<float>& snaps, float distance) {
    std::size_t next = 1;
    while (next < snaps.size() && Nearness(snaps[next - 1], distance) >= Nearness(snaps[next], distance)) ++next;
    return next - 1;
}

// The strict comparison stops at a tie, so 50 and 200 give index 0 for a distance of 100.
std::size_t CameraZoomSnapPass::GetClosestSnapIndex(const std::vector<CameraZoomSnapConfig>& snaps, float distance) {
    const auto nearness = [&](std::size_t index) { return Nearness(snaps[index].Distance, distance); };
    std::size_t next = 1;
    while (next < snaps.size() && nearness(next - 1) > nearness(next)) ++next;
    return next - 1;
}
void CameraZoomSnapPass::Apply(CameraState& state, float) {
    const CameraZoomSnapConfig& snap = _snaps[GetClosestSnapIndex(_snaps, state.CameraDistance)];
    state.CameraDistance = snap.Distance;
    SetView(state, snap.Tilt, snap.ViewportOffsetY);
}

// With steps at 10, 20 and 40, a distance of 25 gives index 1, and so does exactly 20. The
// distance must not lie below the first step, or the subtraction wraps around.
std::size_t LerpCameraZoomSnapPass::GetCurrentSnapStep(const std::vector<CameraZoomSnapConfig>& snaps, float distance) {
    const auto next = std::ranges::upper_bound(snaps, distance, {}, &CameraZoomSnapConfig::Distance);
    return static_cast<std::size_t>(next - snaps.begin()) - 1;
}
void LerpCameraZoomSnapPass::Apply(CameraState& state, float) {
    const float distance = state.CameraDistance;
    // At or beyond either end, tilt and offset stay as they are. This also guarantees that step +
    // 1 exists below.
    if (distance <= _snaps.front().Distance || distance >= _snaps.back().Distance) return;
    const std::size_t step = GetCurrentSnapStep(_snaps, distance);
    const CameraZoomSnapConfig& a = _snaps[step];
    const CameraZoomSnapConfig& b = _snaps[step + 1];
    // For 25 between 20 and 40 this is 0.25, so tilts of 30 and 50 blend to 35.
    const float progress = Math::InverseLerp(a.Distance, b.Distance, distance);
    SetView(state, Lerp(a.Tilt, b.Tilt, progress), Lerp(a.ViewportOffsetY, b.ViewportOffsetY, progress));
}

}
