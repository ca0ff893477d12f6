#pragma once

#include "World/Camera/Input/GesturePasses.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

// How near and far two fingers lead, and how one finger turns.
struct OrbitCameraLimits {
    float MinDistance = 0;
    float MaxDistance = 0;
    OnePointTurn Turn;
    // Comes as near to what is high above the ground.
    bool IgnoresElbowHeight = false;
};

// Makes cameras that look at one thing, around which the player turns them.
class OrbitCameraFSMFactory : public Object {
public:
    OrbitCameraFSMFactory(const CameraPassFactory& passes, const TriggerCollection& triggers)
        : _passes(passes), _triggers(triggers) {}

    std::shared_ptr<VirtualCameraFSM> Create(const CameraState& initialState, const OrbitCameraLimits& limits) const;

private:
    VirtualCameraFSMNode Rest(const OrbitCameraLimits& limits) const;
    VirtualCameraFSMNode Orbit(const OrbitCameraLimits& limits) const;
    VirtualCameraFSMNode Zoom(const OrbitCameraLimits& limits) const;

    const CameraPassFactory& _passes;
    const TriggerCollection& _triggers;
};

}
