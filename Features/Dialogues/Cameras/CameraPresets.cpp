#include "Features/Dialogues/Cameras/CameraPresets.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<CameraStatePreset> registeredCameraStatePreset;
const RegisterSettings<CameraLookAtPreset> registeredCameraLookAtPreset;
const RegisterSettings<CameraTwoShotPreset> registeredCameraTwoShotPreset;

template <class Preset>
void DescribeFraming(Record<Preset>& record) {
    record.Field("ElbowTilt", &Preset::ElbowTilt);
    record.Field("ElbowHeightOffset", &Preset::ElbowHeightOffset);
    record.Field("CameraDistance", &Preset::CameraDistance);
    record.Field("CameraOffset", &Preset::CameraOffset);
    record.Field("FieldOfView", &Preset::FieldOfView);
}

}

void CameraStatePreset::ApplyTo(CameraState& state) const {
    state = {.RootPosition = XZ(RootPosition),
             .RootSpin = RootSpin,
             .ElbowHeight = ElbowHeight,
             .ElbowTilt = ElbowTilt,
             .CameraDistance = CameraDistance,
             .CameraOffset = CameraOffset,
             .Aspect = state.Aspect,
             .FieldOfView = FieldOfView,
             .ClipPlanes = {ClipPlanes.x, ClipPlanes.y}};
}

void CameraStatePreset::Describe(Record<CameraStatePreset>& record) {
    record.Field<&CameraStatePreset::RootPosition>();
    record.Field<&CameraStatePreset::RootSpin>();
    record.Field<&CameraStatePreset::ElbowHeight>();
    record.Field<&CameraStatePreset::ElbowTilt>();
    record.Field<&CameraStatePreset::CameraDistance>();
    record.Field<&CameraStatePreset::CameraOffset>();
    record.Field<&CameraStatePreset::FieldOfView>();
    record.Field<&CameraStatePreset::ClipPlanes>();
}

void CameraFraming::ApplyTo(CameraState& state, Vector3 middle) const {
    state.RootPosition = {middle.x, middle.z};
    state.RootVelocity = {};
    state.ElbowHeight = middle.y + ElbowHeightOffset;
    state.ElbowTilt = ElbowTilt;
    state.CameraDistance = CameraDistance;
    state.CameraOffset = CameraOffset;
    state.FieldOfView = FieldOfView;
    state.ClipPlanes = {1, 1000};
}

void CameraLookAtPreset::Describe(Record<CameraLookAtPreset>& record) {
    record.Field<&CameraLookAtPreset::RootPositionInterpolationFactor>();
    record.Field<&CameraLookAtPreset::RootSpinOffset>();
    DescribeFraming(record);
}

void CameraTwoShotPreset::Describe(Record<CameraTwoShotPreset>& record) {
    record.Field<&CameraTwoShotPreset::RootSpinDeadZone>();
    DescribeFraming(record);
}

}
