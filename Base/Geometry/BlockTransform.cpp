/*
 * Converts between a placement, which names the middle of a block's own bottom, and a transform,
 * which names the smallest corner of its turned box. BottomFromMin gives the step between the two
 * points: FromPlacement subtracts it, GetTranslationInUnit adds it, and ToPlacement and the scene
 * methods go through the latter.
 */
#include "Base/Geometry/BlockTransform.h"

#include "Base/Geometry/BlockCube.h"
#include "Base/Geometry/BlockFaceCoord.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Base {

namespace {

// Flat blocks turn as if they were one metre thick, and parts of a shell turn with their whole grid cell.
UMeter3 OuterSize(const BlockGeometry& geometry) {
    const UMeter3 size = UMeter3::Max(geometry.Size, {1, 1, 1});
    return geometry.IsBuildingPart ? UMeter3(UMeter(MetersPerBlock), UMeter(MetersPerBlock), size.Y) : size;
}

// From the smallest corner of the turned box to the middle of the block's own bottom.
BlockCoord3 BottomFromMin(const BlockGeometry& geometry, const FixedRotation& rotation) {
    const BlockCube outer({}, OuterSize(geometry));
    const UMeter3 inside = outer.RotateInsideCube({geometry.Offset, geometry.Size}, rotation).Min;
    const UMeter3 up = rotation * UMeter3(UMeter(), UMeter(), outer.Size.Y);
    // In half metres the turned size is also the box's centre, and taking off the turned height
    // leads from there to the bottom. A block 2 by 2 and 3 high gives (1, 1) at height 0 when
    // upright; upside down the height counts as -3, and 3 + 3 half metres put its bottom at 3.
    const UMeter3 doubledBottom = Abs(rotation * outer.Size) - up;
    return BlockCoord3::FromHalfMeter3(doubledBottom.ToNative()) - BlockCoord3(inside);
}

BlockGeometry WithUsedOffset(BlockGeometry geometry) {
    if (!geometry.IsBuildingPart) geometry.Offset = {};
    return geometry;
}

}

BlockTransform BlockTransform::FromPlacement(const BlockPlacement& placement, const BlockGeometry& geometry) {
    const FixedRotation rotation = Unpack(placement.Rot);
    // A side of 3 has its middle at 1.5, and taking off 1.5 leads back to a whole metre.
    return {(placement.Pos - BottomFromMin(geometry, rotation)).RoundToMeter(), rotation};
}

BlockPlacement BlockTransform::ToPlacement(const BlockGeometry& geometry) const {
    return {BlockCoord3::Round(GetTranslationInUnit(geometry)), Rotation.Pack()};
}

Vector3 BlockTransform::GetTranslationInUnit(const BlockGeometry& geometry) const {
    return (BlockCoord3(PosMin) + BottomFromMin(WithUsedOffset(geometry), Rotation)).ToUnit();
}

void BlockTransform::GetPositionAndRotation(const BlockGeometry& geometry, Vector3& position,
                                            Quaternion& rotation) const {
    position = GetTranslationInUnit(geometry);
    rotation = GetRotationInQuaternion();
}

void BlockTransform::Place(Transform& transform, const BlockGeometry& geometry) const {
    transform.SetLocalPosition(GetTranslationInUnit(geometry));
    transform.SetLocalRotation(GetRotationInQuaternion());
}

UMeter3 BlockTransform::CalculatePivot(const UMeter3& size, Dir3& direction) const {
    // Both sides of the size must be at least 1, or the last cell would be -1 and read as a mark.
    // For an even side the smaller middle cell wins: 0 to 3 gives 1.
    const BlockFaceCoord first(UMeter2::Zero), last(size.To2() - UMeter2::One);
    const UMeter3 a = first.ToInnerCoord(Rotation, size, direction), b = last.ToInnerCoord(Rotation, size, direction);
    const UMeter3 min = UMeter3::Min(a, b);
    return PosMin + min + (UMeter3::Max(a, b) - min) / 2;
}

}
