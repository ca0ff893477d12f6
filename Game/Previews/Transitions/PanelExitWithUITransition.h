#pragma once

#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Previews/Transitions/UITransitionBehaviour.h"

namespace Nimb::Game {

// The panel goes while a transition covers the screen.
class PanelExitWithUITransition : public Component, public Framework::IPanelExit {
public:
    // While the panel is still there. May be empty.
    CoveredWork OnFaded;

    void ExitImmediate() override;
    // Ends when the panel has gone, and the screen may still be covered.
    Task<> ExitAsync() override;
    static void Describe(ComponentRecord<PanelExitWithUITransition>& record);

private:
    Task<> LeaveAsync(CompletionSource<> left);

    Handle<SceneObject> _panel;
    std::string _transitionAssetRef;
    Framework::PanelStack* _panelStack = nullptr;
    UITransitionPlayer* _transitionPlayer = nullptr;
};

}
