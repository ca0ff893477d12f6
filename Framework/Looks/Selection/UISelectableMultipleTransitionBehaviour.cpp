/*
 * Turns the state of a control into sprite, scale, colour and animator changes on the image beside
 * it. Pointer and selection events set flags through Change, OnUpdate watches for a change of
 * interactability, and both end in TransitionTo with the state that CurrentState picks. Scale and
 * colour each have a routine of their own, so one can be replaced while the other goes on.
 */
#include "Framework/Looks/Selection/UISelectableMultipleTransitionBehaviour.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Selectable.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

using MultipleTransition = UISelectableMultipleTransitionBehaviour;

namespace {

template <class T>
Routine Interpolate(T start, T target, float duration, bool ignoreTimeScale, std::function<void(T)> apply) {
    // With a duration of 0.2 and steps of 0.15 the factor is 0.75, then 0.3 / 0.2 cut to 1. A
    // duration of 0 skips the loop, and with it the division.
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += ignoreTimeScale ? Time::UnscaledDelta() : Time::Delta();
        apply(start + (target - start) * std::min(elapsed / duration, 1.0f));
        co_yield nullptr;
    }
    // Sets the exact target, free of rounding, and is the one step taken when there is no
    // duration.
    apply(target);
}

const RegisterComponent<MultipleTransition> registeredMultipleTransition;

}

void MultipleTransition::OnAwake() {
    _selectable = GetComponent<Selectable>();
    _image = GetComponent<UIImage>();
    _animator = GetComponent<Engine::Animator>();
    _lastInteractable = _selectable->Interactable;
    // What the image shows at waking becomes the normal sprite, so that the other states can be
    // undone.
    _spriteBlock.NormalSprite = _image->Sprite;
}

void MultipleTransition::OnUpdate() {
    const bool isInteractable = _selectable->IsInteractable();
    // Stores the new answer and compares the old one in a single step, so a change starts one
    // transition rather than one per update.
    if (std::exchange(_lastInteractable, isInteractable) != isInteractable) TransitionTo(CurrentState(), Pace::Smooth);
}

void MultipleTransition::OnDisable() {
    // Instant, so that nothing is left half way and the running routines are stopped.
    if (_image) TransitionTo(SelectionState::Normal, Pace::Instant);
}

void MultipleTransition::Change(bool& flag, bool value) {
    flag = value;
    TransitionTo(CurrentState(), Pace::Smooth);
}

// The order is the priority: a pressed control stays Pressed when the finger slides off it, until
// the release clears that flag.
SelectionState MultipleTransition::CurrentState() const {
    if (!_selectable->IsInteractable()) return SelectionState::Disabled;
    if (_isPressed) return SelectionState::Pressed;
    if (_isSelected) return SelectionState::Selected;
    return _isHover ? SelectionState::Highlighted : SelectionState::Normal;
}

void MultipleTransition::TransitionTo(SelectionState state, Pace pace) {
    const Handle<Sprite>& sprite = _spriteBlock.Of(state);
    // A state without a sprite leaves the present override in place.
    if (Has(SpriteSwap) && sprite) _image->OverrideSprite = sprite;
    if (Has(Scale)) ChangeScale(_scaleBlock.Of(state), pace);
    if (Has(Color)) ChangeColor(_colorBlock.Of(state), pace);
    if (Has(Animator)) Trigger(_animatorBlock.Of(state));
}

void MultipleTransition::ChangeScale(Vector3 scale, Pace pace) {
    // Two routines would otherwise write the same scale in turn. The new one starts from the scale
    // reached so far, so an interrupted change does not jump.
    _scaling.Stop();
    Transform& target = _image->GetTransform();
    if (pace == Pace::Instant) return target.SetLocalScale(scale);
    _scaling = StartRoutine(Interpolate<Vector3>(target.LocalScale(), scale, _scaleBlock.TransitionDuration,
                                                 _scaleBlock.IgnoreTimeScale,
                                                 [&target](Vector3 now) { target.SetLocalScale(now); }));
}

void MultipleTransition::ChangeColor(Engine::Color color, Pace pace) {
    _coloring.Stop();
    UIImage& target = *_image;
    if (pace == Pace::Instant) {
        target.Color = color;
        return;
    }
    // The captured reference stands for the image itself, not for a local copy, so it still holds
    // after this method returns.
    _coloring = StartRoutine(Interpolate<Engine::Color>(target.Color, color, _colorBlock.TransitionDuration,
                                                        _colorBlock.IgnoreTimeScale,
                                                        [&target](Engine::Color now) { target.Color = now; }));
}

void MultipleTransition::Trigger(const std::string& trigger) {
    // The empty check comes first, so a state without a trigger does not overwrite the remembered
    // one. The same trigger twice in a row is set once.
    if (trigger.empty() || std::exchange(_lastTrigger, trigger) == trigger) return;
    if (_animator) _animator->SetTrigger(trigger);
}

void MultipleTransition::Describe(ComponentRecord<MultipleTransition>& record) {
    using Self = MultipleTransition;
    record.Requires<UIImage>();
    record.Fields<&Self::_transitionType, &Self::_spriteBlock, &Self::_scaleBlock, &Self::_colorBlock,
                  &Self::_animatorBlock>();
}

}
