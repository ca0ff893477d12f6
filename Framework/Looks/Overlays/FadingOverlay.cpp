/*
 * Fades a graphic with a single tween, played backwards to show and forwards to hide. The first
 * smooth Show() makes it and later calls reuse it. Both a finished fade and an immediate hide end
 * in Deactivate(), which switches the object off before calling back.
 */
#include "Framework/Looks/Overlays/FadingOverlay.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Engine/Interface/Graphic.h"

namespace Nimb::Framework {

FadingOverlay::FadingOverlay(Graphic& graphic, std::function<void()> onHidden)
    : _graphic(graphic), _onHidden(std::move(onHidden)) {
    graphic.Owner().SetActive(false);
}

void FadingOverlay::Show(Fading fading) {
    if (!_graphic->Owner().IsActiveSelf()) {
        _graphic->RaycastTarget = true;
        _graphic->Owner().SetActive(true);
    }
    if (fading == Fading::None) {
        // What an earlier fade has left would be invisible, or go on to hide it.
        _fadeOutTweener.Rewind();
        return;
    }
    if (!_fadeOutTweener.IsActive()) MakeFadeOut();
    _fadeOutTweener.PlayBackwards();
}

void FadingOverlay::Hide(Fading fading) {
    // Before any smooth Show() there is no tween to play, so even a smooth hide happens at once.
    if (fading == Fading::None || !_fadeOutTweener.IsActive()) return Deactivate();
    _graphic->RaycastTarget = false;
    _fadeOutTweener.PlayForward();
}

void FadingOverlay::MakeFadeOut() {
    _fadeOutTweener = TweenAlpha(*_graphic, 0, _speed);
    // Not killed at its end, so that it can be played again. An alpha of 0.6 fades in 0.1 seconds.
    _fadeOutTweener.SetSpeedBased([graphic = _graphic] { return graphic->Color.a; }).SetAutoKill(false);
    // Jumps to the transparent end, from where PlayBackwards() fades in. Done without callbacks,
    // so that making the tween does not count as hiding.
    _fadeOutTweener.Complete(Callbacks::Skipped);
    _fadeOutTweener.OnComplete([this] { Deactivate(); });
}

void FadingOverlay::Deactivate() {
    _graphic->Owner().SetActive(false);
    if (_onHidden) _onHidden();
}

}
