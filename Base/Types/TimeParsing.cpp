/*
 * Turns texts and calendar dates into UTC milliseconds.
 */
#include "Base/Types/TimeParsing.h"

#include "Engine/Core/DateTime.h"

namespace Nimb::Base {

UtcTime ToUtcTime(DateTime dateTime) { return UtcTime(dateTime.ToUniversalTime().Milliseconds()); }

UtcTime ClockUtils::ParsePSTToUtcTime(std::string_view pst) {
    // The digits are read as if they were UTC and then moved by eight hours: "2024-03-01-10"
    // becomes 18:00 UTC.
    return UtcTime(DateTime::ParseExact(pst, "yyyy-MM-dd-HH").Milliseconds()).AddHours(8);
}

UtcTime ClockUtils::ParseDateTime(std::string_view timeDateStr) { return ToUtcTime(DateTime::Parse(timeDateStr)); }

}
