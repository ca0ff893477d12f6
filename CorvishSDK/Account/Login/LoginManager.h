#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK {

// What a login page is to begin with.
struct LoginParam {
    std::string email;
    // Of a sign-in that is to be attached to the account.
    std::string token;
};

// A line by which a player tells two accounts apart, such as a level.
struct LoginGameData {
    std::string name, value;

    static void Describe(Record<LoginGameData>& record);
};

// After a soft one the next start can log in by itself; a hard one also ends the session at the service.
enum class LogoutKind { Soft, Hard };

// Logs the player in to the maker's account service and keeps the session alive. Who is logged in, LoginData tells.
// An operation that answers false has not begun; its callback was told why unless said otherwise.
namespace LoginManager {

void Init();

bool Login(LoginPlatform platform, OnLoginResponse callback, OnSessionExpired sessionExpired);
// The one who is told of the session's end stays.
bool Login(LoginPlatform platform, OnLoginResponse callback);
// Lets the player choose how to log in.
bool CorvishGate(OnLoginResponse callback, OnSessionExpired sessionExpired);
// As whoever was logged in last. The callback hears nothing when nobody is known.
bool AutoLogin(OnLoginResponse callback, OnSessionExpired sessionExpired);
bool CanAutoLogin();

// Gives a guest a way to log in. Nothing is told unless a guest is logged in.
bool Link(LoginPlatform platform, OnLoginResponse callback);
// The account pages: that of a guest, and that of all others, which may also change or delete the account. The last
// callback hears that nothing of that has happened.
void OpenLoginPage(OnLoginResponse callback);
bool OpenAccountInfo(OnLoginResponse onLogin, std::function<void()> onSessionChanged, std::function<void()> onDeleted,
                     std::function<void()> onClosed);
// Tells the page what there is to choose from after an account conflict.
void SelectLoginGameData(const std::vector<LoginGameData>& current, const std::vector<LoginGameData>& conflict);
void Close();

void Logout(LogoutKind kind);
void ResetAutoLogin();
void ResetGuestSecret();

// Tells the service the player's language and what may be sent to the device.
void UpdateSettings(std::function<void(ResponseCode)> onComplete);
void RequestRefreshAccessToken(std::function<void(ResponseCode)> onDone = nullptr);
// Ends a session that nobody can go on with.
void ForceSessionExpire();
void FacebookRefreshToken(OnLoginResponse callback);

}

}
