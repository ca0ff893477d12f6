#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// Logs in again when the session has expired. Where that fails, the player has to start the game anew.
class CorvishAutoLoginDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    CorvishAutoLoginDaemon(SystemPopupOpener& systemPopupOpener, ILoadingFlag& loadingFlag);
    void Dispose() override;

private:
    void HandleOnSessionTokenExpired();
    Task<> LoginAgainAsync();
    void LogoutWithOpenSessionKickPopup();

    SystemPopupOpener& _systemPopupOpener;
    ILoadingFlag& _loadingFlag;
    Subscription _sessionTokenExpired;
    bool _isProcessing = false;
    bool _isDisposed = false;
};

}
