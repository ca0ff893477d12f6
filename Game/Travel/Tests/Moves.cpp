#include "Game/Travel/Tests/WorldsTest.h"
#include "Game/Travel/WorldMoveService.h"
#include "Game/Travel/WorldOriginChangeService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Core/Components/Places.h"

namespace Nimb::Game {

namespace {

struct IslandOfMoves : Network::IIslandAddressProvider, Network::ICellSimpleRepo {
    IslandAddress Address() const override { return {}; }
    void Set(const IslandAddress&, const IslandTitle&) override {}
    void Clear() override {}
    const Protocol::CellSimple* TryGetCached(const GCell2&, Age) override { return nullptr; }
    Task<> GetAsync(std::vector<GCell2>) override { return {}; }
    Task<std::optional<Protocol::CellSimple>> GetAsync(GCell2) override { co_return std::nullopt; }
    void Invalidate(const GCell2&) override {}
};

}

class WorldMoves : public WorldsTest {
protected:
    IslandOfMoves island;
    VillageRecord village;
    WorldOriginChangeService origins{coordTranslator, village, island, island, {&root}, {&root}};
    VillageTransitionSystemActiveFlag flag;
    Owned<WorldMoveService> moves =
        MakeOwned<WorldMoveService>(modes, worlds, coordTranslator, flag, origins, Get<CameraSystem>());
};

TEST_F(WorldMoves, EndWithTheirScene) {
    const Task<> move = moves->SetEnvironmentWithShutDownWorldAsync();
    moves.reset();
    Frames(2);
    EXPECT_THROW(move.GetResult(), OperationCancelledException);
}

TEST_F(WorldMoves, EmptyWhatWasBuiltWithoutAStreamer) {
    roaming.Entities().CreateEntity(VillageGuidComponent());
    explore.Entities().CreateEntity(VillageGuidComponent());
    std::string heard;
    const Subscription hearing = Get<GameEventBus>().BeforeExitRoaming.Subscribe([&] { heard = "exit"; });
    worlds.ExitCurrentWorld();
    EXPECT_EQ(0, EntityQuery(roaming.Entities(), {}).Count());
    EXPECT_EQ(1, EntityQuery(explore.Entities(), {}).Count());
    EXPECT_EQ("", heard);
}

TEST_F(WorldMoves, LeaveNoCameraBehindWhenTwoMeet) {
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

}
