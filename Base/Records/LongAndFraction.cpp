/*
 * Keeps a running sum as a 64-bit whole number and a float smaller than 1 in size, so that small
 * steps still count on a large total.
 */
#include "Base/Records/LongAndFraction.h"

#include <cmath>
#include <limits>

namespace Nimb::Base {

namespace {

std::int64_t Truncate(float value) {
    // 2^63 is exact as a float; the largest 64-bit integer is not.
    constexpr float Limit = 0x1p63F;
    if (std::isnan(value)) return 0;
    if (value >= Limit) return std::numeric_limits<std::int64_t>::max();
    if (value < -Limit) return std::numeric_limits<std::int64_t>::min();
    return static_cast<std::int64_t>(value);
}

// 0 for infinity and for what is no number.
float FractionOf(float value) { return std::isfinite(value) ? value - std::trunc(value) : 0; }

}

LongAndFraction::LongAndFraction(float value) : LongAndFraction(Truncate(value), FractionOf(value)) {}

std::int64_t LongAndFraction::Ceil() const { return _integer + static_cast<std::int64_t>(std::ceil(_fractional)); }

// Adding 0.5 to 7 and 0.75 makes a fraction of 1.25, kept as 8 and 0.25.
LongAndFraction LongAndFraction::operator+(float value) const {
    const float fractional = _fractional + value;
    return {_integer + Truncate(fractional), FractionOf(fractional)};
}

}
