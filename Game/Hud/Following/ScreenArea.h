#pragma once

#include "Engine/Core/Shapes.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Keeps marks of distant places within a part of the screen. Views have their lower left corner at (0, 0) and the upper
// right one at (1, 1); what lies behind the camera has a depth below 0.
struct ScreenArea {
    // Where the middle of a mark may be.
    Rect Bounds;

    struct Place {
        Vector2 Position;
        // How far the place itself lies beyond it. Zero within the area.
        Vector2 Overshoot;
    };

    // A point on the very edge is no longer seen.
    static bool IsInScreen(Vector3 viewportPoint);
    // Whatever lies behind the camera has its mark on the side to which one has to turn.
    Place PlaceFor(Vector3 viewportPoint) const;
    // For an arrow that points down at 0, from 0 to 360 degrees, counterclockwise.
    static float ArrowAngle(Vector2 overshoot);
};

}
