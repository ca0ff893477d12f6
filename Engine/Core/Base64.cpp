/*
 * Turns bytes into Base64 text and back, three bytes to four digits of six bits each. Both
 * directions gather a group of 24 bits in one integer and take it apart from the top. The decoding
 * table is computed from the encoding alphabet at compile time, so the two cannot drift apart.
 */
#include "Engine/Core/Base64.h"

#include <algorithm>
#include <array>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine::Base64 {

namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::uint8_t NoDigit = 64;

constexpr std::array<std::uint8_t, 256> Digits = [] {
    std::array<std::uint8_t, 256> digits{};
    digits.fill(NoDigit);
    for (std::uint8_t i = 0; i < Alphabet.size(); ++i) digits[static_cast<std::uint8_t>(Alphabet[i])] = i;
    return digits;
}();

bool IsSpace(char letter) { return letter == ' ' || letter == '\t' || letter == '\r' || letter == '\n'; }

}

std::string Encode(std::span<const std::uint8_t> bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const std::size_t count = std::min<std::size_t>(bytes.size() - i, 3);
        std::uint32_t bits = 0;
        // Missing bytes of the last group count as zero bits: the single byte 0x4D gives 0x4D0000,
        // so the digits 19 and 16, then two signs of padding: "TQ==".
        for (std::size_t k = 0; k < 3; ++k) bits = bits << 8 | (k < count ? bytes[i + k] : 0U);
        for (std::size_t k = 0; k < 4; ++k) text += k <= count ? Alphabet[bits >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::vector<std::uint8_t> Decode(std::string_view text) {
    std::vector<std::uint8_t> bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t bits = 0;
    std::size_t digits = 0, padding = 0;
    for (const char letter : text) {
        if (IsSpace(letter)) continue;
        const std::uint8_t digit = Digits[static_cast<std::uint8_t>(letter)];
        padding += letter == '=';
        if (letter != '=' && (digit == NoDigit || padding > 0)) throw FormatException("The text is not Base64.");
        // Padding goes in as zero bits, since 64 & 63 is 0. A padded group thus gives three bytes
        // like the others, and the surplus is cut off at the end.
        bits = bits << 6 | (digit & 63U);
        if (++digits % 4 != 0) continue;
        for (int shift = 16; shift >= 0; shift -= 8) bytes.push_back(static_cast<std::uint8_t>(bits >> shift));
    }
    // Once the count of digits is a multiple of four, any padding belongs to a group that gave
    // three bytes, so the resize below cannot go under zero.
    if (digits % 4 != 0 || padding > 2) throw FormatException("The text is not Base64.");
    bytes.resize(bytes.size() - padding);
    return bytes;
}

}
