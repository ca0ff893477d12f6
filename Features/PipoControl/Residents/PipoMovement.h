#pragma once

#include "Base/Geometry/Ground.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"

namespace Nimb::Game {

// Somebody walks around a rectangle on the ground, in metres.
struct PipoMovement {
    Rect Route;
    float Progress = 0;
    // In a second.
    float Speed = 0;

    void Advance(float seconds) { Progress += Speed * seconds; }
    XZ Resolve() const { return XZ(Route.Min() + PipoCalculator::GetPositionFromProgress(Progress, Route)); }
};

}
