/*
 * Drives the player's character once a frame and tells the event bus of his mode what has changed.
 * OnAwake has to come first, as it fetches the motor and the animator and creates the running
 * management that each update uses. An update goes from stamina and running through jumps, actions
 * and the move itself to stun and sound. The input action state chooses between walking, climbing
 * and neither, and the logic for both works on the public PipoCharacterState.
 */
#include "Features/PipoControl/Character/PipoCharacterController.h"

#include <algorithm>

#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Character/PipoCharacterClimbLogic.h"
#include "Features/PipoControl/Character/PipoCharacterControlSettings.h"
#include "Features/PipoControl/Character/PipoCharacterMotions.h"
#include "Features/PipoControl/Character/PipoCharacterMoveLogic.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Mode/IPositionOnWaterTileCheckService.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Gains/ScreenEffectVfxSpawner.h"
#include "World/Buildings/Colliders/SegmentColliderCheckerSystem.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

using InputType = CharacterControllerInput::InputType;

namespace {
const RegisterComponent<PipoCharacterController> registeredPipoCharacterController;
}

void PipoCharacterController::Construct(Optional<Game::PipoControlOption> option) {
    if (option) _pipoControlOption = *option;
}

void PipoCharacterController::OnAwake() {
    _controller = GetComponent<CharacterMotor>();
    _animator = GetComponent<Animator>();
    _running = std::make_unique<PipoCharacterRunningManagement>(_perkPipoSettings->Stamina);
    _running->SwitchStateEvent.Add(*this, &PipoCharacterController::SwitchMovementSetting);
    // He starts with the walking values. The motor gets its slope and step limits here, because
    // SwitchMovementSetting changes the character's state alone.
    if (_settingsWalk) {
        _settingsWalk->Apply(PipoCharacterState);
        _settingsWalk->Apply(*_controller);
    }
    _animator->SetBool(PipoCharacterMotions::Grounded, true);
    // So that it knows whether he stands.
    _controller->Move(Vector3::Down * 0.01f);
    _pipoControlModeEventBus->OnChangeControlPanel.Add(*this, &PipoCharacterController::HandleOnChangeControlPanel);
    _hoverboard.Create(*_soundPlayer,
                       {_hoverIdleSoundReference, _hoverDefaultSoundReference, _hoverFastSoundReference});
}

// Announced only now, when OnAwake has already set up what listeners may ask him for.
void PipoCharacterController::OnStart() { _pipoControlModeEventBus->OnCreatePipoCharacterControl(*this); }

// Whatever carries him now needs no board.
void PipoCharacterController::OnDisable() { _hoverboard.Play(PipoHoverboardSounds::Pace::None, Owner()); }

void PipoCharacterController::OnDestroy() { _hoverboard.Release(); }

void PipoCharacterController::HandleOnChangeControlPanel(PlayerActionType actionType, EnabledType, float) {
    _playerActionType = actionType;
}

void PipoCharacterController::SwitchMovementSetting(bool isRun) {
    const auto& settings = isRun ? _settingsRun : _settingsWalk;
    // Without settings for the new pace, the values of the old one stay in force.
    if (settings) settings->Apply(PipoCharacterState);
}

void PipoCharacterController::SetOverrideSettings(const PipoCharacterOverrideState& overrideState) {
    PipoCharacterState.Overrides = overrideState;
    // Overrides count only when settings are applied, so the walking ones are applied at once.
    SwitchMovementSetting(false);
}

void PipoCharacterController::OnUpdate() {
    const float deltaTime = Time::Delta();
    UpdateStamina(deltaTime);
    if (_soundListener && !_cameraArm->IsDisposed()) {
        _soundListener->GetTransform().SetRotation(_cameraArm->ExposeCamera().GetTransform().Rotation());
    }
    UpdateRun();
    UpdateInputAction();
    // Nobody sinks into the sea.
    if (const Vector3 position = GetTransform().Position(); position.y < 0) {
        GetTransform().SetPosition({position.x, 0, position.z});
    }
    UpdateStun(deltaTime);
    UpdateHoverboardSound();
    // Comes last, because the steps above still read this frame's input.
    _input->Flush();
}

void PipoCharacterController::UpdateStamina(float deltaTime) {
    _running->UpdateTick(_input->Direction(), deltaTime);
    _pipoControlModeEventBus->OnUpdateCurrentStaminaRatio(_running->CurrentStaminaRatio());
}

void PipoCharacterController::UpdateRun() {
    const bool isHeld = _input->IsInput(InputType::Run);
    // Goes on only when the button has changed, so holding it for a hundred frames starts one run
    // and sends one event.
    if (std::exchange(PipoCharacterState.TryRun, isHeld) == isHeld) return;
    _running->TryRunState = isHeld;
    if (!isHeld) return _pipoControlModeEventBus->OnStopRunEvent(*this);
    if (!_moveFastSoundReference.IsNull()) _soundPlayer->PlayOneShot3D(_moveFastSoundReference.Id(), Owner());
    _pipoControlModeEventBus->OnStartRunEvent(*this);
}

void PipoCharacterController::UpdateInputAction() {
    Game::PipoCharacterState& state = PipoCharacterState;
    const bool jumps = _input->IsWanted(InputType::Jump), acts = _input->IsWanted(InputType::Action);
    // Letting go clears the flag. While it is still set, a button that stays down does not set off
    // the same jump or action again.
    state.TryJump &= jumps;
    state.TryAction &= acts;
    // Airborne turns true only after the coyote delay, so the jumps in the air are still refilled
    // shortly after he has left the ground.
    if (!state.Airborne) state.JumpsInAir = state.MaxJumpsInAir;
    // Until the colliders are ready he neither acts nor moves, or he could walk through what is
    // not there yet. The flags above are kept up to date all the same.
    const bool waitsForColliders = _colliderCreationState && _colliderCreationState->InProgress;
    if (waitsForColliders || IsInputActionState(PipoInputActionState::None)) return;
    if (jumps && !state.TryJump) PlayJumpAction();
    if (acts && !state.TryAction) PlayAction();
    // The state is read after the jump and the action, so a change they make to it counts in this
    // very frame.
    if (IsInputActionState(PipoInputActionState::Climb)) PipoCharacterClimbLogic::Climb(*this);
    // Not in the frame in which he lets go of a ladder.
    else if (IsInputActionState(PipoInputActionState::Move))
        Walk();
}

void PipoCharacterController::Walk() {
    // Held against squared speeds, so it stands for about 0.03 metres per second. Slowing from 0.1
    // to 0.02 goes from 0.01 to 0.0004 and counts as a stop, while a start is counted from exactly
    // 0.
    constexpr float slowest = 0.001f;
    const float before = PipoCharacterState.DirectSpeed.SquaredLength();
    PipoCharacterMoveLogic::Move(*this);
    const float after = PipoCharacterState.DirectSpeed.SquaredLength();
    if (before == 0 && after > 0) {
        PipoCharacterState.Idle = false;
        _pipoControlModeEventBus->OnStartMoveEvent(*this);
    } else if (before >= slowest && after < slowest) {
        PipoCharacterState.Idle = true;
        _pipoControlModeEventBus->OnStopMoveEvent(*this);
    }
}

void PipoCharacterController::MakeStun(float stunTime) {
    // Nothing would end it.
    if (stunTime <= 0) return;
    // If he is stunned already, only the time is replaced: with 2 seconds left, a new stun of 0.5
    // leaves 0.5. Input, triggers and event are not set off a second time.
    if (std::exchange(PipoCharacterState.StunTime, stunTime) > 0) return;
    _input->SetStun(true);
    SetAnimatorTrigger(PipoCharacterMotions::BeginStun);
    // Triggers left over from before are cleared, so that an old end or jump does not cut into the
    // stun animation.
    ResetAnimatorTrigger(PipoCharacterMotions::EndStun);
    ResetAnimatorTrigger(PipoCharacterMotions::Jump);
    _pipoControlModeEventBus->OnBeginStunEvent(*this);
}

void PipoCharacterController::UpdateStun(float deltaTime) {
    const float before = PipoCharacterState.StunTime;
    PipoCharacterState.StunTime = std::max(before - deltaTime, 0.0f);
    // Passes only in the one frame in which the time runs out. With 0.01 left and a frame of 0.02
    // the time becomes 0 and the stun ends; in the next frame it was 0 before, and nothing
    // happens.
    if (before <= 0 || PipoCharacterState.StunTime > 0) return;
    SetAnimatorTrigger(PipoCharacterMotions::EndStun);
    _input->SetStun(false);
    _pipoControlModeEventBus->OnEndStunEvent(*this);
}

void PipoCharacterController::UpdateHoverboardSound() {
    using enum PipoHoverboardSounds::Pace;
    const Game::PipoCharacterState& state = PipoCharacterState;
    const auto moving = state.TryRun ? Fast : Default;
    const bool isHeard = state.IsOnWater && !state.Airborne;
    // Silence goes first, then standing still, and only then does the pace count, so a held run
    // button is not heard while he is idle.
    _hoverboard.Play(!isHeard ? None : state.Idle ? Idle : moving, Owner());
}

void PipoCharacterController::SpawnScreenVfx(const SceneObject& original) {
    DespawnScreenVfx();
    _spawnedScreenVfx = _screenEffectVfxSpawner->SpawnVfx(original);
}
void PipoCharacterController::DespawnScreenVfx() { Destroy(_spawnedScreenVfx.Get()); }

void PipoCharacterController::Describe(ComponentRecord<PipoCharacterController>& record) {
    using Self = PipoCharacterController;
    record.Fields<&Self::FollowTargetTransform, &Self::_settingsWalk, &Self::_settingsRun, &Self::_sfxBehaviour,
                  &Self::_soundListener, &Self::_hoverIdleSoundReference, &Self::_hoverDefaultSoundReference,
                  &Self::_hoverFastSoundReference, &Self::_moveFastSoundReference>();
    record.Operations<&Self::HandleMeleeAttackEvent>();
    record.Injects<&Self::_cameraArm, &Self::_input, &Self::_positionOnWaterTileCheckService, &Self::_perkPipoSettings,
                   &Self::_pipoControlModeEventBus, &Self::_soundPlayer, &Self::_screenEffectVfxSpawner,
                   &Self::_multiPlayConstSettings, &Self::_colliderCreationState>();
    record.Construct(&Self::Construct);
}

}
