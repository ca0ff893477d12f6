#pragma once

#include <span>
#include <vector>

#include "Base/Scenes/MeshCombining.h"
#include "Engine/Tasks/Task.h"
#include "World/Meshes/BlockMeshCache.h"

namespace Nimb::Game {

// Makes a few large meshes of the many blocks of a building. The results belong to the caller.
class StructureMeshCombiner : public Object {
public:
    StructureMeshCombiner(BlockTemplateLoader& blockTemplateLoader, const GlobalMaterialCatalog& materials)
        : _cache(blockTemplateLoader), _materials(materials) {}

    MeshCombineResult CombineMeshImmediately(std::span<const BlockNode> blocks);
    MeshCombineResult CombineMeshImmediately(std::span<const IndexedBlockNode> blocks);
    MeshCombineResult CombineMeshImmediately(std::span<const BlockBufferElement> blocks);
    MeshCombineResult CombineMeshImmediately(std::span<const MeshInstance> opaque,
                                             std::span<const MeshInstance> transparent) const;

    // Loads the blocks over as many frames as it takes, and combines them within one.
    Task<MeshCombineResult> CombineMeshAsync(std::vector<BlockBufferElement> blocks, CancellationToken token);
    // Of the meshes that a combination would have.
    Task<int> CalculateVertexCountAsync(std::vector<BlockBufferElement> blocks, CancellationToken token);

private:
    struct Instances {
        std::vector<MeshInstance> Opaque, Transparent;
        void Add(const BlockMeshPair& meshes, const Matrix4x4& place);
    };

    Task<std::vector<BlockMeshPair>> LoadAsync(std::vector<BlockBufferElement> blocks, CancellationToken token);
    MeshCombineResult Combine(const Instances& instances) const {
        return CombineMeshImmediately(instances.Opaque, instances.Transparent);
    }

    BlockMeshCache _cache;
    const GlobalMaterialCatalog& _materials;
};

}
