/*
 * Keeps the sphere over which the world is bent and hands it to the shaders. UpdateProperties
 * derives the sphere from the camera arm, stores it and writes the same values into the shader
 * globals. Raycast reads the stored properties, so taps meet the globe as it was last drawn from
 * them.
 */
#include "World/Streaming/Explore/SphericalDistortion.h"

#include "Base/Geometry/Cell.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Shader.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Streaming/Explore/DayNightFogColor.h"

namespace Nimb::Game {

namespace {

// The camera distance at which the scale is 1 and the recorded centre and width hold as they are.
constexpr float referenceDistance = 230;

}

void SphericalDistortion::SetFog(const DayNightFogColor* color, Texture* lookup) {
    _fogColor = color;
    _fogLookup = lookup;
}

void SphericalDistortion::UpdateFog() const {
    // Without a colour asset, the fog globals keep their values.
    if (!_fogColor) return;
    ShaderValues& globals = Shader::Globals();
    const Color fog = _fogColor->GetFogColor(globals.GetVector(Framework::ShaderPropertyIds::GlobalPhase)).Fog;
    globals.SetColor("_FogColor", fog);
    globals.SetTexture("_FogLookup", _fogLookup.Get());
}

void SphericalDistortion::UpdateProperties(const CameraArm& arm) {
    UpdateFog();
    // The sphere grows with the distance: at 460 the scale is 2, which doubles the centre offset
    // and the width that goes into the radius.
    const float scale = arm.CameraDistance() / referenceDistance;
    const Matrix4x4 toTop = Matrix4x4::TRS(_center * scale, Quaternion::Identity, Vector3::One);
    // Applied from right to left: a world point goes into the space of the arm's root first and is
    // then shifted by the scaled centre.
    const Matrix4x4 worldToCt = toTop * arm.ExposeRoot().WorldToLocalMatrix();
    _properties = SphericalProperties(worldToCt, worldToCt.Inverse(), scale * _referenceWidth / _curve, _visibleRange);

    const Vector3 center = _properties.SphereCenter;
    ShaderValues& globals = Shader::Globals();
    globals.SetVector("_SphereCenter", {center.x, center.y, center.z, 1});
    globals.SetMatrix("_CameraMat", _properties.WorldToCtMatrix);
    globals.SetMatrix("_CameraInv", _properties.CtToWorldMatrix);
    globals.SetFloat("_ReferenceHeight", _properties.Radius);
    globals.SetVector("_BackgroundScaleOffset", CalculateBackgroundScaleOffset(arm.Aspect()));
}

Vector4 SphericalDistortion::CalculateBackgroundScaleOffset(float aspect) {
    // Both branches meet at 16:9 with a scale of (0.8, 0.75). A wider screen widens x, a narrower
    // one raises y. The offsets centre the picture: 0.1 and 0.125 at 16:9.
    const bool isWide = aspect > 16.0f / 9;
    const Vector2 scale = isWide ? Vector2{aspect * 9 / 20, 0.75f} : Vector2{0.8f, 16 / aspect / 12};
    return {scale.x, scale.y, (1 - scale.x) / 2, (1 - scale.y) / 2};
}

// The keyword is global and reaches every shader that knows it, so it must go off again with this
// component.
void SphericalDistortion::OnEnable() { Shader::GlobalKeywords().Enable(Framework::ShaderPropertyIds::Spherical); }
void SphericalDistortion::OnDisable() { Shader::GlobalKeywords().Disable(Framework::ShaderPropertyIds::Spherical); }

void SphericalDistortion::Describe(ComponentRecord<SphericalDistortion>& record) {
    using Self = SphericalDistortion;
    record.Fields<&Self::_referenceWidth, &Self::_curve, &Self::_center, &Self::_visibleRange>();
}

std::optional<FCell2> SphericalDistortionHelper::Raycast(const Framework::ISphericalDistortion& distortion,
                                                         const Ray& ray) {
    // A ray that misses the sphere gives no cell. Otherwise the point found on the ground is
    // rounded to its cell.
    const std::optional<XZ> point = SphericalHelper::RaycastSpherical(ray, distortion.Properties());
    return point ? std::optional(FCell2::Round(*point)) : std::nullopt;
}

}
