#pragma once

#include "Base/Geometry/XZ.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/Assets/AsyncOperationCache.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Framework {

// What characters walk on where a block is more than its box. Empty for most blocks.
struct BlockCustomColliderAsset {
    Handle<Engine::Mesh> Mesh;
    Vector3 Scale;
    XZ Offset;
    Quaternion Rotation;

    BlockCustomColliderAsset() = default;
    explicit BlockCustomColliderAsset(Engine::Mesh& mesh) : Mesh(mesh), Scale{1, 1, 1} {}
    BlockCustomColliderAsset(Engine::Mesh& mesh, const BlockCustomColliderInfo& info) : Mesh(mesh) { Update(info); }

    bool IsValid() const { return Mesh != nullptr; }
    // Keeps the mesh.
    void Update(const BlockCustomColliderInfo& info);
};

// Both fail when the asset catalog lacks the mesh that the table names.
class BlockCustomColliderLoader : public Object {
public:
    explicit BlockCustomColliderLoader(const BlockRichTable& blockRichTable) : _blockRichTable(blockRichTable) {}

    bool ContainsKey(BlockKey blockKey) const { return _blockRichTable[blockKey].Detail.CustomColliderKey.has_value(); }
    Task<BlockCustomColliderAsset> TryLoadAsync(BlockKey blockKey) const;
    // A block without one is logged and gets a conspicuous one.
    Task<BlockCustomColliderAsset> LoadAsync(BlockKey blockKey) const;

private:
    const BlockRichTable& _blockRichTable;
};

// Loads each once.
class BlockCustomColliderCache : public AsyncOperationCache<BlockKey, BlockCustomColliderAsset> {
public:
    explicit BlockCustomColliderCache(const BlockCustomColliderLoader& loader) : _loader(loader) {}

    Task<BlockCustomColliderAsset> LoadAsync(BlockKey blockKey) { return GetAsync(blockKey); }
    Task<BlockCustomColliderAsset> TryLoadAsync(BlockKey blockKey) {
        return _loader.ContainsKey(blockKey) ? LoadAsync(blockKey) : Task<BlockCustomColliderAsset>::FromResult({});
    }

protected:
    Task<BlockCustomColliderAsset> ExecuteAsync(BlockKey key) override { return _loader.LoadAsync(key); }

private:
    const BlockCustomColliderLoader& _loader;
};

}
