/*
 * Builds the state machine behind a camera that a player pans, turns and pinches. A node pairs the
 * passes that move the camera with the triggers that lead on to another node, and the settings
 * decide which nodes exist. Idle is the hub to which the gestures return, and on the way in it
 * brings the view softly back inside the settings. Pan writes the velocity that Idle then spends
 * as a glide.
 */
#include "World/Camera/StateMachine/CameraFSMFactory.h"

#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

// In camera distances per second.
constexpr float maxGlideSpeed = 1.5f;
constexpr float correctionDuration = 0.3f;
// Snapped spins lie at 30, 120, 210 and 300 degrees. A spin of 75 is halfway between the first two
// and goes up to 120, while 74 goes back to 30.
constexpr float quarterTurn = 90;
constexpr float spinOffset = 30;

bool Rotates(const CameraConfig& config) { return config.RotationMethod != CameraRotationMethod::None; }
bool IsByTouchPoint(const CameraConfig& config) { return config.GesturePivot == GesturePivotType::TouchPoint; }

std::shared_ptr<CompositePass> Pass(CameraPasses passes) { return std::make_shared<CompositePass>(std::move(passes)); }

// What the gestures left beyond the settings comes back softly.
std::optional<VirtualCameraFSMNode::Blend> Correct(CameraState state, const CameraConfig& config) {
    const bool isChanged = CameraDistanceConstraintPass::TryApply(state, config);
    // Runs even if the distance was already changed. Both work on the same copy, so a single blend
    // brings both corrections.
    const bool isSnapped = config.RotationMethod == CameraRotationMethod::Snap &&
                           RootSpinSnapUtils::TryApply(state, quarterTurn, spinOffset);
    // A glide would carry the camera on while it blends to the snapped view. A mere change of
    // distance keeps the velocity.
    if (isSnapped) state.RootVelocity = {};
    if (!isChanged && !isSnapped) return std::nullopt;
    return VirtualCameraFSMNode::Blend{state, correctionDuration};
}

VirtualCameraFSMNode Identity() {
    return {.Id = CameraFSMNodeId::Identity,
            .OnEnter = [](const CameraState& state, int) { return VirtualCameraFSMNode::Blend{state, 0}; }};
}

}

std::shared_ptr<VirtualCameraFSM> CameraFSMFactory::Create(const CameraConfig& cameraConfig,
                                                           const CameraState& initialState) const {
    // RightClick at 5 is the highest id put in here. The machine passes over empty slots, so nodes
    // may name targets that the settings rule out.
    VirtualCameraFSM::Nodes nodes(16);
    nodes[CameraFSMNodeId::Identity] = Identity();
    nodes[CameraFSMNodeId::Idle] = Idle(cameraConfig);
    if (cameraConfig.IsPanEnabled) nodes[CameraFSMNodeId::GesturePan] = Pan();
    if (Rotates(cameraConfig) || cameraConfig.IsPinchEnabled) {
        nodes[CameraFSMNodeId::GestureTwoPoint] = TwoPoint(cameraConfig);
    }
    nodes[CameraFSMNodeId::RightClick] = RightClick(cameraConfig);
    return std::make_shared<VirtualCameraFSM>(initialState, CameraFSMNodeId::Idle, std::move(nodes));
}

// The first due transition wins, so the right button comes before the fingers. Leaving drops what
// is left of a glide, or the next node would inherit its speed.
VirtualCameraFSMNode CameraFSMFactory::Idle(const CameraConfig& cameraConfig) const {
    return {.Id = CameraFSMNodeId::Idle,
            .Pass = Pass({_passes.GestureStop(), VelocityRootMovePass::Default, VelocityDampPass::Default}),
            .Transitions = {{CameraFSMNodeId::RightClick, _triggers.MouseRightClickOn},
                            {CameraFSMNodeId::GesturePan, _triggers.GesturePanOn},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}},
            .OnEnter = [&cameraConfig](const CameraState& state, int) { return Correct(state, cameraConfig); },
            .OnExit = [](const CameraState& state, int) { return state.MutateRootVelocity({}); }};
}

// There is no OnExit, so the velocity fed during the drag reaches Idle and becomes the glide. At a
// distance of 300 its limit is 450 per second.
VirtualCameraFSMNode CameraFSMFactory::Pan() const {
    return {.Id = CameraFSMNodeId::GesturePan,
            .Pass = Pass({_passes.GestureVelocityFeed(maxGlideSpeed), _passes.GestureRootMove()}),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.GesturePanOff},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn},
                            {CameraFSMNodeId::RightClick, _triggers.MouseRightClickOn}}};
}

VirtualCameraFSMNode CameraFSMFactory::TwoPoint(const CameraConfig& cameraConfig) const {
    const bool isByTouchPoint = IsByTouchPoint(cameraConfig);
    const CameraDistanceLimitConfig& limits = *cameraConfig.CameraDistanceLimitConfig;
    CameraPasses passes;
    if (Rotates(cameraConfig)) passes.push_back(_passes.GestureRotation(isByTouchPoint));
    if (cameraConfig.IsPinchEnabled) {
        passes.push_back(_passes.GestureScale(limits.MinDistance, limits.MaxDistance, isByTouchPoint, false));
        passes.push_back(std::make_shared<CameraDistanceConstraintPass>(cameraConfig));
    }
    return {.Id = CameraFSMNodeId::GestureTwoPoint,
            .Pass = Pass(std::move(passes)),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.GestureTwoPointOff},
                            {CameraFSMNodeId::RightClick, _triggers.MouseRightClickOn}}};
}

// Made even when nothing may turn. The node then has no passes, yet it holds until the button is
// up.
VirtualCameraFSMNode CameraFSMFactory::RightClick(const CameraConfig& cameraConfig) const {
    CameraPasses passes;
    if (Rotates(cameraConfig)) passes.push_back(_passes.MouseRightClickRootSpin(IsByTouchPoint(cameraConfig)));
    return {.Id = CameraFSMNodeId::RightClick,
            .Pass = Pass(std::move(passes)),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.MouseRightClickOff}}};
}

}
