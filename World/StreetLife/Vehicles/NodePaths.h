#pragma once

#include "World/Core/RoadDirection.h"
#include "World/StreetLife/Fwd.h"

// The ways across a node, as seen by one who comes from behind: the node's centre is the origin, and right is +X.
namespace Nimb::Game {

struct PathPoint {
    Vector3 Position;
    // In degrees, clockwise seen from above.
    float Angle = 0;
    // Of the whole way, in metres.
    float PathLength = 0;
};

// The offset goes to the right of the middle. Throws an ArgumentOutOfRangeException unless both are directions.
PathPoint CrossNode(RoadDirection from, RoadDirection to, float progress, float offset);
// Round and round.
PathPoint CircleOnIsland(float progress, float offset);

}
