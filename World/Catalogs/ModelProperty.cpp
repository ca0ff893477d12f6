#include "World/Catalogs/ModelProperty.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Game {

namespace {

// Templates never become active, so only what was switched off in them counts.
void CollectMeshes(const SceneObject& object, std::vector<const MeshFilter*>& found) {
    if (!object.IsActiveSelf()) return;
    if (const auto* filter = object.GetComponent<MeshFilter>()) found.push_back(filter);
    const Transform& transform = object.GetTransform();
    for (int i = 0; i < transform.ChildCount(); ++i) CollectMeshes(transform.GetChild(i).Owner(), found);
}

}

std::vector<const MeshFilter*> ModelPropertyUtils::FindMeshes(const SceneObject& original) {
    std::vector<const MeshFilter*> found;
    CollectMeshes(original, found);
    return found;
}

ModelProperty ModelPropertyUtils::ExtractModelProperty(const SceneObject& original) {
    const std::vector<const MeshFilter*> filters = FindMeshes(original);
    const auto* renderer = filters.empty() ? nullptr : filters.front()->GetComponent<MeshRenderer>();
    if (!renderer) throw MissingObjectException("There is no mesh to draw in " + original.Name);
    const MeshFilter* filter = filters.front();
    return {filter->SharedMesh, renderer->SharedMaterial(),
            original.GetTransform().WorldToLocalMatrix() * filter->GetTransform().LocalToWorldMatrix()};
}

RenderMesh ModelPropertyUtils::MakeRenderMesh(const SceneObject* original, ShadowCastingMode shadows,
                                              bool receiveShadows) {
    if (!original || FindMeshes(*original).empty()) return {};
    const ModelProperty model = ExtractModelProperty(*original);
    return {.Mesh = model.Mesh, .Material = model.Material, .ShadowCasting = shadows, .ReceiveShadows = receiveShadows};
}

ModelProperty ModelPropertyRepo::GetModelProperty(SceneObject& original, MeshBounds bounds) {
    const auto known = _templateDic.find(&original);
    if (known != _templateDic.end()) return known->second;
    ModelProperty model = ModelPropertyUtils::ExtractModelProperty(original);
    if (bounds == MeshBounds::Expanded) model.Mesh->Bounds.Extents = Vector3::One * 5000;
    if (!model.Material->EnableInstancing) model.Material = GetInstancingEnabledMaterial(*model.Material);
    return _templateDic.emplace(&original, std::move(model)).first->second;
}

Material& ModelPropertyRepo::GetInstancingEnabledMaterial(Material& material) {
    Owned<Material>& copy = _materialDic[&material];
    if (!copy) {
        copy = MakeOwned<Material>(material);
        copy->EnableInstancing = true;
    }
    return *copy;
}

}
