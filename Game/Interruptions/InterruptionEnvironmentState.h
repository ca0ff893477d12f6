#pragma once

#include <optional>

#include "Base/Types/ObjectSetFlag.h"
#include "Base/Types/PlayerKeys.h"
#include "Game/Interruptions/Fwd.h"

namespace Nimb::Game {

// What the screen shows just now, as far as it decides on interruptions.
struct InterruptionEnvironmentState {
    std::optional<GameModeKey> CurrentGameModeKey;
    bool IsAnyPopupOpened = false;
    // Empty while there is no panel.
    std::string TopMostPanelName;
    ObjectSetFlag OnGoingFlowFlag;
    ObjectSetFlag ForceLockInterruptionFlag;
    // How many are on their way.
    int PanelLoadingFlag = 0;
    int PopupLoadingFlag = 0;

    // The player stands in the own village, with nothing open.
    bool IsMyVillageRoaming() const;
    bool CheckIsAvailable(InterruptionType interruptionType) const;

private:
    bool IsMyVillageFree(std::initializer_list<std::string_view> panels) const;
};

}
