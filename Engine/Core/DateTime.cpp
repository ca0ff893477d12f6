/*
 * Does the calendar and time zone arithmetic of DateTime, which is a count of milliseconds on some
 * clock and a kind that names the clock. The chrono library splits the count into days and time of
 * day, and ICU gives the offsets of zones. Arithmetic on one clock ends in the range check of
 * FromMilliseconds and throws beyond the calendar, whereas a change of clock clamps to its ends
 * first.
 */
#include "Engine/Core/DateTime.h"

#include <fmt/format.h>
#include <unicode/timezone.h>

#include <algorithm>
#include <chrono>
#include <memory>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

// The first and the last millisecond of the calendar, both still valid.
constexpr std::int64_t earliest = -62'135'596'800'000;
constexpr std::int64_t latest = 253'402'300'799'999;

std::chrono::sys_days Days(std::int64_t milliseconds) {
    // Rounds down rather than towards zero, so that -1 ms falls on 1969-12-31 and not on
    // 1970-01-01.
    return std::chrono::floor<std::chrono::days>(std::chrono::sys_time(std::chrono::milliseconds(milliseconds)));
}

// Tells whether the milliseconds given to Offset were read from the UTC clock or from the clock of
// the zone itself. Near a change to or from daylight saving time the two can give different
// offsets.
enum class ClockFace { Utc, Zone };

std::int64_t Offset(const icu::TimeZone& zone, std::int64_t milliseconds, ClockFace face) {
    int32_t raw = 0;
    int32_t daylight = 0;
    UErrorCode status = U_ZERO_ERROR;
    zone.getOffset(static_cast<UDate>(milliseconds), face == ClockFace::Zone, raw, daylight, status);
    // Both parts are milliseconds to add to UTC. When ICU fails, the time is left as it is.
    return U_SUCCESS(status) ? raw + daylight : 0;
}

// Dates at the ends of the calendar mean "always" or "never", so another clock shows the end as well.
DateTime OnOtherClock(std::int64_t milliseconds, DateTimeKind kind) {
    return DateTime::FromMilliseconds(std::clamp(milliseconds, earliest, latest), kind);
}

std::unique_ptr<icu::TimeZone> DeviceZone() { return std::unique_ptr<icu::TimeZone>(icu::TimeZone::createDefault()); }

}

DateTime::DateTime(const CalendarDate& date, DateTimeKind kind) : _kind(kind) {
    using namespace std::chrono;
    const year_month_day day{year(date.Year), month(static_cast<unsigned>(date.Month)),
                             std::chrono::day(static_cast<unsigned>(date.Day))};
    const bool timeExists = date.Hour >= 0 && date.Hour < 24 && date.Minute >= 0 && date.Minute < 60 &&
                            date.Second >= 0 && date.Second < 60 && date.Millisecond >= 0 && date.Millisecond < 1000;
    // The check by chrono knows leap years and the lengths of months, so 2023-02-29 is refused
    // here.
    if (!day.ok() || !timeExists || date.Year < 1 || date.Year > 9999 || date.Month < 1 || date.Day < 1) {
        throw ArgumentOutOfRangeException("There is no such date.");
    }
    const auto time = hours(date.Hour) + minutes(date.Minute) + seconds(date.Second) + milliseconds(date.Millisecond);
    _milliseconds = (sys_days(day).time_since_epoch() + time).count();
}

DateTime DateTime::FromMilliseconds(std::int64_t milliseconds, DateTimeKind kind) {
    if (milliseconds < earliest || milliseconds > latest) {
        throw ArgumentOutOfRangeException("The calendar holds the years 1 to 9999.");
    }
    DateTime result;
    result._milliseconds = milliseconds;
    result._kind = kind;
    return result;
}

DateTime DateTime::UtcNow() {
    using namespace std::chrono;
    return FromMilliseconds(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count(),
                            DateTimeKind::Utc);
}

CalendarDate DateTime::Date() const {
    using namespace std::chrono;
    const sys_days days = Days(_milliseconds);
    const year_month_day day(days);
    // Since the days were rounded down, what remains is 0 to 86'399'999 ms, also for dates before
    // 1970.
    const hh_mm_ss time(milliseconds(_milliseconds) - duration_cast<milliseconds>(days.time_since_epoch()));
    return {int(day.year()),
            int(unsigned(day.month())),
            int(unsigned(day.day())),
            int(time.hours().count()),
            int(time.minutes().count()),
            int(time.seconds().count()),
            int(time.subseconds().count())};
}

int DateTime::DayOfWeek() const { return static_cast<int>(std::chrono::weekday(Days(_milliseconds)).c_encoding()); }

DateTime DateTime::ToUniversalTime() const {
    if (_kind == DateTimeKind::Utc) return *this;
    // An unspecified time is read as the device's. With a zone nine hours ahead of UTC, 10:00
    // becomes 01:00.
    return OnOtherClock(_milliseconds - Offset(*DeviceZone(), _milliseconds, ClockFace::Zone), DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
    // Here an unspecified time is taken for UTC and converted; only one that is already local
    // stays as it is.
    if (_kind == DateTimeKind::Local) return *this;
    return OnOtherClock(_milliseconds + Offset(*DeviceZone(), _milliseconds, ClockFace::Utc), DateTimeKind::Local);
}

DateTime DateTime::ToZone(std::string_view name) const {
    const auto id = icu::UnicodeString::fromUTF8(icu::StringPiece(name.data(), static_cast<int32_t>(name.size())));
    const std::unique_ptr<icu::TimeZone> zone(icu::TimeZone::createTimeZone(id));
    // ICU answers an unknown name with a zone of its own for that purpose rather than with null,
    // hence the comparison.
    if (*zone == icu::TimeZone::getUnknown()) throw KeyNotFoundException(fmt::format("Unknown time zone: {}", name));
    // The kind of this time is not looked at. The result is unspecified, because its clock is
    // neither UTC nor known to be the device's.
    return OnOtherClock(_milliseconds + Offset(*zone, _milliseconds, ClockFace::Utc), DateTimeKind::Unspecified);
}

DateTime DateTime::AddMilliseconds(std::int64_t milliseconds) const {
    return FromMilliseconds(_milliseconds + milliseconds, _kind);
}

DateTime DateTime::AddMonths(int months) const {
    using namespace std::chrono;
    const sys_days days = Days(_milliseconds);
    const year_month_day from(days);
    year_month_day to = from + std::chrono::months(months);
    // Adding months keeps the day: 2024-01-31 and one month make 2024-02-31, which does not exist
    // and becomes 2024-02-29.
    if (!to.ok()) to = to.year() / to.month() / last;
    // The difference is in whole days, so the time of day stays.
    const auto moved = duration_cast<milliseconds>(sys_days(to) - days).count();
    return AddMilliseconds(moved);
}

std::string DeviceTimeZone() {
    icu::UnicodeString id;
    std::string text;
    DeviceZone()->getID(id).toUTF8String(text);
    return text;
}

}
