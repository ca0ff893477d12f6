/*
 * Holds a colour as four floats for arithmetic and as four bytes for compact storage. The way from
 * bytes to floats is implicit, as it comes back to the same bytes; the other way has to be asked
 * for, since it clamps and rounds.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Nimb::Engine {

struct Color {
    float r = 0, g = 0, b = 0, a = 1;

    // Only declared here, because the struct is still incomplete inside its own body; the
    // constexpr definitions follow it.
    static const Color White, Black, Clear, Red, Green, Blue, Yellow, Gray;

    // The operators take alpha along and do not clamp: White + White holds 2 in its four channels,
    // and becomes 255 only in a Color32.
    constexpr Color operator+(Color c) const { return {r + c.r, g + c.g, b + c.b, a + c.a}; }
    constexpr Color operator-(Color c) const { return {r - c.r, g - c.g, b - c.b, a - c.a}; }
    constexpr Color operator*(Color c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
    // Scales alpha too, so half of White is half transparent; WithAlpha puts another alpha in.
    constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr bool operator==(const Color&) const = default;

    // "#RRGGBB", "#RRGGBBAA", or the same without the "#".
    static std::optional<Color> TryParse(std::string_view text);
    // "RRGGBB" and "RRGGBBAA".
    std::string ToHexRgb() const;
    std::string ToHexRgba() const;
    Color ToLinear() const;
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};
inline constexpr Color Color::Red{1, 0, 0, 1};
inline constexpr Color Color::Green{0, 1, 0, 1};
inline constexpr Color Color::Blue{0, 0, 1, 1};
inline constexpr Color Color::Yellow{1, 0.92f, 0.016f, 1};
inline constexpr Color Color::Gray{0.5f, 0.5f, 0.5f, 1};

struct Color32 {
    std::uint8_t r = 0, g = 0, b = 0, a = 255;

    Color32() = default;
    constexpr Color32(std::uint8_t red, std::uint8_t green, std::uint8_t blue, std::uint8_t alpha = 255)
        : r(red), g(green), b(blue), a(alpha) {}
    // Values outside of 0..1 are clamped, the rest rounds to the nearest step.
    explicit Color32(Color color);

    // Lets bytes stand wherever a Color is expected, as in the result of TryParse. 255 becomes
    // exactly 1.
    constexpr operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    constexpr bool operator==(const Color32&) const = default;
};

}
