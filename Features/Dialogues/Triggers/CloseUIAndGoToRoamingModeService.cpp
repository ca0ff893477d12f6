/*
 * Waits for loading to end, closes the popups, then clears the panels if the village is already
 * the current mode, or else leaves that mode and starts the village.
 */
#include "Features/Dialogues/Triggers/CloseUIAndGoToRoamingModeService.h"

#include "Base/Types/KeySets.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/VillageModes.h"

namespace Nimb::Game {

Task<> CloseUIAndGoToRoamingModeService::ExecuteAsync() {
    // Lives in the coroutine's frame, so it holds across both waits and is released on each way
    // out, exceptions included.
    const Framework::InputIgnoreFlagScope ignored(_inputIgnoreFlag, *this);
    co_await WaitUntil([this] { return !IsAlive() || !_loadingFlag.IsActive(); });
    _popupStack.CloseAll();
    if (_gameModeManager.CurrentGameModeKey() == GameModeKeys::MyVillage) {
        co_return _panelStack.RemoveAllImmediateWithoutPersistentPanel();
    }
    _gameModeManager.ForceExitCurrentGameMode();
    co_await _myVillageModeStarter.StartAsync(false, {}, std::nullopt);
}

}
