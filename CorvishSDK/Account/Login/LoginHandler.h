#pragma once

#include "CorvishSDK/Account/Fwd.h"

// What a login changes on the device.
namespace Nimb::CorvishSDK::LoginHandler {

void OnLoginSucceed(LoginPlatform platform, const LoginResponse& response);
void OnLoginFailed(LoginPlatform platform, ResponseCode code);
// The account page added or removed a way to log in.
void OnAccountChange(const AccountChangeResponse& response);
void OnRefreshTokenChange(const AccountChangeResponse& response);
// The account page deleted the account.
void OnDeleteSucceed(const std::function<void()>& onComplete);

}
