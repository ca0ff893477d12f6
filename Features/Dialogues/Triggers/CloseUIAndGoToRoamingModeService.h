/*
 * Declares the service that trigger behaviours call to clear the screen and return to the village.
 * It keeps no state between calls: each run reads the current mode and the loading flag anew.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Framework {
class InputIgnoreFlag;
class PanelStack;
class PopupStack;
struct ILoadingFlag;
}

namespace Nimb::Game {

class GameModeManager;

// Brings the player back to the plain view of the own village, wherever he is.
class CloseUIAndGoToRoamingModeService : public Object {
public:
    CloseUIAndGoToRoamingModeService(GameModeManager& gameModeManager, const Framework::ILoadingFlag& loadingFlag,
                                     Framework::InputIgnoreFlag& inputIgnoreFlag,
                                     IMyVillageModeStarter& myVillageModeStarter, Framework::PopupStack& popupStack,
                                     Framework::PanelStack& panelStack)
        : _gameModeManager(gameModeManager),
          _loadingFlag(loadingFlag),
          _inputIgnoreFlag(inputIgnoreFlag),
          _myVillageModeStarter(myVillageModeStarter),
          _popupStack(popupStack),
          _panelStack(panelStack) {}

    // Touches do nothing until it ends.
    Task<> ExecuteAsync();

private:
    // These are references to things owned elsewhere. ExecuteAsync uses them after it has waited,
    // so they have to outlive a run that is still going on, not just the call that started it.
    GameModeManager& _gameModeManager;
    const Framework::ILoadingFlag& _loadingFlag;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    IMyVillageModeStarter& _myVillageModeStarter;
    Framework::PopupStack& _popupStack;
    Framework::PanelStack& _panelStack;
};

}
