#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <string_view>

#include "Base/Types/StrongType.h"

// Points in time and durations. All narrowing rounds toward zero and keeps the low 32 bits.
namespace Nimb::Base {

using TimeSpan = std::chrono::milliseconds;

// The format holds d, h, m, s and f (or F without trailing zeros) for the parts of the span; other characters are
// quoted or stand behind a backslash. Throws a FormatException for anything else.
std::string FormatTimeSpan(TimeSpan span, std::string_view format);

struct Hours : IntLike<Hours> {
    using IntLike::IntLike;
};

struct Seconds : IntAmount<Seconds> {
    using IntAmount::IntAmount;
    static const Seconds _1, _15, _30, _1Minute, _3Minute, _5Minutes, _10Minutes, _30Minutes, _1Hour, _1Day;

    constexpr operator TimeSpan() const { return std::chrono::seconds(GetValue()); }
    std::string Format(std::string_view format) const { return FormatTimeSpan(*this, format); }
};
inline constexpr Seconds Seconds::_1{1}, Seconds::_15{15}, Seconds::_30{30};
inline constexpr Seconds Seconds::_1Minute{60}, Seconds::_3Minute{180}, Seconds::_5Minutes{300};
inline constexpr Seconds Seconds::_10Minutes{600}, Seconds::_30Minutes{1800};
inline constexpr Seconds Seconds::_1Hour{3600}, Seconds::_1Day{86400};

struct Milliseconds : LongAmount<Milliseconds> {
    using LongAmount::LongAmount;
    constexpr Milliseconds(Seconds seconds) : LongAmount(seconds.GetValue() * std::int64_t{1000}) {}
    constexpr Milliseconds(Hours hours) : LongAmount(hours.GetValue() * std::int64_t{3'600'000}) {}
    static Milliseconds FromSeconds(float seconds);

    static constexpr Milliseconds Max(Milliseconds left, Milliseconds right) { return left < right ? right : left; }
    constexpr bool IsNonNegative() const { return GetValue() >= 0; }

    // How often the other span fits; 0 for a zero span.
    std::int64_t Quotient(Milliseconds divisor) const;
    std::int64_t DivideCeil(Milliseconds divisor) const;
    friend std::int64_t operator/(Milliseconds span, Milliseconds divisor) { return span.Quotient(divisor); }
    // Has the sign of the span, which a zero divisor leaves whole.
    friend Milliseconds operator%(Milliseconds span, Milliseconds divisor) {
        return span - Milliseconds(span.Quotient(divisor) * divisor.GetValue());
    }
    Milliseconds DivFloor(float divisor) const;
    Milliseconds MultiFloor(float factor) const;
    Milliseconds MultiFloor(double factor) const;

    float GetValueAsSeconds() const { return static_cast<float>(GetValue()) / 1000; }
    constexpr Seconds FloorToSeconds() const { return Seconds(static_cast<int>(GetValue() / 1000)); }
    constexpr int FloorToMinute() const { return FloorToSeconds().GetValue() / 60; }
    // Logs an error for a span that is too long for 32 bits, which FloorToSeconds does not.
    explicit operator Seconds() const;
    constexpr TimeSpan ToTimeSpan() const { return TimeSpan(GetValue()); }
    constexpr operator TimeSpan() const { return ToTimeSpan(); }

    // Without the hours.
    std::string ToString_MMSS() const;
    std::string ToString_HHMMSS() const;
};

// Milliseconds since 1970 began in UTC.
struct UtcTime : LongLike<UtcTime> {
    using LongLike::LongLike;
    // Stands for never. No calendar reaches that far.
    static const UtcTime FarFuture;

    friend constexpr UtcTime operator+(UtcTime time, Milliseconds span) { return time.After(span); }
    friend constexpr UtcTime operator-(UtcTime time, Milliseconds span) { return time.Before(span); }
    friend constexpr Milliseconds operator-(UtcTime to, UtcTime from) {
        return Milliseconds(to.GetValue() - from.GetValue());
    }
    friend Milliseconds operator%(UtcTime time, Seconds period) { return Milliseconds(time.GetValue()) % period; }

    static constexpr Base::TimeSpan TimeSpan(UtcTime from, UtcTime to) { return to - from; }
    static constexpr UtcTime Max(UtcTime left, UtcTime right) { return left < right ? right : left; }
    static constexpr UtcTime Min(UtcTime left, UtcTime right) { return right < left ? right : left; }
    // The least time wins when it is past the greatest.
    static constexpr UtcTime Clamp(UtcTime time, UtcTime min, UtcTime max) { return Max(Min(time, max), min); }

    constexpr bool IsFutureThan(UtcTime other) const { return *this > other; }
    constexpr bool IsFutureThanOrSameMoment(UtcTime other) const { return *this >= other; }
    constexpr bool IsPastThan(UtcTime other) const { return *this < other; }
    constexpr bool IsPastThanOrSameMoment(UtcTime other) const { return *this <= other; }

    constexpr UtcTime Before(Milliseconds span) const { return UtcTime(GetValue() - span.GetValue()); }
    constexpr UtcTime After(Milliseconds span) const { return UtcTime(GetValue() + span.GetValue()); }
    constexpr UtcTime AddDays(int days) const { return After(Milliseconds(86'400'000) * days); }
    constexpr UtcTime AddHours(int hours) const { return After(Hours(hours)); }
    constexpr UtcTime AddMinutes(int minutes) const { return After(Milliseconds(60'000) * minutes); }
    constexpr UtcTime AddSeconds(int seconds) const { return After(Seconds(seconds)); }
    constexpr UtcTime AddMilliseconds(int milliseconds) const { return After(Milliseconds(milliseconds)); }

    // Both throw an ArgumentOutOfRangeException outside of the years 1 to 9999.
    DateTime ToDateTime() const;
    DateTime ToLocalDateTime() const;

    // The number of periods begun, and of those completed; 0 for a zero period.
    static int GetPeriodIndex(UtcTime from, UtcTime to, Milliseconds period);
    static int GetPeriodCount(UtcTime from, UtcTime to, Milliseconds period);
};
inline constexpr UtcTime UtcTime::FarFuture{9'000'000'000'000'000'000};

struct UtcSeconds : IntLike<UtcSeconds> {
    using IntLike::IntLike;
    constexpr explicit UtcSeconds(UtcTime time) : IntLike(static_cast<int>(time.GetValue() / 1000)) {}
    constexpr operator UtcTime() const { return UtcTime(GetValue() * std::int64_t{1000}); }

    constexpr bool IsFutureThan(UtcSeconds other) const { return *this > other; }
    constexpr bool IsFutureThanOrSameMoment(UtcSeconds other) const { return *this >= other; }
    constexpr bool IsPastThan(UtcSeconds other) const { return *this < other; }
    constexpr bool IsPastThanOrSameMoment(UtcSeconds other) const { return *this <= other; }

    constexpr UtcSeconds After(Seconds span) const { return UtcSeconds(GetValue() + span.GetValue()); }
    friend constexpr UtcSeconds operator+(UtcSeconds time, Seconds span) { return time.After(span); }
    friend constexpr UtcSeconds operator+(Seconds span, UtcSeconds time) { return time.After(span); }
    friend constexpr UtcSeconds operator-(UtcSeconds time, Seconds span) { return time.After(-span); }
    friend constexpr Seconds operator-(UtcSeconds to, UtcSeconds from) {
        return Seconds(to.GetValue() - from.GetValue());
    }
    DateTime ToDateTime() const;
};

}
