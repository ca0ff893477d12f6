/*
 * Draws small scenes into an offscreen context of 64 by 64 pixels and checks single pixels of the
 * result. The fixture's orthographic camera shows four metres across the picture, so a metre takes
 * 16 pixels and a point at x lands at pixel 32 + 16 * x. Tests add boxes, change camera, light or
 * global shader state, and get the picture from Take or, after a blit to the screen, straight from
 * the context.
 */
#include <gmock/gmock.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Engine {
namespace {

// Whole pictures of a camera that looks along +Z from five metres away.
class Effects : public testing::Test {
protected:
    void SetUp() override {
        camera.ClearFlags = CameraClearFlags::SolidColor;
        camera.BackgroundColor = Color::Black;
        camera.IsOrthographic = true;
        camera.OrthographicSize = 2;
        camera.GetTransform().SetPosition({0, 0, -5});
    }
    // Runs before the fixture's members are destroyed, so the context and both materials still
    // exist while the frame loop shuts down.
    void TearDown() override { FrameLoop::Shutdown(); }

    MeshRenderer& AddBox(Material& material, Vector3 position) {
        MeshRenderer& renderer = SceneObject::Create<MeshRenderer>("Box");
        renderer.Owner().AddComponent<MeshFilter>().SharedMesh = &Mesh::Cube();
        renderer.GetTransform().SetPosition(position);
        renderer.SetSharedMaterial(&material);
        return renderer;
    }
    Image Take() {
        context->BeginFrame();
        Graphics::RenderFrame();
        return context->ReadPixels();
    }
    static int Brightness(Color32 color) { return color.r + color.g + color.b; }

    std::unique_ptr<GraphicsContext> context = GraphicsContext::OpenOffscreen(64, 64);
    Camera& camera = SceneObject::Create<Camera>("Camera");
    Material surface{"Nimb/TextureOnly"};
    Material ground{"Nimb/Flat"};
};

TEST_F(Effects, TheSkyGetsPalerTowardsTheHorizon) {
    camera.ClearFlags = CameraClearFlags::Skybox;
    camera.IsOrthographic = false;
    const Image picture = Take();
    // Row 33 lies just above the horizon, which a level camera has in the middle, and row 63 is
    // the top of the picture.
    EXPECT_GT(picture.At(32, 33).r, picture.At(32, 63).r + 30);
    EXPECT_GT(picture.At(32, 63).b, 180);
}

// The light runs towards +X and +Z in equal parts. The wall's front is at z = 1.5 and the box
// spans x from -1.5 to -0.5 and z from -0.5 to 0.5, so its shadow covers the wall from x = -0.5 to
// 1.5. Pixel 44 is at x = 0.78 and inside; row 60 is above the shadow, which ends at row 40.
TEST_F(Effects, TheSunThrowsShadows) {
    Light& sun = SceneObject::Create<Light>("Sun");
    sun.GetTransform().SetEulerAngles({0, 45, 0});
    AddBox(surface, {0, 0, 2}).GetTransform().SetLocalScale({4, 4, 1});
    AddBox(surface, {-1, 0, 0});
    // The box before the wall shades what lies to its right.
    const int lit = Brightness(Take().At(44, 32));
    sun.Shadows = LightShadows::Hard;
    const Image shaded = Take();
    EXPECT_LT(Brightness(shaded.At(44, 32)), lit * 3 / 4);
    EXPECT_NEAR(Brightness(shaded.At(44, 60)), lit, 6);
}

// The black box is laid over the red ground with an eighth of its strength, which leaves 255 *
// 0.875 = 223 of the red. Pixel (4, 4) shows ground alone and stays at 255.
TEST_F(Effects, BuildingsTurnTransparentOverTheFinishedGround) {
    Material building("Nimb/TextureOnlyPostTransparent");
    AddBox(building, {});
    AddBox(ground, {0, 0, 3}).GetTransform().SetLocalScale({4, 4, 1});
    ground.SetColor("_Color", Color::Red);
    building.SetColor("_Color", Color::Black);

    // Without a second target they are simply there.
    EXPECT_EQ(Take().At(32, 32), Color32(0, 0, 0));

    const auto second = MakeOwned<RenderTexture>(RenderTextureDescription{64, 64});
    const auto first = MakeOwned<RenderTexture>(RenderTextureDescription{64, 64, 24});
    camera.TargetTexture = first.get();
    camera.SecondTarget = second.get();
    Material blend("Nimb/PostTransparency");
    blend.SetFloat("_Transparency", 0.125f);
    Take();
    Graphics::Blit(second.get(), first.get(), &blend);
    Graphics::Blit(first.get(), nullptr);
    // Read directly, since Take would begin a new frame and lose what was blitted.
    const Image picture = context->ReadPixels();
    EXPECT_NEAR(picture.At(32, 32).r, 255 * 0.875f, 2);
    EXPECT_EQ(picture.At(4, 4).r, 255);
}

TEST_F(Effects, OutlinesSurroundTheirObjectsButNotWhatHidesThem) {
    Material outline("Nimb/Outline");
    MeshRenderer& box = AddBox(ground, {});
    DrawCommandList list;
    list.GetTemporary("_Mask", {});
    list.SetTarget("_Mask");
    list.ClearTarget(ClearColor);
    list.SetGlobalColor("_OutlineColor", Color::Green);
    // Order counts: the box goes into the mask first, and the cube that hides it paints over it.
    // Shifted by 0.8, that cube covers about pixels 37 to 53, so no green is left at the box's
    // right edge and pixel 41 stays black.
    list.DrawRenderer(box, outline);
    list.SetGlobalColor("_OutlineColor", {1, 1, 1, 0});
    const Matrix4x4 hidingRightSide = Matrix4x4::Translate({0.8f, 0, 0});
    list.DrawMesh(Mesh::Cube(), outline, hidingRightSide);
    list.SetGlobalTexture("_SecondaryTex", "_Mask");
    list.GetTemporary("_Frame", {});
    // The picture is copied first, because the outline pass reads it while writing to the camera's
    // target.
    list.Blit(CommandTarget::Camera(), "_Frame");
    list.Blit("_Frame", CommandTarget::Camera(), &outline, 1);
    list.ReleaseTemporary("_Frame");
    list.ReleaseTemporary("_Mask");
    camera.AddCommandList(CameraEvent::AfterEverything, list);
    const Image picture = Take();
    // The box covers the pixels from 24 to 40.
    EXPECT_GT(picture.At(22, 32).g, 200);
    EXPECT_EQ(picture.At(22, 32).r, 0);
    EXPECT_EQ(picture.At(32, 32), Color32(255, 255, 255));
    EXPECT_EQ(picture.At(41, 32), Color32(0, 0, 0));
    EXPECT_EQ(picture.At(10, 32), Color32(0, 0, 0));
}

TEST_F(Effects, BlurSpreadsAnEdgeAlongItsStep) {
    Image halves(64, 64, Color32(0, 0, 0));
    for (int y = 0; y < 64; ++y) {
        for (int x = 32; x < 64; ++x) halves.At(x, y) = Color32(255, 255, 255);
    }
    Texture2D texture(halves);
    Material blur("Nimb/Blur");
    // The edge runs from bottom to top, so the sideways step mixes black and white at pixel 31,
    // while the upward step mixes equal pixels and leaves it at 0.
    for (const auto [step, edge] : {std::pair{Vector4{0.5f, 0, 0, 0}, 100}, {Vector4{0, 0.5f, 0, 0}, 0}}) {
        blur.SetVector("_EffectFactor", step);
        Graphics::Blit(&texture, nullptr, &blur);
        const Image picture = context->ReadPixels();
        EXPECT_NEAR(picture.At(31, 32).r, edge, 15);
        EXPECT_EQ(picture.At(10, 32).r, 0);
        EXPECT_EQ(picture.At(50, 32).r, 255);
    }
}

struct CornerMark : Component, IImageEffect {
    void OnRenderImage(RenderTexture& source, RenderTexture* destination) override {
        // The copy comes first, or it would cover the mark. The quad's middle at 1.5 lands on
        // pixel 32 + 1.5 * 16 = 56.
        Graphics::Blit(&source, destination);
        Graphics::SetActiveTarget(destination);
        Graphics::DrawNow(Mesh::Quad(), marker, Matrix4x4::Translate({1.5f, 1.5f, 0}));
    }
    Material marker{"Nimb/Flat"};
};

TEST_F(Effects, ImageEffectsSeeTheFinishedPicture) {
    ground.SetColor("_Color", Color::Blue);
    AddBox(ground, {});
    camera.Owner().AddComponent<CornerMark>();
    const Image picture = Take();
    EXPECT_EQ(picture.At(32, 32), Color32(0, 0, 255));
    EXPECT_EQ(picture.At(56, 56), Color32(255, 255, 255));
}

TEST_F(Effects, TheWorldFadesIntoTheFogTexture) {
    Texture2D fog(Image(1, 1, Color32(0, 0, 255)));
    Shader::Globals().SetTexture("_FogTex", &fog);
    // Clear up to the middle of the depth, hidden at its end.
    Shader::Globals().SetVector("_FogParams", {0, 0, -1, 1});
    Shader::GlobalKeywords().Enable("NIMB_TEXTURE_FOG");
    camera.NearClipPlane = 0;
    camera.FarClipPlane = 100;
    ground.SetColor("_Color", Color::Red);
    // With planes at 0 and 100, a distance of 75 is a depth of 0.75, halfway between clear at 0.5
    // and hidden at 1, so half of the red remains.
    for (const auto [distance, clear] : {std::pair{20.0f, 1.0f}, {75.0f, 0.5f}, {99.0f, 0.02f}}) {
        // For 20 the box's middle is at 15.5 and its front at 15, which is 20 from the camera at z
        // = -5.
        MeshRenderer& wall = AddBox(ground, {0, 0, distance - 4.5f});
        const Color32 color = Take().At(32, 32);
        EXPECT_NEAR(color.r, 255 * clear, 3) << distance;
        EXPECT_NEAR(color.b, 255 * (1 - clear), 3) << distance;
        // Goes at once, or the nearer wall would hide the next one.
        DestroyImmediate(&wall.Owner());
    }
    Shader::GlobalKeywords().Disable("NIMB_TEXTURE_FOG");
}

// The box lies 1.57 along the ground from the top of a globe with radius 2, an angle of 45
// degrees. Unbent it is seen at pixel (57, 32); bent it moves to (1.41, -0.59) and so to pixel
// (54, 22). It is about three pixels wide, so the two places do not overlap.
TEST_F(Effects, TheGlobeBendsWhatIsFarFromItsTop) {
    Material globe("Nimb/FlatGlobeTransparent");
    const float radius = 2;
    Shader::Globals().SetMatrix("_CameraMat", Matrix4x4::Identity);
    Shader::Globals().SetMatrix("_CameraInv", Matrix4x4::Identity);
    Shader::Globals().SetFloat("_ReferenceHeight", radius);
    MeshRenderer& box = AddBox(globe, {radius * Pi / 4, 0, 0});
    box.GetTransform().SetLocalScale(Vector3::One * 0.2f);
    const auto lies = [&](Vector3 place) {
        const Vector3 pixel = camera.WorldToScreenPoint(place);
        return Take().At(static_cast<int>(pixel.x), static_cast<int>(pixel.y)) == Color32(255, 255, 255);
    };
    const Vector3 bent{radius * std::sin(Pi / 4), radius * std::cos(Pi / 4) - radius, 0};
    EXPECT_TRUE(lies(box.GetTransform().Position()));
    EXPECT_FALSE(lies(bent));
    Shader::GlobalKeywords().Enable("SPHERICAL");
    EXPECT_TRUE(lies(bent));
    EXPECT_FALSE(lies(box.GetTransform().Position()));
    Shader::GlobalKeywords().Disable("SPHERICAL");
}

}
}
