/*
 * Fills vertex, index and texture coordinate lists quad by quad, and builds scene objects that
 * show finished meshes. Quad n has the vertices from 4n and the indices from 6n, and the setters
 * write only there, so quads can be set in any order once the lists are large enough.
 * MeshMatrixUtils takes its objects from CreateSceneObject and places them under a parent.
 */
#include "Base/Scenes/MeshUtils.h"

#include <algorithm>

#include "Base/Scenes/Transforms.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Base {

std::pair<MeshUtils::Vertices, MeshUtils::Indices> MeshUtils::CreateQuadMeshChannels(int quadCount) {
    const auto count = static_cast<std::size_t>(quadCount);
    return {Vertices(4 * count), Indices(6 * count)};
}

void MeshUtils::SetQuadVertex(Vector3 a, Vector3 b, Vector3 c, Vector3 d, std::span<Vector3> vertices,
                              std::span<std::uint32_t> indices, int quad) {
    const auto first = static_cast<std::uint32_t>(4 * quad);
    std::ranges::copy(std::array{a, b, c, d}, vertices.subspan(first, 4).begin());
    // The triangles a c b and c d b share the edge between b and c and turn the same way. Quad 2
    // starts at vertex 8 and writes 8, 10, 9, 10, 11, 9 from index 12 on.
    std::ranges::copy(std::array{first, first + 2, first + 1, first + 2, first + 3, first + 1},
                      indices.subspan(static_cast<std::size_t>(6 * quad), 6).begin());
}

void MeshUtils::SetQuadVertex(XZ min, XZ size, std::span<Vector3> vertices, std::span<std::uint32_t> indices,
                              int quad) {
    const XZ max = min + size;
    SetQuadVertex(min.X0Z(), {max.X, 0, min.Z}, {min.X, 0, max.Z}, max.X0Z(), vertices, indices, quad);
}

void MeshUtils::SetQuadUV(const Rect& rect, std::span<Vector2> uv, int quad) {
    const Vector2 min = rect.Min(), max = rect.Max();
    // The corners come in the same order as in SetQuadVertex, with u along x and v along z.
    std::ranges::copy(std::array{min, Vector2(max.x, min.y), Vector2(min.x, max.y), max},
                      uv.subspan(static_cast<std::size_t>(4 * quad), 4).begin());
}

std::pair<MeshUtils::Vertices, MeshUtils::Indices> MeshUtils::CreateInnerBorder(XZ size, XZ offset, float thickness) {
    auto [vertices, indices] = CreateQuadMeshChannels(4);
    const XZ wide(size.X, thickness), deep(thickness, size.Z);
    SetQuadVertex(offset, wide, vertices, indices, 0);
    SetQuadVertex(offset, deep, vertices, indices, 1);
    // The far strips are moved in by the thickness to stay within the size: for 10 by 6 and a
    // thickness of 1 they start at z = 5 and x = 9. The strips have full length, so two of them
    // cover each corner.
    SetQuadVertex(offset + XZ(0, size.Z - thickness), wide, vertices, indices, 2);
    SetQuadVertex(offset + XZ(size.X - thickness, 0), deep, vertices, indices, 3);
    return {std::move(vertices), std::move(indices)};
}

MeshRenderer& MeshUtils::CreateSceneObject(Mesh& mesh, Material& material, ShadowCastingMode shadows,
                                           std::string name) {
    SceneObject& object = SceneObject::Create(std::move(name));
    object.AddComponent<MeshFilter>().SharedMesh = mesh;
    auto& renderer = object.AddComponent<MeshRenderer>();
    renderer.SetSharedMaterial(&material);
    renderer.ShadowCasting = shadows;
    return renderer;
}

SceneObject& MeshMatrixUtils::Instantiate(const MeshMatrix& mesh, Material& material, Transform* parent,
                                          ShadowCastingMode shadows) {
    SceneObject& object = MeshUtils::CreateSceneObject(*mesh.Mesh, material, shadows).Owner();
    object.GetTransform().SetParent(parent);
    // Comes after SetParent, since the matrix counts in the space of the parent.
    ApplyMatrixInLocalSpace(object.GetTransform(), mesh.Matrix);
    return object;
}

SceneObject& MeshMatrixUtils::Instantiate(std::span<const MeshMatrix> meshes, Material& material, Transform* parent,
                                          ShadowCastingMode shadows) {
    // The matrices count from this group, which is made even when there are no meshes.
    SceneObject& group = SceneObject::Create("", parent);
    for (const MeshMatrix& mesh : meshes) Instantiate(mesh, material, &group.GetTransform(), shadows);
    return group;
}

}
