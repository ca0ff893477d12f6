#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

// A desktop cannot log in here; whoever tries is told that the player cancelled it.
namespace Nimb::Engine::Facebook {

struct AccessToken {
    std::string TokenString;
    std::vector<std::string> Permissions;
};
struct LoginResult {
    bool Cancelled = false;
    std::string Error;
};
using LoggedIn = std::function<void(const LoginResult&)>;

// The second is told when its windows cover the game and when they no longer do.
void Init(std::function<void()> completed, std::function<void(bool isGameShown)> hidden);
bool IsInitialized();
bool IsLoggedIn();
std::optional<AccessToken> CurrentAccessToken();
void LogInWithReadPermissions(const std::vector<std::string>& permissions, LoggedIn loggedIn);
void RefreshCurrentAccessToken(LoggedIn refreshed);
void LogOut();

}
