/*
 * Shares one camera view among its holders by counting links: the first creates a handler and
 * takes the camera, the last gives it back and holds input while the camera blends away. In
 * between, the handler's states pass through LookAt, which frames the completed plan and leaves
 * the spin alone, so that MutateCamera can turn the view.
 */
#include "Features/BuildMode/Blueprints/Preview/BuildingViewCameraController.h"

#include <algorithm>

#include "Base/Records/SegmentConstraint.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Camera/Handlers/CameraHandlerFactory.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

constexpr float blendDuration = 0.6f, storey = 4;
// Of the building's longest side.
constexpr float distanceFactor = 2.4f;

// The highest position plus one storey: 12 when the topmost block is at 8, and 4 for an empty
// structure.
float HeightOf(const StructureModel& structure) {
    float height = 0;
    for (const BlockNode& block : structure) height = std::max(height, block.Placement.Pos.ToUnit().y);
    return height + storey;
}

}

Subscription BuildingViewCameraController::Link() {
    if (_links++ == 0) TakeCamera();
    // The handle is tested because a subscription may outlive the controller.
    return Subscription([controller = Handle(this)] {
        if (controller && --controller->_links == 0) controller->ReturnCameraAsync();
    });
}

Task<> BuildingViewCameraController::ReturnCameraAsync() {
    // The ownership was acquired with a reference to the handler, so it has to go first.
    _ownership.reset();
    _cameraHandler = nullptr;
    // Whoever drags while it is on its way misses the place that he sees. It may set out again before it arrives.
    if (_services.Flags.IgnoreInput.IndexOf(*this) >= 0) co_return;
    const Subscription hold = HoldFlag(_services.Flags.IgnoreInput, *this);
    co_await Delay(blendDuration);
}

void BuildingViewCameraController::TakeCamera() {
    CameraHandlerOptions options([this](const CameraState& state, const CameraConfig& config) {
        // The pass works on the distance that LookAt has just set, so it has to come second.
        CameraState view = LookAt(state);
        CameraDistanceConstraintPass::TryApply(view, config);
        return view;
    });
    options.DefaultBlendDuration = blendDuration;
    // The player goes on from the side that he sees last.
    options.RecommendCameraState = [](const CameraState& current, const CameraState& target) {
        // Takes over the current spin, so the blend moves the camera without turning it to another
        // side.
        return BlendTarget{target.MutateRootSpin(current.RootSpin), blendDuration};
    };
    _cameraHandler = _services.Cameras.Create(_services.Configs[CameraConfigKeys::TutorialPreview], options);
    _ownership.emplace(_services.Ownership, *_cameraHandler);
}

CameraState BuildingViewCameraController::LookAt(const CameraState& state) const {
    // The site's box starts at the structure root, so half its size is the middle. A box of 16 by
    // 12 by 24 metres is looked at from 24 * 2.4 = 57.6 metres, before the config's constraint.
    const Vector3 size{static_cast<float>(_services.Site.GridWidth * MetersPerChunk),
                       HeightOf(_services.Progress.CreateCompleteModel()),
                       static_cast<float>(_services.Site.GridLength * MetersPerChunk)};
    const Vector3 middle = _services.Root.Get().TransformPoint(size * 0.5f);
    return state.MutateRootPosition(XZ(middle))
        .MutateElbowHeight(middle.y)
        .MutateCameraDistance(distanceFactor * std::max({size.x, size.y, size.z}));
}

// Position, height and distance are set anew by LookAt, so of a change to these little remains; a
// change of spin lasts.
void BuildingViewCameraController::MutateCamera(const std::function<CameraState(const CameraState& state)>& change) {
    if (_cameraHandler) _cameraHandler->ResetCameraState(change(_cameraHandler->GetCameraState()));
}

}
