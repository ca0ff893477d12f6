/*
 * Declares the component that polls keys and writes what they mean into a
 * CharacterControllerInput. OnAwake listens for changes of the control panel, OnUpdate forwards
 * strokes and direction, and OnDisable lets go of what may still be held.
 */
#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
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
    // Passes a press on at once, but only notes a release for the next update.
    void Forward(CharacterControllerInput::InputType type, std::string_view button);
    void Interact();

    // Not owned, like the three below. Injection must have filled them before OnAwake.
    CharacterControllerInput* _input = nullptr;
    Model::CharacterControllerLock* _characterControllerLock = nullptr;
    PipoInteractor* _interactor = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
    // Until a room forbids it.
    bool _allowRun = true;
    // Let go in this frame.
    std::vector<CharacterControllerInput::InputType> _released;
};

}
