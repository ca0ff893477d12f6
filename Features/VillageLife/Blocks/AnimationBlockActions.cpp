/*
 * Plays block animations by setting animator triggers: a fixed one, one out of several, an on and
 * off pair, or an animal's random and touched ones. The shared base class holds the animator and
 * sets the trigger, while the subclasses only decide which trigger and when. The looping block is
 * the exception, as it sets no trigger but moves the running state to a point given by the clock.
 */
#include "Features/VillageLife/Blocks/AnimationBlockActions.h"

#include <cmath>

#include "Base/Collections/Sequences.h"
#include "Engine/Core/Random.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PlayAnimationBlockActionBehaviour> registeredPlayAnimation;
const RegisterComponent<PlaySelectAnimationBlockActionBehaviour> registeredPlaySelectAnimation;
const RegisterComponent<SwitchAnimationBlockActionBehaviour> registeredSwitchAnimation;
const RegisterComponent<SyncLoopAnimationBlockActionBehaviour> registeredSyncLoopAnimation;
const RegisterComponent<AnimalBlockActionBehaviour> registeredAnimal;

}

void AnimationBlockActionBehaviour::OnStart() {
    // The base finds the block's identifier and throws if there is none, so nothing below runs for
    // an unnamed block.
    BlockActionBehaviour::OnStart();
    // A switch keeps _isOn in its own field, so an animator that lost its state while disabled
    // could show the opposite of it.
    _animator->KeepsStateOnDisable = true;
}

void AnimationBlockActionBehaviour::Describe(ComponentRecord<AnimationBlockActionBehaviour>& record) {
    record.Fields<&AnimationBlockActionBehaviour::_animator>();
}

void PlayAnimationBlockActionBehaviour::Describe(ComponentRecord<PlayAnimationBlockActionBehaviour>& record) {
    using Self = PlayAnimationBlockActionBehaviour;
    // Extends brings in the fields of the base, here the animator, which the subclass does not
    // list again.
    record.Extends<AnimationBlockActionBehaviour>();
    record.Fields<&Self::_trigger>();
    record.Operations<&Self::Play>();
}

int PlaySelectAnimationBlockActionBehaviour::SelectIndex() const {
    const int count = static_cast<int>(_triggerParameters.size());
    switch (_currentMode) {
        case SelectMode::RandomDisplay: return Random::Range(0, count);
        // Steps ahead from the last index by 1 to count - 1, which can never lead back to it. With
        // four triggers and 2 played last, steps 1, 2 and 3 give 3, 0 and 1. At first _lastIndex
        // is -1, so the steps give 0, 1 and 2. A single trigger has to repeat.
        case SelectMode::ControlledRandomDisplay: return count > 1 ? (Random::Range(1, count) + _lastIndex) % count : 0;
        // Wraps at the end: with three triggers, 0 follows 2.
        case SelectMode::SequentialDisplay: return (_curIndex + 1) % count;
    }
    return 0;
}

void PlaySelectAnimationBlockActionBehaviour::Play() {
    // SelectIndex needs at least one trigger, as it would otherwise take a remainder by zero.
    if (_triggerParameters.empty()) return;
    _lastIndex = _curIndex = SelectIndex();
    PlayAnimationWithTrigger(_triggerParameters[static_cast<std::size_t>(_curIndex)]);
}

void PlaySelectAnimationBlockActionBehaviour::Describe(
    ComponentRecord<PlaySelectAnimationBlockActionBehaviour>& record) {
    using Self = PlaySelectAnimationBlockActionBehaviour;
    record.Extends<AnimationBlockActionBehaviour>();
    record.Fields<&Self::_currentMode, &Self::_triggerParameters>();
    record.Operations<&Self::Play>();
}

void SwitchAnimationBlockActionBehaviour::SwitchOnPlay() {
    // Set whatever the state was before, so a direct call while on plays the same trigger again.
    _isOn = true;
    PlayAnimationWithTrigger(_switchOnTrigger);
}

void SwitchAnimationBlockActionBehaviour::SwitchOffPlay() {
    _isOn = false;
    PlayAnimationWithTrigger(_switchOffTrigger);
}

void SwitchAnimationBlockActionBehaviour::Describe(ComponentRecord<SwitchAnimationBlockActionBehaviour>& record) {
    using Self = SwitchAnimationBlockActionBehaviour;
    record.Extends<AnimationBlockActionBehaviour>();
    record.Fields<&Self::_switchOnTrigger, &Self::_switchOffTrigger>();
    record.Operations<&Self::SwitchPlay, &Self::SwitchOnPlay, &Self::SwitchOffPlay>();
}

void SyncLoopAnimationBlockActionBehaviour::OnStart() {
    AnimationBlockActionBehaviour::OnStart();
    const AnimatorStateInfo state = _animator->CurrentState();
    // A state without length has no point to start from, and the division below would fail to give
    // a number.
    if (state.Length <= 0) return;
    // The play room's time is preferred, because Time::Now() is used only where no play room was
    // injected.
    const double now = _playRoom ? _playRoom->Time() : Time::Now();
    // The start is a fraction of the length: at 10 s, a loop of 4 s is 2 s in and starts at 0.5.
    _animator->Play(state.ShortNameHash, 0, static_cast<float>(std::fmod(now, state.Length)) / state.Length);
}

void SyncLoopAnimationBlockActionBehaviour::Describe(ComponentRecord<SyncLoopAnimationBlockActionBehaviour>& record) {
    record.Extends<AnimationBlockActionBehaviour>();
    record.Injects<&SyncLoopAnimationBlockActionBehaviour::_playRoom>();
}

void AnimalBlockActionBehaviour::OnUpdate() {
    _accumTime += Time::Delta();
    if (_accumTime < _nextRandomAnimationStartTime || _randomTriggerParameters.empty()) return;
    // Starts again from zero and drops any excess, so a long frame sets off one animation and not
    // several.
    _accumTime = 0;
    PlayAnimationWithTrigger(PickRandom(_randomTriggerParameters));
}

void AnimalBlockActionBehaviour::OnAction() {
    // The wait begins anew, so no random animation cuts in until a full interval after the touch.
    _accumTime = 0;
    PlayAnimationWithTrigger(_actionTriggerParameter);
}

void AnimalBlockActionBehaviour::Describe(ComponentRecord<AnimalBlockActionBehaviour>& record) {
    using Self = AnimalBlockActionBehaviour;
    record.Extends<AnimationBlockActionBehaviour>();
    record.Fields<&Self::_randomTriggerParameters, &Self::_actionTriggerParameter,
                  &Self::_nextRandomAnimationStartTime>();
    record.Operations<&Self::OnAction>();
}

}
