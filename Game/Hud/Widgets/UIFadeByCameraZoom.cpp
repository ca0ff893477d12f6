/*
 * Shows a canvas group during a pinch and fades it out afterwards. OnStart hides it and subscribes
 * to the start and the end of the gesture, which call Appear and Disappear.
 */
#include "Game/Hud/Widgets/UIFadeByCameraZoom.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Interface/CanvasGroup.h"
#include "World/Camera/Input/GestureHandler.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIFadeByCameraZoom> registeredUIFadeByCameraZoom;
}

void UIFadeByCameraZoom::OnStart() {
    _canvasGroup->Alpha = 0;
    PinchGesture& pinch = *_gestures->PinchGesture;
    _subscriptions += pinch.TransformStarted.Subscribe([this] { Appear(); });
    _subscriptions += pinch.TransformCompleted.Subscribe([this] { Disappear(); });
}

void UIFadeByCameraZoom::Appear() {
    // A fade still running from the last pinch would go on lowering the alpha that is set next.
    _fade.Kill();
    _canvasGroup->Alpha = 1;
}

void UIFadeByCameraZoom::Disappear() {
    _fade.Kill();
    _fade = DOFadeOut(*_canvasGroup, 1);
}

void UIFadeByCameraZoom::Describe(ComponentRecord<UIFadeByCameraZoom>& record) {
    using Self = UIFadeByCameraZoom;
    record.Fields<&Self::_canvasGroup>();
    record.Injects<&Self::_gestures>();
}

}
