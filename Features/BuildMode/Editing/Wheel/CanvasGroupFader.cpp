#include "Features/BuildMode/Editing/Wheel/CanvasGroupFader.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

Tween CanvasGroupFader::FadeTo(float alpha) {
    Tweens::Kill(*_canvasGroup);
    return TweenAlpha(*_canvasGroup, alpha, _duration);
}

void CanvasGroupFader::FadeInImmediately() {
    Tweens::Kill(*_canvasGroup);
    _canvasGroup->Alpha = 1;
}

void CanvasGroupFader::Describe(ComponentRecord<CanvasGroupFader>& record) {
    record.Field<&CanvasGroupFader::_canvasGroup>();
    record.Field<&CanvasGroupFader::_outValue>();
    record.Field<&CanvasGroupFader::_duration>();
}

namespace {
const RegisterComponent<CanvasGroupFader> registeredCanvasGroupFader;
}

}
