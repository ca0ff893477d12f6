/*
 * Fades the talk bubble out over 0.3 seconds and puts its opacity back on disable, so that a
 * pooled bubble can be shown again.
 */
#include "Features/PipoControl/Residents/UIVillagerTalkBubble.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Base/Scenes/Tweens.h"
#include "Engine/Interface/CanvasGroup.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVillagerTalkBubble> registeredUIVillagerTalkBubble;
}

Task<> UIVillagerTalkBubble::PlayHideTweenAsync() {
    constexpr float seconds = 0.3f;
    if (!IsActiveAndEnabled()) return {};
    _hiding = DOFadeOut(*_canvasGroup, seconds);
    return WaitAsync(_hiding);
}

void UIVillagerTalkBubble::OnDisable() {
    // Stopped before the reset, since a fade still running could write its next value over the 1.
    _hiding.Kill();
    _canvasGroup->Alpha = 1;
}

void UIVillagerTalkBubble::Describe(ComponentRecord<UIVillagerTalkBubble>& record) {
    using Self = UIVillagerTalkBubble;
    record.Fields<&Self::_canvasGroup>();
    record.Operations<&Self::HandleOnClick>();
}

}
