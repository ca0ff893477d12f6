/*
 * Turns presses into signals and leaves the decision to whoever listens on the bus. A tool button
 * does not change its own look when pressed. It waits for BuildActionChangedSignal, so a request
 * that is not granted leaves it as it was.
 */
#include "Features/BuildMode/Editing/Screens/BuildModeButtons.h"

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void ActionButton::OnClick() { _signalBus->Fire(ButtonClickedSignal{_actionType}); }
void ActionButton::Describe(ComponentRecord<ActionButton>& record) {
    using Self = ActionButton;
    record.Fields<&Self::_actionType>();
    record.Injects<&Self::_signalBus>();
    record.Operations<&Self::OnClick>();
}

void BuildActionModeSelectBehaviour::OnStart() {
    _actions = _signalBus->Subscribe<BuildActionChangedSignal>([this](const auto& signal) {
        // Each tool button compares the same signal with its own tool, so the old one is released
        // and the new one pressed without either knowing the other.
        _simpleFSMController->SetStateWithoutTransition(signal.ActionType == _buildActionType);
    });
}
void BuildActionModeSelectBehaviour::OnClick() { _signalBus->Fire(BuildActionTypeSelectSignal{_buildActionType}); }
void BuildActionModeSelectBehaviour::Describe(ComponentRecord<BuildActionModeSelectBehaviour>& record) {
    using Self = BuildActionModeSelectBehaviour;
    record.Fields<&Self::_buildActionType, &Self::_simpleFSMController>();
    record.Injects<&Self::_signalBus>();
    record.Operations<&Self::OnClick>();
}

namespace {
const RegisterComponent<ActionButton> registeredActionButton;
const RegisterComponent<BuildActionModeSelectBehaviour> registeredBuildActionModeSelectBehaviour;
}

}
