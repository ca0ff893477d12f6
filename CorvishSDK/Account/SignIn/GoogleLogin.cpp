#include "CorvishSDK/Account/SignIn/Providers.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/QuintarelGameObject.h"
#include "Engine/Native/NativeBridge.h"

namespace Nimb::CorvishSDK::GoogleLogin {

namespace {

constexpr int cancelledByPlayer = 12501;

NativeObject& Helper() { return Native::Class("com.quintarel.plugin.googlesignin.GoogleSignInHelper"); }

struct GoogleSignIn : IGoogleEventListener {
    void OnGoogleLoginFinished(const std::string& idToken, const std::string& id) override {
        Log::L("Google sign-in finished, id: " + id);
        if (idToken.empty()) {
            Log::E("IdToken is empty");
            return Fail(ResponseCode::UserCanceledLogin);
        }
        Token = idToken;
        Pending.End({.Credential = {.Token = idToken}});
    }
    void OnGoogleLoginError(int statusCode) override {
        Fail(statusCode == cancelledByPlayer ? ResponseCode::UserCanceledLogin : ResponseCode::GoogleLoginError);
    }
    void Fail(ResponseCode code) {
        Logout();
        Pending.End({.Code = code});
    }

    PendingSignIn Pending;
    std::string Token;
    bool IsInitialized = false;
};

}

void Init() {
    QuintarelGameObject* host = QuintarelGameObject::Instance();
    auto& signIn = State<GoogleSignIn>();
    if (!host || std::exchange(signIn.IsInitialized, true)) return;
    Helper().Call("Init", QuintarelConfig::Get().googleServerClientId);
    host->AddGoogleEventListener(signIn);
}

Task<SignInResult> LoginAsync() {
    auto& signIn = State<GoogleSignIn>();
    if (!signIn.IsInitialized) return Task<SignInResult>::FromResult({.Code = ResponseCode::GoogleNotInit});
    if (signIn.Pending.IsRunning()) {
        return Task<SignInResult>::FromResult({.Code = ResponseCode::OngoingLoginAlreadyExists});
    }
    Task<SignInResult> task = signIn.Pending.Begin();
    Helper().Call("SignIn");
    return task;
}

void Logout() {
    State<GoogleSignIn>().Token.clear();
    Helper().Call("SignOut");
}

std::string GetToken() { return State<GoogleSignIn>().Token; }

}
