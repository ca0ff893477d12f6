/*
 * Runs camera passes in sequence and builds camera states from real cameras. The capture functions
 * share StateOf for angles and lens values and differ in where they put the root. The capture
 * passes hand their camera to these functions and overwrite the whole state with the answer.
 * ApplyInitialCameraState instead starts from a given state and changes only what the settings
 * cover.
 */
#include "World/Camera/Passes/CameraPasses.h"

#include <cmath>

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

// A NaN would spread through every later calculation, so the value is reset and the pass is named
// in the log.
void RepairIfNaN(XZ& value, const char* text, const ICameraPass2& pass) {
    if (!value.IsNaN()) return;
    Log::Error("[CompositePass] " + std::string(text) + TypeName(typeid(pass)));
    value = {};
}

// Leaves root, elbow height and distance to the callers. The tilt keeps its sign when wrapped: 370
// becomes 10, and -370 becomes -10.
CameraState StateOf(const Camera& camera) {
    const Vector3 angles = camera.GetTransform().LocalEulerAngles();
    return {.RootSpin = angles.y,
            .ElbowTilt = std::fmod(angles.x, 360.0f),
            .Aspect = camera.Aspect(),
            .FieldOfView = camera.FieldOfView,
            .ClipPlanes = {camera.NearClipPlane, camera.FarClipPlane}};
}

CameraState StateOver(const Camera& camera, const XZ& rootPosition, float elbowHeight) {
    CameraState state = StateOf(camera);
    state.RootPosition = rootPosition;
    state.ElbowHeight = elbowHeight;
    state.CameraDistance = (camera.GetTransform().Position() - rootPosition.X0Z()).Length();
    return state;
}

}

// It holds no state, so one object can serve everybody.
const std::shared_ptr<IdentityPass> IdentityPass::Instance = std::make_shared<IdentityPass>();

void CompositePass::Apply(CameraState& state, float deltaTime) {
    // By index, since a pass may take itself out.
    for (std::size_t i = 0; i < _passes->size(); ++i) {
        // The copied pointer keeps the pass alive while it runs, even if it drops itself from the
        // list. The size is read anew each round for the same reason.
        const auto pass = (*_passes)[i];
        pass->Apply(state, deltaTime);
    }
}

void CompositePass::CheckNaN(CameraState& state, const ICameraPass2& pass) {
    RepairIfNaN(state.RootPosition, "RootPosition이 NaN입니다 : ", pass);
    RepairIfNaN(state.RootVelocity, "RootVelocity가 NaN입니다 : ", pass);
}

CameraState CameraCapturePass::CaptureState() const { return CameraStateUtils::CaptureState(*_camera); }
CameraState CameraCapturePassByRaycastXZPlane::CaptureState() const {
    return CameraStateUtils::CaptureStateByRaycastXZPlane(*_camera, 0);
}

// A preference that is not set keeps the value in the state. The constraints come last because a
// preferred distance may lie outside the limits, and tilt, field of view and offset depend on the
// final distance.
void CameraStateUtils::ApplyInitialCameraState(const CameraConfig& cameraConfig, CameraState& state) {
    const PreferredCameraState& preferred = cameraConfig.PreferredCameraState;
    state.CameraDistance = preferred.CameraDistance.value_or(state.CameraDistance);
    state.RootSpin = preferred.RootSpin.value_or(state.RootSpin);
    CameraDistanceConstraintPass::TryApply(state, cameraConfig);
}

CameraState CameraStateUtils::CaptureState(const Camera& camera) {
    CameraState state = StateOf(camera);
    const Vector3 place = camera.GetTransform().Position();
    // Root and elbow height together already give the camera's place, so CameraDistance keeps its
    // default.
    state.RootPosition = XZ(place);
    state.ElbowHeight = place.y;
    return state;
}
CameraState CameraStateUtils::CaptureStateByRaycastXZPlane(const Camera& camera, float elbowHeight) {
    // When the middle of the picture does not meet the plane, a default XZ serves as the root.
    return StateOver(camera, RaycastViewportCenterToXZPlane(camera, elbowHeight).value_or(XZ()), elbowHeight);
}
CameraState CameraStateUtils::CaptureStateByRootPosition(const Camera& camera, const XZ& rootPosition) {
    return StateOver(camera, rootPosition, 0);
}

}
