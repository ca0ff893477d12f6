/*
 * Adds a glow to the rendered image whose strength follows the night. OnUpdate derives a
 * multiplier from the global phase, unless told to ignore it, and SetMultiplier joins or leaves
 * the PostProcessApplier as the multiplier crosses zero. ApplySettings asks for a format and
 * ApplyCommand draws: it extracts the bright parts at reduced size, spreads them and combines them
 * with the source.
 */
#include "World/DayNight/Effects/BloomBehaviour.h"

#include "Engine/Objects/SceneObject.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Framework/System/Performance/QualityConfiguration.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<BloomBehaviour> registeredBloomBehaviour;
// The values are passed to Blit as pass indices, so their order must match the passes of the
// shader.
enum BloomPass { BrightPass, SpreadPass, CombinePass };

// Half or a quarter of the size, and through the material.
RenderTexture* SpreadBloom(RenderTexture* source, Vector2Int size, const Material& material) {
    RenderTexture* spread = RenderTexture::GetTemporary({size.x, size.y, 0, source->Description().Format});
    Graphics::Blit(source, spread, &material, SpreadPass);
    // The source is given back once it has been drawn, so callers must go on with the returned
    // texture.
    RenderTexture::ReleaseTemporary(source);
    return spread;
}

}

void BloomBehaviour::OnAwake() {
    _material = MakeOwned<Material>("Nimb/Bloom");
    // Needed before the multiplier first rises above 0, as SetMultiplier cannot register without
    // an applier.
    _applier = Owner().GetOrAddComponent<PostProcessApplier>();
}

void BloomBehaviour::OnUpdate() {
    if (_ignoreGlobalPhase) return;
    // DayAmount is a lower bound: with 0.5, a night of 0.3 still gives 0.5.
    SetMultiplier(std::max(Shader::Globals().GetVector(ShaderPropertyIds::GlobalPhase).z, DayAmount));
}

void BloomBehaviour::SetMultiplier(float multiplier) {
    // Stored even while the component is off, so that OnEnable can pick it up.
    _amountMultiplier = multiplier;
    const bool shines = multiplier > 0 && IsActiveAndEnabled();
    // Going from 0 to 0.4 registers; from 0.4 to 0.8 changes just the stored amount.
    if (std::exchange(_shines, shines) == shines || !_applier) return;
    if (shines) {
        _applier->AddPostprocess(*this, PostProcessType::Bloom);
    } else {
        _applier->RemovePostprocess(*this);
    }
}

RenderTargetSetting BloomBehaviour::ApplySettings(RenderTargetSetting setting) {
    // Lights are brighter than white.
    const bool isHigh = QualityConfiguration::Instance().GetNightColorQuality() == NightColorQuality::High;
    setting.Format = isHigh ? RenderTextureFormat::ArgbHalf : RenderTextureFormat::Rgb111110Float;
    return setting;
}

RenderTexture* BloomBehaviour::ApplyCommand(RenderTexture* source) {
    const Vector2Int screen = Graphics::ScreenSize();
    const Vector2Int quarter{screen.x / 4, screen.y / 4}, eighth{screen.x / 8, screen.y / 8};
    // A screen side under 8 pixels divides down to 0, which is no usable texture size. The source
    // then goes back unreleased.
    if (eighth.x == 0 || eighth.y == 0) return source;
    _material->SetFloat("_BlurAmount", BlurAmount * 0.5f);
    _material->SetFloat("_FadeAmount", FadeAmount);
    const RenderTextureFormat format = source->Description().Format;
    RenderTexture* shine = RenderTexture::GetTemporary({quarter.x, quarter.y, 0, format});
    Graphics::Blit(source, shine, _material.get(), BrightPass);
    // For a 1920 by 1080 screen the shine goes from 480 by 270 down to 240 by 135 and back up,
    // spreading at both steps.
    shine = SpreadBloom(shine, eighth, *_material);
    shine = SpreadBloom(shine, quarter, *_material);

    _material->SetFloat("_BloomAmount", BloomAmount * _amountMultiplier);
    _material->SetTexture("_BloomTex", shine);
    RenderTexture* combined = RenderTexture::GetTemporary({source->Width(), source->Height(), 0, format});
    Graphics::Blit(source, combined, _material.get(), CombinePass);
    // Both are read by the combining pass, so they can be released only after it. The caller
    // receives the combined texture in place of the source.
    RenderTexture::ReleaseTemporary(shine);
    RenderTexture::ReleaseTemporary(source);
    return combined;
}

void BloomBehaviour::Describe(ComponentRecord<BloomBehaviour>& record) {
    using Self = BloomBehaviour;
    record.Fields<&Self::BloomAmount, &Self::DayAmount, &Self::BlurAmount, &Self::FadeAmount,
                  &Self::_ignoreGlobalPhase>();
}

}
