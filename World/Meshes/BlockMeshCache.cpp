/*
 * Loads the mesh of a block on the first request and answers later ones from a map. The returned
 * references survive further loading, because an unordered map does not move its elements when it
 * grows.
 */
#include "World/Meshes/BlockMeshCache.h"

#include "Framework/Assets/BlockTemplateLoader.h"

namespace Nimb::Game {

int BlockMeshPair::VertexCount() const {
    return (MeshOpaque ? MeshOpaque->VertexCount() : 0) + (MeshTransparent ? MeshTransparent->VertexCount() : 0);
}

const BlockMeshPair& BlockMeshCache::LoadSimple(BlockKey key) {
    const auto found = _pairs.find(key);
    if (found != _pairs.end()) return found->second;
    return _pairs.emplace(key, BlockMeshPair{_blockTemplateLoader.LoadSimple(key).Mesh, {}}).first->second;
}

const BlockMeshPair& BlockMeshCache::Load(BlockKey key) {
    const auto found = _pairs.find(key);
    if (found != _pairs.end()) return found->second;
    return _pairs.emplace(key, BlockMeshPair{_blockTemplateLoader.Load(key).Mesh, {}}).first->second;
}

}
