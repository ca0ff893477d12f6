/*
 * Works out for one camera whether the sun throws shadows into its picture, and fits a shadow map
 * to them. The constructor fixes the part of the view that can have shadows, MayComeFrom tests
 * objects against it, and the casters gathered by Include may narrow the map. Prepare comes last,
 * since it sizes the map by what was gathered until then. The texture is shared by all instances,
 * so a later drawing replaces the earlier one.
 */
#include "Engine/Rendering/Shadows.h"

#include <algorithm>
#include <cmath>

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Quality.h"

namespace Nimb::Engine {

namespace {

// How far towards the sun something may stand and still throw a shadow into the view.
constexpr float CasterReach = 300;

RenderTexture& ShadowMap() {
    static Owned<RenderTexture> map;
    const int size = Quality().ShadowMapSize();
    if (!map || map->Width() != size) {
        map = MakeOwned<RenderTexture>(RenderTextureDescription{size, size, 0, RenderTextureFormat::Shadow});
    }
    return *map;
}

void PassSun(const Light* sun) {
    ShaderValues& globals = Shader::Globals();
    const Vector3 direction = sun ? -sun->GetTransform().Forward() : Vector3::Up;
    globals.SetVector("_SunDirection", {direction.x, direction.y, direction.z, 0});
    globals.SetColor("_SunColor", sun ? sun->Color * sun->Intensity : Color::Black);
    // Stays at zero until Prepare has drawn the map, so that an early return there leaves no old
    // shadows.
    globals.SetFloat("_ShadowStrength", 0);
    globals.SetTexture("_ShadowMap", &ShadowMap());
}

}

SunShadows::SunShadows(const Camera& camera) : _sun(Light::Sun()) {
    _hasShadows = _sun && _sun->Shadows != LightShadows::None && _sun->ShadowStrength > 0 &&
                  Quality().Shadows != ShadowQuality::Disabled;
    if (!_hasShadows) return;
    const float far = std::min(Quality().ShadowDistance, camera.FarClipPlane);
    const Vector3 nearCorner = camera.ViewportToWorldPoint({0, 0, camera.NearClipPlane});
    const Vector3 farCorner = camera.ViewportToWorldPoint({0, 0, far});
    _viewCenter = camera.ViewportToWorldPoint({0.5f, 0.5f, (camera.NearClipPlane + far) / 2});
    // For a square 90 degree view from almost 0 to 100, the center lies 50 ahead and the far
    // corner 150 from it, so the radius is 150.
    _viewRadius = std::max(Distance(_viewCenter, nearCorner), Distance(_viewCenter, farCorner));
    const Matrix4x4 projection =
        camera.IsOrthographic ? camera.ProjectionMatrix()
                              : Matrix4x4::Perspective(camera.FieldOfView, camera.Aspect(), camera.NearClipPlane, far);
    _view.emplace(projection * camera.WorldToCameraMatrix());
}

// Down to the ground, and somewhat deeper in case that it falls off there.
Bounds SunShadows::WithShadow(const Bounds& caster) const {
    const Vector3 light = _sun->GetTransform().Forward();
    const float depth = caster.Size().y * 2 + 10;
    // A box 2 high under light falling at 45 degrees gets a depth of 14 and a reach of 14 / 0.707,
    // about 20. Level or rising light never meets the ground, hence the full reach.
    const float reach = light.y < 0 ? std::min(CasterReach, depth / -light.y) : CasterReach;
    return caster.Encapsulating(Bounds{caster.Center + light * reach, caster.Extents});
}

bool SunShadows::MayComeFrom(const Bounds& bounds) const {
    return _hasShadows && _view->Intersects(WithShadow(bounds));
}

void SunShadows::Include(const Bounds& caster) { _casters = _casters ? _casters->Encapsulating(caster) : caster; }

View SunShadows::SunView() const {
    const Matrix4x4 turn = Matrix4x4::Scale({1, 1, -1}) * Matrix4x4::Rotate(_sun->GetTransform().Rotation().Inverse());
    Vector3 center = turn.MultiplyPoint3x4(_viewCenter);
    const float far = -center.z + _viewRadius;
    const float near = -center.z - _viewRadius - CasterReach;
    float radius = _viewRadius;
    // Shadows fall along the light, so seen from the sun they never leave the place of what throws them.
    if (_casters && !_castsEverywhere && _casters->Extents.Length() < radius) {
        // Near and far stay those of the view, as the ground that receives the shadows may lie
        // beyond the casters.
        center = turn.MultiplyPoint3x4(_casters->Center);
        radius = _casters->Extents.Length();
    }
    // In steps, and by whole texels, or the edges of shadows would crawl when something moves.
    radius = std::exp2(std::ceil(std::log2(radius) * 4) / 4);
    const float texel = radius * 2 / static_cast<float>(ShadowMap().Width());
    center.x = std::floor(center.x / texel) * texel;
    center.y = std::floor(center.y / texel) * texel;
    return {turn, Matrix4x4::Orthographic(center.x - radius, center.x + radius, center.y - radius, center.y + radius,
                                          near, far)};
}

void SunShadows::Prepare(const DrawList& casters) const {
    PassSun(_sun);
    if (!_hasShadows || !casters.HasShadows()) return;
    const View view = SunView();
    Graphics::SetActiveTarget(&ShadowMap());
    Graphics::Clear(ClearDepth);
    Graphics::SetActiveView(view);
    casters.DrawShadows();
    // From -1..1 to 0..1.
    const Matrix4x4 half = Matrix4x4::TRS({0.5f, 0.5f, 0.5f}, Quaternion::Identity, {0.5f, 0.5f, 0.5f});
    Shader::Globals().SetMatrix("_WorldToShadow", half * view.Projection * view.WorldToCamera);
    // The first cell is 1 / radius, so a radius of 64 on a map of 1024 gives 128 / 1024, or 0.125
    // a texel.
    Shader::Globals().SetFloat("_ShadowTexel", 2 / view.Projection(0, 0) / static_cast<float>(ShadowMap().Width()));
    Shader::Globals().SetFloat("_ShadowStrength", _sun->ShadowStrength);
}

}
