#pragma once

#include <string>
#include <string_view>

#include "Base/Types/TimeValues.h"

namespace Nimb::Data {

// As FormatTimeSpan does. An empty pattern and those of one letter are standard ones: "c", "t" and "T" for 1.02:03:04,
// "g" for 1:2:03:04 and "G" for 1:02:03:04.0000000. Throws a FormatException for any other letter alone.
std::string FormatDuration(Base::TimeSpan duration, std::string_view pattern);

}
