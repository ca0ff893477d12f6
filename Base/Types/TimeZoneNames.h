#pragma once

#include <array>
#include <string_view>

// The server holds the same tables, so no name may move. Both are sorted.
namespace Nimb::Base::TimeZoneProvider {

extern const std::array<std::string_view, 62> HardcodedTimeZoneField1;
extern const std::array<std::string_view, 380> HardcodedTimeZoneField2;

}
