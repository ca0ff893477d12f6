/*
 * Joins many mesh instances into a few meshes and keeps finished meshes together with their
 * materials. Combine cuts the instances into consecutive groups by vertex count, and CombineSingle
 * fills one mesh for each group. MeshCombineResult owns its meshes until it is disposed of or
 * TakeMeshes hands them over.
 */
#include "Base/Scenes/MeshCombining.h"

#include "Engine/Core/Errors.h"
#include "Engine/Entities/RenderMesh.h"

namespace Nimb::Base {

RenderMesh MeshAndMaterial::GetRenderMesh(ShadowCastingMode shadowCasting, bool receiveShadows) const {
    return {.Mesh = Mesh, .Material = Material, .ShadowCasting = shadowCasting, .ReceiveShadows = receiveShadows};
}

MeshCombineResult::MeshCombineResult(std::vector<std::pair<Owned<Mesh>, Material*>> meshes) : _isValid(true) {
    for (auto& [mesh, material] : meshes) {
        // Notes the address before the mesh is moved. Both lists grow together, so one index names
        // a mesh and its material, which TakeMeshes relies on.
        _meshAndMaterials.emplace_back(mesh.get(), material);
        _meshes.push_back(std::move(mesh));
    }
}

const MeshAndMaterial& MeshCombineResult::Item(int index) const {
    if (index >= 0 && index < static_cast<int>(_meshAndMaterials.size())) {
        return _meshAndMaterials[static_cast<std::size_t>(index)];
    }
    throw IndexOutOfRangeException("The combination has no mesh " + std::to_string(index));
}

Bounds MeshCombineResult::CalculateBounds() const {
    // Starts from a real mesh, so that no default box widens the result.
    Bounds bounds = Item(0).Mesh->Bounds;
    for (const MeshAndMaterial& item : _meshAndMaterials) bounds = bounds.Encapsulating(item.Mesh->Bounds);
    return bounds;
}

std::vector<std::pair<Owned<Mesh>, Material*>> MeshCombineResult::TakeMeshes() && {
    std::vector<std::pair<Owned<Mesh>, Material*>> taken;
    for (std::size_t i = 0; i < _meshes.size(); ++i) {
        taken.emplace_back(std::move(_meshes[i]), _meshAndMaterials[i].Material.Get());
    }
    Dispose();
    return taken;
}

void MeshCombineResult::Dispose() {
    _meshAndMaterials.clear();
    _meshes.clear();
}

namespace {

constexpr int mostVertices = 65'535;
constexpr std::size_t mostSmallMeshes = 3;

}

void MeshCombineUtils::Combine(std::span<const MeshInstance> instances, std::vector<Owned<Mesh>>& result,
                               MeshCombineMode mode) {
    std::size_t first = 0;
    int vertexCount = 0;
    const auto combineUpTo = [&](std::size_t end) {
        if (first == end) return;
        // An instance of 70,000 vertices cannot be split, so its group gets 32-bit indices.
        const IndexFormat format = vertexCount > mostVertices ? IndexFormat::UInt32 : IndexFormat::UInt16;
        result.push_back(CombineSingle(instances.subspan(first, end - first), format, mode));
        first = end;
        vertexCount = 0;
    };
    for (std::size_t i = 0; i < instances.size(); ++i) {
        const int count = instances[i].Mesh->VertexCount();
        // Closes the group before the instance that would fill it up. Nine instances of 30,000
        // vertices and an empty result give three meshes of 60,000 and a last one of 90,000 with
        // 32-bit indices. Meshes that the result already holds count towards the three.
        if (vertexCount + count >= mostVertices && result.size() < mostSmallMeshes) combineUpTo(i);
        vertexCount += count;
    }
    combineUpTo(instances.size());
}

Owned<Mesh> MeshCombineUtils::CombineSingle(std::span<const MeshInstance> instances, IndexFormat indexFormat,
                                            MeshCombineMode mode) {
    auto mesh = MakeOwned<Mesh>();
    mesh->IndexFormat = indexFormat;
    CombineSingle(instances, *mesh, mode);
    return mesh;
}

// Does not set the index format of the target, so the caller has to choose one wide enough
// beforehand.
Mesh& MeshCombineUtils::CombineSingle(std::span<const MeshInstance> instances, Mesh& target, MeshCombineMode mode) {
    target.Combine(instances);
    if (mode == MeshCombineMode::Graphic) target.MakeNonReadable();
    return target;
}

}
