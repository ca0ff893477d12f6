#include <fmt/format.h>

#include <cmath>
#include <string>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

struct StandardFormat {
    char Letter;
    int Digits;  // -1 when not given
};

// One letter and up to two digits; anything else is a pattern.
std::optional<StandardFormat> ReadStandardFormat(std::string_view format) {
    if (format.empty()) return StandardFormat{'G', -1};
    const char letter = format[0];
    if (!((letter >= 'A' && letter <= 'Z') || (letter >= 'a' && letter <= 'z')) || format.size() > 3)
        return std::nullopt;
    if (format.size() == 1) return StandardFormat{letter, -1};
    for (const char digit : format.substr(1)) {
        if (digit < '0' || digit > '9') return std::nullopt;
    }
    return StandardFormat{letter, *ParseInt(format.substr(1))};
}

std::string Group(std::string digits) {
    for (std::size_t at = digits.size(); at > 3; at -= 3) digits.insert(at - 3, ",");
    return digits;
}

struct Decimal {
    bool Negative;
    std::string Whole;
    std::string Fraction;
};

// Halves round away from zero, judged by the shortest decimal text: 2.675 with two digits is 2.68.
Decimal Round(double value, int digits) {
    std::string text = fmt::format("{:.{}f}", std::abs(value), digits);
    const std::string exact = fmt::format("{}", std::abs(value));
    const std::size_t point = exact.find('.');
    const bool half = exact.find('e') == std::string::npos && point != std::string::npos &&
                      exact.size() == point + 2 + static_cast<std::size_t>(digits) && exact.back() == '5';
    if (half)
        text = fmt::format("{:.{}f}", std::nextafter(std::abs(value) + std::pow(10.0, -digits - 3), INFINITY), digits);
    const std::size_t dot = text.find('.');
    Decimal result{std::signbit(value), text.substr(0, dot), dot == std::string::npos ? "" : text.substr(dot + 1)};
    if ((result.Whole + result.Fraction).find_first_not_of('0') == std::string::npos) result.Negative = false;
    return result;
}

std::string Fixed(const Decimal& number, bool grouped) {
    return (number.Negative ? "-" : "") + (grouped ? Group(number.Whole) : number.Whole) +
           (number.Fraction.empty() ? "" : "." + number.Fraction);
}

std::string Exponent(double value, int digits, char letter) {
    std::string text = fmt::format("{:.{}e}", value, digits < 0 ? 6 : digits);
    const std::size_t at = text.find('e');
    const int exponent = *ParseInt(text.substr(at + 1));
    return fmt::format("{}{}{}{:03}", text.substr(0, at), letter, exponent < 0 ? '-' : '+', std::abs(exponent));
}

std::string General(double value, int digits) {
    if (digits > 0) return fmt::format("{:.{}g}", value, digits);
    std::string text = NumberText(value);
    const std::size_t at = text.find('e');
    if (at == std::string::npos) return text;
    const int exponent = *ParseInt(text.substr(at + 1));
    if (exponent >= 0 && exponent < 15) return fmt::format("{:.0f}", value);
    return fmt::format("{}E{}{:02}", text.substr(0, at), exponent < 0 ? '-' : '+', std::abs(exponent));
}

std::string NotFinite(double value) { return std::isnan(value) ? "NaN" : value < 0 ? "-Infinity" : "Infinity"; }

// A pattern such as "#,##0.00%": how many digits there must and may be, and the text around them.
struct DigitPattern {
    explicit DigitPattern(std::string_view pattern) {
        bool behindPoint = false;
        bool behindDigits = false;
        for (std::size_t i = 0; i < pattern.size(); ++i) {
            const char character = pattern[i];
            if (character == '0' || character == '#') {
                int& most = behindPoint ? MostFraction : MostWhole;
                int& least = behindPoint ? LeastFraction : LeastWhole;
                ++most;
                // Every place between a 0 and the point shows, even where the pattern has a #.
                if (behindPoint && character == '0') least = most;
                if (!behindPoint && (character == '0' || least > 0)) ++least;
                behindDigits = true;
            } else if (character == '.') {
                behindPoint = true;
            } else if (character == ',' && behindDigits && !behindPoint) {
                Grouped = true;
            } else {
                if (character == '%') Percent = true;
                (behindDigits ? After : Before)
                    .push_back(character == '\\' && i + 1 < pattern.size() ? pattern[++i] : character);
            }
        }
    }

    int LeastWhole = 0, MostWhole = 0, LeastFraction = 0, MostFraction = 0;
    bool Grouped = false, Percent = false;
    std::string Before, After;
};

std::string FormatPattern(double value, std::string_view text) {
    const DigitPattern pattern(text);
    Decimal number = Round(pattern.Percent ? value * 100 : value, pattern.MostFraction);
    while (number.Fraction.size() > static_cast<std::size_t>(pattern.LeastFraction) && number.Fraction.back() == '0') {
        number.Fraction.pop_back();
    }
    if (number.Whole == "0" && pattern.LeastWhole == 0) number.Whole.clear();
    const auto least = static_cast<std::size_t>(pattern.LeastWhole);
    if (number.Whole.size() < least) number.Whole.insert(0, least - number.Whole.size(), '0');
    const std::string sign = number.Negative ? "-" : "";
    number.Negative = false;
    return sign + pattern.Before + Fixed(number, pattern.Grouped) + pattern.After;
}

[[noreturn]] void FailFormat(char letter) { throw FormatException(fmt::format("Not a number format: {}", letter)); }

}

std::string FormatNumber(double value, std::string_view format) {
    if (!std::isfinite(value)) return NotFinite(value);
    const auto standard = ReadStandardFormat(format);
    if (!standard) return FormatPattern(value, format);
    const int digits = standard->Digits < 0 ? 2 : standard->Digits;
    switch (standard->Letter) {
        case 'N':
        case 'n': return Fixed(Round(value, digits), true);
        case 'F':
        case 'f': return Fixed(Round(value, digits), false);
        case 'P':
        case 'p': return Fixed(Round(value * 100, digits), true) + " %";
        case 'E':
        case 'e': return Exponent(value, standard->Digits, standard->Letter);
        case 'G':
        case 'g':
        case 'R':
        case 'r': return General(value, standard->Digits);
        default: FailFormat(standard->Letter);
    }
}

std::string FormatNumber(std::int64_t value, std::string_view format) {
    const auto standard = ReadStandardFormat(format);
    const char letter = standard ? standard->Letter : ' ';
    const int digits = standard && standard->Digits > 0 ? standard->Digits : 0;
    const std::string plain = fmt::format("{}", value);
    const std::string_view sign = value < 0 ? "-" : "";
    const std::string magnitude = plain.substr(sign.size());
    switch (letter) {
        case 'D':
        case 'd': return fmt::format("{}{:0>{}}", sign, magnitude, digits);
        case 'X': return fmt::format("{:0{}X}", static_cast<std::uint64_t>(value), digits);
        case 'x': return fmt::format("{:0{}x}", static_cast<std::uint64_t>(value), digits);
        case 'G':
        case 'g': return digits == 0 ? plain : FormatNumber(static_cast<double>(value), format);
        case 'N':
        case 'n':
        case 'F':
        case 'f': {
            // A double would lose the last digits of large amounts.
            const std::string fraction(static_cast<std::size_t>(standard->Digits < 0 ? 2 : standard->Digits), '0');
            return Fixed({value < 0, magnitude, fraction}, letter == 'N' || letter == 'n');
        }
        default: return FormatNumber(static_cast<double>(value), format);
    }
}

}
