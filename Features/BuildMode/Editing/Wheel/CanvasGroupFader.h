#pragma once

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Tweens/Tween.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Lets a part of the interface stand back while something behind it matters more.
class CanvasGroupFader : public Component {
public:
    Tween FadeOut() { return FadeTo(_outValue); }
    Tween FadeOut(float alpha) { return FadeTo(alpha); }
    Tween FadeIn() { return FadeTo(1); }
    void FadeInImmediately();
    static void Describe(ComponentRecord<CanvasGroupFader>& record);

private:
    Tween FadeTo(float alpha);

    Handle<CanvasGroup> _canvasGroup;
    float _outValue = 0.3f;
    float _duration = 0.3f;
};

}
