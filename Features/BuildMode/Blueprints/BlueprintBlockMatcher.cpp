/*
 * Decides whether a block that stands already will do for one that a blueprint wants, by its kind,
 * its place and how it looks when turned.
 */
#include "Features/BuildMode/Blueprints/BlueprintBlockMatcher.h"

#include "Base/Types/Value.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "World/Core/BlockInfoMapProvider.h"

namespace Nimb::Game {

// Works one way: the alternative is that of the block to place, so swapping the arguments can
// change the answer.
bool BlueprintBlockMatcher::CanReplace(BlockKey block, BlockKey blockToPlace) const {
    return block == blockToPlace || block == _blocks[blockToPlace].Detail.AltBlockKey;
}

bool BlueprintBlockMatcher::CanBeReplaced(const BlockNode& wanted, const BlockNode& placed) const {
    if (!CanReplace(placed.BlockKey, wanted.BlockKey)) return false;
    const FixedRotation target(wanted.Placement.Rot), current(placed.Placement.Rot);
    // With different axes the angles cannot be compared, so the space that both blocks take up
    // decides.
    if (target.Axis != current.Axis) return GetBlockCube(wanted) == GetBlockCube(placed);
    return wanted.Placement.Pos == placed.Placement.Pos && LooksAlike(wanted.BlockKey, target.Angle - current.Angle);
}

// False for different axes, so it speaks only of turns about the same one.
bool BlueprintBlockMatcher::CheckRotationNeeded(BlockKey block, const FixedRotation& current,
                                                const FixedRotation& target) const {
    return current.Axis == target.Axis && !LooksAlike(block, target.Angle - current.Angle);
}

bool BlueprintBlockMatcher::LooksAlike(BlockKey block, FixedAngle difference) const {
    // With the same angle no symmetry is needed. Otherwise order Two accepts just the flipped
    // angle and order Four any.
    if (difference == FixedAngle::Zero) return true;
    const auto symmetry = _blocks[block].Template.RotationalSymmetryOrder;
    switch (symmetry) {
        case RotationalSymmetryOrder::None: return false;
        case RotationalSymmetryOrder::Two: return difference == FixedAngle::Flipped;
        case RotationalSymmetryOrder::Four: return true;
    }
    ThrowOutOfRange("symmetry", static_cast<int>(symmetry));
}

BlockCube BlueprintBlockMatcher::GetBlockCube(const BlockNode& node) const {
    const BlockGeometryComponent* known = _blockInfos.GetGeometryMap().Find(node.BlockKey);
    // An unknown key gets the shape of the error block, so the comparison still has a cube to work
    // with.
    const BlockGeometryComponent geometry = known ? *known : BlockGeometryComponent::CreateErrorBlock();
    return CollisionBoundOf(geometry, BlockTransform::FromPlacement(node.Placement, ToGeometry(geometry)));
}

}
