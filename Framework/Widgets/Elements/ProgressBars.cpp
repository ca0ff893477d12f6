/*
 * Shows progress in three ways: a moving texture that is cut off, a filled image, and a series of
 * objects switched on in turn. All three take the amount through SetFillAmount and remember it.
 * The two bars apply the remembered amount again in OnStart, after stretching over their parents,
 * so an amount that was recorded or set earlier is not lost. They also share the way in which a
 * handle is put at the end of the fill.
 */
#include "Framework/Widgets/Elements/ProgressBars.h"

#include "Base/Types/DebugLogger.h"

namespace Nimb::Framework {

namespace {

constexpr DebugLogger uIElementAnimatedProgressBarLogger{"UIElementAnimatedProgressBar"};

// Across the whole bar, at this part of its length.
void PlaceHandle(const Handle<RectTransform>& handle, bool isHorizontal, float place) {
    if (!handle) return;
    // Both anchors meet along the bar and span it across: a horizontal bar at 0.25 gives {0.25, 0}
    // and {0.25, 1}.
    handle->SetAnchorMin(isHorizontal ? Vector2{place, 0} : Vector2{0, place});
    handle->SetAnchorMax(isHorizontal ? Vector2{place, 1} : Vector2{1, place});
}

}

void UIElementAnimatedProgressBar::SetFillAmount(float fillAmount) {
    _fillAmount = std::clamp(fillAmount, 0.f, 1.f);
    Sync();
}

void UIElementAnimatedProgressBar::OnStart() {
    if (_bar) _bar->Rectangle().Expand();
    Sync();
}

void UIElementAnimatedProgressBar::OnUpdate() {
    // A step per frame, not per second, so the pace follows the frame rate. A positive speed moves
    // the picture to the right.
    if (_bar) _bar->UvRect.x -= _speed;
}

void UIElementAnimatedProgressBar::Sync() {
    if (!_bar) return;
    // In reverse, an amount of 0.3 leaves 0.7 of the bar.
    const float fill = _reverse ? 1 - _fillAmount : _fillAmount;
    RectTransform& rectangle = _bar->Rectangle();
    switch (_fillMethod) {
        case FillMethod::Horizontal:
            // The texture shrinks by the same factor as the rectangle, which keeps its pattern
            // from being squeezed. With a _uvRectWidth of 10, a fill of 0.5 shows 5 repeats on
            // half the length.
            _bar->UvRect.width = fill * _uvRectWidth;
            // Only the anchor along the bar moves; the other axis keeps its value.
            rectangle.SetAnchorMax({fill, rectangle.AnchorMax().y});
            break;
        case FillMethod::Vertical:
            _bar->UvRect.height = fill * _uvRectHeight;
            rectangle.SetAnchorMax({rectangle.AnchorMax().x, fill});
            break;
        default:
            uIElementAnimatedProgressBarLogger.Error(LogText(_fillMethod) + "에 대한 처리가 구현되지 않았습니다.");
            // Leaves the handle alone too, as its direction would be unknown.
            return;
    }
    PlaceHandle(_handle, _fillMethod == FillMethod::Horizontal, fill);
}

void UIElementAnimatedProgressBar::Describe(ComponentRecord<UIElementAnimatedProgressBar>& record) {
    using Self = UIElementAnimatedProgressBar;
    record.Fields<&Self::_fillMethod, &Self::_reverse, &Self::_bar, &Self::_speed, &Self::_uvRectWidth,
                  &Self::_uvRectHeight, &Self::_fillAmount, &Self::_handle>();
}

void UIElementProgressBar::SetFillAmount(float fillAmount) {
    _fillAmount = fillAmount;
    _bar->FillAmount = std::clamp(fillAmount, 0.f, 1.f);
    const FillDirection direction = _bar->Direction;
    // Anchors count from the left and the bottom, so these two directions need the rest of the
    // length: a quarter filled from the right ends at 0.75.
    const bool isReversed = direction == FillDirection::RightToLeft || direction == FillDirection::TopToBottom;
    const bool isHorizontal = direction == FillDirection::LeftToRight || direction == FillDirection::RightToLeft;
    PlaceHandle(_handle, isHorizontal, isReversed ? 1 - fillAmount : fillAmount);
}

void UIElementProgressBar::OnStart() {
    _bar->Rectangle().Expand();
    SetFillAmount(_fillAmount);
}

void UIElementProgressBar::Describe(ComponentRecord<UIElementProgressBar>& record) {
    using Self = UIElementProgressBar;
    record.Fields<&Self::_bar, &Self::_fillAmount, &Self::_handle>();
    record.Operations<&Self::SetFillAmount>();
}

void UIElementStepProgress::SetFillAmount(float fillAmount) {
    m_FillAmount = fillAmount;
    float start = 0;
    // Each step is compared with the MaxRate of the one before it, and the first with 0, so the
    // steps must be listed in rising order. With rates of 0.3, 0.6 and 1, an amount of 0.5 passes
    // 0 and 0.3 but not 0.6, and shows the first two. An amount of 0 shows none.
    for (const Step& step : _steps) step.SceneObject->SetActive(fillAmount > std::exchange(start, step.MaxRate));
}

void UIElementStepProgress::Step::Describe(Record<Step>& record) {
    using Self = Step;
    record.Fields<&Self::MaxRate, &Self::SceneObject>();
}

void UIElementStepProgress::Describe(ComponentRecord<UIElementStepProgress>& record) {
    using Self = UIElementStepProgress;
    record.Fields<&Self::_steps, &Self::m_FillAmount>();
}

namespace {
const RegisterComponent<UIElementAnimatedProgressBar> registeredUIElementAnimatedProgressBar;
const RegisterComponent<UIElementProgressBar> registeredUIElementProgressBar;
const RegisterComponent<UIElementStepProgress> registeredUIElementStepProgress;
}

}
