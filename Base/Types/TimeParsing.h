#pragma once

#include <string_view>

#include "Base/Types/TimeValues.h"

namespace Nimb::Base {

// One of unspecified kind was read from the device's clock.
UtcTime ToUtcTime(DateTime dateTime);

}

// Both throw a FormatException for a text that is no time.
namespace Nimb::Base::ClockUtils {

// An hour such as "2024-03-01-10" in Pacific standard time, eight hours behind UTC all year.
UtcTime ParsePSTToUtcTime(std::string_view pst);
// Any form of date and time. One without a zone is the device's local time.
UtcTime ParseDateTime(std::string_view timeDateStr);

}
