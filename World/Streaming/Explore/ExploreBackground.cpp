/*
 * Builds the sky behind the globe and keeps it in step with the time of day and the camera.
 * AddExploreBackground stacks full-screen pictures: dusk at the bottom, then day with clouds, then
 * night with stars. BackgroundDayNightObject fades the upper two groups by the global phase vector
 * that it reads from the shader globals, and BackgroundObjectRotationSetter rolls the clouds and
 * stars as the camera moves sideways. DayNightFogColor blends its colours by a phase of the same
 * form.
 */
#include "World/Streaming/Explore/ExploreBackground.h"

#include <algorithm>
#include <cmath>

#include "Engine/Animation/Animator.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Frame/Application.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Shader.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Graphics/PostProcess/PostProcess.h"
#include "World/Streaming/Explore/DayNightFogColor.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<DayNightFogColor> registeredDayNightFogColor;
const RegisterComponent<BackgroundCameraSetter> registeredBackgroundCameraSetter;
const RegisterComponent<BackgroundDayNightObject> registeredBackgroundDayNightObject;
const RegisterComponent<BackgroundDayNightSetter> registeredBackgroundDayNightSetter;
const RegisterComponent<BackgroundObjectRotationSetter> registeredBackgroundObjectRotationSetter;

Vector4 CurrentPhase() { return Shader::Globals().GetVector(Framework::ShaderPropertyIds::GlobalPhase); }

}

DayNightFogColor::Colors DayNightFogColor::GetFogColor(Vector4 phase) const {
    // A weighted sum that is not normalized, so the four shares should add up to 1. A phase of
    // (0.5, 0.5, 0, 0) gives the middle between day and dusk.
    const auto blend = [&](Color day, Color dusk, Color night, Color dawn) {
        return day * phase.x + dusk * phase.y + night * phase.z + dawn * phase.w;
    };
    return {blend(DayFog, DuskFog, NightFog, DawnFog), blend(DayFar, DuskFar, NightFar, DawnFar)};
}

void DayNightFogColor::Describe(Record<DayNightFogColor>& record) {
    using Self = DayNightFogColor;
    record.Fields<&Self::DayFog, &Self::DayFar, &Self::DuskFog, &Self::DuskFar, &Self::NightFog, &Self::NightFar,
                  &Self::DawnFog, &Self::DawnFar>();
}

void BackgroundCameraSetter::OnEnable() {
    // Clearing depth alone keeps the colours already on the target, and with them the picture
    // behind the world.
    _cameraArm->ExposeCamera().ClearFlags = CameraClearFlags::Depth;
    // The entry is made under this component, and OnDisable takes it back under the same key.
    _postProcessFlag->Set(this, PostProcessMask::SSOutline);
}
void BackgroundCameraSetter::OnDisable() {
    if (Application::IsQuitting()) return;
    // Goes back to Skybox, whatever the flags were before OnEnable. The arm may be gone already
    // when a scene is torn down, hence the check.
    if (!_cameraArm->IsDisposed()) _cameraArm->ExposeCamera().ClearFlags = CameraClearFlags::Skybox;
    _postProcessFlag->Unset(this);
}
void BackgroundCameraSetter::Describe(ComponentRecord<BackgroundCameraSetter>& record) {
    using Self = BackgroundCameraSetter;
    record.Injects<&Self::_cameraArm, &Self::_postProcessFlag>();
}

void BackgroundDayNightObject::Init(Transform& parent, DayNightState visiblePhase) {
    _parent = parent;
    _visiblePhase = visiblePhase;
    // Walks the children of the parent, so a renderer on the parent itself is not faded. Inactive
    // ones are included, since they may be shown later.
    for (int i = 0; i < parent.ChildCount(); ++i) {
        for (Renderer* renderer : parent.GetChild(i).Owner().GetComponentsInChildren<Renderer>(Inactive::Included)) {
            _materials.ReplaceMaterial(*renderer);
        }
    }
    // OnUpdate fades by a multiplied colour, which the materials are switched to here.
    for (const auto& [original, material] : _materials) material->Keywords.Enable("MULTIPLY_COLOR");
}

void BackgroundDayNightObject::OnAwake() {
    // Serves a component whose parent came in through its recorded fields. One added by code has
    // no parent yet and relies on a call of Init.
    if (_parent) Init(*_parent, _visiblePhase);
}

void BackgroundDayNightObject::OnUpdate() {
    if (!_parent) return;
    const Vector4 phase = CurrentPhase();
    const float share = _visiblePhase == DayNightState::Night ? phase.z : phase.x;
    // Maps the share of the phase from the blend range to 0..1. With a range of (0.2, 0.6), a
    // share of 0.4 gives 0.5, and 0.2 or less hides the object. The two ends of the range must
    // differ.
    const float opacity = std::clamp((share - _blendRange.x) / (_blendRange.y - _blendRange.x), 0.0f, 1.0f);
    const bool isVisible = opacity > 0;
    // This component must not stand on the parent or below it: once switched off, it would get no
    // more updates to switch it on again.
    if (_parent->Owner().IsActiveSelf() != isVisible) _parent->Owner().SetActive(isVisible);
    if (!isVisible) return;
    for (const auto& [original, material] : _materials) material->SetVector(_shaderProperty, {1, 1, 1, opacity});
}

void BackgroundDayNightObject::Describe(ComponentRecord<BackgroundDayNightObject>& record) {
    using Self = BackgroundDayNightObject;
    record.Fields<&Self::_parent, &Self::_visiblePhase, &Self::_blendRange, &Self::_shaderProperty>();
}

// Places the phases on a circle: day 0, dusk 0.25, night 0.5, dawn 0.75. Day counts as 4 instead
// of 0 while dawn has a share, so that the value runs on towards 1. Half dawn and half day give (4
// * 0.5 + 3 * 0.5) / 4 = 0.875.
float BackgroundDayNightSetter::PhaseOf(Vector4 phase) {
    const float nextDay = phase.w > 0 ? 4 * phase.x : 0;
    return (nextDay + phase.y + 2 * phase.z + 3 * phase.w) / 4;
}

void BackgroundDayNightSetter::OnUpdate() {
    if (auto* animator = GetComponent<Animator>()) animator->SetFloat("phase", PhaseOf(CurrentPhase()));
}

float BackgroundObjectRotationSetter::Roll(float angle, float change, Vector2 range) {
    const float span = range.y - range.x;
    // Angles above 180 are first read as negative ones, to fit a range around zero, and then
    // measured from the start of the range. In -180..180, an angle of 170 and a change of 20 give
    // 370, which wraps to 10 and returns -170.
    const float turned = change + (angle > 180 ? angle - 360 : angle) - range.x;
    // Taking the floor wraps negative values as well. The clamp catches rounding at the ends; the
    // span must be above zero.
    return range.x + std::clamp(turned - span * std::floor(turned / span), 0.0f, span);
}

// Without this, the first frame would count the whole distance from the default position as a
// move.
void BackgroundObjectRotationSetter::OnStart() { _lastRootPosition = _cameraArm->RootPosition(); }

void BackgroundObjectRotationSetter::OnLateUpdate() {
    const XZ position = _cameraArm->RootPosition();
    const XZ moved = position - std::exchange(_lastRootPosition, position);
    const Vector3 right = Quaternion::Euler(0, _cameraArm->RootSpin(), 0) * Vector3{1, 0, 0};
    Transform& target = _target ? *_target : GetTransform();
    // Projects the move on the camera's right, so that going straight ahead or back does not roll
    // the picture.
    const float change = (moved.X * right.x + moved.Z * right.z) * _rotationMultiplier;
    target.SetLocalEulerAngles({0, 0, Roll(target.LocalEulerAngles().z, change, _rotationRange)});
}

void BackgroundObjectRotationSetter::Describe(ComponentRecord<BackgroundObjectRotationSetter>& record) {
    using Self = BackgroundObjectRotationSetter;
    record.Fields<&Self::_target, &Self::_rotationMultiplier, &Self::_rotationRange>();
    record.Injects<&Self::_cameraArm>();
}

namespace {

// The shader spreads the six corners over the screen, wherever the mesh is.
Mesh& ScreenMesh() {
    static const Engine::Owned<Mesh> mesh = [] {
        auto made = MakeOwned<Mesh>();
        made->SetVertices(std::vector<Vector3>(6));
        made->SetTriangles({0, 1, 2, 3, 4, 5});
        // Bounds this large keep the mesh from being culled, as its vertices all lie at one point.
        made->Bounds.Extents = Vector3::One * 1e7f;
        return made;
    }();
    return *mesh;
}

SceneObject& AddPicture(Transform& parent, const char* material, int order) {
    SceneObject& picture = SceneObject::Create(material);
    picture.GetTransform().SetParent(&parent);
    picture.AddComponent<MeshFilter>().SharedMesh = ScreenMesh();
    auto& renderer = picture.AddComponent<MeshRenderer>();
    renderer.ShadowCasting = ShadowCastingMode::Off;
    renderer.SortingOrder = order;
    renderer.SetSharedMaterial(AssetCatalog::Instance().Find<Material>(material));
    return picture;
}

void AddPhase(Transform& parent, DayNightState phase, const char* sky, const char* rolling) {
    constexpr float degreesPerMeter = 0.002f;
    Transform& pictures = SceneObject::Create(sky).GetTransform();
    pictures.SetParent(&parent);
    // Dusk has order 0, day and clouds 1 and 2, night and stars 3 and 4.
    const int order = phase == DayNightState::Day ? 1 : 3;
    AddPicture(pictures, sky, order);
    AddPicture(pictures, rolling, order + 1)
        .AddComponent<BackgroundObjectRotationSetter>()
        .Init(degreesPerMeter, {-180, 180});
    // Stands on the parent of the pictures, because it switches the pictures' own object on and
    // off.
    parent.Owner().AddComponent<BackgroundDayNightObject>().Init(pictures, phase);
}

}

void AddExploreBackground(Transform& root) {
    // Without the dusk material nothing is built, not even the component that changes how the
    // camera clears.
    if (!AssetCatalog::Instance().Find<Material>("ExploreDusk")) return;
    Transform& background = SceneObject::Create("Background").GetTransform();
    background.SetParent(&root);
    background.Owner().AddComponent<BackgroundCameraSetter>();
    // Dusk gets no fading component. It shows through wherever day and night are faded out, which
    // covers both dusk and dawn.
    AddPicture(background, "ExploreDusk", 0);
    AddPhase(background, DayNightState::Day, "ExploreDay", "ExploreClouds");
    AddPhase(background, DayNightState::Night, "ExploreNight", "ExploreStars");
}

}
