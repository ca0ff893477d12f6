#pragma once

#include <optional>

#include "Base/Types/TimeValues.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Lets the days pass by the clock on the wall, also while nobody plays, since the account saw its first one begin.
class GlobalDayNightTimeUpdater : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;
    GlobalDayNightTimeUpdater(GlobalDayNightTime& time, const IClock& clock, Optional<IFeatureLock> featureLock,
                              Optional<PreferenceCollection> preferences);

    // Nothing goes back to the account's own.
    void SetOverrideDayNightStartTime(std::optional<UtcTime> time) { _overrideDayNightStartTime = time; }
    // 0 until it is known.
    UtcTime DayNightStartTime() const { return _dayNightStartTime; }
    void Tick() override;

private:
    void LoadStartTime(UtcTime now);

    GlobalDayNightTime& _globalDayNightTime;
    const IClock& _clock;
    Optional<IFeatureLock> _featureLock;
    Optional<PreferenceCollection> _preferences;
    UtcTime _dayNightStartTime;
    std::optional<UtcTime> _overrideDayNightStartTime;
};

}
