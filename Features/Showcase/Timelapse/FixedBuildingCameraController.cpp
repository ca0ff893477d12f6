/*
 * Aims one camera handler at the middle of a building's site. Each change goes through
 * MutateCamera, which hands the current state to a function and sets the handler to what comes
 * back. The constructor works out the position, height and distance to which Reset returns. The
 * handler exists from the start, but the camera is only claimed by Link.
 */
#include "Features/Showcase/Timelapse/FixedBuildingCameraController.h"

#include <algorithm>

#include "Base/Records/SegmentConstraint.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Objects/Transform.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"

namespace Nimb::Game {

namespace {

constexpr float homeCameraDistance = 190, storey = 4, usualSpin = 210;

// Takes the highest position of a block, not its top, which is why the callers add a storey.
// Without a structure it is 0.
float HighestBlock(const SegmentRecord& segment) {
    float height = 0;
    if (!segment.Structure) return height;
    for (const BlockNode& block : *segment.Structure) height = std::max(height, block.Placement.Pos.ToUnit().y);
    return height;
}

}

// CalculateCameraDistance already reads _services here, so that field has to stay declared before
// _defaultDistance. A highest block at 8 gives a default height of (8 + 4) * 0.5 = 6.
FixedBuildingCameraController::FixedBuildingCameraController(const Services& services, const SegmentConstraint& site,
                                                             const SegmentRecord& segment,
                                                             const IStructureRootProvider& structureRoot)
    : _services(services),
      _rootPosition(structureRoot.Get().TransformPoint(site.Size().ToUnit3F() * 0.5f)),
      _defaultHeight((HighestBlock(segment) + storey) * 0.5f),
      _defaultDistance(CalculateCameraDistance(site, segment)) {
    CameraHandlerOptions options;
    options.DefaultBlendDuration = 0;
    options.RefuseBlend = true;
    _cameraHandler = services.Cameras.Create(services.Configs[CameraConfigKeys::TutorialPreview], options);
    Reset();
}

float FixedBuildingCameraController::CalculateCameraDistance(const SegmentConstraint& site,
                                                             const SegmentRecord& segment) const {
    // A home has a fixed distance. For the others the larger of the distances by area and by
    // height wins, and a missing one counts as nothing.
    if (BuildingKeyUtils::IsHome(segment.BuildingKey)) return homeCameraDistance;
    const auto& [byArea, byHeight] = _services.Distances;
    const float distance = byArea ? byArea->Calculate(static_cast<float>(site.GridWidth * site.GridLength)) : 0;
    return byHeight ? std::max(distance, byHeight->Calculate(HighestBlock(segment) + storey)) : distance;
}

Subscription FixedBuildingCameraController::Link() {
    MutateCamera([this](const CameraState& state) { return state.MutateRootSpin(_services.View.RootSpin()); });
    return Subscription([scope = std::make_shared<CameraOwnershipAcquireScope>(_services.Ownership, *_cameraHandler)] {
        scope->Dispose();
    });
}

void FixedBuildingCameraController::MutateCamera(const std::function<CameraState(const CameraState& state)>& change) {
    _cameraHandler->ResetCameraState(change(_cameraHandler->GetCameraState()));
}

// Tilt and field of view aren't touched and stay as the last change left them.
void FixedBuildingCameraController::Reset() {
    MutateCamera([this](const CameraState& state) {
        return state.MutateRootPosition(_rootPosition)
            .MutateElbowHeight(_defaultHeight)
            .MutateCameraDistance(_defaultDistance)
            .MutateRootSpin(usualSpin);
    });
}

}
