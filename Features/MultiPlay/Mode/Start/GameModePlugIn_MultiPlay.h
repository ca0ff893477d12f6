#pragma once

#include "Features/MultiPlay/Mode/Fwd.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"

namespace Nimb::Framework {
class PopupStack;
}

namespace Nimb::Game {

// The village on which a map is played. What lies over it goes with it.
class GameModePlugIn_MultiPlay : public GameModePlugin_SingleVillage {
public:
    GameModePlugIn_MultiPlay(const Site& site, const std::shared_ptr<VillageRecord>& village,
                             Framework::PopupStack& popupStack)
        : GameModePlugin_SingleVillage(site, village), _popupStack(popupStack) {}

    void OnBeforeGameModeExit() override;

private:
    Framework::PopupStack& _popupStack;
};

}
