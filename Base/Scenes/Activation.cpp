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
    if (!_target) _target = GetTransform().GetChild(0).Owner();
}

void DelayedSetActive::OnEnable() {
    _target->SetActive(false);
    RunAfter(*this, _delay, [this] { _target->SetActive(true); });
}

void DelayedSetActive::Describe(ComponentRecord<DelayedSetActive>& record) {
    record.Field("_target", &DelayedSetActive::_target);
    record.Field("_delay", &DelayedSetActive::_delay);
}

void SelfDisable::DisableSelf() { Owner().SetActive(false); }

void SelfDisable::OnEnable() {
    RunAfter(*this, _disableDelay, [this] { DisableSelf(); });
}

void SelfDisable::Describe(ComponentRecord<SelfDisable>& record) {
    record.Field("_disableDelay", &SelfDisable::_disableDelay);
}

void ExclusivelyActivateSceneObject::OnEnable() { _target->SetActive(false); }
void ExclusivelyActivateSceneObject::OnDisable() {
    if (_target) _target->SetActive(true);
}

void ExclusivelyActivateSceneObject::Describe(ComponentRecord<ExclusivelyActivateSceneObject>& record) {
    record.Field("_target", &ExclusivelyActivateSceneObject::_target);
}

void ShowOnlyForRuntimePlatformBehaviour::OnAwake() { _target->SetActive(Device::Platform() == _platform); }

void ShowOnlyForRuntimePlatformBehaviour::Describe(ComponentRecord<ShowOnlyForRuntimePlatformBehaviour>& record) {
    record.Field("_target", &ShowOnlyForRuntimePlatformBehaviour::_target);
    record.Field("_platform", &ShowOnlyForRuntimePlatformBehaviour::_platform);
}

void ShowOnlyForBuildTargetBehaviour::Describe(ComponentRecord<ShowOnlyForBuildTargetBehaviour>& record) {
    record.Field("_target", &ShowOnlyForBuildTargetBehaviour::_target);
    record.Field("_buildTarget", &ShowOnlyForBuildTargetBehaviour::_buildTarget);
}

}
