#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

// Turns names such as "Asia/Seoul" into the numbers by which the server knows them, and back.
namespace Nimb::Base::TimeZoneProvider {

// Asked for the names that have no number of their own, and for the numbers below 65536, which are theirs. Without them
// such a name or number is a MissingObjectException.
extern std::function<std::uint16_t(std::string_view)> Fallback_StringToCustomTimeZoneCodeConverter;
extern std::function<std::string(std::uint16_t)> Fallback_CustomTimeZoneCodeToStringConverter;

std::uint32_t ConvertStringToCustomTimeZoneCode(std::string_view timeZoneString);
// Throws an IndexOutOfRangeException for a number that is none.
std::string ConvertCustomTimeZoneCodeToString(std::uint32_t timeZoneCode);

}
