#pragma once

#include <functional>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "Engine/Core/Event.h"

namespace Nimb::CorvishSDK {

struct SignInCredential;

// The account pages of the maker. Whoever opens one always hears how it ended: as a login, or as cancelled.
namespace CorvishLogin {

void Login(OnLoginResponse callback, LoginPlatform platform, const LoginParam& param);
// Makes an account for a sign-in that has none.
void Register(OnLoginResponse callback, const std::string& fallbackEmail, LoginPlatform platform,
              const SignInCredential& credential, bool isDeletedMember);
void OpenAccountInfo(OnLoginResponse onLogin, std::function<void()> onSessionChanged, std::function<void()> onDeleted,
                     std::function<void()> onClosed);
void SelectLoginGameData(const std::vector<LoginGameData>& current, const std::vector<LoginGameData>& conflict);
// As if the player closed the page.
void CloseByGame();

// Lets the player choose how to log in.
void GateOpen(OnLoginResponse callback);
Event<>& OnGateOpenCallback();
Event<>& OnGateCloseCallback();

}

}
