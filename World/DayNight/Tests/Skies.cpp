/*
 * Renders a blue sky and a red cube into memory and reads the pixels back. The sky has a camera of
 * its own, and a screenshot taken through the main camera must contain both, even with a
 * post-process step in place. Afterwards neither the effects nor the sky may hold on to a render
 * target.
 */
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/Camera/Mixing/MainCamera.h"
#include "World/DayNight/Sky/SkyboxRenderer.h"

namespace Nimb::Game {

// Draws with a real graphics device, into memory.
class Skies : public SystemTest {
protected:
    // One context serves the whole suite and must be open before a test makes its materials and
    // meshes.
    static void SetUpTestSuite() { context = GraphicsContext::OpenOffscreen(64, 64); }
    static void TearDownTestSuite() { context.reset(); }
    static inline std::unique_ptr<GraphicsContext> context;
};

namespace {

// Such as the outline around people.
struct PlainStep : Object, IPostProcess, IPostProcessCommand {
    RenderTexture* ApplyCommand(RenderTexture* source) override { return source; }
};

}

TEST_F(Skies, StandBehindTheWorldInItsPicturesToo) {
    MainCameraProvider cameras;
    container.BindSingle(cameras);
    auto& camera = SceneObject::Create<Camera>("camera");
    cameras.Push(camera);
    auto& sight = SceneObject::Create<Camera>("sight of the sky");
    sight.IsOrthographic = true;
    sight.Depth = -10;
    // This camera draws no objects of the scene and clears nothing, so what it shows comes from
    // the SkyboxRenderer alone.
    sight.CullingMask = 0;
    sight.ClearFlags = CameraClearFlags::Nothing;
    Material colors("Nimb/Sky"), wall("Nimb/Flat");
    for (const char* part : {"_TopColor", "_HorizonColor", "_GroundColor"}) colors.SetColor(part, Color::Blue);
    wall.SetColor("_Color", Color::Red);
    objects = {{"sight", &sight}, {"up", &sight.GetTransform()}, {"colors", &colors}};
    auto& sky = Make<SkyboxRenderer>(R"({"_camera":"sight","_skyboxDirection":"up","_skybox":"colors"})");
    auto& house = SceneObject::Create<MeshFilter>("house");
    house.SharedMesh = Mesh::Cube();
    house.GetTransform().SetPosition({0, 0, 5});
    house.Owner().AddComponent<MeshRenderer>().SetSharedMaterial(&wall);
    Frames(2);
    PlainStep step;
    auto& effects = *camera.GetComponent<PostProcessApplier>();
    effects.AddPostprocess(step, PostProcessType::SSOutline);

    const auto picture = Base::WorldScreenShotService(camera).TakeScreenShotTexture2D(32, 32);
    // The cube covers the centre of the 32 by 32 picture, while the corner sees past it to the
    // sky.
    const Color32 middle = picture->Pixels().At(16, 16), corner = picture->Pixels().At(1, 30);
    EXPECT_GT(middle.r, middle.b);
    EXPECT_GT(corner.b, corner.r);
    EXPECT_FALSE(effects.TargetTexture());
    EXPECT_FALSE(sky.TargetTexture());
}

}
