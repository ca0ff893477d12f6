/*
 * Connects objects in the scene with the manager of what the player can interact with. Two of the
 * behaviours switch something off in it for as long as they are enabled and restore it afterwards.
 * The third registers its owner from start to destruction and passes what happens to it on to its
 * event lists.
 */
#include "Features/VillageLife/Near/VillageInteractionBehaviours.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Records/ValueForms.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<VillageInteractionDisableBehaviour> registeredVillageInteractionDisableBehaviour;
const RegisterComponent<VillageInteractionHideBehaviour> registeredVillageInteractionHideBehaviour;
const RegisterComponent<VillageInteractionTriggerBehaviour> registeredVillageInteractionTriggerBehaviour;

constexpr DebugLogger triggerLogger{"VillageInteractionTriggerBehaviour"};

}

void VillageInteractionDisableBehaviour::OnEnable() { _manager->SetEnable(false); }
void VillageInteractionDisableBehaviour::OnDisable() { _manager->SetEnable(true); }

void VillageInteractionDisableBehaviour::Describe(ComponentRecord<VillageInteractionDisableBehaviour>& record) {
    record.Injects<&VillageInteractionDisableBehaviour::_manager>();
}

void VillageInteractionHideBehaviour::OnEnable() {
    // Kept as a handle, since the manager may be gone by the time of OnDisable, and then there is
    // nothing to restore.
    _hidden = _manager;
    _manager->SetForceDisableInteraction(true);
}
void VillageInteractionHideBehaviour::OnDisable() {
    if (_hidden) _hidden->SetForceDisableInteraction(false);
}

void VillageInteractionHideBehaviour::Describe(ComponentRecord<VillageInteractionHideBehaviour>& record) {
    record.Injects<&VillageInteractionHideBehaviour::_manager>();
}

void VillageInteractionTriggerBehaviour::OnStart() {
    _manager = IVillageInteractionObjectManager::CurrentActive();
    // Without an active manager the object stays unregistered, and OnDestroy finds an empty handle
    // and does nothing.
    if (!_manager) return triggerLogger.ShouldNotBeNull("VillageInteractionObjectManager");
    // Passes itself twice, once as the thing to interact with and once as the listener for
    // approach, leave and the like. The owner is what OnDestroy unregisters by.
    _manager->RegisterObject(_type, Owner(), this, this);
}

void VillageInteractionTriggerBehaviour::OnDestroy() {
    if (_manager) _manager->UnregisterObject(Owner());
}

void VillageInteractionTriggerBehaviour::OnInteraction(PipoCharacterController&) { _onInteraction.Invoke(); }

void VillageInteractionTriggerBehaviour::Describe(ComponentRecord<VillageInteractionTriggerBehaviour>& record) {
    using Self = VillageInteractionTriggerBehaviour;
    record.Fields<&Self::_type, &Self::_onInteraction, &Self::_onApproach, &Self::_onLeave,
                  &Self::_onBecameInteractable, &Self::_onBecameNotInteractable>();
}

}
