/*
 * Turns pointer events on one screen button into held and released input. Press and slide lead to
 * InputDown, while release, exit, disabling and the release of all lead to InputUp; both also move
 * the optional state machine between 0 and 1. The injected CharacterControllerInput tells a button
 * whether another type is held. _lastInputTime drives both the cooldown check and the radial
 * cover.
 */
#include "Features/PipoControl/Controls/UIVirtualButton.h"

#include <algorithm>

#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVirtualButton> registeredUIVirtualButton;
}

void UIVirtualButton::OnEnable() {
    _whileEnabled += _characterControllerLock->Observable.Subscribe([this](bool isLocked) {
        // Changes the look only; InputDown refuses new presses while the lock holds.
        if (isLocked) SetState(0);
    });
    _whileEnabled += _input->OnInputUpAllEvent.Subscribe([this] { ForceInputUp(); });
}

void UIVirtualButton::OnDisable() {
    _whileEnabled.Dispose();
    // Lets go of the input too, or a button disabled while held would leave it on.
    InputUp();
}

void UIVirtualButton::InputDown() {
    if (_characterControllerLock->Locked()) return;
    SetState(1);
    _input->InputDown(_inputType);
    _lastInputTime = Time::Now();
}

void UIVirtualButton::InputUp() {
    SetState(0);
    _input->InputUp(_inputType);
    _isPointerDown = false;
}

void UIVirtualButton::ForceInputUp() {
    // The button that was pressed is passed over and released by its own OnPointerUp; one reached
    // by sliding has no flag and lets go here.
    if (!_isPointerDown) InputUp();
}

// Counts from the press, end included: pressed at 10 with a duration of 5, it blocks through 15.
bool UIVirtualButton::IsInCooldown() const { return _hasCooldown && Time::Now() <= _lastInputTime + CooldownDuration; }

bool UIVirtualButton::SlidesFromAnother(const PointerEventData& data) const {
    using enum CharacterControllerInput::InputType;
    // The mouse also passes over buttons while keys are held.
    if (!data.PressTarget || !data.PressTarget->GetComponent<UIVirtualButton>()) return false;
    return std::ranges::any_of(std::initializer_list{Jump, Run, Action},
                               [this](auto type) { return type != _inputType && _input->IsInput(type); });
}

void UIVirtualButton::OnPointerDown(PointerEventData&) {
    if (IsInCooldown()) return;
    InputDown();
    _isPointerDown = true;
}

void UIVirtualButton::OnPointerUp(PointerEventData&) {
    _input->InputUpAll();
    InputUp();
}

void UIVirtualButton::OnPointerEnter(PointerEventData& data) {
    if (!IsInCooldown() && SlidesFromAnother(data)) InputDown();
}

void UIVirtualButton::OnPointerExit(PointerEventData& data) {
    // The button pressed first stays held when the finger leaves it, as long as no other type is
    // input.
    if (SlidesFromAnother(data)) InputUp();
}

void UIVirtualButton::OnUpdate() {
    if (!_hasCooldown || !_radialCoverImage) return;
    const auto left = static_cast<float>(_lastInputTime + CooldownDuration - Time::Now());
    // With 2 of 5 seconds left the cover is at 0.4; a duration of zero must not reach the
    // division.
    _radialCoverImage->FillAmount = CooldownDuration > 0 ? Clamp01(left / CooldownDuration) : 0;
}

void UIVirtualButton::SetState(int state) const {
    if (_fsmController && _fsmController->CurrentState() != state) _fsmController->TransitionToState(state);
}

void UIVirtualButton::Describe(ComponentRecord<UIVirtualButton>& record) {
    using Self = UIVirtualButton;
    record.Fields<&Self::_inputType, &Self::_fsmController, &Self::_hasCooldown, &Self::_radialCoverImage>();
    record.Injects<&Self::_input, &Self::_characterControllerLock>();
}

}
