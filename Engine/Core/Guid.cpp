/*
 * Makes, reads, writes and compares 16-byte identifiers. Reading, writing and ordering all walk
 * through textOrder, so a text that is parsed and written again keeps its digits, and sorting
 * follows the text. FromBytes and the hash take the bytes in their stored order instead.
 */
#include "Engine/Core/Guid.h"

#include <sys/random.h>

#include <cstring>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

// Where each byte of the text, read from left to right, stands in the stored form.
constexpr std::array<int, Guid::Size> textOrder = {3, 2, 1, 0, 5, 4, 7, 6, 8, 9, 10, 11, 12, 13, 14, 15};

int HexDigit(char digit) {
    if (digit >= '0' && digit <= '9') return digit - '0';
    if (digit >= 'a' && digit <= 'f') return digit - 'a' + 10;
    if (digit >= 'A' && digit <= 'F') return digit - 'A' + 10;
    return -1;
}

bool IsHyphenPlace(std::size_t index) { return index == 8 || index == 13 || index == 18 || index == 23; }

// Only a text of 38 characters can be 36 in brackets. When the brackets do not match, an empty
// view comes back, whose length TryParse then refuses.
std::string_view StripBrackets(std::string_view text) {
    if (text.size() != 38) return text;
    const bool braces = text.front() == '{' && text.back() == '}';
    const bool parentheses = text.front() == '(' && text.back() == ')';
    return braces || parentheses ? text.substr(1, 36) : std::string_view();
}

}

Guid Guid::New() {
    Guid guid;
    // A failed call returns -1 and a short one fewer bytes; both throw, so no partly filled GUID
    // gets out.
    if (getrandom(guid._bytes.data(), Size, 0) != static_cast<ssize_t>(Size)) throw Exception("No random numbers.");
    // The third group is stored low byte first, so byte 7 holds its leading digit, which becomes 4
    // for a random GUID. Byte 8 gets the top bits 10, so the fourth group starts with 8, 9, a or
    // b.
    guid._bytes[7] = static_cast<std::uint8_t>((guid._bytes[7] & 0x0F) | 0x40);
    guid._bytes[8] = static_cast<std::uint8_t>((guid._bytes[8] & 0x3F) | 0x80);
    return guid;
}

std::optional<Guid> Guid::TryParse(std::string_view text) {
    text = StripBrackets(text);
    const bool hyphens = text.size() == 36;
    if (!hyphens && text.size() != 32) return std::nullopt;
    Guid guid;
    std::size_t digits = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (hyphens && IsHyphenPlace(i)) {
            if (text[i] != '-') return std::nullopt;
            continue;
        }
        const int digit = HexDigit(text[i]);
        if (digit < 0) return std::nullopt;
        // Two digits share a byte, the first moving up when the second arrives. For "0a1b...",
        // digits 0 and 1 make byte 3 0x0a, and digits 2 and 3 make byte 2 0x1b.
        auto& byte = guid._bytes[static_cast<std::size_t>(textOrder[digits++ / 2])];
        byte = static_cast<std::uint8_t>(byte << 4 | digit);
    }
    return guid;
}

Guid Guid::Parse(std::string_view text) {
    if (const auto guid = TryParse(text)) return *guid;
    throw FormatException("Not a GUID: " + std::string(text));
}

Guid Guid::FromBytes(std::span<const std::uint8_t> bytes) {
    if (bytes.size() != Size) throw ArgumentException("A GUID has 16 bytes, not " + std::to_string(bytes.size()) + ".");
    Guid guid;
    std::memcpy(guid._bytes.data(), bytes.data(), Size);
    return guid;
}

std::string Guid::ToString() const {
    constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (const int index : textOrder) {
        // The length counts the hyphens already written, so the same places serve here and in
        // TryParse: 8 digits, a hyphen, then 4 digits reach 13.
        if (IsHyphenPlace(text.size())) text.push_back('-');
        const std::uint8_t byte = _bytes[static_cast<std::size_t>(index)];
        text.push_back(digits[byte >> 4]);
        text.push_back(digits[byte & 15]);
    }
    return text;
}

std::strong_ordering Guid::operator<=>(const Guid& other) const {
    for (const int index : textOrder) {
        const auto at = static_cast<std::size_t>(index);
        if (_bytes[at] != other._bytes[at]) return _bytes[at] <=> other._bytes[at];
    }
    return std::strong_ordering::equal;
}

}

std::size_t std::hash<Nimb::Engine::Guid>::operator()(const Nimb::Engine::Guid& guid) const noexcept {
    std::uint64_t halves[2];
    std::memcpy(halves, guid.Bytes().data(), sizeof halves);
    // Without the multiplication, every GUID with two equal halves would hash to zero.
    return halves[0] ^ (halves[1] * 0x9E3779B97F4A7C15u);
}
