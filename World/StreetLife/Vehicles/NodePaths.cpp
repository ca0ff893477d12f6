#include "World/StreetLife/Vehicles/NodePaths.h"

#include <cmath>

namespace Nimb::Game {
namespace {

// From the middle of a tile to its edge.
constexpr float halfTile = 6;

PathPoint GoStraight(float progress, float offset) {
    return {{offset, 0, (progress - 0.5f) * 2 * halfTile}, 0, 2 * halfTile};
}

// A quarter circle around the corner on that side, -1 for the left one.
PathPoint TurnAround(float side, float progress, float offset) {
    const float radius = halfTile - side * offset, angle = progress * Pi / 2;
    return {{side * (halfTile - radius * std::cos(angle)), 0, radius * std::sin(angle) - halfTile},
            side * progress * 90,
            radius * Pi / 2};
}

// How much of a part of the way is done.
float PartDone(float travelled, float start, float length) {
    return length > 0 ? Clamp01((travelled - start) / length) : travelled >= start ? 1.0f : 0.0f;
}

// In to the middle, half a circle around it, and back out on the other lane.
PathPoint GoBack(float progress, float offset) {
    const float arc = std::abs(offset) * Pi, length = 2 * halfTile + arc, travelled = progress * length;
    const float in = PartDone(travelled, 0, halfTile), out = PartDone(travelled, halfTile + arc, halfTile);
    const float angle = std::copysign(PartDone(travelled, halfTile, arc) * Pi, offset);
    const float along = halfTile * (in - 1 - out) + offset * std::sin(angle);
    return {{offset * std::cos(angle), 0, along}, -angle * RadiansToDegrees, length};
}

}

PathPoint CrossNode(RoadDirection from, RoadDirection to, float progress, float offset) {
    if (to == from) return GoBack(progress, offset);
    if (to == RotateCW(from)) return TurnAround(-1, progress, offset);
    if (to == RotateCCW(from)) return TurnAround(1, progress, offset);
    return GoStraight(progress, offset);
}

PathPoint CircleOnIsland(float progress, float offset) {
    const float radius = std::abs(offset), angle = std::copysign(progress * 2 * Pi, offset);
    const float turned = angle * RadiansToDegrees + (offset > 0 ? 0.0f : 180.0f);
    return {{-radius * std::cos(angle), 0, radius * std::sin(angle)}, turned, radius * 2 * Pi};
}

}
