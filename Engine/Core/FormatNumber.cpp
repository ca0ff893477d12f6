/*
 * Writes integers and doubles by a format, which is either a letter with optional digits or a
 * pattern of digit places. Both kinds of number are first split into a sign, whole digits and
 * fraction digits, and grouping, padding and surrounding text are then applied to these strings.
 * Doubles are rounded on the way, while integers keep their exact digits except where a format
 * sends them through the double overload. A pattern asks for its number through a callback,
 * because each of its sections may want other digits or a percentage.
 */
#include <fmt/format.h>

#include <cmath>
#include <span>
#include <string>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/FormatPattern.h"
#include "Engine/Core/FunctionRef.h"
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

// Works from the right, so an inserted comma never shifts the places still to come: 1234567
// becomes 1234,567 and then 1,234,567. The digits must come without a sign, or -123 would become
// -,123.
std::string Group(std::string digits) {
    for (std::size_t at = digits.size(); at > 3; at -= 3) digits.insert(at - 3, ",");
    return digits;
}

// The digits carry no sign, so they can be grouped and padded without regard to it.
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
    // 2.675 is stored slightly too low and prints as 2.67. Its shortest text has exactly one digit
    // more than wanted, and that is a 5, so 0.00001 is added and 2.67501 prints as 2.68.
    if (half)
        text = fmt::format("{:.{}f}", std::nextafter(std::abs(value) + std::pow(10.0, -digits - 3), INFINITY), digits);
    const std::size_t dot = text.find('.');
    Decimal result{std::signbit(value), text.substr(0, dot), dot == std::string::npos ? "" : text.substr(dot + 1)};
    // What rounds to zero loses its sign: -0.001 with two digits is 0.00, not -0.00.
    if ((result.Whole + result.Fraction).find_first_not_of('0') == std::string::npos) result.Negative = false;
    return result;
}

std::string Fixed(const Decimal& number, bool grouped) {
    return (number.Negative ? "-" : "") + (grouped ? Group(number.Whole) : number.Whole) +
           (number.Fraction.empty() ? "" : "." + number.Fraction);
}

// The exponent is rebuilt with at least three digits: 0.0012 with one digit is 1.2e-03 at first
// and 1.2E-003 in the end. Without a given count there are six digits behind the point.
std::string Exponent(double value, int digits, char letter) {
    std::string text = fmt::format("{:.{}e}", value, digits < 0 ? 6 : digits);
    const std::size_t at = text.find('e');
    const int exponent = *ParseInt(text.substr(at + 1));
    return fmt::format("{}{}{}{:03}", text.substr(0, at), letter, exponent < 0 ? '-' : '+', std::abs(exponent));
}

std::string General(double value, int digits) {
    // The digits count significant places here, not those behind the point. Zero means the same as
    // none given: the shortest text.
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
    explicit DigitPattern(std::span<const FormatPart> parts) {
        for (const FormatPart& part : parts) {
            if (part.IsLiteral) {
                TextHere() += part.Text;
            } else {
                for (const char character : part.Text) Add(character);
            }
        }
    }

    int LeastWhole = 0, MostWhole = 0, LeastFraction = 0, MostFraction = 0;
    bool Grouped = false, Percent = false;
    std::string Before, After;

private:
    // Text behind the first digit place goes behind the whole number, even if more digit places
    // follow it, since the digits are filled in as one block.
    std::string& TextHere() { return _behindDigits ? After : Before; }
    void Add(char character) {
        if (character == '0' || character == '#') return AddDigit(character);
        if (character == '.') {
            // A comma groups only between the first digit place and the point. Elsewhere it is
            // plain text.
            _behindPoint = true;
        } else if (character == ',' && _behindDigits && !_behindPoint) {
            Grouped = true;
        } else {
            Percent |= character == '%';
            TextHere() += character;
        }
    }
    void AddDigit(char character) {
        int& most = _behindPoint ? MostFraction : MostWhole;
        int& least = _behindPoint ? LeastFraction : LeastWhole;
        ++most;
        // Every place between a 0 and the point shows, even where the pattern has a #.
        if (_behindPoint && character == '0') least = most;
        // In "#0##" the 0 and both places behind it count, so 7 shows as 007, while "#,##0" asks
        // for one digit only.
        if (!_behindPoint && (character == '0' || least > 0)) ++least;
        _behindDigits = true;
    }

    bool _behindPoint = false, _behindDigits = false;
};

std::string FillDigits(Decimal number, const DigitPattern& pattern) {
    // The number comes with as many fraction digits as the pattern allows, and zeros beyond the
    // required ones go: 1234.50 under "#,##0.0#" ends as 1,234.5.
    while (number.Fraction.size() > static_cast<std::size_t>(pattern.LeastFraction) && number.Fraction.back() == '0') {
        number.Fraction.pop_back();
    }
    // Without a required whole digit, 0.5 under "#.##" is .5.
    if (number.Whole == "0" && pattern.LeastWhole == 0) number.Whole.clear();
    const auto least = static_cast<std::size_t>(pattern.LeastWhole);
    // The zeros must be there before grouping, so that 7 under "0,000" becomes 0,007.
    if (number.Whole.size() < least) number.Whole.insert(0, least - number.Whole.size(), '0');
    const std::string sign = number.Negative ? "-" : "";
    number.Negative = false;
    // The sign stands before the pattern's own text: -5 under "$0" is -$5.
    return sign + pattern.Before + Fixed(number, pattern.Grouped) + pattern.After;
}

bool IsZero(const Decimal& number) {
    return (number.Whole + number.Fraction).find_first_not_of('0') == std::string::npos;
}

// Up to three patterns with semicolons between them: for numbers above, below and of zero.
std::vector<DigitPattern> ReadSections(std::string_view text) {
    std::vector<std::vector<FormatPart>> sections(1);
    for (FormatPart& part : ReadFormatPattern(text)) {
        const bool isEnd = !part.IsLiteral && part.Text[0] == ';';
        if (isEnd) {
            // Semicolons in a row arrive as one part, so "0;;0" adds two sections and leaves the
            // middle one empty. A quoted semicolon is a literal and separates nothing.
            sections.resize(sections.size() + part.Text.size());
        } else {
            sections.back().push_back(std::move(part));
        }
    }
    return {sections.begin(), sections.end()};
}

// The number as it stands with so many digits behind the point, taken a hundred times for percent.
using ToDecimal = FunctionRef<Decimal(int digits, bool percent)>;

// The section is chosen by the number as the first section rounds it. Under "0.00;(0.00);none", -5
// gives (5.00), while -0.001 rounds to zero and gives none. A section without whole digit places
// and without text before them counts as absent, and the first one is used instead, with a minus
// sign for negative numbers.
std::string FormatPattern(std::string_view text, ToDecimal toDecimal) {
    const std::vector<DigitPattern> sections = ReadSections(text);
    const auto numberFor = [&](const DigitPattern& pattern) {
        return toDecimal(pattern.MostFraction, pattern.Percent);
    };
    const auto isThere = [&](std::size_t section) {
        return section < sections.size() && (sections[section].MostWhole > 0 || !sections[section].Before.empty());
    };
    Decimal number = numberFor(sections[0]);
    if (IsZero(number) && isThere(2)) return FillDigits(numberFor(sections[2]), sections[2]);
    if (!number.Negative || !isThere(1)) return FillDigits(std::move(number), sections[0]);
    number = numberFor(sections[1]);
    // The pattern has a sign of its own.
    number.Negative = false;
    return FillDigits(std::move(number), sections[1]);
}

[[noreturn]] void FailFormat(char letter) { throw FormatException(fmt::format("Not a number format: {}", letter)); }

}

std::string FormatNumber(double value, std::string_view format) {
    // This comes before the format is read, so an unknown format does not fail here.
    if (!std::isfinite(value)) return NotFinite(value);
    const auto standard = ReadStandardFormat(format);
    if (!standard) {
        return FormatPattern(
            format, [value](int digits, bool percent) { return Round(percent ? value * 100 : value, digits); });
    }
    // Two digits are the default for N, F and P only; E and G get the -1 and apply their own.
    const int digits = standard->Digits < 0 ? 2 : standard->Digits;
    switch (standard->Letter) {
        case 'N':
        case 'n': return Fixed(Round(value, digits), true);
        case 'F':
        case 'f': return Fixed(Round(value, digits), false);
        case 'P':
        // The value is multiplied before rounding, so the digits count in the percentage: 0.125
        // with P0 is 13 %.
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
    // A blank marks a pattern. It cannot clash with a standard format, which always starts with a
    // letter.
    const char letter = standard ? standard->Letter : ' ';
    const int digits = standard && standard->Digits > 0 ? standard->Digits : 0;
    const std::string plain = fmt::format("{}", value);
    const std::string_view sign = value < 0 ? "-" : "";
    // The digits are cut from the text because the smallest 64-bit integer cannot be negated.
    const std::string magnitude = plain.substr(sign.size());
    switch (letter) {
        case 'D':
        // The width counts digits without the sign: -42 with D5 is -00042.
        case 'd': return fmt::format("{}{:0>{}}", sign, magnitude, digits);
        // A negative value shows its two's complement, so -1 is sixteen times F.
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
        case ' ':
            return FormatPattern(format, [&](int fraction, bool percent) {
                // Two zeros appended to the digits multiply by a hundred without overflow: 5
                // becomes 500. Zero stays a single 0, which FillDigits needs to recognise it.
                const std::string hundred = percent && value != 0 ? "00" : "";
                return Decimal{value < 0, magnitude + hundred, std::string(static_cast<std::size_t>(fraction), '0')};
            });
        // The other letters are handled as for a double, which also throws for unknown ones.
        default: return FormatNumber(static_cast<double>(value), format);
    }
}

}
