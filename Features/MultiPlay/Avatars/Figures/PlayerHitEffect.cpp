/*
 * Flashes a character in a translucent colour for a set number of periods and spawns a visual
 * effect at his skeleton. PlayHitEffect resets the clock and enables the component, and OnUpdate
 * then recolours him each frame until time is up, clears the overlay and disables the component
 * again.
 */
#include "Features/MultiPlay/Avatars/Figures/PlayerHitEffect.h"

#include <cmath>

#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/PipoControl/Things/PlayRoom.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<PlayerHitEffect> registeredPlayerHitEffect;
}

void PlayerHitEffect::PlayHitEffect() {
    const Handle<SceneObject>& effect = _multiPlayConstSettings->HitEffectVfxTemplate;
    if (effect) Templates::Instantiate(*effect, &_pipoBaseSkeleton->GetTransform(), *_container);
    _elapsed = 0;
    ShowColor();
    SetEnabled(true);
}

void PlayerHitEffect::OnUpdate() {
    _elapsed += Time::Delta();
    const MultiPlayConstSettings& settings = *_multiPlayConstSettings;
    // With a period of 0.2 and 3 repeats, he flashes for 0.6 seconds.
    if (_elapsed <= settings.HitEffectPeriod * static_cast<float>(settings.HitEffectRepeat)) return ShowColor();
    _pipoBaseSkeleton->MaterialSet().ClearOverlayColor();
    SetEnabled(false);
}

void PlayerHitEffect::ShowColor() {
    const float periods = _elapsed / _multiPlayConstSettings->HitEffectPeriod;
    Color color = _multiPlayConstSettings->HitEffectOverlayColor;
    // The fraction is the place within the current period: 0.5 seconds at a period of 0.2 is 2.5
    // periods, so the curve is read at 0.5.
    color.a *= _multiPlayConstSettings->HitEffectOverlayColorIntensityCurve.Evaluate(periods - std::floor(periods));
    _pipoBaseSkeleton->MaterialSet().ApplyOverlayColor(color);
}

void PlayerHitEffect::Describe(ComponentRecord<PlayerHitEffect>& record) {
    using Self = PlayerHitEffect;
    record.Fields<&Self::_pipoBaseSkeleton>();
    record.Injects<&Self::_multiPlayConstSettings, &Self::_container>();
}

}
