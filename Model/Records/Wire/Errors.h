#pragma once

#include <string>
#include <string_view>

namespace Nimb::Model {

// The number by which players report an error: "10015" of "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED". Empty for a code
// without one.
std::string ParseIntErrorId(std::string_view errorCode);
// What players read of an error that has no text of its own.
std::string DescribeServerError(std::string_view errorCode);

}
