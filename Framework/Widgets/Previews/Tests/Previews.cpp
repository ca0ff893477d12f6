/*
 * Tests the mesh previews by what reaches the view: its list of meshes, its angle and its offset.
 * Each test puts a UIMeshRender on a raw image, adds a loader to the same object, and moves time
 * on with Frames. The expected angles rest on frames of a tenth of a second: at -60 degrees a
 * second, one frame turns a preview by -6.
 */
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/Widgets/Previews/CostumeIconRotationStartTimeCache.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"
#include "Framework/Widgets/Previews/UIContentsLoaderMeshObject.h"
#include "Framework/Widgets/Tests/PiposOfTest.h"

namespace Nimb::Framework {

// The fixture is itself the block loader, so a test binds *this. Key 404 stands for a block
// without a simple mesh, and other keys yield a cube.
struct Previews : LooksTest, IBlockTemplateLoader {
    Previews() { Add<RawImage>("image"); }
    UIMeshRender& AddView() { return Make<UIMeshRender>(R"({"Position": [0, -1, 0]})", &Owner("image")); }
    SceneObject& Owner(const std::string& name) { return dynamic_cast<Component*>(objects.at(name))->Owner(); }
    std::optional<MeshAndMaterial> TryLoadSimple(BlockKey key) override {
        if (key == BlockKey(404)) return std::nullopt;
        return MeshAndMaterial(&Mesh::Cube(), &material);
    }
    Material material{"Nimb/TextureOnly"};
};

TEST_F(Previews, TheLastModelWins) {
    UIMeshRender& view = AddView();
    auto& preview = Make<UIContentsLoaderMeshObject>("{}", &view.Owner());
    const auto makeModel = [this](const std::string& name, float size) -> SceneObject& {
        SceneObject& model = SceneObject::Create(name, nullptr, {&ComponentClass::Of<MeshRenderer>()});
        model.AddComponent<MeshFilter>().SharedMesh = Mesh::Cube();
        model.GetComponent<MeshRenderer>()->SetSharedMaterial(&material);
        model.GetTransform().SetLocalScale(Vector3::One * size);
        return model;
    };
    // The second request is finished first. The first then comes in with an outdated number and
    // must not replace the large model, whose scale is the reference size over its own, 4 / 40 =
    // 0.1.
    CompletionSource<SceneObject*> early, late;
    preview.LoadContentsAsync(early.GetTask());
    preview.LoadContentsAsync(late.GetTask());
    late.SetResult(&makeModel("large", 40));
    early.SetResult(&makeModel("small", 1));
    ASSERT_EQ(1u, view.MeshAndMaterials.size());
    EXPECT_NEAR(0.1f, view.MeshAndMaterials[0].LocalToWorld.LossyScale().x, 1e-4f);
    preview.LoadContentsAsync("");
    EXPECT_EQ("", TakeLog());
    preview.LoadContentsAsync(std::string("no such model"));
    Frames(2);
    EXPECT_NE("", TakeLog());
    EXPECT_EQ(1u, view.MeshAndMaterials.size());
}

TEST_F(Previews, BlocksTurnAndWallPartsBob) {
    container.BindSingle<IBlockTemplateLoader>(*this);
    BlockDetailTable blocks({});
    container.BindSingle(blocks);
    UIMeshRender& view = AddView();
    auto& preview = Make<UIContentsLoaderBlockMesh>("{}", &view.Owner());
    BlockDetailInfo info;
    preview.LoadContents(info);
    EXPECT_EQ(150, view.EulerAngle.y);
    Frames(1);
    EXPECT_NEAR(144, view.EulerAngle.y, 0.01f);
    // Two steps against the turning direction: 144 + (-2 * -60 * 0.1) = 156. It also ends the
    // automatic turning, so the next frame changes nothing.
    preview.SetRotate({-2, 0});
    EXPECT_NEAR(156, view.EulerAngle.y, 0.01f);
    Frames(1);
    EXPECT_NEAR(156, view.EulerAngle.y, 0.01f);

    info.IsWallPart = true;
    // SetRotate has switched the motion off, and without this the wall part would hang still.
    preview.UseRotation(true);
    preview.LoadContents(info);
    EXPECT_EQ((Vector3{0, 1, 0}), view.PositionOffset);
    Frames(3);
    EXPECT_EQ(150, view.EulerAngle.y);
    EXPECT_NEAR(1, view.PositionOffset.y, 0.0101f);
    // Its upper side faces the player, and its middle is in the middle.
    EXPECT_NEAR(-0.5f, view.MeshAndMaterials[0].LocalToWorld.MultiplyPoint3x4(Vector3::Zero).z, 1e-4f);

    info.Key = BlockKey(404);
    preview.LoadContents(info);
    EXPECT_TRUE(view.MeshAndMaterials.empty());
}

struct CostumePreviews : Previews, PiposOfTest {
    CostumePreviews() : PiposOfTest(container) {}
};

TEST_F(CostumePreviews, IconsOfAScreenTurnInStep) {
    CostumeIconRotationStartTimeCache cache;
    container.BindSingle(cache);
    // These frames pass before the loader exists. Its angle after one more is 0.3 s * -60 = -18,
    // which shows that it counts from the cache and not from its own loading.
    Frames(2);
    UIMeshRender& view = AddView();
    auto& first = Make<UIContentsLoaderCostume>(R"({"_isRotate": true})", &view.Owner());
    first.LoadContents(CostumeItemKey(1));
    EXPECT_EQ("1", skeleton.Worn);
    EXPECT_EQ(1u, view.MeshAndMaterials.size());
    Frames(1);
    const float angle = view.EulerAngle.y;
    EXPECT_NEAR(-18, angle, 0.1f);

    Add<RawImage>("other");
    auto& other = Make<UIMeshRender>("{}", &Owner("other"));
    auto& second = Make<UIContentsLoaderCostume>(R"({"_isRotate": true})", &other.Owner());
    second.LoadContents(CostumeItemKey(2));
    EXPECT_NEAR(angle, other.EulerAngle.y, 1e-3f);
    // Only the second preview fetches the new time. The first keeps the start it has copied and
    // goes on by its usual -6.
    cache.ResetTime();
    second.RefreshRotateStartTime();
    Frames(1);
    EXPECT_NEAR(-6, other.EulerAngle.y, 0.1f);
    EXPECT_NEAR(angle - 6, view.EulerAngle.y, 0.1f);
}

}
