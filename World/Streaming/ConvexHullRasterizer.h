#pragma once

#include <vector>

#include "Engine/Core/Vector.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game::ConvexHullRasterizer {

// Appends the unit squares that lie in the polygon or are touched by its outline, row by row.
void Calculate(const std::vector<Vector2>& convexHull, std::vector<Vector2Int>& result);

}
