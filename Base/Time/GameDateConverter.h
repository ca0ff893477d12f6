#pragma once

#include "Base/Time/GameDate.h"
#include "Base/Types/TimeValues.h"

namespace Nimb::Base {

// Knows when game days and weeks begin. Weeks begin on Sunday; day 0 is a Thursday.
class GameDateConverter {
public:
    // From any moment at which a day begins, or from how much later than in UTC that is.
    explicit GameDateConverter(UtcTime checkpointOfSomeDay);
    explicit GameDateConverter(Milliseconds baseUtcOffset) : _checkpointOfEpoch(baseUtcOffset.GetValue()) {}
    // Takes what the clocks of the time zone showed at the start of 1970 in UTC.
    static GameDateConverter CreateBaseTimezone(DateTime timezoneEpochUtcTime);
    static GameDateConverter CreateBasePST();

    GameDate GetDateOf(UtcTime time) const;
    static GameDate GetDateOf(UtcTime time, UtcTime checkpointOfSomeDay);
    UtcTime GetBeginTimeOf(GameDate date) const;

    DayOfWeek GetDayOfWeek(GameDate date) const;
    int GetCheckPointDayOfWeek() const;
    int GetWeekOf(GameDate date) const;
    int GetWeekOf(UtcTime time) const { return GetWeekOf(GetDateOf(time)); }

    // These always come after the date, never on it.
    GameDate GetBeginDayOfNextWeek(GameDate date) const;
    UtcTime GetBeginTimeOfNextWeek(GameDate date) const { return GetBeginTimeOf(GetBeginDayOfNextWeek(date)); }
    GameDate GetBeginDayOfNextDayOfWeek(GameDate date, DayOfWeek dayOfWeek) const;

private:
    // When day 0 began.
    UtcTime _checkpointOfEpoch;
};

}
