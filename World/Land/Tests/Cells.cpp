/*
 * Checks what stands on land cells: ground and cloud scene objects, the clouds over locked site
 * groups, and the instanced drawing of street lights. A test registers JSON settings by name,
 * creates the system under test in the fixture's world, calls it, and then counts entities or
 * compares their places. Settings that are referred to by name have to be registered before the
 * settings that name them.
 */
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/Land.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/HybridDestroySystem.h"
#include "World/Land/CellGroundFactory.h"
#include "World/Land/CellVisibilitySetter.h"
#include "World/Land/LightTextureRendererSystem.h"
#include "World/Land/SiteCloudFactory.h"
#include "World/Land/Tests/LandTest.h"

namespace Nimb::Game {

TEST_F(LandTest, CellsComeAndGoAsAWhole) {
    for (const char* name : {"ground", "cloud"}) Template(name);
    objects["tiles"] = &Settings<CellGroundTileCatalog>(R"({"Single": "ground"})");
    objects["noTiles"] = &Settings<CellGroundTileCatalog>("{}");
    objects["clouds"] = &Settings<CellCloudCatalog>(R"({"CellCloudTemplates": ["cloud"]})");
    // Lake points to a catalogue without a tile, so creating it later gives a log line and leaves
    // no entity.
    const auto& repo = Settings<CellGroundRepo>(
        R"({"Village": "tiles", "Hill": "tiles", "Lake": "noTiles", "CellCloudCatalog": "clouds"})");
    SceneObject& root = SceneObject::Create("Root");
    auto& ground = world.CreateSystem<CellGroundFactory>(repo, root.GetTransform());
    ground.Create(cell, TerrainType::Hill, TerrainConnectedDirs::All);
    ground.Create({0, 0}, TerrainType::Village, TerrainConnectedDirs::All);
    // The hill is created first, so child 1 belongs to it and must stand at the centre of its
    // cell, not of {0, 0}.
    ASSERT_EQ(3, root.GetTransform().ChildCount());
    EXPECT_EQ(cell.Center().ToUnit3F() + Vector3(0, 11, 0), root.GetTransform().GetChild(1).Position());

    auto& visibility = world.CreateSystem<CellVisibilitySetter>();
    visibility.Hide(cell);
    EXPECT_EQ(4, Count<StashedComponent>());
    QueryCell<ActiveRenderGroup>(world.Entities(), cell).ForEach([](const ActiveRenderGroup& group) {
        EXPECT_EQ(LOD::Culled, group.LOD);
    });
    visibility.Show(cell);
    EXPECT_EQ(0, Count<StashedComponent>());
    visibility.Destroy(cell);
    // The two entities left belong to {0, 0}: hiding, showing and destroying work on one cell.
    EXPECT_EQ(2, Count<CellCoordShared>());

    ground.Create(cell, TerrainType::Lake, TerrainConnectedDirs::Forward | TerrainConnectedDirs::Back);
    EXPECT_EQ("[CellGroundFactory] The ground repository has no template for Lake 001001.\n", TakeLog());
    ground.Destroy(cell);
    EXPECT_EQ(2, Count<CellCoordShared>());
}

// Two groups in each of two rows, 96 metres apart.
class CloudTest : public LandTest {
protected:
    CloudTest() {
        for (int i = 0; i < 4; ++i)
            groups[i] = BuildEntity(world.Entities(), world.Entities().CreateArchetype<RenderGroup>()).GetEntity();
    }
    // By their places, in halves of the distance between groups.
    std::set<std::pair<int, int>> Create(std::uint64_t unlocked) {
        // Clouds of an earlier call would otherwise be counted with the new ones.
        world.Entities().DestroyEntities(QueryCell(world.Entities(), cell));
        clouds.Create(cell, layout, groups, SiteGroupBitField(unlocked));
        return Clouds();
    }
    std::set<std::pair<int, int>> Clouds() {
        std::set<std::pair<int, int>> places;
        // Dividing by 48 puts group centres at odd numbers and the clouds between groups at even
        // ones: x = 144 gives 3, x = 96 gives 2. Clouds at the same place merge in the set.
        for (const Matrix4x4& place : Places<SiteCloudTagComponent>()) {
            places.emplace(std::lround(place.Position().x / 48), std::lround(place.Position().z / 48));
        }
        return places;
    }

    const VillageLayout layout = LayoutOfSquares{4, 4, 2}.Make();
    std::array<Entity, 4> groups;
    // Each pair in a map is a start and a length in its buffer: [3, 3] gives group 1 the
    // neighbours 0, 2, 3 with the directions [-1, 0], [-1, 1], [0, 1].
    const Adjacent8SiteGroup& grid = Settings<Adjacent8SiteGroup>(R"({"_count": 4,
        "_indexMap": [[0, 3], [3, 3], [6, 3], [9, 3]], "_indexBuffer": [1, 2, 3, 0, 2, 3, 0, 1, 3, 0, 1, 2],
        "_dirMap": [[0, 3], [3, 3], [6, 3], [9, 3]], "_dirBuffer": [[1, 0], [0, 1], [1, 1], [-1, 0], [-1, 1], [0, 1],
            [0, -1], [1, -1], [1, 0], [-1, -1], [0, -1], [-1, 0]]})");
    SiteCloudFactory& clouds = world.CreateSystem<SiteCloudFactory>(
        Settings<SiteCloudCatalog>(R"({"Mesh": "mesh", "Material": "material", "TextureAtlas": "atlas"})"), grid);
};

TEST_F(CloudTest, LockedGroupsAreCoveredUpToTheirLockedNeighbours) {
    using Places = std::set<std::pair<int, int>>;
    EXPECT_EQ((Places{}), Create(0b1111));
    EXPECT_EQ((Places{{1, 1}}), Create(0b1110));
    EXPECT_EQ((Places{{1, 1}, {2, 1}, {3, 1}}), Create(0b1100));
    // Two centres and two clouds at {2, 1}, one from either group. With four locked groups it is 4
    // * (1 + 3) = 16 clouds at nine places.
    EXPECT_EQ(4, Count<SiteCloudTagComponent>());
    EXPECT_EQ(9u, Create(0).size());
    EXPECT_EQ(16, Count<SiteCloudTagComponent>());

    clouds.RemoveAndFadeOut(cell, SiteGroupIndex(0));
    // {2, 2} goes as well, though groups 1 and 2 are still locked. Nine clouds leave: one at the
    // centre, two at each of the two sides, four at the corner.
    EXPECT_EQ((Places{{3, 1}, {3, 2}, {3, 3}, {2, 3}, {1, 3}}), Clouds());
    const auto fading = [] { return Scenes::Active().RootObjects().size(); };
    const std::size_t before = fading();
    Frames(30);
    EXPECT_EQ(before - 9, fading());
}

TEST_F(LandTest, OnlyVisibleStreetLightsShine) {
    auto& camera = SceneObject::Create<Camera>("Camera");
    auto& assets = Settings<RoamingWorldMaterialCatalog>(R"({"StreetLight": "material"})");
    const LightTextureRendererProperty property(Settings<PrimitiveMeshCatalog>(R"({"Quad": "mesh"})"), assets);
    auto& lights = world.CreateSystem<LightTextureRendererSystem>(camera, property);
    EntityManager& entities = world.Entities();
    const auto addGroup = [&](LOD lod, int count) {
        const Entity group = entities.CreateEntity(ActiveRenderGroup{lod});
        const auto* archetype = entities.CreateArchetype<RenderMember, LocalToWorld, LightRendererTagComponent>();
        BuildEntity(entities, archetype).SetRenderMember(group, LOD::Basic).InstantiateAndDestroyOriginal(count);
    };
    addGroup(LOD::Basic, 1500);
    addGroup(LOD::Culled, 20);
    const auto draw = [&] {
        lights.Update();
        const DrawRecorder recorder;
        camera.Render();
        std::vector<int> counts;
        for (const RecordedDraw& drawn : recorder.Draws) {
            if (drawn.Mesh == &mesh) counts.push_back(drawn.Count);
        }
        return counts;
    };
    EXPECT_EQ((std::vector<int>{}), draw());
    Shader::GlobalKeywords().Enable("NIMB_STREET_LIGHT");
    // 1500 lights take two draws, 1023 + 477; the 20 of the culled group are missing.
    EXPECT_EQ((std::vector{1023, 477}), draw());
    // The keyword is global and would outlast this test.
    Shader::GlobalKeywords().Disable("NIMB_STREET_LIGHT");
    EXPECT_EQ((std::vector<int>{}), draw());
    // The world belongs to the fixture and outlives this body, so the system goes while property
    // still exists.
    world.DestroySystem(lights);
}

}
