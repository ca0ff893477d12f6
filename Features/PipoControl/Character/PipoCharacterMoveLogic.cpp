/*
 * Turns the stick, the ground and a character's momentum into one frame of movement. Move works
 * out the wanted velocity from stick and camera, brings speed and turning towards it and hands the
 * flat part to HandleMotion. That adds momentum, lent speeds and the way of moving ground, moves
 * the motor and then settles landing, ground checks, turning and animation. The steps share
 * PipoCharacterState and depend on their order, since the ground is asked for both before and
 * after the motor has moved.
 */
#include "Features/PipoControl/Character/PipoCharacterMoveLogic.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Character/PipoCharacterBoundaryChecker.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

// Held against squared lengths, so anything up to a length of 0.00001 counts as nothing.
constexpr float tiny = 1e-10f;
// Keeps him on the ground down slopes and steps.
constexpr float stickyTime = 0.05f;
// Used as a downward speed: in a frame of 0.02 seconds it presses him down by about 0.19.
constexpr float stickyForce = 9.6f;

// What moving ground does to him.
struct Ride {
    Vector3 Way;
    // In degrees per second.
    float YawRate = 0;
};

// Tells how far the ground has carried the point he stands on since the last call, and how fast it
// turns. The point is kept in the ground's own space, so turning ground carries him as well. Each
// call stores the new place and rotation for the next one.
Ride FollowGround(PipoCharacterState& state, float deltaTime) {
    const Transform* ground = state.GroundedTransform.Get();
    if (!ground || deltaTime <= 0) return {};
    const Vector3 place = ground->TransformPoint(state.GroundedLocalPosition);
    const Vector3 way = place - std::exchange(state.OldGroundedPosition, place);
    const Quaternion rotation = ground->Rotation();
    const Quaternion turn = rotation * std::exchange(state.OldGroundedRotation, rotation).Inverse();
    // Only the turn about the upright axis matters, so the turned right vector is laid flat. If
    // nothing is left of it, there is no angle to measure and the yaw is 0.
    const Vector3 right = ProjectOnPlane(turn * Vector3::Right, Vector3::Up);
    const float yaw = right == Vector3::Zero ? 0 : SignedAngle(Vector3::Right, right, Vector3::Up);
    return {way, yaw / deltaTime};
}

// Stops at zero instead of passing it: with a step of 0.2, 0.15 becomes 0 and -1 becomes -0.8.
float TowardsZero(float value, float step) { return std::copysign(std::max(std::abs(value) - step, 0.0f), value); }

void Rub(PipoCharacterState& state, float deltaTime) {
    Vector3& velocity = state.KineticVelocity;
    const float step = state.Friction * deltaTime;
    velocity = {TowardsZero(velocity.x, step), TowardsZero(velocity.y, step), TowardsZero(velocity.z, step)};
}

void Fall(PipoCharacterController& pipo, float deltaTime) {
    PipoCharacterState& state = pipo.PipoCharacterState;
    // Only the fall is capped, not the rise. With a gravity of 40 and a frame of 0.02, a rise of 1
    // becomes 0.2.
    state.KineticVelocity.y = std::max(state.KineticVelocity.y - state.Gravity * deltaTime, -state.MaxFallSpeed);
    pipo.SetGroundedTransform(nullptr, false);
    state.AirborneTime += deltaTime;
}

// Areas that nobody may enter are no walls for the motor.
void StayOutOfBlockedAreas(const CharacterMotor& motor, Vector3 position, Vector3 center) {
    // The way the motor has really gone, which may be shorter than the one asked for. The check
    // therefore has to follow the move, and it sets him back afterwards.
    const Vector3 way = motor.GetTransform().TransformPoint(motor.Center()) - center;
    if (way.SquaredLength() <= tiny) return;
    const Vector3 end = Vector3::Up * std::max(motor.Height() / 2 - motor.Radius(), 0.0f);
    const QueryFilter blockers{.Layers = LayerMask(StockInstanceAreaBlockerLayer)};
    const auto hit =
        Physics::CapsuleCast(center - end, center + end, motor.Radius(), way.Normalized(), way.Length(), blockers);
    constexpr float margin = 0.1f;
    // Stops a little short of the area: a hit at 0.5 leaves him 0.4 along his way, and one at 0.05
    // puts him back at the start.
    if (hit) motor.GetTransform().SetPosition(position + way.Normalized() * std::max(hit->Distance - margin, 0.0f));
}

void MoveMotor(PipoCharacterController& pipo, Vector3 way) {
    CharacterMotor& motor = pipo.Controller();
    if (!motor.IsActiveAndEnabled()) return;
    const Vector3 position = motor.GetTransform().Position(),
                  center = motor.GetTransform().TransformPoint(motor.Center());
    const int flags = motor.Move(way);
    StayOutOfBlockedAreas(motor, position, center);
    float& rise = pipo.PipoCharacterState.KineticVelocity.y;
    // Under a ceiling he loses his rise at once, or he would hang there until gravity had used it
    // up.
    if (flags & CollisionAbove) rise = std::min(rise, 0.0f);
}

void Turn(PipoCharacterController& pipo, float yawRate, float deltaTime) {
    Transform& transform = pipo.GetTransform();
    const float own = pipo.PipoCharacterState.RotateSpeed * deltaTime;
    if (own != 0) transform.SetRotation(transform.Rotation() * Quaternion::AngleAxis(own, Vector3::Up));
    if (yawRate == 0) return;
    const Quaternion ride = Quaternion::AngleAxis(yawRate * deltaTime, Vector3::Up);
    // FollowGround has already moved this to the present place, so he swings about the point that
    // the ground has carried along.
    const Vector3 pivot = pipo.PipoCharacterState.OldGroundedPosition;
    transform.SetPositionAndRotation(pivot + ride * (transform.Position() - pivot), ride * transform.Rotation());
}

}

void PipoCharacterMoveLogic::Move(PipoCharacterController& pipo) {
    PipoCharacterState& state = pipo.PipoCharacterState;
    const Vector3 target = CalcTargetSpeed(pipo);
    state.DirectSpeed = CalcDirectSpeed(pipo, target, state.DirectSpeed);
    state.RotateSpeed = CalcRotateSpeed(pipo, target);
    const Vector3 flat{state.DirectSpeed.x, 0, state.DirectSpeed.z};
    // The option's multiplier changes the way he goes, not the stored DirectSpeed, so start and
    // stop are judged without it.
    HandleMotion(pipo, flat * pipo.PipoControlOption().MoveSpeedMultiplier, Time::Delta());
}

Vector3 PipoCharacterMoveLogic::CalcTargetSpeed(const PipoCharacterController& pipo) {
    const Vector2 stick = pipo.Input().Direction();
    const CameraArm& arm = pipo.CameraArm();
    const Quaternion view = arm.IsDisposed() ? Quaternion::Identity : arm.ExposeCamera().GetTransform().Rotation();
    Vector3 way = view * Vector3{stick.x, 0, stick.y};
    const Vector3 up = pipo.GetTransform().Up();
    if ((up - Vector3::Up).SquaredLength() >= tiny && arm.ElbowTilt() > 0) way.y = -way.y;
    const PipoCharacterState& state = pipo.PipoCharacterState;
    // Only the direction of the stick is kept, so pushing it halfway asks for the same speed as
    // pushing it fully.
    return ProjectOnPlane(way, up).Normalized() * (state.MaxForwardSpeed * state.MaxForwardSpeedMultiplier);
}

Vector3 PipoCharacterMoveLogic::CalcDirectSpeed(const PipoCharacterController& pipo, Vector3 targetSpeed,
                                                Vector3 directSpeed) {
    // Freezing takes his speed at once, without slowing down.
    if (pipo.IsFreezeController(ControllerFreezeMask::Position)) return {};
    const PipoCharacterState& state = pipo.PipoCharacterState;
    // With an acceleration of 400 and a frame of 0.02, the speed may change by 8, enough to get
    // from rest to a speed of 8 in one frame.
    return MoveTowards(directSpeed, targetSpeed, state.Acceleration * state.AccelerationMultiplier * Time::Delta());
}

float PipoCharacterMoveLogic::CalcRotateSpeed(const PipoCharacterController& pipo, Vector3 targetSpeed) {
    if (pipo.IsFreezeController(ControllerFreezeMask::Rotation) || targetSpeed == Vector3::Zero) return 0;
    const float deltaTime = Time::Delta();
    if (deltaTime <= 0) return 0;
    const Transform& transform = pipo.GetTransform();
    // At 450 degrees per second and a frame of 0.02, being 90 degrees off asks for 4500 and is cut
    // to 450, a turn of 9 degrees. Being 5 degrees off asks for 250 and is made good in one frame.
    const float fastest = pipo.PipoCharacterState.MaxRotateSpeed;
    // Not beyond the target.
    return std::clamp(SignedAngle(transform.Forward(), targetSpeed, transform.Up()) / deltaTime, -fastest, fastest);
}

void PipoCharacterMoveLogic::HandleMotion(PipoCharacterController& pipo, Vector3 inputVelocity, float deltaTime) {
    PipoCharacterState& state = pipo.PipoCharacterState;
    const bool wasGrounded = pipo.IsGrounded();
    // As a power of the time, the loss does not depend on the frame rate: a drag of 0.9 keeps a
    // tenth after one second, however many frames it had. Height is left to gravity.
    const float kept = std::pow(1 - state.Drag, deltaTime);
    state.KineticVelocity = state.KineticVelocity * Vector3{kept, 1, kept};
    Ride ride;
    if (wasGrounded) {
        Rub(state, deltaTime);
        ride = FollowGround(state, deltaTime);
    } else {
        Fall(pipo, deltaTime);
    }
    // Kept from before the move, to show later whether something on the way has changed it.
    const Vector3 kinetic = state.KineticVelocity;
    if (pipo.Owner().IsActiveInHierarchy() && !pipo.IsFreezeController(ControllerFreezeMask::Position)) {
        const float sticky = state.AirborneTime < stickyTime ? stickyForce : 0;
        const Vector3 velocity = inputVelocity + kinetic + state.ExternMoveVelocity + Vector3::Down * sticky;
        // The ground's share is already a distance, so only the velocity is multiplied by the
        // time.
        const Vector3 way = ride.Way + velocity * deltaTime;
        const auto* boundary = pipo.GetComponent<PipoCharacterBoundaryChecker>();
        MoveMotor(pipo, boundary ? boundary->ClampMotion(way) : way);
    }
    const bool isGrounded = pipo.IsGrounded();
    // Whatever he has met on the way, such as a spring, may have launched him anew.
    if (!wasGrounded && isGrounded && (kinetic - state.KineticVelocity).SquaredLength() < tiny) {
        state.KineticVelocity.y = 0;
        state.AirborneTime = 0;
    }
    // For a short while after losing the ground he does not count as airborne.
    state.Airborne = state.AirborneTime >= PipoCharacterState::CoyoteDelay;
    const Vector3 velocity = inputVelocity + state.KineticVelocity + state.ExternMoveVelocity;
    // Standing still on the same ground needs no new check; landing or any speed does.
    if (isGrounded && (!wasGrounded || velocity != Vector3::Zero)) {
        pipo.CheckOnGround();
        pipo.CheckOnWaterAndSetTrigger();
    }
    Turn(pipo, ride.YawRate, deltaTime);
    if (!pipo.IsFreezeController(ControllerFreezeMask::Animation)) pipo.SetAnimationMotion(wasGrounded);
}

}
