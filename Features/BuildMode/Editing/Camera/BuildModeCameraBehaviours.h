#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Framework/Widgets/Cameras/IGameModeCameraPostprocess.h"

namespace Nimb::Framework {
class CameraAltitudeController;
}

// What build mode adds to the camera of the villages.
namespace Nimb::Game {

class CameraArm;
class CameraHeightTweener;
class CameraSystem;

// The camera looks at the plot, wherever the player moves it.
class BuildModeCameraHeightAdjust : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<BuildModeCameraHeightAdjust>& record);

private:
    const IBuildArea* _buildArea = nullptr;
    const IStructureRootProvider* _structureRoot = nullptr;
    Framework::IGameModeCameraPostprocess* _postprocess = nullptr;
    // Gone already when the whole mode ends at once.
    Handle<Framework::IGameModeCameraPostprocess> _adjusts;
    ActionPass _actionPass{[this](const CameraState& state, float) { return Adjust(state); }};

    CameraState Adjust(const CameraState& state) const;
};

// In the village nothing comes so close to the camera that it has to be drawn, but here players look at single blocks.
class BuildModeNearView : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<BuildModeNearView>& record);

private:
    CameraSystem* _cameraSystem = nullptr;
    // Gone already when the whole scene ends.
    Handle<CameraSystem> _changed;
    std::shared_ptr<ICameraPass2> _before, _own;
};

// The camera follows the selected group up and down.
class CameraHeightTweenDaemon : public Component {
public:
    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<CameraHeightTweenDaemon>& record);

private:
    void Follow() const;

    // In metres, and in seconds.
    float _threshold = 4;
    float _duration = 0.3f;
    const CameraArm* _cameraArm = nullptr;
    CameraHeightTweener* _heightTweener = nullptr;
    const BlockGroupSystem* _blockGroupSystem = nullptr;
    const BlockPropertyGetter* _blockPropertyGetter = nullptr;
    const BuildModeFlagCollection* _flagCollection = nullptr;
    SignalBus* _signalBus = nullptr;
    Subscriptions _subscriptions;
};

// The slider reaches as high as the building may.
class CameraAltitudeMaxHeightUpdateBehaviour : public Component {
public:
    void OnUpdate() override;
    static void Describe(ComponentRecord<CameraAltitudeMaxHeightUpdateBehaviour>& record);

private:
    Handle<Framework::CameraAltitudeController> _cameraAltitudeController;
    const IBuildArea* _buildArea = nullptr;
};

// Whoever takes the slider moves the camera himself.
class CameraAltitudeStopTweenBehaviour : public Component, public IPointerDownHandler {
public:
    void OnPointerDown(PointerEventData& data) override;
    static void Describe(ComponentRecord<CameraAltitudeStopTweenBehaviour>& record);

private:
    CameraHeightTweener* _cameraHeightTweener = nullptr;
};

}
