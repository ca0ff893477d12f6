#pragma once

#include <functional>
#include <optional>

#include "Base/Geometry/CameraState.h"
#include "Base/Geometry/CellAddress.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

// Changes between the villages and the island seen from high above, behind a cover. The given step starts the new mode
// while the screen is covered; it is waited for as long as a player has patience. Whoever asks for a move while another
// is under way waits for that one.
struct IVillageExploreTransitioner {
    using OnScreenFade = std::function<Task<>()>;

    virtual ~IVillageExploreTransitioner() = default;
    // Above the cell that the camera looks at.
    virtual Task<> EnterAsync(OnScreenFade onScreenFade) = 0;
    // To a place in a cell.
    virtual Task<> ExitAsync(CellAddress cellAddress, CMeter2 signatureCenter, OnScreenFade onScreenFade) = 0;
};

// Ends without the step when that takes too long; the step then goes on alone.
Task<> WaitWithPatience(IVillageExploreTransitioner::OnScreenFade step);

// Between the worlds the camera flies by itself: away behind the closing cover, and then on to where the player's own
// camera goes on.
class VillageExploreTransitioner : public Object, public IVillageExploreTransitioner {
public:
    using Interfaces = Types<IVillageExploreTransitioner>;
    VillageExploreTransitioner(IWorldQueryApi& worldQueryApi, WorldMoveService& moves,
                               const IFocusedCellProvider& focusedCell, const IIslandAddressProvider& island,
                               GlobalStreamerState& streamerState, VillageTransitionSystemActiveFlag& transitionFlag,
                               const RoamingModeCameraHandlerProvider& roamingCamera, CameraSystem& cameraSystem,
                               VillageMoveAnimationService& cover)
        : _worldQueryApi(worldQueryApi),
          _moves(moves),
          _focusedCell(focusedCell),
          _island(island),
          _streamerState(streamerState),
          _transitionFlag(transitionFlag),
          _roamingCamera(roamingCamera),
          _cameraSystem(cameraSystem),
          _cover(cover) {}

    Task<> EnterAsync(OnScreenFade onScreenFade) override;
    Task<> ExitAsync(CellAddress cellAddress, CMeter2 signatureCenter, OnScreenFade onScreenFade) override;

private:
    // Says where the flight ends, once the new mode is there.
    using Landing = std::function<CameraState()>;

    bool IsMoving() const { return _move && !_move->IsCompleted(); }
    Task<> MoveAsync(CellAddress cellAddress, WorldType world, OnScreenFade onScreenFade, Landing landing);
    Task<> ChangeWorldAsync(CellAddress cellAddress, IslandTitle island, WorldType world, OnScreenFade onScreenFade);
    CameraState LandIn(const CellAddress& cellAddress, const CMeter2& place) const;

    IWorldQueryApi& _worldQueryApi;
    WorldMoveService& _moves;
    const IFocusedCellProvider& _focusedCell;
    const IIslandAddressProvider& _island;
    GlobalStreamerState& _streamerState;
    VillageTransitionSystemActiveFlag& _transitionFlag;
    const RoamingModeCameraHandlerProvider& _roamingCamera;
    CameraSystem& _cameraSystem;
    VillageMoveAnimationService& _cover;
    std::optional<Task<>> _move;
};

}
