/*
 * Turns a camera's place in an area into two effects: pans get slower towards the outside, and a
 * velocity builds up towards the centre. ConnectBoundary hooks a boundary into the camera system,
 * which then lets it push the camera before each update and change each pan. Both hooks look up
 * the control camera anew each time, so the wall rests while something else has the camera.
 */
#include "World/Camera/Boundaries/BoundaryWall.h"

#include <cmath>

#include "World/Camera/Arm/Views.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

CameraBoundaryProperties CameraBoundaryProperties::FromCameraState(const XZ& center, float distanceFromBorder,
                                                                   const CameraState& state) {
    // Looking straight at the centre with a tilt of 60 degrees, shortening is 0.5 and the
    // multiplier 1 / sqrt(0.75), about 1.15. Looking across that direction it is 1.
    const float spin = state.RootSpin * DegreesToRadians;
    const float along = XZ::Dot({std::sin(spin), std::cos(spin)}, (center - state.RootPosition).Normalize());
    const float shortening = std::cos(state.ElbowTilt * DegreesToRadians) * along;
    return {center, distanceFromBorder, 1 / std::sqrt(1 - shortening * shortening)};
}

XZ BoundaryWall::Attenuate(const CameraState& state, const CameraBoundaryProperties& place, const XZ& move) const {
    const float outer = Outer * place.ScreenSpaceDirectionMult;
    const float inner = Inner * place.ScreenSpaceDirectionMult;
    // With Outer -0.1, Inner -0.3, a multiplier of 1 and a distance of -0.2, depth is 0.5. If
    // MaxModification is 1, an outward pan is then halved, while an inward or sideways one grows
    // by half.
    const float depth = Clamp01((outer - place.BorderDistance) / (outer - inner));
    const float sign = XZ::Dot(place.Center - state.RootPosition, move) >= 0 ? 1 : -1;
    return move * (1 + depth * MaxModification * sign);
}

void BoundaryWall::AccelerateToCenter(CameraState& state, const CameraBoundaryProperties& place,
                                      float deltaTime) const {
    const float outer = Outer * place.ScreenSpaceDirectionMult;
    if (place.BorderDistance > outer) return;
    // Not clamped as in Attenuate, so the push keeps growing beyond Inner.
    const float depth = (outer - place.BorderDistance) / (outer - Inner * place.ScreenSpaceDirectionMult);
    const float push = depth * Acceleration * state.CameraDistance * deltaTime * place.ScreenSpaceDirectionMult;
    // The power makes the drag independent of the frame rate: with a Drag of 0.9, a tenth of the
    // velocity is left after a second.
    state.RootVelocity =
        state.RootVelocity * std::pow(1 - Drag, deltaTime) + (place.Center - state.RootPosition).Normalize() * push;
}

VirtualCamera* FindControlCamera(const CameraOwnership& ownership) {
    const auto* handler = dynamic_cast<const SimpleCameraHandler*>(&ownership.CurrentHandler());
    const auto* machine = handler ? dynamic_cast<const VirtualCameraFSM*>(&handler->Camera()) : nullptr;
    return machine ? machine->ControlCamera.get() : nullptr;
}

Subscriptions ConnectBoundary(CameraSystem& cameraSystem, ICameraBoundary& boundary) {
    const CameraOwnership& ownership = cameraSystem.Ownership;
    // The hooks refer to the boundary without owning it, so they must be disposed of before it
    // goes.
    Subscriptions hooks;
    hooks += cameraSystem.OnBeforeUpdate.Subscribe([&](CameraArm&) {
        if (VirtualCamera* camera = FindControlCamera(ownership)) boundary.PushBack(camera->State);
    });
    hooks += cameraSystem.TakeGesturePostprocessor([&](GestureFrameBuffer& gestures) {
        const VirtualCamera* camera = gestures.Pan ? FindControlCamera(ownership) : nullptr;
        if (camera) boundary.TryAttenuationGestureMove(camera->State, *gestures.Pan);
    });
    return hooks;
}

}
