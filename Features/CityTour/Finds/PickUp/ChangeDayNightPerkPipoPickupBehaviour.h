#pragma once

#include <vector>

#include "Base/Types/PipoKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

class DayNightCurveProvider;
class FixedDayNightTimeBehaviour;

// Around some Pipos day and night take turns. Its object, which changes the time, is active only with them.
class ChangeDayNightPerkPipoPickupBehaviour : public Component {
public:
    void Init(PerkKey perkKey);
    // It stays day.
    void Exit();

    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<ChangeDayNightPerkPipoPickupBehaviour>& record);

private:
    Task<> RepeatAsync(CancellationToken token);

    Handle<FixedDayNightTimeBehaviour> _fixedDayNightTimeBehaviour;
    Handle<DayNightCurveProvider> _dayNightCurveProvider;
    std::vector<PerkKey> _keys;
    // In seconds.
    float _time = 2;
    bool _isDay = false;
    CancellationSource _cts;
};

}
