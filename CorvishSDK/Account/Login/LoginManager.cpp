#include "CorvishSDK/Account/Login/LoginManager.h"

#include "CorvishSDK/Account/Login/GuestLogin.h"
#include "CorvishSDK/Account/Login/GuestLoginKeyChain.h"
#include "CorvishSDK/Account/Login/LoginDispatch.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Login/SharedLogin.h"
#include "CorvishSDK/Account/Pages/CorvishLogin.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Account/SignIn/SignIns.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "CorvishSDK/Core/RemoteLoggingManager.h"
#include "Engine/Core/EnumNames.h"

namespace Nimb::CorvishSDK {

void LoginGameData::Describe(Record<LoginGameData>& record) {
    using Self = LoginGameData;
    record.Fields<&Self::name, &Self::value>();
}

namespace LoginManager {

namespace {

struct LoginsInUse {
    OnSessionExpired SessionExpired;
    LoginPlatform Platform = LoginPlatform::None;
};

struct OngoingAutoLogin : SharedLogin {};

void LogLogin(const std::string& text) { Log::L("[Quintarel.LoginManager] " + text); }
void LogLoginError(std::string_view text) { Log::E("[Quintarel.LoginManager] " + std::string(text)); }
void TraceLogin(std::string_view operation, std::string_view parameter = {}) {
    RemoteLoggingManager::LogAPITrace("Login", operation, parameter);
}

// Whoever is logged in has to log out first.
bool RefuseIfLoggedIn(const OnLoginResponse& callback, LoginPlatform platform) {
    if (!LoginData::IsLoggedIn()) return false;
    LogLoginError(ReasonForHuman(ResponseCode::AlreadyLoggedIn));
    LoginDispatch::HandleFailure(callback, platform, ResponseCode::AlreadyLoggedIn);
    return true;
}

bool RefuseUnknown(const OnLoginResponse& callback, LoginPlatform platform) {
    LogLoginError("Unknown login platform: " + EnumName(platform));
    LoginDispatch::HandleFailure(callback, platform, ResponseCode::UnknownLoginPlatform);
    return false;
}

Task<> AutoLoginAsync(OnLoginResponse callback) {
    const PlatformStorage& storage = LoginData::GetPlatformStorage();
    LoginRefreshRequest request;
    request.mid = storage.LastLoggedInMidForLogin.GetOrDefault();
    request.refresh_token = storage.RefreshToken.GetOrDefault();
    const auto response = co_await APIRequest::RunAsync<LoginResponse>("/login/refresh", request);
    const bool isRefused = !response.success() && response.code != ResponseCode::HttpError &&
                           response.code != ResponseCode::ResponseIsEmpty;
    // A guest can come back by the secret as well.
    if (isRefused && storage.IsGuest.GetOrDefault() == 1 && GuestLoginKeyChain::Get()) {
        GuestLogin::Login(std::move(callback));
    } else {
        LoginDispatch::Handle(std::move(callback), LoginPlatform::Corvish, response);
    }
}

Task<> LinkAsync(LoginPlatform platform, OnLoginResponse callback) {
    const SignInResult result = co_await SignIns::SignInAsync(platform);
    if (!IsSuccess(result.Code)) co_return LoginDispatch::HandleFailure(callback, platform, result.Code);
    CorvishLogin::Login(callback, platform, {.email = "", .token = result.Credential.Token});
}

}

bool Login(LoginPlatform platform, OnLoginResponse callback, OnSessionExpired sessionExpired) {
    State<LoginsInUse>().Platform = platform;
    LogLogin(EnumName(platform) + " Login Start");
    TraceLogin("Login()", "platform : " + EnumName(platform));
    if (RefuseIfLoggedIn(callback, platform)) return false;
    PregameTimer::Resume();
    State<LoginsInUse>().SessionExpired = std::move(sessionExpired);
    Reports::LogMessage("loginStart", {{"platform", ToCamelCase(platform)}});
    switch (platform) {
        case LoginPlatform::Guest: GuestLogin::Login(std::move(callback)); return true;
        case LoginPlatform::Google:
        case LoginPlatform::GooglePlay:
        case LoginPlatform::Apple:
        case LoginPlatform::Facebook:
        case LoginPlatform::Steam: SignIns::Login(platform, std::move(callback)); return true;
        case LoginPlatform::Corvish: CorvishLogin::Login(std::move(callback), platform, {}); return true;
        default: return RefuseUnknown(callback, platform);
    }
}

bool Login(LoginPlatform platform, OnLoginResponse callback) {
    return Login(platform, std::move(callback), State<LoginsInUse>().SessionExpired);
}

bool CorvishGate(OnLoginResponse callback, OnSessionExpired sessionExpired) {
    if (RefuseIfLoggedIn(callback, LoginPlatform::Corvish)) return false;
    State<LoginsInUse>().SessionExpired = std::move(sessionExpired);
    CorvishLogin::GateOpen(std::move(callback));
    return true;
}

bool CanAutoLogin() { return !LoginData::GetPlatformStorage().RefreshToken.GetOrDefault().empty(); }

bool AutoLogin(OnLoginResponse callback, OnSessionExpired sessionExpired) {
    TraceLogin("AutoLogin()");
    const std::string mid = LoginData::GetPlatformStorage().LastLoggedInMidForLogin.GetOrDefault();
    if (mid.empty() || !CanAutoLogin()) {
        TraceLogin("AutoLogin() Failed, mid or refreshToken is empty", "mid : " + mid);
        return false;
    }
    if (RefuseIfLoggedIn(callback, LoginPlatform::None)) return false;
    PregameTimer::Resume();
    State<LoginsInUse>().SessionExpired = std::move(sessionExpired);
    // The second of two requests would come with a token that the first has used up.
    if (auto shared = OngoingAutoLogin::Join<OngoingAutoLogin>(std::move(callback))) AutoLoginAsync(std::move(shared));
    return true;
}

bool Link(LoginPlatform platform, OnLoginResponse callback) {
    if (!LoginData::IsLoggedIn() || !LoginData::LinkStatus().guest) {
        LogLoginError("Corvish Login is required to Link or must be guest user.");
        return false;
    }
    switch (platform) {
        case LoginPlatform::Google:
        case LoginPlatform::GooglePlay:
        case LoginPlatform::Facebook: LinkAsync(platform, std::move(callback)); return true;
        case LoginPlatform::Corvish: CorvishLogin::Login(std::move(callback), platform, {}); return true;
        default: return RefuseUnknown(callback, platform);
    }
}

void OpenLoginPage(OnLoginResponse callback) {
    TraceLogin("OpenLoginPage()");
    CorvishLogin::Login(std::move(callback), LoginPlatform::Guest, {});
}

bool OpenAccountInfo(OnLoginResponse onLogin, std::function<void()> onSessionChanged, std::function<void()> onDeleted,
                     std::function<void()> onClosed) {
    TraceLogin("OpenAccountInfo()");
    if (!LoginData::IsLoggedIn() || LoginData::LinkStatus().guest) {
        LogLoginError("Corvish Login is required to open AccountInfo");
        return false;
    }
    CorvishLogin::OpenAccountInfo(std::move(onLogin), std::move(onSessionChanged), std::move(onDeleted),
                                  std::move(onClosed));
    return true;
}

void SelectLoginGameData(const std::vector<LoginGameData>& current, const std::vector<LoginGameData>& conflict) {
    const LoginPlatform platform = State<LoginsInUse>().Platform;
    TraceLogin("SelectLoginGameData()", "platform : " + EnumName(platform));
    Reports::LogMessage("SelectLoginGameData", {{"platform", ToCamelCase(platform)},
                                                {"current", LoginData::Session().Member().mid},
                                                {"used", LoginData::ConflictSession().Member().mid}});
    CorvishLogin::SelectLoginGameData(current, conflict);
}

void Close() { CorvishLogin::CloseByGame(); }

void ResetAutoLogin() {
    TraceLogin("ResetAutoLogin()");
    LoginData::GetPlatformStorage().Delete();
}

void ResetGuestSecret() {
    TraceLogin("ResetGuestSecret()");
    GuestLoginKeyChain::Clear();
}

void FacebookRefreshToken(OnLoginResponse callback) {
    TraceLogin("FacebookRefreshToken()");
    SignIns::RefreshFacebookToken(std::move(callback));
}

void ForceSessionExpire() {
    Logout(LogoutKind::Soft);
    // The one who is told may begin the next login.
    if (const OnSessionExpired sessionExpired = State<LoginsInUse>().SessionExpired) sessionExpired();
}

}

}
