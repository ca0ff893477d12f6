#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

// The air around the globe at each time of the day.
class DayNightFogColor : public Asset {
public:
    Color DayFog, DayFar, DuskFog, DuskFar, NightFog, NightFar, DawnFog, DawnFar;

    struct Colors {
        Color Fog, Far;
    };
    // The phase holds how much there is of day, dusk, night and dawn.
    Colors GetFogColor(Vector4 phase) const;
    static void Describe(Record<DayNightFogColor>& record);
};

}
