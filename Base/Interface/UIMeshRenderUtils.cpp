#include "Base/Interface/UIMeshRenderUtils.h"

#include "Base/Interface/UIMeshRender.h"
#include "Base/Numbers/Vectors.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Base::UIMeshRenderUtils {

namespace {

constexpr DebugLogger uIMeshRenderLogger{"UIMeshRender"};

// Null both without a filter and with a filter that has no mesh.
Mesh* MeshOf(const MeshRenderer& renderer) {
    const auto* filter = renderer.GetComponent<MeshFilter>();
    return filter ? filter->SharedMesh.Get() : nullptr;
}

Vector3 SizeOf(const std::vector<MeshRenderer*>& renderers) {
    Bounds bounds;
    for (const MeshRenderer* renderer : renderers) {
        const Bounds own = renderer->WorldBounds();
        // As long as the box has no size it is replaced, not grown; otherwise the point it starts
        // from would count as part of the model.
        bounds = Approximately(bounds.Size(), Vector3::Zero) ? own : bounds.Encapsulating(own);
    }
    return bounds.Size();
}

}

void AddSceneObjectMeshAndMaterials(UIMeshRender& render, const SceneObject& sceneObject) {
    const Matrix4x4 toModel = sceneObject.GetTransform().WorldToLocalMatrix();
    for (const MeshRenderer* renderer : sceneObject.GetComponentsInChildren<MeshRenderer>()) {
        Material* material = renderer->SharedMaterial();
        if (!material) uIMeshRenderLogger.Error("매터리얼이 없습니다: " + sceneObject.Name);
        Mesh* mesh = MeshOf(*renderer);
        if (!mesh) uIMeshRenderLogger.Error("메쉬가 없습니다: " + sceneObject.Name);
        render.AddMeshAndMaterial(mesh ? *mesh : GetErrorMesh(), material ? *material : GetErrorMaterial(),
                                  toModel * renderer->GetTransform().LocalToWorldMatrix());
    }
}

void SetMesh(UIMeshRender& render, const SceneObject& sceneObject, float referenceSize, float referenceHeight) {
    // This also destroys the meshes that the list owned.
    render.ClearMeshAndMaterials();
    // Originals are never active.
    const auto renderers = sceneObject.GetComponentsInChildren<MeshRenderer>(Inactive::Included);
    // One factor for all axes keeps the proportions: 4 x 3 x 2 against a size of 2 and a height of
    // 3 gives 0.5.
    const float scale = ReferenceScale(SizeOf(renderers), referenceSize, referenceHeight);
    // The whole model shrinks, so that its parts stay together.
    const Matrix4x4 toModel = Matrix4x4::Scale({scale, scale, scale}) * sceneObject.GetTransform().WorldToLocalMatrix();
    for (const MeshRenderer* renderer : renderers) {
        Mesh* mesh = MeshOf(*renderer);
        Material* material = renderer->SharedMaterial();
        if (!mesh || !material) continue;
        render.AddMeshAndMaterial(*mesh, *material, toModel * renderer->GetTransform().LocalToWorldMatrix());
    }
}

Material& GetErrorMaterial() {
    // Made at the first call and shared from then on, so changes to it show wherever it stands in.
    static Material material("Hidden/InternalErrorShader");
    return material;
}

Mesh& GetErrorMesh() { return Mesh::Cube(); }

}
