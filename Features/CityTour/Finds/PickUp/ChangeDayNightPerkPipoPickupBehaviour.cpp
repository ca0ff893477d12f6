/*
 * Switches the time of day back and forth around the Pipos listed in _keys. Init starts the
 * endless loop and Exit puts the day back and cancels the loop.
 */
#include "Features/CityTour/Finds/PickUp/ChangeDayNightPerkPipoPickupBehaviour.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "World/DayNight/Model/DayNightCurveProvider.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<ChangeDayNightPerkPipoPickupBehaviour> registeredChangeDayNightPerkPipoPickupBehaviour;
}

void ChangeDayNightPerkPipoPickupBehaviour::Init(PerkKey perkKey) {
    // For other Pipos the object is not activated and no loop starts.
    if (std::ranges::find(_keys, perkKey) == _keys.end()) return;
    Owner().SetActive(true);
    RepeatAsync(_cts.Token());
}

void ChangeDayNightPerkPipoPickupBehaviour::Exit() {
    _fixedDayNightTimeBehaviour->SetProgress(_dayNightCurveProvider->KeyPhases().x);
    // Without this the loop would go on and overwrite the day set above.
    _cts.CancelAndDispose();
}

Task<> ChangeDayNightPerkPipoPickupBehaviour::RepeatAsync(CancellationToken token) {
    const Vector4 phases = _dayNightCurveProvider->KeyPhases();
    _fixedDayNightTimeBehaviour->SetProgress(phases.x);
    while (true) {
        co_await IfAlive(*this, Delay(_time, token));
        // _isDay tells which phase comes next, not the present one. With the defaults, x is set at
        // once, z after 2 seconds and x again after 4.
        _fixedDayNightTimeBehaviour->SetProgress(_isDay ? phases.x : phases.z);
        _isDay = !_isDay;
    }
}

void ChangeDayNightPerkPipoPickupBehaviour::Describe(ComponentRecord<ChangeDayNightPerkPipoPickupBehaviour>& record) {
    using Self = ChangeDayNightPerkPipoPickupBehaviour;
    record.Fields<&Self::_fixedDayNightTimeBehaviour, &Self::_dayNightCurveProvider, &Self::_keys, &Self::_time,
                  &Self::_isDay>();
}

}
