/*
 * Keeps the player on the taxi seat for the lifetime of one object. The constructor notes his old
 * parent and seats him, TakeOff gives the taxi its path and camera, and the destructor undoes both
 * and destroys the taxi. He is set down wherever the seat is then, so Arrive has to come first if
 * he is to stand at the goal.
 */
#include "Features/PipoControl/Taxi/DroneTaxiFlight.h"

#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Taxi/DroneTaxiDriveLongTake.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

DroneTaxiFlight::DroneTaxiFlight(DroneTaxiDriveLongTake& longTake, PipoCharacterController& pipo)
    : _parked(pipo), _longTake(longTake), _pipo(pipo), _parent(pipo.GetTransform().Parent()) {
    TakeSeat();
}

void DroneTaxiFlight::TakeSeat() const {
    _pipo->ResetGroundedTransform();
    _pipo->SetForceAnimation("Sit", false);
    // His own camera may have hidden him, with his back to a wall.
    _pipo->GetComponent<PipoControlCameraController>()->SetActiveRenderTarget(true);
    Transform& body = _pipo->GetTransform();
    body.SetParent(_longTake->DroneTaxiSeatRoot.Get());
    body.SetLocalPosition({});
    body.SetLocalRotation(Quaternion::Identity);
}

void DroneTaxiFlight::TakeOff(const DroneTaxiRoute& route, const DroneTaxiDriveSettings& settings,
                              CameraSystem& camera) const {
    _longTake->PathMoveBehaviour->SetPath(route.Path, route.HeightInfos, settings);
    _longTake->PathMoveBehaviour->ForceMoveFirstPosition();
    // His own camera is let go before the taxi's is made. The handler is fetched after that, so
    // that it belongs to the new camera; one of another kind makes the cast throw.
    _pipo->GetComponent<PipoControlCameraController>()->ReleaseCamera();
    _longTake->CameraController->SetAutoSpin(false);
    _longTake->CameraController->CreateCamera();
    auto& turning = *_longTake->FollowRotationCameraController;
    turning.SetHandler(dynamic_cast<SimpleCameraHandler&>(camera.Ownership.CurrentHandler()));
    turning.ForceUpdate();
}

Task<> DroneTaxiFlight::WaitForEndAsync() const { return _longTake->PathMoveBehaviour->WaitForMoveEndAsync(); }

void DroneTaxiFlight::Arrive() const { _longTake->PathMoveBehaviour->ForceMoveLastPosition(); }

DroneTaxiFlight::~DroneTaxiFlight() {
    // The taxi's camera goes before SetDown makes his own. The taxi is destroyed last, because he
    // hangs below its seat until SetDown moves him.
    if (_longTake) _longTake->CameraController->ReleaseCamera();
    if (_pipo) SetDown();
    if (_longTake) Destroy(&_longTake->Owner());
}

void DroneTaxiFlight::SetDown() const {
    Transform& body = _pipo->GetTransform();
    // Only the heading is kept: a body turned by (5, 90, 3) ends upright at (0, 90, 0).
    const float heading = body.EulerAngles().y;
    body.SetParent(_parent.Get(), Keep::WorldPlace);
    body.SetRotation(Quaternion::Euler(0, heading, 0));
    _pipo->ResetAnimator();
    _pipo->GetComponent<PipoControlCameraController>()->CreateCamera();
}

}
