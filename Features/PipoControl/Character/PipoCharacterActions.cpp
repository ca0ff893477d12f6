/*
 * Carries out jumps, attacks and forced moves, and keeps track of the ground under the character.
 * Nearly everything goes through PipoCharacterState, which these methods share with the animation
 * code, and the event bus tells others what has happened. CheckOnGround finds the ground,
 * SetGroundedTransform records it, and footsteps, water and jumps from turning platforms depend on
 * that record.
 */
#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Physics/Physics.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Character/PipoCharacterMotions.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Things/SpecialBlocks.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"
#include "World/Camera/Arm/CameraArm.h"

// What the character does, and what others do with him.
namespace Nimb::Game {

void PipoCharacterController::ReturnMoveInputActionState() {
    // ResetAnimator comes last and also drops the stacked snapshots, so a later PopAnimatorState
    // cannot bring back a pose from the action that has ended.
    ResetAirborneState();
    SetInputActionState(PipoInputActionState::Move);
    ResetAnimator();
}

void PipoCharacterController::ForcePosition(Vector3 position, Quaternion rotation) {
    GetTransform().SetPositionAndRotation(position, rotation);
    // The ground record still belongs to the old place, so it is taken anew. It stays unchanged if
    // the motor reports no ground.
    CheckOnGround();
}

void PipoCharacterController::ForceLanding() {
    // One huge step down, which relies on the motor to stop him at the first ground below.
    if (!IsGrounded()) _controller->Move(Vector3::Down * 99999);
    ResetAirborneState();
}

void PipoCharacterController::ResetPosition() { GetTransform().SetPosition(PipoCharacterState.PrevClimbPosition); }

void PipoCharacterController::BlockForceExit() { _pipoControlModeEventBus->OnBlockForceExitEvent(*this); }

void PipoCharacterController::ResetAirborneState() {
    PipoCharacterState.Airborne = false;
    PipoCharacterState.AirborneTime = 0;
}

void PipoCharacterController::Launch() {
    // A stunned character is thrown without the jump animation.
    if (PipoCharacterState.StunTime == 0) SetAnimatorTrigger(PipoCharacterMotions::Jump);
    PipoCharacterState.Airborne = true;
    PipoCharacterState.AirborneTime = Game::PipoCharacterState::CoyoteDelay;
    // Being launched refills the jumps in the air, which PlayJumpAction then uses up one by one.
    PipoCharacterState.JumpsInAir = PipoCharacterState.MaxJumpsInAir;
}

void PipoCharacterController::SetVelocity(Vector3 velocity, bool airborne) {
    PipoCharacterState.KineticVelocity = velocity;
    // With airborne false only the velocity changes. The Airborne flag is not cleared.
    if (airborne) Launch();
}

void PipoCharacterController::SetHorizontalVelocity(Vector3 velocity, bool airborne) {
    SetVelocity({velocity.x, PipoCharacterState.KineticVelocity.y, velocity.z}, airborne);
}

void PipoCharacterController::SetVerticalVelocity(float speedY) {
    PipoCharacterState.KineticVelocity.y = speedY;
    Launch();
}

void PipoCharacterController::SetMaxForwardSpeedMultiplier(float multiplier, bool withAniSpeed) {
    PipoCharacterState.MaxForwardSpeedMultiplier = multiplier;
    // This is the speed of the whole animator, which ResetAnimator sets back to 1 without touching
    // the multiplier.
    if (withAniSpeed) _animator->Speed = multiplier;
}

void PipoCharacterController::PlayJumpAction() {
    Game::PipoCharacterState& state = PipoCharacterState;
    // Comes before the checks, so even a jump that is refused below raises the event.
    BlockForceExit();
    // This clears Airborne, so a jump out of another action, such as climbing, counts as one from
    // the ground and costs no jump in the air.
    if (!IsInputActionState(PipoInputActionState::Move)) ReturnMoveInputActionState();
    if (state.Airborne) {
        // With JumpsInAir at 1, the first jump in the air lowers it to 0 and the next one is
        // refused.
        if (state.JumpsInAir < 1 || !_pipoControlOption.EnabledMultiJump) return;
        --state.JumpsInAir;
    }
    // Replaces the vertical speed instead of adding to it, so a jump while falling rises as fast
    // as any other.
    state.KineticVelocity.y = state.JumpSpeed;
    if (const auto* platform = state.GroundedVelocityProvider.Get()) {
        const Vector3 arm = GetTransform().Position() - platform->Pivot();
        // Adds the speed of the spot he stands on, axis times arm times angular speed, so he keeps
        // the platform's motion. With axis (0, 1, 0), arm (2, 0, 0) and speed 1.5 this gives (0,
        // 0, -3). An upright axis adds nothing to the height of the jump.
        state.KineticVelocity += Cross(platform->RotationAxis(), arm) * platform->AngularSpeed();
    }
    SetAnimatorTrigger(PipoCharacterMotions::Jump);
    state.TryJump = true;
    state.Airborne = true;
    state.AirborneTime = Game::PipoCharacterState::CoyoteDelay;
}

void PipoCharacterController::PlayAction() {
    if (_playerActionType == PlayerActionType::None) return;
    BlockForceExit();
    PipoCharacterState.TryAction = true;
    // A shot is reported at once. A melee strike only starts its animation here and is reported
    // later by HandleMeleeAttackEvent, which looks for _isStriking.
    if (_playerActionType == PlayerActionType::RangeAttack) return FireProjectile();
    SetAnimatorTrigger(PipoCharacterMotions::MeleeAttack);
    _isStriking = true;
}

void PipoCharacterController::FireProjectile() {
    const MultiPlayConstSettings& room = *_multiPlayConstSettings;
    // An override on the character wins over the setting of the room.
    const auto aim = PipoCharacterState.Overrides.ProjectileAimDirectionType.value_or(room.ProjectileAimDirectionType);
    Vector3 base = GetTransform().Forward();
    float pitch = room.AngleAtDefaultTilt;
    if (aim == ProjectileAimDirectionType::CameraDirection) {
        base = Quaternion::Euler(0, _cameraArm->RootSpin(), 0) * Vector3::Forward;
        // The further the camera's tilt falls below its default, the higher the shot. With
        // AngleAtDefaultTilt 10, CameraDefaultTilt 30 and ElbowTilt 20 the pitch is 10 + 30 - 20 =
        // 20.
        pitch += room.CameraDefaultTilt - _cameraArm->ElbowTilt();
    }
    // The axis lies level and at right angles to base, and a positive pitch about it raises the
    // direction.
    const Vector3 direction = Quaternion::AngleAxis(pitch, Cross(base, Vector3::Up)) * base;
    _pipoControlModeEventBus->OnFireProjectileEvent(*this, direction);
    SetAnimatorTrigger(PipoCharacterMotions::RangeAttack);
}

void PipoCharacterController::HandleMeleeAttackEvent() {
    // The exchange clears the flag, so one PlayAction gives at most one strike however often the
    // event comes. While the component is inactive the flag is not touched.
    if (IsActiveAndEnabled() && std::exchange(_isStriking, false)) _pipoControlModeEventBus->OnTryActionEvent(*this);
}

bool PipoCharacterController::IsGrounded() const { return _controller->IsGrounded(); }

void PipoCharacterController::CheckOnGround() {
    if (!IsGrounded()) return;
    // The sphere starts 0.8 above his position with radius 0.7, so its lowest point travels from
    // 0.1 above his feet to 0.1 below them. Triggers and his own motor are left out, as they are
    // no ground.
    const Ray down{GetTransform().Position() + Vector3::Up * 0.8f, Vector3::Down};
    const auto hit = Physics::SphereCast(down, 0.7f, 0.2f, {AllLayers, Triggers::Ignored, _controller});
    if (!hit) return;
    Transform& ground = hit->Collider->GetTransform();
    PipoCharacterState.OldGroundedPosition = hit->Point;
    // Kept both in the world and relative to the ground, so that a later comparison can tell how
    // far the ground itself has moved.
    PipoCharacterState.GroundedLocalPosition = ground.InverseTransformPoint(hit->Point);
    PipoCharacterState.OldGroundedRotation = ground.Rotation();
    SetGroundedTransform(&ground, false);
    // Must follow SetGroundedTransform, as GetFootstep dereferences GroundedTransform without a
    // test.
    if (_sfxBehaviour) _sfxBehaviour->CondtionIndex = GetFootstep();
}

int PipoCharacterController::GetFootstep() const {
    // Blocks may be gone before he has left them.
    for (auto footstep = _footstepSoundList.rbegin(); footstep != _footstepSoundList.rend(); ++footstep) {
        // The list is walked from its end, so the block entered last decides.
        if (*footstep) return (*footstep)->Index();
    }
    const bool isOnLand = PipoCharacterState.GroundedTransform->Owner().Tag == GroundTag;
    // Gives 0 only on tagged ground that is not hard, and 1 on hard ground or on anything else.
    return !isOnLand || _positionOnWaterTileCheckService->IsOnHard(GetTransform().Position()) ? 1 : 0;
}

void PipoCharacterController::PushFootstepSound(IFootstepSound& footstepSound) {
    _footstepSoundList.emplace_back(footstepSound);
}
void PipoCharacterController::PopFootstepSound(const IFootstepSound& footstepSound) {
    // Searched by address, so blocks may be left in another order than they were entered. One that
    // is not in the list changes nothing.
    const auto found = std::ranges::find(_footstepSoundList, &footstepSound, &Handle<IFootstepSound>::Get);
    if (found != _footstepSoundList.end()) _footstepSoundList.erase(found);
}

void PipoCharacterController::SetGroundedTransform(Transform* newGround, bool forceEvent) {
    // The same ground again raises no event, not even with forceEvent, which is merely passed on
    // to the listeners.
    if (PipoCharacterState.GroundedTransform == newGround) return;
    PipoCharacterState.GroundedTransform = newGround;
    PipoCharacterState.GroundedVelocityProvider =
        newGround ? newGround->GetComponentInParent<IRotatingPlatformVelocityProvider>() : nullptr;
    _pipoControlModeEventBus->OnChangeGround(*this, newGround, forceEvent);
}

void PipoCharacterController::CheckOnWaterAndSetTrigger() {
    const Transform* ground = PipoCharacterState.GroundedTransform.Get();
    // Water counts only while he stands on tagged ground, so on a block placed above a water tile
    // he is not on water.
    const bool isOnWater = ground && ground->Owner().Tag == GroundTag &&
                           _positionOnWaterTileCheckService->IsOnWater(GetTransform().Position());
    // Acts on changes only, otherwise the transition trigger would be set again on each check.
    if (isOnWater != PipoCharacterState.IsOnWater) SetOnWaterState(isOnWater);
}

void PipoCharacterController::SetOnWaterState(bool isOnWater) {
    PipoCharacterState.IsOnWater = isOnWater;
    _animator->SetBool(PipoCharacterMotions::OnWater, isOnWater);
    SetAnimatorTrigger(isOnWater ? PipoCharacterMotions::LandToWater : PipoCharacterMotions::WaterToLand);
    _pipoControlModeEventBus->OnChangedOnWaterState(isOnWater);
}

}
