#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Turns the camera with what it follows.
class FollowRotationCameraController : public Component {
public:
    void SetHandler(SimpleCameraHandler& handler) { _handler = handler; }
    // As far as it turns in a second.
    void ForceUpdate() { Turn(1); }

    void OnUpdate() override;
    static void Describe(ComponentRecord<FollowRotationCameraController>& record);

private:
    void Turn(float deltaTime);

    float _rotSpeed = 10;
    // In degrees, from behind.
    float _rotOffset = 0;
    Handle<Transform> _target;
    Handle<SimpleCameraHandler> _handler;
};

// The taxi, whose seat takes the player, and the view of it.
class DroneTaxiDriveLongTake : public Component {
public:
    Handle<PipoControlCameraController> CameraController;
    Handle<Transform> DroneTaxiSeatRoot;
    Handle<Game::FollowRotationCameraController> FollowRotationCameraController;
    Handle<Game::PathMoveBehaviour> PathMoveBehaviour;

    static void Describe(ComponentRecord<DroneTaxiDriveLongTake>& record);
};

}
