/*
 * Moves parts of blocks: lifts travel between two places, and other parts turn about an axis. A
 * lift adds up its own progress each frame, so it sends its state to the room whenever it turns
 * round, and SetData takes over such a state. A rotating block keeps no progress; its angle
 * follows from the clock, so it needs no messages.
 */
#include "Features/VillageLife/Blocks/LiftBlockActionBehaviour.h"

#include <algorithm>
#include <cmath>

#include "Base/Types/BlockKeys.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Sound/SoundPlayBehaviours.h"

namespace Nimb::Game {

namespace {

// MovableBlockActionBehaviour is not registered, as it serves as a base here.
const RegisterComponent<LiftBlockActionBehaviour> registeredLift;
const RegisterComponent<RotatingBlockActionBehaviour> registeredRotating;

}

void MovableBlockActionBehaviour::OnStart() {
    BlockActionBehaviour::OnStart();
    if (!_target) _target = GetTransform();
}

void MovableBlockActionBehaviour::Move(float ratio) const {
    // The curve may overshoot, but the clamp keeps the target between both places. If it gives 0.5
    // between heights 0 and 4, the target is at 2.
    _target->SetLocalPosition(Lerp(_start, _end, Clamp01(_curve->Evaluate(ratio))));
}

void MovableBlockActionBehaviour::Describe(ComponentRecord<MovableBlockActionBehaviour>& record) {
    using Self = MovableBlockActionBehaviour;
    record.Fields<&Self::_target, &Self::_start, &Self::_end, &Self::_curve, &Self::_speed>();
}

void LiftBlockActionBehaviour::OnUpdate() {
    const float deltaTime = Time::Delta();
    if (_isPause) return Rest(deltaTime);
    // One way takes _speed seconds, so a larger value is slower. At 4 seconds, a frame of 0.02
    // adds 0.005. It must not be 0.
    const float step = deltaTime / _speed;
    MoveRatio = Clamp01(_isUp ? MoveRatio + step : MoveRatio - step);
    // The exact comparison works because Clamp01 returns precisely 0 or 1 once the ratio reaches
    // or passes an end.
    if (MoveRatio == (_isUp ? 1.0f : 0.0f)) ChangeDirection();
    Move(MoveRatio);
}

void LiftBlockActionBehaviour::Rest(float deltaTime) {
    // The frame that fills the pause still rests, and the next one ends it. With a pause of 1 and
    // frames of 0.25, four frames count and the fifth clears _isPause; movement follows in the
    // frame after.
    if (_pauseTime < _pause) {
        _pauseTime += deltaTime;
        return;
    }
    _isPause = false;
    if (_soundPlay3DBehaviour) _soundPlay3DBehaviour->PlaySound();
}

void LiftBlockActionBehaviour::StopSound() const {
    if (_soundPlay3DBehaviour) _soundPlay3DBehaviour->StopSound();
}

// Also used halfway when someone is squeezed, so the lift then rests where it is before going
// back. The flags must change before SendDirection, which sends them as they are.
void LiftBlockActionBehaviour::ChangeDirection() {
    _isPause = true;
    _isUp = !_isUp;
    _pauseTime = 0;
    StopSound();
    if (_playRoom && _playRoom->IsConnected()) SendDirection();
}

void LiftBlockActionBehaviour::SendDirection() const {
    auto message = std::make_shared<LiftBlockSyncMessage>();
    message->TemplateBlockId = BlockId().ToString();
    message->IsUp = _isUp;
    message->IsPause = _isPause;
    message->MoveRatio = MoveRatio;
    message->LocalPosition = _target->LocalPosition();
    _playRoom->Send(std::move(message));
}

// Takes over the sender's state without sending anything, so messages do not bounce between
// devices. The pause counts from 0 again.
void LiftBlockActionBehaviour::SetData(const LiftBlockSyncMessage& message) {
    _isUp = message.IsUp;
    _isPause = message.IsPause;
    MoveRatio = message.MoveRatio;
    // One that is out of sight has not started yet.
    if (!_target) _target = GetTransform();
    _target->SetLocalPosition(message.LocalPosition);
    StopSound();
    _pauseTime = 0;
}

void LiftBlockActionBehaviour::HandleOnStuck(bool aboveGoingDown, bool belowGoingUp) {
    // A report counts only while the lift still goes that way. Once it has turned, the same report
    // repeated has no effect.
    if (aboveGoingDown && !_isUp) ChangeDirection();
    if (belowGoingUp && _isUp) ChangeDirection();
}

void LiftBlockActionBehaviour::Describe(ComponentRecord<LiftBlockActionBehaviour>& record) {
    using Self = LiftBlockActionBehaviour;
    record.Extends<MovableBlockActionBehaviour>();
    record.Fields<&Self::_pause, &Self::_soundPlay3DBehaviour>();
    record.Injects<&Self::_playRoom>();
}

void RotatingBlockActionBehaviour::OnAwake() {
    switch (_axis) {
        case RotationAxisType::Right: _axisVector = Vector3::Right; return;
        case RotationAxisType::Up: _axisVector = Vector3::Up; return;
        case RotationAxisType::Forward: _axisVector = Vector3::Forward; return;
    }
    // Reached only by a stored number that is none of the three axes.
    throw ArgumentOutOfRangeException("_axis");
}

void RotatingBlockActionBehaviour::OnUpdate() {
    const double now = _playRoom && _playRoom->IsConnected() ? _playRoom->Time() : Time::Now();
    const double turns = now / 60 * _rotatingSpeed;
    // Only the part of a turn counts. At 90.25 seconds and 60 turns a minute this is 0.25, or 90
    // degrees; a negative speed gives -0.25. The whole turns are removed while still in double,
    // because a float would lose the fine steps of a large clock value.
    const auto share = static_cast<float>(turns - std::trunc(turns));
    _pivot->SetLocalRotation(Quaternion::AngleAxis(share * 360, _axisVector));
}

Vector3 RotatingBlockActionBehaviour::Pivot() const { return _pivot->Position(); }

Vector3 RotatingBlockActionBehaviour::RotationAxis() const { return _pivot->TransformVector(_axisVector); }

float RotatingBlockActionBehaviour::AngularSpeed() const {
    // In radians a second: 60 turns a minute give about 6.28. With 0, the platform adds no speed
    // to one who jumps off.
    return _applyVelocityWhenJump ? _rotatingSpeed / 60 * 2 * Pi : 0;
}

void RotatingBlockActionBehaviour::Describe(ComponentRecord<RotatingBlockActionBehaviour>& record) {
    using Self = RotatingBlockActionBehaviour;
    record.Fields<&Self::_pivot, &Self::_rotatingSpeed, &Self::_axis, &Self::_applyVelocityWhenJump>();
    record.Injects<&Self::_playRoom>();
}

}
