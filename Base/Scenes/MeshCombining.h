#pragma once

#include <span>
#include <utility>
#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Entities/Fwd.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Base {

struct MeshAndMaterial {
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;

    MeshAndMaterial() = default;
    MeshAndMaterial(Engine::Mesh* mesh, Engine::Material* material) : Mesh(mesh), Material(material) {}
    MeshAndMaterial(const std::pair<Engine::Mesh*, Engine::Material*>& pair)
        : Mesh(pair.first), Material(pair.second) {}

    // What an entity needs to look like it.
    RenderMesh GetRenderMesh(ShadowCastingMode shadowCasting, bool receiveShadows) const;
};

// What a combination has made. The meshes belong to it, the materials do not.
class MeshCombineResult {
public:
    // Holds nothing, not even an empty list.
    MeshCombineResult() = default;
    explicit MeshCombineResult(std::vector<std::pair<Owned<Mesh>, Material*>> meshes);
    MeshCombineResult(MeshCombineResult&&) = default;
    MeshCombineResult& operator=(MeshCombineResult&&) = default;

    bool IsValid() const { return _isValid; }
    bool IsInvalid() const { return !_isValid; }
    // Both throw an IndexOutOfRangeException.
    const MeshAndMaterial& Item(int index) const;
    // Around all meshes, in their own space.
    Bounds CalculateBounds() const;
    auto begin() const { return _meshAndMaterials.begin(); }
    auto end() const { return _meshAndMaterials.end(); }
    // For an owner that takes them one by one.
    std::vector<std::pair<Owned<Mesh>, Material*>> TakeMeshes() &&;
    // Destroys the meshes now.
    void Dispose();

private:
    std::vector<MeshAndMaterial> _meshAndMaterials;
    std::vector<Owned<Mesh>> _meshes;
    bool _isValid = false;
};

enum class MeshCombineMode {
    // Its data is handed over to the graphics card.
    Graphic,
    // Stays readable for colliders.
    Collider
};

namespace MeshCombineUtils {

// Appends as few meshes as their 16-bit indices allow. When there are three, all the rest becomes one large mesh.
void Combine(std::span<const MeshInstance> instances, std::vector<Owned<Mesh>>& result, MeshCombineMode mode);
Owned<Mesh> CombineSingle(std::span<const MeshInstance> instances, IndexFormat indexFormat = IndexFormat::UInt16,
                          MeshCombineMode mode = MeshCombineMode::Graphic);
// Replaces what the target held.
Mesh& CombineSingle(std::span<const MeshInstance> instances, Mesh& target, MeshCombineMode mode);

}

}
