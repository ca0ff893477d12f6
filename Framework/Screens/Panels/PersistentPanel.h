#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Marks a panel that stays open when others are cleared away.
class PersistentPanel : public Component {
public:
    // One after the other, from the top down to a panel that is persistent.
    static Task<> RemoveNonPersistentTopPanelsAsync(PanelStack& panelStack);
};

}
