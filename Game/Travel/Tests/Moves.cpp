#include "Engine/Entities/World.h"
#include "Game/Modes/Tests/ModesTest.h"
#include "Game/Travel/WorldMoveService.h"
#include "Game/Travel/WorldOriginChangeService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Streaming/WorldManager.h"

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

TEST_F(ModesTest, LeaveMovesToEndWithTheirScene) {
    InstallModes([](Container&) { return nullptr; });
    World roaming("Roaming"), explore("Explore");
    Transform& root = SceneObject::Create("Root").GetTransform();
    WorldManager worlds(container, {&roaming}, {&root}, {&root}, {&root}, {&root}, {&explore}, {&root},
                        Get<GameEventBus>());
    IslandOfMoves island;
    const VillageRecord village;
    WorldOriginChangeService origins(coordTranslator, village, island, island, {&root}, {&root});
    VillageTransitionSystemActiveFlag flag;
    auto moves = MakeOwned<WorldMoveService>(Modes(), worlds, coordTranslator, flag, origins, Get<CameraSystem>());
    const Task<> move = moves->SetEnvironmentWithShutDownWorldAsync();
    moves.reset();
    Frames(2);
    EXPECT_THROW(move.GetResult(), OperationCancelledException);
}

}
