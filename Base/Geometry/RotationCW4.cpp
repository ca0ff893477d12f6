/*
 * Treats a rotation as a number from 0 to 3, so that turning is adding and the result of each sum
 * goes through FromCount to wrap around. Both Rotate overloads share one template for the sign
 * changes, while the footprint functions look only at whether the number is odd. Degrees are
 * turned back into a count before they become a rotation.
 */
#include "Base/Geometry/RotationCW4.h"

#include "Base/Numbers/Rounding.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Base::RotationCW4Utils {

namespace {

constexpr float HalfDiagonal = 0.70710677f;

// The mask wraps negative counts as well: 5 gives _90 and -1 gives _270, where % would leave -1.
RotationCW4 FromCount(int quarterTurns) { return static_cast<RotationCW4>(quarterTurns & 3); }

template <class Pair>
Pair RotatePair(RotationCW4 rotation, const Pair& v) {
    // The point (0, 1) goes to (1, 0), (0, -1) and (-1, 0) for the three turns. A value outside
    // the enum matches no case and reaches the throw.
    switch (rotation) {
        case RotationCW4::_0: return v;
        case RotationCW4::_90: return {v.Z, -v.X};
        case RotationCW4::_180: return {-v.X, -v.Z};
        case RotationCW4::_270: return {-v.Z, v.X};
    }
    ThrowOutOfRange("thiz", static_cast<int>(rotation));
}

}

RotationCW4 Add(RotationCW4 a, RotationCW4 b) { return FromCount(static_cast<int>(a) + static_cast<int>(b)); }
RotationCW4 RotateCW(RotationCW4 rotation, RotationCW4 by) { return Add(rotation, by); }
RotationCW4 RotateCCW(RotationCW4 rotation) { return Add(rotation, RotationCW4::_270); }
RotationCW4 Inverse(RotationCW4 rotation) { return FromCount(3 - static_cast<int>(rotation)); }

bool IsTransposed(RotationCW4 rotation) { return (static_cast<int>(rotation) & 1) != 0; }
// A size only swaps its sides and keeps its signs, unlike a vector in Rotate.
UChunk2 Transpose(const UChunk2& size, RotationCW4 rotation) {
    return IsTransposed(rotation) ? size.Transpose() : size;
}
XZ Rotate(RotationCW4 rotation, const XZ& v) { return RotatePair(rotation, v); }
UChunk2 Rotate(RotationCW4 rotation, const UChunk2& v) { return RotatePair(rotation, v); }

float ToDeg(RotationCW4 rotation) { return static_cast<float>(rotation) * 90; }
float ToRad(RotationCW4 rotation) { return static_cast<float>(rotation) * Pi * 0.5f; }
// Rounding comes before the division, so 89.99 counts as 90 and gives _90. The division goes down,
// so -1 degree gives -1 and then _270.
RotationCW4 FromDeg(float degrees) { return FromCount(EuclideanDivide(RoundHalfToEven(degrees), 90)); }
RotationCW4 FromLocalEulerAngleY(const Transform& transform) { return FromDeg(transform.LocalEulerAngles().y); }

Quaternion GetQuaternionAroundUpAxis(RotationCW4 rotation) {
    // A turn about y holds the sine of half its angle in y and the cosine in w. For 270 degrees
    // the half is 135, hence the minus.
    switch (rotation) {
        case RotationCW4::_0: return Quaternion::Identity;
        case RotationCW4::_90: return {0, HalfDiagonal, 0, HalfDiagonal};
        case RotationCW4::_180: return {0, 1, 0, 0};
        case RotationCW4::_270: return {0, HalfDiagonal, 0, -HalfDiagonal};
    }
    return {0, 0, 0, 0};
}

RotationCW4 Random() { return FromCount(Random::Range(0, 4)); }

}
