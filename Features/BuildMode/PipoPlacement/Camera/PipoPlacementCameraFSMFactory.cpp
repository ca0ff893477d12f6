/*
 * Builds the camera for Pipo placement by mapping its settings onto the general orbit camera, and
 * describes those settings as a record.
 */
#include "Features/BuildMode/PipoPlacement/Camera/PipoPlacementCameraFSMFactory.h"

#include "World/Camera/StateMachine/OrbitCameraFSMFactory.h"

namespace Nimb::Game {

std::shared_ptr<VirtualCameraFSM> PipoPlacementCameraFSMFactory::Create(
    const CameraState& initialState, const PipoPlacementCameraSettings& settings) const {
    // PreferredDistance is not passed on: it belongs to the initial state, which the caller
    // prepares.
    return _orbits.Create(
        initialState, {.MinDistance = settings.MinDistance,
                       .MaxDistance = settings.MaxDistance,
                       .Turn = {settings.SpinMultiplier, settings.TiltMultiplier, settings.MinTilt, settings.MaxTilt}});
}

void PipoPlacementCameraSettings::Describe(Record<PipoPlacementCameraSettings>& record) {
    using Self = PipoPlacementCameraSettings;
    // A setting added to the struct has to be listed here too.
    record.Fields<&Self::PreferredDistance, &Self::MinDistance, &Self::MaxDistance, &Self::SpinMultiplier,
                  &Self::TiltMultiplier, &Self::MinTilt, &Self::MaxTilt>();
}

}
