/*
 * Compares the poses of the blocks before and after an undo or redo and flashes those that differ.
 * The recorder's event before the command fills _before; the one after it collects the poses again
 * and hands the changed entities to the animation.
 */
#include "Features/BuildMode/Editing/Effects/ChangedBlockFlash.h"

#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Display/BlockGroupAnimation.h"

namespace Nimb::Game {

ChangedBlockFlash::ChangedBlockFlash(EntityManager& entities, IBuildCommandRecorder& recorder,
                                     BlockGroupAnimation& animation)
    : _entities(entities), _animation(animation) {
    _subscriptions += recorder.OnBeforeExecuteUndoRedo.Subscribe([this] { _before = CollectPoses(); });
    _subscriptions += recorder.OnAfterExecuteUndoRedo.Subscribe([this] { ShowChanges(); });
}

std::unordered_map<Entity, BlockTransform> ChangedBlockFlash::CollectPoses() const {
    std::unordered_map<Entity, BlockTransform> poses;
    EntityQuery(_entities, With<const BlockTransformComponent>())
        .ForEach([&](const BlockTransformComponent& pose, Entity block) { poses.emplace(block, pose.Value); });
    return poses;
}

void ChangedBlockFlash::ShowChanges() {
    std::vector<Entity> changed;
    for (const auto& [block, pose] : CollectPoses()) {
        // A block that is not in _before has just come and counts as changed. One that has gone is
        // missing from the new poses, so it is never looked at and no dead entity reaches the
        // animation.
        const auto before = _before.find(block);
        if (before == _before.end() || before->second != pose) changed.push_back(block);
    }
    _animation.PlayAnimation(changed, BlockGroupAnimationType::Change);
}

}
