#pragma once

#include <cstdint>
#include <string>

#include "Base/Geometry/RotationCW4.h"
#include "Base/Types/Flags.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

// Which of the four chunks around a corner of the ground belong to what is drawn there.
enum class TileVertexFlag : std::uint8_t { None = 0, LeftBottom = 1, RightBottom = 2, RightTop = 4, LeftTop = 8 };

// Turned back to one of six shapes, it tells which mesh or picture to draw; the turn leads from the shape to the flags.
namespace TileVertexFlagExtension {

TileVertexFlag RotateCW(TileVertexFlag flags);
TileVertexFlag Rotate(TileVertexFlag flags, RotationCW4 rotation);
RotationCW4 GetRotationCW4(TileVertexFlag flags);
Quaternion GetRotation(TileVertexFlag flags);
TileVertexFlag GetUnrotated(TileVertexFlag flags);
TileVertexFlag GetUnrotated(TileVertexFlag flags, RotationCW4& rotation);
// Whether they have a chunk in common.
constexpr bool CheckDirection(TileVertexFlag flags, TileVertexFlag direction) {
    return (static_cast<int>(flags) & static_cast<int>(direction)) != 0;
}
// Four digits.
std::string ToBinaryString(TileVertexFlag flags);

}

}

namespace Nimb::Base {
template <>
inline constexpr bool IsFlags<Game::TileVertexFlag> = true;
}
