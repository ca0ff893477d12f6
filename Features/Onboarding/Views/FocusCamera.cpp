/*
 * Builds a virtual camera that looks at a place and takes over the camera system with it, blending
 * for secondsToFocus.
 */
#include "Features/Onboarding/Views/FocusCamera.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Mixing/VirtualCamera.h"
#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

namespace {
constexpr float secondsToFocus = 0.6f;
}

FocusCamera::FocusCamera(CameraSystem& camera, Data::CameraConfigTable& configs, const XZ& place)
    : _camera(std::make_shared<VirtualCamera>(LookAt(camera, configs, place))),
      _handler(MakeOwned<SimpleCameraHandler>(_camera, camera.Mixer(), secondsToFocus, false)),
      _given(camera.Ownership, *_handler) {
    // Reads the state at each call, so a later MoveTo takes effect. The captured pointer shares
    // ownership of the virtual camera.
    _handler->RecommendCameraState = [view = _camera](const CameraState&) {
        return BlendTarget{view->State, secondsToFocus};
    };
}

CameraState FocusCamera::LookAt(const CameraSystem& camera, Data::CameraConfigTable& configs, const XZ& place) {
    // Starts from the present camera arm, so what the FocusDetail configuration leaves alone stays
    // as the player had it.
    CameraState state = camera.CameraArm->CaptureState().MutateRootPosition(place);
    CameraStateUtils::ApplyInitialCameraState(configs[CameraConfigKeys::FocusDetail], state);
    return state;
}

}
