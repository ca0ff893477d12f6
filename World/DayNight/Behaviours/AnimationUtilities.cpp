/*
 * Small helpers that start animations at chosen or random points and let stored calls reach
 * animators. The components act once they start or are enabled, on an animation of their own
 * object, while the state behaviours act when an animator enters a state. Both kinds restart a
 * state by its hash at a position measured in lengths of the loop. Restarting enters the state
 * again, which RandomLoopStartBehaviourBase has to guard against.
 */
#include "World/DayNight/Behaviours/AnimationUtilities.h"

#include "Engine/Animation/LegacyAnimation.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<AnimationEventReceiver> registeredAnimationEventReceiver;
const RegisterComponent<AnimationParamSetter> registeredAnimationParamSetter;
const RegisterComponent<SequentialPlayByCurve> registeredSequentialPlayByCurve;
const RegisterComponent<FixedLoopStart> registeredFixedLoopStart;
const RegisterComponent<RandomLoopStart> registeredRandomLoopStart;
const RegisterComponent<LegacyAnimationRandomStart> registeredLegacyAnimationRandomStart;
// RandomLoopStartBehaviourBase is not registered, as it is abstract: PickStart comes from the two
// classes here.
const RegisterKind<StateBehaviour, RandomLoopStartBehaviour> registeredRandomLoopStartBehaviour;
const RegisterKind<StateBehaviour, RandomLoopStartAtZeroBehaviour> registeredRandomLoopStartAtZeroBehaviour;
const RegisterKind<StateBehaviour, SetRandomFloatParameterBehaviour> registeredSetRandomFloatParameterBehaviour;
const RegisterKind<StateBehaviour, SetRandomIntParameterBehaviour> registeredSetRandomIntParameterBehaviour;

// Restarts whatever state layer 0 is in. A start of 0.25 begins a quarter of the way through.
void PlayFrom(Animator& animator, float start) { animator.Play(animator.CurrentState().ShortNameHash, 0, start); }

}

void AnimationEventReceiver::Describe(ComponentRecord<AnimationEventReceiver>& record) {
    using Self = AnimationEventReceiver;
    record.Fields<&Self::_eventTrigger>();
    record.Operations<&Self::HandleOnReceiveAnimationEvent>();
}

void AnimationParamSetter::Describe(ComponentRecord<AnimationParamSetter>& record) {
    using Self = AnimationParamSetter;
    record.Fields<&Self::TargetAnimator>();
    // Setting a bool is split into two operations, so that a stored call has just the name to
    // pass.
    record.Operations<&Self::SetTrue, &Self::SetFalse, &Self::SetTrigger>();
}

void SequentialPlayByCurve::Describe(ComponentRecord<SequentialPlayByCurve>& record) {
    using Self = SequentialPlayByCurve;
    record.Fields<&Self::Curve, &Self::Duration>();
}

void FixedLoopStart::OnStart() { PlayFrom(*GetComponent<Animator>(), StartPoint); }
void FixedLoopStart::Describe(ComponentRecord<FixedLoopStart>& record) { record.Fields<&FixedLoopStart::StartPoint>(); }
void RandomLoopStart::OnStart() { PlayFrom(*GetComponent<Animator>(), Random::Value()); }
// Runs at each enabling, whereas the two components above choose their point once, in OnStart.
void LegacyAnimationRandomStart::OnEnable() { GetComponent<LegacyAnimation>()->SetNormalizedTime(Random::Value()); }

void RandomLoopStartBehaviourBase::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
    // The first entry finds false, sets the flag and plays the state. The entry caused by that
    // Play finds true and stops here, which prevents an endless restart. OnStateUpdate clears the
    // flag, so a later entry picks a new start. The flag must be set before Play.
    if (std::exchange(_started, true)) return;
    animator.Play(state.ShortNameHash, layer, PickStart());
}

float RandomLoopStartBehaviour::PickStart() const { return Random::Range(_startRange.x, _startRange.y); }
void RandomLoopStartBehaviour::Describe(Record<RandomLoopStartBehaviour>& record) {
    record.Fields<&RandomLoopStartBehaviour::_startRange>();
}

// Whole numbers shift the start by complete loops, so the pose is that of the beginning. The
// integer Range leaves out its upper end: 0 and 3 give 0, 1 or 2.
float RandomLoopStartAtZeroBehaviour::PickStart() const { return static_cast<float>(Random::Range(_min, _max)); }
void RandomLoopStartAtZeroBehaviour::Describe(Record<RandomLoopStartAtZeroBehaviour>& record) {
    using Self = RandomLoopStartAtZeroBehaviour;
    record.Fields<&Self::_min, &Self::_max>();
}

void SetRandomFloatParameterBehaviour::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
    // There is no guard here, so every entry draws a new number.
    animator.SetFloat(ParamName, Random::Value());
}
void SetRandomFloatParameterBehaviour::Describe(Record<SetRandomFloatParameterBehaviour>& record) {
    record.Fields<&SetRandomFloatParameterBehaviour::ParamName>();
}

void SetRandomIntParameterBehaviour::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int) {
    // The added 1 makes Max reachable: Min 1 and Max 3 call Range(1, 4), which gives 1, 2 or 3.
    animator.SetInteger(ParamName, Random::Range(Min, Max + 1));
}
void SetRandomIntParameterBehaviour::Describe(Record<SetRandomIntParameterBehaviour>& record) {
    using Self = SetRandomIntParameterBehaviour;
    record.Fields<&Self::ParamName, &Self::Min, &Self::Max>();
}

}
