/*
 * Tests what the two instanced render systems send to be drawn in a frame. The fixture connects
 * them to a RenderSystemUpdater, so rendering a frame raises the camera's pre-cull event, which
 * updates both systems, and a DrawRecorder keeps the draws that result. AddBuffer makes one entity
 * that holds many matrices, while AddBox makes one entity for each instance, with its own matrix
 * and property. Tests change entities or masks between frames and compare the draws.
 */
#include <gmock/gmock.h>

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Core/RenderSystemUpdater.h"

namespace Nimb::Game::Tests {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class InstancedDrawing : public testing::Test {
protected:
    InstancedDrawing() {
        _camera.ClearFlags = CameraClearFlags::SolidColor;
        _boxes.EnableInstancing = true;
        RenderSystemUpdater::AddComponent(SceneObject::Create("Updater"),
                                          _world.CreateSystem<MeshPropertyRenderSystem>(_masks),
                                          _world.CreateSystem<MeshBufferRenderSystem>(_masks));
    }
    // Shuts the frame loop down while the world, the camera and the recorder still exist.
    ~InstancedDrawing() override { FrameLoop::Shutdown(); }

    // Returns the recorder's own list, which the next call clears and fills again. Copy a draw
    // that has to outlive that.
    const std::vector<RecordedDraw>& Draw() {
        _recorder.Draws.clear();
        Graphics::RenderFrame();
        return _recorder.Draws;
    }
    std::vector<int> Counts() {
        std::vector<int> counts;
        for (const RecordedDraw& draw : Draw()) counts.push_back(draw.Count);
        return counts;
    }
    // One entity for all of the instances. Those of other cells lie in other chunks.
    Entity AddBuffer(std::size_t instanceCount, int cell = 0) {
        const auto* archetype = _entities.CreateArchetype<RenderMesh, LocalToWorldBuffer, CellCoordShared>();
        const Entity entity = BuildEntity(_entities, archetype)
                                  .SetRenderMesh(&Mesh::Cube(), &_boxes)
                                  .SetCellCoordShared({cell, 0})
                                  .GetEntity();
        // The matrices themselves do not matter to the tests that use this, only how many there
        // are.
        _entities.GetBuffer<LocalToWorldBuffer>(entity).resize(instanceCount);
        return entity;
    }
    Entity AddBox(Vector4 property) {
        return BuildEntity(_entities, _entities.CreateArchetype<RenderMesh, LocalToWorld, MaterialProperty>())
            .SetRenderMesh(&Mesh::Cube(), &_boxes)
            .SetMaterialProperty(property)
            .GetEntity();
    }

    World _world{"World"};
    EntityManager& _entities = _world.Entities();
    RenderMaskProvider _masks;
    Camera& _camera = SceneObject::Create<Camera>("Camera");
    Material _boxes{"Nimb/NimbTofu"};
    DrawRecorder _recorder;
};

TEST_F(InstancedDrawing, FillsDrawsWithWholeChunks) {
    // A draw takes at most 1023 instances, so one more opens a second draw.
    const Entity boxes = AddBuffer(1023);
    EXPECT_THAT(Counts(), ElementsAre(1023));
    _entities.GetBuffer<LocalToWorldBuffer>(boxes).resize(1024);
    EXPECT_THAT(Counts(), ElementsAre(1023, 1));
    _entities.GetBuffer<LocalToWorldBuffer>(boxes).resize(600);
    AddBuffer(600, 1);
    // Together these are 1200. The second chunk is not split to fill the first draw up to 1023 but
    // gets a draw of its own.
    EXPECT_THAT(Counts(), ElementsAre(600, 600));
    AddBuffer(400, 2);
    // 600 and 400 fit into one draw, so the third chunk joins the second.
    EXPECT_THAT(Counts(), ElementsAre(600, 1000));
}

TEST_F(InstancedDrawing, GivesEachInstanceItsPlaceAndProperty) {
    const Entity first = AddBox({1, 0, 0, 0}), second = AddBox({2, 0, 0, 0});
    const Matrix4x4 aside = Matrix4x4::Translate({5, 0, 0});
    _entities.SetComponent(second, LocalToWorld{aside});
    // A copy, because Draw is called again below and the values found in it are used until then.
    const RecordedDraw draw = Draw().at(0);
    // The first box never had its matrix set, so it stands at the identity.
    EXPECT_THAT(draw.Matrices, ElementsAre(Matrix4x4::Identity, aside));
    const ShaderValue* values = draw.Properties.Find("_Uv");
    ASSERT_NE(values, nullptr);
    // In the same order as the matrices, since instance i takes entry i of both lists.
    EXPECT_THAT(std::get<std::vector<Vector4>>(*values), ElementsAre(Vector4{1, 0, 0, 0}, Vector4{2, 0, 0, 0}));
    _entities.AddComponent<StashedComponent>(first);
    // Stashing a box removes it from the draw and leaves the other one.
    EXPECT_THAT(Draw().at(0).Matrices, ElementsAre(aside));
}

TEST_F(InstancedDrawing, DrawsMembersAtTheLevelsOfTheirGroup) {
    // A bare group without bounds: no cull system runs here, so the test sets the level itself.
    const Entity group = _entities.CreateEntity(ActiveRenderGroup{LOD::Basic});
    for (const LOD level : {LOD::Basic, LOD::Detailed, LOD::Any}) {
        const Entity box = AddBox({});
        _entities.AddComponent(box, RenderMember{group, level});
        _entities.AddComponent(box, RenderElementComponent{ElementMask::Vehicle});
    }
    // At Basic, the boxes for Basic and for Any are drawn together. At Detailed, it is again two,
    // this time with the Detailed one.
    EXPECT_THAT(Counts(), ElementsAre(2));
    _entities.SetComponent(group, ActiveRenderGroup{LOD::Culled});
    // Any does not include Culled, so all three boxes vanish.
    EXPECT_THAT(Counts(), IsEmpty());
    _entities.SetComponent(group, ActiveRenderGroup{LOD::Detailed});
    EXPECT_THAT(Counts(), ElementsAre(2));
    // The group is still at Detailed, but the boxes are vehicles and the mask now lets only
    // buildings through.
    _masks.ElementMask = ElementMask::Building;
    EXPECT_THAT(Counts(), IsEmpty());
}

TEST_F(InstancedDrawing, DrawsOnlyForCamerasThatSeeTheFirstLayer) {
    AddBuffer(3);
    auto& other = SceneObject::Create<Camera>("Other");
    other.ClearFlags = CameraClearFlags::SolidColor;
    // Clears bit 0, so this camera sees every layer but the first.
    other.CullingMask = ~1u;
    const auto& draws = Draw();
    ASSERT_EQ(draws.size(), 1);
    EXPECT_EQ(draws[0].Camera, &_camera);
}

TEST_F(InstancedDrawing, PassesOverWhatHasNoMesh) {
    const Entity boxes = AddBuffer(3);
    // Mesh stays null while the material and the three matrices remain, so only the missing mesh
    // can be the reason that nothing is drawn.
    _entities.SetComponent(boxes, RenderMesh{.Material = &_boxes});
    EXPECT_THAT(Counts(), IsEmpty());
}

}
}
