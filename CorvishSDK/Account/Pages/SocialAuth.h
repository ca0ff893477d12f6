#pragma once

#include <functional>
#include <string>

#include "CorvishSDK/Account/Fwd.h"

// The window of the device in which the player picks a way to log in.
namespace Nimb::CorvishSDK::SocialAuth {

enum class Choice { Made, Cancelled };

// The callback hears how the picked login ended.
void Open(OnLoginResponse callback, std::function<void(Choice)> chosen);
// Cuts an address so that 30 characters show whose it is.
std::string CheckEmailLength(const std::string& email);

}
