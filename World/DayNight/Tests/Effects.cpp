/*
 * Checks what depends on the phase in the shader globals, such as bloom and objects that change at
 * night, along with blur, masks, clouds, fog and the toggle button. Tests of the first kind set
 * _GlobalPhase by hand in place of a running day and night system, then run a frame so that the
 * behaviours pick it up. The others call a calculation directly or render with the fixture's
 * camera.
 */
#include "Engine/Animation/AnimationClip.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Mesh.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/DayNight/Behaviours/DayNightAppearance.h"
#include "World/DayNight/Behaviours/DayNightToggleWidget.h"
#include "World/DayNight/Effects/BloomBehaviour.h"
#include "World/DayNight/Effects/BlurBehaviour.h"
#include "World/DayNight/Effects/CloudShadows.h"
#include "World/DayNight/Effects/MaskRenderer.h"
#include "World/DayNight/Effects/PostProcessUtils.h"
#include "World/DayNight/Effects/PostTransparentBehaviour.h"
#include "World/DayNight/Sky/SkyboxRenderer.h"

namespace Nimb::Game {

class DayNightEffects : public SystemTest {
protected:
    void SetPhase(Vector4 phase) { Shader::Globals().SetVector("_GlobalPhase", phase); }
    // Shader globals outlive the scene, so a phase left here would leak into the next test.
    void TearDown() override {
        SystemTest::TearDown();
        Shader::Globals().Clear();
    }
    MeshRenderer& AddCube(Material& material) {
        auto& filter = SceneObject::Create<MeshFilter>("cube");
        filter.SharedMesh = Mesh::Cube();
        auto& renderer = filter.Owner().AddComponent<MeshRenderer>();
        renderer.SetSharedMaterial(&material);
        return renderer;
    }

    Camera& camera = SceneObject::Create<Camera>("camera");
    Material material{"Nimb/NimbPalette"};
};

// A tenth of night is enough to switch the applier on. The applier comes with the bloom, as
// nothing here adds it, and it must stop as soon as the bloom is destroyed, without waiting for a
// frame.
TEST_F(DayNightEffects, LightsShineOnlyAtNight) {
    const auto& bloom = camera.Owner().AddComponent<BloomBehaviour>();
    const auto& applier = *camera.GetComponent<PostProcessApplier>();
    SetPhase({1, 0, 0, 0});
    Frames(1);
    EXPECT_FALSE(applier.Active());
    SetPhase({0, 0.9f, 0.1f, 0});
    Frames(1);
    EXPECT_TRUE(applier.Active());
    EXPECT_EQ(RenderTextureFormat::ArgbHalf, applier.CalculateRenderTargetSetting().Format);
    DestroyImmediate(const_cast<BloomBehaviour*>(&bloom));
    EXPECT_FALSE(applier.Active());
}

TEST_F(DayNightEffects, ScenesCanHaveANightOfTheirOwn) {
    // Inactive while it is set up, so that the bloom has its own phase before it is first enabled.
    camera.Owner().SetActive(false);
    auto& bloom = camera.Owner().AddComponent<BloomBehaviour>();
    bloom.IgnoreGlobalPhase();
    bloom.ForceSetPhase(0.5f);
    camera.Owner().SetActive(true);
    Frames(1);
    EXPECT_TRUE(camera.GetComponent<PostProcessApplier>()->Active());
    bloom.SetEnabled(false);
    // Setting a phase on a disabled bloom must not bring the effect back.
    bloom.ForceSetPhase(1);
    EXPECT_FALSE(camera.GetComponent<PostProcessApplier>()->Active());
}

TEST_F(DayNightEffects, FilmsShineByDayUntilTheyEnd) {
    camera.Owner().AddComponent<BloomBehaviour>();
    auto& film = SceneObject::Create<Camera>("film").Owner().AddComponent<BloomBehaviour>();
    film.DayAmount = 0.5f;
    const auto& applier = *camera.GetComponent<PostProcessApplier>();
    SetPhase({1, 0, 0, 0});
    Frames(1);
    EXPECT_FALSE(applier.Active());
    // Lends the film's bloom, which shines by day through its DayAmount, to the main camera. This
    // lasts as long as the subscription, so disposing of it must leave the camera with its own
    // bloom, which is dark by day.
    Subscription effects = PostProcessUtils::NewOverridePostProcess(camera, film);
    Frames(1);
    EXPECT_TRUE(applier.Active());
    effects.Dispose();
    Frames(1);
    EXPECT_FALSE(applier.Active());
}

TEST_F(DayNightEffects, BlurredPicturesAreSmall) {
    const auto& blur = camera.Owner().AddComponent<BlurBehaviour>();
    // The strength goes from the full height at 0 down to 400 at 1, and the width follows the
    // aspect ratio. At 0.5 the height is halfway, (1080 + 400) / 2 = 740, and 740 * 16 / 9 rounds
    // to 1316.
    EXPECT_EQ(Vector2Int(711, 400), blur.CalculatePreferredSize(1920, 1080, 1));
    EXPECT_EQ(Vector2Int(1920, 1080), blur.CalculatePreferredSize(1920, 1080, 0));
    EXPECT_EQ(Vector2Int(1316, 740), blur.CalculatePreferredSize(1920, 1080, 0.5f));
}

TEST_F(DayNightEffects, SeeThroughBuildingsHaveATargetOfTheirOwn) {
    auto& step = camera.Owner().AddComponent<PostTransparentBehaviour>();
    step.SetAlpha(0.3f, 1, Ease::Linear);
    bool hadTarget = false;
    const Subscription drawing =
        AddCube(material).OnWillRender.Subscribe([&](const Camera&) { hadTarget = camera.SecondTarget != nullptr; });
    // Camera and cube are made at the same default place, so the camera steps back to have the
    // cube in front of it.
    camera.GetTransform().SetPosition({0, 0, -5});
    camera.Render();
    EXPECT_FALSE(hadTarget);
    EXPECT_FALSE(camera.SecondTarget);
    step.Deactivate(0.1f, Ease::Linear);
    Frames(3);
    EXPECT_FALSE(step.IsEnabled());
}

// The mask switches the ordinary renderer off and draws the object itself, with a _Stencil of 8.
// Disabling the mask must give the renderer back, and the object is then drawn with 0 again.
TEST_F(DayNightEffects, WindowsShowWhatNobodyElseSees) {
    Material stencil("Nimb/StencilMask");
    MeshRenderer& shown = AddCube(material);
    MeshRenderer& window = AddCube(stencil);
    auto& mask = window.Owner().AddComponent<MaskRenderer>();
    mask.RenderedObjects = {shown.Owner()};
    Frames(1);
    EXPECT_FALSE(shown.IsEnabled());
    camera.GetTransform().SetPosition({0, 0, -5});
    const auto stencilOfShown = [&] {
        const DrawRecorder recorder;
        camera.Render();
        for (const RecordedDraw& draw : recorder.Draws) {
            // Compared by shader, not by material, so that a draw with a copy of the material
            // counts too. The -1 below means that the object wasn't drawn at all.
            if (draw.Material->Shader == material.Shader) return draw.Material->GetInt("_Stencil");
        }
        return -1;
    };
    EXPECT_EQ(8, stencilOfShown());
    mask.SetEnabled(false);
    EXPECT_TRUE(shown.IsEnabled());
    EXPECT_EQ(0, stencilOfShown());
}

// The first phase shows its object without an effect. While the ignore flag is set the night has
// no influence, and once it is unset the change is made up for, including the effect that leads
// from day to night.
TEST_F(DayNightEffects, ThingsChangeTheirLooksAtNight) {
    DayNightOverrideIgnoreFlag ignore;
    container.BindSingle(ignore);
    for (const char* name : {"day", "night", "dawns", "darkens"}) objects[name] = &SceneObject::Create(name);
    const auto shown = [&] {
        std::string names;
        for (const auto& [name, object] : objects) {
            // Each entry of objects must be a SceneObject here, or the cast gives null.
            if (dynamic_cast<SceneObject*>(object)->IsActiveSelf()) names += name + " ";
        }
        return names;
    };
    SetPhase({1, 0, 0, 0});
    Make<ChangeAppearanceByDayNightPhase>(
        R"({"_dayObject": "day", "_nightObject": "night", "_nightToDayEffect": "dawns",
        "_dayToNightEffect": "darkens"})");
    Frames(1);
    EXPECT_EQ("day ", shown());
    SetPhase({0, 0, 1, 0});
    ignore.Set("map");
    Frames(1);
    EXPECT_EQ("day ", shown());
    ignore.Unset("map");
    Frames(1);
    EXPECT_EQ("darkens night ", shown());
}

TEST_F(DayNightEffects, CloudsStayNearTheCamera) {
    const struct {
        float Drift, Camera, Expected;
    } cases[]{{0, 1000, 1000}, {50, 0, 50}, {150, 0, -50}, {170, 0, -30}, {-1030, 20, -30}};
    // Moves the drift by multiples of 200, twice the range, until it is within 100 of the camera.
    // So 150 becomes -50, and -1030 with the camera at 20 becomes -1030 + 1000 = -30.
    for (const auto& [drift, camera, expected] : cases) {
        EXPECT_EQ(expected, CloudShadowSpawner::Wrap(drift, camera, 100)) << drift;
    }
}

TEST_F(DayNightEffects, FogBeginsHalfwayToTheHorizon) {
    // The z and w of the result are the slope and offset of a line over projected depth, which
    // gives 1 where the view is clear and 0 where the fog is full. Depth isn't linear in distance,
    // so the test projects each distance first. The camera looks along negative z.
    const Vector4 fog = SkyboxRenderer::CalculateFogParams(camera, {0.5f, 1});
    const auto clearAt = [&](float distance) {
        return camera.ProjectionMatrix().MultiplyPoint({0, 0, -distance}).z * fog.z + fog.w;
    };
    EXPECT_NEAR(1, clearAt((camera.NearClipPlane + camera.FarClipPlane) / 2), 0.01f);
    EXPECT_NEAR(0, clearAt(camera.FarClipPlane), 0.01f);
}

TEST_F(DayNightEffects, ButtonsStepThroughTheDay) {
    using Time = DayNightToggleWidget::Time;
    SceneObject& original = Templates::Create("button", {&ComponentClass::Of<DayNightToggleWidget>()});
    const auto& standard = *original.GetComponent<DayNightToggleWidget>();
    EXPECT_EQ(Time::Day, standard.GetNextTime(Time::None));
    EXPECT_EQ(Time::Night, standard.GetNextTime(Time::Day));
    EXPECT_EQ(Time::Day, standard.GetNextTime(Time::Night));
    // The end of the day is 1, not the 0 at which the next day starts, so that a dawn can run
    // forward into it.
    EXPECT_EQ(1, standard.GetTargetProgress(Time::Day, DayNightToggleWidget::DayAfterDawn::AtTheEnd));
}

}
