#pragma once

#include <memory>

#include "Base/Geometry/CameraPass.h"
#include "Base/Geometry/SphericalHelper.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

class CameraSystem;
class SimpleCameraHandler;
struct IVillageExploreCameraFSMFactory;

// Fits what the camera draws around the visible side of the globe.
class ClipPlanesSphericalPass : public ICameraPass2 {
public:
    // Things stand up to the height. The range is the visible part of the way to the horizon.
    ClipPlanesSphericalPass(float maxHeight, float range, const SphericalProperties& globe)
        : _maxHeight(maxHeight), _range(range), _globe(globe) {}

    void SetSphericalProperties(const SphericalProperties& globe) { _globe = globe; }
    void Apply(CameraState& state, float deltaTime) override;

private:
    float GetFarthestVisible(const CameraState& state) const;
    float GetNearestVisible(const CameraState& state) const;

    const float _maxHeight, _range;
    SphericalProperties _globe;
};

// Lets the player move over the globe while it is there, and the globe turn with the camera.
class VillageExploreCameraInitializer : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<VillageExploreCameraInitializer>& record);

private:
    void TurnGlobe(const CameraArm& arm);

    float _viewRange = 1;
    CameraSystem* _cameraSystem = nullptr;
    IVillageExploreCameraFSMFactory* _cameras = nullptr;
    SphericalDistortion* _distortion = nullptr;
    std::shared_ptr<SimpleCameraHandler> _handler;
    std::shared_ptr<ClipPlanesSphericalPass> _clipPlanes;
    std::shared_ptr<ICameraPass2> _replacedPass;
    Subscription _cameraMoves;
};

}
