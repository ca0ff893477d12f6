/*
 * Changes how the player's own Pipo moves when he touches a block: it carries him, alters his
 * acceleration or top speed, or throws him. Triggers call the operations with a touch, and OwnPipo
 * drops the touches of other players' Pipos before any movement is set. Effects of the throwing
 * blocks go through ShowEffect outside that test, so they appear for others too. Speeds are either
 * stored in the template or worked out once when the block wakes or starts.
 */
#include "Features/VillageLife/Blocks/PipoMotionBlockActions.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Features/PipoControl/Character/PipoCharacterControlSettings.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<ConveyorBlockActionBehaviour> registeredConveyor;
const RegisterComponent<PipoChangeAccelerationBlockActionBehaviour> registeredChangeAcceleration;
const RegisterComponent<PipoChangeMaxSpeedBlockActionBehaviour> registeredChangeMaxSpeed;
const RegisterComponent<DashBlockActionBehaviour> registeredDash;
const RegisterComponent<JumpBlockActionBehaviour> registeredJump;
const RegisterComponent<SpringBlockActionBehaviour> registeredSpring;
const RegisterComponent<PunchPipoBlockActionBehaviour> registeredPunch;

// Of directions that count as the same.
constexpr float leastDot = 0.9f;

// Null for the Pipos of others and for a touch without one. Each caller tests it before moving
// anybody.
PipoCharacterController* OwnPipo(const BlockTouch& touch) { return touch.IsLocalPlayer ? touch.Pipo.Get() : nullptr; }

// The heading without its height, at length 1, so that a slope does not shorten it.
Vector3 Flat(Vector3 direction) { return Vector3{direction.x, 0, direction.z}.Normalized(); }

}

void ConveyorBlockActionBehaviour::OnStart() {
    // Worked out once, so turning the block later does not turn the flow. Only the direction of
    // _moveVector counts: {0, 0, 2} with a velocity of 3, on a block turned 90 degrees about the
    // vertical axis, gives {3, 0, 0}.
    _moveVec = (GetTransform().Rotation() * _moveVector).Normalized() * _velocity;
}

void ConveyorBlockActionBehaviour::Carry(const BlockTouch& touch, Vector3 velocity) {
    if (auto* pipo = OwnPipo(touch)) pipo->SetExternMoveVelocity(velocity);
}

void ConveyorBlockActionBehaviour::Describe(ComponentRecord<ConveyorBlockActionBehaviour>& record) {
    using Self = ConveyorBlockActionBehaviour;
    record.Fields<&Self::_moveVector, &Self::_velocity>();
    record.Operations<&Self::OnEnter, &Self::OnExit>();
}

void PipoChangeAccelerationBlockActionBehaviour::OnEnter(BlockTouch* touch) {
    if (auto* pipo = OwnPipo(*touch)) pipo->SetAccelerationMultiplier(_accelerationMultiplier);
}

void PipoChangeAccelerationBlockActionBehaviour::OnExit(BlockTouch* touch) {
    // Goes back to the normal value and does not depend on the multiplier that was set.
    if (auto* pipo = OwnPipo(*touch)) pipo->ResetAccelerationMultiplier();
}

void PipoChangeAccelerationBlockActionBehaviour::Describe(
    ComponentRecord<PipoChangeAccelerationBlockActionBehaviour>& record) {
    using Self = PipoChangeAccelerationBlockActionBehaviour;
    record.Fields<&Self::_accelerationMultiplier>();
    record.Operations<&Self::OnEnter, &Self::OnExit>();
}

void PipoChangeMaxSpeedBlockActionBehaviour::OnEnter(BlockTouch* touch) {
    if (auto* pipo = OwnPipo(*touch)) pipo->SetMaxForwardSpeedMultiplier(_maxSpeedMultiplier, _withAniSpeed);
}

void PipoChangeMaxSpeedBlockActionBehaviour::OnExit(BlockTouch* touch) {
    if (auto* pipo = OwnPipo(*touch)) pipo->ResetMaxForwardSpeedMultiplier();
}

void PipoChangeMaxSpeedBlockActionBehaviour::Describe(ComponentRecord<PipoChangeMaxSpeedBlockActionBehaviour>& record) {
    using Self = PipoChangeMaxSpeedBlockActionBehaviour;
    record.Fields<&Self::_maxSpeedMultiplier, &Self::_withAniSpeed>();
    record.Operations<&Self::OnEnter, &Self::OnExit>();
}

void PipoThrowingBlockActionBehaviour::ShowEffect(const BlockTouch& touch) const {
    // The effect becomes a child of the Pipo, so it moves along with him. Without a template for
    // it nothing is shown.
    if (_pipoEffect && touch.Pipo) Templates::Instantiate(*_pipoEffect, &touch.Pipo->GetTransform());
}

void PipoThrowingBlockActionBehaviour::Describe(ComponentRecord<PipoThrowingBlockActionBehaviour>& record) {
    record.Fields<&PipoThrowingBlockActionBehaviour::_pipoEffect>();
}

void DashBlockActionBehaviour::OnAction(BlockTouch* touch) {
    // Sets the velocity along his own heading, not that of the block.
    if (auto* pipo = OwnPipo(*touch)) pipo->SetVelocity(pipo->GetTransform().Forward() * _pushIntensity, false);
    ShowEffect(*touch);
}

void DashBlockActionBehaviour::Describe(ComponentRecord<DashBlockActionBehaviour>& record) {
    using Self = DashBlockActionBehaviour;
    record.Extends<PipoThrowingBlockActionBehaviour>();
    record.Fields<&Self::_pushIntensity>();
    record.Operations<&Self::OnAction>();
}

void JumpBlockActionBehaviour::OnAction(BlockTouch* touch) {
    auto* pipo = OwnPipo(*touch);
    if (!pipo) return;
    const Vector3 ahead = Flat(pipo->GetTransform().Forward());
    // Turning about the axis ahead x up lifts the direction from the ground. At 60 degrees, half
    // of _jumpSpeed goes ahead and about 0.87 of it up. The stored _jumpSpeed is used, so a new
    // distance or angle has no effect until the speed is calculated and stored again.
    pipo->SetVelocity(Quaternion::AngleAxis(_jumpAngle, Cross(ahead, Vector3::Up)) * ahead * _jumpSpeed, true);
}

float JumpBlockActionBehaviour::CalculateJumpSpeed() const {
    constexpr float precision = 0.01f;
    float slow = 1, fast = 1000;
    // Halves the range between 1 and 1000 until it is at most 0.01 wide, which takes 17 rounds.
    // The first try is 500.5. This relies on a faster jump going farther. A distance out of reach
    // ends near one of the two limits.
    while (fast - slow > precision) {
        const float middle = (slow + fast) / 2;
        (SimulateDistance(middle) > _jumpDistance ? fast : slow) = middle;
    }
    // The lower limit, so the simulated jump does not go beyond the distance unless even speed 1
    // does.
    return slow;
}

float JumpBlockActionBehaviour::SimulateDistance(float speed) const {
    constexpr float step = 0.1f;
    // Drag is the share of speed lost in a second, so its power gives the share kept in one step.
    // A drag of 0.5 keeps about 0.93 in 0.1 seconds.
    const float angle = _jumpAngle * DegreesToRadians, kept = std::pow(1 - _settings->Drag, step);
    Vector2 place, velocity{std::cos(angle) * speed, std::sin(angle) * speed};
    // The start at height 0 counts as in the air, so at least one step is made. Gravity must be
    // above 0, or an upward jump would never come down.
    while (place.y >= 0) {
        velocity.y = std::max(velocity.y, -_settings->MaxFallSpeed);
        place.y += velocity.y * step;
        velocity.x *= kept;
        // The run at full speed is added apart from the throw, because drag wears down only the
        // throw.
        place.x += (_settings->MaxSpeed + velocity.x) * step;
        velocity.y -= _settings->Gravity * step;
    }
    return place.x;
}

void JumpBlockActionBehaviour::Describe(ComponentRecord<JumpBlockActionBehaviour>& record) {
    using Self = JumpBlockActionBehaviour;
    record.Fields<&Self::_settings, &Self::_jumpDistance, &Self::_jumpAngle, &Self::_jumpSpeed>();
    record.Operations<&Self::OnAction>();
}

// The speed that just reaches _jumpHeight against gravity, from v² = 2gh. With a gravity of 20 and
// a height of 10 it is 20.
void SpringBlockActionBehaviour::OnAwake() { _jumpSpeed = std::sqrt(2 * _settings->Gravity * _jumpHeight); }

void SpringBlockActionBehaviour::OnAction(BlockTouch* touch) {
    ShowEffect(*touch);
    auto* pipo = OwnPipo(*touch);
    if (!pipo) return;
    const Vector3 up = GetTransform().Up();
    // Within about 26 degrees of straight up or down the spring changes only the vertical speed,
    // downwards if it hangs upside down. Otherwise it pushes sideways, and a tilted one more
    // weakly: at 45 degrees about 0.71 of _jumpSpeed is left.
    if (std::abs(up.y) > leastDot) {
        pipo->SetVerticalVelocity(up.y * _jumpSpeed);
    } else {
        pipo->SetHorizontalVelocity(Vector3{up.x, 0, up.z} * _jumpSpeed, true);
    }
}

void SpringBlockActionBehaviour::Describe(ComponentRecord<SpringBlockActionBehaviour>& record) {
    using Self = SpringBlockActionBehaviour;
    record.Extends<PipoThrowingBlockActionBehaviour>();
    record.Fields<&Self::_settings, &Self::_jumpHeight>();
    record.Operations<&Self::OnAction>();
}

void PunchPipoBlockActionBehaviour::OnAction(CollisionTriggerParams* hit) {
    if (auto* pipo = OwnPipo(*hit)) {
        const Transform& block = GetTransform();
        const Vector3 offset = pipo->GetTransform().Position() - block.Position();
        Vector3 normal = block.InverseTransformDirection(hit->CollisionParams().Normal);
        // At most one of the two calls changes the normal. One tilted away from up still points
        // mostly up, so the test against down leaves it alone.
        normal = Adjust(Adjust(normal, Vector3::Up, offset), Vector3::Down, offset);
        const Vector3 direction = block.TransformVector(normal);
        // The flag is true only when the throw has an upward part.
        pipo->SetVelocity(direction * _punchIntensity, direction.y > std::numeric_limits<float>::epsilon());
        pipo->MakeStun(_stunTime);
    }
    ShowEffect(*hit);
}

Vector3 PunchPipoBlockActionBehaviour::Adjust(Vector3 normal, Vector3 axis, Vector3 offset) const {
    // Hits on the sides keep their normal. Only one within about 26 degrees of the axis is
    // replaced.
    if (_punchAwayFrom == PunchAwayFrom::None || Dot(normal, axis) <= leastDot) return normal;
    Vector3 away = Flat(offset);
    if (_punchAwayFrom == PunchAwayFrom::XYPlane) away = offset.z >= 0 ? Vector3::Forward : Vector3::Back;
    if (_punchAwayFrom == PunchAwayFrom::YZPlane) away = offset.x >= 0 ? Vector3::Right : Vector3::Left;
    constexpr float adjustAngle = 15;
    // The axis tilted 15 degrees towards away. For up this gives about 0.97 upwards and 0.26
    // sideways.
    return RotateTowards(Quaternion::Identity, Quaternion::FromToRotation(axis, away), adjustAngle) * axis;
}

void PunchPipoBlockActionBehaviour::Describe(ComponentRecord<PunchPipoBlockActionBehaviour>& record) {
    using Self = PunchPipoBlockActionBehaviour;
    record.Extends<PipoThrowingBlockActionBehaviour>();
    record.Fields<&Self::_punchIntensity, &Self::_stunTime, &Self::_punchAwayFrom>();
    record.Operations<&Self::OnAction>();
}

}
