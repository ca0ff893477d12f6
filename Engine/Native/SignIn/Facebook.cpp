/*
 * Keeps a single flag, which Init sets on the main thread, and answers logins and refreshes there
 * with a cancelled result.
 */
#include "Engine/Native/SignIn/Facebook.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Engine::Facebook {

namespace {

bool isInitialized = false;

}

void Init(std::function<void()> completed, std::function<void(bool isGameShown)>) {
    RunOnMainThread([completed = std::move(completed)] {
        // Set before the callback runs, so that code in it already sees IsInitialized() as true.
        isInitialized = true;
        completed();
    });
}

bool IsInitialized() { return isInitialized; }
bool IsLoggedIn() { return false; }
std::optional<AccessToken> CurrentAccessToken() { return {}; }

void LogInWithReadPermissions(const std::vector<std::string>&, LoggedIn loggedIn) {
    RunOnMainThread([loggedIn = std::move(loggedIn)] { loggedIn({true, ""}); });
}

void RefreshCurrentAccessToken(LoggedIn refreshed) { LogInWithReadPermissions({}, std::move(refreshed)); }
void LogOut() {}

}
