/*
 * Declares the maker of the camera's state machine for the globe. Users need only the interface:
 * they hand in the state to start from and get a machine that they share ownership of.
 */
#pragma once

#include "World/Camera/StateMachine/VirtualCameraFSM.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

class CameraPassFactory;
class TriggerCollection;

struct IVillageExploreCameraFSMFactory {
    virtual ~IVillageExploreCameraFSMFactory() = default;
    virtual std::shared_ptr<VirtualCameraFSM> Create(CameraState cameraState) const = 0;
};

// Lets fingers pan and pinch the globe, but neither turn nor tilt it.
class VillageExploreCameraFSMFactory : public Object, public IVillageExploreCameraFSMFactory {
public:
    using Interfaces = Types<IVillageExploreCameraFSMFactory>;
    VillageExploreCameraFSMFactory(const CameraPassFactory& passes, const TriggerCollection& triggers,
                                   CameraConfigTable& configs, const CameraArm& cameraArm);

    // Takes the state by value, so the caller's own is left as it was. Each call builds new nodes
    // and a new machine, and none is kept here.
    std::shared_ptr<VirtualCameraFSM> Create(CameraState cameraState) const override;

private:
    VirtualCameraFSMNode Idle() const;
    VirtualCameraFSMNode Pan() const;
    VirtualCameraFSMNode Pinch() const;

    const CameraPassFactory& _passes;
    const TriggerCollection& _triggers;
    const CameraConfig& _config;
    const CameraArm& _cameraArm;
};

}
