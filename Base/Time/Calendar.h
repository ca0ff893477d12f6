/*
 * Maps points in time to game dates and weeks, with a clock for the present and a converter for
 * where days begin. Questions about now go through Today(), the others straight to the converter.
 */
#pragma once

#include "Base/Time/ClockUtils.h"
#include "Base/Time/GameDateConverter.h"

namespace Nimb::Base {

// Answers for today. Everything that the game counts or resets by day or week follows it.
class Calendar : public Object {
public:
    // The clock is only referred to and must outlive the calendar.
    Calendar(const IClock& clock, const GameDateConverter& gameDateConverter)
        : _clock(clock), _gameDateConverter(gameDateConverter) {}

    const IClock& Clock() const { return _clock; }
    // From now on, days begin at another time.
    void Adjust(UtcTime checkpointOfSomeDay) { _gameDateConverter = GameDateConverter(checkpointOfSomeDay); }

    // Reads the clock on each call, so two calls around the start of a day can differ. Keep the
    // result where several steps must agree.
    GameDate Today() const { return GetDateOf(ClockUtils::Now(_clock)); }
    UtcTime GetBeginTimeOfTomorrow() const { return GetBeginTimeOfDate(Today().Tomorrow()); }
    UtcTime GetBeginTimeOfNextWeek() const { return _gameDateConverter.GetBeginTimeOfNextWeek(Today()); }
    // Counts starts of days, not spans of 24 hours. If days begin at 05:00, then 04:59 to 05:01 is
    // 1.
    int GetDeltaDay(UtcTime fromTime, UtcTime toTime) const { return GetDateOf(toTime) - GetDateOf(fromTime); }
    // Positive for times before today, negative for later days.
    int GetDeltaDayByToday(UtcTime fromTime) const { return Today() - GetDateOf(fromTime); }

    GameDate GetDateOf(UtcTime time) const { return _gameDateConverter.GetDateOf(time); }
    UtcTime GetBeginTimeOfDate(GameDate date) const { return _gameDateConverter.GetBeginTimeOf(date); }
    DayOfWeek GetDayOfWeek(GameDate date) const { return _gameDateConverter.GetDayOfWeek(date); }
    int GetWeekOf(UtcTime time) const { return _gameDateConverter.GetWeekOf(time); }
    int GetWeekOf(GameDate date) const { return _gameDateConverter.GetWeekOf(date); }
    GameDate GetBeginDayOfNextWeek(GameDate date) const { return _gameDateConverter.GetBeginDayOfNextWeek(date); }
    GameDate GetBeginDayOfNextDayOfWeek(GameDate date, DayOfWeek dayOfWeek) const {
        return _gameDateConverter.GetBeginDayOfNextDayOfWeek(date, dayOfWeek);
    }

private:
    const IClock& _clock;
    GameDateConverter _gameDateConverter;
};

}
