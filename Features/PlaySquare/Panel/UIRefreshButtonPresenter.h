#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Features/PlaySquare/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {
class Alert;
}

namespace Nimb::Game {

// Asks the server for a list anew, but not all the time.
class UIRefreshButtonPresenter : public Component {
public:
    Event<> OnRefresh;

    void HandleOnClick();

    void OnStart() override { _fsmController->SetStateWithoutTransition(true); }
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIRefreshButtonPresenter>& record);

private:
    bool IsWaiting() const;

    // Its second state is for a button that can be used.
    Handle<Framework::SimpleFSMController> _fsmController;
    Framework::Alert* _alert = nullptr;
    std::optional<double> _lastRefreshTime;
};

}
