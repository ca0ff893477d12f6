#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Nimb::Engine {

// Which clock a date-time was read from. An unspecified one counts as the device's.
enum class DateTimeKind { Unspecified, Utc, Local };

struct CalendarDate {
    int Year = 1970, Month = 1, Day = 1, Hour = 0, Minute = 0, Second = 0, Millisecond = 0;

    bool operator==(const CalendarDate&) const = default;
};

// A date and time as a clock on the wall shows it, in the years 1 to 9999.
class DateTime {
public:
    static constexpr std::int64_t MillisecondsPerDay = 86'400'000;

    constexpr DateTime() = default;
    // Throws an ArgumentOutOfRangeException for a date that does not exist.
    explicit DateTime(const CalendarDate& date, DateTimeKind kind = DateTimeKind::Unspecified);
    // Milliseconds since 1970-01-01 00:00:00 on the same clock.
    static DateTime FromMilliseconds(std::int64_t milliseconds, DateTimeKind kind);
    static DateTime UtcNow();

    // The day is 0 for Sunday.
    CalendarDate Date() const;
    int DayOfWeek() const;
    std::int64_t Milliseconds() const { return _milliseconds; }
    DateTimeKind Kind() const { return _kind; }

    DateTime ToUniversalTime() const;
    DateTime ToLocalTime() const;
    // Takes a UTC date-time to the clock of a zone such as "Europe/Paris"; throws a KeyNotFoundException for a zone
    // that the system does not know.
    DateTime ToZone(std::string_view zone) const;

    DateTime AddMilliseconds(std::int64_t milliseconds) const;
    DateTime AddHours(int hours) const { return AddMilliseconds(hours * std::int64_t{3'600'000}); }
    DateTime AddDays(int days) const { return AddMilliseconds(days * MillisecondsPerDay); }
    // The day is clamped to the length of the month.
    DateTime AddMonths(int months) const;

    // Reads dates like "2024-03-05", "2024-03-05T10:00:00.5-08:00", "03/05/2024 10:00" and "2024-03-05 10:00:00Z". With
    // a zone, the result is of kind local; without one, unspecified.
    static std::optional<DateTime> TryParse(std::string_view text);
    static DateTime Parse(std::string_view text);
    // The pattern holds yyyy, MM, dd, HH, mm, ss or fff, and other characters that stand for themselves.
    static std::optional<DateTime> TryParseExact(std::string_view text, std::string_view pattern);
    static DateTime ParseExact(std::string_view text, std::string_view pattern);

    // Month and day names are English. A pattern of one letter (d, D, t, T, g, G, f, F, s, u, o, M, y) is a standard
    // one.
    std::string ToString(std::string_view pattern = "G") const;

    // By the clock faces, whatever the kinds.
    bool operator==(const DateTime& other) const { return _milliseconds == other._milliseconds; }
    std::strong_ordering operator<=>(const DateTime& other) const { return _milliseconds <=> other._milliseconds; }

private:
    std::int64_t _milliseconds = -62'135'596'800'000;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

// The name of the device's time zone, such as "Asia/Seoul".
std::string DeviceTimeZone();

}
