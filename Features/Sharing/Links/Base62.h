#pragma once

#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Core/Errors.h"

// Bytes as digits and letters, so that they need no escaping in a link.
namespace Nimb::Game::Base62 {

// Which letters come first after the digits.
enum class Alphabet { UpperFirst, LowerFirst };

std::string ToBase62(std::span<const std::uint8_t> bytes, Alphabet alphabet = Alphabet::UpperFirst);
std::string ToBase62(std::string_view text, Alphabet alphabet = Alphabet::UpperFirst);
// Takes time by the square of the length: whoever reads the texts of strangers limits it before. Throws an
// ArgumentException for a text without any sign, and a FormatException for foreign signs.
std::vector<std::uint8_t> FromBase62(std::string_view base62, Alphabet alphabet = Alphabet::UpperFirst);

// Keeps all leading zeros. The highest digits come first.
std::vector<int> BaseConvert(std::vector<int> source, int sourceBase, int targetBase);

// The last bytes as one number, the highest first.
template <std::signed_integral Number>
Number FromBase62(std::string_view base62, Alphabet alphabet = Alphabet::UpperFirst) {
    const std::vector<std::uint8_t> bytes = FromBase62(base62, alphabet);
    if (bytes.size() < sizeof(Number)) throw Engine::FormatException("The number is too short.");
    std::make_unsigned_t<Number> number = 0;
    for (const std::uint8_t byte : std::span(bytes).last(sizeof(Number))) {
        number = static_cast<std::make_unsigned_t<Number>>(number << 8 | byte);
    }
    return static_cast<Number>(number);
}
template <std::same_as<std::string> Text>
Text FromBase62(std::string_view base62, Alphabet alphabet = Alphabet::UpperFirst) {
    const std::vector<std::uint8_t> bytes = FromBase62(base62, alphabet);
    return {bytes.begin(), bytes.end()};
}

}
