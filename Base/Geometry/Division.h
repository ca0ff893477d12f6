#pragma once

namespace Nimb::Base {

// All of these give 0 for a divisor of 0 and wrap around instead of failing at the smallest number.
constexpr int Quotient(int dividend, int divisor) {
    if (divisor == 0) return 0;
    return divisor == -1 ? -dividend : dividend / divisor;
}

// Rounds down.
constexpr int EuclideanDivide(int dividend, int divisor) {
    const int quotient = Quotient(dividend, divisor);
    const int rest = dividend - quotient * divisor;
    const bool isRoundedUp = divisor != 0 && rest != 0 && (rest < 0) != (divisor < 0);
    return quotient - isRoundedUp;
}

// Rounds up, for divisors above 0.
constexpr int CeilingDivide(int dividend, int divisor) { return dividend / divisor + (dividend % divisor > 0); }

// The remainder that has the sign of the divisor.
constexpr int ModPositive(int value, int divisor) { return value - EuclideanDivide(value, divisor) * divisor; }

}
