#include "Features/BuildMode/Editing/Screens/BuildModeButtons.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void ActionButton::OnClick() { _signalBus->Fire(ButtonClickedSignal{_actionType}); }
void ActionButton::Describe(ComponentRecord<ActionButton>& record) {
    record.Field<&ActionButton::_actionType>();
    record.Inject(&ActionButton::_signalBus);
    record.Operation("OnClick", &ActionButton::OnClick);
}

void BuildActionModeSelectBehaviour::OnStart() {
    _actions = _signalBus->Subscribe<BuildActionChangedSignal>([this](const auto& signal) {
        _simpleFSMController->SetStateWithoutTransition(signal.ActionType == _buildActionType);
    });
}
void BuildActionModeSelectBehaviour::OnClick() { _signalBus->Fire(BuildActionTypeSelectSignal{_buildActionType}); }
void BuildActionModeSelectBehaviour::Describe(ComponentRecord<BuildActionModeSelectBehaviour>& record) {
    record.Field<&BuildActionModeSelectBehaviour::_buildActionType>();
    record.Field<&BuildActionModeSelectBehaviour::_simpleFSMController>();
    record.Inject(&BuildActionModeSelectBehaviour::_signalBus);
    record.Operation("OnClick", &BuildActionModeSelectBehaviour::OnClick);
}

namespace {
const RegisterComponent<ActionButton> registeredActionButton;
const RegisterComponent<BuildActionModeSelectBehaviour> registeredBuildActionModeSelectBehaviour;
}

}
