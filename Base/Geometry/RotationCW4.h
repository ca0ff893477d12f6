#pragma once

#include "Base/Geometry/Ground.h"
#include "Engine/Core/Rotation.h"

namespace Nimb::Base {

// Clockwise quarter turns of a building on the ground, seen from above.
enum class RotationCW4 : std::uint8_t { _0, _90, _180, _270 };

namespace RotationCW4Utils {

RotationCW4 Add(RotationCW4 a, RotationCW4 b);
RotationCW4 RotateCW(RotationCW4 rotation, RotationCW4 by = RotationCW4::_90);
RotationCW4 RotateCCW(RotationCW4 rotation);
// Pairs _0 with _270 and _90 with _180, so it is not the turn back.
RotationCW4 Inverse(RotationCW4 rotation);

// Whether the two sides of a footprint change places.
bool IsTransposed(RotationCW4 rotation);
UChunk2 Transpose(const UChunk2& size, RotationCW4 rotation);
// Throw an ArgumentOutOfRangeException for what is no quarter turn.
XZ Rotate(RotationCW4 rotation, const XZ& v);
UChunk2 Rotate(RotationCW4 rotation, const UChunk2& v);

float ToDeg(RotationCW4 rotation);
float ToRad(RotationCW4 rotation);
// Of whole degrees, down to the quarter turn.
RotationCW4 FromDeg(float degrees);
RotationCW4 FromLocalEulerAngleY(const Transform& transform);
// All zero for what is no quarter turn.
Quaternion GetQuaternionAroundUpAxis(RotationCW4 rotation);
RotationCW4 Random();

}

}
