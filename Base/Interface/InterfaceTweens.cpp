/*
 * Builds tweens for parts of the interface in two ways. Functions called from code pair a getter
 * with a setter for the moved value, while the registered factories build the same from a
 * TweenAnimation, chosen by component type and tween kind. Getters and setters hold plain
 * references to the object, which is why the functions also name it as the tween's target: the
 * tween has to end with it.
 */
#include "Base/Interface/InterfaceTweens.h"

#include <algorithm>

#include "Base/Scenes/Transforms.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tweens/TweenAnimation.h"

namespace Nimb::Base {

namespace {

// The field alone decides the type of the value. type_identity_t keeps the end value out of the
// deduction, so that it is converted instead of clashing.
template <class Owner, class Value>
Tween TweenField(Owner& owner, Value Owner::* field, std::type_identity_t<Value> end, float duration) {
    return TweenValue<Value>([&owner, field] { return owner.*field; },
                             [&owner, field](Value value) { owner.*field = value; }, end, duration)
        .SetTarget(owner);
}

template <class Owner, auto Field>
Tween AnimateNumber(const TweenAnimation& animation, Component& target) {
    // Throws a std::bad_cast if the component is not of the type registered for this factory.
    auto& owner = dynamic_cast<Owner&>(target);
    return AnimateValue<float>(
        animation, [&owner] { return owner.*Field; }, [&owner](float value) { owner.*Field = value; },
        animation.Number);
}
// Writes alpha along with the other channels, so it competes with a fade that runs on the same
// graphic.
Tween AnimateColor(const TweenAnimation& animation, Component& target) {
    auto& graphic = dynamic_cast<Graphic&>(target);
    return AnimateValue<Color>(
        animation, [&graphic] { return graphic.Color; }, [&graphic](Color value) { graphic.Color = value; },
        animation.Color);
}
// Alpha lies inside Color and is no field of the graphic itself, so AnimateNumber cannot reach it.
Tween AnimateAlpha(const TweenAnimation& animation, Component& target) {
    auto& graphic = dynamic_cast<Graphic&>(target);
    return AnimateValue<float>(
        animation, [&graphic] { return graphic.Color.a; }, [&graphic](float value) { graphic.Color.a = value; },
        animation.Number);
}

const RegisterTweenTarget<CanvasGroup> groups(TweenKind::Fade, &AnimateNumber<CanvasGroup, &CanvasGroup::Alpha>);
const RegisterTweenTarget<Graphic> alphas(TweenKind::Fade, &AnimateAlpha);
const RegisterTweenTarget<Graphic> colors(TweenKind::Color, &AnimateColor);
const RegisterTweenTarget<UIImage> fills(TweenKind::FillAmount, &AnimateNumber<UIImage, &UIImage::FillAmount>);
const RegisterTweenTarget<SlicedFilledImage> slicedFills(
    TweenKind::FillAmount, &AnimateNumber<SlicedFilledImage, &SlicedFilledImage::FillAmount>);

}

Tween TweenColor(Graphic& graphic, Color end, float duration) {
    return TweenField(graphic, &Graphic::Color, end, duration);
}
Tween TweenAlpha(Graphic& graphic, float end, float duration) {
    return TweenValue<float>([&graphic] { return graphic.Color.a; },
                             [&graphic](float alpha) { graphic.Color.a = alpha; }, end, duration)
        .SetTarget(graphic);
}
Tween TweenAlpha(CanvasGroup& group, float end, float duration) {
    return TweenField(group, &CanvasGroup::Alpha, end, duration);
}
Tween TweenFillAmount(UIImage& image, float end, float duration) {
    return TweenField(image, &UIImage::FillAmount, end, duration);
}

Tween DOOffsetMaxX(RectTransform& transform, float endValue, float duration) {
    return TweenValue<float>([&transform] { return transform.OffsetMax().x; },
                             [&transform](float x) { SetOffsetMaxX(transform, x); }, endValue, duration)
        .SetTarget(transform);
}

Tween DOFillAmountLinear(UIImage& image, float duration) {
    return TweenFillAmount(image, 1, duration).SetEase(Ease::Linear);
}
Tween DOFillAmount(SlicedFilledImage& image, float endValue, float duration) {
    // An end of 1.5 becomes 1, so a linear tween from 0 stands at 0.5 after half its time, not at
    // 0.75.
    return TweenField(image, &SlicedFilledImage::FillAmount, std::clamp(endValue, 0.0f, 1.0f), duration);
}
Tween DOFadeIn(CanvasGroup& group, float duration) { return TweenAlpha(group, 1, duration); }
Tween DOFadeOut(CanvasGroup& group, float duration) { return TweenAlpha(group, 0, duration); }

Tween DOTextNumber(UIText& text, int start, int end, float duration) {
    return DOTextNumberFormat(text, start, end, duration, [](int number) { return std::to_string(number); });
}

Tween DOTextNumberFormat(UIText& text, int start, int end, float duration, std::function<std::string(int)> formatter) {
    // The formatter moves into the function and stays with it, while the text is only referred to.
    const auto show = [&text, formatter = std::move(formatter)](int number) {
        // Calling an empty std::function would throw.
        text.Text = formatter ? formatter(number) : std::string();
    };
    show(start);
    // Starts from the given number, since the text holds only a formatted string. From 10 to 20 in
    // one second, linear, it shows 15 at half time.
    return TweenValue<int>([start] { return start; }, show, end, duration).SetTarget(text);
}

}
