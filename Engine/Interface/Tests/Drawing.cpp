/*
 * These tests check what canvases hand to the renderer, from the corners and colours of a batch,
 * through recorded draws, to real pixels. Batches and MakeBatches serve where geometry or reuse
 * matters; a DrawRecorder around Graphics::RenderFrame serves where camera, order or material
 * matters. Images are mostly plain rectangles of four corners, so the index of a corner tells
 * which graphic it belongs to.
 */
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Tests/InterfaceTest.h"
#include "Engine/Interface/UIParticle.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

class CanvasDrawing : public InterfaceTest {
protected:
    // Hides the AddCamera of the base class. This one does not give itself to the canvas and adds
    // no raycaster, so a test that needs either sets it up itself.
    Camera& AddCamera(float depth, std::uint32_t mask) {
        Camera& camera = SceneObject::Create<Camera>("camera");
        camera.IsOrthographic = true;
        camera.ClearFlags = CameraClearFlags::SolidColor;
        camera.BackgroundColor = Color::Black;
        camera.Depth = depth;
        camera.CullingMask = mask;
        return camera;
    }
    // The image is the first child of the new canvas, where other tests look for it with
    // GetChild(0).
    Canvas& AddCanvas(CanvasRenderMode mode, int layer, Color color) {
        Canvas& made = SceneObject::Create<Canvas>("canvas");
        made.RenderMode = mode;
        made.Owner().Layer = layer;
        Add<UIImage>("image", made, {}, {20, 20}).Color = color;
        return made;
    }
};

// Layers decide which camera draws a canvas in the world: 10 goes to the pins, and 7 is in no
// mask, so the white canvas is missing from the draws. The camera of lower depth comes first, and
// the overlay follows the other canvas of the screen camera.
TEST_F(CanvasDrawing, EachCanvasIsDrawnByItsCamera) {
    const Camera& pins = AddCamera(0, 1 << 10);
    Camera& screen = AddCamera(1, 1 << 5);
    AddCanvas(CanvasRenderMode::WorldSpace, 10, Color::Red);
    AddCanvas(CanvasRenderMode::ScreenSpaceCamera, 5, Color::Green).SetWorldCamera(&screen);
    AddCanvas(CanvasRenderMode::ScreenSpaceOverlay, 5, Color::Blue);
    AddCanvas(CanvasRenderMode::WorldSpace, 7, Color::White);
    const DrawRecorder recorder;
    Graphics::RenderFrame();
    ASSERT_EQ(3u, recorder.Draws.size());
    const std::pair<const Camera*, Color32> expected[] = {
        {&pins, {255, 0, 0}}, {&screen, {0, 255, 0}}, {&screen, {0, 0, 255}}};
    for (std::size_t i = 0; i < 3; ++i) {
        EXPECT_EQ(expected[i].first, recorder.Draws[i].Camera);
        EXPECT_EQ(expected[i].second, recorder.Draws[i].Mesh->Colors()[0]);
    }
}

// The farther canvas is drawn first, so the nearer one covers it. Hits come in the opposite order,
// nearest first, so a finger reaches what is seen on top.
TEST_F(CanvasDrawing, InTheWorldNearCanvasesCoverThoseBehind) {
    AddCamera(0, 1 << 10);
    const auto add = [&](Color color, float distance) {
        Canvas& made = AddCanvas(CanvasRenderMode::WorldSpace, 10, color);
        made.GetTransform().SetPosition({0, 0, distance});
        made.Owner().AddComponent<GraphicRaycaster>();
        return &made.GetTransform().GetChild(0).Owner();
    };
    const SceneObject* near = add(Color::Red, 5);
    const SceneObject* far = add(Color::Green, 9);
    const DrawRecorder recorder;
    Graphics::RenderFrame();
    ASSERT_EQ(2u, recorder.Draws.size());
    EXPECT_EQ(Color32(255, 0, 0), recorder.Draws[1].Mesh->Colors()[0]);
    const Vector2Int screen = Graphics::ScreenSize();
    // Both canvases stand straight before the camera, so the middle of the screen meets both
    // images.
    const auto hits = Raycaster::RaycastAll({static_cast<float>(screen.x) / 2, static_cast<float>(screen.y) / 2});
    ASSERT_EQ(2u, hits.size());
    EXPECT_EQ(near, hits[0].Target.Get());
    EXPECT_EQ(far, hits[1].Target.Get());
}

// The raw image stands between two plain ones. They cannot share a batch across it without
// changing what covers what, so three batches are needed. The draw takes the shader from the
// material and the texture from the image.
TEST_F(CanvasDrawing, AMaterialOfItsOwnGetsABatchOfItsOwn) {
    Material material("Nimb/Sprite");
    Texture2D texture(4, 4);
    Add<UIImage>("before", canvas);
    RawImage& raw = Add<RawImage>("raw", canvas);
    raw.Texture = texture;
    raw.Material = material;
    Add<UIImage>("behind", canvas);
    EXPECT_EQ(3u, Batches().size());
    AddCamera(0, 1);
    const DrawRecorder recorder;
    Graphics::RenderFrame();
    ASSERT_EQ(3u, recorder.Draws.size());
    EXPECT_EQ(material.Shader, recorder.Draws[1].Material->Shader);
    EXPECT_EQ(&texture, recorder.Draws[1].Material->GetTexture("_MainTex"));
}

// The first four corners are the shadow and the next four the image, so the shadow lies behind.
// The lower left corner at (-5, -5) moves by (3, -3) to (-2, -8). The gradient blackens the lower
// corners and leaves the upper ones red; the grey effect does not touch these colours but shows in
// Details.
TEST_F(CanvasDrawing, EffectsStackUp) {
    UIImage& image = Add<UIImage>("image", canvas, {}, {10, 10});
    image.Color = Color::Red;
    image.Owner().AddComponent<GradientEffect>().SecondColor = Color::Black;
    image.Owner().AddComponent<ShadowEffect>().EffectDistance = {3, -3};
    image.Owner().AddComponent<GrayscaleEffect>();
    const CanvasBatch batch = Batches()[0];
    ASSERT_EQ(8u, batch.Positions.size());
    EXPECT_EQ((Vector3{-2, -8, 0}), batch.Positions[0]);
    EXPECT_EQ(Color32(0, 0, 0, 128), batch.Colors[0]);
    EXPECT_EQ(Color32(0, 0, 0), batch.Colors[4]);
    EXPECT_EQ(Color32(255, 0, 0), batch.Colors[5]);
    EXPECT_EQ(1, batch.Details[5].y);
}

TEST_F(CanvasDrawing, MakesOnlyWhatHasChanged) {
    CanvasGroup& group = Add<CanvasGroup>("group", canvas, {}, {200, 200});
    UIImage& image = Add<UIImage>("image", group);
    UIText& text = Add<UIText>("text", group);
    text.Text = "A";
    ShadowEffect& shadow = text.Owner().AddComponent<ShadowEffect>();
    Texture2D texture(4, 4);
    Sprite sprite(texture);
    // Passing the same two lists each time lets MakeBatches compare with the last call; the result
    // tells whether anything had to be made again.
    const auto isMade = [&] { return MakeBatches(canvas, shown, batches); };
    // Texts are sharp from the second time on.
    while (isMade()) continue;
    // The changes build on one another and run in this order: the effect is changed before it is
    // switched off, and the image is hidden last because changes to it would no longer show.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"colour", [&] { image.Color = Color::Red; }},
        {"corners", [&] { image.CornerRadius = 3; }},
        {"border", [&] { image.Border = {Color::Blue, 2}; }},
        {"shadow", [&] { image.Shadow.Color = Color::Black; }},
        {"sprite", [&] { image.Sprite = sprite; }},
        {"fill", [&] { image.Type = ImageType::Filled; }},
        {"amount", [&] { image.FillAmount = 0.5f; }},
        {"text", [&] { text.Text = "B"; }},
        {"style", [&] { text.Style.FontSize = 20; }},
        {"text's colour", [&] { text.Color = Color::Green; }},
        {"effect", [&] { shadow.EffectDistance = {5, 5}; }},
        {"effect taken away", [&] { shadow.SetEnabled(false); }},
        {"size", [&] { image.Rectangle().SetSize({50, 50}); }},
        {"place", [&] { group.GetTransform().SetLocalPosition({1, 0, 0}); }},
        {"alpha", [&] { group.Alpha = 0.5f; }},
        {"mask", [&] { group.Owner().AddComponent<RectangleMask>(); }},
        {"order", [&] { text.GetTransform().SetAsFirstSibling(); }},
        {"end", [&] { image.Owner().SetActive(false); }},
    };
    for (const auto& [name, change] : changes) {
        change();
        // The first call must notice the change and the second must find nothing left to do. A
        // failure of the first means a stale picture, a failure of the second means work in every
        // frame.
        EXPECT_TRUE(isMade()) << name;
        EXPECT_FALSE(isMade()) << name;
    }
}

// The corners of the particle, 4 to 7, stand between those of the two images. With its holder at
// 30 and itself at (5, 5), a size of 10 x 20 spans 30 to 40 across and -5 to 15 upwards. Emission
// is off, so the particle set by hand is the sole one.
TEST_F(CanvasDrawing, ParticlesKeepTheirPlaceAmongGraphics) {
    Add<UIImage>("behind", canvas).Color = Color::Red;
    UIParticle& particles = Add<UIParticle>("particles", canvas, {30, 0});
    ParticleSystem& system = SceneObject::Create<ParticleSystem>("system", &particles.GetTransform());
    particles.RefreshParticles();
    Add<UIImage>("front", canvas).Color = Color::Blue;
    system.EmissionRate = 0;
    Particle particle;
    particle.Position = {5, 5, 0};
    particle.StartSize = {10, 20};
    particle.StartColor = Color::Green;
    system.SetParticles({particle});
    const CanvasBatch batch = Batches()[0];
    ASSERT_EQ(12u, batch.Positions.size());
    EXPECT_EQ(Color32(0, 255, 0), batch.Colors[4]);
    EXPECT_EQ((Vector3{30, -5, 0}), batch.Positions[4]);
    EXPECT_EQ((Vector3{40, 15, 0}), batch.Positions[6]);
    particles.Clear();
    EXPECT_EQ(8u, Batches()[0].Positions.size());
}

// On real pixels: the canvas must lie where fingers look for it, and each kind of texture must arrive.
TEST_F(CanvasDrawing, PixelsAreWhereTheyBelong) {
    // The canvas fits this screen of 200 x 100 with its middle at pixel (100, 50), so a graphic at
    // (-90, 40) is looked for at (10, 90), counted from the bottom.
    const auto context = GraphicsContext::OpenOffscreen(200, 100);
    context->BeginFrame();
    Camera& camera = AddCamera(0, 1);
    canvas.RenderMode = CanvasRenderMode::ScreenSpaceCamera;
    canvas.SetWorldCamera(&camera);
    Texture2D texture(Image(2, 2, {0, 0, 255}));
    Add<RawImage>("raw", canvas, {-90, 40}, {20, 20}).Texture = texture;
    // Half of it is red, as cameras leave it.
    RenderTexture drawn({.Width = 2, .Height = 2});
    Graphics::SetActiveTarget(&drawn);
    // The red is already multiplied by its alpha. Laid over black it must stay at 128; multiplying
    // it once more would give 64.
    Graphics::Clear(ClearAll, {0.5f, 0, 0, 0.5f});
    Graphics::SetActiveTarget(nullptr);
    Add<RawImage>("drawn", canvas, {90, 40}, {20, 20}).Texture = drawn;
    UIImage& red = Add<UIImage>("red", canvas, {90, -40}, {20, 20});
    red.Color = Color::Red;
    red.Owner().AddComponent<CanvasGroup>().Alpha = 0.5f;
    UIText& text = Add<UIText>("text", canvas, {0, 0}, {100, 60});
    // A full block fills its cell, so the middle of the screen is certain to be white.
    text.Text = "\u2588";
    text.Style.FontSize = 60;
    text.Style.Alignment = Alignment::MiddleCenter;
    Canvas& overlay = AddCanvas(CanvasRenderMode::ScreenSpaceOverlay, 0, Color::Green);
    overlay.GetTransform().GetChild(0).Owner().GetRectTransform().SetAnchoredPosition({-90, -40});
    Frame();
    Graphics::RenderFrame();
    const Image picture = context->ReadPixels();
    const std::pair<Vector2Int, Color32> pixels[] = {{{10, 90}, {0, 0, 255}},  {{190, 90}, {128, 0, 0}},
                                                     {{190, 10}, {128, 0, 0}}, {{100, 50}, {255, 255, 255}},
                                                     {{10, 10}, {0, 255, 0}},  {{30, 50}, {0, 0, 0}}};
    for (const auto& [place, color] : pixels) {
        // Less than 3 steps of difference in a channel is allowed, as half of 255 can round either
        // way.
        const Color32 found = picture.At(place.x, place.y);
        EXPECT_TRUE(std::abs(found.r - color.r) < 3 && std::abs(found.g - color.g) < 3 &&
                    std::abs(found.b - color.b) < 3)
            << place.x << ' ' << place.y << ": " << int{found.r} << ' ' << int{found.g} << ' ' << int{found.b};
    }
    // Has to happen while the context and the textures of this test still exist; TearDown runs
    // after they are gone.
    FrameLoop::Shutdown();
}

}
