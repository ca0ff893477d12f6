/*
 * Turns events about block groups into animations. Selection, hints, autoplay and confirmed
 * purchases bring their own group and go straight to Play. Moves and turns concern the selected
 * group and pass through AnimateSelected, which lets an invalid placement override the animation.
 * Removal plays a pooled effect instead, from the pose and geometry that the event carries.
 */
#include "Features/BuildMode/Editing/Effects/BlockGroupAnimationApplier.h"

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"

namespace Nimb::Game {

using enum BlockGroupAnimationType;

BlockGroupAnimationApplier::BlockGroupAnimationApplier(BlockGroupAnimation& animation,
                                                       const BlockGroupSystem& blockGroupSystem,
                                                       const BlockPropertyGetter& getter,
                                                       const CollisionStateSystem& collisionStateSystem,
                                                       const BuildModeFlagCollection& flags,
                                                       const IStructureRootProvider& root, BlockSelection& selection,
                                                       IBlockPurchaseContext& purchases, SignalBus& signalBus)
    : _animation(animation),
      _blockGroupSystem(blockGroupSystem),
      _getter(getter),
      _collisionStateSystem(collisionStateSystem) {
    // Handlers copy this lambda, because it is a local that ends with the constructor.
    const auto play = [this](const BlockGroup::Pointer& group, BlockGroupAnimationType type) { Play(group, type); };
    _subscriptions +=
        signalBus.Subscribe<BlockSelectionChangedSignal>([play](const auto& signal) { play(signal.Selected, Select); });
    _subscriptions +=
        signalBus.Subscribe<HintBlockPlacedSignal>([play](const auto& signal) { play(signal.BlockGroup, Hint); });
    _subscriptions += signalBus.Subscribe<AutoplayBlockPlacedSignal>(
        [play](const auto& signal) { play(signal.BlockGroup, Autoplay); });
    // A move has no animation of its own: a valid one plays nothing, an invalid one plays
    // Collision.
    _subscriptions += signalBus.Subscribe<AfterBlockMoveSignal>([this](const auto&) { AnimateSelected({}); });
    // A turn that was refused is none.
    _subscriptions += signalBus.Subscribe<AfterBlockRotateSignal>([this](const auto& signal) {
        // Direction 0 plays Collision even where the placement is valid; 1 plays Rotate and -1
        // RotateReverse, unless the new placement is invalid.
        AnimateSelected(signal.Direction == 0 ? Collision : signal.Direction > 0 ? Rotate : RotateReverse);
    });
    _subscriptions += purchases.OnConfirmSpawnedBlock.Subscribe([play](const auto& group) { play(group, Confirm); });
    _subscriptions += selection.OnRemoveSelectedGroup.Subscribe(
        [this, &flags, &root](const BlockTransform& pose, const BlockGeometryComponent& geometry) {
            // The flag is read at each removal, so a change takes effect from the next one on.
            // Flags and root are held by reference and must outlive the subscription.
            if (!flags.HideBlockRemoveEffect) _removeBlockVfx.Play(root, CollisionBoundOf(geometry, pose).Center());
        });
}

void BlockGroupAnimationApplier::AnimateSelected(std::optional<BlockGroupAnimationType> whenValid) {
    const BlockGroup::Pointer& group = _blockGroupSystem.Selected();
    // An invalid placement wins over whatever the caller asked for. An empty result means that
    // nothing is played.
    const auto type = _collisionStateSystem.IsPlacementValid() ? whenValid : Collision;
    if (type) Play(group, *type);
}

void BlockGroupAnimationApplier::Play(const BlockGroup::Pointer& group, BlockGroupAnimationType type) {
    if (!group) return;
    // Merge has to treat this default cube as empty, or it would count towards the bounds of the
    // group.
    BlockCube bounds;
    for (const Entity block : group->Blocks()) {
        bounds = bounds.Merge(CollisionBoundOf(_getter.GetBlockGeometry(block), _getter.GetBlockTransform(block)));
    }
    // The whole group shares one foot point. Two blocks that span 0 to 2 and 2 to 6 along x have
    // joint bounds of 0 to 6, so both are animated about x = 3.
    _animation.PlayAnimation(group->Blocks(), type, bounds.BottomCenter());
}

}
