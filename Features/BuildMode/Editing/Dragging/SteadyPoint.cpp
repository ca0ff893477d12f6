/*
 * Holds a point in the unit square of the last kept one, axis by axis, with a margin around it.
 */
#include "Features/BuildMode/Editing/Dragging/SteadyPoint.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/Direction.h"

namespace Nimb::Game {

namespace {

// With last at 5.9 the square is 5 to 6: 6.2 lies within the margin and becomes 5.99, while 6.3 is
// past 6.25 and comes back unchanged.
float Hold(float value, float last) {
    constexpr float margin = 0.25f, inside = 0.01f;
    const float begin = std::floor(last);
    if (value < begin - margin || value > begin + 1 + margin) return value;
    return std::clamp(value, begin + inside, begin + 1 - inside);
}

}

Vector3 SteadyPoint::Hold(const BlockHit& hit) const {
    // On another block or face the old point means nothing.
    if (!_last || _last->Block != hit.Block || _last->Face != hit.Face) return hit.Point;
    // Across the face the point lies on a border.
    const Vector3Int normal = ToUnit(hit.Face);
    Vector3 point = hit.Point;
    if (normal.x == 0) point.x = Game::Hold(point.x, _last->Point.x);
    if (normal.y == 0) point.y = Game::Hold(point.y, _last->Point.y);
    if (normal.z == 0) point.z = Game::Hold(point.z, _last->Point.z);
    return point;
}

}
