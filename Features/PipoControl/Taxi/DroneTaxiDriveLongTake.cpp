/*
 * Turns the taxi camera after its target by changing the spin of the camera's root a little each
 * frame, and registers both components with their described fields. Until SetHandler has given it
 * a handler, Turn does nothing.
 */
#include "Features/PipoControl/Taxi/DroneTaxiDriveLongTake.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/Turn.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Taxi/PathMoveBehaviour.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<FollowRotationCameraController> registeredFollowRotationCameraController;
const RegisterComponent<DroneTaxiDriveLongTake> registeredDroneTaxiDriveLongTake;

}

void FollowRotationCameraController::OnUpdate() { Turn(Time::Delta()); }

void FollowRotationCameraController::Turn(float deltaTime) {
    if (!_handler) return;
    float& spin = VirtualCameraUtils::ToFSM(&_handler->Camera())->ControlCamera->State.RootSpin;
    // The share is speed times seconds, at most 1. With speed 10 and a frame of 0.02 s it is 0.2:
    // towards a target at 91 the spin goes from 0 to 18, while at 87 the step of 0.8 is cut off
    // and it rests.
    const float way = ToShorterTurn(_target->EulerAngles().y + _rotOffset - spin);
    // In whole degrees, so that it rests while the taxi sways a little.
    spin = std::trunc(spin + way * std::clamp(_rotSpeed * deltaTime, 0.0f, 1.0f));
}

void FollowRotationCameraController::Describe(ComponentRecord<FollowRotationCameraController>& record) {
    using Self = FollowRotationCameraController;
    record.Fields<&Self::_rotSpeed, &Self::_rotOffset, &Self::_target>();
}

void DroneTaxiDriveLongTake::Describe(ComponentRecord<DroneTaxiDriveLongTake>& record) {
    using Self = DroneTaxiDriveLongTake;
    record.Fields<&Self::CameraController, &Self::DroneTaxiSeatRoot, &Self::FollowRotationCameraController,
                  &Self::PathMoveBehaviour>();
}

}
