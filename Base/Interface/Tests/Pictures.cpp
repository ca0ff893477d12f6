/*
 * Draws meshes and camera pictures into render textures and compares single pixels of the result.
 * A suite opens one offscreen context of 64 x 64 before its first test and drops it after its
 * last, so the tests of a suite share it. Read is the way back from the device: it copies a render
 * texture into a plain one and returns its pixels. The mesh tests let frames run and look at the
 * texture of the raw image, while the camera tests call the screenshot service directly.
 */
#include "Base/Interface/Tests/InterfaceTest.h"
#include "Base/Interface/UIMeshRender.h"
#include "Base/Interface/UIMeshRenderCameraInjection.h"
#include "Base/Interface/UIMeshRenderUtils.h"
#include "Base/Interface/WorldScreenShotService.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"

namespace Nimb::Base {

// Draws with a real graphics device, into memory.
class Pictures : public InterfaceTest {
protected:
    static void SetUpTestSuite() { context = GraphicsContext::OpenOffscreen(64, 64); }
    static void TearDownTestSuite() { context.reset(); }

    static Image Read(RenderTexture& source) {
        Texture2D texture(source.Width(), source.Height());
        WorldScreenShotService::TakeScreenShotTexture2D(source, texture);
        return texture.Pixels();
    }
    static inline std::unique_ptr<GraphicsContext> context;
};

class MeshPictures : public Pictures {
protected:
    MeshPictures() { image.Owner().AddComponent<UIMeshRender>(); }
    // Null as long as the image shows something other than a render texture, such as the clear one
    // it gets on waking.
    RenderTexture* Shown() const { return dynamic_cast<RenderTexture*>(image.Texture.Get()); }

    // The fractions are there to be cut off: the texture becomes 40 x 20.
    RawImage& image = Add<RawImage>("image", canvas, {}, {40.7f, 20.2f});
    Material material{"Hidden/InternalErrorShader"};
};

TEST_F(MeshPictures, AreDrawnBeforeTheCanvas) {
    UIMeshRender& render = *image.GetComponent<UIMeshRender>();
    Frames(1);
    // With no meshes the injection returns before it makes a render texture, so the clear
    // placeholder is still shown.
    EXPECT_EQ(nullptr, Shown());
    ASSERT_TRUE(image.Texture) << "It would be a white area.";
    render.AddMeshAndMaterial(Mesh::Cube(), material, Matrix4x4::Identity);
    Frames(1);
    ASSERT_NE(nullptr, Shown());
    const Image picture = Read(*Shown());
    EXPECT_EQ(40, picture.Width);
    EXPECT_EQ(20, picture.Height);
    EXPECT_EQ(Color32(0, 0, 0, 0), picture.At(1, 10));
    // One metre is half of the height, which the letter box goes by.
    EXPECT_EQ(255, picture.At(20, 10).a);
    // The view is about 4 units wide on 40 pixels, so the cube of one unit covers roughly the
    // columns 15 to 25: 16 lies inside, 13 outside.
    EXPECT_EQ(255, picture.At(16, 10).a);
    EXPECT_EQ(0, picture.At(13, 10).a);

    render.SetEnabled(false);
    image.Rectangle().SetSize({30, 20});
    Frames(1);
    // A disabled image is not drawn, so the new size has no effect until it is enabled again.
    EXPECT_EQ(40, Shown()->Width());
    render.SetEnabled(true);
    Frames(1);
    EXPECT_EQ(30, Shown()->Width());
    DestroyImmediate(&image.Owner());
    Frames(2);
    // The frames after the destruction must not log anything, such as a missing canvas.
    EXPECT_EQ("", TakeLog());
}

TEST_F(MeshPictures, OwnOnlyTheirOwnMeshes) {
    UIMeshRender& render = *image.GetComponent<UIMeshRender>();
    auto mesh = MakeOwned<Mesh>();
    // Taken before the mesh is moved away; it turns false once the mesh is destroyed.
    const Handle<Mesh> own = mesh.get();
    render.AddMeshAndMaterial(std::move(mesh), material, Matrix4x4::Identity);
    render.AddMeshAndMaterial(Mesh::Cube(), material, Matrix4x4::Identity);
    // The second entry may make the list move its entries to new memory, which the owned mesh has
    // to survive.
    EXPECT_TRUE(own);
    render.ClearMeshAndMaterials();
    EXPECT_FALSE(own);
    // The cube was added by reference, so clearing the list leaves it alive.
    EXPECT_TRUE(Mesh::Cube().IsAlive());
}

TEST_F(MeshPictures, TakeOverSceneObjects) {
    UIMeshRender& render = *image.GetComponent<UIMeshRender>();
    auto& house = SceneObject::Create<MeshRenderer>("house");
    house.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Cube();
    house.SetSharedMaterial(&material);
    house.GetTransform().SetLocalScale({4, 3, 2});
    auto& roof = SceneObject::Create<MeshRenderer>("roof", &house.GetTransform());
    // The house measures 4 x 3 x 2. Its width has to shrink from 4 to 2 while its height of 3
    // already fits, so the scale is 0.5 for all axes.
    UIMeshRenderUtils::SetMesh(render, house.Owner(), 2, 3);
    // The roof has neither mesh nor material yet, and SetMesh leaves it out without a word.
    ASSERT_EQ(1, render.MeshAndMaterials.size());
    EXPECT_EQ(Vector3(0.5f, 0.5f, 0.5f), render.MeshAndMaterials[0].LocalToWorld.LossyScale());
    EXPECT_EQ("", TakeLog());
    roof.GetTransform().SetLocalPosition({0, 1, 0});
    UIMeshRenderUtils::AddSceneObjectMeshAndMaterials(render, house.Owner());
    // The parts are appended to the one from SetMesh: house at index 1, roof at index 2.
    ASSERT_EQ(3, render.MeshAndMaterials.size());
    // The roof stands 3 units up in the world, but 1 within the house, whose scale is taken out
    // again.
    EXPECT_EQ(Vector3(0, 1, 0), render.MeshAndMaterials[2].LocalToWorld.Position());
    EXPECT_EQ(&Mesh::Cube(), render.MeshAndMaterials[2].Mesh);
    // Both messages carry the name of the object that was handed over, not that of the part.
    EXPECT_EQ("[UIMeshRender] 매터리얼이 없습니다: house\n[UIMeshRender] 메쉬가 없습니다: house\n", TakeLog());
}

TEST(EScaleMode, DecidesWhatIsSeen) {
    const auto seen = UIMeshRenderCameraInjection::CalculateOrthoBoundary;
    // LetterBox sets the shorter half to 1 and lets the longer one grow: 100 / 50 = 2. Stretch
    // sets the longer half to 1, which leaves 50 / 100 = 0.5 for the other.
    EXPECT_EQ(Vector2(2, 1), seen(EScaleMode::LetterBox, 100, 50));
    EXPECT_EQ(Vector2(1, 2), seen(EScaleMode::LetterBox, 50, 100));
    EXPECT_EQ(Vector2(1, 0.5f), seen(EScaleMode::Stretch, 100, 50));
    EXPECT_EQ(Vector2(1, 0.5f), seen(EScaleMode::MatchWithWidth, 100, 50));
    EXPECT_EQ(Vector2(2, 1), seen(EScaleMode::MatchWithHeight, 100, 50));
    EXPECT_EQ(Vector2(100, 50), seen(EScaleMode::Absolute, 100, 50));
    EXPECT_THROW(seen(static_cast<EScaleMode>(9), 1, 1), ArgumentOutOfRangeException);
}

namespace {

struct Sky : Component, ISkyRenderer {
    RenderTexture* TargetTexture() const override { return target.Get(); }
    void SetTargetTexture(RenderTexture* texture) override { target = texture; }
    // Fills its target with blue, a colour the tests can tell from the camera's red.
    void Render() override {
        Graphics::SetActiveTarget(target.Get());
        Graphics::Clear(ClearAll, Color::Blue);
    }
    Handle<RenderTexture> target;
};

// Passes its target texture on to the camera of the same object, so both share one state. It needs
// a camera beside it.
struct Effects : Component, IPostProcess {
    bool Active() const override { return true; }
    RenderTexture* TargetTexture() const override { return GetComponent<Camera>()->TargetTexture.Get(); }
    void SetTargetTexture(RenderTexture* texture) override { GetComponent<Camera>()->TargetTexture = texture; }
};

}

class WorldPictures : public Pictures {
protected:
    WorldPictures() {
        camera.ClearFlags = CameraClearFlags::SolidColor;
        camera.BackgroundColor = Color::Red;
        // The pictures come from calls of the service; no test of this fixture runs frames.
        camera.SetEnabled(false);
    }
    Camera& camera = SceneObject::Create<Camera>("camera");
    // Declared after the camera, since members are initialised in this order and the service needs
    // it.
    WorldScreenShotService service{camera};
};

TEST_F(WorldPictures, ShowWhatTheCameraSeesWithItsEffects) {
    const auto picture = service.TakeScreenShotTexture2D(32, 16);
    EXPECT_EQ(32, picture->Width());
    EXPECT_EQ(Color32(255, 0, 0), picture->Pixels().At(5, 5));
    // The service has to hand the camera back without a target.
    EXPECT_EQ(nullptr, camera.TargetTexture);
    EXPECT_EQ(64, service.TakeScreenShotTexture2DWithBackground()->Width());
    const auto copy = service.TakeScreenShotRenderTexture(8, 8);
    EXPECT_EQ(Color32(255, 0, 0), Read(*copy).At(0, 7));
    camera.Owner().AddComponent<Effects>();
    EXPECT_EQ(Color32(255, 0, 0), service.TakeScreenShotTexture2D(32, 16)->Pixels().At(31, 15));
}

TEST_F(WorldPictures, HaveTheSkyBehindTheWorld) {
    auto& sky = SceneObject::Create<Sky>("sky");
    // Only the depth is cleared, so the camera does not paint over the blue that the sky has
    // drawn.
    camera.ClearFlags = CameraClearFlags::Depth;
    EXPECT_EQ(Color32(0, 0, 255), service.TakeScreenShotTexture2D(32, 16)->Pixels().At(5, 5));
    EXPECT_EQ(nullptr, sky.TargetTexture());
    camera.Owner().AddComponent<Effects>();
    EXPECT_EQ(32, service.TakeScreenShotTexture2D(32, 16)->Width());
    EXPECT_EQ(nullptr, camera.TargetTexture);
}

}
