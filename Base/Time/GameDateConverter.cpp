/*
 * Maps moments to day numbers and back by means of one moment, the beginning of day 0. Weekdays
 * and weeks follow from the weekday of that moment, which is added to a day number before dividing
 * by seven.
 */
#include "Base/Time/GameDateConverter.h"

#include "Base/Numbers/Arithmetic.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/Constants.h"

namespace Nimb::Base {

namespace {
constexpr int daysOfWeek = 7;
}

// The beginning of any day leaves the same remainder: 08:00 UTC on 1 January 1999 gives 28,800,000
// ms, which is 08:00 on day 0.
GameDateConverter::GameDateConverter(UtcTime checkpointOfSomeDay)
    : _checkpointOfEpoch((checkpointOfSomeDay % Const::Day).GetValue()) {}

GameDateConverter GameDateConverter::CreateBaseTimezone(DateTime timezoneEpochUtcTime) {
    // Clocks that are eight hours behind show -28,800,000 ms at the epoch; with the sign turned,
    // day 0 begins at 08:00 UTC.
    return GameDateConverter(Milliseconds(-timezoneEpochUtcTime.Milliseconds()));
}

GameDateConverter GameDateConverter::CreateBasePST() {
    return CreateBaseTimezone(ClockUtils::ConvertUTCToPST(Const::UnixEpoch));
}

GameDate GameDateConverter::GetDateOf(UtcTime time) const {
    return GameDate(static_cast<int>((time - _checkpointOfEpoch) / Const::Day));
}

GameDate GameDateConverter::GetDateOf(UtcTime time, UtcTime checkpointOfSomeDay) {
    return GameDateConverter(checkpointOfSomeDay).GetDateOf(time);
}

UtcTime GameDateConverter::GetBeginTimeOf(GameDate date) const { return _checkpointOfEpoch.AddDays(date.GetValue()); }

DayOfWeek GameDateConverter::GetDayOfWeek(GameDate date) const {
    return static_cast<DayOfWeek>(ModPositive(date.GetValue() + GetCheckPointDayOfWeek(), daysOfWeek));
}

int GameDateConverter::GetCheckPointDayOfWeek() const { return _checkpointOfEpoch.ToDateTime().DayOfWeek(); }

int GameDateConverter::GetWeekOf(GameDate date) const {
    // With a Thursday (4) as day 0, day 2 gives 6 / 7 = 0 and day 3 gives 7 / 7 = 1, so the number
    // changes on Sunday.
    return (date.GetValue() + GetCheckPointDayOfWeek()) / daysOfWeek;
}

GameDate GameDateConverter::GetBeginDayOfNextWeek(GameDate date) const {
    // Reverses GetWeekOf: day 3 is in week 1, so the next one begins on day 2 * 7 - 4 = 10.
    return GameDate((GetWeekOf(date) + 1) * daysOfWeek - GetCheckPointDayOfWeek());
}

GameDate GameDateConverter::GetBeginDayOfNextDayOfWeek(GameDate date, DayOfWeek dayOfWeek) const {
    // From Saturday (6) to Monday (1) the difference is -5, which becomes 2 days. A difference of
    // 0 means the same weekday and is stretched to a full week.
    const int days = ModPositive(static_cast<int>(dayOfWeek) - static_cast<int>(GetDayOfWeek(date)), daysOfWeek);
    return GameDate(date.GetValue() + (days == 0 ? daysOfWeek : days));
}

}
