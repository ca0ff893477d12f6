/*
 * Gives the screen a camera that looks straight down on the land of a village and stays above it.
 * OnStart measures the land once, creates a camera handler from the configured entry, adds two
 * passes which fix the tilt and bound the movement, and only then takes the camera. The village
 * comes from the walk's inputs if there are some, or else from the injected record.
 */
#include "Features/PipoControl/Maps/CameraTopViewBehaviour.h"

#include <algorithm>

#include "Data/Structures/VillageFiles.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Features/PipoControl/Maps/MapPlaces.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CameraTopViewBehaviour> registeredCameraTopViewBehaviour;

constexpr float straightDown = 90;

std::shared_ptr<ICameraPass2> KeepAbove(const Rect& land) {
    // The land is captured by value, as the pass outlives the OnStart that made it. The
    // rectangle's y is the world's z.
    return std::make_shared<ActionPass>([land](const CameraState& state, float) {
        const Vector2 min = land.Min(), max = land.Max();
        return state.MutateRootPosition(
            {std::clamp(state.RootPosition.X, min.x, max.x), std::clamp(state.RootPosition.Z, min.y, max.y)});
    });
}

}

void CameraTopViewBehaviour::OnStart() {
    const Rect land = CreateRect();
    const CameraConfig& config = (*_configs)[_cameraConfigKey];
    CameraHandlerOptions options([land](const CameraState& captured, const CameraConfig& wanted) {
        CameraState state = captured.MutateRootPosition(XZ(land.Center())).MutateElbowHeight(0);
        CameraStateUtils::ApplyInitialCameraState(wanted, state);
        // Comes after the configured state, which could otherwise bring its own tilt. A config
        // without a field of view keeps the one in the state.
        return state.MutateElbowTilt(straightDown).MutateFieldOfView(wanted.FieldOfView.value_or(state.FieldOfView));
    });
    // No blend: the view cuts over at once.
    options.DefaultBlendDuration = 0;
    _topViewCameraHandler = _handlers->Create(config, options);
    VirtualCameraFSM& machine = *VirtualCameraUtils::ToFSM(&_topViewCameraHandler->Camera());
    machine.SetPostProcess(std::make_shared<ActionPass>(
        [](const CameraState& state, float) { return state.MutateElbowTilt(straightDown); }));
    machine.SetAdditionalProcess(KeepAbove(land));
    _view = MakeOwned<CameraOwnershipAcquireScope>(*_ownership, *_topViewCameraHandler);
}

Rect CameraTopViewBehaviour::CreateRect() const {
    const Model::VillageRecord& village = _inputs ? *_inputs->VillageRecord : *_village;
    const auto& chunks = village.SiteCleanRecordSet.GetOwnedChunks((*_layouts)[village.LayoutName()]);
    const std::vector<CChunk2> corners(chunks.begin(), chunks.end());
    // A village without chunks of its own gets the whole cell.
    const CChunkRect land = corners.empty() ? CellShape::CellRect : CChunkRect::MinMax(corners);
    // The bounds run between chunk corners, so the last chunk's own width is added: corners 2 and
    // 5 are 3 apart but cover 4 chunks.
    const Rect local = CChunkRect(land.Min, land.Size + UChunk2::One).ToUnit();
    // Up to here the rectangle is relative to the cell; the cell's floating coordinates put it
    // into the scene.
    const Vector2 cellMin = _coordTranslator->ToFloating(village.CellCoord()).Min().ToUnit2F();
    return {local.x + cellMin.x, local.y + cellMin.y, local.width, local.height};
}

void CameraTopViewBehaviour::Describe(ComponentRecord<CameraTopViewBehaviour>& record) {
    using Self = CameraTopViewBehaviour;
    record.Fields<&Self::_cameraConfigKey>();
    record.Injects<&Self::_ownership, &Self::_handlers, &Self::_configs, &Self::_coordTranslator, &Self::_layouts,
                   &Self::_inputs, &Self::_village>();
}

}
