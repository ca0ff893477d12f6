/*
 * Stores a frozen moment, an offset and a time scale in preferences, behind one shared instance.
 * Freezing replaces the device's time, while the offset is added in either case, so both can be in
 * force together.
 */
#pragma once

#include "Base/Time/Preferences.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::Base {

// The developers' time machine, which ClockUtils::Now obeys. It lasts over runs.
class ClockDebugPrefs {
public:
    static ClockDebugPrefs& Instance();

    // Every build has it.
    static constexpr bool EnabledTimeMachine() { return true; }
    static constexpr bool DisabledTimeMachine() { return !EnabledTimeMachine(); }

    bool Freeze() const { return _freeze.GetOrDefault(); }
    // When it ends, time goes on from where it stood.
    void SetFreeze(bool freeze);
    DateTime FreezeTime() const;
    // Overwrites the frozen moment without switching the freeze on.
    void SetFreezeTime(DateTime time);
    std::int64_t OffsetMs() const { return _offsetMs.GetOrDefault(0); }
    void SetOffsetMs(std::int64_t offset) { _offsetMs.Set(offset); }

    // Only kept here, for the developers' tools.
    float TimeScale() const { return _timeScale.GetOrDefault(1); }
    // Takes the value as it is; only the steps below keep it from 0 to 100.
    void SetTimeScale(float scale) { _timeScale.Set(scale); }
    void IncreaseTimeScale1() { StepTimeScale(1); }
    void DecreaseTimeScale1() { StepTimeScale(-1); }
    // Deletes the entry, so that the default of 1 applies again.
    void ResetTimeScale() { _timeScale.Delete(); }

    // Adds to what is stored, so repeated calls pile up: 15 and 30 seconds make 45000.
    void PlusOffset(Milliseconds value) { SetOffsetMs(OffsetMs() + value.GetValue()); }
    void PlusOffset15S() { PlusOffset(Seconds::_15); }
    void PlusOffset30S() { PlusOffset(Seconds::_30); }
    void PlusOffset1M() { PlusOffset(Seconds::_1Minute); }
    void PlusOffset5M() { PlusOffset(Seconds::_5Minutes); }
    void PlusOffset30M() { PlusOffset(Seconds::_30Minutes); }
    void PlusOffset1H() { PlusOffset(Seconds::_1Hour); }
    void PlusOffset1D() { PlusOffset(Seconds::_1Day); }

private:
    void StepTimeScale(float step);

    PrefBool _freeze{"ClockDebugPrefs_Freeze", false};
    // Deleted when the freeze ends.
    PrefLong _freezeTime{"ClockDebugPrefs_FreezeTime"};
    PrefLong _offsetMs{"ClockDebugPrefs_OffsetMs"};
    PrefFloat _timeScale{"ClockDebugPrefs_TimeScale"};
};

}
