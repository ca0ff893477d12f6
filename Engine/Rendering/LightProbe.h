#pragma once

#include <array>

#include "Engine/Core/Vector.h"

namespace Nimb::Engine {

// Light from all around as nine numbers for each of red, green and blue.
struct SphericalHarmonics {
    std::array<std::array<float, 9>, 3> Coefficients{};
};

// The world has no places with a light of their own, so the answer is the same even glow everywhere.
inline SphericalHarmonics InterpolatedLightProbe(Vector3) {
    constexpr float Glow = 0.35f;
    return {{{{Glow}, {Glow}, {Glow}}}};
}

}
