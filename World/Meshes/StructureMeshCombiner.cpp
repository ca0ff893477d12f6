/*
 * Turns lists of blocks into combined meshes, one group for opaque and one for transparent parts.
 * Each path looks up the meshes of its blocks in the cache, gathers them with their placements,
 * and hands both lists to the same final step. The asynchronous paths spread the lookup over
 * frames and check after waiting that the combiner still exists.
 */
#include "World/Meshes/StructureMeshCombiner.h"

#include <chrono>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "World/Core/Components/Blocks.h"

namespace Nimb::Game {

namespace {

using StructureClock = std::chrono::steady_clock;
// How much of a frame one structure may take for loading.
constexpr auto longestLoadSlice = std::chrono::milliseconds(20);

void AppendMeshes(std::span<const MeshInstance> instances, Material* material,
                  std::vector<std::pair<Owned<Mesh>, Material*>>& result) {
    std::vector<Owned<Mesh>> meshes;
    MeshCombineUtils::Combine(instances, meshes, MeshCombineMode::Graphic);
    // Combining may yield several meshes, and all of them get the same material. Ownership moves
    // on to the result.
    for (Owned<Mesh>& mesh : meshes) result.emplace_back(std::move(mesh), material);
}

}

void StructureMeshCombiner::Instances::Add(const BlockMeshPair& meshes, const Matrix4x4& place) {
    // A missing mesh adds nothing. The lists hold plain pointers, so the meshes have to stay
    // loaded until they are combined.
    if (const Mesh* mesh = meshes.MeshOpaque.Get()) Opaque.push_back({mesh, place});
    if (const Mesh* mesh = meshes.MeshTransparent.Get()) Transparent.push_back({mesh, place});
}

MeshCombineResult StructureMeshCombiner::CombineMeshImmediately(std::span<const BlockNode> blocks) {
    Instances instances;
    for (const BlockNode& block : blocks) {
        instances.Add(_cache.LoadSimple(block.BlockKey), block.Placement.CreateTRS());
    }
    return Combine(instances);
}

MeshCombineResult StructureMeshCombiner::CombineMeshImmediately(std::span<const IndexedBlockNode> blocks) {
    Instances instances;
    for (const IndexedBlockNode& block : blocks) {
        instances.Add(_cache.LoadSimple(block.BlockNode.BlockKey), block.BlockNode.Placement.CreateTRS());
    }
    return Combine(instances);
}

MeshCombineResult StructureMeshCombiner::CombineMeshImmediately(std::span<const BlockBufferElement> blocks) {
    Instances instances;
    for (const BlockBufferElement& block : blocks) {
        instances.Add(_cache.LoadSimple(block.Key), block.Placement.CreateTRS());
    }
    return Combine(instances);
}

MeshCombineResult StructureMeshCombiner::CombineMeshImmediately(std::span<const MeshInstance> opaque,
                                                                std::span<const MeshInstance> transparent) const {
    std::vector<std::pair<Owned<Mesh>, Material*>> meshes;
    // Opaque meshes come first in the result, then transparent ones.
    AppendMeshes(opaque, _materials.NimbPaletteShared.Get(), meshes);
    AppendMeshes(transparent, _materials.NimbBuildingTransparentShared.Get(), meshes);
    return MeshCombineResult(std::move(meshes));
}

// Takes the blocks by value, because the caller's list may be gone by the time a later frame
// resumes this.
Task<std::vector<BlockMeshPair>> StructureMeshCombiner::LoadAsync(std::vector<BlockBufferElement> blocks,
                                                                  CancellationToken token) {
    std::vector<BlockMeshPair> loaded;
    loaded.reserve(blocks.size());
    auto start = StructureClock::now();
    for (const BlockBufferElement& block : blocks) {
        // Time is checked between blocks, so a single slow one can exceed the slice: after 19 ms,
        // a load of 10 ms still runs to 29.
        if (StructureClock::now() - start > longestLoadSlice) {
            co_await NextFrame();
            // The combiner may have been destroyed during the wait, so this comes before the cache
            // is touched again.
            if (!IsAlive()) throw OperationCancelledException();
            token.ThrowIfRequested();
            start = StructureClock::now();
        }
        loaded.push_back(_cache.Load(block.Key));
    }
    // Catches a cancellation even when the loop never had to wait.
    token.ThrowIfRequested();
    co_return loaded;
}

Task<MeshCombineResult> StructureMeshCombiner::CombineMeshAsync(std::vector<BlockBufferElement> blocks,
                                                                CancellationToken token) {
    // Passes a copy, as the placements are needed below.
    const std::vector<BlockMeshPair> meshes = co_await LoadAsync(blocks, token);
    if (!IsAlive()) throw OperationCancelledException();
    Instances instances;
    // Loading keeps the order of the blocks, so one index fits both lists.
    for (std::size_t i = 0; i < blocks.size(); ++i) instances.Add(meshes[i], blocks[i].Placement.CreateTRS());
    co_return Combine(instances);
}

Task<int> StructureMeshCombiner::CalculateVertexCountAsync(std::vector<BlockBufferElement> blocks,
                                                           CancellationToken token) {
    int count = 0;
    // Repeated blocks count each time: two of 24 vertices make 48. No blocks give 0.
    for (const BlockMeshPair& meshes : co_await LoadAsync(std::move(blocks), token)) count += meshes.VertexCount();
    co_return count;
}

}
