/*
 * Compares the position with a remembered one on each update and calls back when rest turns into
 * movement or the reverse.
 */
#include "Framework/Looks/Pointers/MovingDetectBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Framework {

namespace {

void Call(const std::function<void()>& callback) {
    if (callback) callback();
}

const RegisterComponent<MovingDetectBehaviour> registeredMovingDetectBehaviour;

}

void MovingDetectBehaviour::OnStart() { _lastPosition = GetTransform().Position(); }

void MovingDetectBehaviour::OnUpdate() {
    const Vector3 position = GetTransform().Position();
    const float distance = Distance(position, _lastPosition);
    if (!_isMoving) {
        // Returning without storing the position keeps the resting place as the reference: with 3,
        // steps of 1 start a movement at the fourth.
        if (distance <= _startSensitivity) return;
        _isMoving = true;
        Call(OnStartMoving);
    }
    // While moving, the reference is renewed on each update, so this measures a single step.
    if (distance < _endSensitivity) {
        _isMoving = false;
        Call(OnEndMoving);
    }
    _lastPosition = position;
}

void MovingDetectBehaviour::Describe(ComponentRecord<MovingDetectBehaviour>& record) {
    using Self = MovingDetectBehaviour;
    record.Fields<&Self::_startSensitivity, &Self::_endSensitivity>();
}

}
