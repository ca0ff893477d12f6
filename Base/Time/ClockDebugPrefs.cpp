/*
 * Keeps the debug time settings and turns a thaw into an offset.
 */
#include "Base/Time/ClockDebugPrefs.h"

#include <algorithm>

#include "Base/Time/DeviceTime.h"

namespace Nimb::Base {

ClockDebugPrefs& ClockDebugPrefs::Instance() {
    static ClockDebugPrefs instance;
    return instance;
}

void ClockDebugPrefs::SetFreeze(bool freeze) {
    // Freezing twice would otherwise move the frozen moment.
    if (freeze == Freeze()) return;
    _freeze.Set(freeze);
    const DateTime now = DeviceTime();
    if (freeze) {
        SetFreezeTime(now);
    } else {
        // Frozen at 10:00 and released at 10:05, the offset drops by five minutes and the game
        // goes on from 10:00.
        PlusOffset(Milliseconds(FreezeTime().Milliseconds() - now.Milliseconds()));
        _freezeTime.Delete();
    }
}

DateTime ClockDebugPrefs::FreezeTime() const {
    return DateTime::FromMilliseconds(_freezeTime.GetOrDefault(0), DateTimeKind::Utc);
}

void ClockDebugPrefs::SetFreezeTime(DateTime time) { _freezeTime.Set(time.ToUniversalTime().Milliseconds()); }

void ClockDebugPrefs::StepTimeScale(float step) { SetTimeScale(std::clamp(TimeScale() + step, 0.0f, 100.0f)); }

}
