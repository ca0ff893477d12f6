/*
 * Declares a handler that keeps a fixed view and passes chosen parts of it to whoever comes next.
 * Its timer, easing and mixer link are shared by the blend on arrival and by later tweens, so a
 * tween also changes how a later restore blends and which duration is recommended.
 */
#pragma once

#include "World/Camera/Arm/CameraChange.h"
#include "World/Camera/Handlers/ICameraHandler.h"
#include "World/Camera/Mixing/BlendTimer.h"
#include "World/Camera/Mixing/VirtualCameraMixer.h"

namespace Nimb::Game {

// Shows one place, and hands some of what it shows on to its successor. Stays in the picture below the one on top.
class PreserveCameraHandler : public Object,
                              public ICameraHandler,
                              public IRecommendedCameraStateProvider,
                              public ICameraArmTweener {
public:
    PreserveCameraHandler(std::shared_ptr<VirtualCamera> camera, VirtualCameraMixer& mixer,
                          std::optional<float> blendDuration, CameraStateFlag preserveCameraState);
    PreserveCameraHandler(const CameraState& cameraState, VirtualCameraMixer& mixer, float blendDuration,
                          CameraStateFlag preserveCameraState);
    ~PreserveCameraHandler() override;

    const std::string& Id() const override { return _id; }
    void Start(ICameraHandler& oldHandler) override;
    void Restore(ICameraHandler& oldHandler) override;
    void OnDestroy(ICameraHandler* newHandler) override;
    void OnDisable(ICameraHandler&) override {}
    void Update(float deltaTime) override;
    std::optional<BlendTarget> RecommendBlendTarget(const CameraState& cameraState) const override;

    bool Running() const override { return _blendTimer.Running(); }
    CameraState GetCameraState() const override { return _camera->State; }
    void ResetCameraState(const CameraState& cameraState) override;
    Task<> TweenAsync(CameraState cameraState, float duration, CameraBlendingEaseType easeType) override;
    void CancelTween(bool resetCameraState) override;

private:
    void BlendIn();

    const std::shared_ptr<VirtualCamera> _camera;
    // Names the parts of the state that are copied over the successor's own when it asks for a
    // recommendation.
    const CameraStateFlag _preserveCameraState;
    // Must stay below _camera: members are built in the order of their declaration, and the
    // constructor fills the link from _camera.
    VirtualCameraMixerLink _link;
    BlendTimer _blendTimer;
    // Ease-out at first, then whatever the last tween asked for.
    BlendEaseMethod _blendEaseMethod;
    const std::string _id;
};

}
