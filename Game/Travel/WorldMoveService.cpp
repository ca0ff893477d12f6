#include "Game/Travel/WorldMoveService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Travel/WorldOriginChangeService.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/Explore/VillageExploreStreamer.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

bool WorldMoveService::IsAmongVillages() const { return _worlds.CurrentWorldType() == WorldType::Roaming; }

Task<> WorldMoveService::SetEnvironmentWithShutDownWorldAsync() {
    if (!std::exchange(_isHolding, true)) _transitionFlag.SetDisable(this);
    try {
        if (_gameModes.CurrentGameModeKey()) _gameModes.ForceExitCurrentGameMode();
        co_await IfAlive(*this, NextFrame());
        _worlds.ExitCurrentWorld();
    } catch (...) {
        Release();
        throw;
    }
}

Task<> WorldMoveService::SetupCameraWorldGameModeAsync(CellAddress address, IslandTitle island) {
    try {
        HoldCameraAt(address, island);
        const GameModeEnvironmentPointer environment = _gameModes.CreateEnvironment(GameModeKeys::MyVillage);
        const Task<const SceneObject*> activity = _gameModes.LoadActivityTemplateAsync(GameModeKeys::MyVillage);
        co_await _worlds.EnterRoamingAsync();
        _gameModes.Start(*co_await IfAlive(*this, activity), environment);
    } catch (...) {
        Release();
        throw;
    }
}

Task<> WorldMoveService::CompleteWithStartGameModeAsync(CellAddress address, IslandTitle island,
                                                        StartGameMode startGameMode, WorldType worldType) {
    std::exception_ptr error;
    try {
        HoldCameraAt(address, island);
        if (worldType == WorldType::Roaming) {
            co_await EnterRoamingAsync(address, std::move(startGameMode));
        } else {
            co_await EnterExploreAsync(address, std::move(startGameMode));
        }
    } catch (...) {
        error = std::current_exception();
    }
    Release();
    if (error) std::rethrow_exception(error);
}

Task<> WorldMoveService::EnterExploreAsync(CellAddress address, StartGameMode startGameMode) {
    const Handle<VillageExploreStreamer> streamer = co_await _worlds.EnterExploreAsync();
    co_await startGameMode();
    if (streamer) streamer->ForceTriggerDrawZone(address.Coord.GetZoneCoord());
}

Task<> WorldMoveService::EnterRoamingAsync(CellAddress address, StartGameMode startGameMode) {
    const Handle<CellStreamer> streamer = co_await _worlds.EnterRoamingAsync();
    co_await startGameMode();
    if (streamer) streamer->TriggerDraw(address.Coord);
}

void WorldMoveService::HoldCameraAt(const CellAddress& address, const IslandTitle& island) {
    const FCell2 cell = _origins.ChangeWorldOrigin(address, island);
    CameraState state = _cameraSystem.CameraArm->CaptureState();
    state.RootPosition = cell.Center().ToMeter();
    const int index = _cameraSystem.Mixer().AddWithWeight1(std::make_shared<VirtualCamera>(state));
    // That of a move which is still on its way.
    if (const auto former = std::exchange(_virtualCameraIndex, index)) _cameraSystem.Mixer().Vanish(*former);
}

void WorldMoveService::Release() {
    // The scene may have ended during the move, and all that was held with it.
    if (!IsAlive()) return;
    if (std::exchange(_isHolding, false)) _transitionFlag.UnsetDisable(this);
    if (const auto index = std::exchange(_virtualCameraIndex, std::nullopt)) _cameraSystem.Mixer().Vanish(*index);
}

}
