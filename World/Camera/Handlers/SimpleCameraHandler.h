#pragma once

#include "World/Camera/Handlers/ICameraHandler.h"
#include "World/Camera/Mixing/BlendTimer.h"
#include "World/Camera/Mixing/VirtualCameraMixer.h"

namespace Nimb::Game {

// Shows one virtual camera, as a rule the one that follows the player's fingers.
class SimpleCameraHandler : public Object,
                            public ICameraHandler,
                            public IRecommendedCameraStateProvider,
                            public ICameraArmTweener {
public:
    using Recommend = std::function<std::optional<BlendTarget>(const CameraState& cameraState)>;

    // One that refuses blends shows its camera at once, whatever anybody recommends.
    SimpleCameraHandler(std::string id, std::shared_ptr<IVirtualCamera> virtualCamera, VirtualCameraMixer& mixer,
                        std::optional<float> defaultBlendDuration, bool refuseBlend);
    SimpleCameraHandler(std::shared_ptr<IVirtualCamera> virtualCamera, VirtualCameraMixer& mixer,
                        std::optional<float> defaultBlendDuration, bool refuseBlend);
    ~SimpleCameraHandler() override;

    // What it tells its successor. May be none.
    Recommend RecommendCameraState;

    IVirtualCamera& Camera() const { return *_link.Camera; }
    float BlendWeight() const { return _link.Weight(); }
    bool IsConnectedToMixer() const { return _link.IsConnected(); }

    const std::string& Id() const override { return _id; }
    void Start(ICameraHandler& oldHandler) override { Enable(oldHandler); }
    void Restore(ICameraHandler& oldHandler) override { Enable(oldHandler); }
    void OnDestroy(ICameraHandler*) override {}
    void OnDisable(ICameraHandler& newHandler) override;
    void Update(float deltaTime) override;
    std::optional<BlendTarget> RecommendBlendTarget(const CameraState& cameraState) const override;

    // Only a state machine can be tweened; other cameras stay where they are.
    bool Running() const override;
    CameraState GetCameraState() const override { return _link.Camera->Get(); }
    void ResetCameraState(const CameraState& cameraState) override;
    Task<> TweenAsync(CameraState cameraState, float duration, CameraBlendingEaseType easeType) override;
    void CancelTween(bool resetCameraState) override;

private:
    void Enable(const ICameraHandler& oldHandler);
    VirtualCameraFSM* Machine() const;

    const std::string _id;
    VirtualCameraMixerLink _link;
    BlendTimer _blendTimer;
    const std::optional<float> _defaultBlendDuration;
    const bool _refuseBlend;
    // Every new movement ends the one before.
    int _tweenId = 0;
};

}
