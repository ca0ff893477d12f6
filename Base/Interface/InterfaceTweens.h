#pragma once

#include <functional>
#include <string>

#include "Base/Interface/Fwd.h"
#include "Engine/Tweens/Tween.h"

// All of these end with what they move.
namespace Nimb::Base {

Tween TweenColor(Graphic& graphic, Color end, float duration);
Tween TweenAlpha(Graphic& graphic, float end, float duration);
Tween TweenAlpha(CanvasGroup& group, float end, float duration);
Tween TweenFillAmount(UIImage& image, float end, float duration);

Tween DOOffsetMaxX(RectTransform& transform, float endValue, float duration);
// To the full image, at one speed.
Tween DOFillAmountLinear(UIImage& image, float duration);
Tween DOFillAmount(SlicedFilledImage& image, float endValue, float duration);
Tween DOFadeIn(CanvasGroup& group, float duration);
Tween DOFadeOut(CanvasGroup& group, float duration);

// Counts from one number to the other, and shows the first at once.
Tween DOTextNumber(UIText& text, int start, int end, float duration);
// Without a formatter the text stays empty.
Tween DOTextNumberFormat(UIText& text, int start, int end, float duration, std::function<std::string(int)> formatter);

}
