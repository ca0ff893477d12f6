/*
 * Shows the button for the object that the manager currently offers, and passes a click on it to
 * the interactor. OnStart subscribes to the manager and to the stun events, then runs two of its
 * handlers once with the present state, as the events tell of changes alone. Two flags, set by
 * separate handlers, meet in UpdateVisibility, while two state machines show the kind of action
 * and whether it is enabled.
 */
#include "Features/VillageLife/Near/VillageInteractionButton.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Mode/PipoControlModeEventBus.h"
#include "Features/PipoControl/Triggers/PipoInteractor.h"
#include "Features/VillageLife/Near/VillageInteractionObjectManager.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<VillageInteractionButton> registeredVillageInteractionButton;
}

void VillageInteractionButton::OnStart() {
    _manager->OnInteractableObjectChanged.Add(*this, &VillageInteractionButton::HandleOnInteractableObjectChanged);
    _manager->OnInteractableObjectEnableStateChanged.Add(*this, &VillageInteractionButton::HandleOnEnableStateChanged);
    _pipoControlModeEventBus->OnBeginStunEvent.Add(*this, &VillageInteractionButton::HandleOnBeginStun);
    _pipoControlModeEventBus->OnEndStunEvent.Add(*this, &VillageInteractionButton::HandleOnEndStun);
    HandleOnInteractableObjectChanged(_manager->GetInteractableObject(), nullptr);
    HandleOnEnableStateChanged(nullptr, _manager->IsEnableInteractableObject());
}

void VillageInteractionButton::HandleOnInteractableObjectChanged(SceneObject* object, SceneObject*) {
    _hasObject = object != nullptr;
    // Without an object the last kind stays set, which does not show because the button is hidden
    // then.
    if (object) _kindFSMController->SetStateWithoutTransition(static_cast<int>(KindOf(*object)));
    UpdateVisibility();
}

// The result is cast to a state number, Talk 0, Use 1 and Open 2, so the order of the enumerators
// must match the states of the machine. An object found under neither of the two types falls to
// Talk.
VillageInteractionButton::Kind VillageInteractionButton::KindOf(SceneObject& object) const {
    const auto isOf = [&](VillageInteractionObjectType type) {
        const auto objects = _manager->GetRegisteredObjects(type);
        return std::ranges::find(objects, &object) != objects.end();
    };
    if (isOf(VillageInteractionObjectType::SpecialBlock)) return Kind::Use;
    return isOf(VillageInteractionObjectType::CityTourBoxReward) ? Kind::Open : Kind::Talk;
}

void VillageInteractionButton::HandleOnEnableStateChanged(SceneObject*, bool isEnabled) {
    // False selects state 0 and true state 1.
    _buttonFSMController->SetStateWithoutTransition(isEnabled);
}

void VillageInteractionButton::HandleOnBeginStun(PipoCharacterController&) {
    _isStunned = true;
    UpdateVisibility();
}

void VillageInteractionButton::HandleOnEndStun(PipoCharacterController&) {
    _isStunned = false;
    UpdateVisibility();
}

void VillageInteractionButton::UpdateVisibility() { Owner().SetActive(_hasObject && !_isStunned); }

void VillageInteractionButton::HandleClickInteractionButton() {
    // Asked anew at the click, since the object may have been lost in the meantime.
    if (SceneObject* object = _manager->GetInteractableObject()) _interactor->Interact(*object);
}

void VillageInteractionButton::Describe(ComponentRecord<VillageInteractionButton>& record) {
    using Self = VillageInteractionButton;
    record.Fields<&Self::_buttonFSMController, &Self::_kindFSMController>();
    record.Operations<&Self::HandleClickInteractionButton>();
    record.Injects<&Self::_manager, &Self::_pipoControlModeEventBus, &Self::_interactor>();
}

}
