/*
 * Checks the built-in shapes, the joining of meshes and the errors for indices that do not fit.
 * FaceNormal judges directions by the order of a triangle's corners, which stored normals would
 * not reveal.
 */
#include "Engine/Rendering/Mesh.h"

#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {
namespace {

using testing::Each;

// The order of the corners decides the sign, so a triangle that is turned round gives the opposite
// normal.
Vector3 FaceNormal(const Mesh& mesh, std::size_t triangle) {
    const auto& triangles = mesh.Triangles(0);
    const auto corner = [&](std::size_t i) { return mesh.Vertices()[triangles[triangle * 3 + i]]; };
    return Cross(corner(1) - corner(0), corner(2) - corner(0)).Normalized();
}

TEST(Mesh, BuiltInShapesFaceOutwards) {
    EXPECT_THAT(Mesh::Quad().Normals(), Each(Vector3::Back));
    const Mesh& cube = Mesh::Cube();
    EXPECT_EQ(cube.Bounds, (Bounds{{}, {0.5f, 0.5f, 0.5f}}));
    for (std::size_t i = 0; i < 12; ++i) {
        const Vector3 corner = cube.Vertices()[cube.Triangles(0)[i * 3]];
        // The faces of the cube lie half a metre from its middle; one turned inwards would give
        // -0.5.
        EXPECT_NEAR(Dot(FaceNormal(cube, i), corner), 0.5f, 1e-5f);
    }
}

TEST(Mesh, CombiningPlacesInstancesAndMergesSubMeshes) {
    Mesh two;
    const std::vector pair = {MeshInstance{&Mesh::Quad()},
                              MeshInstance{&Mesh::Quad(), Matrix4x4::Translate({5, 0, 0})}};
    two.Combine(pair);
    std::vector<std::uint32_t> second(two.Triangles(0).begin() + 6, two.Triangles(0).end());
    std::vector<std::uint32_t> first(two.Triangles(0).begin(), two.Triangles(0).begin() + 6);
    two.SetSubMeshCount(2);
    two.SetTriangles(first, 0);
    two.SetTriangles(second, 1);

    Mesh result;
    const std::vector instances = {
        MeshInstance{&two, Matrix4x4::TRS({0, 10, 0}, Quaternion::Euler(90, 0, 0), {1, 2, 1})},
        MeshInstance{&two, Matrix4x4::Identity, 1},
        // Mirrored, so its triangles have to turn round.
        MeshInstance{&Mesh::Quad(), Matrix4x4::Scale({-1, 1, 1})},
    };
    result.Combine(instances);
    EXPECT_EQ(result.SubMeshCount(), 1);
    // Twelve come from both submeshes of the first instance, six from submesh 1 of the second and
    // six from the mirrored quad. Triangle 4 therefore begins the second instance and triangle 6
    // the mirrored one.
    EXPECT_EQ(result.IndexCount(0), 12 + 6 + 6);
    EXPECT_LT(Distance(result.Normals()[0], Vector3::Up), 1e-5f);
    // The corner (-0.5, 0.5, 0) is stretched to y = 1, turned onto +Z and lifted by 10.
    EXPECT_LT(Distance(result.Vertices()[1], {-0.5f, 10, 1}), 1e-5f);
    EXPECT_EQ(FaceNormal(result, 4), Vector3::Back);
    EXPECT_EQ(FaceNormal(result, 6), Vector3::Back);
}

TEST(Mesh, SixteenBitIndicesHoldSoManyVertices) {
    Mesh large;
    large.SetVertices(std::vector<Vector3>(40000));
    const std::vector twice = {MeshInstance{&large}, MeshInstance{&large}};
    Mesh result;
    // Together they have 80000 vertices, more than the 65536 that 16 bits can tell apart.
    EXPECT_THROW(result.Combine(twice), ArgumentException);
    result.IndexFormat = IndexFormat::UInt32;
    result.Combine(twice);
    EXPECT_EQ(result.VertexCount(), 80000);
}

TEST(Mesh, TrianglesNeedTheirVertices) {
    Mesh mesh;
    mesh.SetVertices({{}, {}, {}});
    EXPECT_THROW(mesh.SetTriangles({0, 1, 3}), ArgumentOutOfRangeException);
}

}
}
