/*
 * Builds waits on an animator's states from conditions that are checked repeatedly, and resets or
 * restarts what it plays. The conditions hold a Handle instead of a reference, because the
 * animator may be destroyed while a task still waits.
 */
#include "Base/Scenes/Animators.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Base {

namespace {

bool IsIn(const Handle<Animator>& animator, AnimatorName state) {
    return animator->CurrentState().ShortNameHash == state.Hash();
}

}

Task<> WaitWhileAnimationStateAsync(Animator& animator, AnimatorName state, CancellationToken token) {
    return WaitWhile([animator = Handle(&animator), state] { return IsIn(animator, state); }, std::move(token));
}

Task<> WaitUntilAnimationStateAsync(Animator& animator, AnimatorName state, CancellationToken token) {
    return WaitUntil([animator = Handle(&animator), state] { return IsIn(animator, state); }, std::move(token));
}

Task<> WaitUntilFinishAnimationAsync(Animator& animator, CancellationToken token) {
    return WaitUntil(
        [animator = Handle(&animator)] {
            // The test for a switched-off animator comes first, so its state is then not read at
            // all.
            return !animator->IsActiveAndEnabled() || animator->CurrentState().IsFinished();
        },
        std::move(token));
}

Task<> WaitUntilFinishAnimationAsync(Animator& animator, AnimatorName state, CancellationToken token) {
    // The condition also holds while the state has not begun yet. After setting a trigger, wait
    // with WaitUntilAnimationStateAsync first, or this may end before the animation starts.
    return WaitUntil([animator = Handle(&animator),
                      state] { return !IsIn(animator, state) || animator->CurrentState().IsFinished(); },
                     std::move(token));
}

void ResetAllTrigger(Animator& animator) {
    for (const AnimatorParameter& parameter : animator.Parameters()) {
        if (parameter.Kind == ParameterKind::Trigger) animator.ResetTrigger(parameter.Name);
    }
}

void SetAnimatorStateImmediate(Animator& animator, AnimatorName state, const ImmediateState& options) {
    // Triggers and default values are reset before Play, so that neither disturbs the new state.
    // Update(0) comes last, to apply the pose of that state without moving time on.
    if (options.ResetAllTrigger) ResetAllTrigger(animator);
    if (options.WriteDefaultValue) animator.WriteDefaultValues();
    animator.Play(state);
    if (options.Evaluate) animator.Update(0);
}

void Refresh(Animator& animator) {
    SetGOActive(animator, false);
    // The object ends up active even if it was inactive before.
    SetGOActive(animator, true);
    animator.Update(0);
}

}
