/*
 * Takes a picture of the sky with a camera of its own, and gives it to the main camera or to a
 * target texture. OnStart finds the main camera and makes the fog texture and its material;
 * without a main camera most of the later steps are skipped. Each late update passes on the main
 * camera's matrix and the fog numbers and places the decorations. Just before the sky camera
 * renders, its command list is recorded anew, and afterwards the finished picture goes to the main
 * camera's PostProcessApplier.
 */
#include "World/DayNight/Sky/SkyboxRenderer.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "World/Camera/Mixing/MainCamera.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SkyboxDecoration> registeredSkyboxDecoration;
const RegisterComponent<SkyboxRenderer> registeredSkyboxRenderer;
const RegisterComponent<SkyboxDecorationInitializer> registeredSkyboxDecorationInitializer;
const InternedText smallSky("_temporaryTextureId");

// Applies from right to left: first from the world into the view of the camera, then into clip
// space.
Matrix4x4 WorldToClipOf(const Camera& camera) { return camera.ProjectionMatrix() * camera.WorldToCameraMatrix(); }

}

void SkyboxRenderer::SetTargetTexture(RenderTexture* texture) {
    _targetTexture = texture;
    _camera->TargetTexture = texture;
}

// Made this early because OnEnable subscribes to it.
void SkyboxRenderer::OnAwake() { _callbackReceiver = _camera->Owner().AddComponent<CameraCallbackReceiver>(); }

void SkyboxRenderer::OnStart() {
    _mainCamera = _mainCameraProvider ? _mainCameraProvider->Get() : nullptr;
    if (!_mainCamera) return;
    // The sky lies there already.
    _originalClearFlags = std::exchange(_mainCamera->ClearFlags, CameraClearFlags::Depth);
    if (_postProcessFlag) {
        const PostProcessMask glow = _hasGlowingLights ? PostProcessMask::Bloom : PostProcessMask::None;
        // Set under this object as the key, by which OnDestroy takes it back.
        _postProcessFlag->Set(this, PostProcessMask::Blur | PostProcessMask::SSOutline | glow);
    }
    // An eighth of each side, so 1920 by 1080 becomes 240 by 135. The size is taken once and does
    // not follow later changes of the main camera.
    _backgroundTexture = MakeOwned<RenderTexture>(
        RenderTextureDescription{_mainCamera->PixelWidth() / 8, _mainCamera->PixelHeight() / 8});
    _blitSkyboxMaterial = MakeOwned<Material>("Nimb/SkyToFog");
    _camera->AddCommandList(CameraEvent::BeforeOpaque, _blitSkyboxCommand);
    Shader::Globals().SetTexture("_FogTex", _backgroundTexture.get());
    _mainCamera->Owner().GetOrAddComponent<PostProcessApplier>();
    _mainCameraCallbackReceiver = _mainCamera->Owner().GetOrAddComponent<CameraCallbackReceiver>();
    // The first OnEnable came too early for this, as the receiver was not known yet.
    ListenToMainCamera();
}

void SkyboxRenderer::OnEnable() {
    _subscriptions += _callbackReceiver->OnCameraPreRender.Subscribe([this] { HandleOnPreRender(); });
    _subscriptions += _callbackReceiver->OnCameraPostRender.Subscribe([this] { HandleOnPostRender(); });
    // Needed when it is enabled again, since OnDisable drops all subscriptions and OnStart does
    // not run twice.
    if (_mainCameraCallbackReceiver) ListenToMainCamera();
}

// The keyword is global, so it is on just while the main camera renders; otherwise other cameras
// would draw with this fog too. Switching it off does not ask for DisableFog, so a change of that
// flag in between leaves nothing switched on.
void SkyboxRenderer::ListenToMainCamera() {
    _subscriptions += _mainCameraCallbackReceiver->OnCameraPreRender.Subscribe([this] {
        if (!DisableFog) Shader::GlobalKeywords().Enable(ShaderPropertyIds::UseTextureFog);
    });
    _subscriptions += _mainCameraCallbackReceiver->OnCameraPostRender.Subscribe(
        [] { Shader::GlobalKeywords().Disable(ShaderPropertyIds::UseTextureFog); });
}

Vector4 SkyboxRenderer::CalculateFogParams(const Camera& camera, Vector2 fogMinMax) {
    const Matrix4x4 projection = camera.ProjectionMatrix();
    // Projected depth does not grow evenly with distance, so both ends of the fog go through the
    // projection. The camera looks along negative z, hence the minus.
    const auto depthAt = [&](float part) {
        return projection.MultiplyPoint({0, 0, -Lerp(camera.NearClipPlane, camera.FarClipPlane, part)}).z;
    };
    const float end = depthAt(fogMinMax.y), height = end - depthAt(fogMinMax.x);
    // Depth times z plus w is (end - depth) / height. With the start at 0.9 and the end at 1 that
    // makes -10 and 10, and a depth of 0.95 gives 0.5. The two ends must differ, or height is
    // zero.
    return {0, 0, -1 / height, end / height};
}

void SkyboxRenderer::OnLateUpdate() {
    if (!_mainCamera) return;
    const Matrix4x4 worldToClip = WorldToClipOf(*_mainCamera);
    const Vector3 up = _skyboxDirection->Up();
    _skybox->SetMatrix("_ClipToWorld", worldToClip.Inverse());
    _skybox->SetVector("_SkyVector", {up.x, up.y, up.z, 0});
    // Decorations that are gone leave empty handles in the list, which are passed over.
    for (const Handle<SkyboxDecoration>& decoration : _decorations) {
        if (decoration) PlaceDecoration(*decoration, worldToClip);
    }
    _blitSkyboxMaterial->SetColor(ShaderPropertyIds::Color, _fogColor);
    Shader::Globals().SetVector("_FogParams", CalculateFogParams(*_mainCamera, _fogMinMax));
}

void SkyboxRenderer::PlaceDecoration(SkyboxDecoration& decoration, const Matrix4x4& worldToClip) const {
    const Vector3 direction = decoration.Direction;
    // Direction points from the decoration to the viewer, so for one in front it runs against the
    // camera's forward, and the product is negative.
    const bool isAhead = Dot(_mainCamera->GetTransform().Forward(), direction) < 0;
    decoration.Owner().SetActive(isAhead);
    // It can still be inactive after SetActive, when the component is disabled or an object above
    // it is switched off.
    if (!decoration.IsActiveAndEnabled()) return;
    // Leaves out the column of the translation, as if the decoration were endlessly far away: it
    // moves in the picture when the camera turns, but not when it travels.
    const auto row = [&](int index) {
        return worldToClip(index, 0) * direction.x + worldToClip(index, 1) * direction.y +
               worldToClip(index, 2) * direction.z;
    };
    // The reversed direction flips the sign of this row and of the others alike, so dividing by it
    // cancels that out.
    const float depth = row(3);
    if (depth == 0) return decoration.Owner().SetActive(false);
    // Stretches clip space, from -1 to 1, over the view of the sky camera: with a size of 5 and an
    // aspect of 2, the right edge lies at 10.
    const float halfHeight = _camera->OrthographicSize, halfWidth = halfHeight * _camera->Aspect();
    decoration.GetTransform().SetLocalPosition(
        {row(0) / depth * halfWidth, row(1) / depth * halfHeight, row(2) / depth});
}

void SkyboxRenderer::HandleOnPreRender() {
    // The last picture is released here and not in HandleOnPostRender, because there it is handed
    // on to the main camera, which has yet to use it.
    RenderTexture::ReleaseTemporary(_defaultRenderedTexture.Get());
    _defaultRenderedTexture = nullptr;
    if (!_mainCamera) return;
    if (!_targetTexture) {
        _defaultRenderedTexture = RenderTexture::GetTemporary({_mainCamera->PixelWidth(), _mainCamera->PixelHeight()});
    }
    RenderTexture& output = _targetTexture ? *_targetTexture : *_defaultRenderedTexture;
    RecordCommands(output);
    // Holds for this one picture; HandleOnPostRender puts the chosen target back.
    _camera->TargetTexture = output;
}

void SkyboxRenderer::RecordCommands(RenderTexture& output) {
    // The list stays attached to the camera from OnStart on, so without clearing it would grow
    // with each picture.
    _blitSkyboxCommand.Clear();
    _blitSkyboxCommand.GetTemporary(smallSky, {_backgroundTexture->Width(), _backgroundTexture->Height()});
    _blitSkyboxCommand.SetTarget(smallSky);
    _blitSkyboxCommand.DrawProcedural(6, *_skybox);
    // The sky is drawn just once, at the small size. One copy goes through the fog material into
    // the texture that the fog reads, the other goes unchanged to the output and is stretched
    // there.
    _blitSkyboxCommand.Blit(smallSky, *_backgroundTexture, _blitSkyboxMaterial.get());
    _blitSkyboxCommand.Blit(smallSky, output);
    _blitSkyboxCommand.ReleaseTemporary(smallSky);
}

void SkyboxRenderer::HandleOnPostRender() {
    _camera->TargetTexture = _targetTexture;
    auto* applier = _mainCamera ? _mainCamera->GetComponent<PostProcessApplier>() : nullptr;
    // With a target texture set there is no default picture, so the main camera is handed nothing.
    if (_defaultRenderedTexture && applier) applier->SetCurrentFrameSkyboxTexture(_defaultRenderedTexture.Get());
}

void SkyboxRenderer::OnDestroy() {
    Destroy(_callbackReceiver.Get());
    RenderTexture::ReleaseTemporary(_defaultRenderedTexture.Get());
    // Also when the main camera went first.
    if (_postProcessFlag && _backgroundTexture) _postProcessFlag->Unset(this);
    if (_mainCamera) _mainCamera->ClearFlags = _originalClearFlags;
}

void SkyboxRenderer::Describe(ComponentRecord<SkyboxRenderer>& record) {
    using Self = SkyboxRenderer;
    record.Fields<&Self::_camera, &Self::_skyboxDirection, &Self::_skybox, &Self::_fogColor, &Self::_fogMinMax,
                  &Self::_hasGlowingLights>();
    record.Injects<&Self::_mainCameraProvider, &Self::_postProcessFlag>();
}

void SkyboxDecorationInitializer::OnStart() {
    for (const Handle<Transform>& root : _decorationRoots) {
        for (int i = 0; i < root->ChildCount(); ++i) {
            Transform& child = root->GetChild(i);
            // The place serves as angles here and has to be read before the decoration is
            // registered, since PlaceDecoration later overwrites it with a spot in the picture.
            const Vector3 angles = child.LocalPosition();
            auto& decoration = child.Owner().AddComponent<SkyboxDecoration>();
            // The sideways angle turns about the y axis and the height about the x axis, so the
            // two change places: a child at (90, 0) looks a quarter turn to the side.
            decoration.Direction = Quaternion::Euler(angles.y, angles.x, 0) * Vector3::Forward;
            _skyboxRenderer->RegisterDecoration(decoration);
        }
    }
}

void SkyboxDecorationInitializer::Describe(ComponentRecord<SkyboxDecorationInitializer>& record) {
    using Self = SkyboxDecorationInitializer;
    record.Fields<&Self::_skyboxRenderer, &Self::_decorationRoots>();
}

}
