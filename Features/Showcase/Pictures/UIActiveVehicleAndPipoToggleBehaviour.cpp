/*
 * Hides pedestrians and vehicles at a click and brings them back at the next. The hiding is an
 * override in the shared element mask, registered under this component, so that it can be taken
 * back without touching what others have set.
 */
#include "Features/Showcase/Pictures/UIActiveVehicleAndPipoToggleBehaviour.h"

#include "Framework/Looks/States/SimpleFSMController.h"
#include "World/Core/ElementMaskManager.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIActiveVehicleAndPipoToggleBehaviour> registeredUIActiveVehicleAndPipoToggleBehaviour;
}

void UIActiveVehicleAndPipoToggleBehaviour::HandleClickToggle() {
    _isOn = !_isOn;
    SetActive(_isOn);
    // The flag serves as the number of the state: 0 is cleared, 1 is as always.
    if (_fsmController) _fsmController->SetStateWithoutTransition(_isOn);
}

void UIActiveVehicleAndPipoToggleBehaviour::SetActive(bool isActive) {
    if (isActive) {
        _elementMaskManager->UnsetOverride(*this);
    } else {
        constexpr int crowds = static_cast<int>(ElementMask::Pedestrian) | static_cast<int>(ElementMask::Vehicle);
        // Starts from what is shown now and only takes out two kinds, so that whatever is hidden
        // already stays hidden.
        const int shown = static_cast<int>(_elementMaskManager->Get()) & ~crowds;
        _elementMaskManager->SetOverride(static_cast<ElementMask>(shown), *this);
    }
    OnToggled(isActive);
}

void UIActiveVehicleAndPipoToggleBehaviour::OnDestroy() {
    // The override must go before its owner does, or the streets would stay empty.
    if (!_isOn) SetActive(true);
}

void UIActiveVehicleAndPipoToggleBehaviour::Describe(ComponentRecord<UIActiveVehicleAndPipoToggleBehaviour>& record) {
    using Self = UIActiveVehicleAndPipoToggleBehaviour;
    record.Fields<&Self::_fsmController>();
    record.Injects<&Self::_elementMaskManager>();
    record.Operations<&Self::HandleClickToggle>();
}

}
