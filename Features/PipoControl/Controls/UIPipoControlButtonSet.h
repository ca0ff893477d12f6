/*
 * Declares a component whose handlers take a change of the control panel (action type, enabled
 * state, cooldown multiplier) and the begin and end of a stun, and which holds handles to the
 * buttons and their root.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

class UIVirtualButton;

// Shows what the player can do at the moment.
class UIPipoControlButtonSet : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<UIPipoControlButtonSet>& record);

private:
    void HandleOnChangeControlPanel(PlayerActionType actionType, EnabledType runActive, float cooldownMultiplier);
    void HandleOnBeginStun(PipoCharacterController& pipo);
    void HandleOnEndStun(PipoCharacterController& pipo);

    Handle<Framework::SimpleFSMController> _actionButtonIconFSMController;
    Handle<SceneObject> _actionButtonGO, _runButtonGO, _controlRootGO;
    Handle<UIVirtualButton> _actionButton;
    // May hold nothing, so test it before use.
    Optional<MultiPlayConstSettings> _multiPlayConstSettings;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
};

}
