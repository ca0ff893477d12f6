#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/PipoControl/Fwd.h"
#include "World/DayNight/Time/DayNightTime.h"

namespace Nimb::Game {

// How all maps show the world: by day, without shadows, and with nothing on the land but what was built.
class MapLook : public Object {
public:
    MapLook(Container& container, DayNightTimeProvider& time, Optional<DayNightOverrideIgnoreFlag> looks,
            SiteDecoVisibleService& decorations, RestrictAreaVisibleService& restrictedAreas)
        : _container(container), _time(time), _looks(looks), _decorations(decorations), _areas(restrictedAreas) {}

    // Until the subscription goes.
    Subscription Apply();

private:
    void SetSitesVisible(bool isVisible) const;

    Container& _container;
    DayNightTimeProvider& _time;
    const Optional<DayNightOverrideIgnoreFlag> _looks;
    SiteDecoVisibleService& _decorations;
    RestrictAreaVisibleService& _areas;
    FixedDayNightTime _day{0};
};

}
