/*
 * Sets the time of day from the map's settings, once, in the first update in which the room's time
 * is above 0. A dynamic day gets a start time, a fixed one an override on the provider, and
 * OnDestroy takes back both.
 */
#include "Features/MultiPlay/Avatars/Village/MultiPlayDayNightTimeSyncBehaviour.h"

#include "Base/Time/ClockUtils.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/MultiPlay/Model/Settings/PlayMapSettings.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "World/DayNight/Time/GlobalDayNightTimeUpdater.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<MultiPlayDayNightTimeSyncBehaviour> registeredDayNightTimeSync;
}

// Once the room has told its time.
void MultiPlayDayNightTimeSyncBehaviour::OnUpdate() {
    if (_playRoom->Time() <= 0) return;
    // Switched off, so that Apply runs only once.
    SetEnabled(false);
    Apply();
}

void MultiPlayDayNightTimeSyncBehaviour::Apply() {
    switch (_playMapSettings->Get<DayNightStateType>(GeneralSettingType::DayNightState)) {
        case DayNightStateType::DynamicDayNight:
            // The day starts when the room did: at a room time of 90.5 s, the start is set 90500
            // ms before now. Players who join late thus get the same hour.
            return _updater->SetOverrideDayNightStartTime(
                ClockUtils::Now(*_clock) - Milliseconds(static_cast<std::int64_t>(_playRoom->Time() * 1000)));
        case DayNightStateType::FixedDay: return Fix(0);
        case DayNightStateType::FixedNight: return Fix(0.5f);
    }
}

void MultiPlayDayNightTimeSyncBehaviour::Fix(float progress) {
    if (!_dayNightTimeProvider) return;
    // Set before the push, so that the provider does not get an override with an old progress.
    _overrideDayNightTime.SetProgress(progress);
    _overridden = _dayNightTimeProvider.target;
    _overridden->Push(_overrideDayNightTime);
}

void MultiPlayDayNightTimeSyncBehaviour::OnDestroy() {
    _updater->SetOverrideDayNightStartTime(std::nullopt);
    // Empty unless Fix has pushed something, so a dynamic day has nothing to remove.
    if (_overridden) _overridden->Remove(_overrideDayNightTime);
}

void MultiPlayDayNightTimeSyncBehaviour::Describe(ComponentRecord<MultiPlayDayNightTimeSyncBehaviour>& record) {
    using Self = MultiPlayDayNightTimeSyncBehaviour;
    record.Injects<&Self::_updater, &Self::_playMapSettings, &Self::_clock, &Self::_playRoom,
                   &Self::_dayNightTimeProvider>();
}

}
