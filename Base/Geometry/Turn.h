#pragma once

#include <cmath>

namespace Nimb::Base {

// The shorter way around to the same angle, in degrees: more than -180, and up to 180.
inline float ToShorterTurn(float degrees) {
    const float turn = std::remainder(degrees, 360.0f);
    return turn == -180 ? 180 : turn;
}

}
