#pragma once

#include <string_view>

namespace Nimb::CorvishSDK {

enum class LoginPlatform { None, Guest, Google, GooglePlay, Apple, Facebook, Steam, Corvish };

// As servers and events name it, such as "gpgs". Empty for none.
std::string_view ToCamelCase(LoginPlatform platform);

}
