/*
 * Blurs a camera's picture with a two-pass filter at a reduced size, and lets tweens or an
 * animation set the strength. The driving components add a BlurBehaviour to the camera's object
 * when they are enabled, write its BlurResolution and BlurFactor, and destroy it when they are
 * disabled. While it is on, the blur is registered with the PostProcessApplier of that object,
 * which it reaches through ApplySettings for the size and ApplyCommand for the drawing.
 */
#include "World/DayNight/Effects/BlurBehaviour.h"

#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<BlurBehaviour> registeredBlurBehaviour;
const RegisterComponent<PinCameraBlurTweenBehaviour> registeredPinCameraBlurTweenBehaviour;
const RegisterComponent<WorldCameraBlurTweenBehaviour> registeredWorldCameraBlurTweenBehaviour;
const RegisterComponent<WorldCameraBlurAnimationBehaviour> registeredWorldCameraBlurAnimationBehaviour;
constexpr int blurIterations = 2;

}

void BlurBehaviour::OnAwake() {
    _material = MakeOwned<Material>("Nimb/Blur");
    _applier = Owner().GetOrAddComponent<PostProcessApplier>();
}

void BlurBehaviour::OnDisable() {
    // The applier may already be gone when the whole object is torn down.
    if (_applier) _applier->RemovePostprocess(*this);
}

// Mixes linearly between the full size at factor 0 and a picture of height BlurResolution at
// factor 1, keeping the aspect ratio. For 1920 x 1080, a resolution of 400 and a factor of 0.5,
// blurredWidth is 711 and the result 1316 x 740. A picture lower than BlurResolution grows
// instead. pixelHeight is a divisor and must not be 0.
Vector2Int BlurBehaviour::CalculatePreferredSize(int pixelWidth, int pixelHeight, float factor) const {
    const auto width = static_cast<float>(pixelWidth), height = static_cast<float>(pixelHeight);
    const float blurredWidth = std::nearbyint(BlurResolution / height * width);
    return {static_cast<int>(std::nearbyint((blurredWidth - width) * factor + width)),
            static_cast<int>(std::nearbyint((BlurResolution - height) * factor + height))};
}

RenderTargetSetting BlurBehaviour::ApplySettings(RenderTargetSetting setting) {
    const Vector2Int size = CalculatePreferredSize(setting.Width, setting.Height, BlurFactor);
    setting.Width = size.x;
    setting.Height = size.y;
    return setting;
}

void BlurBehaviour::RecordCommands(RenderTexture& source) {
    const InternedText half("_BlurTemporary");
    // The list is kept between calls, so without this the passes of earlier pictures would pile up
    // in it.
    _commands.Clear();
    _commands.GetTemporary(half, {source.Width(), source.Height(), 0, source.Description().Format});
    // A round goes from source to the temporary with the factor in x, then back with the factor in
    // y. The result therefore ends in source after any number of rounds, which is why ApplyCommand
    // can return its own argument.
    for (int i = 0; i < blurIterations; ++i) {
        _commands.SetGlobalVector("_EffectFactor", {BlurFactor * 0.5f, 0, 0, 0});
        _commands.Blit(source, half, _material.get());
        _commands.SetGlobalVector("_EffectFactor", {0, BlurFactor * 0.5f, 0, 0});
        _commands.Blit(half, source, _material.get());
    }
    _commands.ReleaseTemporary(half);
}

RenderTexture* BlurBehaviour::ApplyCommand(RenderTexture* source) {
    RecordCommands(*source);
    _commands.Execute();
    return source;
}

void CameraBlurTweenBehaviourBase::OnEnable() {
    _blur = Camera().Owner().AddComponent<BlurBehaviour>();
    // A new BlurBehaviour has a factor of 1, so it stays off until BlurTo has set its values.
    _blur->SetEnabled(false);
}

void CameraBlurTweenBehaviourBase::OnDisable() { Destroy(_blur.Get()); }

void CameraBlurTweenBehaviourBase::BlurTo(float from, float to) {
    // Set before the blur is turned on, so that it starts at from and not at a value left by the
    // last tween.
    _blur->BlurResolution = _targetResolution;
    _blur->BlurFactor = from;
    _blur->SetEnabled(true);
    BlurBehaviour& blur = *_blur;
    // The lambdas hold a plain reference, not the handle, so the blur has to outlive the tween.
    _tween = TweenValue<float>([&blur] { return blur.BlurFactor; }, [&blur](float factor) { blur.BlurFactor = factor; },
                               to, Duration);
    _tween.SetDelay(Delay).SetEase(_easeType).SetTarget(blur);
}

void CameraBlurTweenBehaviourBase::PlayBackward() {
    BlurTo(_targetFactor, 0);
    // At factor 0 the passes would still run without effect, so the blur is turned off. This must
    // follow BlurTo, which creates the tween it is attached to.
    _tween.OnComplete([this] { _blur->SetEnabled(false); });
}

void CameraBlurTweenBehaviourBase::Describe(ComponentRecord<CameraBlurTweenBehaviourBase>& record) {
    using Self = CameraBlurTweenBehaviourBase;
    record.Extends<CustomTweenBase>();
    record.Fields<&Self::_targetFactor, &Self::_targetResolution, &Self::_easeType>();
}

void PinCameraBlurTweenBehaviour::Describe(ComponentRecord<PinCameraBlurTweenBehaviour>& record) {
    record.Extends<CameraBlurTweenBehaviourBase>();
    record.Injects<&PinCameraBlurTweenBehaviour::_camera>();
}
void WorldCameraBlurTweenBehaviour::Describe(ComponentRecord<WorldCameraBlurTweenBehaviour>& record) {
    record.Extends<CameraBlurTweenBehaviourBase>();
    record.Injects<&WorldCameraBlurTweenBehaviour::_camera>();
}

void WorldCameraBlurAnimationBehaviour::OnEnable() {
    _blur = _camera->Owner().AddComponent<BlurBehaviour>();
    // Copies the settings at once, or the new blur would keep its defaults, on and at full factor,
    // until the next update.
    OnUpdate();
}

void WorldCameraBlurAnimationBehaviour::OnUpdate() {
    if (!_blur) return;
    _blur->SetEnabled(_enabled);
    _blur->BlurResolution = _resolution;
    _blur->BlurFactor = _factor;
}

void WorldCameraBlurAnimationBehaviour::OnDisable() { Destroy(_blur.Get()); }

void WorldCameraBlurAnimationBehaviour::Describe(ComponentRecord<WorldCameraBlurAnimationBehaviour>& record) {
    using Self = WorldCameraBlurAnimationBehaviour;
    record.Fields<&Self::_enabled, &Self::_factor, &Self::_resolution>();
    record.Injects<&Self::_camera>();
}

}
