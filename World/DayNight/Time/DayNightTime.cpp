/*
 * Turns elapsed time into a progress through the day and lets a component put a fixed time in
 * place of a scene's usual one. The override pushes its time when enabled and removes it when
 * disabled.
 */
#include "World/DayNight/Time/DayNightTime.h"

#include "Base/Types/Constants.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<GlobalDayNightTime> registeredGlobalDayNightTime;
const RegisterComponent<FixedDayNightTimeBehaviour> registeredFixedDayNightTimeBehaviour;
const RegisterComponent<DayNightTimeOverride> registeredDayNightTimeOverride;

constexpr Seconds dayLength(Const::DayTimeInSec);

}

void GlobalDayNightTime::UpdateToTime(Milliseconds time) {
    // The remainder is taken before the cast to float, so precision doesn't suffer as the days add
    // up. A negative time gives a negative progress.
    _progress =
        static_cast<float>((time % dayLength).GetValue()) / static_cast<float>(Milliseconds(dayLength).GetValue());
}

void FixedDayNightTime::Describe(Record<FixedDayNightTime>& record) { record.Fields<&FixedDayNightTime::_progress>(); }

void FixedDayNightTimeBehaviour::Describe(ComponentRecord<FixedDayNightTimeBehaviour>& record) {
    record.Fields<&FixedDayNightTimeBehaviour::_time>();
}

void DayNightTimeOverride::OnEnable() {
    if (!_dayNightTimeProvider) return;
    // Remembered so that OnDisable removes the time from the very provider it was pushed to.
    _overridden = *_dayNightTimeProvider;
    _overridden->Push(*_dayNightTime);
}
void DayNightTimeOverride::OnDisable() {
    if (_overridden && _dayNightTime) _overridden->Remove(*_dayNightTime);
}

void DayNightTimeOverride::Describe(ComponentRecord<DayNightTimeOverride>& record) {
    using Self = DayNightTimeOverride;
    record.Fields<&Self::_dayNightTime>();
    record.Injects<&Self::_dayNightTimeProvider>();
}

}
