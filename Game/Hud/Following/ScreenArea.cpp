/*
 * Maps viewport points into the area for marks and turns the overshoot that results into an angle
 * for the arrow.
 */
#include "Game/Hud/Following/ScreenArea.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Nimb::Game {

bool ScreenArea::IsInScreen(Vector3 viewportPoint) {
    const auto isWithin = [](float value) { return 0 < value && value < 1; };
    return isWithin(viewportPoint.x) && isWithin(viewportPoint.y) && viewportPoint.z >= 0;
}

ScreenArea::Place ScreenArea::PlaceFor(Vector3 viewportPoint) const {
    Vector2 point{viewportPoint.x, viewportPoint.y};
    // Behind the camera the projection comes out mirrored on both axes, so (0.2, 0.3) becomes
    // (0.8, 0.7).
    if (viewportPoint.z < 0) point = Vector2::One - point;
    const auto on = [this](Vector2 fraction) { return Bounds.Min() + fraction * Bounds.Size(); };
    const Vector2 place = on(point);
    // With bounds from 10 to 90, an x of 1.5 lies at 130; the nearest place is 90 and the
    // overshoot 40.
    const Vector2 nearest = on({std::clamp(point.x, 0.0f, 1.0f), std::clamp(point.y, 0.0f, 1.0f)});
    return {nearest, place - nearest};
}

float ScreenArea::ArrowAngle(Vector2 overshoot) {
    // Down gives 0, right 90 and up 180. Left gives -90, which becomes 270 below.
    const float degrees = std::atan2(overshoot.x, -overshoot.y) * 180 / std::numbers::pi_v<float>;
    return degrees < 0 ? degrees + 360 : degrees;
}

}
