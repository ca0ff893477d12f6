/*
 * Reads out of a template's object tree what it takes to draw it: mesh, material and the mesh's
 * place. The functions of ModelPropertyUtils walk the tree anew at each call, while
 * ModelPropertyRepo keeps the result under the template's address and swaps materials without
 * instancing for copies that have it. FindMeshes() feeds them all, so its order decides which mesh
 * counts as the first.
 */
#include "World/Catalogs/ModelProperty.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Game {

namespace {

// Templates never become active, so only what was switched off in them counts.
void CollectMeshes(const SceneObject& object, std::vector<const MeshFilter*>& found) {
    // Leaves out the whole branch: a child that is switched on below one that is switched off is
    // not found.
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

std::vector<ModelProperty> ModelPropertyUtils::ExtractModelProperties(const SceneObject& original) {
    // Takes the template's own place out of the result. With the root at x = 10 and a mesh at x =
    // 12, neither turned nor scaled, the mesh's matrix moves by x = 2.
    const Matrix4x4 toRoot = original.GetTransform().WorldToLocalMatrix();
    std::vector<ModelProperty> models;
    for (const MeshFilter* filter : FindMeshes(original)) {
        const auto* renderer = filter->GetComponent<MeshRenderer>();
        if (!renderer) continue;
        models.push_back(
            {filter->SharedMesh, renderer->SharedMaterial(), toRoot * filter->GetTransform().LocalToWorldMatrix()});
    }
    return models;
}

ModelProperty ModelPropertyUtils::ExtractModelProperty(const SceneObject& original) {
    std::vector<ModelProperty> models = ExtractModelProperties(original);
    if (models.empty()) throw MissingObjectException("There is no mesh to draw in " + original.Name);
    return std::move(models.front());
}

RenderMesh ModelPropertyUtils::GetRenderMesh(const SceneObject* original, ShadowCastingMode shadows,
                                             bool receiveShadows) {
    if (!original || FindMeshes(*original).empty()) return {};
    const ModelProperty model = ExtractModelProperty(*original);
    return {.Mesh = model.Mesh, .Material = model.Material, .ShadowCasting = shadows, .ReceiveShadows = receiveShadows};
}

ModelProperty ModelPropertyRepo::GetModelProperty(SceneObject& original, MeshBounds bounds) {
    const std::vector<ModelProperty>& models = GetModelProperties(original, bounds);
    if (models.empty()) throw MissingObjectException("There is no mesh to draw in " + original.Name);
    return models.front();
}

const std::vector<ModelProperty>& ModelPropertyRepo::GetModelProperties(SceneObject& original, MeshBounds bounds) {
    const auto known = _templateDic.find(&original);
    if (known != _templateDic.end()) return known->second;
    std::vector<ModelProperty> models = ModelPropertyUtils::ExtractModelProperties(original);
    for (ModelProperty& model : models) {
        if (bounds == MeshBounds::Expanded) model.Mesh->Bounds.Extents = Vector3::One * 5000;
        if (!model.Material->EnableInstancing) model.Material = GetInstancingEnabledMaterial(*model.Material);
    }
    // References to elements of an unordered_map outlast later insertions, so the result stays
    // good while other templates are added.
    return _templateDic.emplace(&original, std::move(models)).first->second;
}

Material& ModelPropertyRepo::GetInstancingEnabledMaterial(Material& material) {
    // Makes an empty entry for a material that is new here, to be filled below. Templates that
    // share a material also share its one copy.
    Owned<Material>& copy = _materialDic[&material];
    if (!copy) {
        copy = MakeOwned<Material>(material);
        copy->EnableInstancing = true;
    }
    return *copy;
}

}
