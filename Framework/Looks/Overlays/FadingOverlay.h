#pragma once

#include <functional>

#include "Engine/Tweens/Tween.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

enum class Fading { None, Smooth };

// A full-screen graphic that comes and goes. It takes all touches from the moment that its object is switched on until
// it begins to go.
class FadingOverlay {
public:
    // Hidden from here on. The callback comes when it has gone.
    explicit FadingOverlay(Graphic& graphic, std::function<void()> onHidden = nullptr);
    ~FadingOverlay() { _fadeOutTweener.Kill(); }
    FadingOverlay(const FadingOverlay&) = delete;
    FadingOverlay& operator=(const FadingOverlay&) = delete;

    void Show(Fading fading);
    void Hide(Fading fading);

private:
    // In alpha a second.
    static constexpr float _speed = 6;

    void MakeFadeOut();
    void Deactivate();

    Handle<Graphic> _graphic;
    std::function<void()> _onHidden;
    // From the graphic's own alpha to nothing. Made for the first smooth change.
    Tween _fadeOutTweener;
};

}
