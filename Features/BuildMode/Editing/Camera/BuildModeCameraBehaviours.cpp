/*
 * Changes the camera in build mode through passes, signals and per-frame updates. One pass holds
 * the looked-at point on the plot, and another wraps the existing postprocess pass to push the
 * near plane out. A daemon listens for selected and moved blocks and asks the height tweener to
 * glide to them, while a press on the slider stops that glide. What is put into the camera at
 * start is taken out again on destroy, if its target still exists.
 */
#include "Features/BuildMode/Editing/Camera/BuildModeCameraBehaviours.h"

#include <cmath>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildMode/Editing/Camera/CameraAreaPasses.h"
#include "Features/BuildMode/Editing/Camera/CameraHeightTweener.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Widgets/Cameras/CameraAltitudeController.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Mixing/CameraSystem.h"

namespace Nimb::Game {

void BuildModeCameraHeightAdjust::OnStart() {
    _postprocess->InsertAdditionalPass(_actionPass);
    _adjusts = _postprocess;
}

void BuildModeCameraHeightAdjust::OnDestroy() {
    // The handle is also empty if OnStart has not run, and then there is no pass to remove.
    if (_adjusts) _adjusts->RemoveAdditionalPass(_actionPass);
}

CameraState BuildModeCameraHeightAdjust::Adjust(const CameraState& state) const {
    // The box is worked out anew on each call, so a plot that grows or moves counts at once.
    return CameraAreaPasses::KeepOnArea(state, CameraAreaPasses::BoundsOf(*_buildArea, *_structureRoot));
}

void BuildModeCameraHeightAdjust::Describe(ComponentRecord<BuildModeCameraHeightAdjust>& record) {
    using Self = BuildModeCameraHeightAdjust;
    record.Injects<&Self::_buildArea, &Self::_structureRoot, &Self::_postprocess>();
}

void BuildModeNearView::OnStart() {
    _before = _cameraSystem->Graph.PostProcessPass;
    // Whoever has replaced it meanwhile may put it back when this mode is over.
    _own = std::make_shared<ActionPass>([self = Handle(this), before = _before](CameraState state, float deltaTime) {
        constexpr float nearest = 2;
        // The earlier pass goes first, so that it can't overwrite the near plane set below.
        before->Apply(state, deltaTime);
        // A pass that outlives this component still forwards to the earlier one, but leaves the
        // near plane as it is.
        if (self) state.ClipPlanes.Near = nearest;
        return state;
    });
    _cameraSystem->Graph.ReplacePostProcessPass(_own);
    _changed = _cameraSystem;
}

void BuildModeNearView::OnDestroy() {
    // Only our own pass is replaced. If another one has been installed since, putting back the old
    // one would throw that out.
    if (_changed && _changed->Graph.PostProcessPass == _own) _changed->Graph.ReplacePostProcessPass(_before);
}

void BuildModeNearView::Describe(ComponentRecord<BuildModeNearView>& record) {
    record.Injects<&BuildModeNearView::_cameraSystem>();
}

// Pairs with OnDisable, which disposes of both subscriptions, so a disabled daemon doesn't follow
// and enabling it again doesn't make it follow twice.
void CameraHeightTweenDaemon::OnEnable() {
    _subscriptions += _signalBus->Subscribe<AfterExplicitBlockSelectSignal>([this](const auto&) { Follow(); });
    _subscriptions += _signalBus->Subscribe<AfterBlockMoveSignal>([this](const auto&) { Follow(); });
}

void CameraHeightTweenDaemon::Follow() const {
    const BlockGroup::Pointer& selected = _blockGroupSystem->Selected();
    if (_flagCollection->SuppressCameraHeightTween || !selected) return;
    const Entity block = selected->Representative();
    Dir3 bottom{};
    const UMeter3 pivot = _blockPropertyGetter->GetBlockTransform(block).CalculatePivot(
        _blockPropertyGetter->GetBlockGeometry(block).Size, bottom);
    const auto height = static_cast<float>(pivot.Y.ToUnit());
    // Small differences leave the picture still. With a threshold of 4 and the camera at 3, a
    // block at 6 changes nothing, and one at 7 starts the tween.
    if (std::abs(height - _cameraArm->ElbowHeight()) >= _threshold) _heightTweener->StartTween(height, _duration);
}

void CameraHeightTweenDaemon::Describe(ComponentRecord<CameraHeightTweenDaemon>& record) {
    using Self = CameraHeightTweenDaemon;
    record.Fields<&Self::_threshold, &Self::_duration>();
    record.Injects<&Self::_cameraArm, &Self::_heightTweener, &Self::_blockGroupSystem, &Self::_blockPropertyGetter,
                   &Self::_flagCollection, &Self::_signalBus>();
}

void CameraAltitudeMaxHeightUpdateBehaviour::OnUpdate() {
    // Read on each update, so no signal is needed when the size of the plot changes.
    _cameraAltitudeController->MaxHeight = static_cast<float>(_buildArea->Size().Get().Y.ToUnit());
}

void CameraAltitudeMaxHeightUpdateBehaviour::Describe(ComponentRecord<CameraAltitudeMaxHeightUpdateBehaviour>& record) {
    using Self = CameraAltitudeMaxHeightUpdateBehaviour;
    record.Fields<&Self::_cameraAltitudeController>();
    record.Injects<&Self::_buildArea>();
}

// Without this, a running tween would go on setting the height against the player's hand.
void CameraAltitudeStopTweenBehaviour::OnPointerDown(PointerEventData&) { _cameraHeightTweener->StopTween(); }
void CameraAltitudeStopTweenBehaviour::Describe(ComponentRecord<CameraAltitudeStopTweenBehaviour>& record) {
    record.Injects<&CameraAltitudeStopTweenBehaviour::_cameraHeightTweener>();
}

namespace {
const RegisterComponent<BuildModeCameraHeightAdjust> registeredBuildModeCameraHeightAdjust;
const RegisterComponent<BuildModeNearView> registeredBuildModeNearView;
const RegisterComponent<CameraHeightTweenDaemon> registeredCameraHeightTweenDaemon;
const RegisterComponent<CameraAltitudeMaxHeightUpdateBehaviour> registeredCameraAltitudeMaxHeightUpdateBehaviour;
const RegisterComponent<CameraAltitudeStopTweenBehaviour> registeredCameraAltitudeStopTweenBehaviour;
}

}
