#pragma once

#include <array>

#include "Base/Geometry/Space.h"

namespace Nimb::Base {

enum class Dir2 : int { Forward, Back, Left, Right };
enum class Dir3 : int { Forward, Back, Left, Right, Up, Down };

// All of these throw an ArgumentOutOfRangeException for a value outside the enumeration.
Dir2 Invert(Dir2 direction);
Dir3 Invert(Dir3 direction);
// The next one clockwise or the other way round, seen from above.
Dir2 CW(Dir2 direction);
Dir2 CCW(Dir2 direction);
bool IsSide(Dir3 direction);

// One step of the scene, one metre, one chunk.
Vector3Int ToUnit(Dir2 direction);
Vector3Int ToUnit(Dir3 direction);
UMeter2 ToMeter(Dir2 direction);
UMeter3 ToMeter(Dir3 direction);
UChunk2 ToChunk(Dir2 direction);

// In degrees, counter-clockwise from Right.
int GetAngleFromRight(Dir2 direction);
// In degrees, clockwise from Forward.
int GetAngleFromUp(Dir2 direction);

namespace Dir2Helper {

inline constexpr std::array All{Dir2::Forward, Dir2::Back, Dir2::Left, Dir2::Right};
// X decides unless it is zero. Throws an ArgumentException for no offset at all.
Dir2 FromChunk(const UChunk2& offset);

}

namespace Dir3Helper {

inline constexpr std::array All{Dir3::Back, Dir3::Down, Dir3::Forward, Dir3::Left, Dir3::Right, Dir3::Up};
// Throws an ArgumentException for a vector that lies along no axis.
Dir3 FromVector(Vector3 v);

}

}
