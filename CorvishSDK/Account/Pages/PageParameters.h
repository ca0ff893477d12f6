#pragma once

#include <string>
#include <utility>
#include <vector>

#include "CorvishSDK/Account/Fwd.h"

// What the account pages are told in their addresses, unescaped.
namespace Nimb::CorvishSDK {

struct SignInCredential;

namespace PageParameters {

using List = std::vector<std::pair<std::string, std::string>>;

List ForLogin(const std::string& email);
List ForRegistration(const std::string& fallbackEmail, LoginPlatform platform, const SignInCredential& credential,
                     bool isDeletedMember);
List ForAccountInfo();
List ForNotices();

}

}
