#pragma once

#include <span>
#include <vector>

#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// The first one cuts corners, also at both ends, the second leads through all points, and the last is the softest.
enum class CurveType { Bezier, CatmullRom, BSpline };

namespace PathCurves {

// So many places for each part of the way. Straight when there are too few points for the curve.
std::vector<Vector3> Sample(CurveType type, std::span<const Vector3> controlPoints, int samplesPerPart);

}

}
