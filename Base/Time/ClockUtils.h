#pragma once

#include <functional>
#include <string_view>

#include "Base/Time/Clock.h"
#include "Base/Types/TimeParsing.h"
#include "Engine/Objects/Routine.h"

namespace Nimb::Base::ClockUtils {

// The one way to read the game's time.
UtcTime Now(const IClock& clock);

// The device's own time counts here, without the time machine.
void SetAdjustOffset_NowToBeZero(IClockAdjustable& clock);
void SetAdjustOffset_NowToBeTime(IClockAdjustable& clock, Seconds time);
void AddAdjustOffset(IClockAdjustable& clock, Seconds time);

// Is told the time and how long it goes on already; returns whether to go on.
using EverySecond = std::function<bool(UtcTime now, Seconds elapsed)>;
// At once and then every second of game time, until the component goes or the procedure returns false.
RoutineHandle StartCoroutine_EverySeconds(Component& behaviour, const IClock& clock, EverySecond procedure);
Routine Coroutine_EverySeconds(const IClock& clock, EverySecond procedure);

// Const::PSTTimeZone and Const::KSTTimeZone know no summer time. Other zones are those of the system; for an unknown
// one this throws a KeyNotFoundException.
DateTime ConvertUTCToTimeZone(DateTime dateTime, std::string_view timeZoneId);
DateTime ConvertUTCToTimeZone(UtcTime time, std::string_view timeZoneId);
DateTime ConvertUTCToPST(DateTime dateTime);
DateTime ConvertPSTToUTC(DateTime dateTime);
// Months begin at midnight of Pacific time.
UtcTime GetBeginOfNextMonth(UtcTime time);

}
