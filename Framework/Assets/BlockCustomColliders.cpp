/*
 * Turns the collider key in a block's table row into a mesh with scale, offset and rotation.
 * TryLoadAsync gives an asset without a mesh where the row names none; LoadAsync builds on it and
 * puts the error mesh in that place.
 */
#include "Framework/Assets/BlockCustomColliders.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger blockColliderLogger{"BlockTemplateLoader"};
constexpr const char* errorMeshName = "error_mesh";
}

void BlockCustomColliderAsset::Update(const BlockCustomColliderInfo& info) {
    Scale = info.Scale;
    Offset = XZ(info.Offset);
    // A turn about the vertical axis alone: 90 degrees become Euler(0, 90, 0).
    Rotation = Quaternion::Euler({0, static_cast<float>(info.FixedAngle().ToEulerAngle()), 0});
}

Task<BlockCustomColliderAsset> BlockCustomColliderLoader::TryLoadAsync(BlockKey blockKey) const {
    const BlockRichInfo& block = _blockRichTable[blockKey];
    if (!block.Detail.CustomColliderKey) co_return BlockCustomColliderAsset();
    Mesh* mesh = co_await AssetCatalog::Instance().LoadAsync<Mesh>(*block.Detail.CustomColliderKey);
    // Without placement data in the row, the mesh keeps the scale of one that the shorter
    // constructor sets.
    co_return block.CustomColliderInfo ? BlockCustomColliderAsset(*mesh, *block.CustomColliderInfo)
                                       : BlockCustomColliderAsset(*mesh);
}

Task<BlockCustomColliderAsset> BlockCustomColliderLoader::LoadAsync(BlockKey blockKey) const {
    const BlockCustomColliderAsset found = co_await TryLoadAsync(blockKey);
    if (found.IsValid()) co_return found;
    blockColliderLogger.KeyNotFound(blockKey);
    co_return BlockCustomColliderAsset(*co_await AssetCatalog::Instance().LoadAsync<Mesh>(errorMeshName));
}

}
