/*
 * Turns held buttons into a camera tilt, frame by frame. Each step reads the state of the current
 * camera, changes its tilt within the limits and writes it back.
 */
#include "Features/Showcase/Pictures/UICameraTiltButtonPresenter.h"

#include <algorithm>

#include "Engine/Tasks/FrameTime.h"
#include "World/Camera/Handlers/CameraOwnership.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICameraTiltButtonPresenter> registeredUICameraTiltButtonPresenter;
}

void UICameraTiltButtonPresenter::OnUpdate() {
    // When both are held, up wins.
    if (_upButton && _upButton->IsPressed()) {
        // Scaled by the frame time, so that the speed does not depend on the frame rate: 10
        // degrees a second over 0.02 seconds give 0.2 degrees.
        SetTilt(_deltaTilt * Time::Delta());
    } else if (_downButton && _downButton->IsPressed()) {
        SetTilt(-_deltaTilt * Time::Delta());
    }
}

void UICameraTiltButtonPresenter::SetTilt(float delta) const {
    // Asked for anew at each step, since another handler may have taken over the camera.
    ICameraArmTweener* camera = CameraHandlerUtils::ToTweener(&_cameraOwnership->CurrentHandler());
    CameraState state = camera->GetCameraState();
    state.ElbowTilt = std::clamp(state.ElbowTilt + delta, _minimumTilt, _maximumTilt);
    camera->ResetCameraState(state);
}

void UICameraTiltButtonPresenter::Describe(ComponentRecord<UICameraTiltButtonPresenter>& record) {
    using Self = UICameraTiltButtonPresenter;
    record.Fields<&Self::_upButton, &Self::_downButton, &Self::_minimumTilt, &Self::_maximumTilt, &Self::_deltaTilt>();
    record.Injects<&Self::_cameraOwnership>();
}

}
