/*
 * Checks the text helpers, the formatting of numbers and placeholders, and dates, mostly by tables
 * of inputs with the results they must give. The tests of the fixture DateTimeInSeoul run with the
 * device's zone set to Seoul, nine hours ahead of UTC, so that a mix-up of local time and UTC
 * shows in the result. The other date tests stay with calendar fields and do not depend on the
 * zone.
 */
#include "Engine/Core/Text.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "Engine/Core/DateTime.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Format.h"

namespace Nimb::Engine {

TEST(Text, CountsAndCutsInUtf16Units) {
    const std::string text = "한a😀b";
    // The emoji takes a surrogate pair: 1 + 1 + 2 + 1 units. Three units from index 1 are
    // therefore the "a" and the whole pair.
    EXPECT_EQ(5u, Utf16Length(text));
    EXPECT_EQ("a😀", Utf16Substring(text, 1, 3));
    EXPECT_EQ("", Utf16Substring(text, 9));
    EXPECT_EQ(text, ToUtf8(ToUtf16(text)));
    // The literal is in two pieces because a hexadecimal escape would swallow the "b" as one more
    // digit.
    EXPECT_EQ("a\uFFFDb", ToUtf8(ToUtf32("a\xFF"
                                         "b")));
    // An overlong spelling of the null character, which UTF-8 forbids.
    EXPECT_FALSE(IsValidUtf8("\xC0\x80"));
}

TEST(Text, SplitsAndJoins) {
    EXPECT_EQ((std::vector<std::string>{"a", "", "b", ""}), Split("a,,b,", ','));
    EXPECT_EQ((std::vector<std::string>{"a", "b"}), Split("a,,b,", ',', SplitOptions::RemoveEmpty));
    EXPECT_EQ((std::vector<std::string>{""}), Split("", ','));
    EXPECT_EQ((std::vector<std::string>{"a", "b"}), Split("a::b", "::"));
    EXPECT_EQ("a, b", Join(", ", {"a", "b"}));
    // Goes on behind each replacement; looking again at the inserted "a" would find another match.
    EXPECT_EQ("xaxa", Replace("aaaa", "aa", "xa"));
}

TEST(Text, ParsesWholeNumbersOnly) {
    EXPECT_EQ(-12, ParseInt(" -12 "));
    EXPECT_EQ(7, ParseInt("+7"));
    // 2147483648 is one more than an int holds.
    for (const char* wrong : {"", "1x", "+-1", "2147483648", "1 2"}) EXPECT_FALSE(ParseInt(wrong)) << wrong;
    EXPECT_EQ(0.5, ParseDouble("0.5"));
}

TEST(FormatText, FillsPlaceholders) {
    // Doubled braces stand for one, so the outer pairs are text and the inner pair is the
    // placeholder.
    EXPECT_EQ("{a} 1,234 b", FormatText("{{{0}}} {1:N0} {2}", "a", 1234, std::string("b")));
    EXPECT_EQ("[  7] [7  ]", FormatText("[{0,3}] [{0,-3}]", 7));
    EXPECT_EQ("25 % 0.1", FormatText("{0:P0} {1}", 0.25, 0.1f));
    EXPECT_EQ("{12}", FormatText("{0:{{0}}}", 12));
    // There is one argument, so index 1 is out of range, and an absurd width is refused rather
    // than padded.
    for (const char* broken : {"{", "}", "{x}", "{1}", "{0", "{0,}", "{-1}", "{0:{}", "{0,2000000000}"}) {
        EXPECT_THROW(FormatText(broken, 1), FormatException) << broken;
    }
}

TEST(FormatNumber, FollowsTheInvariantCulture) {
    // 9007199254740993 is 2^53 + 1, which a double cannot hold, so whole numbers must not pass
    // through one. Halves round away from zero, 2.5 to 3, and 2.675 counts as written although its
    // double lies slightly lower. Sections split by semicolons serve positive, negative and zero
    // values.
    const struct {
        FormatArgument value;
        const char* format;
        const char* expected;
    } cases[] = {
        {1234567, "N0", "1,234,567"},
        {-1234, "N0", "-1,234"},
        {0, "N0", "0"},
        {9007199254740993, "N0", "9,007,199,254,740,993"},
        {5, "D3", "005"},
        {-5, "D3", "-005"},
        {255, "X", "FF"},
        {255, "x4", "00ff"},
        {1.5, "F0", "2"},
        {2.5, "F0", "3"},
        {2.675, "F2", "2.68"},
        {-0.001, "F2", "0.00"},
        {1234.5, "#,##0.##", "1,234.5"},
        {0.5, "0%", "50%"},
        {0.123, "0.0", "0.1"},
        {3, "00", "03"},
        {0, "#", ""},
        {1e20, "", "1E+20"},
        {0.25, "", "0.25"},
        {1234.5, "N", "1,234.50"},
        {9007199254740993, "#,0", "9,007,199,254,740,993"},
        {3, "+0;-0", "+3"},
        {-3, "+0;-0", "-3"},
        {0, "+0;-0;none", "none"},
        {-7, "0'%' \\#", "-7% #"},
        {7, "0%", "700%"},
    };
    for (const auto& [value, format, expected] : cases) EXPECT_EQ(expected, value.ToString(format)) << format;
    EXPECT_THROW(FormatNumber(1.0, "Q"), FormatException);
}

class DateTimeInSeoul : public testing::Test {
protected:
    // The device's zone is read when it is asked for, so the test can move the device.
    void SetUp() override { Move("Asia/Seoul"); }
    // Sets UTC whatever the zone was before, so later tests in the process run with that.
    void TearDown() override { Move("UTC"); }
    static void Move(const char* zone) {
        setenv("TZ", zone, 1);
        // Makes the C library take up the changed variable.
        tzset();
    }
};

TEST_F(DateTimeInSeoul, MovesBetweenClocks) {
    ASSERT_EQ("Asia/Seoul", DeviceTimeZone());
    const DateTime local({2024, 3, 5, 10}, DateTimeKind::Local);
    EXPECT_EQ((CalendarDate{2024, 3, 5, 1}), local.ToUniversalTime().Date());
    EXPECT_EQ(local, local.ToUniversalTime().ToLocalTime());
    // Paris is two hours ahead of UTC in July, so this needs the zone's summer time.
    EXPECT_EQ((CalendarDate{2024, 7, 1, 2}), DateTime({2024, 7, 1}, DateTimeKind::Utc).ToZone("Europe/Paris").Date());
    EXPECT_THROW(local.ToZone("Nowhere/Land"), KeyNotFoundException);
}

TEST_F(DateTimeInSeoul, ParsesDates) {
    const auto utc = [](const char* text) { return DateTime::Parse(text).ToUniversalTime().Date(); };
    EXPECT_EQ((CalendarDate{2024, 3, 5, 18}), utc("2024-03-05T10:00:00-08:00"));
    EXPECT_EQ((CalendarDate{2024, 3, 5, 10}), utc("2024-03-05 10:00:00Z"));
    // As the rules for tables want them.
    EXPECT_EQ((CalendarDate{2024, 1, 1, 8}), utc("2024-01-01 T00:00:00 -08:00"));
    EXPECT_EQ((CalendarDate{2024, 1, 1, 21, 30}), utc("1/1/2024 9:30 PM Z"));
    EXPECT_EQ((CalendarDate{2024, 1, 1, 0, 5}), utc("2024-01-01 12:05 am +00"));
    // Read month first and, without an offset, as local time: midnight in Seoul is 15:00 UTC on
    // the day before.
    EXPECT_EQ((CalendarDate{2024, 3, 4, 15}), utc("03/05/2024"));
    EXPECT_EQ((CalendarDate{2024, 3, 5, 10}), DateTime::ParseExact("2024-03-05-10", "yyyy-MM-dd-HH").Date());
    for (const char* wrong :
         {"", "yesterday", "2024-13-01", "2023-02-29", "2024-03-05T25:00", "2024-03-05Tx", "2024-03-05 13:00 PM"}) {
        EXPECT_THROW(DateTime::Parse(wrong), FormatException) << wrong;
    }
    EXPECT_THROW(DateTime::ParseExact("2024-3-05-10", "yyyy-MM-dd-HH"), FormatException);
}

TEST_F(DateTimeInSeoul, KeepsToTheCalendarAtItsEnds) {
    // Nine hours on in Seoul, or eight in UTC, these would fall in the year 10000; the result has
    // to stay in the last year.
    for (const char* last : {"9999-12-31T23:59:59Z", "9999-12-31 T23:59:59 -08:00"}) {
        EXPECT_EQ(9999, DateTime::Parse(last).Date().Year) << last;
    }
    // Midnight at +09:00 is 15:00 UTC of the day before, which would be before year 1.
    EXPECT_EQ(1, DateTime::Parse("0001-01-01T00:00:00+09:00").Date().Year);
    EXPECT_EQ(DateTime(), DateTime().ToUniversalTime());
}

TEST(DateTime, ClampsTheDayToTheMonth) {
    EXPECT_EQ((CalendarDate{2024, 2, 29, 7}), DateTime({2024, 1, 31, 7}).AddMonths(1).Date());
    EXPECT_EQ((CalendarDate{2023, 12, 31}), DateTime({2024, 1, 31}).AddMonths(-1).Date());
    // Clamping belongs to AddMonths; a date given outright must exist.
    EXPECT_THROW(DateTime({2023, 2, 29}), ArgumentOutOfRangeException);
}

TEST(DateTime, IsWrittenByPattern) {
    const DateTime time({2024, 3, 5, 14, 7, 9, 45});
    EXPECT_EQ("Tuesday, 05 March 2024", time.ToString("D"));
    EXPECT_EQ("24.3.5 2:07 PM 045", time.ToString("yy.M.d h:mm tt fff"));
    EXPECT_EQ("5. Mar h", time.ToString("d. MMM 'h'"));
    // The percent sign marks a single letter as a custom pattern, since a lone letter such as "D"
    // names a standard one.
    EXPECT_EQ("3", time.ToString("%M"));
}

}
