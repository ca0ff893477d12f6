/*
 * Fades a canvas group to a given alpha and stops the tween before it, so that two fades never
 * pull at the same group.
 */
#include "Features/BuildMode/Editing/Wheel/CanvasGroupFader.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

Tween CanvasGroupFader::FadeTo(float alpha) {
    Tweens::Kill(*_canvasGroup);
    return TweenAlpha(*_canvasGroup, alpha, _duration);
}

void CanvasGroupFader::FadeInImmediately() {
    // A fade that still runs would overwrite the 1 in its next step.
    Tweens::Kill(*_canvasGroup);
    _canvasGroup->Alpha = 1;
}

void CanvasGroupFader::Describe(ComponentRecord<CanvasGroupFader>& record) {
    using Self = CanvasGroupFader;
    record.Fields<&Self::_canvasGroup, &Self::_outValue, &Self::_duration>();
}

namespace {
const RegisterComponent<CanvasGroupFader> registeredCanvasGroupFader;
}

}
