/*
 * Holds the parts of the trigger components that do more than call Invoke, and makes all of them
 * known to the engine. Engine callbacks such as OnEnable lead to Invoke, which runs the listed
 * actions, at once or after a wait. The Describe methods name the fields and operations that the
 * component records work with.
 */
#include "Base/Scenes/Triggers.h"

#include "Base/Scenes/DelayedAction.h"
#include "Base/Scenes/EngineApp.h"
#include "Base/Scenes/Particles.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<StartTriggerBehaviour> registeredStartTriggerBehaviour;
const RegisterComponent<OnEnableTriggerBehaviour> registeredOnEnableTriggerBehaviour;
const RegisterComponent<OnDisableTriggerBehaviour> registeredOnDisableTriggerBehaviour;
const RegisterComponent<OnDestroyTriggerBehaviour> registeredOnDestroyTriggerBehaviour;
const RegisterComponent<OnTransformChildrenChangedTriggerBehaviour>
    registeredOnTransformChildrenChangedTriggerBehaviour;
const RegisterComponent<OnTransformParentChangedTriggerBehaviour> registeredOnTransformParentChangedTriggerBehaviour;
const RegisterComponent<DelayAfterEnableTriggerBehaviour> registeredDelayAfterEnableTriggerBehaviour;
const RegisterComponent<DeadParticleTrigger> registeredDeadParticleTrigger;
}

void TriggerBehaviourBase::Describe(ComponentRecord<TriggerBehaviourBase>& record) {
    using Self = TriggerBehaviourBase;
    record.Fields<&Self::_actions>();
    record.Operations<&Self::Invoke>();
}

void OnEnableTriggerBehaviour::OnEnable() {
    // The first-time flag is used up only if the first enabling is to be ignored. Then the first
    // call is silent and the second one invokes.
    if (_isIgnoreFirstEnable && std::exchange(_isFirstEnable, false)) return;
    Invoke();
}

void OnEnableTriggerBehaviour::Describe(ComponentRecord<OnEnableTriggerBehaviour>& record) {
    record.Extends<TriggerBehaviourBase>();
    record.Fields<&OnEnableTriggerBehaviour::_isIgnoreFirstEnable>();
}

void OnDestroyTriggerBehaviour::OnDestroy() {
    if (!ApplicationState::IsQuitting()) Invoke();
}

void DelayAfterEnableTriggerBehaviour::OnEnable() {
    // Disabling stops the routine, so an object switched off before the delay is over stays
    // silent, and enabling it again starts the full delay anew.
    RunAfter(*this, Delay, [this] { Invoke(); });
}

void DelayAfterEnableTriggerBehaviour::Describe(ComponentRecord<DelayAfterEnableTriggerBehaviour>& record) {
    record.Extends<TriggerBehaviourBase>();
    record.Fields<&DelayAfterEnableTriggerBehaviour::Delay>();
}

void DeadParticleTrigger::StartDetect() {
    // Must come before emplace, which would replace the old source without cancelling it and let
    // the older detection invoke too.
    TryCancelDetect();
    DetectAsync(_cts.emplace().Token());
}

void DeadParticleTrigger::TryCancelDetect() {
    if (_cts) _cts->CancelAndDispose();
    _cts.reset();
}

Task<> DeadParticleTrigger::DetectAsync(CancellationToken token) {
    // The token is not passed on, so a cancelled detection still waits for its particles and only
    // then ends silently.
    co_await WaitForDeadParticleCountAsync(*_particleSystem, _count);
    // The component may have been destroyed during the wait, so this is checked before its members
    // are touched.
    if (!IsAlive() || token.IsRequested()) co_return;
    // A listener may start the next detection.
    _cts.reset();
    // Last, because a reset after it would drop the source of a detection that a listener has just
    // started.
    Invoke();
}

void DeadParticleTrigger::Describe(ComponentRecord<DeadParticleTrigger>& record) {
    using Self = DeadParticleTrigger;
    record.Extends<TriggerBehaviourBase>();
    record.Fields<&Self::_particleSystem, &Self::_count>();
    record.Operations<&Self::StartDetect, &Self::TryCancelDetect>();
}

}
