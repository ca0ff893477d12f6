#pragma once

#include "Base/Geometry/CameraConfig.h"
#include "World/Camera/Input/CameraPassFactory.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

// Makes the camera that the player moves by panning, turning and pinching, as far as a mode's settings let him.
class CameraFSMFactory : public Object {
public:
    CameraFSMFactory(const CameraPassFactory& passes, const TriggerCollection& triggers)
        : _passes(passes), _triggers(triggers) {}

    // The settings outlive the camera.
    std::shared_ptr<VirtualCameraFSM> Create(const CameraConfig& cameraConfig, const CameraState& initialState) const;

private:
    VirtualCameraFSMNode Idle(const CameraConfig& cameraConfig) const;
    VirtualCameraFSMNode Pan() const;
    VirtualCameraFSMNode TwoPoint(const CameraConfig& cameraConfig) const;
    VirtualCameraFSMNode RightClick(const CameraConfig& cameraConfig) const;

    const CameraPassFactory& _passes;
    const TriggerCollection& _triggers;
};

}
