#pragma once

#include <vector>

#include "Base/Geometry/Fwd.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base::LineRasterizer {

// Appends the unit squares that the line passes through, along its longer axis. A point on an edge belongs to the
// square above or to the right of it.
void Rasterize(Vector2 a, Vector2 b, std::vector<Vector2Int>& resultBuffer);

}
