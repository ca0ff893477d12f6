#include "Features/PipoControl/Taxi/DroneTaxiDriveLongTake.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Taxi/PathMoveBehaviour.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<FollowRotationCameraController> registeredFollowRotationCameraController;
const RegisterComponent<DroneTaxiDriveLongTake> registeredDroneTaxiDriveLongTake;

float ShorterWay(float from, float to) {
    const float way = std::fmod(to - from, 360.0f);
    const float positive = way < 0 ? way + 360 : way;
    return positive > 180 ? positive - 360 : positive;
}

}

void FollowRotationCameraController::OnUpdate() { Turn(Time::Delta()); }

void FollowRotationCameraController::Turn(float deltaTime) {
    if (!_handler) return;
    float& spin = VirtualCameraUtils::ToFSM(&_handler->Camera())->ControlCamera->State.RootSpin;
    const float way = ShorterWay(spin, _target->EulerAngles().y + _rotOffset);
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
