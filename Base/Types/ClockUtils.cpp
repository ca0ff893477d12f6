/*
 * Turns date texts into UtcTime by way of DateTime and its milliseconds.
 */
#include "Base/Types/ClockUtils.h"

#include "Engine/Core/DateTime.h"

namespace Nimb::Base::ClockUtils {

UtcTime ParsePSTToUtcTime(std::string_view pst) {
    // The offset is a fixed eight hours all year: hour 20 becomes 04 UTC of the next day.
    return UtcTime(DateTime::ParseExact(pst, "yyyy-MM-dd-HH").Milliseconds()).AddHours(8);
}

UtcTime ParseDateTime(std::string_view timeDateStr) {
    return UtcTime(DateTime::Parse(timeDateStr).ToUniversalTime().Milliseconds());
}

}
