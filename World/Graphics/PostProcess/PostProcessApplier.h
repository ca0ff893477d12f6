#pragma once

#include <vector>

#include "Base/Interface/WorldScreenShotService.h"
#include "Engine/Core/FunctionRef.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "World/Graphics/PostProcess/PostProcess.h"

namespace Nimb::Game {

// Leads what its camera draws through the steps that have registered, in their order.
class PostProcessApplier : public Component, public ICameraCallbacks, public Base::IPostProcess {
public:
    RenderTexture* TargetTexture() const override { return _targetTexture.Get(); }
    void SetTargetTexture(RenderTexture* texture) override;
    bool Active() const override;
    PostProcessMask CurrentMask() const;

    void AddPostprocess(Game::IPostProcess& step, PostProcessType type) { _postprocessList.push_back({step, type}); }
    void RemovePostprocess(const Game::IPostProcess& step);
    // Lies behind the next picture, if the camera keeps what is there.
    void SetCurrentFrameSkyboxTexture(RenderTexture* texture) { _skyboxRenderedTexture = texture; }
    RenderTargetSetting CalculateRenderTargetSetting() const;

    void OnAwake() override;
    void OnPreRender() override;
    void OnPostRender() override;
    static void Describe(ComponentRecord<PostProcessApplier>& record);

private:
    struct Step {
        Handle<Game::IPostProcess> Process;
        PostProcessType Type;
    };
    template <class Interface>
    void ForEachStep(FunctionRef<void(Interface&)> call) const;
    void CopyBackground(RenderTexture& target) const;
    void DrawSkyOnScreen();

    Handle<Camera> _camera;
    Optional<PostProcessFlag> _postProcessFlag;
    Handle<RenderTexture> _targetTexture;
    // What the camera draws into, while it draws.
    Handle<RenderTexture> _lastTempRenderTarget;
    std::vector<Step> _postprocessList;
    Handle<RenderTexture> _skyboxRenderedTexture;
    // Steps may come and go while the camera draws.
    bool _isDrawing = false;
};

// Draws the picture once more, through one material.
class SimpleEffectBehaviour : public Component, public IPostProcess, public IPostProcessCommand {
public:
    void SetMaterial(Material* material) { _material = material; }
    RenderTexture* ApplyCommand(RenderTexture* source) override;

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Handle<Material> _material;
    Handle<PostProcessApplier> _applier;
};

// Tells others about the pictures of its camera.
class CameraCallbackReceiver : public Component, public ICameraCallbacks {
public:
    Event<> OnCameraPreCull, OnCameraPreRender, OnCameraPostRender;

    // A new one for this alone.
    static CameraCallbackReceiver& AttachOnPreCull(Camera& camera, std::function<void()> action);

    void OnPreCull() override { OnCameraPreCull(); }
    void OnPreRender() override { OnCameraPreRender(); }
    void OnPostRender() override { OnCameraPostRender(); }

private:
    Subscription _preCull;
};

}
