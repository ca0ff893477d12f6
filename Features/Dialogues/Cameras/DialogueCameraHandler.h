#pragma once

#include "World/Camera/Handlers/ICameraHandler.h"
#include "World/Camera/Mixing/BlendTimer.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

// Blends from what is on the screen to one camera after the other. At first nothing moves.
class DialogueCameraHandler : public Object, public ICameraHandler {
public:
    explicit DialogueCameraHandler(CameraSystem& cameraSystem);

    // Give a token, by which whoever wants the movement can follow it. Without a duration the picture is cut.
    int TransitionTo(std::shared_ptr<VirtualCamera> camera, float duration, BlendEaseMethod easeFunc);
    // As it was when the dialogue took the camera.
    int TransitionToOriginal(float duration, BlendEaseMethod easeFunc);
    bool IsTransitionRunning(int token) const { return token == _transitionToken && _blendTimer.Running(); }

    const std::string& Id() const override { return _id; }
    void Start(ICameraHandler& oldHandler) override;
    void Restore(ICameraHandler& oldHandler) override;
    void OnDestroy(ICameraHandler*) override {}
    // The picture jumps to where it was going.
    void OnDisable(ICameraHandler& newHandler) override;
    void Update(float deltaTime) override;

private:
    CameraState Capture() const;
    void SetTargetWeight(float weight);

    const std::string _id;
    const Handle<CameraSystem> _cameraSystem;
    const std::shared_ptr<VirtualCameraMixer> _mixer = std::make_shared<VirtualCameraMixer>();
    VirtualCameraMixerLink _link;
    CameraState _originalState;
    std::shared_ptr<VirtualCamera> _blendCamera;
    int _blendCameraIndex = 0;
    std::optional<int> _targetCameraIndex;
    BlendTimer _blendTimer;
    BlendEaseMethod _easeFunc;
    int _transitionToken = 0;
};

}
