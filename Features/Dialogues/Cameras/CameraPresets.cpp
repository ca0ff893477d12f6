/*
 * Turns preset assets into camera states and lists their fields for the records. A state preset
 * replaces the whole state but for the aspect, while the framing shared by the other two presets
 * fills in all but the spin and the aspect, so their callers have to set the spin.
 */
#include "Features/Dialogues/Cameras/CameraPresets.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<CameraStatePreset> registeredCameraStatePreset;
const RegisterSettings<CameraLookAtPreset> registeredCameraLookAtPreset;
const RegisterSettings<CameraTwoShotPreset> registeredCameraTwoShotPreset;

// The framing has no record of its own, so each preset that inherits it adds these fields to its
// own. The names are plain strings and do not change along with the members.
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
    // The right side is complete before the assignment, so the old aspect can still be read.
    // Members not named here, such as RootVelocity, fall back to their defaults.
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
    using Self = CameraStatePreset;
    record.Fields<&Self::RootPosition, &Self::RootSpin, &Self::ElbowHeight, &Self::ElbowTilt, &Self::CameraDistance,
                  &Self::CameraOffset, &Self::FieldOfView, &Self::ClipPlanes>();
}

// For a middle of (4, 2, 6) and a height offset of 1, the root is at (4, 6) and the elbow at
// height 3.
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
    using Self = CameraLookAtPreset;
    record.Fields<&Self::RootPositionInterpolationFactor, &Self::RootSpinOffset>();
    DescribeFraming(record);
}

void CameraTwoShotPreset::Describe(Record<CameraTwoShotPreset>& record) {
    record.Fields<&CameraTwoShotPreset::RootSpinDeadZone>();
    DescribeFraming(record);
}

}
