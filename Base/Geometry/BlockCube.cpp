/*
 * Turns, merges and cuts boxes of whole cells. A turn can swap which corner is the smallest, so
 * the code turns two opposite corner cells, takes the smaller number on each axis as the new
 * start, and strips the sign from turned sizes.
 */
#include "Base/Geometry/BlockCube.h"

namespace Nimb::Base {

namespace {

// Skips corner 0: cell 0 gives 1 and cell -1 gives -1, so a half turn carries one onto the other.
// Inward undoes this.
int Outward(int cell) { return cell >= 0 ? cell + 1 : cell; }
int Inward(int corner) { return corner >= 0 ? corner - 1 : corner; }

// The corner of a cell that lies farthest from zero, as that of a point in the scene.
Vector3 FarCorner(const UMeter3& cell) {
    const Vector3Int v = cell.ToUnit();
    return ToFloat({Outward(v.x), Outward(v.y), Outward(v.z)});
}

}

CellTurn::CellTurn(const FixedRotation& rotation, const UMeter3& size)
    : _matrix(rotation.ToMatrix()), _min(UMeter3::Min(_matrix * (size - UMeter3(1, 1, 1)), UMeter3())) {}

Vector3 BlockCube::BottomCenter() const {
    const Vector3 center = Center();
    return {center.x, static_cast<float>(Min.Y.GetValue()), center.z};
}

BlockCube BlockCube::Merge(const BlockCube& other) const {
    if (Size == UMeter3()) return other;
    if (other.Size == UMeter3()) return *this;
    const UMeter3 min = UMeter3::Min(Min, other.Min);
    return {min, UMeter3::Max(End(), other.End()) - min};
}

BlockCube BlockCube::Intersect(const BlockCube& other) const {
    // For boxes that lie apart, FromMinMax cuts negative sides to 0. Otherwise two of them would
    // multiply to a positive volume in Overlap.
    return FromMinMax(UMeter3::Max(Min, other.Min), UMeter3::Min(End(), other.End()));
}

BlockCube BlockCube::RotatePreserveMin(const FixedRotation& rotation) const { return {Min, Abs(rotation * Size)}; }

BlockCube BlockCube::RotateInsideCube(const BlockCube& insideCube, const FixedRotation& rotation) const {
    const CellTurn turn(rotation, Size);
    const UMeter3 a = turn(insideCube.Min), b = turn(insideCube.Max());
    const UMeter3 min = UMeter3::Min(a, b);
    // Both ends are cells of the box, hence the added one: cells 0 and 1 of a side of 4 turn round
    // to 3 and 2, so the start is 2 and the size 2.
    return {min, UMeter3::Max(a, b) - min + UMeter3(1, 1, 1)};
}

BlockCube BlockCube::GetRotatedDiagonal(Quaternion rotation) const {
    const UMeter3 corner = UMeter3::Round(Engine::Min(rotation * FarCorner(Min), rotation * FarCorner(Max())));
    const UMeter3 size = UMeter3::Round(rotation * ToFloat(Size.ToUnit()));
    return {{Inward(corner.X.GetValue()), Inward(corner.Z.GetValue()), Inward(corner.Y.GetValue())}, Abs(size)};
}

BlockCube operator*(const FixedRotation& rotation, const BlockCube& cube) {
    return {UMeter3::Min(rotation * cube.Min, rotation * cube.Max()), Abs(rotation * cube.Size)};
}

}
