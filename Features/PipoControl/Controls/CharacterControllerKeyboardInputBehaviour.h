#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// Leads the character by keys.
class CharacterControllerKeyboardInputBehaviour : public Component {
public:
    void OnAwake() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<CharacterControllerKeyboardInputBehaviour>& record);

private:
    void HandleOnChangeControlPanel(PlayerActionType actionType, EnabledType runActive, float cooldownMultiplier);
    void Interact();

    CharacterControllerInput* _input = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    PipoInteractor* _interactor = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    // Until a room forbids it.
    bool _allowRun = true;
};

}
