/*
 * Runs the camera of a dialogue through a mixer of its own, which is linked into that of the
 * camera system. One slot holds a frozen copy of the picture and the other the target, and Update
 * shifts the weight between them. Start has to run before any transition, as it creates the frozen
 * camera.
 */
#include "Features/Dialogues/Cameras/DialogueCameraHandler.h"

#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

// The link takes _mixer, which therefore has to stay declared before it.
DialogueCameraHandler::DialogueCameraHandler(CameraSystem& cameraSystem)
    : _id(CameraOwnership::IssueId()), _cameraSystem(cameraSystem), _link(cameraSystem.Mixer(), _mixer) {}

CameraState DialogueCameraHandler::Capture() const { return _cameraSystem->CameraArm->CaptureState(); }

void DialogueCameraHandler::Start(ICameraHandler&) {
    _originalState = Capture();
    _blendCamera = std::make_shared<VirtualCamera>(_originalState);
    _blendCameraIndex = _mixer->AddWithWeight1(_blendCamera);
    _link.ConnectWithWeight1();
}

// The original state is left as Start saved it.
void DialogueCameraHandler::Restore(ICameraHandler&) {
    _blendCamera->State = Capture();
    _link.ConnectWithWeight1();
}

void DialogueCameraHandler::OnDisable(ICameraHandler&) {
    if (_blendTimer.Running()) SetTargetWeight(1);
    _blendTimer.Stop();
    if (_link.IsConnected()) _link.Disconnect();
}

void DialogueCameraHandler::Update(float deltaTime) {
    if (_blendTimer.Running()) SetTargetWeight(_easeFunc(_blendTimer.Update(deltaTime)));
}

// Needs a target, so callers go through TransitionTo or check the timer first. An eased weight of
// 0.25 leaves 0.75 for the frozen picture.
void DialogueCameraHandler::SetTargetWeight(float weight) {
    _mixer->ForceSetWeightTo(*_targetCameraIndex, weight);
    _mixer->ForceSetWeightTo(_blendCameraIndex, 1 - weight);
}

int DialogueCameraHandler::TransitionTo(std::shared_ptr<VirtualCamera> camera, float duration,
                                        BlendEaseMethod easeFunc) {
    if (_targetCameraIndex) {
        _mixer->Replace(*_targetCameraIndex, std::move(camera));
    } else {
        _targetCameraIndex = _mixer->Add(std::move(camera));
    }
    const bool isCut = duration <= 0;
    // A blend that is interrupted halfway goes on from the picture of that moment.
    if (!isCut) _blendCamera->State = Capture();
    _blendTimer = isCut ? BlendTimer() : BlendTimer::CreateActive(duration);
    _easeFunc = std::move(easeFunc);
    SetTargetWeight(isCut ? 1 : 0);
    return ++_transitionToken;
}

int DialogueCameraHandler::TransitionToOriginal(float duration, BlendEaseMethod easeFunc) {
    return TransitionTo(std::make_shared<VirtualCamera>(_originalState), duration, std::move(easeFunc));
}

}
