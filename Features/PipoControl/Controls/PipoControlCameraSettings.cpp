#include "Features/PipoControl/Controls/PipoControlCameraSettings.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<PipoControlCameraSettings> registeredPipoControlCameraSettings;
}

void PipoControlCameraSettings::Describe(Record<PipoControlCameraSettings>& record) {
    record.Field<&PipoControlCameraSettings::DefaultDistance>();
    record.Field<&PipoControlCameraSettings::DefaultTilt>();
    record.Field<&PipoControlCameraSettings::FOV>();
    record.Field<&PipoControlCameraSettings::MinDistance>();
    record.Field<&PipoControlCameraSettings::MaxDistance>();
    record.Field<&PipoControlCameraSettings::SpinMultiplier>();
    record.Field<&PipoControlCameraSettings::TiltMultiplier>();
    record.Field<&PipoControlCameraSettings::MinTilt>();
    record.Field<&PipoControlCameraSettings::MaxTilt>();
    record.Field<&PipoControlCameraSettings::CameraCollisionRadius>();
    record.Field<&PipoControlCameraSettings::CameraCollisionMinDistance>();
    record.Field<&PipoControlCameraSettings::TopReferenceDistance>();
    record.Field<&PipoControlCameraSettings::SideReferenceDistance>();
}

}
