/*
 * Applies the rows of state machines that switch things rather than colour them: an animator
 * parameter, a tween, a button, a component or an object's active flag. Each Show passes one row
 * straight to its target, except for the tween machine, which finds its target in the row.
 */
#include "Framework/Looks/States/ObjectStates.h"

#include "Engine/Animation/AnimatorController.h"

namespace Nimb::Framework {

void ParameterState::Describe(Record<ParameterState>& record) { record.Fields<&ParameterState::State>(); }
void InteractiveState::Describe(Record<InteractiveState>& record) { record.Fields<&InteractiveState::Value>(); }
void EnabledState::Describe(Record<EnabledState>& record) { record.Fields<&EnabledState::Enabled>(); }
void ActiveState::Describe(Record<ActiveState>& record) { record.Fields<&ActiveState::Active>(); }

std::vector<std::string> SimpleFSMAnimatorSetParameter::GetParameterDropdown() const {
    std::vector<std::string> names;
    if (!_target) return names;
    for (const AnimatorParameter& parameter : _target->Parameters()) {
        // Show sets an integer, so parameters of other kinds are no choice: of an int Level and a
        // float Speed, Level alone is listed.
        if (parameter.Kind == ParameterKind::Int) names.push_back(parameter.Name);
    }
    return names;
}
// Goes by the name in _parameter, which has to be that of an integer parameter.
void SimpleFSMAnimatorSetParameter::Show(const StateDef& row) { _target->SetInteger(_parameter, row.State); }
void SimpleFSMAnimatorSetParameter::Describe(ComponentRecord<SimpleFSMAnimatorSetParameter>& record) {
    // This Describe hides the one of the base, so the base is named here to add to its fields
    // rather than replace them.
    record.Extends<TargetFSM>();
    record.Fields<&SimpleFSMAnimatorSetParameter::_parameter>();
}

void PlayingState::Describe(Record<PlayingState>& record) {
    using Self = PlayingState;
    record.Fields<&Self::Animation, &Self::Rewind>();
}
void SimpleFSMPlayTween::Show(const StateDef& row) {
    // A row without an animation does nothing. Rewind chooses between going back and playing, and
    // the tween of the former state is not stopped here.
    if (row.Animation) row.Rewind ? row.Animation->Rewind() : row.Animation->Play();
}

void SimpleFSMButtonInteractive::Show(const StateDef& row) { _target->Interactable = row.Value; }
// Switches a single component, while the two below call SetActive.
void SimpleFSMComponentEnabled::Show(const StateDef& row) { _target->SetEnabled(row.Enabled); }
void SimpleFSMGroupSetActive::Show(const StateDef& row) { _target->SetActive(row.Active); }
void SimpleFSMSetActive::Show(const StateDef& row) { _target->SetActive(row.Active); }

namespace {

const RegisterComponent<SimpleFSMAnimatorSetParameter> registeredSimpleFSMAnimatorSetParameter;
const RegisterComponent<SimpleFSMButtonInteractive> registeredSimpleFSMButtonInteractive;
const RegisterComponent<SimpleFSMComponentEnabled> registeredSimpleFSMComponentEnabled;
const RegisterComponent<SimpleFSMGroupSetActive> registeredSimpleFSMGroupSetActive;
const RegisterComponent<SimpleFSMSetActive> registeredSimpleFSMSetActive;
const RegisterComponent<SimpleFSMPlayTween> registeredSimpleFSMPlayTween;

}

}
