#include "Base/Interface/InterfaceTweens.h"

#include <algorithm>

#include "Base/Scenes/Transforms.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"

namespace Nimb::Base {

namespace {

template <class Owner>
Tween TweenField(Owner& owner, float Owner::* field, float end, float duration) {
    return TweenValue<float>([&owner, field] { return owner.*field; },
                             [&owner, field](float value) { owner.*field = value; }, end, duration)
        .SetTarget(owner);
}

}

Tween DOOffsetMaxX(RectTransform& transform, float endValue, float duration) {
    return TweenValue<float>([&transform] { return transform.OffsetMax().x; },
                             [&transform](float x) { SetOffsetMaxX(transform, x); }, endValue, duration)
        .SetTarget(transform);
}

Tween DOFillAmountLinear(UIImage& image, float duration) {
    return TweenField(image, &UIImage::FillAmount, 1, duration).SetEase(Ease::Linear);
}
Tween DOFillAmount(SlicedFilledImage& image, float endValue, float duration) {
    return TweenField(image, &SlicedFilledImage::FillAmount, std::clamp(endValue, 0.0f, 1.0f), duration);
}
Tween DOFadeIn(CanvasGroup& group, float duration) { return TweenField(group, &CanvasGroup::Alpha, 1, duration); }
Tween DOFadeOut(CanvasGroup& group, float duration) { return TweenField(group, &CanvasGroup::Alpha, 0, duration); }

Tween DOTextNumber(UIText& text, int start, int end, float duration) {
    return DOTextNumberFormat(text, start, end, duration, [](int number) { return std::to_string(number); });
}

Tween DOTextNumberFormat(UIText& text, int start, int end, float duration, std::function<std::string(int)> formatter) {
    const auto show = [&text, formatter = std::move(formatter)](int number) {
        text.Text = formatter ? formatter(number) : std::string();
    };
    show(start);
    return TweenValue<int>([start] { return start; }, show, end, duration).SetTarget(text);
}

}
