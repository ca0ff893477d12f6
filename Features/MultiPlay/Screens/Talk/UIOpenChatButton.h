#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/MultiPlay/Screens/Fwd.h"

namespace Nimb::Game {

// Opens the chat over another screen of the room.
class UIOpenChatButton : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UIOpenChatButton>& record);

private:
    MultiPlayInGamePopupOpener* _inGamePopupOpener = nullptr;
    OneFlow _opening;
};

}
