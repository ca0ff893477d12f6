#pragma once

#include <functional>

#include "Engine/Tasks/Task.h"
#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// The logins of the SDK as tasks. Each tells the rest of the game that the account may have changed.
namespace InternalLoginManagerWrap {

using Response = CorvishSDK::LoginResponse;

bool CanAutoLogin();
Task<Response> AutoLoginAsync(CorvishSDK::OnSessionExpired sessionExpired);
Task<Response> LoginAsync(CorvishSDK::LoginPlatform platform, CorvishSDK::OnSessionExpired sessionExpired);
Task<Response> CorvishGateAsync(CorvishSDK::OnSessionExpired sessionExpired);
Task<Response> FacebookRefreshTokenAsync();

// The next start logs in by itself.
void Logout();
// The next start asks the player.
void LogoutExplicit();

}

// Tells the game when the session ends on its own.
CorvishSDK::OnSessionExpired RaiseSessionTokenExpired();

}
