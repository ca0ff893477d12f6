#pragma once

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK::GuestLogin {

// With the secret that the device keeps, or as a new guest.
void Login(OnLoginResponse callback);
// Keeps the secret of an answer.
void RefreshGuestKeychain(const LoginResponse& response);

}
