#pragma once

#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Scenes/MeshCombining.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Assets/BlockCustomColliders.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Makes a few large colliders of all blocks of a building that are more than boxes to walk on.
class BlockCustomColliderCombiner : public Object {
public:
    explicit BlockCustomColliderCombiner(const BlockCustomColliderLoader& loader) : _cache(loader) {}

    // They belong to the object. None are made once it is gone, or the token is cancelled.
    Task<> CreateColliderAsync(std::vector<BlockNode> blocks, Handle<SceneObject> colliders, CancellationToken token);
    // Without materials.
    Task<MeshCombineResult> CombineColliderMeshesAsync(std::vector<BlockNode> blocks);

private:
    Task<MeshInstance> CreateCombineInstanceAsync(BlockNode block);

    BlockCustomColliderCache _cache;
};

}
