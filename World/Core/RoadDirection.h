#pragma once

#include <cstdint>

#include "Engine/Core/Rotation.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// The way in which something moves on a road. Tiles name their sides by other bits, see ConnectionDigitArray, so
// neither is ever cast to the other.
enum class RoadDirection : std::uint8_t { None = 0, Backward = 1, Left = 2, Forward = 4, Right = 8 };

constexpr RoadDirection Opposite(RoadDirection direction) {
    return static_cast<RoadDirection>((static_cast<int>(direction) * 17 >> 2) % 16);
}
// These throw an ArgumentOutOfRangeException for anything but one of the four.
RoadDirection RotateCW(RoadDirection direction);
RoadDirection RotateCCW(RoadDirection direction);
// What turns something that came from behind into one that came from there.
Quaternion RotationFromBackward(RoadDirection direction);

}
