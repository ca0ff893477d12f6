/*
 * Declares a handler whose picture comes wholly from another camera. It offers the tweener
 * interface so that callers can treat it like other handlers, but requests to move it are ignored,
 * and Running tells only of the blend into the mixer.
 */
#pragma once

#include "World/Camera/Handlers/ICameraHandler.h"
#include "World/Camera/Mixing/BlendTimer.h"
#include "World/Camera/Mixing/VirtualCameraMixer.h"

namespace Nimb::Game {

// Follows another camera.
class ImitateCameraHandler : public Object, public ICameraHandler, public ICameraArmTweener {
public:
    ImitateCameraHandler(GlobalCameraGraph& cameraGraph, const Engine::Camera& targetCamera,
                         std::optional<float> blendDuration, std::shared_ptr<ICameraCapturePass> capturePass);
    ~ImitateCameraHandler() override;

    // None before it had the camera.
    const std::shared_ptr<IVirtualCamera>& Camera() const { return _link.Camera; }

    const std::string& Id() const override;
    void Start(ICameraHandler& oldHandler) override;
    void Restore(ICameraHandler&) override { Connect(); }
    void OnDestroy(ICameraHandler*) override {}
    void OnDisable(ICameraHandler& newHandler) override;
    void Update(float deltaTime) override;

    // It stands where the other camera does, so nothing can move it.
    bool Running() const override { return _blendTimer.Running(); }
    // Needs a camera in the link, which Start puts there; do not call it before.
    CameraState GetCameraState() const override { return _link.Camera->Get(); }
    void ResetCameraState(const CameraState&) override {}
    Task<> TweenAsync(CameraState, float, CameraBlendingEaseType) override { return {}; }
    void CancelTween(bool) override {}

private:
    void Connect();

    // A handle rather than a reference, because the target may be destroyed while this handler
    // still has the camera.
    Handle<const Engine::Camera> _targetCamera;
    // None connects with full weight at once; a value starts a blend each time Connect runs.
    const std::optional<float> _blendDuration;
    const std::shared_ptr<ICameraCapturePass> _capturePass;
    VirtualCameraMixerLink _link;
    BlendTimer _blendTimer;
};

}
