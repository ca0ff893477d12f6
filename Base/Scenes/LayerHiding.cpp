/*
 * Ties the hiding of the world and of the pins to the life of a component or of a subscription.
 * Each component is its own key, so overlapping screens do not end one another's hiding.
 */
#include "Base/Scenes/LayerHiding.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Base {

namespace {
const RegisterComponent<WorldCameraHideBehaviour> registeredWorldCameraHideBehaviour;
const RegisterComponent<LayerHideBehaviour> registeredLayerHideBehaviour;
}

Subscription Hold(IPinRootHider& pins, const FlagOwner& owner, PinRootType except) {
    pins.SetHideExcept(owner, except);
    // Keeps the owner and the excepted groups, so the release matches the hiding, and skips it
    // when the hider is gone.
    return Subscription([held = Handle(&pins), owner, except] {
        if (held) held->UnsetHideExcept(owner, except);
    });
}

void WorldCameraHideBehaviour::OnEnable() {
    if (_flag) _flag->Set(*this);
}

void WorldCameraHideBehaviour::OnDisable() {
    if (_flag) _flag->Unset(*this);
}

void WorldCameraHideBehaviour::Describe(ComponentRecord<WorldCameraHideBehaviour>& record) {
    record.Injects<&WorldCameraHideBehaviour::_flag>();
}

void LayerHideBehaviour::OnEnable() {
    if (_hideWorld && _worldCameraHideFlag) _worldCameraHideFlag->Set(*this);
    if (_hidePin && _pinRootHideManager) _pinRootHideManager->SetAllHide(*this);
}

void LayerHideBehaviour::OnDisable() {
    // The switches must be the same as in OnEnable, or a hiding would stay behind.
    if (_hideWorld && _worldCameraHideFlag) _worldCameraHideFlag->Unset(*this);
    if (_hidePin && _pinRootHideManager) _pinRootHideManager->UnsetAllHide(*this);
}

void LayerHideBehaviour::Describe(ComponentRecord<LayerHideBehaviour>& record) {
    using Self = LayerHideBehaviour;
    record.Fields<&Self::_hideWorld, &Self::_hidePin>();
    record.Injects<&Self::_worldCameraHideFlag, &Self::_pinRootHideManager>();
}

}
