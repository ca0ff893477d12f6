/*
 * Lets a camera draw into a second, temporary texture and then blends that texture over the
 * picture through a material whose transparency is tweened. ApplyPreRender and ApplyCommand work
 * as a pair: the first borrows the texture, the second blends it and gives it back. OnDisable
 * gives it back as well, in case the pair was interrupted.
 */
#include "World/DayNight/Effects/PostTransparentBehaviour.h"

#include "Engine/Objects/SceneObject.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PostTransparentBehaviour> registeredPostTransparentBehaviour;
}

void PostTransparentBehaviour::OnAwake() {
    _alphaBlend = MakeOwned<Material>("Nimb/PostTransparency");
    // They turn pale instead of clear, or the street would show through all houses.
    _alphaBlend->SetColor("_Tint", {0.84f, 0.92f, 0.9f, 0.62f});
    _alphaBlend->SetFloat("_Solidness", 0.78f);
    _applier = Owner().GetOrAddComponent<PostProcessApplier>();
}

void PostTransparentBehaviour::OnDisable() {
    if (_applier) _applier->RemovePostprocess(*this);
    Release();
}

void PostTransparentBehaviour::ApplyPreRender(Camera& camera) {
    // The camera must have a target texture by now; the temporary takes its size, so that both
    // cover each other exactly.
    const RenderTexture& target = *camera.TargetTexture;
    _transparentTexture = RenderTexture::GetTemporary({target.Width(), target.Height()});
    _camera = camera;
    camera.SecondTarget = _transparentTexture;
}

RenderTexture* PostTransparentBehaviour::ApplyCommand(RenderTexture* source) {
    // Blends into the source itself, so the same texture can be returned for whatever follows.
    if (_transparentTexture) Graphics::Blit(_transparentTexture.Get(), source, _alphaBlend.get());
    Release();
    return source;
}

void PostTransparentBehaviour::Release() {
    // The camera lets go first, or it would go on drawing into a texture that has been returned
    // and may be lent to others.
    if (_camera) _camera->SecondTarget = nullptr;
    RenderTexture::ReleaseTemporary(_transparentTexture.Get());
    _transparentTexture = nullptr;
}

Tween PostTransparentBehaviour::FadeTo(float alpha, float duration, Ease ease) {
    // Stops a fade still running on this material, or two tweens would write the transparency in
    // turn.
    Tweens::Kill(*_alphaBlend);
    Material& material = *_alphaBlend;
    return TweenValue<float>([&material] { return material.GetFloat(ShaderPropertyIds::Transparency); },
                             [&material](float value) { material.SetFloat(ShaderPropertyIds::Transparency, value); },
                             alpha, duration)
        .SetEase(ease)
        .SetTarget(material);
}

Tween PostTransparentBehaviour::SetAlpha(float alpha, float duration, Ease ease) {
    // With an alpha of 0.3 the fade runs from 1 to 0.3, even if an earlier one had stopped at 0.5.
    _alphaBlend->SetFloat(ShaderPropertyIds::Transparency, 1);
    return FadeTo(alpha, duration, ease);
}

Tween PostTransparentBehaviour::Deactivate(float duration, Ease ease) {
    return FadeTo(1, duration, ease).OnComplete([this] { SetEnabled(false); });
}

}
