/*
 * Swings an object like a damped spring, stepped at the fixed rate. Each step turns the way moved
 * since the last one into a push, lets the lean pull back, damps the speed and then turns the
 * object by it. Purge and OnEnable forget the last place, so the next step pushes nothing.
 */
#include "Features/VillageEdit/Editing/Held/RolyPolySimulator.h"

#include <cmath>

#include "Base/Geometry/Turn.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

void RolyPolySimulator::Purge() {
    _centerOfMass->SetLocalRotation(Quaternion::Identity);
    _lastPosition.reset();
    _angularVelocity = {};
}

void RolyPolySimulator::Push(Vector3 way, float seconds) {
    const auto impulse = [&](float distance) {
        const float speed = distance / seconds;
        // The curve sees only the size of the speed; copysign gives the direction back.
        return std::copysign(_speedToImpulse.Evaluate(std::abs(speed)), speed) * _impulseMultiplier;
    };
    // A move along Z tips it about X, and one along X about Z.
    _angularVelocity += Vector2{-impulse(way.z), impulse(way.x)};
}

void RolyPolySimulator::OnFixedUpdate() {
    const float seconds = Time::FixedStep();
    const Vector3 position = _centerOfMass->Position();
    const Vector3 lean = _centerOfMass->EulerAngles();
    if (_lastPosition && *_lastPosition != position) {
        // Its axes have turned with it.
        Push(Quaternion::AngleAxis(-lean.y, Vector3::Up) * (position - *_lastPosition), seconds);
    }
    _lastPosition = position;
    const auto swing = [&](float speed, float tilt) {
        // Damping works per step, not per second: with 0.1, a speed of 20 and a pull of 2 leave
        // (20 - 2) * 0.9 = 16.2.
        return (speed - seconds * _tiltToForce.Evaluate(ToShorterTurn(tilt)) * _forceMultiplier) * (1 - _damping);
    };
    _angularVelocity = {swing(_angularVelocity.x, lean.x), swing(_angularVelocity.y, lean.z)};
    _centerOfMass->SetEulerAngles(lean + Vector3{_angularVelocity.x, 0, _angularVelocity.y} * seconds);
}

void RolyPolySimulator::Describe(ComponentRecord<RolyPolySimulator>& record) {
    using Self = RolyPolySimulator;
    record.Fields<&Self::_centerOfMass, &Self::_tiltToForce, &Self::_forceMultiplier, &Self::_speedToImpulse,
                  &Self::_impulseMultiplier, &Self::_damping>();
}

namespace {
const RegisterComponent<RolyPolySimulator> registeredRolyPolySimulator;
}

}
