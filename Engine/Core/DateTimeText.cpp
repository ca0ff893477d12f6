#include <fmt/format.h>

#include <array>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

constexpr std::array months = {"January", "February", "March",     "April",   "May",      "June",
                               "July",    "August",   "September", "October", "November", "December"};
constexpr std::array weekdays = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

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

std::size_t RunLength(std::string_view pattern, std::size_t start) {
    const std::size_t end = pattern.find_first_not_of(pattern[start], start);
    return (end == std::string_view::npos ? pattern.size() : end) - start;
}

std::string Padded(int value, std::size_t digits) { return fmt::format("{:0{}}", value, digits); }

std::string NameOrNumber(int index, std::size_t length, const char* name) {
    if (length <= 2) return Padded(index, length);
    return length == 3 ? std::string(name).substr(0, 3) : name;
}

// The text of a run of one letter, or nothing when the letter stands for itself.
std::optional<std::string> Part(char letter, std::size_t length, const DateTime& time) {
    const CalendarDate date = time.Date();
    const int hour12 = date.Hour % 12 == 0 ? 12 : date.Hour % 12;
    switch (letter) {
        case 'y': return length <= 2 ? Padded(date.Year % 100, length) : Padded(date.Year, length);
        case 'M': return NameOrNumber(date.Month, length, months[static_cast<std::size_t>(date.Month - 1)]);
        case 'd': return NameOrNumber(date.Day, length, weekdays[static_cast<std::size_t>(time.DayOfWeek())]);
        case 'H': return Padded(date.Hour, length);
        case 'h': return Padded(hour12, length);
        case 'm': return Padded(date.Minute, length);
        case 's': return Padded(date.Second, length);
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
    bool SkipAny(std::string_view characters) {
        for (const char character : characters) {
            if (Skip(character)) return true;
        }
        return false;
    }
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
    if (scanner.LeadingDigits() == 4) {
        return scanner.Number(4, 4, date.Year) && scanner.SkipAny("-/.") && scanner.Number(1, 2, date.Month) &&
               scanner.SkipAny("-/.") && scanner.Number(1, 2, date.Day);
    }
    return scanner.Number(1, 2, date.Month) && scanner.SkipAny("-/.") && scanner.Number(1, 2, date.Day) &&
           scanner.SkipAny("-/.") && scanner.Number(4, 4, date.Year);
}

bool ReadTime(Scanner& scanner, CalendarDate& date) {
    if (!scanner.Number(1, 2, date.Hour) || !scanner.Skip(':') || !scanner.Number(2, 2, date.Minute)) return false;
    if (scanner.Skip(':') && !scanner.Number(2, 2, date.Second)) return false;
    return !scanner.Skip('.') || scanner.Fraction(date.Millisecond);
}

// Minutes east of Greenwich, when a zone is given.
bool ReadZone(Scanner& scanner, std::optional<int>& minutes) {
    while (scanner.Skip(' ')) {
    }
    if (scanner.AtEnd()) return true;
    if (scanner.Skip('Z')) {
        minutes = 0;
        return scanner.AtEnd();
    }
    const int sign = scanner.Skip('+') ? 1 : scanner.Skip('-') ? -1 : 0;
    int hours = 0;
    int rest = 0;
    if (sign == 0 || !scanner.Number(1, 2, hours)) return false;
    if (!scanner.AtEnd() && (scanner.Skip(':'), !scanner.Number(2, 2, rest))) return false;
    if (hours > 14 || rest > 59) return false;
    minutes = sign * (hours * 60 + rest);
    return scanner.AtEnd();
}

std::optional<DateTime> MakeDate(const CalendarDate& date, DateTimeKind kind) {
    try {
        return DateTime(date, kind);
    } catch (const ArgumentOutOfRangeException&) {
        return std::nullopt;
    }
}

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
    for (std::size_t i = 0; i < pattern.size();) {
        const char letter = pattern[i];
        if (letter == '\'' || letter == '"') {
            const std::size_t end = std::min(pattern.find(letter, i + 1), pattern.size());
            text += pattern.substr(i + 1, end - i - 1);
            i = end + 1;
        } else if (letter == '\\' && i + 1 < pattern.size()) {
            text += pattern[i + 1];
            i += 2;
        } else {
            const std::size_t length = RunLength(pattern, i);
            text += Part(letter, length, *this).value_or(std::string(length, letter));
            i += length;
        }
    }
    return text;
}

std::optional<DateTime> DateTime::TryParse(std::string_view text) {
    Scanner scanner(Trim(text));
    CalendarDate date;
    std::optional<int> zone;
    if (!ReadDay(scanner, date)) return std::nullopt;
    if (scanner.SkipAny("T ") && !(scanner.LeadingDigits() == 0 || ReadTime(scanner, date))) return std::nullopt;
    if (!ReadZone(scanner, zone)) return std::nullopt;
    const auto time = MakeDate(date, zone ? DateTimeKind::Utc : DateTimeKind::Unspecified);
    if (!time || !zone) return time;
    return time->AddMilliseconds(*zone * std::int64_t{-60'000}).ToLocalTime();
}

DateTime DateTime::Parse(std::string_view text) {
    if (const auto time = TryParse(text)) return *time;
    throw FormatException(fmt::format("Not a date: \"{}\"", text));
}

std::optional<DateTime> DateTime::TryParseExact(std::string_view text, std::string_view pattern) {
    Scanner scanner(text);
    CalendarDate date;
    for (std::size_t i = 0; i < pattern.size();) {
        const std::size_t length = RunLength(pattern, i);
        int* field = Field(date, pattern[i]);
        if (field && !scanner.Number(length, length, *field)) return std::nullopt;
        for (std::size_t k = 0; !field && k < length; ++k) {
            if (!scanner.Skip(pattern[i])) return std::nullopt;
        }
        i += length;
    }
    return scanner.AtEnd() ? MakeDate(date, DateTimeKind::Unspecified) : std::nullopt;
}

DateTime DateTime::ParseExact(std::string_view text, std::string_view pattern) {
    if (const auto time = TryParseExact(text, pattern)) return *time;
    throw FormatException(fmt::format("Not a date of the form {}: \"{}\"", pattern, text));
}

}
