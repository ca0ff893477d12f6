/*
 * Tests moves between worlds: how they end with their scene, how they queue or overtake one
 * another, what they switch off meanwhile and how a failed way home is told. The moves are started
 * without being awaited. Frames then drives them, and GetResult returns or throws what became of
 * each. The island and village-start stubs do nothing, so the outcome rests on the modes, worlds
 * and cameras of the WorldsTest fixture.
 */
#include "Engine/Tasks/Await.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Travel/Tests/WorldsTest.h"
#include "Game/Travel/VillageRoamingTransition.h"
#include "Game/Travel/WorldMoveService.h"
#include "Game/Travel/WorldOriginChangeService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/RecordCollection.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Core/Components/Places.h"
#include "World/Streaming/GlobalStreamerState.h"

namespace Nimb::Game {

namespace {

struct IslandOfMoves : Network::IIslandAddressProvider, Network::ICellSimpleRepo {
    IslandAddress Address() const override { return {}; }
    void Set(const IslandAddress&, const IslandTitle&) override {}
    void SetWithoutTerrain(const IslandAddress&) override {}
    void Clear() override {}
    const Protocol::CellSimple* TryGetCached(const GCell2&, Age) override { return nullptr; }
    Task<> GetAsync(std::vector<GCell2>) override { return {}; }
    // Finds no cell wherever it is asked, and as a finished coroutine it keeps nobody waiting.
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2) override { co_return std::nullopt; }
    void Invalidate(const GCell2&) override {}
};

struct NoVillageStarts : IVillageRoamingStartService {
    Task<> StartAsync_MyVillage(bool) override { return {}; }
    Task<> StartAsync_MyVillage(const SceneObject&, bool) override { return {}; }
    Task<> StartAsync_MyVillage(BuildingKey) override { return {}; }
    Task<> StartAsync_UnknownVillage(GCell2, bool) override { return {}; }
    Task<> StartAsync_SomeoneVillage(VillageGuid, bool, bool) override { return {}; }
    Task<> StartAsync_CityRating(CityRatingGroupGuid, std::vector<CityRatingProfileModel>, int) override { return {}; }
    void CancelStart() override {}
};

}

class WorldMoves : public WorldsTest {
protected:
    IslandOfMoves island;
    VillageRecord village;
    WorldOriginChangeService origins{coordTranslator, village, island, island, {&root}, {&root}};
    VillageTransitionSystemActiveFlag flag;
    GlobalStreamerState streaming;
    NoVillageStarts starts;
    LoginResult login;
    // Comes last because it refers to the members above: they are built before it and destroyed
    // after it.
    Owned<WorldMoveService> moves = MakeOwned<WorldMoveService>(modes, worlds, coordTranslator, flag, origins,
                                                                Get<CameraSystem>(), streaming, starts, village, login);
};

TEST_F(WorldMoves, EndWithTheirScene) {
    const auto scene = std::make_shared<Lifetime>(nullptr);
    moves->SetLifetime(scene);
    const Task<> move = moves->SetEnvironmentWithShutDownWorldAsync();
    scene->End();
    // The service goes while its move is still pending. The frames that follow let the move end as
    // cancelled, with no service left to return to.
    moves.reset();
    Frames(2);
    EXPECT_THROW(move.GetResult(), OperationCancelledException);
}

TEST_F(WorldMoves, EmptyWhatWasBuiltWithoutAStreamer) {
    // One entity in each world shows that leaving empties only the current one: roaming falls to 0
    // while explore keeps its 1.
    roaming.Entities().CreateEntity(VillageGuidComponent());
    explore.Entities().CreateEntity(VillageGuidComponent());
    std::string heard;
    const Subscription hearing = Get<GameEventBus>().BeforeExitRoaming.Subscribe([&] { heard = "exit"; });
    worlds.ExitCurrentWorld();
    EXPECT_EQ(0, EntityQuery(roaming.Entities(), {}).Count());
    EXPECT_EQ(1, EntityQuery(explore.Entities(), {}).Count());
    // The world is emptied without BeforeExitRoaming being raised.
    EXPECT_EQ("", heard);
}

TEST_F(WorldMoves, LeaveNoCameraBehindWhenTwoMeet) {
    // Counted before either move, as the fixture may have cameras of its own. Both moves end in an
    // exception, so the count must come back to this number.
    const int cameras = Get<CameraSystem>().Mixer().Count();
    // The second overtakes the first, and fails in a world that lacks its services.
    const auto start = [] { return Task<>(); };
    const Task<> first = moves->CompleteWithStartGameModeAsync({}, {}, start, WorldType::Roaming);
    const Task<> second = moves->CompleteWithStartGameModeAsync({}, {}, start, WorldType::Roaming);
    Frames(5);
    EXPECT_THROW(first.GetResult(), OperationCancelledException);
    EXPECT_THROW(second.GetResult(), KeyNotFoundException);
    EXPECT_EQ(cameras, Get<CameraSystem>().Mixer().Count());
}

TEST_F(WorldMoves, WaitForOneAnother) {
    std::string journal;
    const auto go = [&](const char* name) {
        // The action runs after go has returned, so the name is captured by value. The journal is
        // a local of the test and outlives both moves.
        return moves->GoToSingleVillageAsync({}, [&journal, name]() -> Task<> {
            journal += std::string(name) + "{";
            co_await Delay(0.1);
            journal += "}";
        });
    };
    const Task<> first = go("first"), second = go("second");
    // The first call switches the flag off and the streamer to Explicit before any frame has run.
    EXPECT_FALSE(flag.Activated());
    EXPECT_EQ(AreaChangeDetectMode::Explicit, streaming.Mode);
    Frames(60);
    // Each action writes its brace before and after a delay, so overlapping moves would give
    // "first{second{}}" instead.
    EXPECT_EQ("first{}second{}", journal);
    second.GetResult();
    // Once both moves are over, the flag and the streaming mode are back where they belong.
    EXPECT_TRUE(flag.Activated());
    EXPECT_EQ(AreaChangeDetectMode::Normal, streaming.Mode);
}

TEST_F(WorldMoves, CrossNoBorderIntoTheVillageWhereThePlayerIs) {
    struct Sounds : Framework::ISoundPlayer {
        // Only sounds played by name are counted, and here the count serves as the sign that a
        // transition began.
        void PlayOneShot(std::string_view) override { ++Count; }
        void PlayOneShot(const Guid&) override {}
        int Count = 0;
    } sounds;
    VillageRoamingTransitionService border(coordTranslator, island, village, starts, sounds, modes);
    const FCell2 home = coordTranslator.ToFloating(village.CellCoord());
    border.ExecuteTransitionAsync(home);
    EXPECT_EQ(1, sounds.Count);
    // Puts the player into the mode of their own village. The same call with the same cell now
    // does nothing, and the count stays at 1.
    modes.Start(MakeTemplate("Activity"), modes.CreateEnvironment(GameModeKeys::MyVillage));
    border.ExecuteTransitionAsync(home);
    EXPECT_EQ(1, sounds.Count);
}

TEST_F(WorldMoves, SayWhenThereIsNoWayHome) {
    int lost = 0;
    const Subscription hearing = moves->OnHomeFailed.Subscribe([&](const std::exception_ptr&) { ++lost; });
    // No world can stream here.
    const Task<> home = moves->GoHomeAsync(), same = moves->GoHomeAsync();
    Frames(10);
    EXPECT_THROW(home.GetResult(), KeyNotFoundException);
    EXPECT_EQ(1, lost);
    EXPECT_TRUE(same.IsCompleted());
    // A failed move must clear this state too, not just one that arrives.
    EXPECT_FALSE(moves->IsOnTheWay());
}

}
