/*
 * Moves the player between worlds, one move at a time. The three public ways run through
 * MoveAsync, which holds streaming and border crossings, runs the matching Enter method and takes
 * the player home if it fails after the old mode has ended. An Enter method shuts the old world
 * down, changes the origin, puts a still camera there, shows the new world and starts its mode; a
 * village in reach needs only the last step. _isBetweenWorlds stays set until that mode has
 * started, so a move that broke off is not taken for an arrival.
 */
#include "Game/Travel/WorldMoveService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Engine/Tasks/Await.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Game/Travel/WorldOriginChangeService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/RecordCollection.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/Explore/VillageExploreStreamer.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

Task<> WorldMoveService::GoToVillageAsync(CellAddress address, IslandTitle island, StartGameMode start) {
    // Copies the arguments, because the move may have to wait its turn until after the caller's
    // own are gone.
    return MoveAsync([=, this] { return EnterVillageAsync(address, island, start); });
}

Task<> WorldMoveService::GoToSingleVillageAsync(CellAddress address, StartGameMode start) {
    return MoveAsync([=, this] { return EnterSingleVillageAsync(address, start); });
}

Task<> WorldMoveService::GoHomeAsync(std::optional<BuildingKey> focus) {
    // A second call on the way home gets the same task, and its focus is not used.
    if (_wayHome.IsCompleted()) _wayHome = MoveAsync([=, this] { return EnterHomeAsync(focus); });
    return _wayHome;
}

Task<> WorldMoveService::MoveAsync(StartGameMode enter) {
    while (_isOnTheWay) co_await NextFrame();
    // No await lies between the last test of the flag and this line, so of several waiting moves
    // only one gets through.
    _isOnTheWay = true;
    // Declared before the hold on the world, so it is destroyed after it: the next move cannot
    // begin until the streamer is back to normal.
    const Subscription arrived([this] { _isOnTheWay = false; });
    const Subscription still = HoldWorld();
    // Held weakly, so that the old mode can end during the move. If it has, lock gives null.
    const std::weak_ptr<GameModeEnvironment> oldMode = _gameModes.CurrentGameModeEnvironment();
    std::exception_ptr error;
    try {
        co_await enter();
    } catch (...) {
        // Kept for later, since a handler cannot contain co_await.
        error = std::current_exception();
    }
    // Whoever could not even leave stays.
    const GameModeEnvironmentPointer& mode = _gameModes.CurrentGameModeEnvironment();
    if (error && (!mode || mode != oldMode.lock())) co_await ReturnHomeAsync();
    // EnterSingleVillageAsync leaves its camera and flag to this call. After a way that has
    // released them itself, it does nothing.
    Release();
    // Only then the camera is there, so that it does not seem to cross a border.
    co_await NextFrame();
    if (error) std::rethrow_exception(error);
}

Subscription WorldMoveService::HoldWorld() {
    static constexpr const char* owner = "A move between worlds";
    _streamerState.SetExplicitOnly();
    // A second hold beside the one under this, which Release may drop in the middle of a move.
    // This one lasts until MoveAsync ends, including its last frame of waiting.
    _transitionFlag.SetDisable(owner);
    // However the move ends: without the streamer no village would ever appear again.
    return Subscription([this] {
        _streamerState.SetNormal();
        _transitionFlag.UnsetDisable(owner);
    });
}

Task<> WorldMoveService::EnterVillageAsync(CellAddress address, IslandTitle island, StartGameMode start) {
    if (IsInReach(address)) co_return co_await start();
    co_await SetEnvironmentWithShutDownWorldAsync();
    co_await CompleteWithStartGameModeAsync(address, island, start, WorldType::Roaming);
}

Task<> WorldMoveService::EnterSingleVillageAsync(CellAddress address, StartGameMode start) {
    co_await SetEnvironmentWithShutDownWorldAsync();
    HoldCameraAt(_origins.ChangeWorldOriginToSingleVillage(address));
    _worlds.ShowWorldRoaming(true);
    co_await start();
    // Not reached when the start throws. IsInReach then stays false, and the way home makes the
    // full change of worlds.
    _isBetweenWorlds = false;
}

Task<> WorldMoveService::EnterHomeAsync(std::optional<BuildingKey> focus) {
    const CellAddress home = _ownVillage.CellAddress();
    const bool isThere = IsInReach(home) && _gameModes.CurrentGameModeKey() == GameModeKeys::MyVillage;
    if (isThere && _gameModes.HasActivity()) return {};
    return EnterVillageAsync(home, _login.IslandTitle, [=, this] {
        return focus ? _villages.StartAsync_MyVillage(*focus) : _villages.StartAsync_MyVillage(true);
    });
}

Task<> WorldMoveService::ReturnHomeAsync() {
    std::exception_ptr error;
    try {
        co_await EnterHomeAsync({});
    } catch (...) {
        error = std::current_exception();
    }
    // The new error goes only to this event, and only if no mode is left. MoveAsync throws the
    // first one.
    if (error && !_gameModes.CurrentGameModeEnvironment()) OnHomeFailed(error);
}

bool WorldMoveService::IsInReach(const CellAddress& address) const {
    // The world type alone is not enough: a roaming world may be entered while its mode has not
    // started.
    const bool isAmongVillages = !_isBetweenWorlds && _worlds.CurrentWorldType() == WorldType::Roaming;
    return isAmongVillages && !_origins.ShouldChangeWorldOriginToReach(address);
}

Task<> WorldMoveService::SetEnvironmentWithShutDownWorldAsync() {
    // A way home after a failed move comes here with the flag still held. The exchange sets it
    // only once, to match the single unset in Release.
    if (!std::exchange(_isHolding, true)) _transitionFlag.SetDisable(this);
    _isBetweenWorlds = true;
    try {
        // Comes before the exit, so that a start still under way does not bring in a mode
        // afterwards.
        _villages.CancelStart();
        if (_gameModes.CurrentGameModeKey()) _gameModes.ForceExitCurrentGameMode();
        co_await NextFrame();
        _worlds.ExitCurrentWorld();
    } catch (...) {
        Release();
        throw;
    }
}

Task<> WorldMoveService::SetupCameraWorldGameModeAsync(CellAddress address, IslandTitle island) {
    try {
        HoldCameraAt(_origins.ChangeWorldOrigin(address, island));
        const GameModeEnvironmentPointer environment = _gameModes.CreateEnvironment(GameModeKeys::MyVillage);
        // Loading begins before the world is entered and is awaited only after, so the two can
        // overlap.
        const Task<const SceneObject*> activity = _gameModes.LoadActivityTemplateAsync(GameModeKeys::MyVillage);
        co_await _worlds.EnterRoamingAsync();
        _gameModes.Start(*co_await activity, environment);
        _isBetweenWorlds = false;
    } catch (...) {
        Release();
        throw;
    }
}

Task<> WorldMoveService::CompleteWithStartGameModeAsync(CellAddress address, IslandTitle island,
                                                        StartGameMode startGameMode, WorldType worldType) {
    std::exception_ptr error;
    try {
        HoldCameraAt(_origins.ChangeWorldOrigin(address, island));
        if (worldType == WorldType::Roaming) {
            co_await EnterRoamingAsync(address, std::move(startGameMode));
        } else {
            co_await EnterExploreAsync(address, std::move(startGameMode));
        }
        _isBetweenWorlds = false;
    } catch (...) {
        error = std::current_exception();
    }
    // Reached on success and on failure, so the still camera does not outlast the attempt.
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
    // HoldWorld has set streaming to explicit only, so the destination is asked for by hand. The
    // handle is tested after the start, during which the streamer may have ended.
    if (streamer) streamer->TriggerDraw(address.Coord);
}

void WorldMoveService::HoldCameraAt(const FCell2& cell) {
    CameraState state = _cameraSystem.CameraArm->CaptureState();
    state.RootPosition = cell.Center().ToMeter();
    _cameraSystem.Ownership.ForgetLastOwner();
    // The new camera is added before the former one vanishes, so the mixer is not left without a
    // still camera in between.
    const int index = _cameraSystem.Mixer().AddWithWeight1(std::make_shared<VirtualCamera>(state));
    // That of a move which is still on its way.
    if (const auto former = std::exchange(_virtualCameraIndex, index)) _cameraSystem.Mixer().Vanish(*former);
}

void WorldMoveService::Release() {
    // The scene may have ended during the move, and all that was held with it.
    if (!IsAlive()) return;
    // The exchanges make repeated calls harmless. The optional is tested, not its number, so index
    // 0 is let go too.
    if (std::exchange(_isHolding, false)) _transitionFlag.UnsetDisable(this);
    if (const auto index = std::exchange(_virtualCameraIndex, std::nullopt)) _cameraSystem.Mixer().Vanish(*index);
}

}
