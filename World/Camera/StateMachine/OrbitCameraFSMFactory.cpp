/*
 * Builds a machine for a camera that circles one thing: one finger turns it, two fingers zoom, and
 * at rest it is blended back between its distance limits. Rest is the node to which both gestures
 * return when they end. The nodes and transitions are fixed, so the limits change how far the
 * gestures lead, not which of them exist.
 */
#include "World/Camera/StateMachine/OrbitCameraFSMFactory.h"

#include "World/Camera/Input/CameraPassFactory.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

std::shared_ptr<CompositePass> Join(CameraPasses passes) { return std::make_shared<CompositePass>(std::move(passes)); }

}

std::shared_ptr<VirtualCameraFSM> OrbitCameraFSMFactory::Create(const CameraState& initialState,
                                                                const OrbitCameraLimits& limits) const {
    // Ends at GestureTwoPoint, which makes four slots, 0 to 3. RightClick is 5, and a transition
    // to it would make GetNode throw rather than be passed over.
    VirtualCameraFSM::Nodes nodes(CameraFSMNodeId::GestureTwoPoint + 1);
    nodes[CameraFSMNodeId::Identity] = {.Id = CameraFSMNodeId::Identity, .OnEnter = [](const CameraState& state, int) {
                                            return VirtualCameraFSMNode::Blend{state, 0};
                                        }};
    nodes[CameraFSMNodeId::Idle] = Rest(limits);
    nodes[CameraFSMNodeId::GesturePan] = Orbit(limits);
    nodes[CameraFSMNodeId::GestureTwoPoint] = Zoom(limits);
    return std::make_shared<VirtualCameraFSM>(initialState, CameraFSMNodeId::Idle, std::move(nodes));
}

VirtualCameraFSMNode OrbitCameraFSMFactory::Rest(const OrbitCameraLimits& limits) const {
    constexpr float correctionDuration = 0.3f;
    // OnEnter copies the two distances, as it still runs long after the caller's limits may be
    // gone.
    return {.Id = CameraFSMNodeId::Idle,
            .Pass = Join({VelocityRootMovePass::Default, VelocityDampPass::Default}),
            .Transitions = {{CameraFSMNodeId::GesturePan, _triggers.GesturePanOn},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}},
            .OnEnter = [least = limits.MinDistance, most = limits.MaxDistance](
                           CameraState state, int) -> std::optional<VirtualCameraFSMNode::Blend> {
                if (!CameraDistanceClampPass::TryApply(state, least, most)) return std::nullopt;
                return VirtualCameraFSMNode::Blend{state, correctionDuration};
            },
            .OnExit = [](const CameraState& state, int) { return state.MutateRootVelocity({}); }};
}

VirtualCameraFSMNode OrbitCameraFSMFactory::Orbit(const OrbitCameraLimits& limits) const {
    return {.Id = CameraFSMNodeId::GesturePan,
            .Pass = _passes.GestureOnePointRotation(limits.Turn),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.GesturePanOff},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}}};
}

// The clamp follows the scale and so has the last word on the distance. Rotating with two fingers
// leads here too, as the shared trigger asks for either gesture, though the node has no rotation
// pass.
VirtualCameraFSMNode OrbitCameraFSMFactory::Zoom(const OrbitCameraLimits& limits) const {
    return {
        .Id = CameraFSMNodeId::GestureTwoPoint,
        .Pass = Join({_passes.GestureScale(limits.MinDistance, limits.MaxDistance, false, limits.IgnoresElbowHeight),
                      std::make_shared<CameraDistanceClampPass>(limits.MinDistance, limits.MaxDistance)}),
        .Transitions = {{CameraFSMNodeId::Idle, _triggers.GestureTwoPointOff}}};
}

}
