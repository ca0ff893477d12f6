#pragma once

#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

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

// Another tool.
class BuildActionModeSelectBehaviour : public Component {
public:
    void OnClick();
    static void Describe(ComponentRecord<BuildActionModeSelectBehaviour>& record);

private:
    BuildActionType _buildActionType{};
    SignalBus* _signalBus = nullptr;
};

}
