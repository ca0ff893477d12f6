/*
 * Copies a block's geometry into the plain record, and finds its collision box by turning the
 * inner box within the whole one, relative to PosMin.
 */
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"

namespace Nimb::Game {

BlockGeometry ToGeometry(const BlockGeometryComponent& geometry) {
    return {geometry.Size, geometry.Offset, geometry.IsBuildingPart};
}

BlockCube CollisionBoundOf(const BlockGeometryComponent& geometry, const BlockTransform& pose) {
    const BlockCube inner(geometry.CollisionOffset, geometry.CollisionSize);
    return BlockCube(pose.PosMin, geometry.Size).RotateInsideCube(inner, pose.Rotation) + pose.PosMin;
}

}
