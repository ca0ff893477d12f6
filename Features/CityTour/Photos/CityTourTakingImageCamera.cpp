/*
 * Takes over the view for photos, lets gestures turn and zoom it within limits, and hands it back
 * when disposed. The factory builds a state machine whose nodes idle, pan with one finger or
 * change the field of view with two. The controller captures the arm's state, wraps the machine in
 * a handler, gives it the ownership and replaces the post-process pass; Dispose undoes this. The
 * installer binds the settings, the factory and the controller in one container.
 */
#include "Features/CityTour/Photos/CityTourTakingImageCamera.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Injection/Container.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Arm/CameraDistanceRangeOverride.h"
#include "World/Camera/Input/CameraPassFactory.h"
#include "World/Camera/Mixing/CameraSystem.h"
#include "World/Camera/Passes/DistancePasses.h"
#include "World/Camera/Passes/ViewPasses.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<CityTourTakingImageCameraSettings> registeredCityTourTakingImageCameraSettings;
const RegisterComponent<CityTourTakingImageInstaller> registeredCityTourTakingImageInstaller;

std::shared_ptr<CompositePass> InTurn(CameraPasses passes) {
    return std::make_shared<CompositePass>(std::move(passes));
}

}

void CityTourTakingImageCameraSettings::Describe(Record<CityTourTakingImageCameraSettings>& record) {
    using Self = CityTourTakingImageCameraSettings;
    record.Fields<&Self::MinDistance, &Self::MaxDistance, &Self::MinFOV, &Self::MaxFOV, &Self::SpinMultiplier,
                  &Self::TiltMultiplier, &Self::MinDeltaTilt, &Self::MaxDeltaTilt, &Self::MinDeltaRootSpin,
                  &Self::MaxDeltaRootSpin>();
}

std::shared_ptr<VirtualCameraFSM> CityTourTakingImageCameraFSMFactory::Create(
    const CameraState& initialState, const CityTourTakingImageCameraSettings& settings) const {
    constexpr float correctionDuration = 0.3f;
    const auto keepInRange = std::make_shared<CameraDistanceClampPass>(settings.MinDistance, settings.MaxDistance);
    // The settings hold offsets, while the turn needs absolute limits, so the tilt at the start is
    // added. Starting at 30 with the default offsets of -35 and 35, the tilt may go from -5 to 65.
    const OnePointTurn turn{settings.SpinMultiplier, settings.TiltMultiplier,
                            initialState.ElbowTilt + settings.MinDeltaTilt,
                            initialState.ElbowTilt + settings.MaxDeltaTilt};
    // Nodes are stored at the index of their id, so the list needs one slot more than
    // GestureTwoPoint. A node with a higher id would need a longer list.
    VirtualCameraFSM::Nodes nodes(CameraFSMNodeId::GestureTwoPoint + 1);
    // Takes the state it is given at once, with a blend of no length. None of the transitions
    // below lead here.
    nodes[CameraFSMNodeId::Identity] = {.Id = CameraFSMNodeId::Identity, .OnEnter = [](const CameraState& state, int) {
                                            return VirtualCameraFSMNode::Blend{state, 0};
                                        }};
    nodes[CameraFSMNodeId::Idle] = {
        .Id = CameraFSMNodeId::Idle,
        .Pass = InTurn({VelocityRootMovePass::Default, VelocityDampPass::Default}),
        .Transitions = {{CameraFSMNodeId::GesturePan, _triggers.GesturePanOn},
                        {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}},
        .OnEnter = [least = settings.MinDistance, most = settings.MaxDistance](
                       CameraState state, int) -> std::optional<VirtualCameraFSMNode::Blend> {
            // The state is a copy, so it can be corrected here and returned as the goal of a short
            // blend. When TryApply returns false there is nothing to correct, and no blend is
            // asked for.
            if (!CameraDistanceClampPass::TryApply(state, least, most)) return std::nullopt;
            return VirtualCameraFSMNode::Blend{state, correctionDuration};
        },
        .OnExit = [](const CameraState& state, int) { return state.MutateRootVelocity({}); }};
    // The spin of the root is limited like the tilt, by offsets from where it began. A second
    // finger leads straight on to GestureTwoPoint, but the way back from there goes through Idle.
    nodes[CameraFSMNodeId::GesturePan] = {
        .Id = CameraFSMNodeId::GesturePan,
        .Pass = _passes.GestureOnePointFixedCamera(turn, initialState.RootSpin + settings.MinDeltaRootSpin,
                                                   initialState.RootSpin + settings.MaxDeltaRootSpin),
        .Transitions = {{CameraFSMNodeId::Idle, _triggers.GesturePanOff},
                        {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}}};
    // Also while the mouse wheel turns.
    nodes[CameraFSMNodeId::GestureTwoPoint] = {
        .Id = CameraFSMNodeId::GestureTwoPoint,
        .Pass = InTurn({_passes.GestureFOV(settings.MinFOV, settings.MaxFOV), keepInRange}),
        .Transitions = {{CameraFSMNodeId::Idle, _triggers.GestureTwoPointOff}}};
    return std::make_shared<VirtualCameraFSM>(initialState, CameraFSMNodeId::Idle, std::move(nodes));
}

// The order in which the members are declared matters: the handler needs the finished machine, and
// the replacement needs _postProcess. What ReplacePostProcessPass returns is kept, so that Dispose
// can put it back.
CityTourTakingImageCameraController::CityTourTakingImageCameraController(
    const CityTourTakingImageCameraFSMFactory& cameras, CameraSystem& cameraSystem,
    CameraDistanceRangeOverride& distanceRange, const CityTourTakingImageCameraSettings& settings)
    : _cameraSystem(cameraSystem),
      _distanceRange(distanceRange),
      _cameraFSM(cameras.Create(cameraSystem.CameraArm->CaptureState(), settings)),
      _cameraHandler(MakeOwned<SimpleCameraHandler>(_cameraFSM, cameraSystem.Mixer(), std::nullopt, true)),
      _postProcess(
          InTurn({ClipPlanesHeightConstraintPass::Default, std::make_shared<ClipPlanesClampPass>(2.0f, 500.0f, 0.0f)})),
      _replacedPass(cameraSystem.Graph.ReplacePostProcessPass(_postProcess)) {
    cameraSystem.Ownership.GiveTo(*_cameraHandler);
    distanceRange.Set(*this, {settings.MinDistance, settings.MaxDistance});
    _beforeUpdate = cameraSystem.OnBeforeUpdate.Subscribe([this](Game::CameraArm& arm) { UpdateCamera(arm); });
}

void CityTourTakingImageCameraController::UpdateCamera(Game::CameraArm&) const {
    // Cleared before each camera update, so that no offset in the machine's state can shift the
    // view.
    _cameraFSM->ControlCamera->State.CameraOffset = {};
}

void CityTourTakingImageCameraController::Dispose() {
    // Emptying the member first makes a second call do nothing, which matters because the
    // destructor calls Dispose again. The local owner keeps the handler alive until Release is
    // done with it.
    const Owned<SimpleCameraHandler> handler = std::exchange(_cameraHandler, nullptr);
    if (!handler) return;
    _beforeUpdate.Dispose();
    if (_distanceRange) _distanceRange->Unset(*this);
    // The camera system may be gone before this controller, and then there is nothing to give
    // back.
    if (!_cameraSystem) return;
    _cameraSystem->Ownership.Release(*handler);
    GlobalCameraGraph& graph = _cameraSystem->Graph;
    // Puts the old pass back only while ours is still in place; a pass that someone else has set
    // since then stays.
    if (graph.PostProcessPass == _postProcess) graph.ReplacePostProcessPass(_replacedPass);
}

void CityTourTakingImageInstaller::InstallBindings(Container& container) {
    container.BindSingle(*_settings);
    container.BindSingle<CityTourTakingImageCameraFSMFactory>();
    container.BindInterfacesAndSelfSingle<CityTourTakingImageCameraController>();
}

void CityTourTakingImageInstaller::Describe(ComponentRecord<CityTourTakingImageInstaller>& record) {
    record.Fields<&CityTourTakingImageInstaller::_settings>();
}

}
