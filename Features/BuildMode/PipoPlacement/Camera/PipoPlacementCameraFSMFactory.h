#pragma once

#include "Engine/Records/Record.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

class CameraPassFactory;
class TriggerCollection;

// How close the camera comes to one Pipo, and how a finger turns it around him.
struct PipoPlacementCameraSettings {
    float PreferredDistance = 20;
    float MinDistance = 8;
    float MaxDistance = 40;
    float SpinMultiplier = 180;
    float TiltMultiplier = 90;
    float MinTilt = 5;
    float MaxTilt = 60;

    static void Describe(Record<PipoPlacementCameraSettings>& record);
};

// One finger turns the camera around what it looks at, two fingers bring it closer.
class PipoPlacementCameraFSMFactory : public Object {
public:
    PipoPlacementCameraFSMFactory(const CameraPassFactory& passes, const TriggerCollection& triggers)
        : _passes(passes), _triggers(triggers) {}

    std::shared_ptr<VirtualCameraFSM> Create(const CameraState& initialState,
                                             const PipoPlacementCameraSettings& settings) const;

private:
    VirtualCameraFSMNode Rest(const PipoPlacementCameraSettings& settings) const;
    VirtualCameraFSMNode Orbit(const PipoPlacementCameraSettings& settings) const;
    VirtualCameraFSMNode Zoom(const PipoPlacementCameraSettings& settings) const;

    const CameraPassFactory& _passes;
    const TriggerCollection& _triggers;
};

}
