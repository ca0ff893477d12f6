/*
 * Drives the animator: movement parameters each time he moves, forced animations, and climbing,
 * which is stepped by hand. A forced animation freezes normal animation until ResetAnimator lifts
 * the freeze. Snapshots on _animatorStack come back last in, first out, and with none left a pop
 * falls back to ResetAnimator.
 */
#include <algorithm>
#include <cmath>

#include "Engine/Animation/AnimationClip.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Character/PipoCharacterMotions.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Sound/SfxAnimationEvent.h"
#include "Framework/Sound/SoundPlayer.h"

// How the character moves his limbs.
namespace Nimb::Game {

using namespace PipoCharacterMotions;

void PipoCharacterController::SetAnimationSpeed(float value) { _animator->SetFloat(Speed, value); }

void PipoCharacterController::SetAnimationMotion(bool wasGrounded) {
    // Running doubles the value: a fully pushed stick of length 1 gives 1 when walking and 2 when
    // running.
    SetAnimationSpeed(_input->Direction().Length() * (IsRunning() ? 2 : 1));
    _animator->SetBool(WasGrounded, wasGrounded);
    // Follows the Airborne flag and not the motor, so it can differ from IsGrounded, which the
    // landing event below uses.
    _animator->SetBool(Grounded, !PipoCharacterState.Airborne);
    _animator->SetBool(OnWater, PipoCharacterState.IsOnWater);
    // wasGrounded must be the value from before the move, or a landing would go unnoticed.
    if (!wasGrounded && IsGrounded()) _pipoControlModeEventBus->OnLandingEvent(*this);
}

void PipoCharacterController::SetForceAnimation(const std::string& animationName, bool isPause) {
    SetFreezeController(ControllerFreezeMask::Animation);
    for (const AnimatorParameter& parameter : _animator->Parameters()) {
        // A trigger still waiting could pull the animator out of the forced animation.
        if (parameter.Kind == ParameterKind::Trigger) _animator->ResetTrigger(parameter.Name);
    }
    SetAnimationSpeed(0);
    // At speed 0 the animation holds its first pose.
    _animator->Speed = isPause ? 0 : 1;
    _animator->Play(animationName);
    PipoCharacterState.IsForceAnimation = true;
    _pipoControlModeEventBus->OnSetForceAnimation(true);
}

// The name is taken by value because a coroutine can outlive the caller's string.
Task<> PipoCharacterController::WaitForAnimation(std::string stateName) {
    constexpr double longestWait = 2;
    const double end = Time::Now() + longestWait;
    const int state = Animator::NameToHash(stateName);
    co_await IfAlive(*this, WaitUntil([this, state, end] {
        // Life is checked first, as the lines below touch the animator. The time limit ends the
        // wait if the state is never reached or is left before it finishes.
        if (!IsAlive() || Time::Now() > end) return true;
        const AnimatorStateInfo current = _animator->CurrentState();
        return current.ShortNameHash == state && current.IsFinished();
    }));
}

void PipoCharacterController::ResetAnimator() {
    _animatorStack.clear();
    UnsetFreezeController(ControllerFreezeMask::Animation);
    _animator->Speed = 1;
    const bool isOnWater = _positionOnWaterTileCheckService->IsOnWater(GetTransform().Position());
    const AnimatorName idle = isOnWater ? WaterIdle : GroundedIdle, air = isOnWater ? WaterAir : GroundedAir;
    _animator->Play(IsGrounded() ? idle : air);
    _animator->SetBool(OnWater, PipoCharacterState.IsOnWater);
    PipoCharacterState.IsForceAnimation = false;
    _pipoControlModeEventBus->OnSetForceAnimation(false);
}

void PipoCharacterController::PopAnimatorState() {
    if (_animatorStack.empty()) return ResetAnimator();
    // Moved out before pop_back, which destroys the element.
    const AnimatorSnapshot snapshot = std::move(_animatorStack.back());
    _animatorStack.pop_back();
    snapshot.Apply(*_animator);
}

void PipoCharacterController::UpdatePlayerAnimation() {
    // The lower bound keeps the division below from meeting a length of zero.
    const float length = std::max(_animator->CurrentState().Length, 0.01f);
    const float step = Time::Delta() / length;
    const float before = PipoCharacterState.ClimbAniTime;
    // Everything but upward input runs the climb backwards.
    const float after = _input->Direction().y > 0 ? before + step : before - step;
    // Wraps the time into 0 to 1 in both directions: 1.05 becomes 0.05, and -0.08 becomes 0.92.
    PipoCharacterState.ClimbAniTime = after - std::floor(after);
    _animator->Play(LadderMove, 0, PipoCharacterState.ClimbAniTime);
    // Evaluates the state just played, so that PlayClipSounds asks for the current clip
    // afterwards.
    _animator->Update(0);
    // When climbing down, after is the smaller one, so the bounds are put in order.
    PlayClipSounds(std::min(before, after), std::max(before, after));
}

void PipoCharacterController::PlayClipSounds(float from, float to) const {
    const AnimationClip* clip = _animator->CurrentClip();
    if (!clip) return;
    for (const ClipEvent& event : clip->Events()) {
        // Event times are turned into fractions of the clip, the unit of from and to. At 0.4 in a
        // clip of length 0.8 an event lies at 0.5 and sounds for a step from 0.45 to 0.55.
        const float time = event.Time / clip->Length;
        if (event.Function != "PlayOneShot" || time <= from || time >= to) continue;
        const auto* argument = std::get_if<Handle<Object>>(&event.Argument);
        // Events with another kind of argument, or with an empty handle, end as null and stay
        // silent.
        const auto* sound = argument ? dynamic_cast<const SfxAnimationEvent*>(argument->Get()) : nullptr;
        if (sound) _soundPlayer->PlayOneShot3D(sound->EventReference.Id(), Owner());
    }
}

}
