#include "Game/Roaming/Exploring/VillageExploreTransitioner.h"

#include "Base/Geometry/Cell.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Events/ActiveFlags.h"
#include "Network/World/CellApi.h"
#include "Network/World/IIslandAddressProvider.h"
#include "Protocol/Services/WorldService.pb.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

namespace {

constexpr double patience = 5;

// Keeps the step itself until it has ended.
Task<> RunStep(IVillageExploreTransitioner::OnScreenFade step) { co_await step(); }

}

Task<> WaitWithPatience(IVillageExploreTransitioner::OnScreenFade step) {
    const Task<> running = RunStep(std::move(step));
    std::vector<Task<>> ends{running, Delay(patience)};
    if (co_await WhenAny(std::move(ends)) == 0) co_await running;
}

Task<> VillageExploreTransitioner::EnterAsync(OnScreenFade onScreenFade) {
    const IslandAddress island = _island.Address();
    return MoveAsync({island.WorldId, island.IslandId, _focusedCell.Get()}, WorldType::Explore,
                     [=] { return WaitWithPatience(onScreenFade); });
}

Task<> VillageExploreTransitioner::ExitAsync(CellAddress cellAddress, CMeter2 signatureCenter,
                                             OnScreenFade onScreenFade) {
    return MoveAsync(cellAddress, WorldType::Roaming, [=, this]() -> Task<> {
        co_await IfAlive(*this, WaitWithPatience(onScreenFade));
        const FCell2 cell = _roamingCamera.CoordTranslator.ToFloating(cellAddress.Coord);
        _roamingCamera.SetRootPosition(XZ(cell + signatureCenter));
    });
}

Task<> VillageExploreTransitioner::MoveAsync(CellAddress cellAddress, WorldType world, OnScreenFade onScreenFade) {
    const auto island = co_await IfAlive(*this, _worldQueryApi.GetWorldIslandAsync(cellAddress.IslandAddress()));
    const IslandTitle title(island->island().title());
    co_await _cover.PlayEnterAsync([=, this]() -> Task<> {
        _transitionFlag.SetDisable(*this);
        _streamerState.SetExplicitOnly();
        // However the move ends: without the streamers nothing would ever appear again.
        const Subscription normal([this] {
            if (!IsAlive()) return;
            _streamerState.SetNormal();
            _transitionFlag.UnsetDisable(*this);
        });
        co_await IfAlive(*this, _moves.SetEnvironmentWithShutDownWorldAsync());
        co_await _moves.CompleteWithStartGameModeAsync(cellAddress, title, onScreenFade, world);
    });
}

}
