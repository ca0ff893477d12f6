#pragma once

#include "Data/Tables/Cameras/GameModeTable.h"
#include "Engine/Objects/Component.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// Lets the back key lead home from other places. What else a mode has on the screen is the interface's.
class UIVillageActivity : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UIVillageActivity>& record);

private:
    const Data::GameModeConfig* _mode = nullptr;
    IGameModeExit* _exit = nullptr;
    BackKeyHandler* _backKeyHandler = nullptr;
};

}
