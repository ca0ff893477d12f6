#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

// Buttons that only say what the player wants.
namespace Nimb::Game {

enum class ButtonActionType;

// To save, or to leave.
class ActionButton : public Component {
public:
    void OnClick();
    static void Describe(ComponentRecord<ActionButton>& record);

private:
    ButtonActionType _actionType{};
    SignalBus* _signalBus = nullptr;
};

// Another tool. The button stays pressed as long as the tool is in use.
class BuildActionModeSelectBehaviour : public Component {
public:
    void OnStart() override;
    void OnClick();
    static void Describe(ComponentRecord<BuildActionModeSelectBehaviour>& record);

private:
    BuildActionType _buildActionType{};
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    SignalBus* _signalBus = nullptr;
    Subscription _actions;
};

}
