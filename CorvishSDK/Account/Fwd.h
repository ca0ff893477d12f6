/*
 * Declares account records by name, so callbacks can mention them without their definitions.
 */
#pragma once

#include <functional>

#include "CorvishSDK/Core/Fwd.h"

namespace Nimb::CorvishSDK {

struct AccountChangeResponse;
struct BaseResponse;
struct LoginParam;
struct LoginResponse;

using OnLoginResponse = std::function<void(const LoginResponse&)>;
using OnSessionExpired = std::function<void()>;

}
