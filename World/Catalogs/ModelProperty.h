#pragma once

#include <unordered_map>
#include <vector>

#include "Engine/Core/Rotation.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/Graphics.h"
#include "World/Catalogs/Fwd.h"

namespace Nimb::Game {

// What it takes to draw many of a template without scene objects of their own.
struct ModelProperty {
    Handle<Engine::Mesh> Mesh;
    Handle<Engine::Material> Material;
    // The mesh's place relative to the template's root.
    Matrix4x4 Matrix = Matrix4x4::Identity;
};

enum class MeshBounds { Unchanged, Expanded };

namespace ModelPropertyUtils {

// The meshes that a copy of the template would show, from top to bottom.
std::vector<const MeshFilter*> FindMeshes(const SceneObject& original);
// Of each that has a renderer.
std::vector<ModelProperty> ExtractModelProperties(const SceneObject& original);
// Of the first of them. Throws a MissingObjectException when there is none.
ModelProperty ExtractModelProperty(const SceneObject& original);
// Empty without a template or a mesh in it.
RenderMesh GetRenderMesh(const SceneObject* original, ShadowCastingMode shadows, bool receiveShadows);

}

// Looks at each template once, and draws everything with materials that can show many at once.
class ModelPropertyRepo : public Object {
public:
    // Expanded bounds are never culled. They are those of the mesh itself, whoever else uses it, and stay as they were
    // at the first call.
    ModelProperty GetModelProperty(SceneObject& original, MeshBounds bounds = MeshBounds::Unchanged);
    // For templates that take several materials, such as a meadow with a beach.
    const std::vector<ModelProperty>& GetModelProperties(SceneObject& original,
                                                         MeshBounds bounds = MeshBounds::Unchanged);
    Material& GetInstancingEnabledMaterial(Material& material);

private:
    std::unordered_map<const SceneObject*, std::vector<ModelProperty>> _templateDic;
    std::unordered_map<const Material*, Owned<Material>> _materialDic;
};

}
