#pragma once

#include "Engine/Records/Record.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "World/Camera/StateMachine/VirtualCameraFSM.h"

namespace Nimb::Game {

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
    explicit PipoPlacementCameraFSMFactory(const OrbitCameraFSMFactory& orbits) : _orbits(orbits) {}

    std::shared_ptr<VirtualCameraFSM> Create(const CameraState& initialState,
                                             const PipoPlacementCameraSettings& settings) const;

private:
    const OrbitCameraFSMFactory& _orbits;
};

}
