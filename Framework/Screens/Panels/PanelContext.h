#pragma once

#include <optional>
#include <vector>

#include "Engine/Injection/Container.h"
#include "Engine/Objects/Component.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"

namespace Nimb::Framework {

// What the stack knows of a panel.
struct PanelContext {
    // Null while the panel is on none.
    Handle<Framework::PanelStack> PanelStack;
    Handle<PanelExitProxy> Exit;
    // Holds the popups that belong to the panel. May be null.
    Handle<Framework::PopupStack> PopupStack;
    // The popups that were hidden together with the panel.
    std::optional<Framework::StashedPopupToken> StashedPopupToken;

    void RestorePopups();
    void DiscardPopups();
};

// Stands on the root object of every panel.
class PanelContextBehaviour : public Component {
public:
    PanelContext Context;

    // Services of this panel alone. Those that others are made from come later.
    void Keep(Owned<Container> container) { _containers.push_back(std::move(container)); }
    void OnDestroy() override { Context.DiscardPopups(); }

private:
    std::vector<Owned<Container>> _containers;
};

// A panel can do something when it is shown again. One component of it does.
struct IPanelRefresh {
    virtual ~IPanelRefresh() = default;
    virtual void Refresh() = 0;
};

// A panel can do something just before it is removed. One component of it does.
struct IPanelFinalize {
    virtual ~IPanelFinalize() = default;
    virtual void OnFinalize() = 0;
};

}
