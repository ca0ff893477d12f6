/*
 * Sends what a camera draws through a chain of steps. OnPreRender points the camera at a temporary
 * texture, and OnPostRender puts the real target back, hands the texture from step to step and
 * copies the last one to that target. Both must run as a pair, with _isDrawing telling the second
 * whether the first took a texture. SimpleEffectBehaviour is one such step; CameraCallbackReceiver
 * only passes camera callbacks on.
 */
#include "World/Graphics/PostProcess/PostProcessApplier.h"

#include <algorithm>

#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<PostProcessApplier> registeredPostProcessApplier;
const RegisterComponent<SimpleEffectBehaviour> registeredSimpleEffectBehaviour;
const RegisterComponent<CameraCallbackReceiver> registeredCameraCallbackReceiver;

}

void PostProcessApplier::Describe(ComponentRecord<PostProcessApplier>& record) {
    record.Injects<&PostProcessApplier::_postProcessFlag>();
}

void PostProcessApplier::OnAwake() {
    _camera = GetComponent<Camera>();
    _targetTexture = _camera->TargetTexture;
}

void PostProcessApplier::SetTargetTexture(RenderTexture* texture) {
    // Kept apart from the camera's own field, which holds the temporary texture during drawing.
    _targetTexture = texture;
    _camera->TargetTexture = texture;
}

PostProcessMask PostProcessApplier::CurrentMask() const {
    return _postProcessFlag ? _postProcessFlag->Peek() : PostProcessMask::All;
}

// A step that the mask shuts out does not count: with a mask of 2, an SSOutline step gives 2 >> 4
// & 1, which is 0.
bool PostProcessApplier::Active() const {
    const PostProcessMask mask = CurrentMask();
    return std::ranges::any_of(_postprocessList,
                               [&](const Step& step) { return step.Process && Contains(mask, step.Type); });
}

void PostProcessApplier::RemovePostprocess(const Game::IPostProcess& step) {
    // Takes out the first entry only, so a step added twice stays once. An unknown step changes
    // nothing.
    const auto found = std::ranges::find(_postprocessList, &step, [](const Step& each) { return each.Process.Get(); });
    if (found != _postprocessList.end()) _postprocessList.erase(found);
}

template <class Interface>
void PostProcessApplier::ForEachStep(FunctionRef<void(Interface&)> call) const {
    const PostProcessMask mask = CurrentMask();
    // A copy, since a step may take itself out.
    for (const Step& step : std::vector(_postprocessList)) {
        // Steps that lack the interface, and those whose handle is empty, give null and are passed
        // over.
        auto* process = Contains(mask, step.Type) ? dynamic_cast<Interface*>(step.Process.Get()) : nullptr;
        if (process) call(*process);
    }
}

RenderTargetSetting PostProcessApplier::CalculateRenderTargetSetting() const {
    RenderTargetSetting setting{_camera->PixelWidth(), _camera->PixelHeight(), 24, RenderTextureFormat::Argb32};
    // Each step gets what the one before it returned, so the last one has the final word.
    ForEachStep<IPostProcessSetting>([&](IPostProcessSetting& step) { setting = step.ApplySettings(setting); });
    return setting;
}

void PostProcessApplier::CopyBackground(RenderTexture& target) const {
    // A camera that clears only depth expects a picture behind its own, which the temporary
    // texture does not have yet. The target's content goes before the sky.
    if (_camera->ClearFlags != CameraClearFlags::Depth) return;
    const RenderTexture* background = _targetTexture ? _targetTexture.Get() : _skyboxRenderedTexture.Get();
    if (background) Graphics::Blit(background, &target);
}

// Or the picture before would shine through where nothing stands.
void PostProcessApplier::DrawSkyOnScreen() {
    // Taken out whether it is drawn or not, so a sky serves one picture only.
    const Handle<RenderTexture> sky = std::exchange(_skyboxRenderedTexture, nullptr);
    if (sky && !_targetTexture && _camera->ClearFlags == CameraClearFlags::Depth) Graphics::Blit(sky.Get(), nullptr);
}

void PostProcessApplier::OnPreRender() {
    _isDrawing = Active();
    if (!_isDrawing) return DrawSkyOnScreen();
    _lastTempRenderTarget = RenderTexture::GetTemporary(CalculateRenderTargetSetting());
    CopyBackground(*_lastTempRenderTarget);
    // Before the steps are called, so that they find the camera with the texture it will draw
    // into.
    _camera->TargetTexture = _lastTempRenderTarget;
    ForEachStep<IPostProcessPreRender>([&](IPostProcessPreRender& step) { step.ApplyPreRender(*_camera); });
}

void PostProcessApplier::OnPostRender() {
    // Asks the flag and not Active, since the steps or the mask may have changed since
    // OnPreRender.
    if (!std::exchange(_isDrawing, false)) return;
    _camera->TargetTexture = _targetTexture;
    // The sky was used in CopyBackground at the latest; DrawSkyOnScreen, which drops it otherwise,
    // did not run this time.
    _skyboxRenderedTexture = nullptr;
    ForEachStep<IPostProcessCommand>(
        [&](IPostProcessCommand& step) { _lastTempRenderTarget = step.ApplyCommand(_lastTempRenderTarget.Get()); });
    Graphics::Blit(_lastTempRenderTarget.Get(), _targetTexture.Get());
    // A command gives back its source or releases it for another, so one texture is left to
    // release here.
    RenderTexture::ReleaseTemporary(_lastTempRenderTarget.Get());
    _lastTempRenderTarget = nullptr;
}

void SimpleEffectBehaviour::OnAwake() { _applier = GetComponent<PostProcessApplier>(); }
void SimpleEffectBehaviour::OnEnable() {
    // The applier is looked up but not added, so without one on the object the effect does
    // nothing.
    if (_applier) _applier->AddPostprocess(*this, PostProcessType::SimpleEffect);
}
void SimpleEffectBehaviour::OnDisable() {
    if (_applier) _applier->RemovePostprocess(*this);
}

RenderTexture* SimpleEffectBehaviour::ApplyCommand(RenderTexture* source) {
    // Without a material the same texture goes on, and nothing is taken or released.
    if (!_material) return source;
    const RenderTextureDescription description{source->Width(), source->Height(), 0, source->Description().Format};
    RenderTexture* changed = RenderTexture::GetTemporary(description);
    Graphics::Blit(source, changed, _material.Get());
    RenderTexture::ReleaseTemporary(source);
    return changed;
}

CameraCallbackReceiver& CameraCallbackReceiver::AttachOnPreCull(Camera& camera, std::function<void()> action) {
    auto& receiver = camera.Owner().AddComponent<CameraCallbackReceiver>();
    // The receiver holds the action, so what it captures has to live as long as the receiver can
    // call it.
    receiver._preCull = receiver.OnCameraPreCull.Subscribe(std::move(action));
    return receiver;
}

}
