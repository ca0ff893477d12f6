/*
 * Holds the conversions and divisions of times and spans that need care with range or rounding.
 * Results computed in floating point pass through one helper that cuts them to whole milliseconds
 * and holds them within 64 bits. Whole-number division goes through Quotient, which gives 0 for a
 * zero divisor, and the period functions build on the same rules.
 */
#include "Base/Types/TimeValues.h"

#include <cmath>
#include <limits>

#include "Base/Types/Amounts.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"

namespace Nimb::Base {

namespace {

// Numbers outside of the range have no conversion of their own.
std::int64_t ToWhole(double value) {
    // This is 2^63, which a double holds exactly. The greatest 64-bit number is one less and would
    // be rounded up to it, hence the >= below; the least number is exact and may pass.
    constexpr auto limit = 9223372036854775808.0;
    if (std::isnan(value)) return 0;
    if (value >= limit) return std::numeric_limits<std::int64_t>::max();
    if (value < -limit) return std::numeric_limits<std::int64_t>::min();
    return static_cast<std::int64_t>(value);
}

}

Milliseconds Milliseconds::FromSeconds(float seconds) { return Milliseconds(ToWhole(seconds * 1000)); }

std::int64_t Milliseconds::Quotient(Milliseconds divisor) const { return DivideOrZero(GetValue(), divisor.GetValue()); }

std::int64_t Milliseconds::DivideCeil(Milliseconds divisor) const {
    // Adding one less than the divisor rounds a non-negative span up: (2001 + 1000 - 1) / 1000 =
    // 3. For a zero divisor Quotient still gives 0.
    return (*this + divisor - Milliseconds(1)).Quotient(divisor);
}

Milliseconds Milliseconds::DivFloor(float divisor) const {
    // A float holds whole numbers exactly up to 16'777'216, about 4.7 hours in milliseconds;
    // longer spans may be rounded. Zero divided by zero is not a number and gives 0.
    return Milliseconds(ToWhole(static_cast<float>(GetValue()) / divisor));
}

Milliseconds Milliseconds::MultiFloor(float factor) const {
    return Milliseconds(ToWhole(static_cast<float>(GetValue()) * factor));
}

Milliseconds Milliseconds::MultiFloor(double factor) const {
    return Milliseconds(ToWhole(static_cast<double>(GetValue()) * factor));
}

Milliseconds::operator Seconds() const {
    // Checked in 64 bits, because the narrowing below would hide the overflow. The log does not
    // change the result, which is still the low 32 bits.
    const std::int64_t seconds = GetValue() / 1000;
    if (seconds > std::numeric_limits<int>::max()) Log::Error("[Milliseconds] 오버플로우가 발생했습니다.");
    if (seconds < std::numeric_limits<int>::min()) Log::Error("[Milliseconds] 언더플로우가 발생했습니다.");
    return FloorToSeconds();
}

std::string Milliseconds::ToString_MMSS() const {
    // 3'723'000 is 62 whole minutes, of which 2 remain beyond the hour, and 3 seconds: "02:03".
    return FormatText("{0:D2}:{1:D2}", GetValue() / 60'000 % 60, GetValue() / 1000 % 60);
}

std::string Milliseconds::ToString_HHMMSS() const {
    return FormatText("{0:D2}:{1}", GetValue() / 3'600'000, ToString_MMSS());
}

// Marked as UTC so that ToLocalTime knows there is a shift to apply.
DateTime UtcTime::ToDateTime() const { return DateTime::FromMilliseconds(GetValue(), DateTimeKind::Utc); }
DateTime UtcTime::ToLocalDateTime() const { return ToDateTime().ToLocalTime(); }

int UtcTime::GetPeriodIndex(UtcTime from, UtcTime to, Milliseconds period) {
    // Without this a later time would divide to infinity, and the narrowed result would be -1.
    if (period == Milliseconds::Zero) return 0;
    const double periods = static_cast<double>((to - from).GetValue()) / static_cast<double>(period.GetValue());
    // A begun period counts in full: 1 of 1000 milliseconds is 0.001, which becomes 1, while
    // exactly 1000 is also 1.
    return static_cast<int>(ToWhole(std::ceil(periods)));
}

int UtcTime::GetPeriodCount(UtcTime from, UtcTime to, Milliseconds period) {
    // Cut toward zero, so -1999 milliseconds by 1000 are -1.
    return static_cast<int>((to - from) / period);
}

DateTime UtcSeconds::ToDateTime() const { return UtcTime(*this).ToDateTime(); }

}
