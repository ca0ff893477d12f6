/*
 * Switches between two element masks with each press, and lets the button show which one is in
 * force.
 */
#include "Features/BuildMode/Editing/Screens/UIToggleLODButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "World/Core/ElementMaskManager.h"

namespace Nimb::Game {

void UIToggleLODButtonPresenter::OnClick() {
    // The flag starts false, so the first press sets the override mask. With the default fields
    // that turns Building and Road into Road alone.
    _override = !_override;
    _elementMaskManager->Set(_override ? _overrideElementMask : _defaultElementMask);
    _simpleFSMController->SetStateWithoutTransition(_override);
}

void UIToggleLODButtonPresenter::Describe(ComponentRecord<UIToggleLODButtonPresenter>& record) {
    using Self = UIToggleLODButtonPresenter;
    record.Fields<&Self::_defaultElementMask, &Self::_overrideElementMask, &Self::_simpleFSMController>();
    record.Injects<&Self::_elementMaskManager>();
    record.Operations<&Self::OnClick>();
}

namespace {
const RegisterComponent<UIToggleLODButtonPresenter> registeredUIToggleLODButtonPresenter;
}

}
