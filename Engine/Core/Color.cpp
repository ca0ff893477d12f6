/*
 * Converts colours between floats, bytes, hex text and linear light. Hex text passes through
 * Color32 both ways, so a colour that is written and read again comes back in steps of 1/255.
 */
#include "Engine/Core/Color.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

namespace Nimb::Engine {

namespace {

std::uint8_t ToByte(float value) {
    // Also maps a value that is no number to 0.
    if (!(value > 0)) return 0;
    // Large values are caught before the rounding, so the result fits a byte; 0.5 gives 127.5 and
    // rounds to 128.
    return value >= 1 ? 255 : static_cast<std::uint8_t>(std::lround(value * 255));
}

}

Color32::Color32(Color color) : r(ToByte(color.r)), g(ToByte(color.g)), b(ToByte(color.b)), a(ToByte(color.a)) {}

std::optional<Color> Color::TryParse(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 6 && text.size() != 8) return std::nullopt;
    std::uint32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    // The parser stops at the first character that is no hex digit, so "12345G" is only refused by
    // the look at the end.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    // Six digits get full alpha, FF8000 becoming FF8000FF, and the shifts below then fit both
    // lengths.
    if (text.size() == 6) value = value << 8 | 0xFF;
    const auto byte = [value](int shift) { return static_cast<std::uint8_t>(value >> shift); };
    return Color32(byte(24), byte(16), byte(8), byte(0));
}

std::string Color::ToHexRgb() const { return ToHexRgba().substr(0, 6); }

std::string Color::ToHexRgba() const {
    const Color32 bytes(*this);
    return fmt::format("{:02X}{:02X}{:02X}{:02X}", bytes.r, bytes.g, bytes.b, bytes.a);
}

Color Color::ToLinear() const {
    const auto linear = [](float value) {
        // The sRGB curve, a straight line near black and a power above it: 0.5 becomes about
        // 0.214.
        return value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
    };
    return {linear(r), linear(g), linear(b), a};
}

}
