/*
 * Checks how a duration picks its text key, how the pattern under that key is filled, and what
 * happens when a pattern or style can't be used. The fixture's formatter reads through a repo from
 * a map that is empty at first, so a test sets the patterns it needs and then formats. The last
 * test calls FormatDuration directly, without texts.
 */
#include "Data/Texts/TimeSpanFormatter.h"

#include <gtest/gtest.h>

#include "Data/Texts/DurationText.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/Tests/TextsOfTest.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Data {

using namespace std::chrono_literals;
using Style = TimeSpanFormatStyle;

namespace {

struct TimeSpanFormatterTest : testing::Test {
    // Has to be declared first: the provider in Repo refers to this map and Formatter refers to
    // Repo, and members are built in this order and destroyed in reverse.
    Texts All;
    TextRepo Repo{std::make_unique<TextsOfTest>(All)};
    TimeSpanFormatter Formatter{Repo};

    void Set(const TextKey& key, const char* pattern) { All[key.Text()] = pattern; }
};

}

TEST_F(TimeSpanFormatterTest, TakesTheKeyOfTheUnits) {
    const struct {
        TimeSpan duration;
        TextKey key;
    } cases[] = {
        {0s, TimerTextKeys::WithUnitFull_Sec},
        {500ms, TimerTextKeys::WithUnitFull_Sec},
        {-5min, TimerTextKeys::WithUnitFull_Sec},
        {2h, TimerTextKeys::WithUnitFull_Hour},
        {24h + 5s, TimerTextKeys::WithUnitFull_DaySec},
        {25h, TimerTextKeys::WithUnitFull_DayHour},
        {26h + 3min + 4s, TimerTextKeys::WithUnitFull_DayHourMinSec},
    };
    for (const auto& each : cases) EXPECT_EQ(each.key, Formatter.GetFormatKey(each.duration, Style::WithUnitFull));

    const TextKey ofAllStyles[] = {TimerTextKeys::PreferNumber_Min, TimerTextKeys::WithUnitOptionalSeconds_Min,
                                   TimerTextKeys::WithUnitFull_Min, TimerTextKeys::WithUnitFixedCount2_Min,
                                   TimerTextKeys::WithUnitFixedCount1_Min};
    const Style styles[] = {Style::PreferNumber, Style::WithUnitOptionalSeconds, Style::WithUnitFull,
                            Style::WithUnitFixedCount2, Style::WithUnitFixedCount1};
    for (int i = 0; i < 5; ++i) EXPECT_EQ(ofAllStyles[i], Formatter.GetFormatKey(1min, styles[i]));
}

TEST_F(TimeSpanFormatterTest, FillsThePatternOfTheTexts) {
    Set(TimerTextKeys::PreferNumber_DayHour, R"('th'\:mm)");
    Set(TimerTextKeys::PreferNumber_Hour, R"('th 'hh\:mm)");
    Set(TimerTextKeys::PreferNumber_Sec, "ss");
    Set(TimerTextKeys::WithUnitFull_HourMin, "h'시간 'm'분'");

    // 25h has days and hours, so the pattern of DayHour is taken. Its th becomes 25, all hours
    // together, and mm gives the minutes left over, 00.
    EXPECT_EQ("25:00", Formatter.Format(25h, Style::PreferNumber));
    EXPECT_EQ("03 03:00", Formatter.Format(3h, Style::PreferNumber));
    // Hidden shortens hh and mm, but the total has already been written as 03 by then.
    EXPECT_EQ("03 3:0", Formatter.Format(3h, Style::PreferNumber, LeadingZeros::Hidden));
    EXPECT_EQ("5", Formatter.Format(5s, Style::PreferNumber, LeadingZeros::Hidden));
    EXPECT_EQ("1시간 30분", Formatter.Select(Style::WithUnitFull).Format(0, 0, 90, 0));
}

TEST_F(TimeSpanFormatterTest, ReplacesBrokenLayouts) {
    Set(TimerTextKeys::PreferNumber_Sec, "s seconds");
    Set(TimerTextKeys::WithUnitFull_Sec, "s's'");
    EXPECT_EQ("5s", Formatter.Format(5s, Style::PreferNumber));
    // No style has the number 1, so Select throws, and Format turns to WithUnitFull.
    EXPECT_EQ("5s", Formatter.Format(5s, Style(1)));
    EXPECT_THROW(Formatter.Select(Style(1)), ArgumentOutOfRangeException);

    // A lone s is read as the name of a standard form, so the fallback fails as well.
    Set(TimerTextKeys::WithUnitFull_Sec, "s");
    EXPECT_THROW(Formatter.Format(5s, Style::PreferNumber), FormatException);
}

TEST(FormatDuration, KnowsStandardForms) {
    const TimeSpan duration = 26h + 3min + 4s;
    EXPECT_EQ("1.02:03:04", FormatDuration(duration, ""));
    EXPECT_EQ("-02:00:00.5000000", FormatDuration(-2h - 500ms, "c"));
    EXPECT_EQ("1:2:03:04", FormatDuration(duration, "g"));
    EXPECT_EQ("1:02:03:04.0000000", FormatDuration(duration, "G"));
    EXPECT_EQ("2", FormatDuration(duration, "%h"));
    EXPECT_THROW(FormatDuration(duration, "h"), FormatException);
}

}
