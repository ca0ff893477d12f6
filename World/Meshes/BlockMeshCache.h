#pragma once

#include <unordered_map>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Object.h"
#include "Engine/Rendering/Fwd.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game {

// Either may be missing.
struct BlockMeshPair {
    Handle<Mesh> MeshOpaque;
    Handle<Mesh> MeshTransparent;

    int VertexCount() const;
};

// The meshes of blocks, which belong to the templates of the blocks.
class BlockMeshCache {
public:
    explicit BlockMeshCache(BlockTemplateLoader& blockTemplateLoader) : _blockTemplateLoader(blockTemplateLoader) {}

    const BlockMeshPair& LoadSimple(BlockKey key);
    // With the colour that the block has.
    const BlockMeshPair& Load(BlockKey key);

private:
    BlockTemplateLoader& _blockTemplateLoader;
    std::unordered_map<BlockKey, BlockMeshPair> _pairs;
};

}
