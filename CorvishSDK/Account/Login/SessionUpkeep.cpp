// What keeps a session alive, and what ends it.
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/Terms.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Account/SignIn/SignIns.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"

namespace Nimb::CorvishSDK::LoginManager {

namespace {

// A session may run out while the game is in the background.
struct SessionLifecycle : IQuintarelGameObjectListener {
    void NotifyApplicationPause(bool isPaused) override {
        if (!isPaused && LoginData::IsLoggedIn() && LoginData::CheckAccessTokenIsExpired()) ForceSessionExpire();
    }
};

struct SessionKeeper {
    SessionLifecycle Lifecycle;
    bool IsInitialized = false;
};

constexpr double refreshSeconds = 600;

Routine RefreshAccessToken() {
    while (true) {
        RequestRefreshAccessToken();
        co_yield RoutineWait::RealSeconds(refreshSeconds);
    }
}

void HandleRefreshFailure(ResponseCode code) {
    Log::E("[Quintarel.LoginManager] Token refresh error: " + std::string(ReasonForHuman(code)));
    // Only the service itself can end a session that still holds.
    const bool isUnanswered =
        code == ResponseCode::Unknown || code == ResponseCode::HttpError || code == ResponseCode::ResponseIsEmpty;
    if (!isUnanswered || LoginData::CheckAccessTokenIsExpired()) ForceSessionExpire();
}

Task<> RefreshAsync(std::function<void(ResponseCode)> onDone) {
    const LoginSession& session = LoginData::Session();
    const int number = session.Number();
    const RefreshRequest request{session.Member().mid, session.RefreshToken(), DeviceId::Get()};
    const auto response = co_await APIRequest::RunAsync<LoginResponse>("/refresh", request);
    const bool hasTokens = !response.game_access_token.empty() && !response.trelm_access_token.empty();
    ResponseCode code = response.success() && !hasTokens ? ResponseCode::ResponseIsEmpty : response.code;
    if (session.Number() != number) {
        // Somebody logged out or in meanwhile, and the answer is about nobody who is here.
        code = ResponseCode::NotLoggedIn;
    } else if (IsSuccess(code)) {
        Log::L("[Quintarel.LoginManager] Token Refresh success: " + response.ToString());
        LoginData::Session().RefreshSet(response.game_access_token, response.trelm_access_token);
    } else {
        HandleRefreshFailure(code);
    }
    if (onDone) onDone(code);
}

Task<> LogoutReceptionAsync() {
    // Takes the token that is cleared right after.
    const auto response = co_await APIRequest::RunAsync<BaseResponse>("/logout", LogoutRequest());
    const bool isUnanswered = response.code == ResponseCode::HttpError;
    const std::string outcome = response.success() ? "Complete" : isUnanswered ? "NetworkError" : "ErrorWithResponse";
    RemoteLoggingManager::LogAPITrace(
        "Logout", "Logout Response Callback " + outcome,
        "Response Code : " + (isUnanswered ? NameOf(response.code) : std::string(ReasonForHuman(response.code))));
    if (!response.success()) Reports::Track("logoutFailed", {{"responseCode", static_cast<int>(response.code)}});
}

Task<> UpdateSettingsAsync(std::function<void(ResponseCode)> onComplete) {
    const auto response = co_await APIRequest::RunAsync<BaseResponse>("/setting", ClientSettingRequest());
    if (onComplete) onComplete(response.code);
}

}

void Init() {
    AnonymousId::Prepare();
    RemoteConfigManager::Init();
    SignIns::Init();
    GuestLoginKeyChain::Init();
    auto& keeper = State<SessionKeeper>();
    QuintarelGameObject* host = QuintarelGameObject::Instance();
    if (!host || std::exchange(keeper.IsInitialized, true)) return;
    host->AddListener(keeper.Lifecycle);
    host->StartRoutine(RefreshAccessToken());
}

void RequestRefreshAccessToken(std::function<void(ResponseCode)> onDone) {
    if (LoginData::IsLoggedIn()) {
        RefreshAsync(std::move(onDone));
    } else if (onDone) {
        onDone(ResponseCode::NotLoggedIn);
    }
}

void UpdateSettings(std::function<void(ResponseCode)> onComplete) {
    RemoteLoggingManager::LogAPITrace("Login", "UpdateSettings()");
    if (LoginData::IsLoggedIn()) {
        UpdateSettingsAsync(std::move(onComplete));
    } else if (onComplete) {
        onComplete(ResponseCode::NotLoggedIn);
    }
}

void Logout(LogoutKind kind) {
    const bool isSoft = kind == LogoutKind::Soft;
    RemoteLoggingManager::LogAPITrace("Login", "Logout()", isSoft ? "soft : True" : "soft : False");
    const bool isGuest = LoginData::LinkStatus().guest;
    Reports::Identify("logout", {{"platform", ToCamelCase(isGuest ? LoginPlatform::Guest : LoginPlatform::Corvish)},
                                 {"isSoft", isSoft}});
    Reports::ForgetGameServer();
    if (!isSoft) LogoutReceptionAsync();
    Terms::SendDeviceDependencyTermsWhenLogin();
    ABTestGroupStore::Groups().clear();
    LoginData::SetLoggedOut();
    LoginEventHandler::ABTestSessionExpired()();
    if (isSoft) return;
    SignIns::SignOutAll();
    ResetAutoLogin();
}

}
