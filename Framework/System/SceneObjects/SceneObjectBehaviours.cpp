/*
 * Two components that enter their object, or a resolver, into a registry under an Id. The first
 * also tells the event bus when its object is registered, removed, activated or deactivated.
 * Registration outlasts disabling and ends on destruction, while changes of the active state are
 * gathered and reported a frame later.
 */
#include "Framework/System/SceneObjects/SceneObjectBehaviours.h"

#include "Engine/Tasks/Await.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<SceneObjectRegisterBehaviour> registeredSceneObjectRegisterBehaviour;
const RegisterComponent<SceneObjectResolverRegisterBehaviour> registeredSceneObjectResolverRegisterBehaviour;
}

void SceneObjectRegisterBehaviour::Register() {
    // OnEnable comes here at every enabling, but the object is added and announced once. If the
    // registry refuses, the next enabling tries again.
    if (_isRegistered) return;
    _isRegistered = _registry->Add(Id, Owner());
    if (_isRegistered) _eventBus->OnChangeRegisteredState(Id, Owner(), true, false);
}

void SceneObjectRegisterBehaviour::Unregister(bool isDestroying) {
    _isRegistered = false;
    _registry->Remove(Id, Owner());
    _eventBus->OnChangeRegisteredState(Id, Owner(), false, isDestroying);
}

void SceneObjectRegisterBehaviour::OnEnable() {
    Register();
    if (_isRegistered) ChangeActiveState();
}

void SceneObjectRegisterBehaviour::OnDisable() {
    if (_isRegistered) ChangeActiveState();
}

void SceneObjectRegisterBehaviour::OnDestroy() {
    // The pending report will stop at its IsAlive check, so listeners who last heard true get
    // their false here, before the removal is announced.
    if (_changeStateReserved && _currentState) _eventBus->OnChangeActiveState(Id, false);
    if (_isRegistered) Unregister(true);
}

Task<> SceneObjectRegisterBehaviour::ChangeActiveState() {
    // One waiting report covers all changes until it runs. An object switched off and on again
    // within that time compares equal to _currentState and sends nothing.
    if (std::exchange(_changeStateReserved, true)) co_return;
    co_await NextFrame();
    // The object may be destroyed during the wait, so no member may be touched before this.
    if (!IsAlive()) co_return;
    _changeStateReserved = false;
    const bool isActive = Owner().IsActiveInHierarchy();
    if (std::exchange(_currentState, isActive) != isActive) _eventBus->OnChangeActiveState(Id, isActive);
}

void SceneObjectRegisterBehaviour::Describe(ComponentRecord<SceneObjectRegisterBehaviour>& record) {
    using Self = SceneObjectRegisterBehaviour;
    record.Fields<&Self::Id>();
    record.Injects<&Self::_registry, &Self::_eventBus>();
}

void SceneObjectResolverRegisterBehaviour::Register() {
    ISceneObjectResolver* resolver = ResolverComponent();
    if (!_isRegistered && resolver) _isRegistered = _registry->Add(Id, *resolver);
}

void SceneObjectResolverRegisterBehaviour::Unregister() {
    // Clearing the flag first makes a second call do nothing.
    if (std::exchange(_isRegistered, false)) _registry->Remove(Id, *ResolverComponent());
}

ISceneObjectResolver* SceneObjectResolverRegisterBehaviour::ResolverComponent() const {
    // Null if no component is set or if it does not implement the interface, in which case
    // Register adds nothing.
    return dynamic_cast<ISceneObjectResolver*>(_resolverComponent.Get());
}

void SceneObjectResolverRegisterBehaviour::Describe(ComponentRecord<SceneObjectResolverRegisterBehaviour>& record) {
    using Self = SceneObjectResolverRegisterBehaviour;
    record.Fields<&Self::Id, &Self::_resolverComponent>();
    record.Injects<&Self::_registry>();
}

}
