#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "World/Camera/Passes/CameraPasses.h"

// Make room for the interface.
namespace Nimb::Game {

// Moves the camera after something of the interface that the player drags out of the safe zone.
class KeepCameraPositionOnUICameraZone : public Component {
public:
    // Nothing happens before the target has been in the activation zone, if there is one.
    void StartTrackTransform(Transform& target) { _trackingTransform = target; }
    void StopTrackTransform();
    bool IsTracking() const { return static_cast<bool>(_trackingTransform); }
    Transform* TrackingTransform() const { return _trackingTransform.Get(); }

    void OnUpdate() override;
    static void Describe(ComponentRecord<KeepCameraPositionOnUICameraZone>& record);

private:
    void MoveTowards(Vector3 interfacePosition) const;

    Handle<RectTransform> _activationZone;
    Handle<RectTransform> _safeZone;
    // Metres per second.
    float _sensitivity = 30;
    Named<Camera, "WorldCamera"> _worldCamera;
    Named<Camera, "UICamera"> _uiCamera;
    CameraOwnership* _cameraOwnership = nullptr;
    Handle<Transform> _trackingTransform;
    bool _isActivated = false;
};

// Shows what the camera looks at in an area of the interface instead of in the middle of the screen.
class ViewportFocusAreaBehaviour : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<ViewportFocusAreaBehaviour>& record);

private:
    CameraState ModifyCameraState(CameraState state) const;

    Handle<Camera> _uiCamera;
    GameModeCameraPostprocess* _postprocess = nullptr;
    ActionPass _postprocessPass{[this](const CameraState& state, float) { return ModifyCameraState(state); }};
    Vector2 _viewportOffset;
};

}
