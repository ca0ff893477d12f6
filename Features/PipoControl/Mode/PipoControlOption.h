#pragma once

#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// What the buildings of a village do for those who walk in it.
struct PipoControlOption {
    float MoveSpeedMultiplier = 1;
    bool EnabledMultiJump = true;

    static PipoControlOption CreateFromVillageBuff(const IVillageBuffValueCalculator& calculator);
};

}
