#include "CorvishSDK/Account/SignIn/Providers.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Native/SignIn/PlayGames.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK::GooglePlayLogin {

namespace {

struct PlayGamesSignIn {
    bool Succeeded = false;
    bool IsRunning = false;
};

constexpr double timeoutSeconds = 10;

Task<bool> AuthenticateAsync() {
    CompletionSource<bool> answered;
    PlayGames::ManuallyAuthenticate([answered](PlayGames::SignInStatus status) mutable {
        answered.TrySetResult(status == PlayGames::SignInStatus::Success);
    });
    return answered.GetTask();
}

Task<SignInResult> SignInAsync() {
    if (!State<PlayGamesSignIn>().Succeeded) {
        const Task<bool> authentication = AuthenticateAsync();
        co_await WhenAny({WaitForEnd(authentication), Delay(timeoutSeconds)});
        if (!authentication.IsCompleted()) {
            co_return SignInResult{.Code = ResponseCode::GPGSError, .Message = "Timeout Cannot Login GPGS 0.11.x"};
        }
        if (!authentication.GetResult()) {
            co_return SignInResult{.Code = ResponseCode::GPGSError, .Message = "Cannot Login GPGS 0.11.x"};
        }
        State<PlayGamesSignIn>().Succeeded = true;
    }
    const std::string code = co_await RequestAuthCodeAsync();
    if (code.empty()) {
        co_return SignInResult{.Code = ResponseCode::UserCanceledLogin, .Message = PlayGames::UserId()};
    }
    co_return SignInResult{.Credential = {.Token = code}};
}

}

void Init() {
    PlayGames::Activate();
    PlayGames::Authenticate([](PlayGames::SignInStatus status) {
        if (status == PlayGames::SignInStatus::Success) State<PlayGamesSignIn>().Succeeded = true;
    });
}

Task<SignInResult> LoginAsync() {
    if (std::exchange(State<PlayGamesSignIn>().IsRunning, true)) {
        co_return SignInResult{.Code = ResponseCode::OngoingLoginAlreadyExists};
    }
    const SignInResult result = co_await SignInAsync();
    State<PlayGamesSignIn>().IsRunning = false;
    co_return result;
}

Task<std::string> RequestAuthCodeAsync() {
    if (!State<PlayGamesSignIn>().Succeeded) return Task<std::string>::FromResult(std::string());
    CompletionSource<std::string> received;
    PlayGames::RequestServerSideAccess(PlayGames::Refresh::Kept,
                                       [received](const std::string& code) mutable { received.TrySetResult(code); });
    return received.GetTask();
}

}
