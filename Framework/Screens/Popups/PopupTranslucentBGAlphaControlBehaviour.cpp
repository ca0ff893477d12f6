/*
 * Holds the joint darkness of popup backgrounds at or below _maxAlpha and lets it fade slowly once
 * they go. Each OnLateUpdate first dims the tracked backgrounds, from the newest to the oldest,
 * and then lets the shade add what the fading darkness still lacks. Init has to run before the
 * first update, as it creates the shade.
 */
#include "Framework/Screens/Popups/PopupTranslucentBGAlphaControlBehaviour.h"

#include <ranges>

#include "Base/Numbers/Vectors.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"

namespace Nimb::Framework {

void PopupTranslucentBGAlphaControlBehaviour::Init(const PopupAssetCatalog& catalog) {
    const auto* image =
        catalog.TouchBlockTranslucent ? catalog.TouchBlockTranslucent->GetComponent<UIImage>() : nullptr;
    if (image) _maxAlpha = image->Color.a;
    _shade = Owner().AddComponent<UIImage>();
    _shade->RaycastTarget = false;
    _shade->SetEnabled(false);
}

void PopupTranslucentBGAlphaControlBehaviour::Track(SceneObject& background) {
    if (auto* image = background.GetComponent<UIImage>()) {
        _popups.push_back({image, background.GetOrAddComponent<CanvasGroup>()});
    }
}

void PopupTranslucentBGAlphaControlBehaviour::OnLateUpdate() {
    constexpr float stay = 0.15f, fade = 0.2f;
    const float covered = LightenBackgrounds();
    // Growing darkness counts at once and winds up the timer. When less is covered, _darkness
    // keeps its value for 0.15 seconds and then fades over 0.2: with 0.1 seconds left, half of it
    // is wanted.
    if (covered >= _darkness) {
        _darkness = covered;
        _secondsToBright = stay + fade;
    }
    _secondsToBright -= Time::UnscaledDelta();
    const float wanted = _darkness * std::clamp(_secondsToBright / fade, 0.0f, 1.0f);
    _shade->SetEnabled(wanted > covered);
    // Solves covered + (1 - covered) * a = wanted for a. With 0.3 covered and 0.65 wanted, the
    // shade gets 0.5.
    if (wanted > covered) _shade->Color = {0, 0, 0, (wanted - covered) / (1 - covered)};
}

float PopupTranslucentBGAlphaControlBehaviour::LightenBackgrounds() {
    std::erase_if(_popups, [](const Background& popup) { return !popup.Image; });
    float covered = 0;
    for (const Background& popup : _popups | std::views::reverse) {
        const float alpha = popup.Image->Color.a;
        if (!popup.Image->IsActiveAndEnabled() || Approximately(alpha, 0)) continue;
        float& shown = popup.Group->Alpha;
        // Also keeps the division by 1 - covered below from dividing by zero.
        if (Approximately(covered, 1)) {
            shown = 0;
        } else if (covered + (1 - covered) * alpha >= _maxAlpha) {
            // Shows just enough to reach the limit. With a limit of 0.6, 0.2 covered and an alpha
            // of 0.8, the group gets 0.4 / 0.8 / 0.8 = 0.625.
            shown = std::clamp((_maxAlpha - covered) / (1 - covered) / alpha, 0.0f, 1.0f);
        } else {
            shown = 1;
        }
        covered = std::clamp(covered + (1 - covered) * alpha * shown, 0.0f, _maxAlpha);
    }
    return covered;
}

}
