#pragma once

#include <cmath>
#include <concepts>
#include <cstdint>
#include <type_traits>

#include "Base/Numbers/Fwd.h"

// Whole numbers as the game's rules divide them: nothing fails for a zero divisor.
namespace Nimb::Base {

constexpr int ToSign(bool isPositive) { return isPositive ? 1 : -1; }
constexpr bool SignToBool(int sign) { return sign == 1; }
constexpr bool IsEven(int value) { return (value & 1) == 0; }
// False for odd numbers below zero, on which stored layouts rely.
constexpr bool IsOdd(int value) { return value % 2 == 1; }

// Toward zero; the smallest number by -1 wraps around instead of ending the program.
template <std::signed_integral Number>
constexpr Number Quotient(Number dividend, std::type_identity_t<Number> divisor) {
    if (divisor == 0) return 0;
    return divisor == -1 ? static_cast<Number>(-dividend) : static_cast<Number>(dividend / divisor);
}
// Has the sign of the dividend, and is all of it for a zero divisor.
template <std::signed_integral Number>
constexpr Number Remainder(Number dividend, std::type_identity_t<Number> divisor) {
    if (divisor == 0) return dividend;
    return divisor == -1 ? Number{0} : static_cast<Number>(dividend % divisor);
}

// From 0 up to the divisor, which does not count; for a divisor below zero from there to 0.
constexpr int ModPositive(int value, int divisor) { return Remainder(Remainder(value, divisor) + divisor, divisor); }
inline float ModPositive(float value, float divisor) { return std::fmod(std::fmod(value, divisor) + divisor, divisor); }
// Rounds down, for divisors above 0.
constexpr int EuclideanDivide(int dividend, int divisor) {
    return Quotient(dividend - ModPositive(dividend, divisor), divisor);
}
inline float EuclideanDivide(float dividend, float divisor) {
    return (dividend - ModPositive(dividend, divisor)) / divisor;
}
// Rounds up, for dividends and divisors above 0.
template <std::signed_integral Number>
constexpr Number DivideCeil(Number dividend, std::type_identity_t<Number> divisor) {
    return Quotient(static_cast<Number>(dividend + divisor - 1), divisor);
}
// The nearest multiple toward zero.
constexpr int Floor(int dividend, int divisor) { return Quotient(dividend, divisor) * divisor; }

struct Division {
    int Quotient;
    int Remainder;
    constexpr bool operator==(const Division&) const = default;
};
constexpr Division Divide(int dividend, int divisor) {
    return {Quotient(dividend, divisor), Remainder(dividend, divisor)};
}

constexpr bool IsInLength(int index, int length) { return index >= 0 && index < length; }
constexpr bool IsOutOfLength(int index, int length) { return !IsInLength(index, length); }
// The neighbours of an index in a ring.
constexpr int IncRepeat(int index, int length) { return Remainder(index + 1, length); }
constexpr int DecRepeat(int index, int length) { return ModPositive(index - 1, length); }
// The greatest value itself does not count.
constexpr int ClampIE(int value, int min, int max) { return value >= max ? max - 1 : value < min ? min : value; }
constexpr int ClampIndex(int value, int length) { return ClampIE(value, 0, length); }
constexpr int FloorPow2(int value) {
    const auto bits = static_cast<std::uint32_t>(value);
    return value == 0 ? 0 : static_cast<int>(0x80000000u >> __builtin_clz(bits));
}

template <std::floating_point Number>
bool Approximately(Number a, Number b, std::type_identity_t<Number> tolerance) {
    return std::abs(a - b) < tolerance;
}

// Where a value stands between the last level's needs and this one's. Neither is clamped. The second has a scale of its
// own, which its bars are drawn for.
constexpr float CalculateRatio01(std::int64_t value, std::int64_t previousMax, std::int64_t currentMax) {
    return static_cast<float>(value - previousMax) / static_cast<float>(currentMax - previousMax);
}
constexpr float CalculateRatio100(std::int64_t value, std::int64_t previousMax, std::int64_t currentMax) {
    return static_cast<float>(value - previousMax) / static_cast<float>(currentMax - 2 * previousMax) * 100;
}

template <class Flags>
constexpr bool HasFlags(Flags all, Flags wanted) {
    const auto bits = static_cast<std::uint64_t>(wanted);
    return (static_cast<std::uint64_t>(all) & bits) == bits;
}

}
