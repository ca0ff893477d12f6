/*
 * Carries the animation of an object from the side that writes it to the others. In OnLateUpdate
 * the writer copies the animator's parameters into _values and its state into _motion; elsewhere
 * their change handlers apply them to the local animator. Triggers travel apart from these, as
 * raised hashes. Where the object is written, Show and ShowMotion do nothing, so the animator
 * there follows its own course.
 */
#include "Engine/Rooms/NetworkAnimator.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/AnimatorController.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<NetworkAnimator> registeredNetworkAnimator;

// What others see of a change of states, in seconds.
constexpr float blendTime = 0.08f;

// During a blend, the state being blended to counts as the newest.
AnimatorStateInfo NewestState(const Animator& animator) {
    return animator.NextState().value_or(animator.CurrentState());
}

}

NetworkAnimator::NetworkAnimator()
    : _values(*this, {}, &NetworkAnimator::Show), _motion(*this, {}, &NetworkAnimator::ShowMotion) {
    Direction = SyncDirection::OwnerToServer;
    _subscription = _triggers.Changed.Subscribe(
        [this](SyncOperation, const std::int32_t& trigger, const bool&) { ShowTrigger(trigger); });
}

Animator* NetworkAnimator::FindAnimator() const { return Owner().GetComponentInChildren<Animator>(Inactive::Included); }

void NetworkAnimator::ShowTrigger(AnimatorName trigger) const {
    if (Animator* animator = FindAnimator()) animator->SetTrigger(trigger);
}

void NetworkAnimator::SetTrigger(AnimatorName trigger) {
    // Clients hear of their own change.
    if (!IsClient()) ShowTrigger(trigger);
    _triggers.Raise(trigger.Hash());
}

// Its object may have woken only now, which makes animators begin anew.
void NetworkAnimator::OnStartClient() {
    Show({}, _values);
    // With an empty motion as the one before, a counter that has moved on is taken for a new
    // entry.
    ShowMotion({}, _motion);
}

void NetworkAnimator::OnLateUpdate() {
    if (!IsServer() && !IsClient()) return;
    const Animator* found = IsWrittenHere() ? FindAnimator() : nullptr;
    if (!found) return;
    const Animator& animator = *found;
    std::vector<float> values;
    for (const AnimatorParameter& parameter : animator.Parameters()) {
        const AnimatorName name = parameter.Name;
        switch (parameter.Kind) {
            case ParameterKind::Float: values.push_back(animator.GetFloat(name)); break;
            case ParameterKind::Int: values.push_back(static_cast<float>(animator.GetInteger(name))); break;
            // Triggers add a 0 to keep places aligned with the parameters: a float of 1.5, a
            // trigger and a true bool become 1.5, 0, 1.
            default: values.push_back(parameter.Kind == ParameterKind::Bool && animator.GetBool(name));
        }
    }
    _values = std::move(values);
    _motion = Observe(animator);
}

NetworkAnimator::Motion NetworkAnimator::Observe(const Animator& animator) {
    // Those who climb down go back by less in a frame.
    constexpr float shortestReturn = 0.1f;
    const AnimatorStateInfo state = NewestState(animator);
    // A fall from 0.95 to 0.02 is a new start, one from 0.95 to 0.9 is not. The exchange also
    // keeps the time for the next call.
    const bool isAnew = state.NormalizedTime < std::exchange(_lastTime, state.NormalizedTime) - shortestReturn;
    Motion motion = _motion;
    // The counter tells others of a state that is entered again, which its hash alone would not
    // show.
    if (isAnew || state.ShortNameHash != motion.State) ++motion.Entry;
    motion.State = state.ShortNameHash;
    motion.Speed = animator.Speed;
    // The time is filled in for a halted animator alone; that of a running one would make the
    // motion differ from frame to frame.
    motion.Time = animator.Speed == 0 ? state.NormalizedTime : 0;
    return motion;
}

void NetworkAnimator::ShowMotion(const Motion& before, const Motion& now) {
    Animator* animator = IsWrittenHere() ? nullptr : FindAnimator();
    if (!animator || !animator->HasState(now.State)) return;
    animator->Speed = now.Speed;
    // A halted animator would not get through a blend, so it jumps straight to the given time.
    if (now.Speed == 0) return animator->Play(now.State, 0, now.Time);
    if (now.Entry == before.Entry) return;
    // Its parameters may have led it there already.
    const bool isThere = now.State != before.State && NewestState(*animator).ShortNameHash == now.State;
    // Entering the same state again starts it anew, as isThere is false when the state has not
    // changed.
    if (!isThere) animator->CrossFade(now.State, blendTime, 0);
}

void NetworkAnimator::Show(const std::vector<float>&, const std::vector<float>& values) {
    Animator* found = IsWrittenHere() ? nullptr : FindAnimator();
    if (!found) return;
    Animator& animator = *found;
    const auto parameters = animator.Parameters();
    for (std::size_t i = 0; i < parameters.size() && i < values.size(); ++i) {
        const AnimatorName name = parameters[i].Name;
        if (parameters[i].Kind == ParameterKind::Float) animator.SetFloat(name, values[i]);
        // Whole numbers travel as floats and stay exact up to 16777216.
        if (parameters[i].Kind == ParameterKind::Int) animator.SetInteger(name, static_cast<int>(values[i]));
        if (parameters[i].Kind == ParameterKind::Bool) animator.SetBool(name, values[i] != 0);
    }
}

}
