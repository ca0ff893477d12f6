#pragma once

#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Brings the light of the moment to something that shows it.
struct IDayNightModelApplier {
    virtual ~IDayNightModelApplier() = default;
    virtual void Apply(const DayNightModel& model) = 0;
};

}
