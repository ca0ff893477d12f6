/*
 * Tells the game's time and offers what is built on it: setting the clock's offset, a routine for
 * each second, conversions between time zones and the start of the next month.
 */
#include "Base/Time/ClockUtils.h"

#include "Base/Numbers/Rounding.h"
#include "Base/Time/ClockDebugPrefs.h"
#include "Base/Time/DeviceTime.h"
#include "Base/Types/Constants.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Base::ClockUtils {

UtcTime Now(const IClock& clock) {
    const ClockDebugPrefs& timeMachine = ClockDebugPrefs::Instance();
    // A frozen moment stands in for the device's time, so the clock's and the debug offset still
    // apply to it.
    const DateTime deviceTime = timeMachine.Freeze() ? timeMachine.FreezeTime() : DeviceTime();
    return clock.TranslateDeviceTime(deviceTime).After(Milliseconds(timeMachine.OffsetMs()));
}

void SetAdjustOffset_NowToBeZero(IClockAdjustable& clock) { SetAdjustOffset_NowToBeTime(clock, Seconds::Zero); }

void SetAdjustOffset_NowToBeTime(IClockAdjustable& clock, Seconds time) {
    // With the device at 10000 ms and a wanted time of 60 seconds, the offset becomes 50000.
    clock.AdjustOffsetMs = Milliseconds(time).GetValue() - DeviceTime().Milliseconds();
}

void AddAdjustOffset(IClockAdjustable& clock, Seconds time) { clock.AdjustOffsetMs += Milliseconds(time).GetValue(); }

RoutineHandle StartCoroutine_EverySeconds(Component& behaviour, const IClock& clock, EverySecond procedure) {
    return behaviour.StartRoutine(Coroutine_EverySeconds(clock, std::move(procedure)));
}

Routine Coroutine_EverySeconds(const IClock& clock, EverySecond procedure) {
    const UtcTime start = Now(clock);
    // Calls at once with 0 seconds and goes on until the procedure returns false. The seconds are
    // measured from the start, not counted, so late wake-ups do not add up; after 2.6 seconds it
    // gets 3.
    for (UtcTime now = start; procedure(now, Seconds(RoundHalfToEven((now - start).GetValueAsSeconds())));
         now = Now(clock)) {
        co_yield RoutineWait::Seconds(1);
    }
}

DateTime ConvertUTCToTimeZone(DateTime dateTime, std::string_view timeZoneId) {
    // A fixed eight hours all year, without daylight saving.
    if (timeZoneId == Const::PSTTimeZone) return dateTime.AddHours(-8);
    if (timeZoneId == Const::KSTTimeZone) return dateTime.AddHours(9);
    return dateTime.ToZone(timeZoneId);
}

DateTime ConvertUTCToTimeZone(UtcTime time, std::string_view timeZoneId) {
    return ConvertUTCToTimeZone(time.ToDateTime(), timeZoneId);
}

DateTime ConvertUTCToPST(DateTime dateTime) { return ConvertUTCToTimeZone(dateTime, Const::PSTTimeZone); }
DateTime ConvertPSTToUTC(DateTime dateTime) { return dateTime.AddHours(8); }

UtcTime GetBeginOfNextMonth(UtcTime time) {
    // The month is the one in PST. March 1, 03:00 UTC is still February there, so the result is
    // March 1, 08:00 UTC.
    const CalendarDate next = ConvertUTCToPST(time.ToDateTime()).AddMonths(1).Date();
    return ToUtcTime(ConvertPSTToUTC(DateTime({next.Year, next.Month}, DateTimeKind::Utc)));
}

}
