#pragma once

#include <span>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Puts blocks where they belong, below an object that goes with all of them.
class TimelapseBlockSpawner : public Object {
public:
    TimelapseBlockSpawner(StructureMeshCombiner& meshes, const IStructureRootProvider& structureRoot)
        : _meshes(meshes), _structureRoot(structureRoot) {}

    // One after the other, each with an effect. It takes that many seconds in all.
    Task<> SpawnBlocksAsync(std::vector<BlockNode> blocks, float seconds);
    void SpawnBlocksImmediately(std::span<const BlockNode> blocks);
    // Ends all effects.
    void ReturnAllAnimations();

private:
    // Its pivot is that of the block.
    Transform& InstantiateBlock(const BlockNode& node) const;
    void Animate(Transform& block);

    StructureMeshCombiner& _meshes;
    const IStructureRootProvider& _structureRoot;
    std::vector<Tween> _spawnedAnimations;
};

}
