/*
 * Drives a real CellStreamer and CellStorage through areas that come and go, and checks what is
 * asked of the server, what is built and what is shown. The fixture itself plays the server, the
 * village factory, the ground spawner and the address provider, so each call of the streamer ends
 * up in its lists or as an entity. A test names an area, answers the request by its index and lets
 * frames pass, because villages are built in a frame and not when the answer is set.
 */
#include <gmock/gmock.h>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Tasks/FrameTime.h"
#include "Entities/Village.pb.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/Components/Places.h"
#include "World/Land/CellVisibilitySetter.h"
#include "World/Streaming/CellGroundSpawner.h"
#include "World/Streaming/CellStorage.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/VillageFactory.h"

namespace Nimb::Game {

using testing::ElementsAre;

// An endless world in which each village and each ground is one entity.
class StreamedWorld : public SceneTest,
                      public ICellApi,
                      public IVillageFactory,
                      public ICellGroundSpawner,
                      public IIslandAddressProvider {
protected:
    // All bindings come before the streamer is made, since it takes what it needs from the
    // container.
    StreamedWorld() {
        Container& container = Scenes::Active().GetContainer();
        container.BindSingle<ICellApi>(*this);
        container.BindSingle<IIslandAddressProvider>(*this);
        container.BindSingle<ICoordTranslator>(coords);
        container.BindSingle(state);
        container.BindSingle(areas);
        container.BindSingle(storage);
        container.BindSingle(CameraArm::Create(SceneObject::Create("rig"), SceneObject::Create<Camera>("camera")));
        ownVillage.ForceSetGuid(VillageGuid(7));
        // It would look around by itself otherwise.
        state.SetExplicitOnly();
        streamer = &InstantiateComponent2<CellStreamer>(container, SceneObject::Create("streamer"));
        Frame();
        // Detection and the recording of shown cells begin only after the first frame, so that
        // each test starts with empty lists.
        state.Mode = AreaChangeDetectMode::Normal;
        subscription = events.AfterCellShow.Subscribe([this](const FCell2& cell) { shown.push_back(cell); });
    }

    // Leaves the request open. asked[i] and answers[i] belong together, so a test answers by the
    // order of asking.
    Task<VillageDetail> GetVillageDetailAsync(CellId cell) override {
        asked.push_back(cell.CellCoord);
        answers.emplace_back();
        return answers.back().GetTask();
    }
    Task<VillageDetail> GetVillageDetailAsync(WorldId, VillageGuid) override { throw NotSupportedException(""); }
    Task<VillageDetail> GetVillageDetailAsync(VillageGuid) override { throw NotSupportedException(""); }

    IslandAddress Address() const override { return {WorldId(1), IslandId(1)}; }
    void Set(const IslandAddress&, const IslandTitle&) override {}
    void SetWithoutTerrain(const IslandAddress&) override {}

    void Create(const FCell2& cell) override { Add(cell); }
    void Create(const FCell2& cell, const Protocol::ProtoVillageDetail& detail) override {
        // Id 13 plays a village that cannot be built. It throws before an entity is added, so the
        // cell keeps only its ground.
        if (detail.base().id() == 13) throw Exception("a broken village");
        Add(cell);
    }
    void Create(const FCell2& cell, const VillageRecord&) override { ownBuilt = cell; }
    void Create(const FCell2&, const NPCVillageData&, Vehicles, SegmentData) override {}
    void CreateNotOwnedVillage(const FCell2&) override {}

    void Add(const FCell2& cell) { world.Entities().CreateEntity(CellCoordShared{cell}); }
    // Ground and village count alike: 0 is an empty cell, 1 has only its ground, and 2 has its
    // village as well.
    int CountEntities(const FCell2& cell) {
        return EntityQuery(world.Entities(), With<const CellCoordShared>()).FilterBy(CellCoordShared{cell}).Count();
    }
    // The next frame takes it.
    void Answer(std::size_t index, int village) {
        auto detail = std::make_shared<Protocol::ProtoVillageDetail>();
        detail->mutable_base()->set_id(village);
        answers.at(index).SetResult(VillageDetail(detail));
    }

    World world{"test"};
    CellVisibilitySetter& visibility = world.CreateSystem<CellVisibilitySetter>();
    CoordTranslator coords{GZone2(0, 0)};
    GlobalStreamerState state;
    CellStreamerEventBus areas;
    GameEventBus events;
    VillageRecord ownVillage;
    // Has to stay below ownVillage, visibility and events, because members are constructed in the
    // order of their declaration.
    CellStorage storage{ownVillage, *this, *this, visibility, events};
    Handle<CellStreamer> streamer;
    std::vector<GCell2> asked;
    std::vector<CompletionSource<VillageDetail>> answers;
    std::vector<FCell2> shown;
    std::optional<FCell2> ownBuilt;
    Subscription subscription;
    const FCell2 cell{0, 0};
};

// The ground is there at once, before any answer. Both answers arrive for the same frame, yet the
// second village has to wait for the next one.
TEST_F(StreamedWorld, AsksForEachCellOnceAndBuildsOneVillageInEachFrame) {
    const FCell2 other(1, 0);
    streamer->CullRenderArea({cell, other});
    streamer->CullRenderArea({cell, other});
    EXPECT_THAT(asked, ElementsAre(GCell2(0, 0), GCell2(1, 0)));
    EXPECT_EQ(1, CountEntities(cell));
    Answer(0, 5);
    Answer(1, 6);
    Frame();
    EXPECT_THAT(shown, ElementsAre(cell));
    EXPECT_EQ(2, CountEntities(cell));
    Frame();
    EXPECT_THAT(shown, ElementsAre(cell, other));
}

// The answer carries id 7, the guid of ownVillage, so the overload for a VillageRecord is called
// instead of the one for the server's detail.
TEST_F(StreamedWorld, BuildsThePlayersOwnVillageFromItsRecord) {
    streamer->CullRenderArea({FCell2(3, 3)});
    Answer(0, 7);
    Frame();
    EXPECT_EQ(FCell2(3, 3), ownBuilt);
}

// The cell leaves the area while its request is still open. Its ground goes at once, and the late
// answer must not build a village where nobody looks.
TEST_F(StreamedWorld, ForgetsCellsThatWereNeverFilled) {
    streamer->CullRenderArea({cell});
    streamer->CullRenderArea({});
    EXPECT_EQ(0, CountEntities(cell));
    Answer(0, 5);
    Frame();
    EXPECT_EQ(0, CountEntities(cell));
    EXPECT_TRUE(shown.empty());
}

// A filled cell is kept when it leaves the area. On its return it is shown within the call itself,
// without a frame or a second request.
TEST_F(StreamedWorld, ShowsWhatWasThereWithoutAsking) {
    streamer->CullRenderArea({cell});
    Answer(0, 5);
    Frame();
    streamer->CullRenderArea({});
    streamer->CullRenderArea({cell});
    EXPECT_THAT(shown, ElementsAre(cell, cell));
    EXPECT_EQ(1u, asked.size());
    EXPECT_EQ(2, CountEntities(cell));
}

TEST_F(StreamedWorld, BuildsNothingOverAVillageThatWasKeptForTooLong) {
    streamer->CullRenderArea({cell});
    Answer(0, 5);
    Frame();
    streamer->CullRenderArea({});
    // 1000 frames of a third of a second make about 333 seconds, longer than a hidden village is
    // kept. The count of 1 below is then new ground alone, and the final 2 proves that nothing old
    // is left under the new village.
    for (int i = 0; i < 1000; ++i) Time::BeginFrame(1.0f / 3);
    streamer->CullRenderArea({cell});
    EXPECT_EQ(1, CountEntities(cell));
    Answer(1, 5);
    Frames(5);
    EXPECT_EQ(2, CountEntities(cell));
}

// The limit is 36 cells. An area of 37 is dropped as a whole, not cut down to the first 36.
TEST_F(StreamedWorld, LeavesAreasAloneThatAreTooLarge) {
    std::vector<FCell2> area;
    for (int i = 0; i < 37; ++i) area.emplace_back(i, 0);
    streamer->CullRenderArea(area);
    EXPECT_TRUE(asked.empty());
    area.pop_back();
    streamer->CullRenderArea(area);
    EXPECT_EQ(36u, asked.size());
}

TEST_F(StreamedWorld, OnlyDrawsWhatItIsToldWhileTheCameraFlies) {
    state.SetExplicitOnly();
    streamer->CullRenderArea({cell});
    EXPECT_TRUE(asked.empty());
    streamer->TriggerDraw(GCell2(5, 5));
    EXPECT_THAT(asked, ElementsAre(GCell2(5, 5)));
}

// A failed request may be repeated, at once when the area is set again, or after a pause when
// nothing moves: not within 2 frames, but within the next 200. A village that arrives but cannot
// be built is logged and not asked for again, as the same data would fail again.
TEST_F(StreamedWorld, AsksAgainAfterAFailureButNotForABrokenVillage) {
    streamer->CullRenderArea({cell});
    answers[0].SetException(std::make_exception_ptr(IoException("the server is gone")));
    Frame();
    streamer->CullRenderArea({cell});
    ASSERT_EQ(2u, asked.size());
    answers[1].SetException(std::make_exception_ptr(IoException("the server is still gone")));
    Frames(2);
    EXPECT_EQ(2u, asked.size());
    Frames(200);
    ASSERT_EQ(3u, asked.size()) << "Nobody has moved.";
    Answer(2, 13);
    Frame();
    EXPECT_THAT(TakeLog(), testing::HasSubstr("a broken village"));
    streamer->CullRenderArea({cell});
    EXPECT_EQ(3u, asked.size());
}

}
