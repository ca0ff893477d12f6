#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

enum class PanelState { Open, Leaving, Removed };

// Holds one panel on the stack. It is active while the panel is shown.
class PanelContainer : public Component {
public:
    static std::string GetPanelContainerName(const std::string& panelName) { return "PanelContainer: " + panelName; }

    // Null when it has left already.
    SceneObject* Panel() const;
    PanelContext* Context() const;
    bool IsShown() const { return Owner().IsActiveSelf(); }
    bool IsMarkedRemoved() const { return State == PanelState::Removed; }
    // It stays below the root until the end of the frame.
    void MarkRemovedAndDestroy();

    PanelState State = PanelState::Open;
    // Whoever removes the panel once more waits for the same end.
    Task<> Removal;
};

}
