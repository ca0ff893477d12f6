/*
 * Routes sign-ins, sign-outs and credentials to the provider of each platform, and logs the player
 * in at the account service. A login has two steps: SignInAsync gets a credential from the
 * provider, then LoginReceptionAsync sends it in the request record that fits the platform.
 * LoginDispatch takes the outcome of both steps and gets the caller's callback. Refreshing the
 * Facebook token asks the provider for a new token instead of a sign-in, then shares
 * LoginFacebookAsync with the normal login.
 */
#include "CorvishSDK/Account/SignIn/SignIns.h"

#include "CorvishSDK/Account/Login/LoginDispatch.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Account/SignIn/Providers.h"
#include "CorvishSDK/Core/LoginPlatform.h"

namespace Nimb::CorvishSDK {

namespace {

struct GoogleLoginRequest : LoginBaseRequest {
    std::string id_token;

    static void Describe(Record<GoogleLoginRequest>& record) {
        record.Extends<LoginBaseRequest>();
        record.Fields<&GoogleLoginRequest::id_token>();
    }
};

struct GooglePlayLoginRequest : LoginBaseRequest {
    std::string auth_code;

    static void Describe(Record<GooglePlayLoginRequest>& record) {
        record.Extends<LoginBaseRequest>();
        record.Fields<&GooglePlayLoginRequest::auth_code>();
    }
};

struct AppleLoginRequest : LoginBaseRequest {
    // signin_type carries the credential's SignInType, which the Apple page sets to "js".
    std::string id_token, signin_type;

    static void Describe(Record<AppleLoginRequest>& record) {
        using Self = AppleLoginRequest;
        record.Extends<LoginBaseRequest>();
        record.Fields<&Self::id_token, &Self::signin_type>();
    }
};

struct FacebookLoginRequest : LoginBaseRequest {
    std::string fb_token;
    std::vector<std::string> fb_permissions;

    static void Describe(Record<FacebookLoginRequest>& record) {
        using Self = FacebookLoginRequest;
        record.Extends<LoginBaseRequest>();
        record.Fields<&Self::fb_token, &Self::fb_permissions>();
    }
};

// Inherits the token instead of holding it, so the token's fields stand beside the login fields
// and not in an object of their own.
struct SteamLoginRequest : LoginBaseRequest, SteamLoginToken {
    static void Describe(Record<SteamLoginRequest>& record) {
        record.Extends<LoginBaseRequest>();
        record.Extends<SteamLoginToken>();
    }
};

// A plain function and not a coroutine, so fill has run before it returns. That is why the
// callers' lambdas may capture the credential by reference.
template <class Request, class Fill>
Task<LoginResponse> SendAsync(const char* path, Fill fill) {
    Request request;
    fill(request);
    return APIRequest::RunAsync<LoginResponse>(path, request);
}

Task<LoginResponse> LoginReceptionAsync(LoginPlatform platform, const SignInCredential& credential) {
    switch (platform) {
        case LoginPlatform::Google:
            return SendAsync<GoogleLoginRequest>("/login/google",
                                                 [&](auto& request) { request.id_token = credential.Token; });
        case LoginPlatform::GooglePlay:
            return SendAsync<GooglePlayLoginRequest>("/login/gpgs",
                                                     [&](auto& request) { request.auth_code = credential.Token; });
        case LoginPlatform::Apple:
            return SendAsync<AppleLoginRequest>("/login/apple", [&](auto& request) {
                request.id_token = credential.Token;
                request.signin_type = credential.SignInType;
            });
        case LoginPlatform::Facebook:
            return SendAsync<FacebookLoginRequest>("/login/facebook", [&](auto& request) {
                request.fb_token = credential.Token;
                request.fb_permissions = credential.Permissions;
            });
        // Takes Steam and whatever has no case above. LoginAsync does not get here with an
        // unlisted platform, because SignInAsync has already answered CannotUseOnThisPlatform.
        default:
            return SendAsync<SteamLoginRequest>("/login/steam", [&](SteamLoginRequest& request) {
                // The cast limits the assignment to the token part and leaves the login fields
                // alone. value() throws if the credential holds no Steam token.
                static_cast<SteamLoginToken&>(request) = credential.Steam.value();
            });
    }
}

// Takes the credential by value, so the coroutine has its own copy while it waits.
Task<LoginResponse> LoginFacebookAsync(SignInCredential credential) {
    const auto response = co_await LoginReceptionAsync(LoginPlatform::Facebook, credential);
    // Only this code forces the logout. It happens before the response goes back, so the caller's
    // dispatch runs after it.
    if (response.code == ResponseCode::FacebookTokenError) LoginManager::Logout(LogoutKind::Hard);
    co_return response;
}

Task<> LoginAsync(LoginPlatform platform, OnLoginResponse callback) {
    const SignInResult result = co_await SignIns::SignInAsync(platform);
    // A failed or cancelled sign-in stops here and sends nothing to the account service. A closed
    // Apple page, for one, arrives as UserCanceledLogin.
    if (!IsSuccess(result.Code)) co_return LoginDispatch::HandleFailure(callback, platform, result.Code);
    const auto response = platform == LoginPlatform::Facebook
                              ? co_await LoginFacebookAsync(result.Credential)
                              : co_await LoginReceptionAsync(platform, result.Credential);
    LoginDispatch::Handle(callback, platform, response);
}

Task<> RefreshFacebookAsync(OnLoginResponse callback) {
    const SignInResult result = co_await FacebookLogin::RefreshAccessTokenAsync();
    if (!IsSuccess(result.Code)) {
        // A failed refresh goes straight to the callback as a response made from the code, not
        // through HandleFailure. The callback may be empty, hence the check.
        if (callback) callback(LoginResponse::Of(result.Code));
        co_return;
    }
    const auto response = co_await LoginFacebookAsync(result.Credential);
    LoginDispatch::Handle(callback, LoginPlatform::Facebook, response);
}

}

namespace SignIns {

// Apple and Steam need no call here, as their receiver is made when a sign-in begins.
void Init() {
    GoogleLogin::Init();
    GooglePlayLogin::Init();
    FacebookLogin::Init();
}

Task<SignInResult> SignInAsync(LoginPlatform platform) {
    switch (platform) {
        case LoginPlatform::Google: return GoogleLogin::LoginAsync();
        case LoginPlatform::GooglePlay: return GooglePlayLogin::LoginAsync();
        case LoginPlatform::Apple: return AppleLogin::LoginAsync();
        case LoginPlatform::Facebook: return FacebookLogin::LoginAsync();
        case LoginPlatform::Steam: return SteamLogin::LoginAsync();
        // A task that is already complete lets callers await an unsupported platform like any
        // other.
        default: return Task<SignInResult>::FromResult({.Code = ResponseCode::CannotUseOnThisPlatform});
    }
}

// The task is not kept, so the caller learns the outcome only through the callback.
void Login(LoginPlatform platform, OnLoginResponse callback) { LoginAsync(platform, std::move(callback)); }

// Calls received before it returns, except for GooglePlay, where the call waits for a new code.
// Google and Facebook fill in only the token, so their Permissions are empty here.
void GetCredential(LoginPlatform platform, std::function<void(const SignInCredential&)> received) {
    switch (platform) {
        case LoginPlatform::Google: return received({.Token = GoogleLogin::GetToken()});
        case LoginPlatform::Apple: return received(AppleLogin::Credential());
        case LoginPlatform::Facebook: return received({.Token = FacebookLogin::GetToken()});
        case LoginPlatform::Steam: return received(SteamLogin::Credential());
        case LoginPlatform::GooglePlay:
            // The lambda copies received, because the parameter may be gone when the code arrives.
            // Without a signed-in player the code, and so the token, is empty.
            return GooglePlayLogin::RequestAuthCodeAsync().ContinueWith(
                [received](const Task<std::string>& code) { received({.Token = code.GetResult()}); });
        default: return received({.Token = ""});
    }
}

void SignOut(LoginPlatform platform) {
    switch (platform) {
        case LoginPlatform::Google: return GoogleLogin::Logout();
        case LoginPlatform::Apple: return AppleLogin::Logout();
        case LoginPlatform::Facebook: return FacebookLogin::Logout();
        case LoginPlatform::Steam: return SteamLogin::Logout();
        // GooglePlay ends up here, since its provider has no Logout.
        default: return;
    }
}

void SignOutAll() {
    for (const auto platform : {LoginPlatform::Google, LoginPlatform::Facebook, LoginPlatform::Apple})
        SignOut(platform);
}

// As with Login, the outcome comes only through the callback.
void RefreshFacebookToken(OnLoginResponse callback) { RefreshFacebookAsync(std::move(callback)); }

}

}
