#pragma once

#include <cstdint>

namespace Nimb::Base {

// Sums up fractions without losing the precision of the whole number.
class LongAndFraction {
public:
    constexpr LongAndFraction() = default;
    constexpr LongAndFraction(std::int64_t value) : _integer(value) {}
    // Numbers out of range count as the nearest one within, and what is no number as 0.
    explicit LongAndFraction(float value);

    std::int64_t Ceil() const;
    constexpr explicit operator std::int64_t() const { return _integer; }

    LongAndFraction operator+(float value) const;
    constexpr bool operator<(std::int64_t b) const { return _integer < b || (_integer == b && _fractional < 0); }
    constexpr bool operator>(std::int64_t b) const { return _integer > b || (_integer == b && _fractional > 0); }
    constexpr bool operator<=(std::int64_t b) const { return !(*this > b); }
    constexpr bool operator>=(std::int64_t b) const { return !(*this < b); }

private:
    constexpr LongAndFraction(std::int64_t integer, float fractional) : _integer(integer), _fractional(fractional) {}

    std::int64_t _integer = 0;
    float _fractional = 0;
};

}
