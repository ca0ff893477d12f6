/*
 * Adds an effect to the object of the camera and in each frame sets its strength from a curve over
 * the camera's distance. The effect draws with a copy of the material, so the shared one keeps its
 * values.
 */
#include "World/DayNight/Effects/RoamingModeOverlayEffectApplier.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<RoamingModeOverlayEffectApplier> registeredRoamingModeOverlayEffectApplier;
const InternedText overlayStrength("_Strength");

}

void RoamingModeOverlayEffectApplier::OnStart() {
    _instanceMaterial = MakeOwned<Material>(*_effectMaterial);
    // Remembered once as the factor for OnUpdate: an original strength of 0.5 and a curve value of
    // 0.4 give 0.2.
    _originalStrength = _effectMaterial->GetFloat(overlayStrength);
    _simpleEffect = _cameraArm->ExposeCamera().Owner().AddComponent<SimpleEffectBehaviour>();
    _simpleEffect->SetMaterial(_instanceMaterial.get());
}

void RoamingModeOverlayEffectApplier::OnUpdate() {
    _instanceMaterial->SetFloat(overlayStrength,
                                _strengthCurve.Evaluate(_cameraArm->CameraDistance()) * _originalStrength);
}

void RoamingModeOverlayEffectApplier::Describe(ComponentRecord<RoamingModeOverlayEffectApplier>& record) {
    using Self = RoamingModeOverlayEffectApplier;
    record.Fields<&Self::_effectMaterial, &Self::_strengthCurve>();
    record.Injects<&Self::_cameraArm>();
}

}
