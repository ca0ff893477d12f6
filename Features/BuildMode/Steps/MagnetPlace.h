#pragma once

#include <cstdint>

#include "Base/Geometry/Direction.h"

namespace Nimb::Game {

// Where a magnet sits and where it faces, in one number.
inline std::uint64_t MagnetPlace(Engine::Vector3Int position, Base::Dir3 direction) {
    const auto bits = [](int value) { return static_cast<std::uint64_t>(value) & 0xFFFFF; };
    return bits(position.x) << 43 | bits(position.y) << 23 | bits(position.z) << 3 |
           static_cast<std::uint64_t>(direction);
}

}
