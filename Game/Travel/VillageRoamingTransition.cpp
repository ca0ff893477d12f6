/*
 * Starts the mode of another village when the camera has clearly moved into its cell. In each
 * update the system reads the camera's root and has the calculator renew the shared state. If the
 * focused cell has changed, the service starts the player's own village or an unknown one.
 * Enabling the system renews the state without a start, so a camera moved in the meantime sets
 * nothing off.
 */
#include "Game/Travel/VillageRoamingTransition.h"

#include "Base/Geometry/CubeCoord.h"
#include "Base/Scenes/EngineApp.h"
#include "Base/Types/KeySets.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Network/World/IIslandAddressProvider.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

// How far out of its cell the camera has to be, in cells.
constexpr float transitionThreshold = 0.08f;

}

void VillageRoamingTransitionStateCalculator::Recalculate(VillageRoamingTransitionState& state,
                                                          const XZ& rootPosition) {
    const CubeCoordFloat root(rootPosition);
    const CubeCoord nearest = root.Round();
    state.CameraContainingCoord = nearest.ToCellCoord();
    state.BoundaryDistanceFromCamera = root.DistanceFromHexBoundary(nearest);
    if (state.CameraContainingCoord == state.CurrentFocusedCoord) return;
    // Measured from the focused cell, not the nearest one. At 0.05 beyond its border the focus
    // stays, though CameraContainingCoord already names the neighbour; at 0.08 it changes. To
    // change again the camera must go 0.08 beyond the new cell, so moving along a border does not
    // switch back and forth.
    const float left = root.DistanceFromHexBoundary(CubeCoord(state.CurrentFocusedCoord));
    if (left >= transitionThreshold) state.CurrentFocusedCoord = state.CameraContainingCoord;
}

Task<> VillageRoamingTransitionService::ExecuteTransitionAsync(FCell2 floating) {
    const GCell2 cell = _coords.ToGeo(floating);
    // Other islands have a cell with the same coordinates.
    const bool isHome = CellAddress(_island.Address(), cell) == _ownVillage.CellAddress();
    // A mode that holds the camera back may end with it beyond the border. Then it is pushed home, where the player is.
    if (isHome && _modes.CurrentGameModeKey() == GameModeKeys::MyVillage && _modes.HasActivity()) co_return;
    // Comes after the early return, so a camera that is pushed home makes no sound, and before the
    // start, so the sound does not wait for it.
    RunLogged([this] { _sounds.PlayOneShot("event:/se/village_border"); });
    if (isHome) {
        co_await _starts.StartAsync_MyVillage(false);
    } else {
        co_await _starts.StartAsync_UnknownVillage(cell, false);
    }
}

void VillageRoamingTransitionSystem::OnAwake() { _activeFlag->Init(Owner()); }

void VillageRoamingTransitionSystem::ForceUpdateTransitionStateWithoutTransition() { Refresh(); }

bool VillageRoamingTransitionSystem::Refresh() {
    const XZ root = _cameraArm->RootPosition();
    if (root == _lastRootPosition) return false;
    _lastRootPosition = root;
    VillageRoamingTransitionStateCalculator::Recalculate(*_state, root);
    return true;
}

void VillageRoamingTransitionSystem::OnUpdate() {
    // Copied before Refresh, which overwrites the state.
    const FCell2 last = _state->CurrentFocusedCoord;
    // The task is not awaited, so the update goes on while the mode starts. The state already
    // holds the new cell, so the next frame does not start it again.
    if (Refresh() && _state->CurrentFocusedCoord != last) _service->ExecuteTransitionAsync(_state->CurrentFocusedCoord);
}

void VillageRoamingTransitionSystem::Describe(ComponentRecord<VillageRoamingTransitionSystem>& record) {
    using Self = VillageRoamingTransitionSystem;
    record.Injects<&Self::_cameraArm, &Self::_state, &Self::_service, &Self::_activeFlag>();
}

void VillageRoamingTransitionDisableBehaviour::OnEnable() { _activeFlag->SetDisable(this); }

void VillageRoamingTransitionDisableBehaviour::OnDisable() {
    // The flag is not owned here and may have ended first when the application quits.
    if (!ApplicationState::IsQuitting()) _activeFlag->UnsetDisable(this);
}

void VillageRoamingTransitionDisableBehaviour::Describe(
    ComponentRecord<VillageRoamingTransitionDisableBehaviour>& record) {
    record.Injects<&VillageRoamingTransitionDisableBehaviour::_activeFlag>();
}

}
