/*
 * Names a cell on a block's face, follows it through a turn, and finds the cells on either side of
 * the face. A coordinate is first resolved to its normal and a metre position from the smallest
 * corner; Rotate turns both and writes the mark anew for the new normal. ToInnerCoord builds on
 * Rotate, and ToOuterCoord on ToInnerCoord.
 */
#include "Base/Geometry/BlockFaceCoord.h"

#include <algorithm>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

// Negative, so that a mark cannot be taken for a cell of the block, whose numbers start at 0.
constexpr int MinSide = -1;
constexpr int MaxSide = -2;

constexpr int MarkOf(int normal) { return normal > 0 ? MaxSide : MinSide; }

// Calls with the three numbers of both vectors, and makes a vector of the results.
template <class Pick>
Vector3Int ForEachAxis(Vector3Int normal, Vector3Int v, const Pick& pick) {
    return {pick(normal.x, v.x), pick(normal.y, v.y), pick(normal.z, v.z)};
}

}

// The contact has to be measured from the block's smallest corner: a point at -0.5 beside the face
// would floor to -1 and read as a second mark. A contact at x 2.5, z 1.2 on the Up side becomes X
// 2, Z 1, Y -2.
BlockFaceCoord BlockFaceCoord::FromContact(Vector3 contact, Dir3 dir) {
    if (dir < Dir3::Forward || dir > Dir3::Down) ThrowOutOfRange("dir", static_cast<int>(dir));
    const auto mark = [](int normal, int cell) { return normal == 0 ? cell : MarkOf(normal); };
    return BlockFaceCoord(ForEachAxis(ToUnit(dir), UMeter3::Floor(contact).ToUnit(), mark));
}

bool BlockFaceCoord::IsValid(const UMeter3& size) const {
    const Vector3Int v = ForceToUnit3(), limits = size.ToUnit();
    int marks = 0;
    bool fits = true;
    for (const auto& [cell, limit] : {std::pair(v.x, limits.x), {v.y, limits.y}, {v.z, limits.z}}) {
        marks += cell < 0;
        // A mark is checked as if it were cell 0, so its axis needs a length of at least 1 as
        // well.
        fits = fits && cell >= MaxSide && std::max(cell, 0) < limit;
    }
    return fits && marks == 1;
}

Dir3 BlockFaceCoord::GetNormal() const {
    if (X == UMeter(MinSide)) return Dir3::Left;
    if (X == UMeter(MaxSide)) return Dir3::Right;
    if (Z == UMeter(MinSide)) return Dir3::Back;
    if (Z == UMeter(MaxSide)) return Dir3::Forward;
    if (Y == UMeter(MinSide)) return Dir3::Down;
    if (Y == UMeter(MaxSide)) return Dir3::Up;
    throw ArgumentException("Invalid SoftMagnet Coord Value: " + ToString());
}

UMeter3 BlockFaceCoord::GetMinCoordFromMin(const UMeter3& blockSize) const {
    const Vector3Int normal = ToUnit(GetNormal());
    // The face on the side of the largest cells lies at the full size, one past the last cell: the
    // top of a block 3 high is at 3, its bottom at 0.
    const Vector3Int face = ForEachAxis(normal, blockSize.ToUnit(), [](int n, int size) { return n > 0 ? size : 0; });
    const Vector3Int cell = ForEachAxis(normal, ForceToUnit3(), [](int n, int index) { return n == 0 ? index : 0; });
    return UMeter3(face + cell);
}

BlockCoord3 BlockFaceCoord::GetCoordFromMin(const UMeter3& blockSize) const {
    const Vector3Int half = ForEachAxis(ToUnit(GetNormal()), {}, [](int normal, int) { return normal == 0 ? 1 : 0; });
    return BlockCoord3(GetMinCoordFromMin(blockSize)) + BlockCoord3::FromHalfMeter3(half);
}

BlockFaceCoord BlockFaceCoord::Rotate(const FixedRotation& rotation, const UMeter3& unrotatedSize) const {
    const Vector3Int normal = ToUnit(Base::Rotate(GetNormal(), rotation));
    // On a face of the largest cells this position is already outside the block, which does no
    // harm: only the axis along the normal is affected, and the mark replaces it below.
    const UMeter3 turned = CellTurn(rotation, unrotatedSize)(GetMinCoordFromMin(unrotatedSize));
    const auto mark = [](int n, int cell) { return n == 0 ? cell : MarkOf(n); };
    return BlockFaceCoord(ForEachAxis(normal, turned.ToUnit(), mark));
}

UMeter3 BlockFaceCoord::ToInnerCoord(const FixedRotation& rotation, const UMeter3& unrotatedSize, Dir3& dir) const {
    const BlockFaceCoord face = Rotate(rotation, unrotatedSize);
    dir = face.GetNormal();
    const Vector3Int normal = ToUnit(dir);
    // Max() never falls below the start, so a flat block gives 0 across its face and not -1.
    const UMeter3 last = BlockCube({}, Abs(rotation * unrotatedSize)).Max();
    const Vector3Int behind = ForEachAxis(normal, last.ToUnit(), [](int n, int index) { return n > 0 ? index : 0; });
    const Vector3Int cell =
        ForEachAxis(normal, face.ForceToUnit3(), [](int n, int index) { return n == 0 ? index : 0; });
    return UMeter3(behind + cell);
}

UMeter3 BlockFaceCoord::ToOuterCoord(const FixedRotation& rotation, const UMeter3& unrotatedSize, Dir3& dir) const {
    const UMeter3 inner = ToInnerCoord(rotation, unrotatedSize, dir);
    return unrotatedSize.Y < UMeter::One ? inner : inner + ToMeter(dir);
}

}
