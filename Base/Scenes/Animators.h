#pragma once

#include <optional>

#include "Base/Scenes/DropdownBuilder.h"
#include "Base/Scenes/Fwd.h"
#include "Engine/Animation/AnimatorName.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"

// All of this looks at the first layer of an animator. Waits fail with a MissingObjectException once it is destroyed.
namespace Nimb::Base {

Task<> WaitWhileAnimationStateAsync(Animator& animator, AnimatorName state, CancellationToken token = {});
Task<> WaitUntilAnimationStateAsync(Animator& animator, AnimatorName state, CancellationToken token = {});
// For the end of what it plays. An animator that is switched off has nothing to wait for.
Task<> WaitUntilFinishAnimationAsync(Animator& animator, CancellationToken token = {});
// Also ends when another state has begun.
Task<> WaitUntilFinishAnimationAsync(Animator& animator, AnimatorName state, CancellationToken token = {});

void ResetAllTrigger(Animator& animator);

struct ImmediateState {
    bool ResetAllTrigger = false;
    // Shows the new pose in this frame already.
    bool Evaluate = false;
    // Undoes what earlier states have moved.
    bool WriteDefaultValue = false;
};
void SetAnimatorStateImmediate(Animator& animator, AnimatorName state, const ImmediateState& options = {});
// As if its object had just been switched on.
void Refresh(Animator& animator);

inline DropdownBuilder::Choices GetTriggerParameterDropdown(const Animator& animator) {
    return DropdownBuilder::FromAnimatorParameter(animator, ParameterKind::Trigger);
}
inline DropdownBuilder::Choices GetBoolParameterDropdown(const Animator& animator) {
    return DropdownBuilder::FromAnimatorParameter(animator, ParameterKind::Bool);
}
inline DropdownBuilder::Choices GetFloatParameterDropdown(const Animator& animator) {
    return DropdownBuilder::FromAnimatorParameter(animator, ParameterKind::Float);
}
inline DropdownBuilder::Choices GetStateDropdown(const Animator& animator) {
    return DropdownBuilder::FromAnimationState(animator, 0);
}

}
