/*
 * Draws a picture for one camera, and a frame by doing so for the enabled cameras in turn. Take
 * culls into _seen and _shading, collects from these into _visible and _casters, and then draws,
 * with callbacks in between. Renderers are kept as handles from step to step, because callbacks
 * may destroy them. The constructor notes the current camera, view and target and the destructor
 * puts them back, so a callback may render another camera in the middle of a picture.
 */
#include "Engine/Rendering/CameraPicture.h"

#include <cmath>
#include <numbers>

#include "Engine/Core/Log.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

const Material& SkyMaterial() {
    static const Material material("Nimb/Sky");
    return material;
}

}

CameraPicture::CameraPicture(Camera& camera)
    : _hold(camera),
      _camera(camera),
      _outerCamera(Graphics::CurrentCamera()),
      _outerView(Graphics::ActiveView()),
      _outerTarget(Graphics::ActiveTarget()),
      _firstOwnDraw(FrameDraws().size()) {
    SetCurrentCamera(&camera);
}

CameraPicture::~CameraPicture() {
    SetCurrentCamera(_outerCamera);
    Graphics::SetActiveView(_outerView);
    Graphics::SetActiveTarget(_outerTarget.Get());
    // What was drawn for this picture would come twice if the camera took another one in the same frame.
    auto& draws = FrameDraws();
    // Goes backwards, so that erasing does not shift what is still to be looked at. Entries from
    // before this picture, and those for other cameras or for none, stay.
    for (std::size_t i = draws.size(); i > _firstOwnDraw; --i) {
        if (draws[i - 1].Camera == &_camera) draws.erase(draws.begin() + static_cast<std::ptrdiff_t>(i - 1));
    }
}

RenderTexture* CameraPicture::Target() {
    // Goes by the current camera and not by _camera, so during a nested picture it is the inner
    // one's target. Null means the screen, or no camera at all.
    const Camera* camera = Graphics::CurrentCamera();
    return camera ? camera->TargetTexture.Get() : nullptr;
}

template <class Call>
void CameraPicture::TellComponents(Call call) {
    for (ICameraCallbacks* callbacks : _camera.Owner().GetComponents<ICameraCallbacks>()) {
        const auto* component = dynamic_cast<const Component*>(callbacks);
        // Asked anew at each call, so a component that is switched off in OnPreCull gets no
        // OnPreRender.
        if (component && component->IsActiveAndEnabled()) RunLogged([&] { call(*callbacks); }, component);
    }
}

void CameraPicture::Take() {
    TellComponents([](ICameraCallbacks& callbacks) { callbacks.OnPreCull(); });
    RunLogged([this] { Camera::OnAnyPreCull()(_camera); });
    SunShadows shadows(_camera);
    // Has to follow OnPreCull, or objects that are switched on there would be missing from the
    // picture.
    Cull(shadows);
    for (const Handle<Renderer>& renderer : _seen) {
        if (renderer) RunLogged([&] { renderer->OnWillRender(_camera); }, renderer.Get());
    }
    TellComponents([](ICameraCallbacks& callbacks) { callbacks.OnPreRender(); });
    // Only now, since the callbacks may have destroyed meshes and materials.
    Collect(shadows);
    shadows.Prepare(_casters);
    Begin();
    Draw();
    ApplyImageEffects();
    TellComponents([](ICameraCallbacks& callbacks) { callbacks.OnPostRender(); });
}

void CameraPicture::Cull(SunShadows& shadows) {
    const Frustum frustum(_camera.ProjectionMatrix() * _camera.WorldToCameraMatrix());
    const auto judge = [&](Renderer& renderer) {
        const Bounds bounds = renderer.WorldBounds();
        if (frustum.Intersects(bounds)) _seen.emplace_back(renderer);
        // Tested apart from the frustum, since an object out of view can still throw its shadow
        // into it.
        if (renderer.ShadowCasting == ShadowCastingMode::Off || !shadows.MayComeFrom(bounds)) return;
        _shading.emplace_back(renderer);
        shadows.Include(bounds);
    };
    for (Renderer* renderer : Renderer::All()) {
        if (_camera.SeesLayer(renderer->Owner().Layer)) RunLogged([&] { judge(*renderer); }, renderer);
    }
}

void CameraPicture::Collect(SunShadows& shadows) {
    Graphics::SetActiveView({_camera.WorldToCameraMatrix(), _camera.ProjectionMatrix()});
    const auto collect = [](const std::vector<Handle<Renderer>>& renderers, DrawList& list) {
        for (const Handle<Renderer>& renderer : renderers) {
            // The callbacks since Cull may have emptied the handle or switched the renderer off.
            if (!renderer || !renderer->IsActiveAndEnabled()) continue;
            RunLogged([&] { renderer->Collect(list); }, renderer.Get());
        }
    };
    collect(_seen, _visible);
    collect(_shading, _casters);
    CollectFrameDraws(shadows);
    _visible.Sort();
}

void CameraPicture::CollectFrameDraws(SunShadows& shadows) {
    for (FrameDraw& draw : FrameDraws()) {
        // A draw made for one camera ignores layers; the others go by the camera's mask.
        const bool isMeant = draw.Camera ? draw.Camera == &_camera : _camera.SeesLayer(draw.Layer);
        if (!isMeant || !draw.Mesh || !draw.Material) continue;
        DrawItem item = draw.Item;
        item.Mesh = draw.Mesh.Get();
        item.Material = draw.Material.Get();
        // Points into the entry, so the frame draws must stay in place until the lists are drawn.
        item.Properties = &draw.Properties;
        if (draw.Instances.Count > 0) item.Instances = &draw.Instances;
        _visible.Add(item);
        if (item.Shadows == ShadowCastingMode::Off) continue;
        _casters.Add(item);
        // Frame draws are not measured, so there are no bounds to fit the shadows to.
        shadows.IncludeEverything();
    }
}

void CameraPicture::Begin() {
    Graphics::SetActiveTarget(_camera.TargetTexture.Get(), _camera.SecondTarget.Get());
    Graphics::SetActiveView({_camera.WorldToCameraMatrix(), _camera.ProjectionMatrix()});
    // Nothing keeps colour and depth, Depth keeps the colour, and SolidColor and Skybox clear
    // both, the latter with the sky drawn on top.
    if (_camera.ClearFlags == CameraClearFlags::Nothing) return;
    const bool keepsColor = _camera.ClearFlags == CameraClearFlags::Depth;
    Graphics::Clear(keepsColor ? ClearDepth : ClearAll, _camera.BackgroundColor);
    if (_camera.ClearFlags == CameraClearFlags::Skybox) Graphics::DrawProceduralNow(6, SkyMaterial());
}

void CameraPicture::Draw() {
    Run(CameraEvent::BeforeOpaque);
    _visible.DrawOpaque();
    Run(CameraEvent::AfterOpaque);
    _visible.DrawTransparent();
    Run(CameraEvent::AfterTransparent);
    Run(CameraEvent::AfterEverything);
}

void CameraPicture::Run(CameraEvent event) {
    // A copy, since a list may attach or detach others.
    for (const auto& attached : std::vector(_camera._commandLists)) {
        // A list that was detached a moment ago is still in the copy and runs once more; a
        // destroyed one has an empty handle and is skipped.
        if (attached.event != event || !attached.list) continue;
        RunLogged([&] { attached.list->Execute(); });
        Graphics::SetActiveTarget(_camera.TargetTexture.Get(), _camera.SecondTarget.Get());
    }
}

void CameraPicture::ApplyImageEffects() {
    for (IImageEffect* effect : _camera.Owner().GetComponents<IImageEffect>()) {
        const auto* component = dynamic_cast<const Component*>(effect);
        if (!component || !component->IsActiveAndEnabled()) continue;
        // The effect reads from a copy while it draws to the target. The copy is taken anew for
        // each effect and so holds what the one before it left.
        RenderTexture* source = RenderTexture::GetTemporary({_camera.PixelWidth(), _camera.PixelHeight()});
        Graphics::Blit(_camera.TargetTexture.Get(), source);
        RunLogged([&] { effect->OnRenderImage(*source, _camera.TargetTexture.Get()); }, component);
        RenderTexture::ReleaseTemporary(source);
    }
}

namespace Graphics {

void RenderFrame() {
    // Waves that take whole parts of this long go on without a jump.
    constexpr double longestWave = 10 * std::numbers::pi;
    // Wrapped as a double, since a float near 100000 moves in steps of about 0.008. At 100 seconds
    // the result is about 5.75, and sin(0.2 * t) ends its round just at the wrap.
    Shader::Globals().SetFloat("_Seconds", static_cast<float>(std::fmod(Time::Now(), longestWave)));
    for (Camera* camera : Camera::All()) {
        // The callbacks of an earlier camera may have switched this one off since the list was
        // made.
        if (camera->IsActiveAndEnabled()) RunLogged([&] { camera->Render(); }, camera);
    }
    // Only after the last camera, as each picture picks its draws from this list.
    FrameDraws().clear();
    GraphicsDevice::Current().EndFrame();
    RenderTexture::TrimTemporaries();
}

}

}
