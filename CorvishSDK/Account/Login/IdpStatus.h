#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK {

// Which ways to log in the maker has switched off, by a setting that came with the last login.
namespace IdpStatus {

std::string GetDisableIdpListString();
std::vector<LoginPlatform> GetDisableIdpList();
std::vector<LoginPlatform> GetEnableIdpList();

}

namespace PrevAccountInfo {

// By what the player last logged in on this device, and with which e-mail address. Nothing is told when nobody knows.
void GetPrevAccountInfo(std::function<void(const std::string& loginType, const std::string& email)> received);

}

}
