/*
 * Bends a mesh by its bones on the processor and draws the result in world space, hence the
 * identity matrices in Collect and DrawNow. Bend keeps the bent mesh and computes it anew when the
 * source, its version or a bone matrix differs, so that bounds and drawing in one frame can share
 * the work. Its callers test SharedMesh first, because Bend reads it at once.
 */
#include "Engine/Rendering/SkinnedMeshRenderer.h"

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<SkinnedMeshRenderer> registeredSkinnedMeshRenderer;

Matrix4x4 Blend(const std::vector<Matrix4x4>& bones, const BoneWeight& weight) {
    Matrix4x4 sum;
    for (int i = 0; i < 4; ++i) {
        // The rest is not scaled up for what is skipped, so a vertex keeps its place only with
        // weights that sum to 1.
        if (weight.Weights[i] == 0 || weight.Bones[i] >= bones.size()) continue;
        const Matrix4x4& bone = bones[weight.Bones[i]];
        for (std::size_t cell = 0; cell < 16; ++cell) sum.values[cell] += bone.values[cell] * weight.Weights[i];
    }
    return sum;
}

}

void SkinnedMeshRenderer::Describe(ComponentRecord<SkinnedMeshRenderer>& record) {
    using Self = SkinnedMeshRenderer;
    record.Extends<Renderer>();
    record.Field("mesh", &Self::SharedMesh);
    record.Field("bones", &Self::Bones);
    record.Field("updateWhenOffScreen", &Self::UpdateWhenOffScreen);
}

std::vector<Matrix4x4> SkinnedMeshRenderer::BoneMatrices() const {
    std::vector<Matrix4x4> matrices;
    for (std::size_t i = 0; i < Bones.size(); ++i) {
        const Matrix4x4 pose = i < SharedMesh->BindPoses.size() ? SharedMesh->BindPoses[i] : Matrix4x4::Identity;
        // An empty slot follows the renderer's own transform, which keeps the indices in the
        // weights valid.
        matrices.push_back((Bones[i] ? *Bones[i] : GetTransform()).LocalToWorldMatrix() * pose);
    }
    if (matrices.empty()) matrices.push_back(GetTransform().LocalToWorldMatrix());
    return matrices;
}

const Mesh& SkinnedMeshRenderer::Bend() const {
    const bool isKnown = _source == SharedMesh && _sourceVersion == SharedMesh->Version();
    std::vector<Matrix4x4> bones = BoneMatrices();
    if (isKnown && bones == _boneMatrices) return _bent;
    std::vector<Vector3> vertices = SharedMesh->Vertices();
    std::vector<Vector3> normals = SharedMesh->Normals();
    const auto& weights = SharedMesh->BoneWeights();
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        const Matrix4x4 matrix = Blend(bones, i < weights.size() ? weights[i] : BoneWeight());
        vertices[i] = matrix.MultiplyPoint3x4(vertices[i]);
        if (i < normals.size()) normals[i] = matrix.MultiplyVector(normals[i]).Normalized();
    }
    // Goes before SetVertices, as Combine fills the mesh with the resting shape. When merely the
    // bones moved, the copied triangles still hold.
    if (!isKnown) {
        const std::vector whole = {MeshInstance{SharedMesh.Get()}};
        _bent.IndexFormat = SharedMesh->IndexFormat;
        _bent.Combine(whole);
    }
    _bent.SetVertices(std::move(vertices));
    _bent.SetNormals(std::move(normals));
    // Noted last, so that an exception above makes the next call try again.
    _source = SharedMesh;
    _sourceVersion = SharedMesh->Version();
    _boneMatrices = std::move(bones);
    return _bent;
}

Bounds SkinnedMeshRenderer::WorldBounds() const {
    const Matrix4x4& matrix = GetTransform().LocalToWorldMatrix();
    if (!SharedMesh) return {matrix.Position(), {}};
    return UpdateWhenOffScreen ? Bend().Bounds : TransformBounds(SharedMesh->Bounds, matrix);
}

void SkinnedMeshRenderer::Collect(DrawList& list) {
    if (SharedMesh) Add(list, Bend(), Matrix4x4::Identity, 0);
}

void SkinnedMeshRenderer::DrawNow(const Material& material, int, int pass) {
    if (SharedMesh) Graphics::DrawNow(Bend(), material, Matrix4x4::Identity, 0, pass, &_properties);
}

}
