#include "Framework/System/Gates/GateBehaviours.h"

#include "Engine/Input/EventSystem.h"
#include "Engine/Objects/Scene.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/Scenes/SceneTransitioner.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<InputIgnoreBehaviour> registeredInputIgnoreBehaviour;
const RegisterComponent<TouchIgnoreBehaviour> registeredTouchIgnoreBehaviour;
const RegisterComponent<ForceUnsetTouchIgnoreBehaviour> registeredForceUnsetTouchIgnoreBehaviour;
const RegisterComponent<ForceUnsetLoadingIndicatorBehaviour> registeredForceUnsetLoadingIndicatorBehaviour;
const RegisterComponent<ForceUncoverBehaviour> registeredForceUncoverBehaviour;
const RegisterComponent<EventSystemDisableBehaviour> registeredEventSystemDisableBehaviour;
}

void ForceUnsetTouchIgnoreBehaviour::OnStart() {
    _isHeld = true;
    _touchIgnoreFlag->SetDisabled(*this);
}

void ForceUnsetTouchIgnoreBehaviour::OnDestroy() {
    if (_isHeld) _touchIgnoreFlag->UnsetDisabled(*this);
}

void ForceUnsetTouchIgnoreBehaviour::Describe(ComponentRecord<ForceUnsetTouchIgnoreBehaviour>& record) {
    record.Injects<&ForceUnsetTouchIgnoreBehaviour::_touchIgnoreFlag>();
}

void ForceUnsetLoadingIndicatorBehaviour::OnStart() {
    _isHeld = true;
    _loadingFlag->SetDisabled();
}

void ForceUnsetLoadingIndicatorBehaviour::OnDestroy() {
    if (_isHeld) _loadingFlag->UnsetDisabled();
}

void ForceUnsetLoadingIndicatorBehaviour::Describe(ComponentRecord<ForceUnsetLoadingIndicatorBehaviour>& record) {
    record.Injects<&ForceUnsetLoadingIndicatorBehaviour::_loadingFlag>();
}

void ForceUncoverBehaviour::OnStart() { _uncovered = SceneTransitioner::StepAside(); }

void EventSystemDisableBehaviour::OnEnable() {
    _prevEventSystem = EventSystem::Current();
    if (_prevEventSystem) _prevEventSystem->SetEnabled(false);
    _dummyEventSystem = SceneObject::Create<EventSystem>("");
    _dummyEventSystem->SendsEvents = false;
    _dummyEventSystem->MakeCurrent();
    Scenes::Keep(_dummyEventSystem->Owner());
}

void EventSystemDisableBehaviour::OnUpdate() {
    if (_dummyEventSystem && _dummyEventSystem != EventSystem::Current()) _dummyEventSystem->MakeCurrent();
}

void EventSystemDisableBehaviour::OnDisable() {
    if (_dummyEventSystem) DestroyImmediate(&_dummyEventSystem->Owner());
    if (!_prevEventSystem) return;
    _prevEventSystem->SetEnabled(true);
    std::exchange(_prevEventSystem, nullptr)->MakeCurrent();
}

}
