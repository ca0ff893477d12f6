/*
 * Wraps the SDK's callback logins into tasks through one helper, which also raises the event for a
 * changed login status on each answer. Logouts raise the same event, even when nobody was logged
 * in.
 */
#include "Game/Accounts/LoginWrap.h"

#include "CorvishSDK/Account/CorvishEventBus.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Core/LoginData.h"

namespace Nimb::Game {

namespace LoginManager = CorvishSDK::LoginManager;

namespace {

void RaiseChanged() { CorvishSDK::CorvishEventBus::OnChangedLoginStatus()(); }

// The SDK may answer several times. The first answer counts, and others only tell that something changed. A login that
// has not begun ends at once.
template <class Start>
Task<CorvishSDK::LoginResponse> Await(Start start) {
    CompletionSource<CorvishSDK::LoginResponse> answered;
    const bool hasStarted = start([answered](const CorvishSDK::LoginResponse& response) mutable {
        answered.TrySetResult(response);
        RaiseChanged();
    });
    // The code is the same for each kind of login, and LoginFlow treats it as a reason to log out
    // or quit. No change is raised here, since no answer came.
    if (!hasStarted) answered.TrySetResult(CorvishSDK::LoginResponse::Of(CorvishSDK::ResponseCode::AutoLoginError));
    return answered.GetTask();
}

}

namespace InternalLoginManagerWrap {

bool CanAutoLogin() { return LoginManager::CanAutoLogin(); }

Task<Response> AutoLoginAsync(CorvishSDK::OnSessionExpired sessionExpired) {
    // Capturing by reference works because Await is no coroutine and calls the function before it
    // returns.
    return Await([&](auto answered) { return LoginManager::AutoLogin(answered, sessionExpired); });
}
Task<Response> LoginAsync(CorvishSDK::LoginPlatform platform, CorvishSDK::OnSessionExpired sessionExpired) {
    return Await([&](auto answered) { return LoginManager::Login(platform, answered, sessionExpired); });
}
Task<Response> CorvishGateAsync(CorvishSDK::OnSessionExpired sessionExpired) {
    return Await([&](auto answered) { return LoginManager::CorvishGate(answered, sessionExpired); });
}
Task<Response> FacebookRefreshTokenAsync() {
    return Await([](auto answered) {
        LoginManager::FacebookRefreshToken(answered);
        // There is no sign here of whether the refresh has begun, so it counts as started and the
        // task ends only with the SDK's answer.
        return true;
    });
}

void Logout() {
    if (CorvishSDK::LoginData::IsLoggedIn()) LoginManager::Logout(CorvishSDK::LogoutKind::Soft);
    RaiseChanged();
}

void LogoutExplicit() {
    if (CorvishSDK::LoginData::IsLoggedIn()) LoginManager::Logout(CorvishSDK::LogoutKind::Hard);
    // Checked after the logout and even without a session, since a stored automatic login can
    // exist on its own.
    if (LoginManager::CanAutoLogin()) LoginManager::ResetAutoLogin();
    RaiseChanged();
}

}

// Captures nothing, so the SDK may keep the callback longer than whoever asked for the login.
CorvishSDK::OnSessionExpired RaiseSessionTokenExpired() {
    return [] { CorvishSDK::CorvishEventBus::OnSessionTokenExpired()(); };
}

}
