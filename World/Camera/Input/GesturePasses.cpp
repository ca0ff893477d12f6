/*
 * Works out how the passes change the CameraState, from the gesture or mouse buffer of the frame.
 * Where a pass can work about a ground point, it does so when one is wanted and found, and
 * otherwise changes only the spin or the distance. Pans also feed a root velocity, which later
 * frames use and damp.
 */
#include "World/Camera/Input/GesturePasses.h"

#include <cmath>

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Arm/Views.h"

namespace Nimb::Game {

namespace {

// Hardly a tenth after 0.2 seconds, but nearly all of it when a frame goes by without news from the finger.
constexpr float leftAfterASecondAtRest = 0.000005f;

void Turn(CameraState& state, float angle, const std::optional<XZ>& fixedPoint) {
    if (fixedPoint) return FixedPointUtils::SpinElbow(state, *fixedPoint, angle);
    state.RootSpin += angle;
}

std::optional<XZ> GroundPointIf(bool isWanted, const Camera& camera, Vector2 screenPoint) {
    return isWanted ? ScreenPointToGroundPoint(camera, screenPoint) : std::nullopt;
}

float TiltedBy(const CameraState& state, Vector2 screenDelta, const OnePointTurn& turn) {
    return Math::Clamp(state.ElbowTilt - screenDelta.y * turn.TiltMultiplier, turn.MinTilt, turn.MaxTilt);
}

}

void GestureVelocityFeedPass::Apply(CameraState& state, float deltaTime) {
    const std::optional<XZ>& pan = _gestureFrameBuffer.Pan;
    if (!pan) state.RootVelocity = state.RootVelocity * std::pow(leftAfterASecondAtRest, deltaTime);
    // Zero time or a pan without length would mean a division by zero below; the velocity then
    // stays as it is.
    if (deltaTime == 0 || !pan || pan->Approximately({}, 0.001f)) return;
    const float speed = pan->Magnitude() / deltaTime;
    const float limit = _maxSpeed * state.CameraDistance;
    // The speed nears the limit without passing it: with a limit of 10, a pan at 10 gives 6.3 and
    // one at 30 gives 9.5.
    state.RootVelocity = *pan * (limit * (1 - std::exp(-speed / limit)) / pan->Magnitude());
}

void GestureOnePointRotationPass::Apply(CameraState& state, float) {
    const std::optional<Vector2>& delta = _gestureFrameBuffer.ScreenDelta;
    if (!delta) return;
    state.RootSpin += delta->x * _turn.SpinMultiplier;
    state.ElbowTilt = TiltedBy(state, *delta, _turn);
}

void GestureOnePointFixedCameraPass::Apply(CameraState& state, float) {
    const std::optional<Vector2>& delta = _gestureFrameBuffer.ScreenDelta;
    if (!delta) return;
    const XZ fixed(_camera.GetTransform().Position());
    FixedPointUtils::SpinElbow(state, fixed, delta->x * _turn.SpinMultiplier, _minRootSpin, _maxRootSpin);
    const Vector3 before = state.CalculateCameraPosition();
    state.ElbowTilt = TiltedBy(state, *delta, _turn);
    // The tilt has moved the camera, so the way back is given to the height and the root. If it
    // rose by 2, the elbow goes down by 2.
    const Vector3 way = before - state.CalculateCameraPosition();
    state.ElbowHeight += way.y;
    state.RootPosition += XZ(way);
}

void GestureRotationPass::Apply(CameraState& state, float) {
    const auto& rotate = _gestureFrameBuffer.Rotate;
    if (rotate) Turn(state, rotate->Angle, GroundPointIf(_rotationByTouchPoint, _camera, rotate->Center));
}

void GestureScalePass::Apply(CameraState& state, float) {
    const auto& scale = _gestureFrameBuffer.Scale;
    if (!scale) return;
    if (const auto ground = GroundPointIf(_scaleByTouchPoint, _camera, scale->Center)) {
        return FixedPointUtils::Scale(state, *ground, scale->Factor, MinDistance, MaxDistance, _ignoreElbowHeight);
    }
    state.CameraDistance =
        CameraDistanceUtils::Scale(state, scale->Factor, MinDistance, MaxDistance, _ignoreElbowHeight);
}

void GestureFOVPass::Apply(CameraState& state, float) {
    const auto& scale = _gestureFrameBuffer.Scale;
    // Divided, as a narrower field looks nearer: a factor of 1.2 takes 60 to 50.
    if (scale) state.FieldOfView = Math::Clamp(state.FieldOfView / scale->Factor, _minFOV, _maxFOV);
}

void MouseRightClickRootSpinPass::Apply(CameraState& state, float) {
    const auto& pointer = _mouseRightClickFrameBuffer.Pointer;
    if (!pointer) return;
    Turn(state, pointer->DeltaPosition().x * _sensitivity,
         GroundPointIf(_rotationByTouchPoint, _camera, pointer->DownPosition));
}

void MouseRightClickElbowTiltPass::Apply(CameraState& state, float) {
    const auto& pointer = _mouseRightClickFrameBuffer.Pointer;
    if (pointer) state.ElbowTilt -= pointer->DeltaPosition().y * _sensitivityTilt;
}

// Other source files must not read these while their own statics are set up, since the order
// between files is not fixed.
const std::shared_ptr<VelocityRootMovePass> VelocityRootMovePass::Default = std::make_shared<VelocityRootMovePass>();
const std::shared_ptr<VelocityDampPass> VelocityDampPass::Default = std::make_shared<VelocityDampPass>(0.5f, 0.5f);

void VelocityDampPass::Apply(CameraState& state, float deltaTime) {
    // The power makes the drag the same at any frame rate.
    const XZ velocity = state.RootVelocity * std::pow(1 - _drag, deltaTime);
    const float speed = velocity.Magnitude() - _friction * state.CameraDistance * deltaTime;
    // The friction may stop the glide but not reverse it. With the defaults, a distance of 4 and a
    // step of 0.05, a speed of 10 falls to 9.66 by drag and then to 9.56 by friction.
    state.RootVelocity = velocity.Normalize() * std::max(speed, 0.0f);
}

}
