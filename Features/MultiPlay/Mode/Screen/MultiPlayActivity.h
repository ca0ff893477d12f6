#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Mode/Fwd.h"

namespace Nimb::Game {

class MultiPlayInGamePopupOpener;
struct IGameModeExit;

// What the buttons of the play screen do. A room that is lost ends the mode.
class MultiPlayActivity : public Component {
public:
    void HandleOnOpenCommunicationPopup();
    void HandleOnOpenHostPopup();
    void HandleOnOpenMenuPopup();

    void OnAwake() override;
    static void Describe(ComponentRecord<MultiPlayActivity>& record);

private:
    // What lies where the chat does.
    std::vector<Handle<SceneObject>> _chatPopupHideList;
    IGameModeExit* _gameModeExit = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    MultiPlayInGamePopupOpener* _multiPlayInGamePopupOpener = nullptr;
    Subscription _end;
};

}
