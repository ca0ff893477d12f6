#pragma once

#include "Engine/Core/Vector.h"

namespace Nimb::Base {

// Less than a hundredth of a millimetre apart, wherever they lie. Approximately, in Vectors.h, allows for more the
// larger the numbers are.
constexpr bool AreNearlyEqual(Engine::Vector3 a, Engine::Vector3 b) { return (a - b).SquaredLength() < 9.9999994e-11f; }

}
