/*
 * Moves the player between the roaming world and the explore world behind a cover. EnterAsync and
 * ExitAsync differ in address, world type and the camera state to land in, and share MoveAsync,
 * which holds back transitions and normal streaming while the cover plays around the change of
 * world. One move runs at a time: its task is kept in _move, and a call made meanwhile gets that
 * task.
 */
#include "Game/Roaming/Exploring/VillageExploreTransitioner.h"

#include "Base/Geometry/Cell.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/Performance/ResourcesUnloadManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"
#include "Model/Events/ActiveFlags.h"
#include "Network/World/IIslandAddressProvider.h"
#include "Network/World/WorldQueryApi.h"
#include "Protocol/Services/WorldService.pb.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Streaming/FocusedCellProvider.h"
#include "World/Streaming/GlobalStreamerState.h"
#include "World/Streaming/WorldManager.h"

namespace Nimb::Game {

namespace {

constexpr double patience = 5;

// Keeps the step itself until it has ended.
Task<> RunStep(IVillageExploreTransitioner::OnScreenFade step) { co_await step(); }

// A camera that the cutscene moves, and that hands on to the player's own where it lands.
class CameraFlight {
public:
    // Starts from the arm's present state with its root velocity reset, so motion under way is not
    // carried into the flight.
    explicit CameraFlight(CameraSystem& system)
        : Camera(std::make_shared<VirtualCamera>(system.CameraArm->CaptureState().MutateRootVelocity({}))),
          _ownership(system.Ownership),
          _start(MakeOwned<SimpleCameraHandler>(Camera, system.Mixer(), std::nullopt, false)),
          _end(MakeOwned<PreserveCameraHandler>(Camera, system.Mixer(), std::nullopt, CameraStateFlag::All)),
          _starting(system.Ownership, *_start) {}

    // The starting scope ends before the landed one begins, so the flight never holds the camera
    // through both handlers. The landing state is computed only now, and is in place before _end
    // takes over.
    void Land(const std::function<CameraState()>& landing) {
        _starting.Dispose();
        Camera->State = landing();
        _landed.emplace(_ownership, *_end);
    }

    // Declared first because members are built in order of declaration and both handlers are made
    // from it.
    const std::shared_ptr<VirtualCamera> Camera;

private:
    CameraOwnership& _ownership;
    const Owned<SimpleCameraHandler> _start;
    const Owned<PreserveCameraHandler> _end;
    // The scopes come after the handlers they refer to, so on destruction they let go before the
    // handlers are deleted.
    CameraOwnershipAcquireScope _starting;
    std::optional<CameraOwnershipAcquireScope> _landed;
};

}

// Waits for the step, but no longer than patience. A step that takes 2 wins over the delay of 5,
// index 0 comes back, and awaiting it again passes on its error if it failed. With a step that
// takes 8 the delay wins, and the caller goes on while the step is still running.
Task<> WaitWithPatience(IVillageExploreTransitioner::OnScreenFade step) {
    const Task<> running = RunStep(std::move(step));
    std::vector<Task<>> ends{running, Delay(patience)};
    if (co_await WhenAny(std::move(ends)) == 0) co_await running;
}

Task<> VillageExploreTransitioner::EnterAsync(OnScreenFade onScreenFade) {
    // The running move may be an exit as well as an entry. The onScreenFade of this second call is
    // not used.
    if (IsMoving()) return *_move;
    const IslandAddress island = _island.Address();
    _move = MoveAsync({island.WorldId, island.IslandId, _focusedCell.Get()}, WorldType::Explore,
                      std::move(onScreenFade), [this] { return _cameraSystem.CameraArm->CaptureState(); });
    return *_move;
}

Task<> VillageExploreTransitioner::ExitAsync(CellAddress cellAddress, CMeter2 signatureCenter,
                                             OnScreenFade onScreenFade) {
    if (IsMoving()) return *_move;
    // Captures by value, since the landing runs long after ExitAsync has returned and its
    // parameters are gone.
    _move = MoveAsync(cellAddress, WorldType::Roaming, std::move(onScreenFade),
                      [=, this] { return LandIn(cellAddress, signatureCenter); });
    return *_move;
}

CameraState VillageExploreTransitioner::LandIn(const CellAddress& cellAddress, const CMeter2& place) const {
    // Converted at landing, when the change of world is done, so the floating cell fits the
    // translator as it is by then.
    const FCell2 cell = _roamingCamera.CoordTranslator.ToFloating(cellAddress.Coord);
    _roamingCamera.SetRootPosition(XZ(cell + place));
    CameraState state = _roamingCamera.CameraState();
    CameraStateUtils::ApplyInitialCameraState(_roamingCamera.CameraConfig, state);
    return state;
}

Task<> VillageExploreTransitioner::MoveAsync(CellAddress cellAddress, WorldType world, OnScreenFade onScreenFade,
                                             Landing landing) {
    // Asked before anything is switched off, so a failed query leaves transitions, streaming and
    // camera as they were.
    const auto island = co_await _worldQueryApi.GetWorldIslandAsync(cellAddress.IslandAddress());
    const IslandTitle title(island->island().title());
    // However the move ends: without the streamers nothing would ever appear again.
    _transitionFlag.SetDisable(*this);
    const Subscription arrived([this] {
        if (IsAlive()) _transitionFlag.UnsetDisable(*this);
    });
    _streamerState.SetExplicitOnly();
    // Not const like the one above, because move ends it early. If the move fails before that, it
    // ends with this frame instead.
    Subscription streaming([this] {
        if (IsAlive()) _streamerState.SetNormal();
    });
    CameraFlight flight(_cameraSystem);
    // Captures locals by reference, which holds because MoveAsync awaits the cover before its
    // frame ends.
    const auto move = [&]() -> Task<> {
        co_await ChangeWorldAsync(cellAddress, title, world, onScreenFade);
        flight.Land(landing);
        co_await NextFrame();
        // Behind the cover, so that no village is seen alone.
        streaming.Dispose();
    };
    co_await (world == WorldType::Explore ? _cover.PlayEnterAsync(move, flight.Camera)
                                          : _cover.PlayExitAsync(move, flight.Camera));
}

Task<> VillageExploreTransitioner::ChangeWorldAsync(CellAddress cellAddress, IslandTitle island, WorldType world,
                                                    OnScreenFade onScreenFade) {
    // Started first so that unloading runs alongside the world's shutdown. The callback below
    // awaits it before giving onScreenFade its turn.
    const Task<> unloading = ResourcesUnloadManager::Instance().UnloadUnusedAssetsAsync();
    co_await _moves.SetEnvironmentWithShutDownWorldAsync();
    co_await _moves.CompleteWithStartGameModeAsync(
        cellAddress, island,
        [=]() -> Task<> {
            // The lambda holds copies of the task and the step, so it does not depend on this
            // function's locals.
            co_await unloading;
            co_await WaitWithPatience(onScreenFade);
        },
        world);
}

}
