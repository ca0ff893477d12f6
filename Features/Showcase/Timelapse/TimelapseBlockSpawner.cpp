/*
 * Makes an object for each block below the structure root and, if asked, lets it drop and grow
 * into place. Both ways of spawning use InstantiateBlock; SpawnBlocksAsync adds tweens, which are
 * kept until ReturnAllAnimations completes them.
 */
#include "Features/Showcase/Timelapse/TimelapseBlockSpawner.h"

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

Transform& TimelapseBlockSpawner::InstantiateBlock(const BlockNode& node) const {
    const Vector3 place = node.Placement.Pos.ToUnit();
    Transform& block = SceneObject::Create("Block", &_structureRoot.Get()).GetTransform();
    // With its pivot here the block grows on the spot, not out from the root. For a block at (4,
    // 0, 8) the mesh is moved back by (-4, 0, -8).
    block.SetLocalPosition(place);
    // Its mesh lies where it belongs in the building.
    StructureMeshCombinerUtils::CreateSceneObject(_meshes, {&node, 1}, block, "Mesh")
        .GetTransform()
        .SetLocalPosition(-place);
    return block;
}

void TimelapseBlockSpawner::SpawnBlocksImmediately(std::span<const BlockNode> blocks) {
    for (const BlockNode& block : blocks) InstantiateBlock(block);
}

Task<> TimelapseBlockSpawner::SpawnBlocksAsync(std::vector<BlockNode> blocks, float seconds) {
    // 10 blocks in 5 seconds come 0.5 apart. Without blocks the interval isn't used. The wait also
    // follows the last block, but nothing waits for the tweens themselves.
    const double interval = seconds / static_cast<double>(blocks.size());
    for (const BlockNode& block : blocks) {
        Animate(InstantiateBlock(block));
        co_await IfAlive(*this, Delay(interval));
    }
}

// It grows while it falls into its place.
void TimelapseBlockSpawner::Animate(Transform& block) {
    constexpr float seconds = 0.45f, fall = 3;
    // Read before the block is lifted, since it is where the fall ends.
    const Vector3 place = block.LocalPosition();
    block.SetLocalPosition(place + Vector3::Up * fall);
    block.SetLocalScale(Vector3::One * 0.05f);
    _spawnedAnimations.push_back(TweenLocalPosition(block, place, seconds).SetEase(Ease::OutBounce));
    _spawnedAnimations.push_back(TweenScale(block, Vector3::One, seconds).SetEase(Ease::OutBack));
}

void TimelapseBlockSpawner::ReturnAllAnimations() {
    for (Tween& animation : std::exchange(_spawnedAnimations, {})) animation.Complete();
}

}
