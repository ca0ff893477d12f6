/*
 * Fixes the arithmetic of times and spans at its edges: widening, rounding, zero divisors,
 * overflow and periods. It also covers their texts, the calendar limits and the terms that are
 * read from JSON. Expected values sit just beside the limits, so a change in the order of
 * widening, dividing and narrowing fails here.
 */
#include "Base/Types/TimeValues.h"

#include <gtest/gtest.h>

#include "Base/Types/AvailableTerm.h"
#include "Engine/Core/DateTime.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

TEST(TimeValues, WidenBeforeTheyMultiply) {
    // 600 hours are 2'160'000'000 milliseconds, more than the 2'147'483'647 that 32 bits hold, so
    // the product needs 64 bits. The 30 days below pass that limit too.
    EXPECT_EQ(Milliseconds(2'160'000'000), Milliseconds(Hours(600)));
    EXPECT_EQ(UtcTime(2'592'000'001), UtcTime(1).AddDays(30));
    EXPECT_EQ(UtcTime(-1000), UtcTime(1000) + Seconds(-2));
}

TEST(TimeValues, RoundTowardZero) {
    EXPECT_EQ(Seconds(-1), Milliseconds(-1999).FloorToSeconds());
    EXPECT_EQ(UtcSeconds(-1), UtcSeconds(UtcTime(-1999)));
    // The quotient of -1500 and 1000 is -1, which leaves -500, so the remainder keeps the sign of
    // the time.
    EXPECT_EQ(Milliseconds(-500), UtcTime(-1500) % Seconds(1));
    EXPECT_EQ(Milliseconds(2), Milliseconds(5).MultiFloor(0.5));
    EXPECT_EQ(3, Milliseconds(2001).DivideCeil(Milliseconds(1000)));
}

TEST(TimeValues, DivideByZeroAndByMinusOne) {
    const Milliseconds least(INT64_MIN);
    EXPECT_EQ(0, least / Milliseconds::Zero);
    EXPECT_EQ(least, least % Milliseconds::Zero);
    // The true quotient is one more than 64 bits hold, so it wraps to the least value. The
    // remainder then comes out as zero.
    EXPECT_EQ(INT64_MIN, least / Milliseconds(-1));
    EXPECT_EQ(Milliseconds::Zero, least % Milliseconds(-1));
    // Division by a zero float gives infinity, which is held at the greatest value.
    EXPECT_EQ(Milliseconds(INT64_MAX), Milliseconds(1).DivFloor(0));
    EXPECT_EQ(0, UtcTime::GetPeriodIndex(UtcTime(0), UtcTime(5), Milliseconds::Zero));
}

TEST(TimeValues, CountPeriods) {
    const UtcTime t(1'000'000);
    const Milliseconds second(1000);
    EXPECT_EQ(0, UtcTime::GetPeriodIndex(t, t, second));
    // A single millisecond begins the first period, while 1999 milliseconds complete just one.
    EXPECT_EQ(1, UtcTime::GetPeriodIndex(t, t + Milliseconds(1), second));
    EXPECT_EQ(1, UtcTime::GetPeriodCount(t, t + Milliseconds(1999), second));
    EXPECT_EQ(-1, UtcTime::GetPeriodCount(t + Milliseconds(1999), t, second));
}

TEST(TimeValues, LogSpansThatAreTooLongForSeconds) {
    std::vector<std::string> lines;
    // The listener writes to the vector by reference, so it is declared after it and goes first.
    const Log::Listener listener([&](const LogLine& line) { lines.push_back(line.Text); });
    // 2'147'483'648 seconds are one too many, so this logs and wraps to the least value. The span
    // below is cut to -2'147'483'648, which still fits, so a single line is expected.
    EXPECT_EQ(Seconds(INT32_MIN), Seconds(Milliseconds(2'147'483'648'000)));
    EXPECT_EQ(Seconds(INT32_MIN), Seconds(Milliseconds(-2'147'483'648'999)));
    EXPECT_EQ(std::vector<std::string>{"[Milliseconds] 오버플로우가 발생했습니다."}, lines);
}

TEST(TimeValues, HaveTexts) {
    EXPECT_EQ("02:03", Milliseconds(3'723'000).ToString_MMSS());
    EXPECT_EQ("01:02:03", Milliseconds(3'723'000).ToString_HHMMSS());
    // Hours are not reduced to days, so they may take three digits.
    EXPECT_EQ("100:00:01", Milliseconds(360'001'000).ToString_HHMMSS());
    EXPECT_EQ("1d 01:02 3", Seconds(90'123).Format(R"(d'd 'hh\:mm\ %s)"));
    // The sign is lost, and the F letters cut "050" to "05".
    EXPECT_EQ("0.05", FormatTimeSpan(TimeSpan(-50), R"(s\.FFF)"));
    // In turn: a colon without a backslash, too many letters, a backslash with nothing behind it,
    // an open quote and an unknown letter.
    for (const char* broken : {"hh:mm", "hhh", "\\", "'h", "x"}) {
        EXPECT_THROW(Seconds(1).Format(broken), FormatException) << broken;
    }
}

TEST(TimeValues, NeverHasNoDate) {
    EXPECT_EQ("2024-03-01 18:00", UtcTime(1'709'316'000'000).ToDateTime().ToString("yyyy-MM-dd HH:mm"));
    EXPECT_THROW(UtcTime::FarFuture.ToDateTime(), ArgumentOutOfRangeException);
}

TEST(UtcFromTo, ContainsBothEnds) {
    const UtcFromTo span(UtcTime(1000), UtcTime(3000));
    EXPECT_TRUE(span.Contains(UtcTime(1000)) && span.Contains(UtcTime(3000)));
    EXPECT_FALSE(span.Contains(UtcTime(999)) || span.Contains(UtcTime(3001)));
    // The span is 2000 long and time 0 lies 1000 before its start, hence -0.5; the 01 form clamps
    // this to 0.
    EXPECT_EQ(-0.5F, span.InverseLerp(UtcTime(0)));
    EXPECT_EQ(0, span.InverseLerp01(UtcTime(0)));
    // A span without length does not even contain its own start.
    EXPECT_FALSE(UtcFromTo(UtcTime(5), Milliseconds::Zero).Contains(UtcTime(5)));
    EXPECT_EQ(span, UtcFromTo::Rewind(UtcTime(3000), Milliseconds(2000)));
}

TEST(AvailableTerm, TakesHoursOfPacificTime) {
    const auto term = Json::Read<AvailableTerm>(R"({"Start":"2024-03-01-10","End":"2024-07-01-10"})");
    EXPECT_EQ("2024-03-01 18:00", term.FromTo->From.ToDateTime().ToString("yyyy-MM-dd HH:mm"));
    // The July hour shifts by eight hours just as the March one does, so daylight saving plays no
    // part.
    EXPECT_EQ("2024-07-01 18:00", term.FromTo->To().ToDateTime().ToString("yyyy-MM-dd HH:mm"));
    // An empty end leaves the term without a span, whereas a date without its hour throws.
    EXPECT_FALSE(Json::Read<AvailableTerm>(R"({"Start":"2024-03-01-10","End":""})").TryGetFromTo());
    EXPECT_THROW(Json::Read<AvailableTerm>(R"({"Start":"2024-03-01","End":"2024-07-01-10"})"), FormatException);
}

TEST(AvailableDateTerm, TakesAnyDate) {
    const auto term =
        Json::Read<AvailableDateTerm>(R"({"StartDate":"2024-03-01T10:00:00Z","EndDate":"2024-03-01T10:00:01+00:00"})");
    EXPECT_EQ(Milliseconds(1000), term.FromTo->Duration);
}

}
