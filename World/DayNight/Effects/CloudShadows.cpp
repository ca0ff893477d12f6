/*
 * Darkens the land with drifting cloud shadows. CloudShadowSpawner creates four cloud tiles, moves
 * them with time around the camera and hands their renderers to CloudShadowRenderer. That one
 * refills two command lists before its camera draws: the first paints the clouds into a small
 * texture and publishes it to the shaders, the second frees the texture after everything is drawn.
 * A global keyword turns the effect on in OnPreRender and off again in OnPostRender.
 */
#include "World/DayNight/Effects/CloudShadows.h"

#include <cmath>
#include <numbers>

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Model/Events/ActiveFlags.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CloudShadowRenderer> registeredCloudShadowRenderer;
const RegisterComponent<CloudShadowSpawner> registeredCloudShadowSpawner;
const InternedText cloudShadowTarget("_cloudShadowRT");

}

void CloudShadowRenderer::Describe(ComponentRecord<CloudShadowRenderer>& record) {
    using Self = CloudShadowRenderer;
    record.Injects<&Self::_frustumFrameBuffer, &Self::_cameraArm>();
}

void CloudShadowRenderer::OnEnable() {
    auto& camera = *GetComponent<Camera>();
    // The lists are attached once and refilled in OnPreRender, so OnDisable must remove these same
    // objects under the same events.
    camera.AddCommandList(CameraEvent::BeforeOpaque, _beforeRenderCommand);
    camera.AddCommandList(CameraEvent::AfterEverything, _afterRenderCommand);
}

void CloudShadowRenderer::OnDisable() {
    auto* camera = GetComponent<Camera>();
    if (!camera) return;
    camera->RemoveCommandList(CameraEvent::BeforeOpaque, _beforeRenderCommand);
    camera->RemoveCommandList(CameraEvent::AfterEverything, _afterRenderCommand);
}

bool CloudShadowRenderer::IsSeen(const Renderer& renderer) const {
    const Bounds bounds = renderer.WorldBounds();
    const FrustumPlanes planes(_frustumFrameBuffer->Get());
    // A cloud that is partly inside the frustum counts as seen.
    return planes.Inside(bounds.Min(), bounds.Max()) != FrustumPlanes::InsideResult::Out;
}

void CloudShadowRenderer::OnPreRender() {
    // Cleared before the early return too, or the commands of the last frame would run again
    // without a frustum.
    _beforeRenderCommand.Clear();
    _afterRenderCommand.Clear();
    if (!_frustumFrameBuffer) return;
    Shader::GlobalKeywords().Enable(ShaderPropertyIds::UseCloudShadow);
    const auto& camera = *GetComponent<Camera>();
    // A quarter of each side: 1920 x 1080 gives 480 x 270.
    _beforeRenderCommand.GetTemporary(cloudShadowTarget, {camera.PixelWidth() / 4, camera.PixelHeight() / 4});
    _beforeRenderCommand.SetTarget(cloudShadowTarget);
    _beforeRenderCommand.ClearTarget(ClearColor);
    // At 0 or less no cloud is drawn, but the target is still cleared and published, so shaders do
    // not read an old picture.
    const float day = Shader::Globals().GetVector(ShaderPropertyIds::GlobalPhase).x;
    for (const Handle<Renderer>& renderer : _renderers) {
        if (day > 0 && renderer && IsSeen(*renderer))
            _beforeRenderCommand.DrawRenderer(*renderer, *renderer->SharedMaterial());
    }
    _beforeRenderCommand.SetGlobalTexture(ShaderPropertyIds::CloudShadowTex, cloudShadowTarget);
    // Without a curve the distance of the camera does not matter. The day scales the result: a day
    // of 0.5 and a strength of 0.8 give 0.4.
    const float strength =
        _cloudShadowStrength.Keys().empty() ? 1 : _cloudShadowStrength.Evaluate(_cameraArm->CameraDistance());
    _beforeRenderCommand.SetGlobalFloat(ShaderPropertyIds::CloudShadowStrength, day * strength);
    // Freed in the second list, since the drawing in between still reads the texture.
    _afterRenderCommand.ReleaseTemporary(cloudShadowTarget);
}

// Other cameras see no shadows of clouds.
void CloudShadowRenderer::OnPostRender() { Shader::GlobalKeywords().Disable(ShaderPropertyIds::UseCloudShadow); }

void CloudShadowSpawner::Describe(ComponentRecord<CloudShadowSpawner>& record) {
    using Self = CloudShadowSpawner;
    record.Fields<&Self::_distanceStrengthCurve, &Self::_cloudTemplate, &Self::_repeatLength, &Self::_flowSpeed>();
    record.Construct(&Self::Construct);
}

// The renderer and the flag may be missing, so later uses check them.
void CloudShadowSpawner::Construct(Optional<CloudShadowRenderer> renderer, Optional<CloudShadowActiveFlag> activeFlag,
                                   CameraArm& cameraArm) {
    _renderer = renderer.target;
    _cloudShadowActiveFlag = activeFlag.target;
    _cameraArm = cameraArm;
}

// Has to come before OnStart, which builds the tiles and passes the curve on just once.
void CloudShadowSpawner::Setup(SceneObject& cloudTemplate, Vector3 repeatLength, const Curve& distanceStrength) {
    _cloudTemplate = cloudTemplate;
    _repeatLength = repeatLength;
    _distanceStrengthCurve = distanceStrength;
}

void CloudShadowSpawner::OnStart() {
    _cloud = SceneObject::Create("Cloud Shadows");
    // The tiles stand one repeat length apart: a length of 100 puts them at -50 and 50. When Wrap
    // moves the group by 100, one tile lands where its neighbour was, which hides the jump.
    const Vector3 half = _repeatLength / 2;
    for (const float z : {-half.z, half.z}) {
        for (const float x : {-half.x, half.x}) InstantiateCloud(x, z);
    }
    // Cosine and sine give a direction of length 1, so _flowSpeed alone sets the speed.
    const float angle = Random::Range(0.0f, 2 * std::numbers::pi_v<float>);
    _flowDirection = {std::cos(angle), std::sin(angle)};
    if (_renderer) {
        std::vector<Handle<Renderer>> renderers;
        for (Renderer* renderer : _cloud->GetComponentsInChildren<Renderer>()) renderers.emplace_back(renderer);
        // Only their shadows are to be seen.
        for (const auto& renderer : renderers) renderer->SetEnabled(false);
        _renderer->SetRenderers(std::move(renderers));
        _renderer->SetCloudShadowStrength(_distanceStrengthCurve);
    }
    if (_cloudShadowActiveFlag) _cloudShadowActiveFlag->SetShadowSpawner(*this);
}

void CloudShadowSpawner::InstantiateCloud(float x, float z) {
    Templates::Instantiate(*_cloudTemplate, &_cloud->GetTransform()).GetTransform().SetLocalPosition({x, 0, z});
}

// Takes whole repeat lengths off the drift until it is at most half a length from the camera. With
// a drift of 130, a camera at 20 and a length of 100, the offset is 110, one length is taken off
// and the result is 30. repeatLength must not be 0.
float CloudShadowSpawner::Wrap(float drift, float camera, float repeatLength) {
    const float offset = drift - camera;
    return camera + offset - repeatLength * std::nearbyint(offset / repeatLength);
}

void CloudShadowSpawner::OnUpdate() {
    if (!_cloud || !_cameraArm) return;
    // Worked out from the whole time rather than added up by frame, so no error gathers. The y of
    // the direction moves the clouds along z.
    const auto way = static_cast<float>(Time::Now()) * _flowSpeed;
    const XZ camera = _cameraArm->RootPosition();
    _cloud->GetTransform().SetPosition({Wrap(_flowDirection.x * way, camera.X, _repeatLength.x), 0,
                                        Wrap(_flowDirection.y * way, camera.Z, _repeatLength.z)});
}

void CloudShadowSpawner::SwitchRenderer(bool isEnabled) const {
    if (_renderer) _renderer->SetEnabled(isEnabled);
}

void CloudShadowSpawner::OnDestroy() {
    Destroy(_cloud.Get());
    // The renderer can outlive this component and must not keep handles to the destroyed tiles.
    if (_renderer) _renderer->ResetRenderers();
}

}
