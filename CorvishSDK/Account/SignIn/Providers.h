#pragma once

#include "CorvishSDK/Account/SignIn/SignIns.h"

// One for each service.
namespace Nimb::CorvishSDK {

// Lets one sign-in run at a time.
class PendingSignIn {
public:
    bool IsRunning() const { return _source && !_source->IsCompleted(); }
    Task<SignInResult> Begin() { return _source.emplace().GetTask(); }
    // Harmless when none is running.
    void End(SignInResult result) {
        if (_source) _source->TrySetResult(std::move(result));
    }

private:
    std::optional<CompletionSource<SignInResult>> _source;
};

namespace GoogleLogin {

void Init();
Task<SignInResult> LoginAsync();
void Logout();
std::string GetToken();

}

namespace GooglePlayLogin {

void Init();
Task<SignInResult> LoginAsync();
// A code that nobody has used. Empty when nobody is signed in.
Task<std::string> RequestAuthCodeAsync();

}

namespace FacebookLogin {

void Init();
Task<SignInResult> LoginAsync();
Task<SignInResult> RefreshAccessTokenAsync();
void Logout();
std::string GetToken();

}

// Both open a page of the account service, which hands its answer to an object of the scene.
namespace AppleLogin {

Task<SignInResult> LoginAsync();
void Logout();
const SignInCredential& Credential();

}

namespace SteamLogin {

Task<SignInResult> LoginAsync();
void Logout();
const SignInCredential& Credential();

}

}
