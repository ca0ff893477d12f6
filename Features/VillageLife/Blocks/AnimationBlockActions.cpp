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
    BlockActionBehaviour::OnStart();
    _animator->KeepsStateOnDisable = true;
}

void AnimationBlockActionBehaviour::Describe(ComponentRecord<AnimationBlockActionBehaviour>& record) {
    record.Field<&AnimationBlockActionBehaviour::_animator>();
}

void PlayAnimationBlockActionBehaviour::Describe(ComponentRecord<PlayAnimationBlockActionBehaviour>& record) {
    record.Extends<AnimationBlockActionBehaviour>();
    record.Field<&PlayAnimationBlockActionBehaviour::_trigger>();
    record.Operation("Play", &PlayAnimationBlockActionBehaviour::Play);
}

int PlaySelectAnimationBlockActionBehaviour::SelectIndex() const {
    const int count = static_cast<int>(_triggerParameters.size());
    switch (_currentMode) {
        case SelectMode::RandomDisplay: return Random::Range(0, count);
        case SelectMode::ControlledRandomDisplay: return count > 1 ? (Random::Range(1, count) + _lastIndex) % count : 0;
        case SelectMode::SequentialDisplay: return (_curIndex + 1) % count;
    }
    return 0;
}

void PlaySelectAnimationBlockActionBehaviour::Play() {
    if (_triggerParameters.empty()) return;
    _lastIndex = _curIndex = SelectIndex();
    PlayAnimationWithTrigger(_triggerParameters[static_cast<std::size_t>(_curIndex)]);
}

void PlaySelectAnimationBlockActionBehaviour::Describe(
    ComponentRecord<PlaySelectAnimationBlockActionBehaviour>& record) {
    record.Extends<AnimationBlockActionBehaviour>();
    record.Field<&PlaySelectAnimationBlockActionBehaviour::_currentMode>();
    record.Field<&PlaySelectAnimationBlockActionBehaviour::_triggerParameters>();
    record.Operation("Play", &PlaySelectAnimationBlockActionBehaviour::Play);
}

void SwitchAnimationBlockActionBehaviour::SwitchOnPlay() {
    _isOn = true;
    PlayAnimationWithTrigger(_switchOnTrigger);
}

void SwitchAnimationBlockActionBehaviour::SwitchOffPlay() {
    _isOn = false;
    PlayAnimationWithTrigger(_switchOffTrigger);
}

void SwitchAnimationBlockActionBehaviour::Describe(ComponentRecord<SwitchAnimationBlockActionBehaviour>& record) {
    record.Extends<AnimationBlockActionBehaviour>();
    record.Field<&SwitchAnimationBlockActionBehaviour::_switchOnTrigger>();
    record.Field<&SwitchAnimationBlockActionBehaviour::_switchOffTrigger>();
    record.Operation("SwitchPlay", &SwitchAnimationBlockActionBehaviour::SwitchPlay);
    record.Operation("SwitchOnPlay", &SwitchAnimationBlockActionBehaviour::SwitchOnPlay);
    record.Operation("SwitchOffPlay", &SwitchAnimationBlockActionBehaviour::SwitchOffPlay);
}

void SyncLoopAnimationBlockActionBehaviour::OnStart() {
    AnimationBlockActionBehaviour::OnStart();
    const AnimatorStateInfo state = _animator->CurrentState();
    if (state.Length <= 0) return;
    const double now = _playRoom ? _playRoom->Time() : Time::Now();
    _animator->Play(state.ShortNameHash, 0, static_cast<float>(std::fmod(now, state.Length)) / state.Length);
}

void SyncLoopAnimationBlockActionBehaviour::Describe(ComponentRecord<SyncLoopAnimationBlockActionBehaviour>& record) {
    record.Extends<AnimationBlockActionBehaviour>();
    record.Inject(&SyncLoopAnimationBlockActionBehaviour::_playRoom);
}

void AnimalBlockActionBehaviour::OnUpdate() {
    _accumTime += Time::Delta();
    if (_accumTime < _nextRandomAnimationStartTime || _randomTriggerParameters.empty()) return;
    _accumTime = 0;
    PlayAnimationWithTrigger(PickRandom(_randomTriggerParameters));
}

void AnimalBlockActionBehaviour::OnAction() {
    _accumTime = 0;
    PlayAnimationWithTrigger(_actionTriggerParameter);
}

void AnimalBlockActionBehaviour::Describe(ComponentRecord<AnimalBlockActionBehaviour>& record) {
    record.Extends<AnimationBlockActionBehaviour>();
    record.Field<&AnimalBlockActionBehaviour::_randomTriggerParameters>();
    record.Field<&AnimalBlockActionBehaviour::_actionTriggerParameter>();
    record.Field<&AnimalBlockActionBehaviour::_nextRandomAnimationStartTime>();
    record.Operation("OnAction", &AnimalBlockActionBehaviour::OnAction);
}

}
