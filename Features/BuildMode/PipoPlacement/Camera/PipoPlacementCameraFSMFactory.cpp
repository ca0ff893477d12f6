#include "Features/BuildMode/PipoPlacement/Camera/PipoPlacementCameraFSMFactory.h"

#include "World/Camera/Input/CameraPassFactory.h"
#include "World/Camera/Passes/DistancePasses.h"
#include "World/Camera/StateMachine/Triggers.h"

namespace Nimb::Game {

namespace {

std::shared_ptr<CompositePass> Join(CameraPasses passes) { return std::make_shared<CompositePass>(std::move(passes)); }

}

std::shared_ptr<VirtualCameraFSM> PipoPlacementCameraFSMFactory::Create(
    const CameraState& initialState, const PipoPlacementCameraSettings& settings) const {
    VirtualCameraFSM::Nodes nodes(CameraFSMNodeId::GestureTwoPoint + 1);
    nodes[CameraFSMNodeId::Identity] = {.Id = CameraFSMNodeId::Identity, .OnEnter = [](const CameraState& state, int) {
                                            return VirtualCameraFSMNode::Blend{state, 0};
                                        }};
    nodes[CameraFSMNodeId::Idle] = Rest(settings);
    nodes[CameraFSMNodeId::GesturePan] = Orbit(settings);
    nodes[CameraFSMNodeId::GestureTwoPoint] = Zoom(settings);
    return std::make_shared<VirtualCameraFSM>(initialState, CameraFSMNodeId::Idle, std::move(nodes));
}

VirtualCameraFSMNode PipoPlacementCameraFSMFactory::Rest(const PipoPlacementCameraSettings& settings) const {
    constexpr float correctionDuration = 0.3f;
    return {.Id = CameraFSMNodeId::Idle,
            .Pass = Join({VelocityRootMovePass::Default, VelocityDampPass::Default}),
            .Transitions = {{CameraFSMNodeId::GesturePan, _triggers.GesturePanOn},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}},
            .OnEnter = [least = settings.MinDistance, most = settings.MaxDistance](
                           CameraState state, int) -> std::optional<VirtualCameraFSMNode::Blend> {
                if (!CameraDistanceClampPass::TryApply(state, least, most)) return std::nullopt;
                return VirtualCameraFSMNode::Blend{state, correctionDuration};
            },
            .OnExit = [](const CameraState& state, int) { return state.MutateRootVelocity({}); }};
}

VirtualCameraFSMNode PipoPlacementCameraFSMFactory::Orbit(const PipoPlacementCameraSettings& settings) const {
    return {.Id = CameraFSMNodeId::GesturePan,
            .Pass = _passes.GestureOnePointRotation(
                {settings.SpinMultiplier, settings.TiltMultiplier, settings.MinTilt, settings.MaxTilt}),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.GesturePanOff},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}}};
}

VirtualCameraFSMNode PipoPlacementCameraFSMFactory::Zoom(const PipoPlacementCameraSettings& settings) const {
    return {.Id = CameraFSMNodeId::GestureTwoPoint,
            .Pass = Join({_passes.GestureScale(settings.MinDistance, settings.MaxDistance, false, false),
                          std::make_shared<CameraDistanceClampPass>(settings.MinDistance, settings.MaxDistance)}),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.GestureTwoPointOff}}};
}

void PipoPlacementCameraSettings::Describe(Record<PipoPlacementCameraSettings>& record) {
    record.Field<&PipoPlacementCameraSettings::PreferredDistance>();
    record.Field<&PipoPlacementCameraSettings::MinDistance>();
    record.Field<&PipoPlacementCameraSettings::MaxDistance>();
    record.Field<&PipoPlacementCameraSettings::SpinMultiplier>();
    record.Field<&PipoPlacementCameraSettings::TiltMultiplier>();
    record.Field<&PipoPlacementCameraSettings::MinTilt>();
    record.Field<&PipoPlacementCameraSettings::MaxTilt>();
}

}
