/*
 * Tests how the look of the world is put together: swapped materials, post-processing steps,
 * outlines, particles and the cut of the background. Apart from the background test, which only
 * calculates, the tests build a small scene, change it and check what renderers, camera or
 * particles then hold. Replacing acts as a late material modification, and NotingStep as a step
 * that leaves a trace.
 */
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Framework/System/Tests/SystemTest.h"
#include "World/Graphics/Materials/NimbPaletteTintBehaviour.h"
#include "World/Graphics/Outline/SSOutlineApplier.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Graphics/Particles/CustomModuleSystem.h"
#include "World/Graphics/Settings/GraphicsProperties.h"

namespace Nimb::Game {

class WorldGraphics : public SystemTest {
protected:
    MeshRenderer& AddPart(Material& material) {
        SceneObject& part = SceneObject::Create("part", &house.GetTransform(), {&ComponentClass::Of<MeshFilter>()});
        part.GetComponent<MeshFilter>()->SharedMesh = Mesh::Cube();
        auto& renderer = part.AddComponent<MeshRenderer>();
        renderer.SetSharedMaterial(&material);
        return renderer;
    }

    Material palette{"Nimb/NimbPalette"}, other{"Nimb/TextureOnly"};
    SceneObject& house = SceneObject::Create("house");
};

// Replaces whatever it sees, and notes what that was.
struct Replacing : Object, IMeshRendererModification {
    // High enough to run after the tint, as the test below shows: it sees the shader that the tint
    // has put in.
    int ModificationOrder() const override { return 1000; }
    void PrepareModification() override { Seen.clear(); }
    MaterialModifyResult TryCreateModifiedMaterial(Material& material, Owned<Material>& replacement) override {
        Seen.push_back(material.Shader.Get());
        replacement = MakeOwned<Material>("Nimb/Flat");
        return MaterialModifyResult::Replace;
    }
    std::vector<Shader*> Seen;
};

TEST_F(WorldGraphics, LooksAreChangedForAWhile) {
    palette.Name = "NimbPaletteBuildingShared";
    const MeshRenderer& wall = AddPart(palette);
    const MeshRenderer& roof = AddPart(palette);
    const MeshRenderer& sign = AddPart(other);
    const GlobalShaderCatalog shaders;
    auto& tint = NimbPaletteTintBehaviour::AddComponent(house, shaders);
    tint.SetTint({1, 0, 0});
    // Both parts used the palette, so they must share one tinted replacement rather than get a
    // copy each.
    EXPECT_EQ(wall.SharedMaterial(), roof.SharedMaterial());
    EXPECT_EQ(Color(1, 0, 0), wall.SharedMaterial()->GetColor("_Tint"));
    EXPECT_EQ(&other, sign.SharedMaterial());
    // The tint belongs to the replacement; the palette itself must stay as it was.
    EXPECT_FALSE(palette.Has("_Tint"));

    Replacing replacing;
    auto& manipulator = *house.GetComponent<MeshRendererManipulator>();
    manipulator.AddModification(replacing);
    // Three parts but two entries: the material that wall and roof share is offered once, already
    // with the tint's shader, and the sign's comes second.
    EXPECT_EQ((std::vector{shaders.NimbPaletteEffect, other.Shader.Get()}), replacing.Seen);
    EXPECT_NE(&other, sign.SharedMaterial());
    // Clearing gives the sign its own material back although the modification is still registered.
    manipulator.ForceClearRenderData();
    EXPECT_EQ(&other, sign.SharedMaterial());
    manipulator.RemoveModification(replacing);
    tint.SetEnabled(false);
    EXPECT_EQ(&palette, wall.SharedMaterial());
    EXPECT_EQ(&other, sign.SharedMaterial());
    EXPECT_TRUE(manipulator.RenderMaterials().empty());
}

// Notes when it runs.
struct NotingStep : Object, IPostProcess, IPostProcessCommand {
    NotingStep(std::string name, std::string& order) : Name(std::move(name)), Order(order) {}
    RenderTexture* ApplyCommand(RenderTexture* source) override {
        Order += Name;
        return source;
    }
    std::string Name;
    std::string& Order;
};

TEST_F(WorldGraphics, StepsRunInTheirOrderAsFarAsTheyMay) {
    PostProcessFlag flag;
    container.BindSingle(flag);
    auto& camera = SceneObject::Create<Camera>("camera");
    auto& applier = InstantiateComponent2<PostProcessApplier>(container, camera.Owner());
    std::string order;
    NotingStep outline("outline ", order), blur("blur ", order);
    applier.AddPostprocess(outline, PostProcessType::SSOutline);
    applier.AddPostprocess(blur, PostProcessType::Blur);
    // Gives the names noted during one picture and empties the order for the next. The camera must
    // also be without a target texture again afterwards.
    const auto stepsOfPicture = [&] {
        camera.Render();
        EXPECT_FALSE(camera.TargetTexture);
        return std::exchange(order, {});
    };
    EXPECT_EQ("outline blur ", stepsOfPicture());
    flag.Set("menu", PostProcessMask::Blur);
    EXPECT_EQ("blur ", stepsOfPicture());
    // Both masks hold at once: the map allows nothing, so the menu's Blur no longer counts and the
    // applier is not active.
    flag.Set("map", PostProcessMask::None);
    EXPECT_FALSE(applier.Active());
    EXPECT_EQ("", stepsOfPicture());
    flag.Unset("map");
    flag.Unset("menu");
    applier.RemovePostprocess(outline);
    EXPECT_EQ("blur ", stepsOfPicture());
}

TEST_F(WorldGraphics, OutlinesAreDrawnAroundWhatIsMarked) {
    auto& camera = SceneObject::Create<Camera>("camera");
    camera.Owner().AddComponent<SSOutlineApplier>();
    AddPart(other);
    // An inactive part, which must never add to the count.
    AddPart(other).Owner().SetActive(false);
    const auto countOutlined = [&] {
        const DrawRecorder recorder;
        camera.Render();
        return std::ranges::count_if(recorder.Draws, [](const RecordedDraw& draw) {
            return draw.Material->Shader == Shader::Find("Nimb/Outline") && draw.Mesh == &Mesh::Cube();
        });
    };
    EXPECT_EQ(0, countOutlined());
    auto& feed = SSOutlineFeed::AddComponent(house, OutlineCollecting::Now, {1, 0, 0});
    EXPECT_EQ(1, countOutlined());
    feed.SetEnabled(false);
    EXPECT_EQ(0, countOutlined());
}

TEST_F(WorldGraphics, OnlySingleParticlesComeFromTheMiddle) {
    auto& system = SceneObject::Create<ParticleSystem>("particles");
    system.ShapeRadius = 3;
    objects["particles"] = &system;
    auto& player = Make<CustomModuleSystem>(R"({"_particleSystem": "particles"})");
    // The single particle comes first, so the second round also proves that the radius of 3 is
    // brought back after it was set to 0.
    for (const auto& [count, radius] : {std::pair{1, 0.0f}, {5, 3.0f}}) {
        player.Play(count);
        EXPECT_EQ(radius, system.ShapeRadius);
    }
}

TEST_F(WorldGraphics, ParticlesRestFlyAndArrive) {
    auto& system = SceneObject::Create<ParticleSystem>("particles");
    system.SimulationSpace = ParticleSpace::World;
    auto& processor = Make<PositionByLifetimeParticleProcessor>(
        R"({"_xCurve": [[0, 0, 1, 1], [1, 1, 1, 1]], "_yCurve": [[0, 0, 1, 1], [1, 1, 1, 1]]})");
    Transform& target = SceneObject::Create("target").GetTransform();
    target.SetPosition({10, 20, 0});
    processor.SetTarget(target);
    processor.Initialize(system);
    Frames(1);
    Particle particle;
    particle.StartLifetime = 1;
    particle.Position = {1, 0, 5};
    // Age runs from 0 to 1 because StartLifetime is 1. The processor steers through the velocity,
    // so the particle is moved here by velocity times delta.
    const auto placeAfter = [&](float age) {
        particle.RemainingLifetime = 1 - age;
        processor.Process({&particle, 1});
        particle.Position += particle.Velocity * Time::Delta();
        return particle.Position;
    };
    EXPECT_EQ(Vector3(1, 0, 5), placeAfter(0.1f));
    // Halfway on x and y: (1 + 10) / 2 = 5.5 and (0 + 20) / 2 = 10, while z is still the 5 of the
    // start. At age 0.95 all three are those of the target.
    EXPECT_LT(Distance({5.5f, 10, 5}, placeAfter(0.55f)), 0.001f);
    EXPECT_EQ(Vector3(10, 20, 0), placeAfter(0.95f));
}

TEST_F(WorldGraphics, BackgroundsAreCutToTheScreen) {
    // Width over height is 0.6 times the aspect in both cases, 0.9 / 0.75 = 1.2 for 2 and 0.8 / 1
    // = 0.8 for 4 / 3, so the picture keeps its proportions. The offset centers the cut: (1 - 0.9)
    // / 2 = 0.05.
    for (const auto& [aspect, width, height] : {std::tuple(2.0f, 0.9f, 0.75f), {4.0f / 3, 0.8f, 1.0f}}) {
        const Vector4 cut = CameraPropertiesUpdater::CalculateBackgroundScaleOffset(aspect);
        EXPECT_FLOAT_EQ(width, cut.x);
        EXPECT_FLOAT_EQ(height, cut.y);
        EXPECT_FLOAT_EQ((1 - width) / 2, cut.z);
    }
}

}
