/*
 * Switches scene objects on and off from component hooks, either at once or after a wait started
 * with RunAfter. The waits are routines of the component itself, so the StopAllRoutines in its
 * OnDisable drops a pending switch, and the next enable starts the full wait again.
 */
#include "Base/Scenes/Activation.h"

#include "Base/Scenes/DelayedAction.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<DelayedSetActive> registeredDelayedSetActive;
const RegisterComponent<SelfDisable> registeredSelfDisable;
const RegisterComponent<ExclusivelyActivateSceneObject> registeredExclusivelyActivateSceneObject;
const RegisterComponent<ShowOnlyForRuntimePlatformBehaviour> registeredShowOnlyForRuntimePlatformBehaviour;
const RegisterComponent<ShowOnlyForBuildTargetBehaviour> registeredShowOnlyForBuildTargetBehaviour;
const RegisterComponent<DeactivateInAdditiveScene> registeredDeactivateInAdditiveScene;
}

void DelayedSetActive::OnAwake() {
    // Without a set target this relies on the object having a child at index 0.
    if (!_target) _target = GetTransform().GetChild(0).Owner();
}

void DelayedSetActive::OnEnable() {
    // Hidden on each enable, not just the first, so a target shown by an earlier run goes through
    // the wait again. With a _delay of 2 it is inactive for two seconds and then shown.
    _target->SetActive(false);
    RunAfter(*this, _delay, [this] { _target->SetActive(true); });
}

void DelayedSetActive::Describe(ComponentRecord<DelayedSetActive>& record) {
    using Self = DelayedSetActive;
    record.Fields<&Self::_target, &Self::_delay>();
}

void SelfDisable::DisableSelf() { Owner().SetActive(false); }

void SelfDisable::OnEnable() {
    RunAfter(*this, _disableDelay, [this] { DisableSelf(); });
}

void SelfDisable::Describe(ComponentRecord<SelfDisable>& record) { record.Fields<&SelfDisable::_disableDelay>(); }

void ExclusivelyActivateSceneObject::OnEnable() { _target->SetActive(false); }
void ExclusivelyActivateSceneObject::OnDisable() {
    // The target may be destroyed before this component is disabled, as when a scene is torn down.
    // OnEnable has no such check and needs a target that is set.
    if (_target) _target->SetActive(true);
}

void ExclusivelyActivateSceneObject::Describe(ComponentRecord<ExclusivelyActivateSceneObject>& record) {
    record.Fields<&ExclusivelyActivateSceneObject::_target>();
}

// Decides once, on awake, and sets the target either way: a match activates it even if it was
// saved inactive.
void ShowOnlyForRuntimePlatformBehaviour::OnAwake() { _target->SetActive(Device::Platform() == _platform); }

void ShowOnlyForRuntimePlatformBehaviour::Describe(ComponentRecord<ShowOnlyForRuntimePlatformBehaviour>& record) {
    using Self = ShowOnlyForRuntimePlatformBehaviour;
    record.Fields<&Self::_target, &Self::_platform>();
}

void ShowOnlyForBuildTargetBehaviour::Describe(ComponentRecord<ShowOnlyForBuildTargetBehaviour>& record) {
    using Self = ShowOnlyForBuildTargetBehaviour;
    record.Fields<&Self::_target, &Self::_buildTarget>();
}

}
