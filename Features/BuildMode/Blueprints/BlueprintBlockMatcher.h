#pragma once

#include "Base/Geometry/BlockCube.h"
#include "Base/Geometry/BlockPlacement.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

class BlockInfoMapProvider;

// Tells whether a block may stand where the plan wants another one, or the same one turned.
class BlueprintBlockMatcher : public Object {
public:
    BlueprintBlockMatcher(const BlockRichTable& blocks, BlockInfoMapProvider& blockInfos)
        : _blocks(blocks), _blockInfos(blockInfos) {}

    // The same kind, or what stands in for it.
    bool CanReplace(BlockKey block, BlockKey blockToPlace) const;
    // Nobody could see the difference.
    bool CanBeReplaced(const BlockNode& wanted, const BlockNode& placed) const;
    // Whether the player still has to turn the block about its own axis.
    bool CheckRotationNeeded(BlockKey block, const FixedRotation& current, const FixedRotation& target) const;
    // The box that keeps others off.
    BlockCube GetBlockCube(const BlockNode& node) const;

private:
    bool LooksAlike(BlockKey block, FixedAngle difference) const;

    const BlockRichTable& _blocks;
    BlockInfoMapProvider& _blockInfos;
};

}
