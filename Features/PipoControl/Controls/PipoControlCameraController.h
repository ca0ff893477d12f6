#pragma once

#include <optional>

#include "Base/Geometry/CameraState.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Base {
struct ICameraPass2;
}

namespace Nimb::Game {

// Follows the character that it belongs to. Others may release the camera for a while, and create it again.
class PipoControlCameraController : public Component {
public:
    // From that state, or else from behind him.
    void CreateCamera(const std::optional<CameraState>& recommendedState = std::nullopt);
    // Gives its last state, or none when there was no camera.
    std::optional<CameraState> ReleaseCamera();
    CameraState CreateInitialCameraState() const;

    // Whether it turns by itself when he walks sideways.
    void SetAutoSpin(bool isOn) { _useAutoSpin = isOn; }
    // Glides to where he is now, instead of jumping there with him.
    void SetLerpCamera();

    // What is hidden when the camera comes too close, in place of the character.
    void SetOverrideRenderTarget(SceneObject& target) { _overrideRenderTarget = target; }
    void UnsetOverrideRenderTarget() { _overrideRenderTarget = nullptr; }
    SceneObject* RenderTarget() const;
    void SetActiveRenderTarget(bool isActive) const;
    Transform& CameraTarget() const { return *_cameraTarget; }

    void OnAwake() override;
    void OnStart() override;
    void OnDestroy() override { ReleaseCamera(); }
    static void Describe(ComponentRecord<PipoControlCameraController>& record);

private:
    void UpdateCamera(Game::CameraArm& arm);
    Vector3 UpdateCameraTarget();
    void UpdateRootSpin(CameraState& state, Vector3 target);
    std::shared_ptr<Base::ICameraPass2> MakePostProcess();
    CameraState PostProcess(CameraState state, float deltaTime);
    float EaseBack(float wantedDistance, float room, float deltaTime);
    bool IsObstructed(Vector3 pivot, Vector3 camera) const;
    float FindRoom(Vector3 pivot, Vector3 camera) const;

    Handle<PipoControlCameraSettings> _settings;
    Handle<Transform> _cameraTarget;
    Handle<SceneObject> _renderTarget, _overrideRenderTarget;
    bool _autoCreateCamera = true;
    CameraSystem* _cameraSystem = nullptr;
    const OrbitCameraFSMFactory* _cameras = nullptr;
    CameraDistanceRangeOverride* _distanceRange = nullptr;
    const PreferenceCollection* _preferences = nullptr;

    std::shared_ptr<VirtualCameraFSM> _cameraFSM;
    Owned<SimpleCameraHandler> _cameraHandler;
    // That of this camera, and what it replaced.
    std::shared_ptr<Base::ICameraPass2> _postProcess, _oldPostProcess;
    Subscription _beforeUpdate;
    Vector3 _virtualCameraTarget, _lastCameraTarget;
    float _shownDistance = 0;
    // How much closer something has pushed it last, and how long ago.
    float _pushed = 0, _secondsSincePush = 0;
    bool _isUseLerpCamera = false, _useAutoSpin = true;
};

}
