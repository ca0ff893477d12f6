/*
 * Turns text into the small fixed-size records and back. Input that is too short or out of range
 * throws before a record is built. Longer input is cut to the part that fits.
 */
#include "Base/Types/SharedRecords.h"

#include <fmt/format.h>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base::NimbCommon::Shared {

namespace {

std::uint8_t ParseByte(const std::string& text) {
    const auto number = ParseLong(text);
    if (!number) throw FormatException("'" + text + "' is not a number.");
    // Checked on the wider number, because the cast below would turn 256 into 0.
    if (*number < 0 || *number > 255) throw OverflowException("'" + text + "' is not a number from 0 to 255.");
    return static_cast<std::uint8_t>(*number);
}

// The first characters of the text, with question marks for those that are not ASCII.
template <std::size_t Size>
std::array<char, Size> ToAscii(std::string_view text) {
    // Length is counted in UTF-16 units, not bytes: "é" is two bytes in UTF-8 but one unit, and so
    // one question mark. A character outside the basic plane takes two units and gives two.
    const std::u16string units = ToUtf16(text);
    if (units.size() < Size) throw IndexOutOfRangeException("The text is too short.");
    std::array<char, Size> ascii;
    for (std::size_t i = 0; i < Size; ++i) ascii[i] = units[i] < 128 ? static_cast<char>(units[i]) : '?';
    return ascii;
}

}

Version Version::Parse(std::string_view text) {
    const auto parts = Split(text, '.');
    if (parts.size() < 3) throw IndexOutOfRangeException("A version has three parts.");
    return {ParseByte(parts[0]), ParseByte(parts[1]), ParseByte(parts[2])};
}

std::string Version::ToString() const { return fmt::format("{}.{}.{}", Major, Minor, Revision); }

CountryCode::CountryCode(std::string_view text) {
    const auto [first, second] = ToAscii<2>(text);
    First = static_cast<std::uint8_t>(first);
    Second = static_cast<std::uint8_t>(second);
}

UUID::UUID(std::string_view text) : Value(ToAscii<36>(text)) {}

}
