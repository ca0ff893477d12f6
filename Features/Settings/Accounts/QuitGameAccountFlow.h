#pragma once

#include "Engine/Tasks/Task.h"
#include "Features/Settings/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}
namespace Nimb::Network {
struct IAccountApi;
}

namespace Nimb::Game {

// Deletes the player's account, after his name and one more question.
class QuitGameAccountFlow : public Object {
public:
    QuitGameAccountFlow(Framework::PopupOpener& popupOpener, CommonPopupOpener& commonPopupOpener,
                        Network::IAccountApi& accountApi, LoginManagerBridge& loginManager,
                        Base::IGameSceneLoader& sceneLoader)
        : _popupOpener(popupOpener),
          _commonPopupOpener(commonPopupOpener),
          _accountApi(accountApi),
          _loginManager(loginManager),
          _sceneLoader(sceneLoader) {}

    // The game starts anew when there is no account any more.
    Task<> RunAsync();

private:
    Task<bool> IsSureAsync();
    Task<> DeleteAsync();

    Framework::PopupOpener& _popupOpener;
    CommonPopupOpener& _commonPopupOpener;
    Network::IAccountApi& _accountApi;
    LoginManagerBridge& _loginManager;
    Base::IGameSceneLoader& _sceneLoader;
};

}
