/*
 * Reacts to the event of an expired session with one automatic login at a time, and falls back to
 * a logout with a popup. The new login gets a callback that raises the same event, so a later
 * expiry comes back here.
 */
#include "Game/Accounts/CorvishAutoLoginDaemon.h"

#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Accounts/LoginWrap.h"

namespace Nimb::Game {

CorvishAutoLoginDaemon::CorvishAutoLoginDaemon(SystemPopupOpener& systemPopupOpener, ILoadingFlag& loadingFlag)
    : _systemPopupOpener(systemPopupOpener),
      _loadingFlag(loadingFlag),
      _sessionTokenExpired(
          CorvishSDK::CorvishEventBus::OnSessionTokenExpired().Subscribe([this] { HandleOnSessionTokenExpired(); })) {}

void CorvishAutoLoginDaemon::Dispose() {
    _isDisposed = true;
    _sessionTokenExpired.Dispose();
}

void CorvishAutoLoginDaemon::HandleOnSessionTokenExpired() {
    // The task is not awaited. An expiry that arrives while a login is still running is dropped,
    // since that login decides the outcome.
    if (!_isProcessing) LoginAgainAsync();
}

Task<> CorvishAutoLoginDaemon::LoginAgainAsync() {
    _isProcessing = true;
    // Whatever fails on the way, the next expiry must be heard.
    const Subscription ended([this] { _isProcessing = false; });
    if (!InternalLoginManagerWrap::CanAutoLogin()) {
        LogoutWithOpenSessionKickPopup();
    } else {
        const auto response = co_await LoadingFlagUtils::WithLoading(
            InternalLoginManagerWrap::AutoLoginAsync(RaiseSessionTokenExpired()), _loadingFlag);
        // The daemon may have been disposed during the wait. Then a failed login neither logs out
        // nor opens a popup.
        if (!_isDisposed && !response.success()) LogoutWithOpenSessionKickPopup();
    }
}

void CorvishAutoLoginDaemon::LogoutWithOpenSessionKickPopup() {
    InternalLoginManagerWrap::Logout();
    _systemPopupOpener.OpenAsync(EmbeddedTextRepo::Get(CorvishTextKeys::SessionExpired_Message), WithKick::Yes);
}

}
