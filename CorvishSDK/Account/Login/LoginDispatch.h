#pragma once

#include "CorvishSDK/Account/Fwd.h"

// The one way by which answers of all logins come back: it keeps what they bring, mends what they tell to be broken,
// and asks for terms, before the caller hears of them.
namespace Nimb::CorvishSDK::LoginDispatch {

void Handle(OnLoginResponse callback, LoginPlatform platform, LoginResponse response);
// For what went wrong before the account service could answer.
void HandleFailure(const OnLoginResponse& callback, LoginPlatform platform, ResponseCode code);

}
