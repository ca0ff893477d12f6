/*
 * Decides whether the selected blocks may be put down where they are. The checker registers with
 * the collision system for its own lifetime, and CheckValid compares the selection with the guided
 * places of the plan. Each check of a selection also passes on whether the block has yet to be
 * turned.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialValidityChecker.h"

#include "Features/BuildMode/Blueprints/BlueprintBlockMatcher.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"

namespace Nimb::Game {

namespace {

constexpr int needRotationMaxDistance = 2;

bool IsNear(const BlockCoord3& a, const BlockCoord3& b) {
    const Vector3Int way = (a.RoundToMeter() - b.RoundToMeter()).ToUnit();
    // Compares squares, which needs no root: a way of (2, 0, 0) gives 4 and is near, (2, 1, 0)
    // gives 5 and is not.
    return way.x * way.x + way.y * way.y + way.z * way.z <= needRotationMaxDistance * needRotationMaxDistance;
}

}

BlockNode NodeOf(const BlockPropertyGetter& getter, Entity block) {
    return {getter.GetBlockComponent(block).Key,
            getter.GetBlockTransform(block).ToPlacement(ToGeometry(getter.GetBlockGeometry(block)))};
}

BuildTutorialValidityChecker::BuildTutorialValidityChecker(const BlockGroupSystem& blockGroup,
                                                           const BlockPropertyGetter& getter,
                                                           const BuildTutorialProgress& progress,
                                                           const BlueprintBlockMatcher& matcher,
                                                           CollisionStateSystem& collisionState)
    : _blockGroup(blockGroup),
      _getter(getter),
      _progress(progress),
      _matcher(matcher),
      _collisionState(collisionState) {
    collisionState.SetValidityChecker(this);
}

BuildTutorialValidityChecker::~BuildTutorialValidityChecker() {
    // The system may be gone before this object, hence the test. If it lives on, it must not keep
    // a pointer to a destroyed checker.
    if (_collisionState) _collisionState->SetValidityChecker(nullptr);
}

bool BuildTutorialValidityChecker::CheckValid() {
    const BlockGroup::Pointer& group = _blockGroup.Selected();
    if (!group) return true;
    const BlockNode block = NodeOf(_getter, group->Representative());
    // Sent before the verdict, so the hint about turning also comes for a place that is refused.
    OnRotationNeededStateUpdate(IsRotationNeeded(block));
    return _progress.TryGetExactPlacement(block).has_value();
}

bool BuildTutorialValidityChecker::IsRotationNeeded(const BlockNode& block) const {
    for (const BlockNode& wanted : _progress.GetGuidedBlocksToPlace(block.BlockKey)) {
        if (!IsNear(wanted.Placement.Pos, block.Placement.Pos)) continue;
        // The first near place decides, even if a later one would fit without turning.
        return _matcher.CheckRotationNeeded(block.BlockKey, Unpack(block.Placement.Rot), Unpack(wanted.Placement.Rot));
    }
    return false;
}

}
