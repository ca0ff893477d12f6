/*
 * Checks that meshes are combined within the limits of their index formats, that a combined result
 * owns its meshes, and that quads, borders and instantiated groups land where expected. The
 * fixture builds source meshes of a chosen vertex count and turns the combined result into a short
 * text, so that a table of cases can be compared as strings. The sources must outlive the
 * instances, which only point at them.
 */
#include "Base/Scenes/MeshCombining.h"
#include "Base/Scenes/MeshUtils.h"
#include "Base/Scenes/Sprites.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Base {

class Meshes : public SceneTest {
protected:
    const MeshInstance& InstanceOf(int vertexCount) {
        auto mesh = MakeOwned<Mesh>();
        // Sources use long indices throughout, so a short format in the result was chosen by the
        // combining and not taken over from them.
        mesh->IndexFormat = IndexFormat::UInt32;
        mesh->SetVertices(std::vector<Vector3>(static_cast<std::size_t>(vertexCount)));
        // One triangle is enough, but it reaches the last vertex, so the highest index really
        // occurs in the data.
        mesh->SetTriangles({0, 1, static_cast<std::uint32_t>(vertexCount - 1)});
        sources.push_back(std::move(mesh));
        // The reference is good only until the next call, because growing the vector may move its
        // elements.
        return instances.emplace_back(MeshInstance{sources.back().get()});
    }
    // "30000 60000L" for a mesh with short and one with long indices.
    std::string Combine(const std::vector<int>& vertexCounts, int meshesBefore = 0) {
        instances.clear();
        for (const int count : vertexCounts) InstanceOf(count);
        // The slots before the new meshes stand for results of earlier calls. They are skipped
        // when the text is built, since they hold no mesh to ask.
        std::vector<Owned<Mesh>> result(static_cast<std::size_t>(meshesBefore));
        MeshCombineUtils::Combine(instances, result, MeshCombineMode::Graphic);
        std::string text;
        for (const auto& mesh : std::span(result).subspan(static_cast<std::size_t>(meshesBefore))) {
            text += std::to_string(mesh->VertexCount()) + (mesh->IndexFormat == IndexFormat::UInt32 ? "L " : " ");
        }
        return text;
    }

    std::vector<Owned<Mesh>> sources;
    std::vector<MeshInstance> instances;
    Material material{"Nimb/NimbTofu"};
};

TEST_F(Meshes, AreCombinedUpToTheirShortIndices) {
    const struct {
        std::vector<int> Counts;
        int Before;
        std::string Expected;
    } cases[]{
        {{}, 0, ""},
        {{30'000, 30'000, 30'000}, 0, "60000 30000 "},
        {{65'535}, 0, "65535 "},
        {{65'536}, 0, "65536L "},
        {{65'536, 10}, 0, "65536L 10 "},
        {{40'000, 40'000, 40'000, 40'000, 40'000}, 0, "40000 40000 40000 80000L "},
        {{40'000, 40'000}, 3, "80000L "},
        {{40'000, 10}, 3, "40010 "},
    };
    for (const auto& expected : cases) EXPECT_EQ(expected.Expected, Combine(expected.Counts, expected.Before));
}

TEST_F(Meshes, BelongToTheResult) {
    const MeshInstance apart[]{{&Mesh::Cube()}, {&Mesh::Cube(), Matrix4x4::Translate({3, 0, 0})}};
    std::vector<std::pair<Owned<Mesh>, Material*>> meshes;
    meshes.emplace_back(MeshCombineUtils::CombineSingle(std::span(apart).first(1)), &material);
    meshes.emplace_back(MeshCombineUtils::CombineSingle(apart, IndexFormat::UInt16, MeshCombineMode::Collider),
                        &material);
    MeshCombineResult result(std::move(meshes));
    EXPECT_FALSE(result.Item(0).Mesh->IsReadable());
    // The mesh combined for colliders keeps its data readable, while the one made with the default
    // mode does not.
    EXPECT_TRUE(result.Item(1).Mesh->IsReadable());
    // Cubes of size 1 at x = 0 and x = 3 reach from -0.5 to 3.5, which makes 4.
    EXPECT_EQ(Vector3(4, 1, 1), result.CalculateBounds().Size());
    const RenderMesh look = result.Item(1).GetRenderMesh(ShadowCastingMode::TwoSided, true);
    EXPECT_EQ(result.Item(1).Mesh, look.Mesh);
    EXPECT_EQ(&material, look.Material.Get());
    EXPECT_EQ(std::tuple(ShadowCastingMode::TwoSided, true), std::tuple(look.ShadowCasting, look.ReceiveShadows));
    const Handle<Mesh> mesh = result.Item(0).Mesh;
    result.Dispose();
    // Disposing twice is allowed. The meshes are gone after the first call, yet the result still
    // counts as valid, unlike one that was default-constructed.
    result.Dispose();
    EXPECT_FALSE(mesh);
    EXPECT_TRUE(result.IsValid());
    EXPECT_TRUE(MeshCombineResult().IsInvalid());
    EXPECT_THROW(result.CalculateBounds(), IndexOutOfRangeException);
}

TEST_F(Meshes, HoldQuadsOnTheGround) {
    auto [vertices, indices] = MeshUtils::CreateQuadMeshChannels(2);
    std::vector<Vector2> uv(vertices.size());
    // Quad 1 starts at vertex 4 and index 6. Its corner (1, 2) and size (3, 4) give the far corner
    // (4, 6), with the second coordinate stored as z.
    MeshUtils::SetQuadVertex({1, 2}, {3, 4}, vertices, indices, 1);
    MeshUtils::SetQuadUV(Vector2(0.5f, 0), Vector2(0.25f, 1), uv, 1);
    EXPECT_THAT(std::span(vertices).subspan(4),
                testing::ElementsAre(Vector3(1, 0, 2), Vector3(4, 0, 2), Vector3(1, 0, 6), Vector3(4, 0, 6)));
    EXPECT_THAT(std::span(indices).subspan(6), testing::ElementsAre(4, 6, 5, 6, 7, 5));
    EXPECT_THAT(std::span(uv).subspan(4),
                testing::ElementsAre(Vector2(0.5f, 0), Vector2(0.75f, 0), Vector2(0.5f, 1), Vector2(0.75f, 1)));

    const auto border = MeshUtils::CreateInnerBorder({10, 20}, {1, 1}, 2).first;
    // The border lies inside its rectangle: from z = 1 with a height of 20 it ends at 21, and a
    // width of 2 puts the inner edge at 19.
    EXPECT_EQ(Vector3(1, 0, 19), border[8]);
    EXPECT_EQ(Vector3(11, 0, 21), border[15]);
}

TEST_F(Meshes, BecomeSceneObjects) {
    SceneObject& parent = Add("parent");
    parent.GetTransform().SetPosition({5, 0, 0});
    const MeshMatrix places[]{{Mesh::Cube(), Matrix4x4::Translate({1, 0, 0})}, {Mesh::Cube()}};
    const SceneObject& group =
        MeshMatrixUtils::Instantiate(places, material, &parent.GetTransform(), ShadowCastingMode::Off);
    const Transform& first = group.GetTransform().GetChild(0);
    // Matrices are relative to the parent, so 1 is added to its 5.
    EXPECT_EQ(Vector3(6, 0, 0), first.Position());
    EXPECT_EQ(&material, first.GetComponent<MeshRenderer>()->SharedMaterial());
    EXPECT_EQ(ShadowCastingMode::Off, first.GetComponent<MeshRenderer>()->ShadowCasting);
    EXPECT_EQ(2, group.GetTransform().ChildCount());
}

TEST(Rectangles, ContainOthersWithTheirEdges) {
    constexpr Rect rect{1, 2, 3, 4};
    // The y axis points up, so the top edge is 2 + 4 = 6 and the bottom edge is 2.
    EXPECT_EQ(Vector2(1, 6), LT(rect));
    EXPECT_EQ(Vector2(4, 2), RB(rect));
    EXPECT_TRUE(Contains(rect, rect));
    // It starts at the same corner but ends at x = 4.5, past the right edge at 4.
    EXPECT_FALSE(Contains(rect, {1, 2, 3.5f, 1}));
}

}
