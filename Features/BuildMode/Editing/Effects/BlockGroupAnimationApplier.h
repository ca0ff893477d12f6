#pragma once

#include "Base/Geometry/BlockTransform.h"
#include "Features/BuildMode/Editing/Effects/BlockVfxPool.h"
#include "Features/BuildMode/Structures/BlockGroup.h"
#include "World/Core/Components/Blocks.h"

namespace Nimb::Game {

class BlockGroupAnimation;
enum class BlockGroupAnimationType;

// Lets blocks show what the player does to them.
class BlockGroupAnimationApplier : public Object {
public:
    BlockGroupAnimationApplier(BlockGroupAnimation& animation, const BlockGroupSystem& blockGroupSystem,
                               const BlockPropertyGetter& getter, const CollisionStateSystem& collisionStateSystem,
                               const BuildModeFlagCollection& flags, const IStructureRootProvider& root,
                               BlockSelection& selection, IBlockPurchaseContext& purchases, SignalBus& signalBus);

private:
    // Null for none.
    void Play(const BlockGroup::Pointer& group, BlockGroupAnimationType type);
    // Tells players why their block does not stay, or what else has happened to it.
    void AnimateSelected(std::optional<BlockGroupAnimationType> whenValid);

    BlockGroupAnimation& _animation;
    const BlockGroupSystem& _blockGroupSystem;
    const BlockPropertyGetter& _getter;
    const CollisionStateSystem& _collisionStateSystem;
    const BlockVfxPool _removeBlockVfx{"RemoveBlockVfx"};
    Subscriptions _subscriptions;
};

}
