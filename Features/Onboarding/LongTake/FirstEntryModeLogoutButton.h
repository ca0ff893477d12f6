#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Base {
struct IGameSceneLoader;
}

namespace Nimb::Model {
struct RecordCollection;
}

namespace Nimb::Game {

class CommonPopupOpener;
class LoginManagerBridge;

// Leads those who have played before, on another device, back to the title, where they can enter with their account.
// Not there for players who have a home to lose.
class FirstEntryModeLogoutButton : public Component {
public:
    void OnStart() override;
    void HandleOnClickLogoutButton();
    static void Describe(ComponentRecord<FirstEntryModeLogoutButton>& record);

private:
    Task<> LogoutAsync();

    const Model::RecordCollection* _records = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    LoginManagerBridge* _loginManagerBridge = nullptr;
    Base::IGameSceneLoader* _sceneLoader = nullptr;
    OneFlow _flow;
    // By the clock of the device.
    double _openedTime = 0;
};

}
