/*
 * Lets an action in the interface ask to leave the mode: the request goes to the injected exit,
 * and without one the action does nothing.
 */
#include "Game/Modes/GameModeExits.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void GameModeExitActionBehaviour::Execute() {
    if (_gameModeExit) _gameModeExit->RequestExit();
}

void GameModeExitActionBehaviour::Describe(ComponentRecord<GameModeExitActionBehaviour>& record) {
    record.Extends<ActionBehaviour>();
    record.Injects<&GameModeExitActionBehaviour::_gameModeExit>();
}

namespace {
const RegisterComponent<GameModeExitActionBehaviour> registeredGameModeExitActionBehaviour;
}

}
