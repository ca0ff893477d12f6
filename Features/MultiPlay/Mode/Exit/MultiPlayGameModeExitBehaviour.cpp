/*
 * Asks the player in a yes/no popup that names the room whether to leave, and requests the exit
 * from the game mode only after a yes.
 */
#include "Features/MultiPlay/Mode/Exit/MultiPlayGameModeExitBehaviour.h"

#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Records/PlayMaps/PlayRoomInfoRecord.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<MultiPlayGameModeExitBehaviour> registeredExitBehaviour;

}

Task<> MultiPlayGameModeExitBehaviour::AskAndExitAsync() const {
    // The popup can stay open for long, and the line after it reads a member. IfAlive therefore
    // ties the wait to this component.
    const bool leaves =
        co_await IfAlive(*this, _commonPopupOpener->OpenYesNoPopupAsync(
                                    MultiPlayTextKeys::LeaveInstanceTitle,
                                    Format(MultiPlayTextKeys::LeaveInstanceDesc, _playRoomInfoRecord->RoomName)));
    if (leaves) _gameModeExit->RequestExit();
}

void MultiPlayGameModeExitBehaviour::Describe(ComponentRecord<MultiPlayGameModeExitBehaviour>& record) {
    using Self = MultiPlayGameModeExitBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_commonPopupOpener, &Self::_gameModeExit, &Self::_playRoomInfoRecord>();
}

}
