/*
 * Builds the state machine by which fingers move the camera over the globe. It starts idle, where
 * the camera glides on and slows down, and switches to panning or pinching when the triggers fire.
 * A pinch always ends in idle, even if it began during a pan. Each node joins its passes into one,
 * and their order matters because they work on the same camera state.
 */
#include "World/Streaming/Explore/VillageExploreCameraFSMFactory.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Camera/Input/CameraPassFactory.h"
#include "World/Camera/Passes/DistancePasses.h"

namespace Nimb::Game {

namespace {

// In degrees.
constexpr float exploreFieldOfView = 60;
constexpr float maxExploreGlide = 1.5f;

// Others may push the arm as well, such as the one who keeps it over the land.
class TakeArmVelocityPass : public ICameraPass2 {
public:
    explicit TakeArmVelocityPass(const CameraArm& cameraArm) : _cameraArm(cameraArm) {}
    // Overwrites the velocity in the state with that of the arm, so that a push given from outside
    // carries on in the glide.
    void Apply(CameraState& state, float) override { state.RootVelocity = _cameraArm.RootVelocity(); }

private:
    const CameraArm& _cameraArm;
};

std::shared_ptr<CompositePass> Join(CameraPasses passes) { return std::make_shared<CompositePass>(std::move(passes)); }

}

// Keeps a reference to the entry in the table, not a copy, so the table has to outlive the
// factory.
VillageExploreCameraFSMFactory::VillageExploreCameraFSMFactory(const CameraPassFactory& passes,
                                                               const TriggerCollection& triggers,
                                                               CameraConfigTable& configs, const CameraArm& cameraArm)
    : _passes(passes), _triggers(triggers), _config(configs[CameraConfigKeys::VillageExplore]), _cameraArm(cameraArm) {}

std::shared_ptr<VirtualCameraFSM> VillageExploreCameraFSMFactory::Create(CameraState cameraState) const {
    CameraStateUtils::ApplyInitialCameraState(_config, cameraState);
    // Set after the initial state is applied, so that this value stands whatever the config
    // brought along.
    cameraState.FieldOfView = exploreFieldOfView;
    // Nodes are found by their id, so the list has to reach up to the highest one used. A node
    // with a higher id needs a longer list.
    VirtualCameraFSM::Nodes nodes(CameraFSMNodeId::GestureTwoPoint + 1);
    nodes[CameraFSMNodeId::Identity] = {.Id = CameraFSMNodeId::Identity, .OnEnter = [](const CameraState& state, int) {
                                            return VirtualCameraFSMNode::Blend{state, 0};
                                        }};
    nodes[CameraFSMNodeId::Idle] = Idle();
    nodes[CameraFSMNodeId::GesturePan] = Pan();
    nodes[CameraFSMNodeId::GestureTwoPoint] = Pinch();
    return std::make_shared<VirtualCameraFSM>(cameraState, CameraFSMNodeId::Idle, std::move(nodes));
}

// The arm's velocity has to be taken first, since it would wipe out what an earlier pass did to
// the velocity. The move comes before the damping, so each frame travels at the speed it began
// with.
VirtualCameraFSMNode VillageExploreCameraFSMFactory::Idle() const {
    return {.Id = CameraFSMNodeId::Idle,
            .Pass = Join({std::make_shared<TakeArmVelocityPass>(_cameraArm), _passes.GestureStop(),
                          VelocityRootMovePass::Default, VelocityDampPass::Default}),
            .Transitions = {{CameraFSMNodeId::GesturePan, _triggers.GesturePanOn},
                            {CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn}}};
}

VirtualCameraFSMNode VillageExploreCameraFSMFactory::Pan() const {
    return {.Id = CameraFSMNodeId::GesturePan,
            .Pass = Join({_passes.GestureRootMove(), _passes.GestureVelocityFeed(maxExploreGlide)}),
            .Transitions = {{CameraFSMNodeId::GestureTwoPoint, _triggers.GestureTwoPointOn},
                            {CameraFSMNodeId::Idle, _triggers.GesturePanOff}}};
}

VirtualCameraFSMNode VillageExploreCameraFSMFactory::Pinch() const {
    // The config entry has to carry distance limits, because the pinch is built from them.
    const CameraDistanceLimitConfig& limits = *_config.CameraDistanceLimitConfig;
    return {.Id = CameraFSMNodeId::GestureTwoPoint,
            .Pass = Join({_passes.GestureScale(limits.MinDistance, limits.MaxDistance, false, false),
                          std::make_shared<CameraDistanceConstraintPass>(_config)}),
            .Transitions = {{CameraFSMNodeId::Idle, _triggers.GestureTwoPointOff}}};
}

}
