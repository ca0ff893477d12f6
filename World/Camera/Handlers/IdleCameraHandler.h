#pragma once

#include "World/Camera/Handlers/ICameraHandler.h"

namespace Nimb::Game {

// Leaves the picture as it is. Its successor gets what the last owner before it recommends.
class IdleCameraHandler : public Object, public ICameraHandler, public IRecommendedCameraStateProvider {
public:
    IdleCameraHandler();

    const std::string& Id() const override { return _id; }
    void Start(ICameraHandler& oldHandler) override { Remember(oldHandler); }
    void Restore(ICameraHandler& oldHandler) override { Remember(oldHandler); }
    void OnDestroy(ICameraHandler*) override {}
    void OnDisable(ICameraHandler&) override {}
    void Update(float) override {}
    std::optional<BlendTarget> RecommendBlendTarget(const CameraState& cameraState) const override;
    void Forget() { _lastOwner = nullptr; }

private:
    void Remember(ICameraHandler& oldHandler);

    const std::string _id;
    const IRecommendedCameraStateProvider* _lastOwner = nullptr;
    // Its memory is still needed when it is gone.
    LifeHold _lastOwnersMemory;
};

}
