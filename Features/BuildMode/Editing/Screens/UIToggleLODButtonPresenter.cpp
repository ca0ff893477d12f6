#include "Features/BuildMode/Editing/Screens/UIToggleLODButtonPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "World/Core/ElementMaskManager.h"

namespace Nimb::Game {

void UIToggleLODButtonPresenter::OnClick() {
    _override = !_override;
    _elementMaskManager->Set(_override ? _overrideElementMask : _defaultElementMask);
    _simpleFSMController->SetStateWithoutTransition(_override);
}

void UIToggleLODButtonPresenter::Describe(ComponentRecord<UIToggleLODButtonPresenter>& record) {
    record.Field<&UIToggleLODButtonPresenter::_defaultElementMask>();
    record.Field<&UIToggleLODButtonPresenter::_overrideElementMask>();
    record.Field<&UIToggleLODButtonPresenter::_simpleFSMController>();
    record.Inject(&UIToggleLODButtonPresenter::_elementMaskManager);
    record.Operation("OnClick", &UIToggleLODButtonPresenter::OnClick);
}

namespace {
const RegisterComponent<UIToggleLODButtonPresenter> registeredUIToggleLODButtonPresenter;
}

}
