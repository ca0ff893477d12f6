/*
 * Writes date-times by a pattern and reads them from text. ToString and the exact parsing go
 * through the parts of a pattern one by one, the first with Part, the second with Field. Free
 * parsing sends one Scanner through day, time and zone, in that order. A step that fails may have
 * used up some of the text, so callers give up rather than try another form. Both ways of parsing
 * gather numbers in a CalendarDate, which is checked as a whole when the DateTime is made.
 */
#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/FormatPattern.h"
#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

constexpr std::array months = {"January", "February", "March",     "April",   "May",      "June",
                               "July",    "August",   "September", "October", "November", "December"};
// Starts with Sunday, since DayOfWeek gives 0 for it and is used as the index.
constexpr std::array weekdays = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

// The results are longer than one character; ToString calls itself with them and would otherwise
// look them up again without end.
std::string_view StandardPattern(char letter) {
    switch (letter) {
        case 'd': return "MM/dd/yyyy";
        case 'D': return "dddd, dd MMMM yyyy";
        case 't': return "HH:mm";
        case 'T': return "HH:mm:ss";
        case 'g': return "MM/dd/yyyy HH:mm";
        case 'G': return "MM/dd/yyyy HH:mm:ss";
        case 'f': return "dddd, dd MMMM yyyy HH:mm";
        case 'F': return "dddd, dd MMMM yyyy HH:mm:ss";
        case 's': return "yyyy-MM-ddTHH:mm:ss";
        case 'u': return "yyyy-MM-dd HH:mm:ssZ";
        case 'o': return "yyyy-MM-ddTHH:mm:ss.fff";
        case 'm':
        case 'M': return "MMMM dd";
        case 'y':
        case 'Y': return "yyyy MMMM";
        default: throw FormatException(fmt::format("Not a date pattern: {}", letter));
    }
}

// The number of digits is a least width: 7 with two digits is "07", but 2024 with three stays
// "2024".
std::string Padded(int value, std::size_t digits) { return fmt::format("{:0{}}", value, digits); }

// For March, M gives 3, MM 03, MMM Mar and MMMM March; days do the same with the name of the
// weekday.
std::string NameOrNumber(int index, std::size_t length, const char* name) {
    if (length <= 2) return Padded(index, length);
    return length == 3 ? std::string(name).substr(0, 3) : name;
}

// The text of a run of one letter, or nothing when the letter stands for itself.
std::optional<std::string> Part(char letter, std::size_t length, const DateTime& time) {
    const CalendarDate date = time.Date();
    // Hours 0 and 12 both show as 12, and 13 shows as 1.
    const int hour12 = date.Hour % 12 == 0 ? 12 : date.Hour % 12;
    switch (letter) {
        case 'y': return length <= 2 ? Padded(date.Year % 100, length) : Padded(date.Year, length);
        case 'M': return NameOrNumber(date.Month, length, months[static_cast<std::size_t>(date.Month - 1)]);
        case 'd': return NameOrNumber(date.Day, length, weekdays[static_cast<std::size_t>(time.DayOfWeek())]);
        case 'H': return Padded(date.Hour, length);
        case 'h': return Padded(hour12, length);
        case 'm': return Padded(date.Minute, length);
        case 's': return Padded(date.Second, length);
        // Cut, not rounded: 57 ms is "057", so f gives 0, ff 05 and fff 057. The zeros behind it
        // fill up to seven places.
        case 'f': return (Padded(date.Millisecond, 3) + "0000").substr(0, length);
        case 't': return std::string(date.Hour < 12 ? "AM" : "PM").substr(0, length);
        default: return std::nullopt;
    }
}

// Reads a text from left to right; every step fails quietly.
class Scanner {
public:
    explicit Scanner(std::string_view text) : _rest(text) {}

    bool AtEnd() const { return _rest.empty(); }
    bool Skip(char character) {
        if (!_rest.starts_with(character)) return false;
        _rest.remove_prefix(1);
        return true;
    }
    bool SkipText(std::string_view text) {
        // Stops at the first character that differs; those before it are used up already.
        return std::ranges::all_of(text, [this](char character) { return Skip(character); });
    }
    bool SkipAny(std::string_view characters) {
        for (const char character : characters) {
            if (Skip(character)) return true;
        }
        return false;
    }
    bool SkipBlanks() {
        const std::size_t length = _rest.size();
        while (Skip(' ')) {
        }
        return _rest.size() < length;
    }
    // Takes at most the given number of digits and leaves further ones for the next step. The
    // digits are used up even when there are too few and it fails.
    bool Number(std::size_t least, std::size_t most, int& value) {
        std::size_t digits = 0;
        value = 0;
        while (digits < most && digits < _rest.size() && _rest[digits] >= '0' && _rest[digits] <= '9') {
            value = value * 10 + (_rest[digits++] - '0');
        }
        _rest.remove_prefix(digits);
        return digits >= least;
    }
    // Digits behind a point, of which milliseconds count.
    bool Fraction(int& milliseconds) {
        const std::size_t end = _rest.find_first_not_of("0123456789");
        const std::string digits(_rest.substr(0, end));
        _rest.remove_prefix(digits.size());
        if (digits.empty()) return false;
        // Filled up and cut to three digits: "5" means 500 ms, and "123456" means 123 ms.
        milliseconds = *ParseInt((digits + "00").substr(0, 3));
        return true;
    }
    std::size_t LeadingDigits() const {
        const std::size_t end = _rest.find_first_not_of("0123456789");
        return end == std::string_view::npos ? _rest.size() : end;
    }

private:
    std::string_view _rest;
};

bool ReadDay(Scanner& scanner, CalendarDate& date) {
    // Four digits at the start mean that the year comes first. Otherwise the month does, so
    // 03/05/2024 is the 5th of March.
    if (scanner.LeadingDigits() == 4) {
        return scanner.Number(4, 4, date.Year) && scanner.SkipAny("-/.") && scanner.Number(1, 2, date.Month) &&
               scanner.SkipAny("-/.") && scanner.Number(1, 2, date.Day);
    }
    return scanner.Number(1, 2, date.Month) && scanner.SkipAny("-/.") && scanner.Number(1, 2, date.Day) &&
           scanner.SkipAny("-/.") && scanner.Number(4, 4, date.Year);
}

bool ReadTime(Scanner& scanner, CalendarDate& date) {
    if (!scanner.Number(1, 2, date.Hour) || !scanner.Skip(':') || !scanner.Number(2, 2, date.Minute)) return false;
    // Seconds may be left out, but a colon behind the minutes demands two digits.
    if (scanner.Skip(':') && !scanner.Number(2, 2, date.Second)) return false;
    return !scanner.Skip('.') || scanner.Fraction(date.Millisecond);
}

// "9:30 PM"; without a half, the hour counts from midnight.
bool ReadHalfOfDay(Scanner& scanner, CalendarDate& date) {
    scanner.SkipBlanks();
    // The hours to add for the half of the day, or -1 when no half is given and the hour stays as
    // it was read.
    const int later = scanner.SkipAny("Aa") ? 0 : scanner.SkipAny("Pp") ? 12 : -1;
    if (later < 0) return true;
    if (!scanner.SkipAny("Mm") || date.Hour < 1 || date.Hour > 12) return false;
    // The remainder turns 12 into 0 before the half is added: 12 AM is 0, 12 PM is 12 and 9 PM is
    // 21.
    date.Hour = date.Hour % 12 + later;
    return true;
}

// Behind a blank, a T, or both.
bool ReadTimeBehindDay(Scanner& scanner, CalendarDate& date) {
    const bool isApart = scanner.SkipBlanks();
    // Skip comes first in the condition, so that a T is used up even when blanks stood before it.
    if (!scanner.Skip('T') && !isApart) return true;
    scanner.SkipBlanks();
    // Without a digit no time follows, and the rest, as in "2024-03-05 +02:00", is left to
    // ReadZone.
    return scanner.LeadingDigits() == 0 || (ReadTime(scanner, date) && ReadHalfOfDay(scanner, date));
}

// Minutes east of Greenwich, when a zone is given.
bool ReadZone(Scanner& scanner, std::optional<int>& minutes) {
    scanner.SkipBlanks();
    if (scanner.AtEnd()) return true;
    if (scanner.Skip('Z')) {
        minutes = 0;
        return scanner.AtEnd();
    }
    // Anything but Z or a sign is refused here, which also catches stray text behind the date.
    const int sign = scanner.Skip('+') ? 1 : scanner.Skip('-') ? -1 : 0;
    int hours = 0;
    int rest = 0;
    if (sign == 0 || !scanner.Number(1, 2, hours)) return false;
    // The comma drops the result of Skip, which makes the colon optional: +05:30, +0530 and +05
    // can all be read.
    if (!scanner.AtEnd() && (scanner.Skip(':'), !scanner.Number(2, 2, rest))) return false;
    if (hours > 14 || rest > 59) return false;
    // -08:00 gives -480.
    minutes = sign * (hours * 60 + rest);
    return scanner.AtEnd();
}

// The calendar's first and last day, which mean "always", may lie beyond its ends in UTC.
DateTime ToUtc(const DateTime& time, int minutesEast) {
    try {
        // West of Greenwich the time moves forward: at -480 minutes, 10:00 becomes 18:00 UTC.
        return time.AddMilliseconds(minutesEast * std::int64_t{-60'000});
    } catch (const ArgumentOutOfRangeException&) {
        return time;
    }
}

// Turns the exception for a date that does not exist, such as April 31 or hour 25, into an empty
// result. The scanner only counts digits, so such dates get this far.
std::optional<DateTime> MakeDate(const CalendarDate& date, DateTimeKind kind) {
    try {
        return DateTime(date, kind);
    } catch (const ArgumentOutOfRangeException&) {
        return std::nullopt;
    }
}

// Where TryParseExact reads a number to. For other letters, h and t among them, it gets null and
// expects the text to hold the letters themselves.
int* Field(CalendarDate& date, char letter) {
    switch (letter) {
        case 'y': return &date.Year;
        case 'M': return &date.Month;
        case 'd': return &date.Day;
        case 'H': return &date.Hour;
        case 'm': return &date.Minute;
        case 's': return &date.Second;
        case 'f': return &date.Millisecond;
        default: return nullptr;
    }
}

}

std::string DateTime::ToString(std::string_view pattern) const {
    if (pattern.empty()) pattern = "G";
    if (pattern.size() == 1) return ToString(StandardPattern(pattern[0]));
    std::string text;
    for (const FormatPart& part : ReadFormatPattern(pattern)) {
        // Only lets a pattern of one letter be told from a standard one.
        if (!part.IsLiteral && part.Text == "%") continue;
        const auto value = part.IsLiteral ? std::nullopt : Part(part.Text[0], part.Text.size(), *this);
        // Letters that Part does not know, such as T or Z, come out as they stand.
        text += value.value_or(part.Text);
    }
    return text;
}

std::optional<DateTime> DateTime::TryParse(std::string_view text) {
    Scanner scanner(Trim(text));
    CalendarDate date;
    std::optional<int> zone;
    if (!ReadDay(scanner, date) || !ReadTimeBehindDay(scanner, date) || !ReadZone(scanner, zone)) return std::nullopt;
    // The fields are still on the clock of the zone that was read. The kind is set ahead, because
    // ToUtc only moves the milliseconds and keeps it.
    const auto time = MakeDate(date, zone ? DateTimeKind::Utc : DateTimeKind::Unspecified);
    if (!time || !zone) return time;
    return ToUtc(*time, *zone).ToLocalTime();
}

DateTime DateTime::Parse(std::string_view text) {
    if (const auto time = TryParse(text)) return *time;
    throw FormatException(fmt::format("Not a date: \"{}\"", text));
}

std::optional<DateTime> DateTime::TryParseExact(std::string_view text, std::string_view pattern) {
    Scanner scanner(text);
    CalendarDate date;
    for (const FormatPart& part : ReadFormatPattern(pattern)) {
        int* field = part.IsLiteral ? nullptr : Field(date, part.Text[0]);
        // The length of the run is the exact number of digits: "MM" reads "03" but not "3".
        if (field && !scanner.Number(part.Text.size(), part.Text.size(), *field)) return std::nullopt;
        if (!field && !scanner.SkipText(part.Text)) return std::nullopt;
    }
    // Text left over is a failure. Fields that the pattern lacks keep their defaults, so "HH:mm"
    // gives a time on 1970-01-01.
    return scanner.AtEnd() ? MakeDate(date, DateTimeKind::Unspecified) : std::nullopt;
}

DateTime DateTime::ParseExact(std::string_view text, std::string_view pattern) {
    if (const auto time = TryParseExact(text, pattern)) return *time;
    throw FormatException(fmt::format("Not a date of the form {}: \"{}\"", pattern, text));
}

}
