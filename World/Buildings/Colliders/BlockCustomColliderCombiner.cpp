/*
 * Turns the custom collider models of many blocks into a few merged meshes and hangs them on one
 * object. CreateColliderAsync waits for CombineColliderMeshesAsync, which loads and places each
 * block's model through CreateCombineInstanceAsync before it merges them all.
 */
#include "World/Buildings/Colliders/BlockCustomColliderCombiner.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Tasks/Await.h"
#include "World/Meshes/MeshContainers.h"

namespace Nimb::Game {

Task<MeshInstance> BlockCustomColliderCombiner::CreateCombineInstanceAsync(BlockNode block) {
    const BlockCustomColliderAsset collider = co_await _cache.LoadAsync(block.BlockKey);
    // The model's own offset, turn and scale apply first, and the block's placement after them.
    // The other way round, the offset would not turn with the block.
    const Matrix4x4 place = Matrix4x4::TRS(collider.Offset.X0Z(), collider.Rotation, collider.Scale);
    co_return MeshInstance{collider.Mesh.Get(), block.Placement.CreateTRS() * place};
}

Task<MeshCombineResult> BlockCustomColliderCombiner::CombineColliderMeshesAsync(std::vector<BlockNode> blocks) {
    std::vector<Task<MeshInstance>> loading;
    for (const BlockNode& block : blocks) loading.push_back(CreateCombineInstanceAsync(block));
    const std::vector<MeshInstance> instances = co_await WhenAll(std::move(loading));
    std::vector<Owned<Mesh>> meshes;
    MeshCombineUtils::Combine(instances, meshes, MeshCombineMode::Collider);
    std::vector<std::pair<Owned<Mesh>, Material*>> result;
    for (Owned<Mesh>& mesh : meshes) result.emplace_back(std::move(mesh), nullptr);
    co_return MeshCombineResult(std::move(result));
}

Task<> BlockCustomColliderCombiner::CreateColliderAsync(std::vector<BlockNode> blocks, Handle<SceneObject> colliders,
                                                        CancellationToken token) {
    MeshCombineResult combined = co_await CombineColliderMeshesAsync(std::move(blocks));
    if (!colliders || token.IsRequested()) co_return;
    for (auto& [mesh, material] : std::move(combined).TakeMeshes()) {
        // The collider only borrows the mesh, and the behaviour beside it takes ownership. The
        // pointer must be read before the move empties it.
        colliders->AddComponent<MeshCollider>().SetMesh(mesh.get());
        colliders->AddComponent<DisposeSingleMeshBehaviour>().SetMesh(std::move(mesh));
    }
}

}
