#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/MultiPlay/Props/Fwd.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Data {
class BlockRichTable;
}

namespace Nimb::Game {

// In the editor each thing can be tapped, whatever it does in a game.
enum class ColliderUse { Played, Edited };

// Things that look like a block are as solid as the block.
class PlayMapInstanceColliderFactory : public Object {
public:
    PlayMapInstanceColliderFactory(const BlockRichTable& blocks, BlockCustomColliderCache& customColliders)
        : _blocks(blocks), _customColliders(customColliders) {}

    // Other blocks have a template for walks, which brings its own.
    bool NeedCreateCollider(BlockKey blockKey) const;
    // Goes with the parent, under which it is from the first moment on, and is complete when the task is. Null when it
    // has gone by then.
    Task<SceneObject*> CreateCollider(BlockKey blockKey, Transform& parent, int layer, ColliderUse use);

private:
    const BlockRichTable& _blocks;
    BlockCustomColliderCache& _customColliders;
};

}
