#include <algorithm>

#include "CorvishSDK/Account/SignIn/Providers.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Native/SignIn/Facebook.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK::FacebookLogin {

namespace {

struct FacebookSignIn {
    PendingSignIn Pending, PendingRefresh;
    std::vector<std::string> Permissions;
    float OriginalTimeScale = 1;
};

// The game stands still behind Facebook's windows.
void HandleHidden(bool isGameShown) {
    float& original = State<FacebookSignIn>().OriginalTimeScale;
    if (!isGameShown) original = Time::Scale();
    Time::SetScale(isGameShown ? original : 0);
}

SignInResult ReadResult(const Facebook::LoginResult& result) {
    if (!Facebook::IsInitialized()) {
        Log::E("Facebook Login: FB.Init not complete!");
        return {.Code = ResponseCode::FacebookInternalError};
    }
    if (Facebook::IsLoggedIn()) {
        if (const auto token = Facebook::CurrentAccessToken()) {
            return {.Credential = {.Token = token->TokenString, .Permissions = token->Permissions}};
        }
        Log::E("Facebook Login: AccessToken is null\n" + result.Error);
        return {.Code = ResponseCode::FacebookAppLinkDeleted};
    }
    Log::E("Facebook Login: " + (result.Cancelled ? "User cancelled login" : result.Error));
    return {.Code = result.Cancelled ? ResponseCode::UserCanceledLogin : ResponseCode::FacebookInternalError};
}

void LogIn(PendingSignIn& pending) {
    Facebook::LogInWithReadPermissions(State<FacebookSignIn>().Permissions,
                                       [&pending](const auto& result) { pending.End(ReadResult(result)); });
}

}

void Init() {
    std::vector<std::string>& permissions = State<FacebookSignIn>().Permissions;
    permissions = QuintarelConfig::Get().facebookPermissions;
    if (std::ranges::find(permissions, "email") == permissions.end()) permissions.emplace_back("email");
    Facebook::Init([] { Log::L("Facebook OnFacebookInitComplete"); }, HandleHidden);
}

Task<SignInResult> LoginAsync() {
    PendingSignIn& pending = State<FacebookSignIn>().Pending;
    if (pending.IsRunning()) return Task<SignInResult>::FromResult({.Code = ResponseCode::OngoingLoginAlreadyExists});
    if (Facebook::IsLoggedIn()) return RefreshAccessTokenAsync();
    Task<SignInResult> task = pending.Begin();
    LogIn(pending);
    return task;
}

Task<SignInResult> RefreshAccessTokenAsync() {
    PendingSignIn& pending = State<FacebookSignIn>().PendingRefresh;
    // Whoever waited for the last one hears that another has taken its place.
    pending.End({.Code = ResponseCode::OngoingLoginAlreadyExists});
    Task<SignInResult> task = pending.Begin();
    Facebook::RefreshCurrentAccessToken([&pending](const Facebook::LoginResult& result) {
        const bool isTokenLost = Facebook::IsLoggedIn() && !Facebook::CurrentAccessToken();
        isTokenLost ? LogIn(pending) : pending.End(ReadResult(result));
    });
    return task;
}

void Logout() { Facebook::LogOut(); }

std::string GetToken() {
    const auto token = Facebook::IsLoggedIn() ? Facebook::CurrentAccessToken() : std::nullopt;
    return token ? token->TokenString : "";
}

}
