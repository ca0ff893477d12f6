/*
 * Formats whole numbers for display, with commas, with a unit letter or from a table of two-digit
 * texts, and reads two digits back.
 */
#include "Base/Numbers/NumberText.h"

#include <array>
#include <cmath>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"

namespace Nimb::Base {

namespace {

std::string Shorten(std::int64_t value, double unit, const char* letter) {
    // Floors at one decimal: 12345 becomes 12.345, then 123 tenths, then 12.3K. Rounding to the
    // nearest would turn 999999 into 1000K.
    return FormatNumber(std::floor(static_cast<double>(value) / unit * 10) / 10, "0.#") + letter;
}

}

std::string ToStringInCommaStyle(std::int64_t value) { return FormatNumber(value, "N0"); }

std::string ToStringWithSIUnit(std::int64_t value) {
    // Takes in negative numbers of any size too, so -123456 is not shortened.
    if (value < 10'000) return ToStringInCommaStyle(value);
    if (value < 1'000'000) return Shorten(value, 1e3, "K");
    return value >= 1'000'000'000 ? Shorten(value, 1e9, "B") : Shorten(value, 1e6, "M");
}

const std::string& ToTwoDigits(int value) {
    // Filled on the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const auto texts = [] {
        std::array<std::string, 100> made;
        for (int i = 0; i < 100; ++i) made[static_cast<std::size_t>(i)] = {ToNumChar(i / 10), ToNumChar(i % 10)};
        return made;
    }();
    if (value < 0 || value > 99)
        throw IndexOutOfRangeException("Two digits hold 0 to 99, not " + std::to_string(value));
    return texts[static_cast<std::size_t>(value)];
}

// Above 99 this throws, as ToTwoDigits does, while negative numbers are written in full.
std::string ToTwoDigitsWithoutLeadingZero(int value) { return value > 9 ? ToTwoDigits(value) : std::to_string(value); }

std::string ToStringSmallNumber(int value) {
    return value >= 10 && value <= 99 ? ToTwoDigits(value) : std::to_string(value);
}

int ParseTwoDigits(std::string_view text) {
    if (text.size() < 2) throw IndexOutOfRangeException("Not two digits: " + std::string(text));
    return (text[0] - '0') * 10 + (text[1] - '0');
}

}
