/*
 * Ties the button, the panel of poses and the player's character together. The panel reports a
 * choice through the callback given in OnAwake, and the button then plays the pose on the
 * character or puts his animator back. Walking off ends the pose and closes the panel, while water
 * or a forced animation hides the button. The character's animator state is pushed when he is
 * first met and popped in OnDestroy, so the two must stay paired.
 */
#include "Features/PipoControl/Poses/UIPipoAnimationButton.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Poses/UIPipoAnimationSelectionPresenter.h"
#include "Framework/Sound/SfxAnimationBehaviours.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPipoAnimationButton> registeredUIPipoAnimationButton;
}

void UIPipoAnimationButton::OnAwake() {
    _pipoAnimationSelectionPresenter->Init([this](const std::string& pose) { HandleOnSelectPose(pose); });
    PipoControlModeEventBus& events = *_pipoControlModeEventBus;
    events.OnCreateControllingCharacter.Add(*this, &UIPipoAnimationButton::HandleOnCreateCharacter);
    events.OnChangedOnWaterState.Add(*this, &UIPipoAnimationButton::HandleOnChangedOnWaterState);
    events.OnSetForceAnimation.Add(*this, &UIPipoAnimationButton::HandleOnSetForceAnimation);
    events.OnStartMoveEvent.Add(*this, &UIPipoAnimationButton::HandleOnStartMove);
    // He may have been created before the button woke, in which case the event has already gone
    // by.
    if (SceneObject* character = _pipoCharacterProvider->Get()) HandleOnCreateCharacter(*character);
}

void UIPipoAnimationButton::HandleOnCreateCharacter(SceneObject& character) {
    // Only the first character is taken. A second call would push his animator state again, with a
    // single pop to answer it.
    if (!_characterController) InitWithCharacterController(*character.GetComponent<PipoCharacterController>());
}

void UIPipoAnimationButton::InitWithCharacterController(PipoCharacterController& controller) {
    _characterController = controller;
    controller.PushAnimatorState();
    _pipoAnimationSelectionPresenter->SetCharacterAnimator(*controller.GetComponent<Animator>());
    // The events tell of changes only, so the state he is in already has to be read here.
    _isOnWater = controller.PipoCharacterState.IsOnWater;
    _isForced = controller.PipoCharacterState.IsForceAnimation;
    UpdateVisibility();
}

void UIPipoAnimationButton::HandleOnSelectPose(const std::string& pose) {
    // An empty pose means that the chosen one was given up. Listeners hear of it after the
    // character has changed.
    pose.empty() ? EndPose() : TakePose(pose);
    OnSelectPose(pose);
}

// Plays the pose with at most three of its sounds. The count starts anew each time, or the sounds
// of the last pose would use up the limit of this one.
void UIPipoAnimationButton::TakePose(const std::string& pose) {
    constexpr int mostSounds = 3;
    _resetOnMove = true;
    auto& sounds = *_characterController->GetComponent<Framework::SfxAnimationEventPlayBehaviour>();
    sounds.SetPlayLimit(mostSounds);
    sounds.ResetCound();
    auto& animator = *_characterController->GetComponent<Animator>();
    animator.Play(pose);
    // No time passes, but the pose is applied now rather than at the next update.
    animator.Update(0);
}

void UIPipoAnimationButton::EndPose() {
    _resetOnMove = false;
    _characterController->ResetAnimator();
    // Else his steps would fall silent.
    _characterController->GetComponent<Framework::SfxAnimationEventPlayBehaviour>()->UnsetPlayLimit();
}

void UIPipoAnimationButton::HandleOnClickPoseSelectionToggle() {
    if (_pipoAnimationSelectionPresenter->Owner().IsActiveSelf()) {
        _pipoAnimationSelectionPresenter->HandleOnClickClose();
    } else {
        OpenAsync();
    }
}

// Stays suspended for as long as the panel is open, so the lines after the wait are the closing
// half: listeners hear false and the button gets its off sprite back. The panel must be active
// before its closing is awaited.
Task<> UIPipoAnimationButton::OpenAsync() {
    _pipoPoseButton->Sprite = _onPoseSprite;
    _pipoAnimationSelectionPresenter->Owner().SetActive(true);
    OnActivatedAnimationSelectionPresenter(true);
    co_await IfAlive(*this, _pipoAnimationSelectionPresenter->WaitForCloseAsync());
    OnActivatedAnimationSelectionPresenter(false);
    _pipoPoseButton->Sprite = _offPoseSprite;
}

void UIPipoAnimationButton::HandleOnStartMove(PipoCharacterController&) {
    // Without a pose his animator is left alone. OnSelectPose is not raised here, and the panel
    // still holds its choice until OnEnable finds that it has ended.
    if (_resetOnMove) EndPose();
    if (_pipoAnimationSelectionPresenter->Owner().IsActiveSelf()) {
        _pipoAnimationSelectionPresenter->HandleOnClickClose();
    }
}

void UIPipoAnimationButton::HandleOnChangedOnWaterState(bool isOnWater) {
    _isOnWater = isOnWater;
    UpdateVisibility();
}

void UIPipoAnimationButton::HandleOnSetForceAnimation(bool isForced) {
    _isForced = isForced;
    UpdateVisibility();
}

// Any one of the three reasons is enough to hide the button, so each handler stores its own flag
// and asks for the whole answer again.
void UIPipoAnimationButton::UpdateVisibility() { Owner().SetActive(_usePipoPoseButton && !_isOnWater && !_isForced); }

void UIPipoAnimationButton::OnDestroy() {
    // At the end of a walk he goes as well, and nothing can be done with him any more.
    if (!_characterController || !_characterController->IsActiveAndEnabled()) return;
    _characterController->GetComponent<Framework::SfxAnimationEventPlayBehaviour>()->UnsetPlayLimit();
    // Answers the push in InitWithCharacterController.
    _characterController->PopAnimatorState();
}

void UIPipoAnimationButton::Describe(ComponentRecord<UIPipoAnimationButton>& record) {
    using Self = UIPipoAnimationButton;
    record.Fields<&Self::_usePipoPoseButton, &Self::_pipoPoseButton, &Self::_onPoseSprite, &Self::_offPoseSprite,
                  &Self::_pipoAnimationSelectionPresenter>();
    record.Operations<&Self::HandleOnClickPoseSelectionToggle>();
    record.Injects<&Self::_pipoCharacterProvider, &Self::_pipoControlModeEventBus>();
}

}
