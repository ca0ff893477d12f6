/*
 * Links places in the interface with the camera over the world, in two separate components. One
 * follows a tracked transform each frame and, once that has been activated and lies outside the
 * safe zone, shifts the root of the control camera towards the ground beneath it. The other leaves
 * the camera's own state alone: it measures each frame how far its transform is from the middle of
 * the screen, and a postprocess pass applies that offset to a copy of the state.
 */
#include "World/Camera/Boundaries/ScreenZones.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Scenes/GroundPoints.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Camera/Boundaries/BoundaryWall.h"
#include "World/Camera/Mixing/VirtualCamera.h"
#include "World/Camera/Passes/DistancePasses.h"
#include "World/Camera/StateMachine/GameModeCameraPostprocess.h"

namespace Nimb::Game {

void KeepCameraPositionOnUICameraZone::StopTrackTransform() {
    _trackingTransform = nullptr;
    // Makes the next target pass through the activation zone again. Starting with another target
    // without stopping keeps the activation.
    _isActivated = false;
}

void KeepCameraPositionOnUICameraZone::OnUpdate() {
    if (!_trackingTransform) return;
    const Vector3 position = _trackingTransform->Position();
    const Vector3 seen = _uiCamera->WorldToViewportPoint(position);
    const auto isIn = [&](const RectTransform& zone) {
        return RectTransformUtils::GetRectInViewport(zone, *_uiCamera).Contains({seen.x, seen.y});
    };
    // Once set, this stays set, so the target may leave the activation zone again and still move
    // the camera.
    _isActivated |= !_activationZone || isIn(*_activationZone);
    if (_isActivated && !isIn(*_safeZone)) MoveTowards(position);
}

void KeepCameraPositionOnUICameraZone::MoveTowards(Vector3 interfacePosition) const {
    VirtualCamera* camera = FindControlCamera(*_cameraOwnership);
    if (!camera) return;
    const Vector3 world = ConvertWorldPositionWithSameViewportPoint(*_uiCamera, *_worldCamera, interfacePosition);
    // The plane lies at the height of the elbow, and a ray that does not meet it leaves the camera
    // where it is.
    const auto ground = RaycastWorldToXZPlane(*_worldCamera, world, camera->State.ElbowHeight);
    if (!ground) return;
    XZ& root = camera->State.RootPosition;
    // Just the direction counts, not how far away the point is: at a sensitivity of 30, a frame of
    // 0.02 seconds moves the root by 0.6 metres.
    root += (*ground - root).Normalize() * (_sensitivity * Time::UnscaledDelta());
}

void KeepCameraPositionOnUICameraZone::Describe(ComponentRecord<KeepCameraPositionOnUICameraZone>& record) {
    using Self = KeepCameraPositionOnUICameraZone;
    record.Fields<&Self::_activationZone, &Self::_safeZone, &Self::_sensitivity>();
    record.Injects<&Self::_worldCamera, &Self::_uiCamera, &Self::_cameraOwnership>();
}

void ViewportFocusAreaBehaviour::OnStart() { _postprocess->InsertPassAtFront(_postprocessPass); }
void ViewportFocusAreaBehaviour::OnDestroy() {
    // The pass calls back into this component, so it must leave the postprocess before the
    // component goes.
    if (_postprocess) _postprocess->RemovePass(_postprocessPass);
}

void ViewportFocusAreaBehaviour::OnUpdate() {
    const Vector3 place = _uiCamera->WorldToViewportPoint(GetTransform().Position());
    // A viewport runs from 0 to 1, so a place at (0.75, 0.5) gives an offset of (0.25, 0).
    _viewportOffset = Vector2{place.x, place.y} - Vector2{0.5f, 0.5f};
}

CameraState ViewportFocusAreaBehaviour::ModifyCameraState(CameraState state) const {
    ViewportOffsetPass::TryApply(state, _viewportOffset);
    return state;
}

void ViewportFocusAreaBehaviour::Describe(ComponentRecord<ViewportFocusAreaBehaviour>& record) {
    using Self = ViewportFocusAreaBehaviour;
    record.Fields<&Self::_uiCamera>();
    record.Injects<&Self::_postprocess>();
}

namespace {
const RegisterComponent<KeepCameraPositionOnUICameraZone> registeredKeepCameraPositionOnUICameraZone;
const RegisterComponent<ViewportFocusAreaBehaviour> registeredViewportFocusAreaBehaviour;
}

}
