/*
 * Registers the settings asset of the character's camera and names its values to the record.
 */
#include "Features/PipoControl/Controls/PipoControlCameraSettings.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PipoControlCameraSettings> registeredPipoControlCameraSettings;
}

void PipoControlCameraSettings::Describe(Record<PipoControlCameraSettings>& record) {
    using Self = PipoControlCameraSettings;
    // The record knows only the values named here, so a new one in the header has to be added to
    // this list as well.
    record.Fields<&Self::DefaultDistance, &Self::DefaultTilt, &Self::FOV, &Self::MinDistance, &Self::MaxDistance,
                  &Self::SpinMultiplier, &Self::TiltMultiplier, &Self::MinTilt, &Self::MaxTilt,
                  &Self::CameraCollisionRadius, &Self::CameraCollisionMinDistance, &Self::TopReferenceDistance,
                  &Self::SideReferenceDistance>();
}

}
