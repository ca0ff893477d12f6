/*
 * Holds the camera in a single hexagonal cell for as long as at least one owner asks for it. The
 * first Set fixes the cell and connects the wall, and the Unset that leaves no owner takes it down
 * again. In between, the camera system calls PushBack and TryAttenuationGestureMove, which both
 * measure from the stored cell. The component at the end is one such owner, for the cell of its
 * village.
 */
#include "World/Camera/Boundaries/CellBoundCameraService.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/CubeCoord.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/FrameTime.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

// The negative distances put the wall outside the cell: pans slow down from 0.1 cells beyond the
// border and stop at 0.3, before the screen multiplier.
constexpr BoundaryWall cellWall{.Outer = -0.1f, .Inner = -0.3f, .Acceleration = 5, .Drag = 0.9f, .MaxModification = 1};

}

void CellBoundCameraService::Set(const FlagOwner& key, const GCell2& cellCoord, BeyondBorder player) {
    _objectStackFlag.Set(key, true);
    // A later owner is counted, but its cell and its wish for the player are ignored. If A asks
    // for one cell, B for another and A leaves, the camera stays in A's cell until B leaves too.
    if (std::exchange(_active, true)) return;
    _centerCell = _coordTranslator.ToFloating(cellCoord);
    // Kept for Unset, which must lift the hold on transitions just when it was placed here.
    _holdsTransitions = player == BeyondBorder::IsHeldBack;
    // Not under the owner's key, since another one may be the last to leave.
    if (_holdsTransitions) _villageTransitionSystemActiveFlag.SetDisable(*this);
    _hooks = ConnectBoundary(_cameraSystem, *this);
}

void CellBoundCameraService::Unset(const FlagOwner& key) {
    if (!_objectStackFlag.Unset(key) || _objectStackFlag.Peek().value_or(false)) return;
    _active = false;
    if (_holdsTransitions) _villageTransitionSystemActiveFlag.UnsetDisable(*this);
    _hooks.Dispose();
}

float CellBoundCameraService::CalculateDistance(const CameraState& state, const FCell2& centerCell) {
    return -CubeCoordFloat(state.RootPosition).DistanceFromHexBoundary(CubeCoord(centerCell));
}
CameraBoundaryProperties CellBoundCameraService::CalculateBoundaryProperties(const CameraState& state,
                                                                             const FCell2& centerCell) {
    return CameraBoundaryProperties::FromCameraState(XZ(centerCell.Center().ToMeter().ToUnit2F()),
                                                     CalculateDistance(state, centerCell), state);
}

void CellBoundCameraService::PushBack(CameraState& state) {
    // Pause has no effect here: the camera still drifts back while pans pass.
    cellWall.AccelerateToCenter(state, CalculateBoundaryProperties(state, _centerCell), Time::Delta());
}

bool CellBoundCameraService::TryAttenuationGestureMove(const CameraState& state, XZ& move) {
    if (move == XZ() || Pause) return false;
    const CameraBoundaryProperties place = CalculateBoundaryProperties(state, _centerCell);
    if (!cellWall.IsReached(place)) return true;
    // Raised for each pan beyond the wall, even one that leads back in.
    OnBorderAsync();
    move = cellWall.Attenuate(state, place, move);
    return true;
}

void CellBoundCameraActiveBehaviour::OnEnable() {
    // The cell is read once here, and the component itself is the key, which OnDisable has to pass
    // again.
    if (_cellBoundCameraService) _cellBoundCameraService->Set(*this, _villageRecord->CellCoord());
}
void CellBoundCameraActiveBehaviour::OnDisable() {
    if (_cellBoundCameraService) _cellBoundCameraService->Unset(*this);
}
void CellBoundCameraActiveBehaviour::Describe(ComponentRecord<CellBoundCameraActiveBehaviour>& record) {
    using Self = CellBoundCameraActiveBehaviour;
    record.Injects<&Self::_villageRecord, &Self::_cellBoundCameraService>();
}

namespace {
const RegisterComponent<CellBoundCameraActiveBehaviour> registeredCellBoundCameraActiveBehaviour;
}

}
