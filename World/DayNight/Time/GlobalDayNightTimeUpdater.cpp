/*
 * Sets the global time on each Tick from the clock and the start of the first day, which is kept
 * in the preferences.
 */
#include "World/DayNight/Time/GlobalDayNightTimeUpdater.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Framework/System/IFeatureLock.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

GlobalDayNightTimeUpdater::GlobalDayNightTimeUpdater(GlobalDayNightTime& time, const IClock& clock,
                                                     Optional<IFeatureLock> featureLock,
                                                     Optional<PreferenceCollection> preferences)
    : _globalDayNightTime(time), _clock(clock), _featureLock(featureLock), _preferences(preferences) {}

void GlobalDayNightTimeUpdater::Tick() {
    if (_featureLock && _featureLock->IsLocked(FeatureType::DayNightCycle)) {
        // A locked feature means lasting day, and no start is stored until it is unlocked.
        _globalDayNightTime.SetProgress(0);
        return;
    }
    const UtcTime now = ClockUtils::Now(_clock);
    // Must come before the subtraction, which needs the start. An override wins over it but is
    // never stored.
    LoadStartTime(now);
    _globalDayNightTime.UpdateToTime(now - _overrideDayNightStartTime.value_or(_dayNightStartTime));
}

void GlobalDayNightTimeUpdater::LoadStartTime(UtcTime now) {
    // Reads the preferences just once. Without any, the start stays at the default UtcTime and the
    // days count from there.
    if (_dayNightStartTime != UtcTime() || !_preferences) return;
    auto& stored = _preferences->DayNightStartTime;
    // Before the first day there is no night, and the clock may have been ahead then.
    if (!stored.HasKey() || stored.ForceGet() > now) stored.Set(now);
    _dayNightStartTime = stored.ForceGet();
}

}
