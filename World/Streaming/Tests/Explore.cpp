/*
 * Checks the parts that show the world from afar: zones loaded one by one, zones hidden, villages
 * outlined, land bent to a globe and a sky that fades. The zone tests run a real dispatcher over a
 * fake cell repo and decide themselves when a request is answered. A Frame() lies between setting
 * an answer or a phase and looking for its effect.
 */
#include <gmock/gmock.h>

#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Entities/World.h"
#include "Engine/Rendering/Camera.h"
#include "Network/World/CellSimpleRepo.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Explore.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Streaming/Explore/CellOutlineDrawService.h"
#include "World/Streaming/Explore/ExploreBackground.h"
#include "World/Streaming/Explore/SphericalDistortion.h"
#include "World/Streaming/Explore/ZoneDispatcher.h"
#include "World/Streaming/Explore/ZoneVisibilitySetter.h"
#include "World/Streaming/PlateMeshRepo.h"

namespace Nimb::Game {

// Stands in for the cell repo. A request for many cells stays open until the test completes its
// entry in Answers, while Known is the one cell that the cache can give.
struct Villages : ICellSimpleRepo {
    void Clear() override {}
    const Protocol::CellSimple* TryGetCached(const GCell2& coord, Age) override {
        return coord == Known.Coord() ? &Known : nullptr;
    }
    Task<> GetAsync(std::vector<GCell2> coords) override {
        Asked.push_back(coords.front());
        Answers.emplace_back();
        return Answers.back().GetTask();
    }
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2) override { co_return Known; }
    void Invalidate(const GCell2&) override {}

    Protocol::CellSimple Known{.CellAddress = {WorldId(1), IslandId(1), GCell2(7, 1)}};
    std::vector<GCell2> Asked;
    std::vector<CompletionSource<>> Answers;
};

class AskedZones : public SceneTest {
protected:
    Villages villages;
    ZoneDispatcher dispatcher{villages};
};

// Both zones are requested at once, but the repo hears of the second only when the first has been
// answered. Until then it waits in the dispatcher, where it already counts as requested.
TEST_F(AskedZones, ComeOneAfterTheOther) {
    dispatcher.RequestZone({6, 0});
    dispatcher.RequestZone({0, 0});
    EXPECT_TRUE(dispatcher.IsRequesting({0, 0}));
    EXPECT_THAT(villages.Asked, testing::ElementsAre(GCell2(6, 0)));
    EXPECT_FALSE(dispatcher.TryDispatch());
    villages.Answers[0].SetResult();
    Frame();
    const auto answer = dispatcher.TryDispatch();
    ASSERT_TRUE(answer);
    EXPECT_EQ(GZone2(6, 0), answer->Zone);
    // Of the cells in this zone the cache knows only (7, 1), so the others are left out of the
    // answer.
    EXPECT_EQ(1u, answer->Cells.size());
    EXPECT_THAT(villages.Asked, testing::ElementsAre(GCell2(6, 0), GCell2(0, 0)));
}

TEST_F(AskedZones, ArePassedOverWhenTheyCannotBeHad) {
    dispatcher.RequestZone({6, 0});
    villages.Answers[0].SetException(std::make_exception_ptr(Exception("no network")));
    Frame();
    EXPECT_FALSE(dispatcher.TryDispatch());
    EXPECT_FALSE(dispatcher.IsRequesting({6, 0}));
}

template <class T>
Entity AddTo(EntityManager& entities, const FZone2& zone, const T& component) {
    const Entity entity = entities.CreateEntity(ZoneCoordShared{zone});
    entities.AddComponent(entity, component);
    return entity;
}

// Hide, Show and Destroy work on one zone and pass over its terrain. The village in (0, 6) is
// stashed and culled, while the one in (6, 6) keeps LOD::Detailed.
TEST(ZoneVisibilitySetter, LeavesTheLand) {
    World world("test");
    EntityManager& entities = world.Entities();
    const FZone2 zone(0, 6);
    const Entity land = AddTo(entities, zone, TerrainComponent());
    const Entity village = AddTo(entities, zone, ActiveRenderGroup{LOD::Detailed});
    const Entity other = AddTo(entities, {6, 6}, ActiveRenderGroup{LOD::Detailed});
    const ZoneVisibilitySetter setter(entities);
    setter.Hide(zone);
    EXPECT_TRUE(entities.HasComponent<StashedComponent>(village));
    EXPECT_EQ(LOD::Culled, entities.GetComponent<ActiveRenderGroup>(village).LOD);
    EXPECT_EQ(LOD::Detailed, entities.GetComponent<ActiveRenderGroup>(other).LOD);
    EXPECT_FALSE(entities.HasComponent<StashedComponent>(land));
    setter.Show(zone);
    EXPECT_FALSE(entities.HasComponent<StashedComponent>(village));
    setter.Destroy(zone);
    EXPECT_TRUE(entities.Exists(land));
    EXPECT_FALSE(entities.Exists(village));
}

TEST(CellOutline, MarksOneVillageAtATime) {
    World world("test");
    EntityManager& entities = world.Entities();
    PlateMeshRepo plates(1, 0.95f, 1.1f);
    const VillageExploreAssetCatalog assets;
    CellOutlineDrawService outline({&entities}, plates, assets);
    for (const FCell2& cell : {FCell2(1, 2), FCell2(1, 3)}) {
        const Entity group = AddTo(entities, cell.GetZoneCoord(), RenderGroup());
        entities.AddComponent(group, CellCoordComponent{cell});
    }
    const auto marked = [&] {
        std::vector<FCell2> cells;
        EntityQuery(entities, With<const CellOutlineComponent, const CellCoordComponent>())
            .ForEach([&](const CellCoordComponent& cell) { cells.push_back(cell.Coord); });
        return cells;
    };
    outline.Draw({1, 2});
    outline.Draw({1, 3});
    EXPECT_THAT(marked(), testing::ElementsAre(FCell2(1, 3)));
    // No group lies in (5, 5), so nothing new is marked, yet the old mark has to go.
    outline.Draw({5, 5});
    EXPECT_TRUE(marked().empty());
}

TEST(SphericalDistortion, FitsTheBackgroundToTheScreen) {
    const Vector4 usual = SphericalDistortion::CalculateBackgroundScaleOffset(16.0f / 9);
    EXPECT_FLOAT_EQ(0.8f, usual.x);
    EXPECT_FLOAT_EQ(0.125f, usual.w);
    EXPECT_FLOAT_EQ(0.9f, SphericalDistortion::CalculateBackgroundScaleOffset(2).x);
}

class Globe : public SceneTest {};

// Goes full circle: the centre of a cell is bent onto the globe, projected to the screen and
// turned back into a ray, which has to hit the same cell.
TEST_F(Globe, FindsTheCellThatIsDrawnWhereThePlayerTaps) {
    auto& camera = SceneObject::Create<Camera>("camera");
    CameraArm& arm = CameraArm::Create(SceneObject::Create("rig"), camera);
    auto& globe = SceneObject::Create<SphericalDistortion>("globe");
    const FCell2 middle(4, -3);
    // Without a turn, a mistake in the spin would go unseen. 210 is no multiple of 90, so it mixes
    // both axes.
    for (const float spin : {0.0f, 210.0f}) {
        CameraState view = arm.CaptureState();
        view.RootPosition = XZ(middle.Center().ToUnit3F());
        view.RootSpin = spin;
        view.ElbowTilt = 55;
        view.CameraDistance = 3500;
        view.FieldOfView = 60;
        CameraArmUtils::Commit(arm, view);
        // Has to follow Commit, as the globe takes its properties from the arm and would otherwise
        // get those of the view before.
        globe.UpdateProperties(arm);
        for (int i = 0; i < 9; ++i) {
            // Walks the 3 by 3 block around the middle: i = 0 gives (3, -4), i = 4 the middle
            // itself and i = 8 gives (5, -2).
            const FCell2 cell(middle.Untype() + Vector2Int{i % 3 - 1, i / 3 - 1});
            const Vector3 drawn = SphericalHelper::WorldToSpherical(cell.Center().ToUnit3F(), globe.Properties());
            const Ray finger = camera.ScreenPointToRay(camera.WorldToScreenPoint(drawn));
            EXPECT_EQ(cell, SphericalDistortionHelper::Raycast(globe, finger)) << "turned by " << spin;
        }
    }
}

// The first weight stands at 0 and the third at 0.5. Between the fourth, at 0.75, and the first,
// the first counts as 1: 0.5 * 0.75 + 0.5 * 1 = 0.875, where a plain average would fall back to
// 0.375.
TEST(ExploreBackground, GoesOnFromDawnToTheNextDay) {
    EXPECT_FLOAT_EQ(0, BackgroundDayNightSetter::PhaseOf({1, 0, 0, 0}));
    EXPECT_FLOAT_EQ(0.5f, BackgroundDayNightSetter::PhaseOf({0, 0, 1, 0}));
    EXPECT_FLOAT_EQ(0.875f, BackgroundDayNightSetter::PhaseOf({0.5f, 0, 0, 0.5f}));
}

class ExploreSky : public SceneTest {};

TEST_F(ExploreSky, FadesWithTheDayThoughItWasMadeWhileHidden) {
    SceneObject& globe = SceneObject::Create("Globe");
    // Switched off before the background is added, so that Init runs on an inactive object. The
    // fading has to work all the same once it is switched on.
    globe.SetActive(false);
    Transform& pictures = SceneObject::Create("Pictures").GetTransform();
    pictures.SetParent(&globe.GetTransform());
    SceneObject& picture = SceneObject::Create("Clouds");
    picture.GetTransform().SetParent(&pictures);
    Material clouds(&Shader::Error());
    auto& renderer = picture.AddComponent<MeshRenderer>();
    renderer.SetSharedMaterial(&clouds);
    globe.AddComponent<BackgroundDayNightObject>().Init(pictures, DayNightState::Day);
    globe.SetActive(true);
    Shader::Globals().SetVector("_GlobalPhase", {0.25f, 0.75f, 0, 0});
    Frame();
    EXPECT_FLOAT_EQ(0.25f, renderer.SharedMaterial()->GetVector("_MultipliedColor").w);
}

// A roll that leaves the range comes in again at the other end: 9 + 2 = 11 is 1 too far and
// becomes -9. 351 is the same angle as -9, and -9 - 3 = -12 becomes 8.
TEST(ExploreBackground, RollsWithinItsRange) {
    EXPECT_FLOAT_EQ(5, BackgroundObjectRotationSetter::Roll(0, 5, {-10, 10}));
    EXPECT_FLOAT_EQ(-9, BackgroundObjectRotationSetter::Roll(9, 2, {-10, 10}));
    EXPECT_FLOAT_EQ(8, BackgroundObjectRotationSetter::Roll(351, -3, {-10, 10}));
}

}
