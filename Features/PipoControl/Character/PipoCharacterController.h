#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Character/AnimatorSnapshot.h"
#include "Features/PipoControl/Character/PipoCharacterRunningManagement.h"
#include "Features/PipoControl/Character/PipoCharacterState.h"
#include "Features/PipoControl/Character/PipoHoverboardSounds.h"
#include "Features/PipoControl/Mode/PipoControlOption.h"

namespace Nimb::Game {

// The Pipo that the player walks with, and the one way to act on him. He reports by the event bus of his mode.
class PipoCharacterController : public Component {
public:
    Game::PipoCharacterState PipoCharacterState;
    // Those who follow him head for it.
    Handle<Transform> FollowTargetTransform;

    Game::CameraArm& CameraArm() const { return *_cameraArm; }
    CharacterControllerInput& Input() const { return *_input; }
    CharacterMotor& Controller() const { return *_controller; }
    const Game::PipoControlOption& PipoControlOption() const { return _pipoControlOption; }
    Game::PipoControlModeEventBus& PipoControlModeEventBus() const { return *_pipoControlModeEventBus; }
    bool IsRunning() const { return _running && _running->IsRunning(); }

    // What blocks do with him
    void SetInputActionState(PipoInputActionState state) { _pipoInputActionState = state; }
    bool IsInputActionState(PipoInputActionState state) const { return _pipoInputActionState == state; }
    // Lets him walk again, whatever he was at.
    void ReturnMoveInputActionState();
    void SetFreezeController(ControllerFreezeMask mask) { _controllerFreezeMask |= mask; }
    void UnsetFreezeController(ControllerFreezeMask mask) { _controllerFreezeMask &= ~mask; }
    void ResetFreezeController() { _controllerFreezeMask = ControllerFreezeMask::None; }
    bool IsFreezeController(ControllerFreezeMask mask) const { return Overlaps(_controllerFreezeMask, mask); }
    // At once, whatever stands between.
    void ForcePosition(Vector3 position, Quaternion rotation);
    // Down to the first ground below him.
    void ForceLanding();
    // To where he was before the last step on a ladder.
    void ResetPosition();
    // Whatever holds him lets go.
    void BlockForceExit();
    // No further stun adds to the first one; it only lasts as long as the newest.
    void MakeStun(float stunTime);
    void SetOverrideSettings(const PipoCharacterOverrideState& overrideState);

    // Speeds. Whoever is launched may jump in the air again.
    void ResetVelocity() { PipoCharacterState.DirectSpeed = {}; }
    void SetVelocity(Vector3 velocity, bool airborne);
    void SetHorizontalVelocity(Vector3 velocity, bool airborne);
    void SetVerticalVelocity(float speedY);
    // Adds up. Whoever lends a speed takes back the same.
    void SetExternMoveVelocity(Vector3 move) { PipoCharacterState.ExternMoveVelocity += move; }
    void ResetAirborneState();
    void SetAccelerationMultiplier(float multiplier) { PipoCharacterState.AccelerationMultiplier = multiplier; }
    void ResetAccelerationMultiplier() { SetAccelerationMultiplier(1); }
    void SetMaxForwardSpeedMultiplier(float multiplier, bool withAniSpeed);
    void ResetMaxForwardSpeedMultiplier() { SetMaxForwardSpeedMultiplier(1, true); }
    void PlayJumpAction();
    void PlayAction();

    // Ground
    bool IsGrounded() const;
    void CheckOnGround();
    // A forced change also ends what the old ground did.
    void SetGroundedTransform(Transform* newGround, bool forceEvent);
    void ResetGroundedTransform() { SetGroundedTransform(nullptr, true); }
    void CheckOnWaterAndSetTrigger();
    void SetOnWaterState(bool isOnWater);
    // The newest one is heard.
    void PushFootstepSound(IFootstepSound& footstepSound);
    void PopFootstepSound(const IFootstepSound& footstepSound);

    // Animation
    void SetAnimatorTrigger(AnimatorName trigger) { _animator->SetTrigger(trigger); }
    void ResetAnimatorTrigger(AnimatorName trigger) { _animator->ResetTrigger(trigger); }
    void SetAnimationMotion(bool wasGrounded);
    void SetAnimationSpeed(float value);
    void PushAnimatorState() { _animatorStack.emplace_back(*_animator); }
    void PopAnimatorState();
    // Back to what he does by himself.
    void ResetAnimator();
    // In place of that. A paused one stands at its first picture.
    void SetForceAnimation(const std::string& animationName, bool isPause);
    // Ends two seconds later at the latest, for clips that never come to an end.
    Task<> WaitForAnimation(std::string stateName);
    // The next bit of the climb, up or down as the stick says.
    void UpdatePlayerAnimation();
    void HandleMeleeAttackEvent();

    // Over the whole screen, one at a time.
    void SpawnScreenVfx(const SceneObject& original);
    void DespawnScreenVfx();

    void OnAwake() override;
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoCharacterController>& record);

private:
    void Construct(Optional<Game::PipoControlOption> option);
    void HandleOnChangeControlPanel(PlayerActionType actionType, EnabledType runActive, float cooldownMultiplier);
    void SwitchMovementSetting(bool isRun);

    // One frame
    void UpdateStamina(float deltaTime);
    void UpdateRun();
    void UpdateInputAction();
    void Walk();
    void UpdateStun(float deltaTime);
    void UpdateHoverboardSound();
    void Launch();
    void FireProjectile();
    int GetFootstep() const;
    // A clip that is moved by hand plays none by itself.
    void PlayClipSounds(float from, float to) const;

    Handle<PipoCharacterControlSettings> _settingsWalk, _settingsRun;
    Handle<Framework::SfxAnimationEventPlayBehaviour> _sfxBehaviour;
    // Hears from his place what the camera looks at.
    Handle<SceneObject> _soundListener;
    Framework::EventReference _hoverIdleSoundReference, _hoverDefaultSoundReference, _hoverFastSoundReference;
    Framework::EventReference _moveFastSoundReference;

    Game::CameraArm* _cameraArm = nullptr;
    CharacterControllerInput* _input = nullptr;
    IPositionOnWaterTileCheckService* _positionOnWaterTileCheckService = nullptr;
    const PerkPipoSettings* _perkPipoSettings = nullptr;
    Game::PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    Framework::SoundPlayer* _soundPlayer = nullptr;
    Later<ScreenEffectVfxSpawner> _screenEffectVfxSpawner;
    Optional<MultiPlayConstSettings> _multiPlayConstSettings;
    Optional<SegmentColliderCreationState> _colliderCreationState;
    Game::PipoControlOption _pipoControlOption;

    CharacterMotor* _controller = nullptr;
    Animator* _animator = nullptr;
    std::unique_ptr<PipoCharacterRunningManagement> _running;
    PipoHoverboardSounds _hoverboard;
    std::vector<AnimatorSnapshot> _animatorStack;
    std::vector<Handle<IFootstepSound>> _footstepSoundList;
    Handle<SceneObject> _spawnedScreenVfx;
    ControllerFreezeMask _controllerFreezeMask = ControllerFreezeMask::None;
    PipoInputActionState _pipoInputActionState = PipoInputActionState::Move;
    PlayerActionType _playerActionType = PlayerActionType::None;
    // He has begun to strike, and has not hit yet.
    bool _isStriking = false;
};

}
