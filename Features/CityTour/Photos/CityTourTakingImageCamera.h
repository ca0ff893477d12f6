#pragma once

#include <memory>

#include "Base/Geometry/CameraPass.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/Templates.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

class CameraDistanceRangeOverride;
class CameraPassFactory;
class TriggerCollection;

// How far the view of a photo may turn away from where it began, in degrees, and how near it comes.
class CityTourTakingImageCameraSettings : public Asset {
public:
    float MinDistance = 4, MaxDistance = 40;
    float MinFOV = 14, MaxFOV = 60;
    float SpinMultiplier = 90, TiltMultiplier = 60;
    float MinDeltaTilt = -35, MaxDeltaTilt = 35;
    float MinDeltaRootSpin = -90, MaxDeltaRootSpin = 90;

    static void Describe(Record<CityTourTakingImageCameraSettings>& record);
};

class CityTourTakingImageCameraFSMFactory : public Object {
public:
    CityTourTakingImageCameraFSMFactory(const CameraPassFactory& passes, const TriggerCollection& triggers)
        : _passes(passes), _triggers(triggers) {}

    std::shared_ptr<VirtualCameraFSM> Create(const CameraState& initialState,
                                             const CityTourTakingImageCameraSettings& settings) const;

private:
    const CameraPassFactory& _passes;
    const TriggerCollection& _triggers;
};

// Stands where the camera was when this was made, and turns with the player's finger. Others have it back afterwards.
class CityTourTakingImageCameraController : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CityTourTakingImageCameraController(const CityTourTakingImageCameraFSMFactory& cameras, CameraSystem& cameraSystem,
                                        CameraDistanceRangeOverride& distanceRange,
                                        const CityTourTakingImageCameraSettings& settings);
    ~CityTourTakingImageCameraController() override { Dispose(); }
    void Dispose() override;

private:
    void UpdateCamera(Game::CameraArm&) const;

    const Handle<CameraSystem> _cameraSystem;
    const Handle<CameraDistanceRangeOverride> _distanceRange;
    std::shared_ptr<VirtualCameraFSM> _cameraFSM;
    Owned<SimpleCameraHandler> _cameraHandler;
    std::shared_ptr<Base::ICameraPass2> _postProcess, _replacedPass;
    Subscription _beforeUpdate;
};

// For the panel that takes photos, as long as it is open.
class CityTourTakingImageInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<CityTourTakingImageInstaller>& record);

private:
    Handle<CityTourTakingImageCameraSettings> _settings;
};

}
