/*
 * Shares the bend of the world with the shaders through global state: a keyword switches it on
 * while the target is enabled, and each update passes on the target's matrices and the radius. A
 * camera with the second component lifts the keyword from before culling until after rendering.
 */
#include "Framework/Widgets/WorldAnchored/SphericalCameraTarget.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Shader.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Framework {

void SphericalCameraTarget::OnEnable() { Shader::GlobalKeywords().Enable(ShaderPropertyIds::Spherical); }

void SphericalCameraTarget::OnDisable() { Shader::GlobalKeywords().Disable(ShaderPropertyIds::Spherical); }

void SphericalCameraTarget::OnUpdate() {
    ShaderValues& globals = Shader::Globals();
    globals.SetMatrix(ShaderPropertyIds::CameraTargetMatrix, GetTransform().WorldToLocalMatrix());
    globals.SetMatrix(ShaderPropertyIds::CameraTargetInverseMatrix, GetTransform().LocalToWorldMatrix());
    // A width of 10 and a curve of 0.01 give a radius of 1000. The curve must not be 0.
    globals.SetFloat(ShaderPropertyIds::SphericalRadius, _referenceWidth / _curve);
}

void SphericalCameraTarget::Describe(ComponentRecord<SphericalCameraTarget>& record) {
    using Self = SphericalCameraTarget;
    record.Fields<&Self::_referenceWidth, &Self::_curve>();
}

void IgnoreSphericalCamera::OnPreCull() {
    // Remembers whether the keyword was on, so that OnPostRender does not switch it on when no
    // target had done so.
    _needToReset = Shader::GlobalKeywords().IsEnabled(ShaderPropertyIds::Spherical);
    if (_needToReset) Shader::GlobalKeywords().Disable(ShaderPropertyIds::Spherical);
}

void IgnoreSphericalCamera::OnPostRender() {
    if (std::exchange(_needToReset, false)) Shader::GlobalKeywords().Enable(ShaderPropertyIds::Spherical);
}

namespace {
const RegisterComponent<SphericalCameraTarget> registeredSphericalCameraTarget;
const RegisterComponent<IgnoreSphericalCamera> registeredIgnoreSphericalCamera;
}

}
