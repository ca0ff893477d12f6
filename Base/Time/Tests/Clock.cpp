/*
 * Checks the clock and its time machine, the routine that calls every second, time zones, game
 * dates, their converter and the calendar. ClockTest pairs a clock of its own with the shared
 * instance of ClockDebugPrefs, whose state would otherwise leak from one test into the next. Where
 * time really runs, the expectations leave a second of tolerance; with a FixedClock or a frozen
 * time machine they are exact. Expected moments are mostly written as UTC dates through At.
 */
#include "Base/Time/Calendar.h"
#include "Base/Time/ClockDebugPrefs.h"
#include "Base/Time/Tests/Device.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Base {

namespace {

UtcTime At(const CalendarDate& date) { return ToUtcTime(DateTime(date, DateTimeKind::Utc)); }

}

class ClockTest : public DeviceTest {
protected:
    void TearDown() override {
        // Has to come before the offset is cleared, because unfreezing turns the distance to the
        // frozen time into an offset.
        timeMachine.SetFreeze(false);
        timeMachine.SetOffsetMs(0);
        timeMachine.ResetTimeScale();
        DeviceTest::TearDown();
    }
    Clock clock;
    ClockDebugPrefs& timeMachine = ClockDebugPrefs::Instance();
};

TEST_F(ClockTest, IsAheadOfTheDeviceByItsOffset) {
    const DateTime noon({2024, 3, 5, 12}, DateTimeKind::Local);
    EXPECT_EQ(At({2024, 3, 5, 12}), clock.TranslateDeviceTime(DateTime({2024, 3, 5, 12}, DateTimeKind::Utc)));
    // What noon of local time is in UTC depends on the device, so the expected value is computed
    // and not written out.
    EXPECT_EQ(noon.ToUniversalTime().Milliseconds(), clock.TranslateDeviceTime(noon).GetValue());
    ClockUtils::SetAdjustOffset_NowToBeTime(clock, Seconds(100));
    ClockUtils::AddAdjustOffset(clock, Seconds(5));
    // 100 s were set and 5 s added. The tolerance covers the time that passes between the calls.
    EXPECT_NEAR(105'000, static_cast<double>(ClockUtils::Now(clock).GetValue()), 1000);
    ClockUtils::SetAdjustOffset_NowToBeZero(clock);
    EXPECT_NEAR(0, static_cast<double>(ClockUtils::Now(clock).GetValue()), 1000);
    // 500,000 hours of 3,600,000 ms each.
    EXPECT_EQ(UtcTime(1'800'000'000'000), ClockUtils::Now(FixedClock::HourSinceEpoch(500'000)));
}

TEST_F(ClockTest, GoesOnWhereItWasFrozen) {
    timeMachine.SetFreeze(true);
    timeMachine.SetFreezeTime(DateTime::UtcNow().AddMilliseconds(-300'000));
    const UtcTime frozen = ClockUtils::Now(clock);
    // Freezing what is already frozen must not take a new time: the check below still counts from
    // the first one.
    timeMachine.SetFreeze(true);
    timeMachine.PlusOffset15S();
    EXPECT_EQ(frozen.AddSeconds(15), ClockUtils::Now(clock));
    timeMachine.SetFreeze(false);
    // Frozen 300 s in the past and moved on by 15 s, the clock keeps the remaining 285 s as its
    // offset and goes on without a jump.
    EXPECT_NEAR(-285'000, static_cast<double>(timeMachine.OffsetMs()), 1000);
    EXPECT_NEAR(15'000, static_cast<double>((ClockUtils::Now(clock) - frozen).GetValue()), 1000);
}

TEST_F(ClockTest, KeepsItsScaleBetween0And100) {
    // From a scale of 1, two steps down would lead to -1, and one step up from 99.5 would lead to
    // 100.5. Both must stop at the bounds.
    timeMachine.DecreaseTimeScale1();
    timeMachine.DecreaseTimeScale1();
    EXPECT_EQ(0, timeMachine.TimeScale());
    timeMachine.SetTimeScale(99.5f);
    timeMachine.IncreaseTimeScale1();
    EXPECT_EQ(100, timeMachine.TimeScale());
    timeMachine.ResetTimeScale();
    EXPECT_EQ(1, timeMachine.TimeScale());
}

TEST_F(ClockTest, CallsEverySecond) {
    const FixedClock fixed(UtcTime(5000));
    Component& behaviour = SceneObject::Create<Transform>("views");
    int calls = 0;
    ClockUtils::StartCoroutine_EverySeconds(behaviour, fixed, [&](UtcTime now, Seconds elapsed) {
        EXPECT_EQ(UtcTime(5000), now);
        EXPECT_EQ(Seconds(calls), elapsed);
        timeMachine.PlusOffset(Milliseconds(0));
        // The first call makes this 1 < 1, so the procedure returns false and the routine must end
        // after a single call.
        return ++calls < 1;
    });
    FrameLoop::Run(0.3f);
    EXPECT_EQ(1, calls);
}

TEST_F(ClockTest, CountsSecondsFromTheFirstCall) {
    Component& behaviour = SceneObject::Create<Transform>("views");
    timeMachine.SetFreeze(true);
    std::vector<int> seconds;
    ClockUtils::StartCoroutine_EverySeconds(behaviour, clock, [&](UtcTime, Seconds elapsed) {
        seconds.push_back(elapsed.GetValue());
        // While frozen, the clock moves only here. The four calls therefore come at 0, 1.25, 2.5
        // and 3.75 s, which round to 0, 1, 2 and 4.
        timeMachine.PlusOffset(Milliseconds(1250));
        return seconds.size() < 4;
    });
    for (int frame = 0; frame < 30; ++frame) FrameLoop::Run(0.25f);
    // Halves go to the even neighbour.
    EXPECT_EQ((std::vector{0, 1, 2, 4}), seconds);
}

TEST_F(ClockTest, KnowsPacificTime) {
    const DateTime july({2024, 7, 1, 4}, DateTimeKind::Utc);
    // Eight hours back even in July, when summer time would make it seven and the result 21:00.
    EXPECT_EQ(DateTime({2024, 6, 30, 20}), ClockUtils::ConvertUTCToPST(july));
    EXPECT_EQ(july, ClockUtils::ConvertPSTToUTC(ClockUtils::ConvertUTCToPST(july)));
    EXPECT_EQ(DateTime({2024, 7, 1, 13}), ClockUtils::ConvertUTCToTimeZone(ToUtcTime(july), "Korea Standard Time"));
    // Zones of the system do follow summer time: Paris is two hours ahead in July, not one.
    EXPECT_EQ(DateTime({2024, 7, 1, 6}), ClockUtils::ConvertUTCToTimeZone(july, "Europe/Paris"));
    EXPECT_THROW(ClockUtils::ConvertUTCToTimeZone(july, "Nowhere"), KeyNotFoundException);
    EXPECT_EQ(At({2024, 2, 1, 8}), ClockUtils::GetBeginOfNextMonth(At({2024, 1, 31, 7, 59})));
    // In Pacific time this is still 23:59 on 31 January, so the next month begins only a minute
    // later.
    EXPECT_EQ(At({2024, 2, 1, 8}), ClockUtils::GetBeginOfNextMonth(At({2024, 2, 1, 7, 59})));
    // A moment at which a month begins belongs to that month, so the answer is the following one,
    // here across the end of the year.
    EXPECT_EQ(At({2025, 1, 1, 8}), ClockUtils::GetBeginOfNextMonth(At({2024, 12, 1, 8})));
}

TEST(GameDate, ReadsDates) {
    EXPECT_EQ(GameDate(1), GameDate::Parse("1970-01-02"));
    // 19,723 days lead to 1 January 2024, and 31 + 29 + 4 more to 5 March.
    EXPECT_EQ(GameDate(19'787), GameDate::Parse("2024-03-05"));
    // The three bad texts fail at different steps: a missing part, a part that is no number, and a
    // day that February does not have.
    EXPECT_THROW(GameDate::Parse("2024-03"), IndexOutOfRangeException);
    EXPECT_THROW(GameDate::Parse("2024-March-05"), FormatException);
    EXPECT_THROW(GameDate::Parse("2024-02-30"), ArgumentOutOfRangeException);
}

TEST(GameDate, ValuesHoldForOneDay) {
    const GameDateInt visits(GameDateValueSerde{3, GameDate(100)});
    EXPECT_EQ(3, visits.TryGet(GameDate(100)));
    EXPECT_FALSE(visits.TryGet(GameDate(101)));
    EXPECT_EQ(7, visits.GetOrDefault(GameDate(99), 7));
    EXPECT_EQ("value=3 validUpToDate=100", visits.ToString());
}

TEST(GameDateConverter, BeginsDaysAtPacificMidnight) {
    const auto pacific = GameDateConverter::CreateBasePST();
    // The last millisecond before 08:00 UTC still belongs to the day before.
    EXPECT_EQ(GameDate(19'786), pacific.GetDateOf(At({2024, 3, 5, 7, 59, 59, 999})));
    EXPECT_EQ(GameDate(19'787), pacific.GetDateOf(At({2024, 3, 5, 8})));
    EXPECT_EQ(UtcTime(28'800'000), pacific.GetBeginTimeOf(GameDate(0)));
    // The checkpoint may lie on any day: that of 1999 leaves the same eight hours as one of 1970
    // would.
    EXPECT_EQ(GameDate(19'787), GameDateConverter::GetDateOf(At({2024, 3, 5, 8}), At({1999, 1, 1, 8})));
}

TEST(GameDateConverter, BeginsWeeksOnSunday) {
    const auto pacific = GameDateConverter::CreateBasePST();
    // Day 3 is the first Sunday. The rows stand on both sides of the changes: on a Sunday the next
    // week is seven days away (3 gives 10), and on a Monday so is the next Monday (4 gives 11).
    struct {
        int Date;
        DayOfWeek Day;
        int Week, NextWeek, NextMonday;
    } const cases[]{
        {0, DayOfWeek::Thursday, 0, 3, 4}, {2, DayOfWeek::Saturday, 0, 3, 4},   {3, DayOfWeek::Sunday, 1, 10, 4},
        {4, DayOfWeek::Monday, 1, 10, 11}, {9, DayOfWeek::Saturday, 1, 10, 11}, {10, DayOfWeek::Sunday, 2, 17, 11},
    };
    for (const auto& expected : cases) {
        // Adds the date to a failure's message, as the rows share the same expectations.
        SCOPED_TRACE(expected.Date);
        const GameDate date(expected.Date);
        EXPECT_EQ(expected.Day, pacific.GetDayOfWeek(date));
        EXPECT_EQ(expected.Week, pacific.GetWeekOf(date));
        EXPECT_EQ(GameDate(expected.NextWeek), pacific.GetBeginDayOfNextWeek(date));
        EXPECT_EQ(GameDate(expected.NextMonday), pacific.GetBeginDayOfNextDayOfWeek(date, DayOfWeek::Monday));
    }
}

TEST_F(ClockTest, CalendarKnowsToday) {
    const FixedClock now(At({2024, 3, 5, 9}));
    Calendar calendar(now, GameDateConverter::CreateBasePST());
    EXPECT_EQ(GameDate(19'787), calendar.Today());
    EXPECT_EQ(At({2024, 3, 6, 8}), calendar.GetBeginTimeOfTomorrow());
    // 5 March 2024 is a Tuesday, so the next week begins on Sunday, the 10th.
    EXPECT_EQ(At({2024, 3, 10, 8}), calendar.GetBeginTimeOfNextWeek());
    // 07:00 UTC is before the day begins at 08:00, so this moment counts as 3 March, two days
    // before today.
    EXPECT_EQ(2, calendar.GetDeltaDayByToday(At({2024, 3, 4, 7})));
    // Only the time of day matters here, not the year: days now begin at 12:00 UTC, and 09:00 on 5
    // March falls back to the day before.
    calendar.Adjust(At({2020, 1, 1, 12}));
    EXPECT_EQ(GameDate(19'786), calendar.Today());
}

}
