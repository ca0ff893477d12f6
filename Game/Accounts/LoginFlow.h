#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// They end the start of the game, which then begins anew or quits.
struct RestartWhileLoginException : Exception {
    RestartWhileLoginException() : Exception("The game starts again to log in.") {}
};
struct QuitWhileLoginException : Exception {
    QuitWhileLoginException() : Exception("The player quits instead of logging in.") {}
};

enum class LoginProcessResult { Pass, Retry, Cancelled, RestartWithLogoutOrQuit, Conflict };

// Logs the player in while the game starts, and asks what to do when that fails.
class LoginFlow {
public:
    LoginFlow(IPrompt& prompt, IGameSceneLoader& sceneLoader);

    // The id of the account. Ends with one of the exceptions above when there is none to play with.
    Task<Mid> LoginOnTitleSceneAsync();

    // For others who log in.
    Task<LoginProcessResult> ProcessLoginResponseAsync(CorvishSDK::LoginResponse response);
    Task<> PromptRetryAsync(CorvishSDK::ResponseCode code);
    // False when the player would rather quit.
    Task<bool> PromptRestartWithLogoutOrQuitAsync(CorvishSDK::ResponseCode code);

private:
    Task<CorvishSDK::LoginResponse> BeginLoginAsync();
    // Renews the session. False when nobody is logged in then.
    Task<bool> IsLoggedInAsync();
    Task<> RestartWithLogoutOrQuitAsync(CorvishSDK::ResponseCode code);
    Task<> QuitAfterConflictAsync(CorvishSDK::ResponseCode code);

    // Goes with the screen that wanted the login. The flow of the next one must not be disturbed then.
    Handle<IPrompt> _prompt;
    IGameSceneLoader& _sceneLoader;
};

}
