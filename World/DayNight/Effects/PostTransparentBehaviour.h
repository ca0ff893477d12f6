#pragma once

#include "Engine/Tweens/Tween.h"
#include "World/DayNight/Fwd.h"
#include "World/Graphics/PostProcess/PostProcessApplier.h"

namespace Nimb::Game {

// Blends buildings that are drawn with post-transparent shaders over the finished picture. Unlike transparent ones they
// show neither their inside nor each other.
class PostTransparentBehaviour : public Component,
                                 public IPostProcess,
                                 public IPostProcessCommand,
                                 public IPostProcessPreRender {
public:
    // From fully visible.
    Tween SetAlpha(float alpha, float duration, Ease ease);
    // Until they are fully visible; then it is disabled.
    Tween Deactivate(float duration, Ease ease);

    void ApplyPreRender(Camera& camera) override;
    RenderTexture* ApplyCommand(RenderTexture* source) override;

    void OnAwake() override;
    void OnEnable() override { _applier->AddPostprocess(*this, PostProcessType::PostTransparent); }
    void OnDisable() override;

private:
    Tween FadeTo(float alpha, float duration, Ease ease);
    void Release();

    Owned<Material> _alphaBlend;
    Handle<PostProcessApplier> _applier;
    Handle<Camera> _camera;
    // What they are drawn into, while the camera draws.
    Handle<RenderTexture> _transparentTexture;
};

}
